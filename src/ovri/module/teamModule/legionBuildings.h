#pragma once

#include <optional>

#include "ovri/manager/TeamManager.h"

namespace ovri {

/// 0 while it is not known.
int levelOf(TeamManager::Building building);
/// In construction points; empty at the highest level.
std::optional<Int64> costOfNextLevel(TeamManager::Building building);
/// Asks chief or deputy whether to pay for the next level. The halls never pass the legion's own level.
void askToRaise(TeamManager::Building building);

}  // namespace ovri
