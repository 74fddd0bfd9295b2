#pragma once

#include <array>
#include <map>
#include <set>

#include "ovri/data/Bonuses.h"
#include "ovri/data/ChipTables.h"
#include "ovri/data/ProsperityTables.h"
#include "ovri/data/SkillTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/Commander.h"

namespace ovri {

struct BuffCfg;
struct FanRongDuLvLCfg;
struct GuangHuanCfg;
struct JunXianCfg;
struct NengLiangCfg;
struct ShouXunCfg;
struct TongShuaiCfg;
struct ZhangJieCfg;
struct ZengYixianshiCfg;

struct CommanderState {
    KeyedStore<ChipSkill, &ChipSkill::id> chips;
    KeyedStore<KeyUInt32, &KeyUInt32::key> cooldowns;  // by skill: the server time at which it is ready again
    KeyedStore<KeyUInt16, &KeyUInt16::key> skillTree;  // by skill: its level; 0 is unlocked but not learnt
    std::vector<UInt32> activeAuras;
    std::array<int, 4> readyAuras{};  // by category of units
    std::map<Int32, BuffInfo> buffs;  // by group
    std::set<Int32> listedGroups;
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
    /// All levels, from 0.
    std::span<const FanRongDuLvLCfg> getProCfg() const;
    const FanRongDuLvLCfg* getProsperityCfg(int level) const;
    /// The row of the level that is in effect for the player.
    const FanRongDuLvLCfg* currentProsperityCfg() const;
    int getProsperityMaxLv() const;
    /// Whether the player has the buildings and the prosperity for a level that he has not activated yet.
    bool checkNextCanActivate(int level) const;
    /// Whether the player has a building of that type and level.
    bool checkBuildInfo(IdAmount need) const;
    RecoveryCost getFanRongDuHuiFuCost(Int64 prosperity, Int64 most) const { return recoveryCost(prosperity, most); }
    enum class RecoveryPayment : Int16 { Ore, Gold };
    void reqProsperRecover(RecoveryPayment payment);
    void reqProsperActivateReq(int level);

    std::vector<Int64> getZhuDongSkillIdArr() const;
    /// Its value is the server time at which the skill is ready again.
    const KeyUInt32* getSkillCdInfo(Int64 skillId) const { return _state.cooldowns.find(skillId); }
    const std::vector<KeyUInt32>& getCdInfo() const { return _state.cooldowns.all(); }
    void removeSkillCdIndo(UInt32 skillId) { _state.cooldowns.remove(skillId); }
    /// The buff that the skill grants at its present level; none at level 0.
    std::optional<Int64> getSkillBuffId(Int64 skillId) const;
    void reqToUseSkill(Int64 skillId);

    /// What pays for an upgrade: the skill books held, or also gold for those that are missing.
    enum class Books : Int16 { Held, BuyMissing };

    void reqChipSkillInfoReq();
    // Of these four, one is in flight at a time.
    void reqChipSkillActivateReq(Int64 skillId, int piece);
    void reqChipAuraActivateReq(Int32 auraKey);
    void reqChipSkillUpgradeReq(Int64 skillId, Books books);
    void reqResetAllSkill();

    const XinPianSkillCfg* getChipCfg(Int64 skillId) const { return row<XinPianSkillCfg>(skillId); }
    const XinPianKaiQiCfg* getXinPianOpen(int category) const { return row<XinPianKaiQiCfg>(category); }
    /// The chapter that must be passed before the chips of that category can be used; empty once it is.
    const ZhangJieCfg* getChipLock(int category) const;
    std::vector<XinPianSkillCfg> getXinPianSkillCfg(int category) const;
    std::vector<GuangHuanCfg> getAuraListCfg(int category) const;
    /// What it takes to bring the skill to that level.
    const ZhuJueJiNengshengjiCfg* getUpgradeSkillCfg(Int64 skillId, int level) const {
        return ZhuJueJiNengshengjiCfg::of(skillId, level);
    }
    std::array<bool, 4> getActivePieces(Int64 skillId) const;
    bool isChipComplete(Int64 skillId) const;
    /// The pieces in the bag that can be used, by category of chips.
    std::array<Int64, XinPianSkillCfg::CATEGORIES> getChipActiveNum() const;
    /// Tells the commander's window how many pieces the bag holds.
    void checkChipActive() const;
    /// The first menu of the chip tab, from 1, for which the bag holds a piece.
    std::optional<int> checkChipActiveIndex() const;

    // The skill tree. No window shows it.
    void reqGetSkillInfo();
    void reqSkillUpgrade(Int32 skillId, Books books);
    const std::vector<KeyUInt16>& getActiveSkillInfo() const { return _state.skillTree.all(); }
    const KeyUInt16* getSkillInfo(Int64 skillId) const { return _state.skillTree.find(skillId); }
    int getSkillLevel(Int64 skillId) const;
    bool checkCanActive(Int64 skillId, Int64 level) const;
    decltype(auto) getSkillPosCfg() const { return rows<ZhuJueJiNengCfg>(); }
    const ZhuJueJiNengCfg* getPosSkilCfg(int position) const { return row<ZhuJueJiNengCfg>(position); }
    const ZhuJueJiNengCfg* getJieSuoCfg(Int64 skillId) const;

    const ChipSkill* getChipSkillInfo(Int64 skillId) const;
    /// A chip with pieces has no effect until all four are active.
    int getChipSkillLv(Int64 skillId) const;
    bool getAuraActiveId(Int64 auraKey) const { return std::ranges::count(_state.activeAuras, auraKey) > 0; }

    /// Counts the auras that the player has the units for, and tells the commander's window.
    void checkAuraActive();
    const std::array<int, 4>& getWeaponAuraCanActive() const { return _state.readyAuras; }

    enum class CommandPayment : Int16 { Gold, Books };
    const TongShuaiCfg* getCommandCfg(int level) const;
    void reqCaptainUpgradeReq(CommandPayment payment);

    /// The purchase that follows so many of today; beyond the table, its last.
    const NengLiangCfg* getBuyEnergyCfg(Int64 bought) const;
    /// Offers the next purchase of energy, or tells that today's are used up.
    void checkBuyEnergy();
    void reqPlayerBuyEnergy();

    const JunXianCfg* getJunXianCfg(int level) const;
    /// The prestige to be gathered at that level; 0 for one that does not exist.
    Int64 getShengWangLvLCfg(int level) const;
    std::span<const ShouXunCfg> getShouXunCfg() const;
    void reqPlayerDecorate(Int32 id);

    void showRoleExpTips() const;
    void showRoleEnergyTips() const;

    void reqGetSkillBuffInfo();
    /// The groups that the buff window lists, ascending.
    std::vector<Int32> getBuffTypeList() const { return {_state.listedGroups.begin(), _state.listedGroups.end()}; }
    const BuffCfg* getBuffCfg(Int64 buffId) const;
    /// The player's buff of that group, if he has one.
    const BuffInfo* getBuffInfoByType(Int32 group) const;
    const ZengYixianshiCfg* getBuffTypeCfg(Int32 group) const;
    /// The player's buff of the group to which that one belongs.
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
    void setUp() override;
    void registerBuffs();
    bool hasOpened(int category, Int32 opening) const;
    void registerChips();
    void registerActiveSkills();
    /// Made at level 0, without pieces, if there is none.
    ChipSkill& chipRecord(UInt32 skillId);
    void unlockSkills();
};

}  // namespace ovri
