#pragma once

#include "ovri/module/cityBattleModule/CityData.h"

namespace ovri {

/// Over the city's window: what the city yields in an hour, or what the stronghold gives its holder.
void showCityDetail(const CityData& place);

}  // namespace ovri
