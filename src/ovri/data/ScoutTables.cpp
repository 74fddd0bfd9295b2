#include "ovri/data/ScoutTables.h"

namespace ovri {

TABLE_KIND(ZhenchaXiaohaoCfg)

}  // namespace ovri
