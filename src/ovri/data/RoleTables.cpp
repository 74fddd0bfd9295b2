/*
 * Hands the row types of ranks, levels, morale, settings and prosperity to TABLE_KIND.
 */
#include "ovri/data/RoleTables.h"

namespace ovri {

TABLE_KIND(JunXianCfg)
TABLE_KIND(ShengJiCfg)
TABLE_KIND(ShiQiCfg)
TABLE_KIND(CommonCfg)
TABLE_KIND(CommonTipsCfg)
TABLE_KIND(FanRongDuLvLCfg)

}  // namespace ovri
