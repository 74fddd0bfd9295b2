#pragma once

#include "ovri/module/shipModule/ShipItem.h"

namespace ovri {

/// The row of the player's berths. A tap selects a carrier, or leads to where an empty or locked berth is dealt with.
class ShipListUI : public Node {
public:
    struct Options {
        PLACE
        Handler<int> selected;
    };

    explicit ShipListUI(const Options& options);

    /// Selects the first berth with a carrier.
    void load();
    /// Reads the berths anew.
    void refresh();

private:
    void onTapped(const ShipItem::Berth& berth);
    void toSelect(int index);

    Handler<int> _selected;
    int _index = 0;
    Ref<ListOf<ShipItem, ShipItem::Berth>> _list;
};

}  // namespace ovri
