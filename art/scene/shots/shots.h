// Which pictures there are, under the names by which the client asks for them.
#pragma once

#include "land/landscape.h"
#include "studio.h"
#include "tables.h"

namespace ovri::art {

void shootBuildings(const Studio& studio, const Tables& tables);
void shootUnits(const Studio& studio, const Tables& tables);
void shootBattleUnits(const Studio& studio);
void shootMapBattles(const Studio& studio);
void shootTrainingCamp(const Studio& studio);
void shootBattlefields(const Studio& studio);
void shootHomeBase(const Studio& studio, const Tables& tables);
void shootWorldMap(const Studio& studio, const Tables& tables);
void shootVistas(const Studio& studio);
void shootPlaces(const Studio& studio);
void shootBasePlan(const Studio& studio);
void shootStageMaps(const Studio& studio, const Tables& tables);
void shootChapterBanners(const Studio& studio);

/// The ground that a building of this type covers, from the position of its slot.
Area lotOf(int buildingType);

constexpr int MONUMENT_TYPE = 23;

/// Enough for pictures that are large or mostly ground.
constexpr Quality LANDSCAPE_QUALITY{.grid = 3, .suns = 1, .skies = 2};

}  // namespace ovri::art
