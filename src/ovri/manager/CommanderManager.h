#pragma once

#include "ovri/data/Bonuses.h"
#include "ovri/data/IdAmount.h"
#include "ovri/data/SkillCfg.h"
#include "ovri/data/Table.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/Commander.h"

namespace ovri {

struct FanRongDuLvLCfg;

/// A chip, by the id of the skill that it gives.
struct XinPianSkillCfg {
    static constexpr Int32 COMMON = 0, OPENS_COUNTER = 2;

    Int64 id = 0;
    Int32 type = 0;          // COMMON has no pieces; 1 to 4 a category of units; 5 an active skill
    Int32 kaiqileixing = 0;  // what completing it opens: 1 the auras, 2 the counter bonus
    IdAmounts newcost;       // the items that are its four pieces
    IdAmounts newshuxing;    // the attribute that each piece raises, and by how much
    TABLE("XinPianSkillCfg", id, type, kaiqileixing, newcost, newshuxing)
};

struct CommanderState {
    KeyedStore<ChipSkill, &ChipSkill::id> chips;
    std::vector<UInt32> activeAuras;
    std::vector<BuffInfo> buffs;
};

/// What makes the commander stronger.
class CommanderManager : public Manager<CommanderState> {
public:
    struct Prosperity {
        int level = 0;
        int daibing = 0;  // troops added to an army
    };

    /// The level that this much prosperity reaches, but no higher than the player has activated.
    Prosperity getProsperityLevel(Int64 prosperity) const;
    const FanRongDuLvLCfg* getProsperityCfg(int level) const;
    /// The row of the level that is in effect for the player.
    const FanRongDuLvLCfg* currentProsperityCfg() const;

    void reqChipSkillInfoReq();
    const ChipSkill* getChipSkillInfo(Int64 skillId) const;
    /// A chip with pieces has no effect until all four are active.
    int getChipSkillLv(Int64 skillId) const;
    bool getAuraActiveId(Int64 auraKey) const { return std::ranges::count(_state.activeAuras, auraKey) > 0; }

    void reqGetSkillBuffInfo();
    const std::vector<BuffInfo>& buffs() const { return _state.buffs; }

    const SkillCfg* getSkillCfg(Int64 skillId) const { return row<SkillCfg>(skillId); }
    /// What the levels of the common chips, and of a category's own, add to its units.
    Bonuses getChipJiaCheng(int category) const;
    /// The points that the activated pieces of a category's chips add, one by one.
    Bonuses getChipJiaChengNum(int category) const;
    /// Whether the category's units do more damage to those that they counter.
    bool getWeaponKeZhi(int category) const;

private:
    void registerAll() override;
};

}  // namespace ovri
