#include "ovri/manager/PowerUpManager.h"

namespace ovri {

MANAGER(PowerUpManager)

}  // namespace ovri
