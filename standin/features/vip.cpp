#include <sstream>

#include "ovri/data/GameDef.h"
#include "ovri/data/VipTables.h"
#include "standin/features/chapter.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

/// The one console command that is served: "chongZhi BOUGHT TOTAL", the recharge of a client without a channel.
void recharge(const CheatReq& request, World& world) {
    String command;
    Int64 bought = 0, total = 0;
    std::istringstream(request.content) >> command >> bought >> total;
    if (command != "chongZhi") return;
    require(bought > 0 && total >= bought);

    award(world, {{GameDef::ITEM_GOLD, total}});
    world.role.vipExp += bought;
    for (const VIPdengjiCfg& level : rows<VIPdengjiCfg>()) {
        if (level.value <= world.role.vipExp && level.id > world.role.vip) world.role.vip = level.id;
    }
    world.report({Deed::Kind::Recharge, 0, bought});
}

}  // namespace

void serveVip(Worlds& worlds) {
    worlds.answer<CheatReq>(recharge);
}

}  // namespace ovri
