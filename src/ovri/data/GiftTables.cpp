/*
 * Applies TABLE_KIND to the row types for treasure hunts and login gifts.
 */
#include "ovri/data/GiftTables.h"

namespace ovri {

TABLE_KIND(TanBaoputongCfg)
TABLE_KIND(TanBaogaojiCfg)
TABLE_KIND(KaiFuLiBaoCfg)
TABLE_KIND(MeiRiDengLuCfg)
TABLE_KIND(ZaiXianlibaoCfg)
TABLE_KIND(CiRilibaoCfg)

}  // namespace ovri
