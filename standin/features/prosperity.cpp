/*
 * Raises an account's prosperity points and level. From login on, awaitRegrowth adds points every
 * 600 seconds and books itself again, recover sells points at once, and activate moves up one
 * level when the maximum and the buildings suffice.
 */
#include "engine/loop.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/ProsperityTables.h"
#include "ovri/data/RoleTables.h"
#include "ovri/net/Proto/Build.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr Int16 WITH_GOLD = 1;
constexpr Int64 POWER_OF_LEVEL = 1500;
constexpr Int32 REGROWTH_SECONDS = 600;

/// A hundredth of the maximum in each step, and in ruins a share of that.
void regrow(PlayerData& role) {
    const auto& bands = rows<FanRongDuHuifuCfg>();
    const auto& band = recoveryCost(role.fanRong, role.fanRongMax).inRuins ? bands.front() : bands.back();
    // With a maximum of 5000 and a huifusudu of 5000, a step is 5000 * 5000 / 10'000 / 100 = 25
    // points. At least 1 is added, so a small maximum still grows back.
    const Int64 points = std::max<Int64>(Int64{role.fanRongMax} * band.huifusudu / 10'000 / 100, 1);
    role.fanRong = static_cast<UInt16>(std::min<Int64>(role.fanRong + points, role.fanRongMax));
}

// The next step is counted from `due` and not from the moment this one ran, so delays don't add
// up.
void awaitRegrowth(World& world, double due) {
    world.after("prosperity", due - now(), [&world, due] {
        if (world.role.fanRong < world.role.fanRongMax) regrow(world.role);
        awaitRegrowth(world, due + REGROWTH_SECONDS);
    });
}

ProsperRecoverRsp recover(const ProsperRecoverReq& request, World& world) {
    PlayerData& role = world.role;
    // A full account pays nothing and gets result 0.
    if (role.fanRong >= role.fanRongMax) return {.result = 0};
    const RecoveryCost cost = recoveryCost(role.fanRong, role.fanRongMax);
    request.type == WITH_GOLD ? world.pay(GameDef::ITEM_GOLD, cost.gold) : world.pay(GameDef::ITEM_GEM, cost.ore);
    role.fanRong = static_cast<UInt16>(cost.target);
    return {.result = 1};
}

ProsperActivateRsp activate(const ProsperActivateReq& request, World& world) {
    const FanRongDuLvLCfg& step = found(row<FanRongDuLvLCfg>(request.lv));
    require(request.lv > world.role.fanRongLv, Refusal::ALREADY_ACTIVE);
    require(request.lv == world.role.fanRongLv + 1, Refusal::LOCKED);
    require(world.role.fanRongMax >= step.fanrongdu, Refusal::CONDITION_UNMET);
    for (const auto& [type, least] : step.jianzhu) {
        const auto suffices = [&](const BuildData& building) {
            return building.type == type && world.levelOf(building.id) >= least;
        };
        // One building of the type at the level is enough. PROSPERITY entries are passed over,
        // since fanRongMax was checked above.
        require(type == FanRongDuLvLCfg::PROSPERITY || std::ranges::any_of(world.buildings, suffices),
                Refusal::BUILDING_TOO_LOW);
    }
    world.role.fanRongLv = request.lv;
    world.role.zhanDouLi += POWER_OF_LEVEL;
    return {request.lv};
}

}  // namespace

void serveProsperity(Worlds& worlds) {
    worlds.answer<ProsperRecoverReq>(recover);
    worlds.answer<ProsperActivateReq>(activate);
    worlds.onLogin([](World& world) { awaitRegrowth(world, now() + REGROWTH_SECONDS); });
}

}  // namespace ovri
