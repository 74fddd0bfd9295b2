#pragma once

#include <array>
#include <map>
#include <optional>

#include "ovri/manager/BaseManager.h"
#include "ovri/manager/Formation.h"
#include "ovri/module/armyModule/ArmyData.h"

namespace ovri {

/// The formation that one army page is putting together, and the reserve of units that stand in no slot. Slots count
/// from 1; any other reads as empty and cannot be changed.
class TroopManager {
public:
    using Stack = Formation::Stack;
    using Generals = std::array<UInt32, Formation::SLOTS>;

    struct Totals {
        Int64 power = 0, load = 0;
        bool operator==(const Totals&) const = default;
    };
    struct SliderRange {
        Int64 upper = 0, current = 0;
    };
    enum class Fit { Missing, Partly, Whole };
    /// What becomes of the generals of a saved formation who are bound elsewhere. The defence keeps them in any case.
    enum class BusyGenerals { Drop, Keep };

    /// Starts from the last troop. Pages of one kind share the model: the `user` who opens it takes it over.
    void initTroop(EnemyType enemyType, const String& user = {});
    /// Empties all but the last troop.
    void finiTroop();
    bool isOpen() const { return _user.has_value(); }
    bool isOpenFor(const String& user) const { return _user == user; }
    /// The next initTroop() starts from what stands now.
    void restoreLastGoutWeapons() { _lastTroop = _troop; }
    bool isFromDefence() const { return _enemyType == EnemyType::Defence; }
    const Formation& formation() const { return _troop; }

    // Slots and reserve

    /// Replaces what the slot holds, as far as the troop command and the reserve allow. Returns the units placed.
    Int64 setTroopToLoc(UInt32 weaponId, int loc, std::optional<Int64> amount = {});
    /// A negative `delta` takes units back. Nothing happens when the reserve is too small.
    void addTroopToLoc(UInt32 weaponId, Int64 delta, int loc);
    void returnToTroop(int loc);
    void returnAllToTroop();
    void switchLoc(int srcLoc, int dstLoc);
    void setTroop(std::span<const WeaponUnit> unitList);
    Stack getWeaponInfoByLoc(int loc) const;
    Int64 getGoutNumByLoc(int loc) const { return getWeaponInfoByLoc(loc).amount; }
    bool isLocHasGoout(int loc) const { return getWeaponInfoByLoc(loc).id != 0; }
    bool canAttack() const;
    Int64 getGoutNum(UInt32 weaponId) const { return _troop.amountOf(weaponId); }
    Int64 getStandbyNum(UInt32 weaponId) const;
    /// Counts anew what the player has. The slots keep what they hold, so that a repair restores the troop.
    void standbyWeaponChange();
    /// The types that can be placed, by falling quality, category and amount.
    std::vector<WeaponInfo> getWeaponList() const;

    // What is selected; 0 is nothing
    void setSelectLoc(int loc) { _selectedLoc = loc; }
    int getSelectLoc() const { return _selectedLoc; }
    void setSelectWeapon(UInt32 id) { _selectedWeapon = id; }
    UInt32 getSelectWeapon() const { return _selectedWeapon; }
    SliderRange getCurWeaponSliderNum() const;

    // Generals

    /// One who is busy leaves his slot empty.
    void setJiangLingList(std::span<const UInt32> list);
    /// 0 removes him. Slots that were full stay full.
    void setJiangLingToLoc(int loc, UInt32 id);
    void resetJiangLing() { setJiangLingList({}); }
    void switchJiangLing(int srcLoc, int dstLoc);
    UInt32 getJiangLingByLoc(int loc) const;
    const Generals& getJiangLingList() const { return _troop.generals; }
    /// The troop command: the most units that one slot holds.
    Int64 getDaiBing() const;
    /// What the generals add to the march speed, in 1/10000.
    Int64 getSudu() const;

    void setShipIndex(int index) { _troop.shipIndex = index; }
    int getShipIndex() const { return _troop.shipIndex; }

    Totals getGoutPowerAndLoad() const;
    /// By family, the highest level among the activated auras of the units in the slots.
    std::map<Int32, Int32> activeAuras() const;
    static Int64 getMonsterPowerByBattleId(Int64 battleId);
    /// These two fill all slots anew, under the best generals.
    Totals maxPower();
    Totals maxLoad();

    /// Applies a saved plan. A missing one empties the formation.
    Fit useFangAn(int index);
    Fit useTroopInfo(const Formation& info, BusyGenerals busy = BusyGenerals::Drop);

private:
    Totals fillBy(Int64 Totals::*worth);
    bool isBusy(UInt32 generalId) const;
    void cutToCommand();

    std::optional<String> _user;
    EnemyType _enemyType{};
    Formation _troop, _lastTroop;
    std::map<UInt32, Int64> _available;  // by unit type, whether in a slot or not
    int _selectedLoc = 0;
    UInt32 _selectedWeapon = 0;
};

struct TroopState {
    std::array<TroopManager, 4> formations;  // in the order of ArmyPage
};

/// One formation for each kind of army page.
class TroopMgrList : public Manager<TroopState> {
public:
    TroopManager& of(ArmyPage page) { return _state.formations[static_cast<std::size_t>(page) - 1]; }
    /// Every login begins with empty formations.
    void renew() { _state = {}; }
};

}  // namespace ovri
