#pragma once

#include "ovri/module/common/layout/Text.h"

namespace ovri {

class ItemCell;

/// One reward: the item's icon around the node's position, and its name below.
class RewardsCell : public Node {
public:
    struct Options {
        bool showBg = false;
        bool showNum = true;
        PLACE  // a name shrinks to the width, which is 130 unless given
    };

    explicit RewardsCell(const Options& options);

    /// An id without a row changes nothing.
    RewardsCell& updateCell(Int64 itemId, Int64 count);
    // Both hold until the next item.
    RewardsCell& setAmountLebel(String text);
    RewardsCell& setAmountColor(Colour colour);
    void addNameBg();
    void unload() { dispose(); }

private:
    Ref<ItemCell> _itemCompoment;
    Ref<Text> _nameLabel;
};

}  // namespace ovri
