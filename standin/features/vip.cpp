#include <sstream>

#include "ovri/data/GameDef.h"
#include "ovri/data/VipTables.h"
#include "ovri/net/Proto/Misc.h"
#include "standin/features/bag.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr Int32 TRIAL_BUFFS = 211;  // a group
constexpr UInt16 TRIAL_LEVEL = 6;

/// The level outside the trial that is running.
struct Trial {
    std::optional<UInt16> ownLevel;
};

int earnedLevel(const World& world) {
    int earned = 0;
    for (const VIPdengjiCfg& level : rows<VIPdengjiCfg>()) {
        if (level.value <= world.role.vipExp) earned = std::max(earned, level.id);
    }
    return earned;
}

void followTrial(World& world) {
    auto& [ownLevel] = world.state<Trial>();
    const bool isOnTrial = runningBuffs(world).contains(TRIAL_BUFFS);
    if (isOnTrial == ownLevel.has_value()) return;
    if (isOnTrial) {
        ownLevel = world.role.vip;
        world.role.vip = std::max(world.role.vip, TRIAL_LEVEL);
    } else {
        world.role.vip = static_cast<UInt16>(std::max<int>(*std::exchange(ownLevel, std::nullopt), earnedLevel(world)));
        world.push(VipTasteExpireNotify{});
    }
}

/// The one console command that is served: "chongZhi BOUGHT TOTAL", the recharge of a client without a channel.
void recharge(const CheatReq& request, World& world) {
    String command;
    Int64 bought = 0, total = 0;
    std::istringstream(request.content) >> command >> bought >> total;
    if (command != "chongZhi") return;
    require(bought > 0 && total >= bought);

    award(world, {{GameDef::ITEM_GOLD, total}});
    world.role.vipExp += bought;
    world.role.vip = static_cast<UInt16>(std::max<int>(world.role.vip, earnedLevel(world)));
    world.report({Deed::Kind::Recharge, 0, bought});
}

}  // namespace

void serveVip(Worlds& worlds) {
    worlds.answer<CheatReq>(recharge);
    worlds.beforeTelling(followTrial);
}

}  // namespace ovri
