/*
 * Applies TABLE_KIND to the row types for fight looks and carrier strikes.
 */
#include "ovri/data/FightTables.h"

namespace ovri {

TABLE_KIND(WuQiAvatarCfg)
TABLE_KIND(hangmujinengCfg)

}  // namespace ovri
