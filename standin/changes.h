#pragma once

#include "standin/World.h"

// What a client that knows `before` must be told to know `after`.

namespace ovri {

PlayerAttrNotify changesOf(const PlayerData& before, const PlayerData& after);
/// What is gone is told with an amount of 0.
std::vector<WeaponInfo> changesOf(const std::vector<WeaponInfo>& before, const std::vector<WeaponInfo>& after);
std::vector<ItemData> changesOf(const std::vector<ItemData>& before, const std::vector<ItemData>& after);

}  // namespace ovri
