/*
 * Applies TABLE_KIND to the row types for building help texts.
 */
#include "ovri/data/HelpTables.h"

namespace ovri {

TABLE_KIND(bz_jianjieCfg)
TABLE_KIND(bz_liebiaoCfg)

}  // namespace ovri
