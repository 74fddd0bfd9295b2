#include "ovri/manager/TeamBattleManager.h"

namespace ovri {

MANAGER(TeamBattleManager)

}  // namespace ovri
