/*
 * Applies TABLE_KIND to the row types of buffs and their display.
 */
#include "ovri/data/BuffTables.h"

namespace ovri {

TABLE_KIND(BuffCfg)
TABLE_KIND(ZengYixianshiCfg)
TABLE_KIND(CKbuffCfg)

}  // namespace ovri
