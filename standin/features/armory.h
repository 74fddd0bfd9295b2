#pragma once

#include <span>

#include "standin/World.h"

namespace ovri {

/// Lists units for repair, on top of those that wait for it. The caller has taken them out of the army.
void injure(World& world, std::span<const WeaponInfo> units);

}  // namespace ovri
