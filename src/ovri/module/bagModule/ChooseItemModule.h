#pragma once

#include "ovri/module/bagModule/ChooseItemCell.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {

/// Opens a package of which the player takes one thing. It is opened with the ItemData, and closed by the BagManager.
class ChooseItemModule : public PopupModule {
private:
    using Offer = ChooseItemCell::Offer;

    void doLoad(const LoadData& data) override;
    void choose(int index);
    void confirm();

    ItemData _package;
    std::vector<Offer> _offers;
    int _chosen = 0;
    Ref<GridOf<ChooseItemCell, Offer>> _grid;
    Ref<Text> _description;
};

}  // namespace ovri
