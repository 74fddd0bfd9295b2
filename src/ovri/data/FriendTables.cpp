#include "ovri/data/FriendTables.h"

namespace ovri {

TABLE_KIND(ZhuFuJiangLiCfg)

}  // namespace ovri
