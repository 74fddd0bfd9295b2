#pragma once

#include "ovri/module/common/view/ItemCell.h"

namespace ovri {

/// One of the things that a package offers.
class ChooseItemCell : public Node {
public:
    static constexpr Size SIZE{100, 100};

    struct Offer {
        int index = 0;  // in the package, from 1
        ShownItem item;
        Int64 vipLevel = 0;
    };

    explicit ChooseItemCell(Handler<int> tapped);
    void show(const Offer& offer, bool chosen);

private:
    int _index = 0;
    Ref<ItemCell> _icon;
    Ref<Node> _frame, _lock;
    Ref<Label> _vipLevel;
};

}  // namespace ovri
