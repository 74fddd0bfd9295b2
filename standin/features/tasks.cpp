/*
 * Turns the deeds that the rest of the server reports into progress on three kinds of tasks: the
 * main line, the daily activeness and the military orders. Each deed is weighed against the task
 * table by one shared function, and the results are kept in the account's state, from which the
 * replies are built. Main-line tasks are worked out anew from what has been claimed, while the
 * military orders are one stored task that goes from offered to running to claimable. The daily
 * counts are wiped on a new day, but orders already held stay.
 */
#include <set>

#include "ovri/data/GameDef.h"
#include "ovri/data/TaskTables.h"
#include "ovri/net/Proto/Map.h"
#include "ovri/net/Proto/Task.h"
#include "standin/features/chapter.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

enum : Int16 { RUNNING, CLAIMABLE, OFFERED };
constexpr Int64 PRICE_OF_FINISHING = 100;
// With a control building of level 5, tasks up to step 7 are shown.
constexpr Int32 STEPS_AHEAD = 2;
constexpr Int32 VETERAN_STEP = 20;  // he has claimed all that is meant for lower levels

/// What a deed adds to a goal that counts.
Int64 shareOf(const Deed& deed, const RenWuCfg& task) {
    using enum Deed::Kind;
    // The deed's amount if its kind fits and the task either names no target (0) or names this
    // very id; otherwise 0.
    const auto amountOf = [&](Deed::Kind kind) {
        return deed.kind == kind && (task.target == 0 || task.target == deed.id) ? deed.amount : 0;
    };
    switch (task.target_type) {
        // The comparison makes this 1 for a matching deed, whatever its amount. The goals below
        // that only compare the kind count in the same way.
        case TaskGoal::TECHNOLOGY_LEVEL: return amountOf(Research) > 0;
        case TaskGoal::UPGRADE: return deed.kind == Upgrade;
        case TaskGoal::PRODUCE: return amountOf(Produce);
        case TaskGoal::REFIT: return amountOf(Refit);
        case TaskGoal::RESEARCH: return deed.kind == Research;
        case TaskGoal::MANUFACTURE: return amountOf(Manufacture);
        case TaskGoal::BUY: return amountOf(Buy);
        case TaskGoal::USE: return amountOf(Use);
        case TaskGoal::SPEND_GOLD: return amountOf(SpendGold);
        case TaskGoal::BATTLE: return amountOf(Battle);
        // The target is a minimum here: a capture with a higher id counts as well.
        case TaskGoal::CAPTURE: return deed.kind == Capture && deed.id >= task.target;
        case TaskGoal::MILITARY_TASK: return deed.kind == MilitaryTask;
        // Counts only for such tasks without a target; progressOf() asks hasPassed() for the
        // others.
        case RenWuCfg::YES_OR_NO: return deed.kind == ReachMap;
        default: return 0;
    }
}

// The value shown is capped but the state is judged by the full progress: 7 of 5 becomes 5 and
// CLAIMABLE.
TaskInfo infoOf(const RenWuCfg& task, Int64 progress) {
    return {static_cast<Int32>(task.id), std::min(progress, task.target_value),
            progress >= task.target_value ? CLAIMABLE : RUNNING};
}

// The main line

struct MainLine {
    // A veteran starts with the early steps claimed, so that heldTasks() walks past them to the
    // ones that follow.
    explicit MainLine(World& world) {
        for (const RenWuCfg& task : rows<RenWuCfg>()) {
            if (world.isVeteran && task.paixu > 0 && task.zhujue_lv < VETERAN_STEP) claimed.insert(task.id);
        }
    }

    std::set<Int64> claimed;
    std::map<Int64, Int64> counted;  // also for tasks still to come: nothing is done in vain
    // The value last sent for each task, by which tellMainLine() finds out what is new.
    std::map<Int64, Int64> told;
};

// Role level, buildings and passed stages are read from the world as it is now, so they need no
// deeds. Everything else comes from the counts, where a task without an entry starts at 0.
Int64 progressOf(const RenWuCfg& task, World& world) {
    if (task.target_type == TaskGoal::ROLE_LEVEL) return world.role.dengJi;
    if (task.target_type == RenWuCfg::YES_OR_NO && task.target != 0) return hasPassed(world, task.target);
    if (task.target_type != TaskGoal::BUILDING_LEVEL) return world.state<MainLine>().counted[task.id];
    // Stays 0 if he has no building of that type; with several, the best one counts.
    Int64 highest = 0;
    for (const BuildData& building : world.buildings) {
        if (building.type == task.target) highest = std::max<Int64>(highest, building.lv);
    }
    return highest;
}

