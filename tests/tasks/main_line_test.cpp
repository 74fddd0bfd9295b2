#include "ovri/core/request.h"
#include "ovri/data/worldMap.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/Formation.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/ScreenTarget.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Fight.h"
#include "standin/StandIn.h"
#include "standin/features/chapter.h"
#include "standin/features/troopTasks.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

/// A new player who does what the task bar says and nothing else, with no gifts and no gold spent.
class Recruit : public GameTest {
protected:
    static TaskManager& tasks() { return the<TaskManager>(); }
    static BuildManager& buildings() { return the<BuildManager>(); }

    void waitAnHour() {
        background(3600);
        wait(0.3);
    }

    void build(Int32 slot, Int64 type) {
        buildings().reqBuildUpgrade(static_cast<UInt16>(slot), static_cast<Int16>(type));
        settle();
        waitAnHour();
    }

    void raise(const RenWuCfg& task) {
        if (task.target_value > 1) return build(buildings().getTaskBuildObjByType(task.target).value(), task.target);
        build(isMine(task.target) ? buildings().hasEmptyResource() : numberAt(task.model, 1).value(), task.target);
    }

    void produce(const RenWuCfg& task) {
        const auto factory = buildings().getTaskBuildObjByType(numberAt(task.model, 2).value()).value();
        the<ArmoryManager>().reqProducerActiveReq(static_cast<Int16>(factory), task.target);
        settle();
        the<ArmoryManager>().reqProduceWeapon(static_cast<UInt16>(factory), task.target, task.target_value);
        settle();
        waitAnHour();
    }

    /// His strongest units, as many as he may lead.
    std::vector<WeaponUnit> bestArmy() {
        const World& world = standIn().worlds.of(account);
        std::vector<WeaponInfo> reserve = world.units;
        std::ranges::sort(reserve, std::greater(),
                          [](const WeaponInfo& units) { return row<WuQiCfg>(units.id)->zhanli; });
        std::vector<WeaponUnit> army;
        for (auto [id, left] : reserve) {
            for (; left > 0 && army.size() < Formation::SLOTS; left -= army.back().amount)
                army.push_back({static_cast<Int16>(army.size() + 1), id, std::min<UInt32>(left, world.role.daiBing)});
        }
        return army;
    }

    void repair() {
        request(FixInjuredReq{.type = 1});
        settle();
        waitAnHour();
    }

    /// There, or at the first stage that still bars the way.
    void fight(Int64 stage) {
        const auto isBarred = [&world = standIn().worlds.of(account)](const ZhanYiCfg& to) {
            return to.qianzhi_id != 0 && !hasPassed(world, to.qianzhi_id);
        };
        while (isBarred(*row<ZhanYiCfg>(stage))) stage = row<ZhanYiCfg>(stage)->qianzhi_id;
        request(FightReq{.type = 1, .id = stage, .fightUnit = Formation::of(bestArmy()).fightUnits()});
        repair();
    }

    void capture(int level) {
        const auto mine = findMine(the<WorldManager>().getSelfPos(), level, level + 1, 100).value();
        request(AddTaskTroopReq{.type = GameDef::TROOP_RES,
                                .targetXY = static_cast<UInt32>(mine),
                                .fightUnit = bestArmy(),
                                .shipIndex = 1});
        settle();
        waitAnHour();
        for (const Troop& troop : troopsAway(standIn().worlds.of(account))) request(TaskTroopReturnReq{troop.id});
        repair();
    }

    void lookAround() {
        wait(2);
        drag({560, 600}, {60, 600}, 0.3);
        wait(2);
    }

    void work(const RenWuCfg& task) {
        if (task.target_type == TaskGoal::BUILDING_LEVEL) return raise(task);
        if (task.target_type == TaskGoal::PRODUCE) return produce(task);
        if (task.id == GameDef::GOTO_WORLD_TASK_ID) return lookAround();
        if (task.target_type == TaskGoal::CAPTURE) return capture(static_cast<int>(task.target));
        if (task.target_type == RenWuCfg::YES_OR_NO) return fight(task.target);
        the<ResearchManager>().reqTech(static_cast<UInt32>(task.target));
        settle();
        waitAnHour();
    }

    void go(const RenWuCfg& task) {
        tap("taskBar");
        wait(0.6);
        if (task.go_type == GoType::TipThenTile) return;
        const ScreenName screen(ScreenTarget::parse(task.model)->id);
        waitUntil([] { return !isOpen("OpenEffectMod"); });
        EXPECT_TRUE(isOpen(screen.name));
        close(screen);
        wait(0.5);
    }

    void claim(const RenWuCfg& task) {
        if (task.open == 0) return void(tasks().reqTaskComplete(task.id));
        if (task.zidong_1 != 1) return tap("taskBar");
        EXPECT_TRUE(waitUntil([] { return isOpen("TaskCompleteMod"); }));  // it comes after the news of a building
        tap("claim");
    }
};

TEST_F(Recruit, TheTaskBarLeadsHimOnAndItsRewardsPayHisWay) {
    constexpr int LAST_STEP = 15, MOST_TRIES = 8;
    account = "new:anna";
    start();
    cue("pastTutorial");
    cue("items", "[[11010001, 30]]");  // the army that his course has left him
    login(account);
    wait(3);
    close("GuideMod");  // each new building would explain itself
    for (;;) {
        const RenWuCfg& task = *tasks().getTaskCfg(tasks().getTaskInfoArr().at(0).id);
        if (task.zhujue_lv > LAST_STEP) break;
        SCOPED_TRACE(task.name);
        const auto isRunning = [&] { return tasks().getTaskInfo(task.id)->state == TASK_RUNNING; };
        close("NewBuildingMod");
        if (isRunning()) go(task);
        for (int tries = 0; tries < MOST_TRIES && isRunning(); ++tries) {
            work(task);
            close("NewBuildingMod");
        }
        ASSERT_FALSE(isRunning());
        if (tasks().getTaskInfoArr().front().id != task.id) continue;
        claim(task);
        wait(0.6);
        ASSERT_FALSE(tasks().getTaskInfo(task.id));
    }
    EXPECT_TRUE(tasks().getIsCompleteWorldTask());
}

}  // namespace
}  // namespace ovri
