#include "ovri/core/request.h"
#include "ovri/data/BuildTables.h"
#include "ovri/data/ItemTables.h"
#include "ovri/data/SkillTables.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/module/ScreenTarget.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Production.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;

class Tasks : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        wait(3);
    }

    static TaskManager& tasks() { return the<TaskManager>(); }
};

TEST_F(Tasks, EveryGoalWayAndRewardExistsAndTheThreadsReachEveryTask) {
    std::set<Int64> reached;
    for (const auto& level : rows<RWkaiqi1Cfg>()) reached.insert(level.task_id.begin(), level.task_id.end());
    for (const RenWuCfg& task : rows<RenWuCfg>()) {
        SCOPED_TRACE(task.name);
        if (task.paixu > 0) {
            EXPECT_TRUE(reached.contains(task.id));
        }
        reached.insert(task.subtask_id.begin(), task.subtask_id.end());
        for (const auto [id, amount] : task.award) EXPECT_TRUE(row<DaoJbiaoCfg>(id) && amount > 0);
        if (task.target_type == TaskGoal::BUILDING_LEVEL) {
            EXPECT_TRUE(buildLevel(task.target, task.target_value));
        }
        if (task.go_type == GoType::Screen || task.go_type == GoType::Building) {
            EXPECT_TRUE(ScreenTarget::parse(task.model));
        }
    }
}

TEST_F(Tasks, EveryWayToABuildingArrives) {
    std::set<String> tried;
    for (const RenWuCfg& task : rows<RenWuCfg>()) {
        const bool toBuilding = task.go_type == GoType::Building || task.model.starts_with("80|");
        if (!toBuilding || !tried.insert(task.model).second) continue;
        const ScreenName screen(ScreenTarget::parse(task.model)->id);
        tasks().gotoHandler(task);
        wait(0.2);
        EXPECT_TRUE(isOpen(screen.name)) << task.name;
        if (task.target_type == TaskGoal::TECHNOLOGY_LEVEL) {
            EXPECT_TRUE(sees(row<SkillCfg>(task.target)->name)) << task.name;
        }
        close(screen);
        wait(0.2);
    }
}

TEST_F(Tasks, ATaskLeadsToTheQueueOnceAllItsUnitsAreInTheMaking) {
    const RenWuCfg& task = *tasks().getTaskCfg(44001018);
    push(TaskInfoNotify{{{.id = static_cast<Int32>(task.id), .curVal = 2}}});
    const auto missing = static_cast<UInt16>(task.target_value - 2), riflemen = UInt16{103};
    for (const int ordered : {missing - 1, int{missing}}) {
        push(ProducerInfoRsp{{{.buildId = riflemen,
                               .weaponId = static_cast<UInt32>(task.target),
                               .amount = static_cast<UInt16>(ordered)}}});
        tasks().gotoHandler(task);
        wait(0.5);
        EXPECT_EQ(sees("生产队列"), ordered == missing);
        close("ArmoryMod");
        wait(0.5);
    }
}

TEST_F(Tasks, ClaimableSectionsComeFirstAndATaskWithoutARowIsLeftOut) {
    const auto held = tasks().getTaskInfoArr();
    TaskInfoNotify news{held};
    for (TaskInfo& task : news.taskList) {
        task.state = tasks().getTaskCfg(task.id)->task_type == RenWuCfg::Type::Resource;
    }
    news.taskList.push_back({.id = 7, .state = TASK_CLAIMABLE});
    push(news);
    EXPECT_THAT(tasks().sectionsInOrder(), ElementsAre(3, 1, 2, 4));
    EXPECT_EQ(tasks().getRewardsNum(), 1);
    EXPECT_EQ(tasks().getTaskInfoArr().size(), held.size());
}

TEST_F(Tasks, MidnightAloneResetsTheDayAndKeepsAFinishedMilitaryTask) {
    server().on<TaskInfoReq>([](const TaskInfoReq&, Session&) {});
    for (const auto& [before, after] : {std::pair(TASK_RUNNING, TASK_OFFERED), {TASK_CLAIMABLE, TASK_CLAIMABLE}}) {
        push(TaskActiveRewardRsp{20});
        push(MilitaryTaskNotify{.taskInfo = {.id = 40030102, .state = before}, .militaryTaskCompletedCount = 3});
        push(TimeTriggerNotify{3});
        EXPECT_EQ(tasks().getArmyTaskInfo().state, before);
        push(TimeTriggerNotify{0});
        EXPECT_EQ(tasks().getArmyTaskInfo().state, after);
        EXPECT_EQ(tasks().getArmyTaskInfo().militaryTaskCompletedCount, 0);
        EXPECT_FALSE(tasks().getHasGetRewardsInfo(20));
    }
}

TEST_F(Tasks, TheOrderHeldAtMidnightTakesNoOthersPlaceOnTheNewDay) {
    const auto fulfil = [this] {
        const Int32 id = tasks().getArmyTaskInfo().id;
        const auto order = static_cast<UInt32>(id);
        request(MilitaryTaskAcitiveReq{.taskId = order});
        request(MilitaryTaskCompleteDirectReq{.taskId = order});
        request(MilitaryTaskCompleteReq{.taskId = order});
        wait(0.2);
        return id;
    };
    const Int32 first = fulfil(), second = tasks().getArmyTaskInfo().id;
    background(24 * 3600);
    wait(1);
    std::set<Int32> done;
    for (int order = 0; order < 6 && tasks().getArmyTaskInfo().id != 0; ++order) done.insert(fulfil());
    EXPECT_THAT(done, testing::AllOf(testing::SizeIs(5), testing::Contains(first), testing::Contains(second)));
}

TEST_F(Tasks, OnlyYesterdaysMilitaryTaskCanBeGivenUpAndTheLastOneClosesTheWindow) {
    const TaskInfo running{.id = 40030102, .curVal = 12};
    open("ArmyTaskMod");
    push(TaskInfoRsp{.MilitaryTask = running});
    EXPECT_TRUE(sees("放弃任务"));
    EXPECT_TRUE(sees("2/2"));
    push(MilitaryTaskNotify{.taskInfo = running});
    EXPECT_FALSE(sees("放弃任务"));
    push(MilitaryTaskNotify{});
    EXPECT_FALSE(isOpen("ArmyTaskMod"));
}

}  // namespace
}  // namespace ovri
