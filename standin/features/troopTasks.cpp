#include "standin/features/troopTasks.h"

#include "engine/format.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/Rate.h"
#include "ovri/data/TeamTables.h"
#include "ovri/data/VipTables.h"
#include "ovri/data/carrierMarch.h"
#include "ovri/data/generalGrowth.h"
#include "ovri/data/worldMap.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "standin/features/bag.h"
#include "standin/features/cities.h"
#include "standin/features/features.h"
#include "standin/features/formations.h"
#include "standin/features/generals.h"
#include "standin/features/home.h"
#include "standin/features/legion.h"
#include "standin/features/pirates.h"
#include "standin/features/sea.h"

namespace ovri {
namespace {

using namespace GameDef;

constexpr UInt32 NO_ALLY = 10934, NO_LEGION = 10936, ALREADY_GUARDED = 11009;
constexpr UInt16 AT_BERTH = 0, AT_SEA = 1;

struct Away {
    std::vector<Troop> troops;
    Int64 lastId = 0;
};

Troop& troopOf(World& world, Int64 id) {
    return found(findBy(troopsAway(world), &Troop::id, id));
}

String appointmentOf(const Troop& troop) {
    return join("troop", troop.id);
}

void setCarrierStatus(World& world, const ShipData& carrier, UInt16 status) {
    ShipData* owned = findBy(world.carriers, &ShipData::index, carrier.index);
    if (!owned) return;
    owned->status = status;
    world.push(ShipInfoNotify{owned->index, status});
}

Troop& enlist(World& world, Troop troop) {
    troop.id = ++world.state<Away>().lastId;
    for (const WeaponUnit& stack : troop.party.army.stacks) world.pay(stack.id, stack.amount);
    changeStatus(world, troop.party.army.leader.generals, FREE, MARCHING);
    setCarrierStatus(world, troop.party.army.carrier, AT_SEA);
    return troopsAway(world).emplace_back(std::move(troop));
}

void comeHome(World& world, Troop troop) {
    world.cancel(appointmentOf(troop));
    std::erase_if(troopsAway(world), [&](const Troop& each) { return each.id == troop.id; });
    for (const WeaponUnit& stack : troop.party.army.stacks) world.give(stack.id, stack.amount);
    changeStatus(world, troop.party.army.leader.generals, MARCHING, FREE);
    setCarrierStatus(world, troop.party.army.carrier, AT_BERTH);
    world.push(TaskTroopNotify{.deleteList = {troop.id}});
    std::erase_if(troop.loot, [](const IdAmount& good) { return good[1] == 0; });
    if (!troop.loot.empty()) award(world, troop.loot);
    if (!objectAt(troop.targetPos).mine) return;
    for (const auto [resource, amount] : troop.loot) world.report({Deed::Kind::Gather, resource, amount});
}

/// Goes on from what is `gathered`. The more hands, the faster, and the most honoured legions faster than others.
void gather(World& world, Troop& troop, Int64 gathered) {
    const auto* honour = row<TeamHonorJiangliCfg>(world.role.teamHonor);
    const Int64 alone = found(objectAt(troop.targetPos).mine).chanchusudu * (FULL_RATE + (honour ? honour->caiji : 0));
    setTask(world, troop, TROOP_GATHER, loadOf(world.worlds, troop.party), gathered,
            alone * gatherSpeedRate(troop.teamSize()) / 100 / FULL_RATE);
}

Int64 gatheredBy(const Troop& troop) {
    const TroopProgress load = troop.progress();
    return static_cast<Int64>(load.total - load.left);
}

/// Allies make room; anybody else is fought.
void takeMine(World& world, Troop& troop, const Target& mine) {
    if (!areAllies(world.worlds, world.roleId, mine.guard.id)) {
        if (!raid(world, troop.party, mine).won) return turnHome(world, troop);
        setGatherers(world.worlds, troop.targetPos, {});
    }
    joinGatherers(world.worlds, troop.targetPos, world.roleId);
    for (const RoleInfo& ally : troop.corpsMembers) joinGatherers(world.worlds, troop.targetPos, ally.roleId);
    gather(world, troop, 0);
    world.report({Deed::Kind::Capture, mine.level});
}

void arrive(World& world, Int64 id) {
    Troop& troop = troopOf(world, id);
    hideMarch(world.worlds, world.roleId, id);
    for (World* each : world.worlds.all()) endAlarm(*each, world.roleId, id);
    if (troop.type == TROOP_RETURN) return comeHome(world, troop);
    const std::optional<Target> target = targetAt(world, troop.targetPos);
    if (target && target->kind == MAP_CITY) return reachCity(world, troop, *target);
    if (target && target->kind == MAP_PLAYER && troop.type == TROOP_GUARD) {
        oblige(world, target->id);
        if (Legion* legion = legionOf(world.worlds, world.roleId)) noteActivity(*legion, HuoYueDuHuoDeCfg::GARRISON);
        return setTask(world, troop, TROOP_GUARDING, 0, 0, 0);
    }
    if (!target || target->kind != troop.type) return turnHome(world, troop);
    if (target->kind == MAP_MINE) return takeMine(world, troop, *target);
    if (target->kind == MAP_PIRATE) return besiege(world, troop, *target);
    troop.loot = raid(world, troop.party, *target).loot;
    turnHome(world, troop);
    provoke(world, target->id);
}

void requireFitting(const AddTaskTroopReq& order, const Target& target, World& world) {
    if (const Fort* fort = citiesOf(world).at(order.targetXY)) return requireFitting(order, *fort, world);
    const bool isBound = findBy(troopsAway(world), &Troop::targetPos, order.targetXY) != nullptr;
    const bool isAlly = areAllies(world.worlds, world.roleId, target.id);
    if (order.type == TROOP_GUARD) {
        require(legionOf(world.worlds, world.roleId), NO_LEGION);
        require(isAlly && target.id != world.roleId, NO_ALLY);
        return require(!isBound, ALREADY_GUARDED);
    }
    require(order.type == target.kind);
    if (target.kind == MAP_MINE) require(!isBound, ALREADY_GUARDED);
    if (target.kind != MAP_PLAYER) return;
    require(!isAlly, Refusal::CONDITION_UNMET);
    require(!baseOf(world.worlds, *world.worlds.player(target.id)).status, UNDER_PROTECTION);
}

double speedBonus(World& world, const std::vector<GeneralUnit>& generals, const ShipData& carrier) {
    double rate = world.role.xingJunRate + found(row<VIPdengjiCfg>(world.role.vip)).Gongneng_10;
    for (const GeneralUnit& seat : generals)
        rate += static_cast<double>(strategyRate(generalOf(world, seat.id), ArmyRate::March));
    return rate / FULL_RATE + carrierSpeedBonus(carrier.id, carrier.level);
}

void setOut(const AddTaskTroopReq& order, World& world) {
    const std::optional<Target> target = targetAt(world, order.targetXY);
    require(target.has_value(), Refusal::LOCKED);
    requireFitting(order, *target, world);
    const ShipData& carrier = found(findBy(world.carriers, &ShipData::index, order.shipIndex), Refusal::BAD_REQUEST);
    require(carrier.status == AT_BERTH, Refusal::QUEUE_FULL);
    for (const GeneralUnit& seat : order.generalUnitList) require(generalOf(world, seat.id).status == FREE);

    const bool isAttack = order.type != TROOP_GUARD;
    const Troop troop{
        {.targetName = target->name, .targetLv = target->level, .targetPos = order.targetXY},
        {world.roleId, world.role.zuoBiao, armyOf(world, order.fightUnit, order.generalUnitList, carrier.index)},
        sailingSeconds(world.role.zuoBiao, order.targetXY, speedBonus(world, order.generalUnitList, carrier)),
        {},
        order.type == TROOP_PIRATE && order.income != 0};
    world.pay({{ITEM_ENERGY, isAttack}, {ITEM_PIRATE, troop.takesIncome}});
    if (order.type == TROOP_PLAYER) endProtection(world);
    spendBuffs(world, Occasion::March);
    Troop& enlisted = enlist(world, troop);
    setTask(world, enlisted, order.type, troop.way + (isAttack ? SEA_WAR_TIME : 0), 0, 1);
    if (target->kind == MAP_CITY && !isAttack) expectGarrison(world, enlisted);
    World* victim = isAttack && target->kind == MAP_PLAYER ? world.worlds.worldOf(target->id) : nullptr;
    if (victim) raiseAlarm(*victim, world.asOthersSeeIt(), enlisted.id, enlisted.way + SEA_WAR_TIME);
}

TaskTroopDetailRsp tellDetail(const TaskTroopDetailReq& request, World& world) {
    const Troop& troop = troopOf(world, request.id);
    const std::vector<WeaponUnit>& stacks = troop.party.army.stacks;
    return {{.name = troop.targetName,
             .level = troop.targetLv,
             .type = troop.type,
             .leftTime = static_cast<UInt32>(troop.progress().secondsLeft()),
             .unitList = stacks,
             .power = powerOf(stacks),
             .zaizhong = loadOf(world.worlds, troop.party)}};
}

/// The answer goes first, while the client still knows where the troop was bound.
void speedUp(const TaskTroopSpeedUpReq& request, World& world) {
    const Troop& troop = troopOf(world, request.id);
    require(!canBeRecalled(troop));
    const bool isBoundForCity = troop.type != TROOP_RETURN && citiesOf(world).at(troop.targetPos);
    require(!isBoundForCity || !citiesOf(world).atWar, Refusal::CONDITION_UNMET);
    world.pay(ITEM_GOLD, getMinutes(troop.progress().left));
    world.push(TaskTroopSpeedUpRsp{request.id});
    arrive(world, request.id);
}

TaskTroopReturnRsp recall(const TaskTroopReturnReq& request, World& world) {
    Troop& troop = troopOf(world, request.id);
    require(canBeRecalled(troop));
    const bool wasBesieging = isFightingPirate(troop);
    leaveCity(world, troop);
    if (const auto* mine = isGathering(troop) ? objectAt(troop.targetPos).mine : nullptr) {
        troop.loot = {{ITEM_GOLD + mine->leixing, gatheredBy(troop)}};
        leaveGatherers(world.worlds, troop.targetPos, world.roleId);
        for (const RoleInfo& ally : troop.corpsMembers) leaveGatherers(world.worlds, troop.targetPos, ally.roleId);
    }
    turnHome(world, troop);
    if (wasBesieging) recountSiege(world.worlds, troop.targetPos);
    return {request.id};
}

/// Each takes a few of the first unit types along.
void sendOut(const std::vector<TaskTroopInfo>& tasks, World& world) {
    constexpr UInt32 FEW = 2;
    for (const TaskTroopInfo& task : tasks) {
        Troop troop{task, {.id = world.roleId, .position = world.role.zuoBiao}};
        std::vector<WeaponUnit>& stacks = troop.party.army.stacks;
        for (std::size_t i = 0; i < world.units.size() && stacks.size() < 5; i += 2) {
            if (world.units[i].amount >= FEW)
                stacks.push_back({static_cast<Int16>(stacks.size() + 1), world.units[i].id, FEW});
        }
        setTask(world, enlist(world, troop), task.type, task.valueMax, task.valueCur, task.valueSpeed);
    }
}

}  // namespace

std::vector<Troop>& troopsAway(World& world) {
    return world.state<Away>().troops;
}

void setTask(World& world, Troop& troop, UInt16 type, Int64 max, Int64 reached, Int64 speed) {
    troop.type = type;
    troop.valueMax = max;
    troop.valueCur = reached;
    troop.valueSpeed = speed;
    troop.time = wholeSeconds();
    troop.corpsMemberTtl = std::max(troop.corpsMemberTtl, troop.teamSize());
    world.push(TaskTroopNotify{.troopList = {troop}});
    if (canBeRecalled(troop)) return world.cancel(appointmentOf(troop));

    const bool isHomeward = type == TROOP_RETURN;
    const double left = troop.progress().left;
    showMarch(world.worlds, {.teamId = troop.id,
                             .startPos = isHomeward ? troop.targetPos : world.role.zuoBiao,
                             .targetPos = isHomeward ? world.role.zuoBiao : troop.targetPos,
                             .type = type,
                             .hangMuLv = troop.party.army.carrier.level,
                             .remainTime = static_cast<UInt32>(left),
                             .totalTime = static_cast<UInt32>(max),
                             .playerId = world.roleId,
                             .fightUnitList = troop.party.army.stacks});
    world.after(appointmentOf(troop), left, [&world, id = troop.id] { arrive(world, id); });
}

void turnHome(World& world, Troop& troop) {
    troop.corpsMembers.clear();
    troop.corpsMemberTtl = 0;
    // The map shows no march in its last half minute: without that much more, a short way home would not be seen.
    setTask(world, troop, TROOP_RETURN, troop.way + SEA_WAR_TIME, 0, 1);
}

void joinTroop(World& world, Troop& troop, const Neighbour& ally) {
    troop.corpsMembers.push_back({ally.roleId, ally.name, ally.level, ally.power, ally.head});
    // A march is not told anew: the client would see its fleet off a second time.
    if (isFightingPirate(troop)) recountSiege(world.worlds, troop.targetPos);
    if (!isGathering(troop)) return;
    joinGatherers(world.worlds, troop.targetPos, ally.roleId);
    gather(world, troop, gatheredBy(troop));
}

void serveTroopTasks(Worlds& worlds) {
    worlds.answer<TaskTroopReq>([](auto&, World& world) {
        return TaskTroopRsp{{troopsAway(world).begin(), troopsAway(world).end()}};
    });
    worlds.answer<AddTaskTroopReq>(setOut);
    worlds.answer<TaskTroopDetailReq>(tellDetail);
    worlds.answer<TaskTroopSpeedUpReq>(speedUp);
    worlds.answer<TaskTroopReturnReq>(recall);
    worlds.onCue<std::vector<TaskTroopInfo>>("troops", sendOut);
    // Every march of the account is at its end at once.
    worlds.onCue<Int64>("arrive", [](Int64, World& world) {
        for (const Troop& troop : std::vector(troopsAway(world))) {
            if (!canBeRecalled(troop)) arrive(world, troop.id);
        }
    });
}

}  // namespace ovri
