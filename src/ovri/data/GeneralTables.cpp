/*
 * Applies TABLE_KIND to the row types for generals: their growth, skills, scoring, posts and
 * draws.
 */
#include "ovri/data/GeneralTables.h"

namespace ovri {

TABLE_KIND(JunguanCfg)
TABLE_KIND(JunGuanShengJiCfg)
TABLE_KIND(ShengPinCfg)
TABLE_KIND(JinengShengjiCfg)
TABLE_KIND(JGPingFenCfg)
TABLE_KIND(RenMingCfg)
TABLE_KIND(JunguanCJCfg)
TABLE_KIND(JunguanCJ_xhCfg)
TABLE_KIND(JunguanCJ_czCfg)

}  // namespace ovri
