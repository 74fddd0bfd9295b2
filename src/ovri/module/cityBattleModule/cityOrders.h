#pragma once

#include "engine/node.h"
#include "ovri/module/cityBattleModule/CityData.h"
#include "ovri/net/Proto/Map.h"

// What several of the city war's screens say and do alike.

namespace ovri {

class Picture;

/// A city or a stronghold in the middle of a chart, a picture of "image/cityBattle".
Ref<Picture> putOnChart(Node& parent, std::string_view chart, const ChengShiCfg& city);

/// Of the holder; a word for "none" where there is none.
String legionNameOf(const CityMapInfo& city);
/// What a stronghold gives the legion that holds it, a line for each attribute, and how it helps to take the city.
/// The colours are those of the labels and of the values; without them the text has none.
String strongholdBonus(int strongholdType, std::string_view labelColour = {}, std::string_view valueColour = {});

/// Leads to the army window.
void attackCity(const CityData& city);

}  // namespace ovri
