// What stands on the tiles of the world map. A tile is 200 units square.
#pragma once

#include "kit/kit.h"

namespace ovri::art {

// world.cpp
/// Grows with its look, from 0 to 9.
void worldBase(Kit& kit);
void ownFlag(Kit& kit);
/// Grows with its look, from 0 to 5.
void pirates(Kit& kit);

// landmarks.cpp
/// From look 0, the capital, to 4, a town.
void city(Kit& kit);
void cityLine(Kit& kit);
void cityDistrict(Kit& kit);
void bossFortress(Kit& kit);
void bossFort(Kit& kit);

}  // namespace ovri::art
