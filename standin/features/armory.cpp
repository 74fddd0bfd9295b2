/*
 * Keeps a world's injured units until they are repaired for gold or gems. injure() adds them and
 * tells the client. Both kinds of repair request end in repair(), which takes the price and gives
 * the units back.
 */
#include "standin/features/armory.h"

#include <cmath>

#include "ovri/data/GameDef.h"
#include "ovri/data/ProductionTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr UInt16 PAID_IN_GEMS = 1;
enum SweepRepair : Int32 { REPAIRED = 1, GOLD_SHORT, GEMS_SHORT };

// One entry for each type, which injure() keeps up by adding to an entry that exists: 10 and 5
// more become 15.
struct Workshop {
    std::vector<WeaponInfo> injured;
};

/// Of one type, or with 0 of all.
Int64 repairPrice(World& world, UInt32 unitId, bool inGold) {
    // Rounded up once for the whole sum: parts of 1.2 and 0.6 cost 2 together, but would cost 3 if
    // repaired one by one. Types without a price row add nothing.
    double sum = 0;
    for (const WeaponInfo& units : world.state<Workshop>().injured) {
        const auto* price = row<XiuLiCfg>(units.id);
        if (price && (unitId == 0 || unitId == units.id)) sum += (inGold ? price->jinbi : price->baoshi) * units.amount;
    }
    return std::llround(std::ceil(sum));
}

void repair(World& world, UInt32 unitId, bool inGold) {
    // The price is read from the list, so this comes before the list is emptied.
    world.pay(inGold ? GameDef::ITEM_GOLD : GameDef::ITEM_GEM, repairPrice(world, unitId, inGold));
    auto& injured = world.state<Workshop>().injured;
    // exchange() takes the whole list out, so the loop can put the types not chosen back into the
    // emptied one.
    for (const WeaponInfo& units : std::exchange(injured, {})) {
        unitId == 0 || unitId == units.id ? world.give(units.id, units.amount) : injured.push_back(units);
    }
}

FixInjuredRsp repairOnRequest(const FixInjuredReq& request, World& world) {
    const auto& injured = world.state<Workshop>().injured;
    require(request.id == 0 ? !injured.empty() : findBy(injured, &WeaponInfo::id, request.id) != nullptr);
    repair(world, request.id, request.type != PAID_IN_GEMS);
    return {request.id};
}

SweepFixInjuredRsp repairInSweep(const SweepFixInjuredReq& request, World& world) {
    const bool inGold = request.isUseGoldRepair == 1;
    // Worked out before the repair, after which it would be 0. A shortage is told in the reply
    // here, not by a refusal.
    const auto price = static_cast<Int32>(repairPrice(world, 0, inGold));
    if (world.owned(inGold ? GameDef::ITEM_GOLD : GameDef::ITEM_GEM) < price) return {inGold ? GOLD_SHORT : GEMS_SHORT};
    repair(world, 0, inGold);
    return {REPAIRED, inGold ? price : 0, inGold ? 0 : price};
}

}  // namespace

void injure(World& world, std::span<const WeaponInfo> units) {
    auto& injured = world.state<Workshop>().injured;
    for (const auto [id, amount] : units) {
        if (auto* listed = findBy(injured, &WeaponInfo::id, id)) {
            listed->amount += amount;
        } else if (amount > 0) {
            injured.push_back({id, amount});
        }
    }
    // Sends the complete list, not just what was added.
    if (!injured.empty()) world.push(WeaponInjuredNotify{injured});
}

void serveArmory(Worlds& worlds) {
    worlds.answer<WeaponInfoReq>([](auto&, World& world) {
        return WeaponInfoRsp{world.units, world.state<Workshop>().injured};
    });
    worlds.answer<WeaponPowerListReq>([](auto&, World&) {
        std::vector<WeaponBaseInfo> strengths;
        for (const WuQiCfg& unit : rows<WuQiCfg>())
            strengths.push_back({UInt32(unit.id), unit.zhanli, UInt32(unit.zaizhong)});
        return WeaponPowerListRsp{strengths};
    });
    worlds.answer<FixInjuredReq>(repairOnRequest);
    worlds.answer<SweepFixInjuredReq>(repairInSweep);
    worlds.onCue<std::vector<WeaponInfo>>("injured", [](const auto& units, World& world) { injure(world, units); });
}

}  // namespace ovri
