#include "ovri/manager/SweepManager.h"

namespace ovri {

MANAGER(SweepManager)

}  // namespace ovri
