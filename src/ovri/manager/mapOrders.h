#pragma once

#include "ovri/module/wildInfoModule/MapPlaceData.h"

// What the player can order against a place of the world map, from its ring menu or its card. `alertType` is that of
// the box that may come up.

namespace ovri {

/// Whether it belongs to the player's legion.
bool isAllied(const MapObjectInfo& object);

// These lead to the army window.
void attackPirates(const MapPlace& stronghold);
/// Not on a mine where the player gathers already.
void marchOn(const MapPlace& enemy, const char* alertType);
void garrison(const MapPlace& ally);

/// Names the price first.
void askToScout(const MapPlace& target, const char* alertType);

/// Brings a place into view, with no window before it. The novice map has none of the world's places, and stays.
void showOnMap(Int64 position);

}  // namespace ovri
