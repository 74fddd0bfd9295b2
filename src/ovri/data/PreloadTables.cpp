#include "ovri/data/PreloadTables.h"

namespace ovri {

TABLE_KIND(ResPreLoadCfg)

}  // namespace ovri
