#pragma once

#include "engine/text.h"

namespace ovri {

class ItemCell;

/// One item of a cost: its icon, around the position, and under it "owned/needed" in green or red.
class OwnNeed : public Node {
public:
    struct Options {
        double size = 80;  // of the icon
        PLACE
    };

    explicit OwnNeed(const Options& options);

    /// Whether the player has enough.
    bool show(Int64 itemId, Int64 needed);

private:
    Ref<ItemCell> _icon;
    Ref<Label> _amounts;
};

}  // namespace ovri
