#include "ovri/manager/RankManager.h"

namespace ovri {

MANAGER(RankManager)

}  // namespace ovri
