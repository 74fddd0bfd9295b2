#pragma once

#include "ovri/module/bagModule/BagCell.h"
#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The stacks of one tab of the bag.
class BagPanel : public TabPage {
public:
    BagPanel(Borrowed<Node> window, int tab);
    /// From the top.
    void refresh() override;
    /// The list stays where the player has scrolled it.
    void followBag();

private:
    Ref<ListOf<BagCell, ItemData>> _list;
};

}  // namespace ovri