/// Of each thread that the role's level has opened, the first task that is not claimed.
std::vector<TaskInfo> heldTasks(World& world) {
    std::vector<Int64> due;
    for (const RWkaiqi1Cfg& level : rows<RWkaiqi1Cfg>()) {
        if (level.id <= world.role.dengJi) due.insert(due.end(), level.task_id.begin(), level.task_id.end());
    }
    std::vector<TaskInfo> held;
    // The list grows while it is walked, since a claimed task adds its successors at the end. That
    // is why this goes by index: an insertion may invalidate iterators.
    for (std::size_t next = 0; next < due.size(); ++next) {
        const auto* task = row<RenWuCfg>(due[next]);
        // What a task pays is meant for a base of its step, so no thread runs far ahead.
        if (!task || std::cmp_greater(task->zhujue_lv, world.levelOf(GameDef::BUILDING_CONTROL) + STEPS_AHEAD))
            continue;
        // Reached only by tasks within the step limit. A task beyond it ends its thread for now,
        // and its successors are not looked at.
        if (world.state<MainLine>().claimed.contains(task->id)) {
            due.insert(due.end(), task->subtask_id.begin(), task->subtask_id.end());
        } else {
            held.push_back(infoOf(*task, progressOf(*task, world)));
        }
    }
    return held;
}

// Pushes only tasks that are new or whose value has changed, and nothing at all if there are none.
void tellMainLine(World& world) {
    std::vector<TaskInfo> news = heldTasks(world);
    std::erase_if(news, [&told = world.state<MainLine>().told](const TaskInfo& task) {
        // Compares and remembers in one go. If 3 was told and the value is now 4, the task stays
        // in the news and 4 is stored, so the next call drops it. A task seen for the first time
        // stays even at 0.
        const auto [known, isNew] = told.try_emplace(task.id, task.curVal);
        return !isNew && std::exchange(known->second, task.curVal) == task.curVal;
    });
    if (!news.empty()) world.push(TaskInfoNotify{std::move(news)});
}

void claim(const TaskCompleteReq& request, World& world) {
    const RenWuCfg& task = found(row<RenWuCfg>(request.id));
    auto& claimed = world.state<MainLine>().claimed;
    // Asked before the other check, because a claimed task is no longer among the held ones and
    // would be refused as not earned.
    require(!claimed.contains(task.id), Refusal::ALREADY_CLAIMED);
    const auto isReady = [&](const TaskInfo& held) { return held.id == task.id && held.state == CLAIMABLE; };
    require(std::ranges::any_of(heldTasks(world), isReady), Refusal::NOT_EARNED);
    // Must come before tellMainLine(), which can find the successors only once this task is
    // claimed.
    claimed.insert(task.id);
    // Pushed here and not returned, so that it goes out ahead of the news about the tasks that
    // follow.
    world.push(TaskCompleteRsp{request.id});
    award(world, task.award);
    tellMainLine(world);
}

// The day

struct Today {
    std::map<Int32, Int32> activeness;  // by the kind of goal
    std::vector<Int16> activenessClaimed;
    std::set<Int32> ordersDone;  // by the kind of goal
    bool militaryTaken = false;
    Int32 lastMeritBox = 0;
};

// Kept apart from Today, so that a new day does not take away orders that he already holds.
struct Orders {
    TaskInfo task;
};

// Counts are kept by the kind of goal, not by task, and stop at the task's target. At 4 of 5, a
// share of 3 gives 5; further deeds then bring no more news.
void countActiveness(const Deed& deed, World& world) {
    std::vector<KeyInt32> news;
    for (const RenWuCfg& task : rows<RenWuCfg>()) {
        if (task.task_type != RenWuCfg::Type::Activeness || task.zhujue_lv > world.role.dengJi) continue;
        const Int64 share = shareOf(deed, task);
        if (share == 0) continue;
        Int32& count = world.state<Today>().activeness[task.target_type];
        if (count == task.target_value) continue;
        count = static_cast<Int32>(std::min(count + share, task.target_value));
        news.push_back({task.target_type, count});
    }
    if (!news.empty()) world.push(TaskActiveInfoNotify{std::move(news)});
}

// The points are not stored but added up from the counts, so they cannot drift apart from them.
Int64 activenessOf(const Today& today) {
    Int64 points = 0;
    for (const RenWuCfg& task : rows<RenWuCfg>()) {
        const auto count = today.activeness.find(task.target_type);
        if (count != today.activeness.end() && count->second >= task.target_value) points += task.award_huoyue;
    }
    return points;
}

