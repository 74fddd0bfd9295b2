#pragma once

#include "standin/World.h"

namespace ovri {

/// The account's, from 1, among all players by their stars in the campaign.
Int32 placeByStars(World& world);

}  // namespace ovri
