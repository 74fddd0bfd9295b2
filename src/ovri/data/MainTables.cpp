/*
 * Hands the row types of icons and offline report bands to TABLE_KIND.
 */
#include "ovri/data/MainTables.h"

namespace ovri {

TABLE_KIND(MainGongNengIconsCfg)
TABLE_KIND(ActivityIconsCfg)
TABLE_KIND(LixianCfg)

}  // namespace ovri
