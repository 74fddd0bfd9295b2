/*
 * Hands the row types of items and packages to TABLE_KIND.
 */
#include "ovri/data/ItemTables.h"

namespace ovri {

TABLE_KIND(DaoJbiaoCfg)
TABLE_KIND(DaoJlibaoCfg)

}  // namespace ovri
