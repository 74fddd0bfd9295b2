#pragma once

#include "engine/picture.h"

namespace ovri {

enum class Hull { Big, Small };

struct Warship {
    Hull hull = Hull::Big;
    double heading = 30;  // as SeaWarUtil has it; small ships head along the tiles' edges, or down
    Point at;
};

/// A ship of the sea map under way, with its wake. Its opacity passes to all of it.
Ref<Picture> putWarship(Node& parent, const Warship& ship);

}  // namespace ovri
