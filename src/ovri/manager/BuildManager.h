#pragma once

#include "ovri/data/BuildTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/Build.h"

namespace ovri {

struct BuildState {
    KeyedStore<BuildData, &BuildData::id> buildings;
    int freeQueues = 0;
};

/// The buildings of the home base: one record for each unlocked slot, where level 0 means not built yet, and the
/// queues in which they are upgraded.
class BuildManager : public Manager<BuildState> {
public:
    enum class Pay { Resources, GoldForWhatIsMissing };

    /// From the login reply, after the role record.
    void setBuildDatas(std::span<const BuildData> records);

    const std::vector<BuildData>& getBuildDatas() const { return _state.buildings.all(); }
    /// Empty for a slot that is still locked.
    const BuildData* getBuildDataById(Int64 slot) const;
    /// 0 without a record.
    int levelOf(Int64 slot) const;
    int getControlCenterLv() const;
    /// Of the slot's upgrade, by the clock. Below 0 until the server tells that it has ended.
    double secondsLeft(Int64 slot) const;
    int getFreeListNum() const { return _state.freeQueues; }

    const JianZhuCfg* getBuildingCfgById(Int64 slot) const { return row<JianZhuCfg>(slot); }
    const JianZhuLeiXingCfg* getBuildingTypeCfg(Int64 type) const { return row<JianZhuLeiXingCfg>(type); }
    std::vector<const JianZhuCfg*> getBuildingCfgByScene(Int32 sceneId) const;
    /// What it takes to reach that level. Empty when the type has no upgrade table, or no such level.
    const BuildLevelCfg* getBuildCostCfg(Int64 type, Int64 level) const;

    /// A young base may have only two mines of a type.
    bool canBuildMineByType(Int64 type) const;

    /// Without a free queue it sends nothing, offers to buy one and gives false.
    bool reqBuildUpgrade(UInt16 slot, Int16 type, Pay pay = Pay::Resources);
    void reqBuildAddQueue();

private:
    void registerAll() override;

    void onChanged(const BuildUpgrateNotify& push);
    void refreshFreeList();
    void offerQueue();
};

}  // namespace ovri
