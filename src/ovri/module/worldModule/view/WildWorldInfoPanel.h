#pragma once

#include "ovri/module/common/DigitRow.h"
#include "ovri/module/worldModule/view/WildDistance.h"

namespace ovri {

/// What lies over a map to tell where the camera is: the button with its tile, which opens the keypad, and the pointer
/// to the player's base.
class WildWorldInfoPanel : public Node {
public:
    explicit WildWorldInfoPanel(const Options& options);

    void updatePos(Tile centre);

private:
    Ref<DigitRow> _x, _y;
    Ref<WildDistance> _distance;
};

}  // namespace ovri
