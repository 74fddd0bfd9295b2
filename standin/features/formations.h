#pragma once

#include "standin/features/battle.h"

namespace ovri {

enum GeneralStatus : UInt32 { FREE, MARCHING, DEFENDING };

/// Of those generals who have the status `from`.
void changeStatus(World& world, std::span<const GeneralUnit> generals, GeneralStatus from, GeneralStatus to);

/// As much of these stacks as the account still has at home.
std::vector<WeaponUnit> leftOf(std::span<const WeaponUnit> stacks, const World& world);

/// As much of the base's defence as is at home. It may have no stacks.
Army defenceOf(World& world);

}  // namespace ovri
