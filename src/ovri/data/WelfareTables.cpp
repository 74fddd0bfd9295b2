/*
 * Applies TABLE_KIND to the row types of the legion's welfare house and activity.
 */
#include "ovri/data/WelfareTables.h"

namespace ovri {

TABLE_KIND(FuLiYuanCfg)
TABLE_KIND(HuoYueDuCfg)
TABLE_KIND(HuoYueDuHuoDeCfg)

}  // namespace ovri
