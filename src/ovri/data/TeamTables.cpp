/*
 * Applies TABLE_KIND to the tables of a legion's emblems, technologies, buildings, donations and
 * store.
 */
#include "ovri/data/TeamTables.h"

namespace ovri {

TABLE_KIND(TeamLogoCfg)
TABLE_KIND(KeJiCfg)
TABLE_KIND(JianzhuShengjiCfg)
TABLE_KIND(JuanXianCfg)
TABLE_KIND(KeJiJuanXianCfg)
TABLE_KIND(JunTuanShangdianCfg)
TABLE_KIND(TeamHonorJiangliCfg)

}  // namespace ovri
