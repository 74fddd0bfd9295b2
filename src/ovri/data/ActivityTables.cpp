#include "ovri/data/ActivityTables.h"

namespace ovri {

TABLE_KIND(ActivityCommonCfg)
TABLE_KIND(HuoDongShiJianCfg)

}  // namespace ovri
