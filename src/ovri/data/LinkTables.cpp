#include "ovri/data/LinkTables.h"

namespace ovri {

TABLE_KIND(LinkCfg)

}  // namespace ovri
