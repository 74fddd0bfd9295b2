#include "ovri/manager/WorldBossManager.h"

namespace ovri {

MANAGER(WorldBossManager)

}  // namespace ovri
