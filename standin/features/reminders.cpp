// What the main screen shows beside the features: reminders, red dots and the time away.

#include "ovri/data/GameDef.h"
#include "ovri/data/RoleTables.h"
#include "ovri/net/Proto/Misc.h"
#include "standin/Worlds.h"
#include "standin/features/chapter.h"
#include "standin/features/cities.h"
#include "standin/features/features.h"
#include "standin/features/mail.h"

namespace ovri {
namespace {

using namespace GameDef;

struct Reminders {
    explicit Reminders(World& world) {
        if (world.isVeteran) waiting.push_back({MOD_REWARDS_GRADE_ID, 0});
    }

    std::vector<KeyInt32> waiting;
    bool isNew = true;  // until the first login
};

void payOut(World& world) {
    world.state<Reminders>().waiting = {{MOD_REWARDS_GRADE_ID, 0}};
    world.push(RewardReminderInfoRsp{world.state<Reminders>().waiting});
}

/// What the mines have yielded in a night, and what the mailbox tells of it.
OfflineStatDataRsp timeAway(World& world) {
    constexpr Int64 HOURS_AWAY = 10;
    const PlayerData& role = world.role;
    OfflineStatDataRsp report{.baoShi = HOURS_AWAY * role.baoShiChanChu,
                              .tie = HOURS_AWAY * role.tieChanChu,
                              .tong = HOURS_AWAY * role.tongChanChu,
                              .you = HOURS_AWAY * role.youChanChu,
                              .gui = HOURS_AWAY * role.guiChanChu};
    countAttacks(world, report);
    return report;
}

}  // namespace

void serveReminders(Worlds& worlds) {
    worlds.answer<RewardReminderInfoReq>(
        [](auto&, World& world) { return RewardReminderInfoRsp{world.state<Reminders>().waiting}; });
    worlds.answer<RewardReminderDrawReq>([](const RewardReminderDrawReq& request, World& world) {
        const auto isAsked = [&](const KeyInt32& reminder) { return reminder.key == request.id; };
        require(std::erase_if(world.state<Reminders>().waiting, isAsked) > 0, Refusal::ALREADY_CLAIMED);
        const auto* rank = row<JunXianCfg>(std::max<Int64>(world.role.junXian, 1));
        award(world, found(rank).jiangli);
        return RewardReminderDrawRsp{request.id};
    });
    worlds.onNewDay(payOut);
    worlds.answer<ModuleRewardsReq>([](auto&, World& world) {
        return dividendWaits(world) ? ModuleRewardsAddNotify{{MOD_CITYWAR}} : ModuleRewardsAddNotify{};
    });
    worlds.answer<OfflineStatDataReq>([](auto&, World& world) {
        const bool isNew = std::exchange(world.state<Reminders>().isNew, false);
        if (isNew && !world.isVeteran) return;  // he has not been away
        world.push(isNew ? timeAway(world) : OfflineStatDataRsp{});
    });
}

}  // namespace ovri
