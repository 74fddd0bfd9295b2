#pragma once

#include "engine/picture.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// One berth in the list of the carrier window: its carrier, a sign to buy one, or the VIP level that opens it.
class ShipItem : public Node {
public:
    static constexpr double SIDE = 90;

    struct Berth {
        int index = 0;
        int vipLv = 0;  // above 0 while it is locked
    };

    explicit ShipItem(Handler<const Berth&> tapped);

    void show(const Berth& berth, bool selected);

private:
    Berth _berth;
    Ref<Picture> _bg, _icon, _frame;
    Ref<Text> _vip;
};

}  // namespace ovri
