#include "engine/format.h"
#include "ovri/data/SceneryTables.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Troop.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr double REFUGEE_INTERVAL = 600;
constexpr Int16 DEFENDING = 1, GONE = 2;

/// Who is in the base, or on his way there.
struct Visitors {
    std::vector<FriendGarrison> garrisons;
    std::vector<AtkAlarmInfo> attacks;  // `timeLeft` holds the time of arrival
    Int64 lastId = 0;
};

/// The cues "garrison" and "attack".
struct March {
    UInt32 from = 0;  // the neighbour, by his rank from 0
    Int32 seconds = 300;
    FIELDS(from, seconds)
};

const Neighbour& senderOf(const March& march, const World& world) {
    return world.worlds.neighbours[march.from % world.worlds.neighbours.size()];
}

void helpRefugee(const RefugeeRewardReq& request, World& world) {
    const NanMinCfg& refugee = found(row<NanMinCfg>(request.id));
    require(std::erase(world.refugees, request.id) > 0, Refusal::ALREADY_CLAIMED);
    PlayerGainTipsRsp gains;
    for (const auto& [item, amount, chance] : refugee.reward) {
        world.give(item, amount);
        auto& gain = gains.itemList.emplace_back();
        gain.itemId = item;
        gain.count = amount;
    }
    world.push(RefugeeRewardRsp{.result = 1, .id = request.id});
    world.push(gains);
    world.after(join("refugee", request.id), REFUGEE_INTERVAL, [&world, id = request.id] {
        world.refugees.push_back(id);
        world.push(RefugeeBornNotify{{id}});
    });
}

FriendGarrison& garrisonOf(World& world, Int64 id) {
    return found(findBy(world.state<Visitors>().garrisons, &FriendGarrison::id, id));
}

void sendGarrison(const March& march, World& world) {
    const Neighbour& ally = senderOf(march, world);
    const Int64 id = ++world.state<Visitors>().lastId, present = wholeSeconds();
    world.state<Visitors>().garrisons.push_back({.id = id,
                                                 .headId = ally.head,
                                                 .roleName = ally.name,
                                                 .lv = static_cast<Int16>(ally.level),
                                                 .arrivalTime = present + march.seconds,
                                                 .startTime = present,
                                                 .troopId = id});
    const auto tell = [&world, id] {
        const auto* garrison = findBy(world.state<Visitors>().garrisons, &FriendGarrison::id, id);
        if (garrison) world.push(GarrisonStateNotify{{*garrison}});
    };
    tell();
    world.after(join("garrison", id), march.seconds + 1, tell);
}

void sendAttack(const March& march, World& world) {
    const Neighbour& enemy = senderOf(march, world);
    AtkAlarmInfo alarm{.name = world.role.jueSeMing,
                       .loc = static_cast<Int32>(world.role.zuoBiao),
                       .atkerName = enemy.name,
                       .atkerId = enemy.roleId,
                       .timeLeft = march.seconds,
                       .timeTtl = march.seconds,
                       .troopId = ++world.state<Visitors>().lastId};
    world.push(AtkAlarmNotify{{alarm}});
    world.state<Visitors>().attacks.emplace_back(alarm).timeLeft += static_cast<Int32>(wholeSeconds());
    alarm.timeLeft = 0;
    world.after(join("attack", alarm.troopId), march.seconds, [&world, alarm] {
        std::erase_if(world.state<Visitors>().attacks,
                      [&](const auto& attack) { return attack.troopId == alarm.troopId; });
        world.push(AtkAlarmNotify{{alarm}});
    });
}

}  // namespace

/// Who comes to the home base: refugees, friends and enemies.
void serveHome(Worlds& worlds) {
    worlds.answer<RefugeeListReq>([](auto&, World& world) { return RefugeeListRsp{world.refugees}; });
    worlds.answer<RefugeeRewardReq>(helpRefugee);

    worlds.onCue<March>("attack", sendAttack);
    worlds.answer<AtkAlarmReq>([](auto&, World& world) {
        AtkAlarmRsp reply{world.state<Visitors>().attacks};
        for (AtkAlarmInfo& alarm : reply.alarmList) alarm.timeLeft -= static_cast<Int32>(wholeSeconds());
        return reply;
    });

    worlds.onCue<March>("garrison", sendGarrison);
    worlds.answer<GarrisonListReq>([](const GarrisonListReq& request, World& world) {
        GarrisonListRsp reply{.type = request.type, .pos = request.pos};
        if (request.type == 0) reply.garrisonList = world.state<Visitors>().garrisons;
        return reply;
    });
    worlds.answer<SetGarrisonStateReq>([](const SetGarrisonStateReq& request, World& world) {
        require(request.state <= DEFENDING);
        FriendGarrison& garrison = garrisonOf(world, request.id);
        garrison.state = static_cast<Int16>(request.state);
        return GarrisonStateNotify{{garrison}};
    });
    worlds.answer<RepatriateGarrisonReq>([](const RepatriateGarrisonReq& request, World& world) {
        FriendGarrison leaving = garrisonOf(world, request.id);
        leaving.state = GONE;
        std::erase_if(world.state<Visitors>().garrisons,
                      [&](const auto& garrison) { return garrison.id == leaving.id; });
        return GarrisonStateNotify{{leaving}};
    });
}

}  // namespace ovri
