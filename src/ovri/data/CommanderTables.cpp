/*
 * Applies TABLE_KIND to the row types of command levels and energy purchases.
 */
#include "ovri/data/CommanderTables.h"

namespace ovri {

TABLE_KIND(TongShuaiCfg)
TABLE_KIND(NengLiangCfg)

}  // namespace ovri
