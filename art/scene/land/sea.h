#pragma once

#include "render/view.h"

namespace ovri::art {

/// The side, in pixels, after which the open sea repeats.
constexpr int SEA_TILE = 360;

/// Water so many units off a shore, with its shallows and surf.
Surface coastalSea(Point at, float offshore);

/// The deep water of the world map.
class OpenSea : public Ground {
public:
    float height(Point) const override { return 0; }
    Surface surface(Point at) const override;
};

}  // namespace ovri::art
