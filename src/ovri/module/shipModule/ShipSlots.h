#pragma once

#include <span>

#include "ovri/module/common/view/ShipSkillItem.h"

namespace ovri {

/// The equipment of a carrier in rows of slots, named "slot1", "slot2" ... Its anchor is the centre.
class ShipSlots : public Node {
public:
    struct Options {
        int count = 9;
        int columns = 3;
        double scale = 1;
        bool hidesEmpty = false;
        PLACE
        Callback fill;  // a tap on an empty slot
    };

    explicit ShipSlots(const Options& options);

    /// Empty slots beyond `usable` are locked.
    void show(std::span<const UInt32> weaponList, std::optional<int> usable = {});
    /// Lights a slot up, counted from 1, if there is such a one.
    void flash(int position);

private:
    std::vector<Ref<ShipSkillItem>> _slots;
    bool _hidesEmpty;
};

}  // namespace ovri
