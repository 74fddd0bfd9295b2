/*
 * Applies TABLE_KIND to the tables of units, their encyclopedia pages and auras.
 */
#include "ovri/data/UnitTables.h"

namespace ovri {

TABLE_KIND(WuQiCfg)
TABLE_KIND(WuQZLCfg)
TABLE_KIND(GuangHuanCfg)

}  // namespace ovri
