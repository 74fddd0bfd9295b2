#pragma once

#include "engine/picture.h"

namespace ovri {

/// Adds the plate of all alerts and tooltips, centred on the parent's origin.
Ref<Picture> putTipsBackground(Borrowed<Node> parent, Size size);

/// The frame of an alert: plate and title around the node's position. It keeps touches from the backdrop behind it.
class Window : public Node {
public:
    struct Options {
        PLACE
    };

    explicit Window(const Options& options);
};

}  // namespace ovri
