#include "ovri/manager/LinkManager.h"

namespace ovri {

MANAGER(LinkManager)

}  // namespace ovri
