#include "ovri/manager/StoreManager.h"

namespace ovri {

MANAGER(StoreManager)

}  // namespace ovri
