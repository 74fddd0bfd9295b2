#pragma once

#include "engine/node.h"
#include "ovri/world/effect/SeaWarEvents.h"

namespace ovri {

struct MapExplosion {
    int kind = SeaHit::SOLDIER;  // any other than those of a SeaHit counts as the nearest
    Point at;
    double scale = 0.6;
    double interval = 1.0 / 15;
    double delay = 0;
    Callback done;
};

/// It plays once and removes itself.
void putExplosion(Node& parent, const MapExplosion& explosion);

struct StraightShell {
    String file;  // drawn pointing up
    Point from;
    SeaHit hit;
    double delay = 0;
    Callback landed;
};

/// It flies to the place of its hit, and has that shown by the tile's bomb container.
void putShell(Node& parent, const StraightShell& shell);

}  // namespace ovri
