#pragma once

#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/OwnNeed.h"
#include "ovri/module/shipModule/ShipBars.h"
#include "ovri/module/shipModule/ShipSlots.h"

namespace ovri {

/// What a carrier on sale can do, the equipment that it comes with, and its price.
class ShipBuyFleetUI : public Node {
public:
    struct Options {
        PLACE
        Callback buy;
    };

    explicit ShipBuyFleetUI(const Options& options);

    void setKeyText(const String& text) { _button->button("buy").setButtonLabelString(text); }
    void updateData(const ShipData& preview);
    /// As the player can pay it now; without the level for it, that level.
    void showPrice(Int64 shipId);

private:
    Ref<ShipBars> _bars;
    Ref<ShipSlots> _slots;
    Ref<Text> _condition;
    Ref<Node> _price;
    Ref<ButtonRow> _button;
};

}  // namespace ovri
