/*
 * Applies TABLE_KIND once to each of the four war row types.
 */
#include "ovri/data/WarTables.h"

namespace ovri {

TABLE_KIND(ZhanZhengCfg)
TABLE_KIND(ZhanZhengKeJiCfg)
TABLE_KIND(JunTuanPaiMingJiangLiCfg)
TABLE_KIND(ShaLuJiangLiCfg)

}  // namespace ovri
