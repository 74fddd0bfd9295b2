#pragma once

#include "ovri/world/obj/SceneObject.h"

namespace ovri {

/// Sunlight on a patch of the sea around the home base, whose ground is a still picture.
class SeaGlitter : public SceneObject {
public:
    /// Patches of different numbers sparkle out of step.
    SeaGlitter(Point at, int number);

    double getLayerIndex() const override;
};

}  // namespace ovri
