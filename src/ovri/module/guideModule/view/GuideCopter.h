#pragma once

#include "engine/owner.h"
#include "ovri/module/common/UnitFigure.h"

namespace ovri {

/// The helicopter that brings the player to his island, with its shadow on the ground. It flies in the scene, above all
/// that stands there, and goes with this object.
class GuideCopter : public Owner {
public:
    /// To the landing place of the home base, with the camera on it. `end` is called when the player has left it; the
    /// helicopter stays where it landed.
    void flyToBase(const Callback& end);
    /// Over the novice map to the player's island.
    void flyToIsland(const Callback& end);
    void dispose() override;

private:
    struct Look {
        Int64 unit = 0;
        double scale = 1;
        double shade = 0;   // the shadow's opacity
        bool away = false;  // to the upper left, not to the lower right
    };

    void appear(Point ground, double height, const Look& look);
    void land(const Callback& end);
    void letOut(const Callback& end);

    Ref<UnitFigure> _body, _shade;
};

}  // namespace ovri
