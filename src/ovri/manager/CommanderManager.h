#pragma once

#include <array>

#include "ovri/data/Bonuses.h"
#include "ovri/data/SkillTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/Commander.h"

namespace ovri {

struct FanRongDuLvLCfg;
struct ZengYixianshiCfg;

struct CommanderState {
    KeyedStore<ChipSkill, &ChipSkill::id> chips;
    std::vector<UInt32> activeAuras;
    std::array<int, 4> readyAuras{};  // by category of units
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
    int getProsperityMaxLv() const;
    /// Whether the player has the buildings and the prosperity for a level that he has not activated yet.
    bool checkNextCanActivate(int level) const;

    void reqChipSkillInfoReq();
    const ChipSkill* getChipSkillInfo(Int64 skillId) const;
    /// A chip with pieces has no effect until all four are active.
    int getChipSkillLv(Int64 skillId) const;
    bool getAuraActiveId(Int64 auraKey) const { return std::ranges::count(_state.activeAuras, auraKey) > 0; }

    /// Counts the auras that the player has the units for, and tells the commander's window.
    void checkAuraActive();
    const std::array<int, 4>& getWeaponAuraCanActive() const { return _state.readyAuras; }

    void showRoleExpTips() const;
    void showRoleEnergyTips() const;

    void reqGetSkillBuffInfo();
    const std::vector<BuffInfo>& buffs() const { return _state.buffs; }
    /// The player's buff of that group, if he has one.
    const BuffInfo* getBuffInfoByType(Int32 group) const;
    const ZengYixianshiCfg* getBuffTypeCfg(Int32 group) const;
    const BuffInfo* getSkillBuffInfo(Int64 buffId) const;

    const SkillCfg* getSkillCfg(Int64 skillId) const { return row<SkillCfg>(skillId); }
    /// What the levels of the common chips, and of a category's own, add to its units.
    Bonuses getChipJiaCheng(int category) const;
    /// The points that the activated pieces of a category's chips add, one by one.
    Bonuses getChipJiaChengNum(int category) const;
    /// Whether the category's units do more damage to those that they counter.
    bool getWeaponKeZhi(int category) const { return hasOpened(category, XinPianSkillCfg::OPENS_COUNTER); }
    bool checkAuraIsOpen(int category) const { return hasOpened(category, XinPianSkillCfg::OPENS_AURAS); }

private:
    void registerAll() override;
    void putBuff(const BuffInfo& buff);
    bool hasOpened(int category, Int32 opening) const;
};

}  // namespace ovri
