#pragma once

#include <array>
#include <map>

#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/ArmyRecords.h"

namespace ovri {

/// The formation that one army page is putting together.
struct TroopManager {
    std::vector<WeaponUnit> slots;
    std::map<UInt32, UInt32> reserve;  // by unit type, those that stand in no slot
    std::vector<UInt32> generals;
    int selectedSlot = 0;
    UInt32 selectedWeapon = 0;

    void finiTroop() { *this = {}; }
};

enum class ArmyPage { Attack = 1, Plans, Defence, LegionWar };

struct TroopState {
    std::array<TroopManager, 4> formations;  // in the order of ArmyPage
};

/// One formation for each kind of army page.
class TroopMgrList : public Manager<TroopState> {
public:
    TroopManager& of(ArmyPage page) { return _state.formations[static_cast<std::size_t>(page) - 1]; }
    /// Every login begins with empty formations.
    void renew();
};

}  // namespace ovri