/// The first of the five that has not been done today. Nobody is asked for research before he has an institute.
void offerOrders(World& world) {
    // Also leaves out ids that have no row in the task table.
    const auto isOut = [&](Int64 id) {
        const auto* task = row<RenWuCfg>(id);
        return !task || world.state<Today>().ordersDone.contains(task->target_type) ||
               (task->target_type == TaskGoal::RESEARCH && world.levelOf(GameDef::BUILDING_RESEARCH) == 0);
    };
    // Emptied first: if no band fits the level or all its tasks are out, the id stays 0, which
    // means no orders everywhere else.
    TaskInfo& task = world.state<Orders>().task = {};
    for (const junwuCfg& band : rows<junwuCfg>()) {
        if (band.lvl > world.role.dengJi || band.lvl2 < world.role.dengJi) continue;
        const auto next = std::ranges::find_if_not(band.renwu_id, isOut);
        if (next != band.renwu_id.end()) task = {.id = static_cast<Int32>(*next), .state = OFFERED};
    }
}

void tellOrders(World& world) {
    const Today& today = world.state<Today>();
    world.push(MilitaryTaskNotify{.taskInfo = world.state<Orders>().task,
                                  .isTodayMilitaryTask = today.militaryTaken,
                                  .militaryTaskCompletedCount = static_cast<Int16>(today.ordersDone.size())});
}

/// Refuses unless that is the military task, and in that state.
TaskInfo& ordersOf(World& world, Int64 id, Int16 state) {
    // The id is compared with 0 as well, or a request for task 0 could match empty orders.
    TaskInfo& task = world.state<Orders>().task;
    require(id != 0 && task.id == id && task.state == state, Refusal::CONDITION_UNMET);
    return task;
}

void countOrders(const Deed& deed, World& world) {
    TaskInfo& held = world.state<Orders>().task;
    const auto* task = row<RenWuCfg>(held.id);
    // Orders that are merely offered gain nothing from deeds, and those that are claimable are
    // left as they are.
    if (!task || held.state != RUNNING || shareOf(deed, *task) == 0) return;
    held = infoOf(*task, held.curVal + shareOf(deed, *task));
    tellOrders(world);
}

void collectOrders(const MilitaryTaskCompleteReq& request, World& world) {
    // The reference goes to the table row, not to the held orders, so it stays good when
    // offerOrders() overwrites them.
    const RenWuCfg& task = found(row<RenWuCfg>(ordersOf(world, request.taskId, CLAIMABLE).id));
    award(world, task.award);
    // Noted before the next offer, or the same kind of goal would be offered again.
    world.state<Today>().ordersDone.insert(task.target_type);
    offerOrders(world);
    world.push(MilitaryTaskCompleteRsp{request.taskId});
    tellOrders(world);
    // Reported last: by now the next orders are at most offered, so this deed cannot count towards
    // them, only towards the main line and the activeness.
    world.report({Deed::Kind::MilitaryTask, task.id});
}

void offerFirstOrders(World& world) {
    if (world.state<Orders>().task.id == 0) offerOrders(world);
}

/// For one who has waited for his institute.
void offerLastOrders(World& world) {
    if (world.state<Orders>().task.id != 0) return;
    // Silent if there is still nothing to offer, as this runs after each upgrade.
    offerOrders(world);
    if (world.state<Orders>().task.id != 0) tellOrders(world);
}

void serveMainLine(Worlds& worlds) {
    worlds.answer<TaskInfoReq>([](const TaskInfoReq&, World& world) {
        const Today& today = world.state<Today>();
        const std::vector<TaskInfo> held = heldTasks(world);
        // The reply tells him all values, so they are noted as told and later news holds only what
        // has changed since.
        for (const TaskInfo& task : held) world.state<MainLine>().told[task.id] = task.curVal;
        return TaskInfoRsp{.taskList = held,
                           .MilitaryTask = world.state<Orders>().task,
                           .jungongReward = today.lastMeritBox,
                           .isTodayMilitaryTask = today.militaryTaken,
                           .militaryTaskCompletedCount = static_cast<Int16>(today.ordersDone.size())};
    });
    worlds.answer<TaskCompleteReq>(claim);
    worlds.answer<TaskCheckCompleteReq>([](const TaskCheckCompleteReq& request, World& world) {
        return TaskCheckCompleteRsp{world.state<MainLine>().claimed.contains(request.id)};
    });
}

