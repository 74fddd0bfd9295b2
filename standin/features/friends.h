#pragma once

#include "standin/World.h"

namespace ovri {

bool isFriend(World& world, Int64 roleId);

}  // namespace ovri
