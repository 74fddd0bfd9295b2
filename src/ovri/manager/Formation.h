#pragma once

#include <array>
#include <span>

#include "ovri/net/Proto/ArmyRecords.h"

namespace ovri {

/// An army as it is lined up: six stacks of units, six generals and a carrier. Every message that carries an army is
/// read into one and written from one. Slots count from 1; entries for any other slot are skipped.
struct Formation {
    static constexpr int SLOTS = 6;

    struct Stack {
        UInt32 id = 0;  // 0: the slot is empty
        UInt32 amount = 0;
        bool operator==(const Stack&) const = default;
    };

    std::array<Stack, SLOTS> stacks{};
    std::array<UInt32, SLOTS> generals{};  // 0 none
    Int32 shipIndex = 0;                   // 0 none

    static Formation of(std::span<const WeaponUnit> units, std::span<const GeneralUnit> generals = {}, Int32 ship = 0);
    static Formation of(std::span<const FightUnit> units, std::span<const GeneralUnit> generals = {}, Int32 ship = 0);
    /// Of a record with a `unitList` and a `generalUnitList`. One that names no carrier gets `shipSent`.
    template <class Army>
    static Formation from(const Army& army, Int32 shipSent = 0) {
        if constexpr (requires { army.shipIndex; }) shipSent = static_cast<Int32>(army.shipIndex);
        return of(army.unitList, army.generalUnitList, shipSent);
    }

    // The occupied slots, in their order
    std::vector<WeaponUnit> weaponUnits() const;
    /// The count travels in `hp`.
    std::vector<FightUnit> fightUnits() const;
    std::vector<GeneralUnit> generalUnits() const;
    WeaponFormation preset(UInt16 id) const;

    /// Over all slots.
    Int64 amountOf(Int64 unitId) const;
    bool operator==(const Formation&) const = default;
};

}  // namespace ovri
