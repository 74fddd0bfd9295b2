#pragma once

#include "standin/World.h"

namespace ovri {

// The account's place, from 1, among all players

Int32 placeByPower(World& world);
/// By their stars in the campaign.
Int32 placeByStars(World& world);

}  // namespace ovri
