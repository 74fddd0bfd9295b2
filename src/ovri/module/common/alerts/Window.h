#pragma once

#include "engine/picture.h"

namespace ovri {

inline constexpr double TITLE_BAR_HEIGHT = 52;

/// Adds the plate of all alerts and tooltips, centred on the parent's origin.
Ref<Picture> putTipsBackground(Borrowed<Node> parent, Size size);
/// Adds the plate of popups, centred on the parent's origin. It has a title bar if there is a title.
Ref<Picture> putTitledPlate(Borrowed<Node> parent, Size size, const String& title);
/// Adds a thin line across a plate.
void putDivider(Borrowed<Node> plate, double fromTop);
/// Adds the button in the upper right corner of a plate that closes `box`.
void putCloseButton(Borrowed<Node> plate, Node& box);

/// The frame of an alert: plate and title around the node's position. It keeps touches from the backdrop behind it.
class Window : public Node {
public:
    struct Options {
        PLACE
    };

    explicit Window(const Options& options);
};

}  // namespace ovri
