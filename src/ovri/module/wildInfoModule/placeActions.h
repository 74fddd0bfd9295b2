#pragma once

#include "engine/node.h"
#include "ovri/module/wildInfoModule/MapPlaceData.h"

// What the two cards of a map object both say and do.

namespace ovri {

/// Each has a word for "none".
String legionNameOf(const MapViewData& base);
String rankNameOf(const MapViewData& base);

/// Offers, over that key, to post a link to the place in the chat.
void sharePlace(const MapPlace& place, Node& key);
void chatWith(const MapObjectInfo& base);
void writeTo(const MapObjectInfo& base);

}  // namespace ovri
