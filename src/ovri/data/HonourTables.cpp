/*
 * Applies TABLE_KIND to the row types for honours and prestige.
 */
#include "ovri/data/HonourTables.h"

namespace ovri {

TABLE_KIND(ShouXunCfg)
TABLE_KIND(ShengWangLvLCfg)

}  // namespace ovri
