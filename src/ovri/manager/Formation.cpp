/*
 * Converts an army between the unit lists of the messages and a fixed set of slots. Both of()
 * functions seat the generals first and then the stacks, and entries that don't fit are left out
 * without an error. The way back lists the filled slots in ascending order.
 */
#include "ovri/manager/Formation.h"

#include <utility>

namespace ovri {
namespace {

// Slots count from 1 while the arrays count from 0, hence the slot - 1 wherever they are read or
// written.
bool isSlot(int slot) {
    return slot >= 1 && slot <= Formation::SLOTS;
}

void station(Formation& army, int slot, UInt32 unitId, Int64 amount) {
    // The amount must fit 32 bits, or the cast would cut it: 4294967296 would become 0. If two
    // entries name the same slot, the later one replaces the earlier.
    if (isSlot(slot) && unitId != 0 && amount > 0 && std::in_range<UInt32>(amount))
        army.stacks[slot - 1] = {unitId, static_cast<UInt32>(amount)};
}

Formation ledBy(std::span<const GeneralUnit> generals, Int32 ship) {
    Formation army{.shipIndex = ship};
    for (const GeneralUnit& general : generals) {
        if (isSlot(general.location)) army.generals[general.location - 1] = general.id;
    }
    return army;
}

}  // namespace

Formation Formation::of(std::span<const WeaponUnit> units, std::span<const GeneralUnit> generals, Int32 ship) {
    Formation army = ledBy(generals, ship);
    for (const WeaponUnit& stack : units) station(army, stack.index, stack.id, stack.amount);
    return army;
}

Formation Formation::of(std::span<const FightUnit> units, std::span<const GeneralUnit> generals, Int32 ship) {
    Formation army = ledBy(generals, ship);
    // In a fight unit, hp carries the size of the stack; fightUnits() writes it the same way.
    for (const FightUnit& stack : units) station(army, stack.location, stack.id, stack.hp);
    return army;
}

std::vector<WeaponUnit> Formation::weaponUnits() const {
    std::vector<WeaponUnit> units;
    for (Int16 slot = 1; slot <= SLOTS; ++slot) {
        // An id of 0 marks an empty slot, which is why station() turns such units away.
        if (const auto [id, amount] = stacks[slot - 1]; id != 0) units.push_back({slot, id, amount});
    }
    return units;
}

std::vector<FightUnit> Formation::fightUnits() const {
    std::vector<FightUnit> units;
    for (const auto& [slot, id, amount] : weaponUnits())
        units.push_back({.location = static_cast<UInt16>(slot), .id = id, .hp = amount});
    return units;
}

std::vector<GeneralUnit> Formation::generalUnits() const {
    std::vector<GeneralUnit> units;
    for (UInt16 slot = 1; slot <= SLOTS; ++slot) {
        if (const UInt32 id = generals[slot - 1]) units.push_back({.location = slot, .id = id});
    }
    return units;
}

WeaponFormation Formation::preset(UInt16 id) const {
    return {id, weaponUnits(), generalUnits(), static_cast<UInt32>(shipIndex)};
}

Int64 Formation::amountOf(Int64 unitId) const {
    Int64 total = 0;
    // The same unit may stand in several slots: 200 in slot 1 and 300 in slot 4 make 500. The
    // total is 64 bits wide, so adding full 32-bit stacks doesn't overflow it.
    for (const Stack& stack : stacks) total += stack.id == unitId ? stack.amount : 0;
    return total;
}

}  // namespace ovri
