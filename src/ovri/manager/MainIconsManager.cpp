#include "ovri/manager/MainIconsManager.h"

namespace ovri {

MANAGER(MainIconsManager)

}  // namespace ovri
