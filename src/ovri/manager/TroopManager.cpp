#include "ovri/manager/TroopManager.h"

namespace ovri {

void TroopMgrList::renew() {
    for (TroopManager& troop : _state.formations) troop.finiTroop();
}

MANAGER(TroopMgrList)

}  // namespace ovri
