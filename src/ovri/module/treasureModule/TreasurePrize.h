#pragma once

#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {

/// Darkens the board of a treasure hunt while a chest is being opened, and then shows what the player has won.
class TreasurePrize : public Node {
public:
    explicit TreasurePrize(const Node::Options& options);

    /// Nothing but the dark, until the server has answered.
    void await();
    bool isAwaited() const { return visible() && !_itemCompoment->visible(); }
    /// The prize flies from there into the middle. A rare one shines.
    void show(const ItemInfo& prize, Point from, bool isRare);

private:
    Ref<Picture> _sunEf, _nameBg;
    Ref<ItemCell> _itemCompoment;
    Ref<Text> _nameLabel;
};

}  // namespace ovri
