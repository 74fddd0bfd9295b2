#include "ovri/data/ModelTables.h"

namespace ovri {

TABLE_KIND(MoXingCfg)

}  // namespace ovri
