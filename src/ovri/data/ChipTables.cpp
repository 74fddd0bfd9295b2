/*
 * Applies TABLE_KIND to the row types of chips and commander skills.
 */
#include "ovri/data/ChipTables.h"

namespace ovri {

TABLE_KIND(XinPianKaiQiCfg)
TABLE_KIND(ZhuJueJiNengCfg)
TABLE_KIND(ZhuJueJiNengshengjiCfg)

}  // namespace ovri
