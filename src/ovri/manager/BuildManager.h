#pragma once

#include "ovri/data/BuildTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/manager/ProductionQueue.h"
#include "ovri/manager/Requirement.h"
#include "ovri/net/Proto/Build.h"

namespace ovri {

/// The server's upgrading of buildings by itself, as last heard.
struct AutoBuild {
    TimeLeft remainTime;
    Int16 status = 0;

    bool isOn() const { return status != 0 && !remainTime.over(); }
};

struct BuildState {
    KeyedStore<BuildData, &BuildData::id> buildings;
    std::optional<int> queuesBefore;  // when one more was ordered
    std::optional<AutoBuild> autoBuild;
};

/// The buildings of the home base: one record for each unlocked slot, where level 0 means not built yet, and the
/// queues in which they are upgraded. For finishing an upgrade early see speedUp.h.
class BuildManager : public Manager<BuildState> {
public:
    /// Tanks, special forces, helicopters, missile vehicles.
    static constexpr Int32 FACTORIES[] = {102, 103, 117, 118};

    enum class Pay { Resources, GoldForWhatIsMissing };
    enum class Announce { Yes, No };
    /// What the queue indicator shows; the highest that any upgrade has.
    enum class Activity { Idle, Running, Free, Help };
    /// The lists of getQuickBuildInfo().
    enum QuickList { ALL_BUILDINGS = 1, BASE_BUILDINGS, RESOURCE_BUILDINGS };

    struct Factory {
        Int32 id = 0;
        int lv = 0;
        int dl = 0;                                // its queues while it is built and idle, else 0
        std::vector<ProductionQueue::Entry> list;  // the one with the most time left first
    };
    struct HighestFactory {
        int level = 1;
        std::optional<Int32> id;  // none until one is above level 1
    };

    /// From the login reply, after the role record.
    void setBuildDatas(std::span<const BuildData> records);
    /// The legion has been asked to help with the slot's upgrade.
    void markHelped(Int64 slot);
    /// A helper has shortened the slot's upgrade.
    void setLeftTime(Int64 slot, UInt32 seconds);

    // Records

    const std::vector<BuildData>& getBuildDatas() const { return _state.buildings.all(); }
    /// Empty for a slot that is still locked.
    const BuildData* getBuildDataById(Int64 slot) const;
    /// 0 without a record.
    int levelOf(Int64 slot) const;
    /// The record's, else the slot's own; 0 for an unknown slot.
    Int64 typeOf(Int64 slot) const;
    String nameOf(Int64 slot) const { return buildingName(slot, typeOf(slot)); }
    int getControlCenterLv() const;
    /// Of the slot's upgrade, by the clock. Below 0 until the server tells that it has ended.
    double secondsLeft(Int64 slot) const;
    TimeLeft timeLeft(Int64 slot) const { return TimeLeft::fromNow(secondsLeft(slot)); }
    /// The slot of the highest built building of a type.
    std::optional<Int32> getTaskBuildObjByType(Int64 type) const;
    int highestLevelOf(Int64 type) const { return levelOf(getTaskBuildObjByType(type).value_or(0)); }
    /// The slot of an empty lot; 0 if there is none.
    Int32 hasEmptyResource() const;
    /// A young base may have only two mines of a type.
    bool canBuildMineByType(Int64 type) const;
    /// Running upgrades first, then what can be paid for, the lower levels first. Empty for an unknown list.
    std::vector<BuildData> getQuickBuildInfo(int list) const;

    /// Of the tank factory and the barracks.
    HighestFactory getArmoryBuildMaxLevel() const;
    int getArmoryBuildLevelById(Int64 slot) const { return levelOf(slot); }
    /// All four, the idle ones first, then by falling level.
    std::vector<Factory> getNewArmoryList() const;

    // Queues

    int getFreeListNum() const;
    int busyQueues() const;
    /// How many more the player's VIP level lets him buy; below 0 if he has lost a level.
    int queuesOnSale() const;
    /// Whether he could buy one more at any VIP level.
    bool moreQueuesExist() const;
    /// A first construction does not count.
    Activity getBuildState() const;
    /// Empty until the server has told.
    const std::optional<AutoBuild>& getAutoBuildInfo() const { return _state.autoBuild; }

    /// Whether the next level of prosperity can be activated. Below the highest, FRD_CAN_ACTIVE tells the same.
    bool checkProsperityInfo(Announce announce = Announce::Yes) const;

    // Tables

    const JianZhuCfg* getBuildingCfgById(Int64 slot) const { return row<JianZhuCfg>(slot); }
    const JianZhuLeiXingCfg* getBuildingTypeCfg(Int64 type) const { return row<JianZhuLeiXingCfg>(type); }
    const JianZhuOperateCfg* getBuildingOperateCfg(Int64 id) const { return row<JianZhuOperateCfg>(id); }
    std::vector<const JianZhuCfg*> getBuildingCfgByScene(Int32 sceneId) const;
    /// The empty lot that this level of the control centre unlocks.
    std::optional<Int32> isUnlockEmptyResource(int level) const;
    /// What it takes to reach that level. Empty when the type has no upgrade table, or no such level.
    const BuildLevelCfg* getBuildCostCfg(Int64 type, Int64 level) const { return buildLevel(type, level); }
    /// Empty at the highest level, and without a record.
    const BuildLevelCfg* nextLevelOf(Int64 slot) const;
    const BuildLevelCfg* getArmoryCfg(int level) const { return buildLevel(BUILD_TYPE_TANK_FACTORY, level); }
    const BuildLevelCfg* getRepackCfg(int level) const { return buildLevel(BUILD_TYPE_REFIT, level); }
    const BuildLevelCfg* getResearchCfg(int level) const { return buildLevel(BUILD_TYPE_RESEARCH, level); }
    const BuildLevelCfg* getPrisonerCfg(int level) const { return buildLevel(BUILD_TYPE_PRISON, level); }

    // Costs

    /// False without a row.
    bool checkCanUpgrade(const Cost* next) const { return next && missing(*next).empty(); }
    /// The gold that makes up for the resources among what is lacking.
    Int64 goldFor(const NotEnough& lacking) const;

    // Requests

    /// Asks in an alert of that type whether to buy one more queue, or tells that his VIP level allows none.
    void offerQueue(String alertType, std::string_view question = "task_1027");
    /// Without a free queue it sends nothing, offers to buy one and gives false.
    bool reqBuildUpgrade(UInt16 slot, Int16 type, Pay pay = Pay::Resources);
    void reqCancelBuildUpgrade(UInt16 slot);
    /// Free or for gold, as the server finds.
    void reqSpeedUpUpgrade(UInt16 slot);
    void reqBuildDismantle(UInt16 slot);
    void reqBuildAddQueue();
    void reqGetBuildAutoInfo();
    void reqBuildSetAuto(bool on);
    void reqBuyAutoBuild();

private:
    void registerAll() override;

    void onChanged(const BuildUpgrateNotify& push);
    int queuesBought() const;
    bool isInQuickList(const BuildData& record, int list) const;
};

}  // namespace ovri