void serveActiveness(Worlds& worlds) {
    worlds.answer<TaskActiveInfoReq>([](const TaskActiveInfoReq&, World& world) {
        TaskActiveInfoRsp reply{.rewardList = world.state<Today>().activenessClaimed};
        for (const auto& [goal, count] : world.state<Today>().activeness) reply.taskActiveList.push_back({goal, count});
        return reply;
    });
    worlds.answer<TaskActiveRewardReq>([](const TaskActiveRewardReq& request, World& world) {
        const RWhuoyueCfg& reward = found(row<RWhuoyueCfg>(request.key));
        Today& today = world.state<Today>();
        require(std::ranges::count(today.activenessClaimed, request.key) == 0, Refusal::ALREADY_CLAIMED);
        // The id of a reward is also the number of points that it takes.
        require(activenessOf(today) >= reward.id, Refusal::NOT_EARNED);
        today.activenessClaimed.push_back(request.key);
        award(world, reward.award);
        return TaskActiveRewardRsp{request.key};
    });
}

void serveMilitary(Worlds& worlds) {
    worlds.answer<MilitaryTaskAcitiveReq>([](const MilitaryTaskAcitiveReq& request, World& world) {
        ordersOf(world, request.taskId, OFFERED).state = RUNNING;
        world.state<Today>().militaryTaken = true;
        return MilitaryTaskAcitiveRsp{request.taskId};
    });
    worlds.answer<MilitaryTaskCompleteDirectReq>([](const MilitaryTaskCompleteDirectReq& request, World& world) {
        TaskInfo& held = ordersOf(world, request.taskId, RUNNING);
        const RenWuCfg& task = found(row<RenWuCfg>(held.id));
        world.pay(GameDef::ITEM_GOLD, PRICE_OF_FINISHING);
        // Paying only makes the orders claimable. The award still has to be collected by the usual
        // request.
        held = infoOf(task, task.target_value);
        return MilitaryTaskCompleteDirectRsp{request.taskId};
    });
    worlds.answer<MilitaryTaskCancelReq>([](const MilitaryTaskCancelReq& request, World& world) {
        ordersOf(world, request.id, RUNNING);
        // A cancelled task is not marked as done, so it may be offered again at once, but from the
        // start.
        offerOrders(world);
        tellOrders(world);
        return MilitaryTaskCancelRsp{request.id};
    });
    worlds.answer<MilitaryTaskCompleteReq>(collectOrders);
    worlds.answer<JungongRewardReq>([](const JungongRewardReq& request, World& world) {
        const meirijungongCfg& box = found(row<meirijungongCfg>(request.rewardVal));
        Int32& last = world.state<Today>().lastMeritBox;
        // One number stands for all boxes taken, so they have to be opened in rising order: after
        // box 3, box 2 is refused.
        require(box.id > last, Refusal::ALREADY_CLAIMED);
        require(std::cmp_less_equal(box.id, world.role.junGongNow), Refusal::NOT_EARNED);
        last = static_cast<Int32>(box.id);
        award(world, box.jiangli);
        return JungongRewardRsp{request.rewardVal};
    });
}

struct DeedCue {
    Deed::Kind kind{};
    Int64 id = 0, amount = 1;
    FIELDS(kind, id, amount)
};

}  // namespace

void serveTasks(Worlds& worlds) {
    serveMainLine(worlds);
    serveActiveness(worlds);
    serveMilitary(worlds);
    worlds.onLogin(offerFirstOrders);
    // Merit and the last box opened go back together, since the box check compares both with the
    // same ids. Orders are only filled in if there are none.
    worlds.onNewDay([](World& world) {
        world.state<Today>() = {};
        world.role.junGongNow = 0;
        offerFirstOrders(world);
    });
    // The counts for all tasks are raised before tellMainLine() reads them. The upgrade check
    // comes last, because a new institute can open orders that were held back.
    worlds.onDeed([](const Deed& deed, World& world) {
        for (const RenWuCfg& task : rows<RenWuCfg>()) {
            if (const Int64 share = shareOf(deed, task)) world.state<MainLine>().counted[task.id] += share;
        }
        tellMainLine(world);
        countActiveness(deed, world);
        countOrders(deed, world);
        if (deed.kind == Deed::Kind::Upgrade) offerLastOrders(world);
    });
    worlds.onCue<DeedCue>("deed", [](const DeedCue& cue, World& world) {
        world.report({cue.kind, cue.id, cue.amount});
    });
}

}  // namespace ovri
