#pragma once

#include "ovri/module/cityBattleModule/CityPlace.h"

namespace ovri {

/// Over the city's window: what the city yields in an hour, or what the stronghold gives its holder.
void showCityDetail(const CityPlace& place);

}  // namespace ovri
