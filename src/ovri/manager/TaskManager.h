#pragma once

#include <map>
#include <set>
#include <span>

#include "ovri/data/GameDef.h"
#include "ovri/data/TaskTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Task.h"

namespace ovri {

/// The `state` of a task. Only a military task is ever on offer.
enum TaskStage : Int16 { TASK_RUNNING, TASK_CLAIMABLE, TASK_OFFERED };

/// The military task, and the day's merit boxes.
struct ArmyTaskInfo {
    Int32 id = 0;  // 0 none
    Int64 curVal = 0;
    Int16 state = TASK_RUNNING;
    bool isTodayMilitaryTask = false;
    int militaryTaskCompletedCount = 0;
    Int64 jungongReward = 0;  // the threshold of the last box claimed today
};

struct TaskState {
    std::map<Int64, TaskInfo> held;
    std::vector<TaskInfo> ordered;
    std::optional<Int64> waitingForPopup;
    bool worldTaskDone = false;

    std::map<Int32, Int32> activeProgress;  // by the kind of goal
    std::set<Int64> activeClaimed;

    ArmyTaskInfo army;
};

/// The player's tasks: the main line, the day's activeness, the military task and the merit boxes. Whoever taps twice
/// asks once.
class TaskManager : public Manager<TaskState> {
public:
    static constexpr int MILITARY_TASKS_A_DAY = 5;

    const RenWuCfg* getTaskCfg(Int64 id) const { return row<RenWuCfg>(id); }
    /// Takes the player to where it can be done: for any record with `go_type` and `model`.
    void gotoHandler(const auto& cfg) { goTo(static_cast<GoType>(cfg.go_type), cfg.model); }
    /// Where the units of a task are all in the making, to the queue that makes them.
    void gotoHandler(const RenWuCfg& task);
    void goTo(GoType type, std::string_view model);

    // The main line
    void reqGetTaskInfo();
    bool reqTaskComplete(Int64 id);
    void reqTaskCheckCompleteReq(Int64 id = GameDef::GOTO_WORLD_TASK_ID);
    /// The claimable ones first. Each has a row.
    const std::vector<TaskInfo>& getTaskInfoArr() const { return _state.ordered; }
    /// Those of one section: 1 building, 2 role, 3 resources, any other search.
    std::vector<TaskInfo> getTaskViewInfo(int section) const;
    /// The four sections; those with a claimable task first.
    std::vector<int> sectionsInOrder() const;
    const TaskInfo* getTaskInfo(Int64 id) const;
    const std::map<Int64, TaskInfo>& getTaskList() const { return _state.held; }
    int getRewardsNum() const;
    bool getIsCompleteWorldTask() const { return _state.worldTaskDone; }
    /// The task whose completion popup is due as soon as no guide and no battle is in the way.
    std::optional<Int64> getTaskCompleteId() const { return _state.waitingForPopup; }
    void setTaskCompleteId(std::optional<Int64> id) { _state.waitingForPopup = id; }
    /// Sorts the tasks, and announces them and their badge.
    void checkCompleteNum();

    // Activeness
    void reqTaskActiveInfoReq();
    void reqTaskActiveRewardReq(Int64 threshold);
    /// Those under way first, then the open ones, the locked and the done.
    std::vector<Int64> getActiveTaskKeyArr() const;
    /// Today's progress on a kind of goal.
    std::optional<Int32> getActiveTaskInfo(Int32 targetType) const;
    bool isActiveTaskDone(const RenWuCfg& task) const;
    /// The thresholds of the rewards, ascending.
    std::vector<Int64> getRewardsArr() const;
    const RWhuoyueCfg* getActiveRewardsCfg(Int64 threshold) const { return row<RWhuoyueCfg>(threshold); }
    bool getHasGetRewardsInfo(Int64 threshold) const { return _state.activeClaimed.contains(threshold); }
    int getCurActivePro() const;
    Int64 getMaxActivePro() const;
    /// Reached and not claimed.
    int getActiveRewardsNum() const;
    /// Announces their number as a badge.
    void checkActiveRewardsNum();

    // The military task and merit
    void MilitaryTaskAcitiveReq(Int64 id);
    void MilitaryTaskCompleteDirectReq(Int64 id);
    void MilitaryTaskCompleteReq(Int64 id);
    void MilitaryTaskCancelReq(Int64 id);
    void JungongRewardReq(Int64 threshold);
    const ArmyTaskInfo& getArmyTaskInfo() const { return _state.army; }
    /// The row of the military task.
    const RenWuCfg* getRewardById() const { return getTaskCfg(_state.army.id); }
    /// The thresholds of the boxes, ascending.
    std::vector<Int64> getJungongList() const;
    const meirijungongCfg* getJungongReward(Int64 threshold) const { return row<meirijungongCfg>(threshold); }
    /// Boxes are claimed in their order: the threshold whose turn it is.
    std::optional<Int64> nextMeritBox() const;

private:
    void registerAll() override;
    void hearMainLine();
    void hearActiveness();
    void hearMilitary();

    void hold(std::span<const TaskInfo> tasks);
    void noteProgress(std::span<const KeyInt32> entries);
    void setArmyTask(const TaskInfo& task);
    void beginNewDay();
};

}  // namespace ovri
