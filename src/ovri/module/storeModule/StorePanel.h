#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/storeModule/StoreCell.h"

namespace ovri {

/// The goods of one tab of the shop.
class StorePanel : public TabPage {
public:
    StorePanel(Borrowed<Node> window, int tab);
    void refresh() override;

private:
    Ref<ListOf<StoreCell, ShopCfg>> _list;
};

}  // namespace ovri
