// What the main screen shows beside the features: reminders, red dots and the time away.

#include "ovri/data/GameDef.h"
#include "ovri/data/RoleTables.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/util/TimeFormat.h"
#include "standin/Worlds.h"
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
};

/// The client asks for the time again and again, as long as it is there.
struct Presence {
    explicit Presence(World& world) : role(world.role) {
        constexpr double NIGHT = 10 * HOUR;
        lastSeen = now() - (world.isVeteran ? NIGHT : 0);
    }

    double lastSeen;
    PlayerData role;  // as it was then

    // Before this login
    double away = 0;
    PlayerData left;  // as `role` was
};

void payOut(World& world) {
    world.state<Reminders>().waiting = {{MOD_REWARDS_GRADE_ID, 0}};
    world.push(RewardReminderInfoRsp{world.state<Reminders>().waiting});
}

/// What the mines have yielded meanwhile, as far as the storehouse had room, and what the mailbox tells of it.
OfflineStatDataRsp timeAway(World& world) {
    const double seconds = world.state<Presence>().away;
    const PlayerData& role = world.state<Presence>().left;
    const auto yield = [hours = seconds / HOUR](UInt32 output, Int64 stock, Int64 capacity) {
        return std::clamp<Int64>(capacity - stock, 0, hours * output);
    };
    OfflineStatDataRsp report{.baoShi = yield(role.baoShiChanChu, role.baoShi, role.baoShiMax),
                              .tie = yield(role.tieChanChu, role.tie, role.tieMax),
                              .tong = yield(role.tongChanChu, role.tong, role.tongMax),
                              .you = yield(role.youChanChu, role.you, role.youMax),
                              .gui = yield(role.guiChanChu, role.gui, role.guiMax)};
    countAttacks(world, wholeSeconds() - static_cast<UInt32>(seconds), report);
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
    worlds.answer<FetchServerTimeReq>([](auto&, World& world) {
        auto& presence = world.state<Presence>();
        presence.lastSeen = now();
        presence.role = world.role;
        return FetchServerTimeRsp{wholeSeconds()};
    });
    worlds.onLogin([](World& world) {
        auto& [lastSeen, role, away, left] = world.state<Presence>();
        away = now() - std::exchange(lastSeen, now());
        left = std::exchange(role, world.role);
    });
    worlds.answer<OfflineStatDataReq>([](auto&, World& world) {
        constexpr double ABSENCE = 10 * MINUTE;
        if (world.state<Presence>().away >= ABSENCE) world.push(timeAway(world));
    });
}

}  // namespace ovri
