#include "ovri/data/StoreTables.h"

namespace ovri {

TABLE_KIND(ShopCfg)

}  // namespace ovri
