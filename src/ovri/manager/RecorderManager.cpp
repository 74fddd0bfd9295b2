#include "ovri/manager/RecorderManager.h"

namespace ovri {

MANAGER(RecorderManager)

}  // namespace ovri
