#include "ovri/data/ArenaTables.h"

namespace ovri {

TABLE_KIND(JJCTongYongCfg)
TABLE_KIND(JJCJiangLiCfg)
TABLE_KIND(JJCDuiHuanCfg)
TABLE_KIND(JJClianshengCfg)
TABLE_KIND(JJCaidiannaoCfg)

}  // namespace ovri
