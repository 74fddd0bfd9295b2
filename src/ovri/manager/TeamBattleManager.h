#pragma once

#include "ovri/manager/BaseManager.h"

namespace ovri {

/// The war between legions.
class TeamBattleManager : public BaseManager {};

}  // namespace ovri
