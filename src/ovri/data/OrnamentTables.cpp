#include "ovri/data/OrnamentTables.h"

namespace ovri {

TABLE_KIND(ZhuangShiCfg)

}  // namespace ovri
