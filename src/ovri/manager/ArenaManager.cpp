#include "ovri/manager/ArenaManager.h"

namespace ovri {

MANAGER(ArenaManager)

}  // namespace ovri
