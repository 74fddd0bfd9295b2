#pragma once

#include "ovri/manager/ArmoryManager.h"
#include "ovri/module/common/layout/ButtonRow.h"

namespace ovri {

class Price;

/// The two ways to pay for a repair, side by side: a key above its price in gold, and one above its price in gems.
class RepairKeys : public ButtonRow {
public:
    struct Options {
        String name;  // the keys add "Gold" and "Gems"
        String text;
        PLACE
        Handler<RepairPayment> repair;
    };

    explicit RepairKeys(const Options& options);

    void show(Int64 gold, Int64 gems);

private:
    Ref<Price> addWay(UIPushButton::Options key, Int64 currency);

    Ref<Price> _gold, _gems;
};

}  // namespace ovri
