// The commander's level of command and his energy.

#include "ovri/net/Proto/Commander.h"

#include "ovri/data/CommanderTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/RoleTables.h"
#include "ovri/data/VipTables.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr int POWER_OF_A_TROOP = 420;
constexpr Int16 RAISED = 1, UNLUCKY = 2;

// The next level's row is looked up before anything is paid, so the top level is refused at no
// cost. The price is paid before the roll: an unlucky try loses it and leaves the level as it was.
CaptainUpgradeRsp raiseCommand(const CaptainUpgradeReq& request, World& world) {
    PlayerData& role = world.role;
    const TongShuaiCfg& next = found(row<TongShuaiCfg>(role.tongShuai + 1), Refusal::TOP_LEVEL);
    require(next.id <= role.dengJi, Refusal::ROLE_LEVEL_TOO_LOW);
    request.type == 1 ? world.pay(TongShuaiCfg::BOOK, next.xiaohaodaoju)
                      : world.pay(GameDef::ITEM_GOLD, rows<CommonCfg>().front().tongShuai_cost);
    // A roll equal to the rate still succeeds: at a rate of 2500, a roll of 2500 raises the level
    // and 2501 does not.
    if (world.random(1, 10000) > next.rate) return {request.type, UNLUCKY, role.tongShuai};

    // The lookup uses the level before the increment; a level without a row counts as 0 troops.
    // Only the difference becomes power: from 10 to 12 troops adds 2 * 420 = 840.
    const auto* before = row<TongShuaiCfg>(role.tongShuai++);
    role.zhanDouLi += (next.daibing - (before ? before->daibing : 0)) * POWER_OF_A_TROOP;
    return {request.type, RAISED, role.tongShuai};
}

PlayerBuyEnergyRsp buyEnergy(const PlayerBuyEnergyReq&, World& world) {
    PlayerData& role = world.role;
    require(role.nengLiangBuyCount < found(row<VIPdengjiCfg>(role.vip)).Gongneng_2, Refusal::USED_UP_TODAY);
    // Past the last row its offer repeats: if the largest id is 5, the eighth purchase of the day
    // uses row 5.
    const auto& offer = found(row<NengLiangCfg>(std::min(role.nengLiangBuyCount + 1, largest(&NengLiangCfg::id))));
    world.pay(GameDef::ITEM_GOLD, offer.cost);
    world.give(GameDef::ITEM_ENERGY, offer.add_energy);
    ++role.nengLiangBuyCount;
    return {.result = 1};
}

/// The clock of the refill stands still while nothing is missing.
void refillEnergy(World& world) {
    constexpr double LOOK_AGAIN = 10;
    PlayerData& role = world.role;
    const Int64 missing = role.nengLiangMax - role.nengLiang;
    if (missing <= 0) {
        role.nengLiangTime = 0;
        return world.after("energy", LOOK_AGAIN, [&world] { refillEnergy(world); });
    }
    // 0 marks a stopped clock, so the first look that finds energy missing starts it from now.
    if (role.nengLiangTime == 0) role.nengLiangTime = static_cast<Int32>(wholeSeconds());
    const Int64 steps = std::max<Int64>(Int64{wholeSeconds()} - role.nengLiangTime, 0) / NengLiangCfg::REFILL_SECONDS;
    role.nengLiang += std::min(missing, steps);
    // All that was missing has come, so the second call takes the branch above and stops the
    // clock.
    if (steps >= missing) return refillEnergy(world);
    // Moves the clock by whole steps only, which keeps the time already waited for the next one.
    // With steps of 300 seconds and 700 gone, 2 energy comes, the clock moves by 600 and the next
    // is due in 200.
    role.nengLiangTime += steps * NengLiangCfg::REFILL_SECONDS;
    const double due = 1.0 * role.nengLiangTime + NengLiangCfg::REFILL_SECONDS - wholeSeconds();
    world.after("energy", due, [&world] { refillEnergy(world); });
}

}  // namespace

void serveCommander(Worlds& worlds) {
    worlds.answer<CaptainUpgradeReq>(raiseCommand);
    worlds.answer<PlayerBuyEnergyReq>(buyEnergy);
    worlds.onLogin(refillEnergy);
    worlds.onDeed([](const Deed&, World& world) { refillEnergy(world); });
    worlds.onNewDay([](World& world) { world.role.nengLiangBuyCount = 0; });
}

}  // namespace ovri
