/*
 * Applies TABLE_KIND to the row types of the tutorial's script.
 */
#include "ovri/data/GuideTables.h"

namespace ovri {

TABLE_KIND(YinDaozongCfg)
TABLE_KIND(YinDaoxiCfg)
TABLE_KIND(YinDaogongnengCfg)

}  // namespace ovri
