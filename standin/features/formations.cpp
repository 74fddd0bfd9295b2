/*
 * Keeps an account's saved plans and the defence of its base, and turns the defence into an army
 * when a battle needs one. Saving a plan only stores it, while setting the defence also changes
 * the status of the generals and notifies the client. Both are checked against what the account
 * owns when they are saved. Units can be lost or sent away afterwards, so leftOf trims the defence
 * again each time defenceOf is called.
 */
#include "standin/features/formations.h"

#include "ovri/util/findBy.h"
#include "standin/features/features.h"
#include "standin/features/generals.h"

namespace ovri {
namespace {

constexpr int SLOTS = 6, PLANS = 3;

struct Formations {
    explicit Formations(World& world);

    std::vector<WeaponFormation> plans;
    WeaponDefInfoRsp defence;
};

/// A veteran has a first plan and a defence, both of the units that he has had longest.
Formations::Formations(World& world) {
    // The most units of one kind that go into a veteran's stack. Up to six stacks are made,
    // numbered from 1, and a kind with fewer units gives what it has.
    constexpr UInt32 STACK = 20;
    if (!world.isVeteran) return;
    std::vector<WeaponUnit> stacks;
    for (const WeaponInfo& units : world.units) {
        if (std::ssize(stacks) == SLOTS) break;
        stacks.push_back(
            {.index = static_cast<Int16>(stacks.size() + 1), .id = units.id, .amount = std::min(units.amount, STACK)});
    }
    plans.push_back({.id = 1, .unitList = stacks});
    defence.unitList = stacks;
}

void requireOwned(World& world, std::span<const WeaponUnit> stacks, std::span<const GeneralUnit> generals) {
    // Summed by kind of unit, since several stacks may hold the same kind: two stacks of 30 need
    // 60 owned, not 30.
    std::map<UInt32, Int64> needed;
    for (const WeaponUnit& stack : stacks) {
        require(stack.index >= 1 && stack.index <= SLOTS);
        require((needed[stack.id] += stack.amount) <= world.owned(stack.id), Refusal::UNITS_SHORT);
    }
    for (const GeneralUnit& general : generals) generalOf(world, general.id);
}

FormatWeaponRsp savePlan(const FormatWeaponReq& request, World& world) {
    const WeaponFormation& plan = request.formation;
    require(plan.id >= 1 && plan.id <= PLANS);
    requireOwned(world, plan.unitList, plan.generalUnitList);
    auto& plans = world.state<Formations>().plans;
    // A plan replaces the one with its id. As ids run from 1 to 3, there are at most three plans,
    // with the latest saved at the end.
    std::erase_if(plans, [&](const WeaponFormation& old) { return old.id == plan.id; });
    return {plans.emplace_back(plan)};
}

SetDefWeaponRsp setDefence(const SetDefWeaponReq& request, World& world) {
    requireOwned(world, request.unitList, request.generalUnitList);
    WeaponDefInfoRsp& defence = world.state<Formations>().defence;
    // The old generals are freed before the new ones are posted. In the reverse order, a general
    // who is in both defences would end up FREE.
    changeStatus(world, defence.generalUnitList, DEFENDING, FREE);
    defence = {request.unitList, request.commanderId, request.generalUnitList, request.shipIndex};
    // Only FREE generals become defenders; one who is MARCHING keeps his status, though he is in
    // the list.
    changeStatus(world, defence.generalUnitList, FREE, DEFENDING);
    return {defence.unitList, defence.commanderId, defence.generalUnitList};
}

}  // namespace

void changeStatus(World& world, std::span<const GeneralUnit> generals, GeneralStatus from, GeneralStatus to) {
    for (const GeneralUnit& seat : generals) {
        GeneralInfo& general = generalOf(world, seat.id);
        if (general.status != from) continue;
        general.status = to;
        world.push(GeneralStatusNotify{.status = to, .id = general.id});
    }
}

std::vector<WeaponUnit> leftOf(std::span<const WeaponUnit> stacks, const World& world) {
    std::vector<WeaponUnit> left;
    std::map<UInt32, Int64> posted;
    for (WeaponUnit stack : stacks) {
        // Earlier stacks are served first: with 50 units at home, two stacks of 30 become 30 and
        // 20. A stack left with nothing is dropped.
        stack.amount = static_cast<UInt32>(std::min<Int64>(stack.amount, world.owned(stack.id) - posted[stack.id]));
        posted[stack.id] += stack.amount;
        if (stack.amount > 0) left.push_back(stack);
    }
    return left;
}

Army defenceOf(World& world) {
    const WeaponDefInfoRsp& defence = world.state<Formations>().defence;
    const std::vector<WeaponUnit> stacks = leftOf(defence.unitList, world);
    const ShipData* carrier = findBy(world.carriers, &ShipData::index, defence.shipIndex);
    // A carrier joins the defence only with status 0; otherwise the army gets 0 in place of its
    // index.
    const bool isAtBerth = carrier && carrier->status == 0;
    if (!stacks.empty()) return armyOf(world, stacks, defence.generalUnitList, isAtBerth ? carrier->index : 0);
    // Without units the army still names its owner, but has neither stacks nor generals.
    return {.roleId = world.roleId, .leader = {.level = world.role.dengJi, .name = world.role.jueSeMing}};
}

void serveFormations(Worlds& worlds) {
    worlds.answer<WeaponFormationReq>(
        [](auto&, World& world) { return WeaponFormationRsp{world.state<Formations>().plans}; });
    worlds.answer<WeaponDefInfoReq>([](auto&, World& world) { return world.state<Formations>().defence; });
    worlds.answer<FormatWeaponReq>(savePlan);
    worlds.answer<SetDefWeaponReq>(setDefence);
}

}  // namespace ovri
