/*
 * Lays slots out in rows from the top left and fills them by position from a weapon list, in which
 * 0 stands for an empty slot.
 */
#include "ovri/module/shipModule/ShipSlots.h"

#include <utility>

#include "engine/format.h"

namespace ovri {

ShipSlots::ShipSlots(const Options& options) : _hidesEmpty(options.hidesEmpty) {
    constexpr double PITCH = ShipSkillItem::SIDE + 10;
    // Rounded up, so that a partly filled row counts: 10 slots in 3 columns take (10 + 2) / 3 = 4
    // lines.
    const int lines = (options.count + options.columns - 1) / options.columns;
    setSize({PITCH * options.columns, PITCH * lines});
    setAnchor(CENTER);
    setScale(options.scale);
    for (int place = 0; place < options.count; ++place) {
        const int line = place / options.columns, column = place % options.columns;
        _slots.push_back(put<ShipSkillItem>(*this, {.name = join("slot", place + 1),
                                                    .x = (column + 0.5) * PITCH,
                                                    .fromTop = (line + 0.5) * PITCH,
                                                    .fill = options.fill}));
    }
}

void ShipSlots::show(std::span<const UInt32> weaponList, std::optional<int> usable) {
    for (std::size_t place = 0; place < _slots.size(); ++place) {
        ShipSkillItem& slot = *_slots[place];
        // A list shorter than the slots leaves the rest empty.
        const UInt32 piece = place < weaponList.size() ? weaponList[place] : 0;
        slot.clear();
        // With usable = 4 the places 0 to 3 stay open. The comparison is by value despite the
        // mixed signs, so a negative number would lock every slot.
        slot.setLock(usable && std::cmp_greater_equal(place, *usable));
        slot.updateData(piece);
        slot.setVisible(piece != 0 || !_hidesEmpty);
    }
}

void ShipSlots::flash(int position) {
    if (position >= 1 && position <= std::ssize(_slots)) _slots[position - 1]->showEffect();
}

}  // namespace ovri
