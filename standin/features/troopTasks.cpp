#include "standin/features/troopTasks.h"

#include "engine/format.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/TroopProgress.h"
#include "ovri/data/UnitTables.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr Int64 WAY_HOME = 90;  // seconds

struct Troop : TaskTroopInfo {
    std::vector<WeaponUnit> units;

    TroopProgress progress() const { return TroopProgress::of(*this, wholeSeconds()); }
};

struct Away {
    std::vector<Troop> troops;
    Int64 lastId = 0;
};

Troop& troopOf(World& world, Int64 id) {
    return found(findBy(world.state<Away>().troops, &Troop::id, id));
}

void arrive(World& world, Int64 id);

/// Tells the task as it stands from now on, and awaits the end of a march.
void start(World& world, Troop& troop) {
    troop.time = wholeSeconds();
    world.push(TaskTroopNotify{.troopList = {troop}});
    const String appointment = join("troop", troop.id);
    if (canBeRecalled(troop)) return world.cancel(appointment);
    world.after(appointment, troop.progress().left, [&world, id = troop.id] { arrive(world, id); });
}

void turnHome(World& world, Troop& troop) {
    troop.type = GameDef::TROOP_RETURN;
    troop.valueMax = WAY_HOME;
    troop.valueCur = 0;
    troop.valueSpeed = 1;
    start(world, troop);
}

void arrive(World& world, Int64 id) {
    Troop& troop = troopOf(world, id);
    if (troop.type != GameDef::TROOP_RETURN) return turnHome(world, troop);
    for (const WeaponUnit& stack : troop.units) world.give(stack.id, stack.amount);
    world.cancel(join("troop", id));
    std::erase_if(world.state<Away>().troops, [id](const Troop& each) { return each.id == id; });
    world.push(TaskTroopNotify{.deleteList = {id}});
}

TaskTroopDetailRsp tellDetail(const TaskTroopDetailReq& request, World& world) {
    const Troop& troop = troopOf(world, request.id);
    TaskTroopDetail detail{.name = troop.targetName,
                           .level = troop.targetLv,
                           .type = troop.type,
                           .leftTime = static_cast<UInt32>(troop.progress().secondsLeft()),
                           .unitList = troop.units};
    for (const WeaponUnit& stack : troop.units) {
        const WuQiCfg& unit = found(row<WuQiCfg>(stack.id));
        detail.power += unit.zhanli * stack.amount;
        detail.zaizhong += unit.zaizhong * stack.amount;
    }
    return {detail};
}

TaskTroopSpeedUpRsp speedUp(const TaskTroopSpeedUpReq& request, World& world) {
    const Troop& troop = troopOf(world, request.id);
    require(!canBeRecalled(troop));
    world.pay(GameDef::ITEM_GOLD, getMinutes(troop.progress().left));
    arrive(world, request.id);
    return {request.id};
}

TaskTroopReturnRsp recall(const TaskTroopReturnReq& request, World& world) {
    Troop& troop = troopOf(world, request.id);
    require(canBeRecalled(troop));
    turnHome(world, troop);
    return {request.id};
}

/// Each takes a few of the first unit types along.
void sendOut(const std::vector<TaskTroopInfo>& tasks, World& world) {
    constexpr UInt32 FEW = 2;
    for (const TaskTroopInfo& task : tasks) {
        std::vector<WeaponUnit> units;
        for (std::size_t i = 0; i < world.units.size() && units.size() < 5; i += 2) {
            if (world.units[i].amount < FEW) continue;
            world.units[i].amount -= FEW;
            units.push_back({.index = static_cast<Int16>(units.size() + 1), .id = world.units[i].id, .amount = FEW});
        }
        beginTask(world, task, units);
    }
}

}  // namespace

void beginTask(World& world, TaskTroopInfo task, std::vector<WeaponUnit> units) {
    Away& away = world.state<Away>();
    task.id = ++away.lastId;
    start(world, away.troops.emplace_back(Troop{std::move(task), std::move(units)}));
}

void serveTroopTasks(Worlds& worlds) {
    worlds.answer<TaskTroopReq>([](auto&, World& world) {
        const auto& troops = world.state<Away>().troops;
        return TaskTroopRsp{{troops.begin(), troops.end()}};
    });
    worlds.answer<TaskTroopDetailReq>(tellDetail);
    worlds.answer<TaskTroopSpeedUpReq>(speedUp);
    worlds.answer<TaskTroopReturnReq>(recall);
    worlds.onCue<std::vector<TaskTroopInfo>>("troops", sendOut);
}

}  // namespace ovri
