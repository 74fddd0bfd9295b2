/*
 * Applies TABLE_KIND to the tables of tasks and their rewards.
 */
#include "ovri/data/TaskTables.h"

namespace ovri {

TABLE_KIND(RenWuCfg)
TABLE_KIND(RWkaiqi1Cfg)
TABLE_KIND(junwuCfg)
TABLE_KIND(RWhuoyueCfg)
TABLE_KIND(meirijungongCfg)

}  // namespace ovri
