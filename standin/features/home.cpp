/*
 * Handles what comes to an account's base: refugees to help, garrisons of friends, and attacks by
 * neighbours. Garrisons and alarms are kept in the account's Visitors state, while timers carry
 * out arrivals, revenge and the return of refugees. Attacks come from a cue, from provoke or from
 * a long look at the map, and all pass through sendAttack. On arrival an attacker first meets the
 * defending garrisons, and the base itself is raided only if none of them holds him off.
 */
#include "standin/features/home.h"

#include "engine/format.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/SceneryTables.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Troop.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "standin/features/bag.h"
#include "standin/features/cities.h"
#include "standin/features/features.h"
#include "standin/features/mail.h"
#include "standin/features/raids.h"
#include "standin/features/sea.h"

namespace ovri {
namespace {

constexpr double REFUGEE_INTERVAL = 600, LURKING_SECONDS = 600, PEACE = 6 * HOUR, REVENGE_SECONDS = 300;
constexpr Int64 FIRST_ATTACK = 100;  // among the numbers of a neighbour's marches
constexpr Int16 DEFENDING = 1, GONE = 2;
constexpr Int16 GARRISON_IN_BASE = 0;

/// Who is in the base, or on his way there.
struct Visitors {
    std::vector<FriendGarrison> garrisons;
    std::vector<AtkAlarmInfo> attacks;  // `timeLeft` holds the time of arrival
    // One counter for garrisons and attacks, with attacks moved up by FIRST_ATTACK. After garrison
    // 1 the next attack is 102.
    Int64 lastId = 0;
    double safeUntil = 0;  // from those who lurk
};

/// The cues "garrison" and "attack".
struct March {
    UInt32 from = 0;  // the neighbour, by his rank from 0
    Int32 seconds = 300;
    FIELDS(from, seconds)
};

const Neighbour& senderOf(const March& march, const World& world) {
    // Any number finds a neighbour by wrapping round: of 10 neighbours, 23 means rank 3. The list
    // must not be empty, or the remainder would divide by zero.
    return world.worlds.neighbours[march.from % world.worlds.neighbours.size()];
}

/// Nothing for an account.
std::optional<UInt32> rankOf(const World& world, Int64 roleId) {
    const std::vector<Neighbour>& neighbours = world.worlds.neighbours;
    const Neighbour* neighbour = findBy(neighbours, &Neighbour::roleId, roleId);
    // The distance from the start of the vector is the rank.
    return neighbour ? std::optional(static_cast<UInt32>(neighbour - neighbours.data())) : std::nullopt;
}

void helpRefugee(const RefugeeRewardReq& request, World& world) {
    const NanMinCfg& refugee = found(row<NanMinCfg>(request.id));
    // Erasing is also the check: a refugee who is not in the list was helped already, and a
    // repeated request gets nothing.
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
    // Takes the id by value, since the request is gone when the timer runs. The refugee is back
    // after ten minutes.
    world.after(join("refugee", request.id), REFUGEE_INTERVAL, [&world, id = request.id] {
        world.refugees.push_back(id);
        world.push(RefugeeBornNotify{{id}});
    });
}

// The reference holds until a garrison is added or removed.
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
    // Looks the garrison up again by id each time. By the arrival it may have been sent home, and
    // the vector may have moved its elements.
    const auto tell = [&world, id] {
        const auto* garrison = findBy(world.state<Visitors>().garrisons, &FriendGarrison::id, id);
        if (garrison) world.push(GarrisonStateNotify{{*garrison}});
    };
    tell();
    // One second late, so that the arrival time has certainly passed when the client hears of it
    // again.
    world.after(join("garrison", id), march.seconds + 1, tell);
}

/// The friends who defend the base meet an attacker before its own army does. What they win there is theirs.
bool isHeldOff(World& world, Party& attacker) {
    for (const FriendGarrison& garrison : world.state<Visitors>().garrisons) {
        const auto ally = world.worlds.playerNamed(garrison.roleName);
        // Skips friends who are still at sea, are not set to defend, or can no longer be found by
        // name.
        if (!ally || garrison.state != DEFENDING || garrison.arrivalTime > wholeSeconds()) continue;
        // A fresh copy of the base for each friend, with his army in place of the guard.
        Target base = *targetAt(world, world.role.zuoBiao);
        base.guard.army = partyOf(world.worlds, *ally).army;
        // The attacker goes by reference from fight to fight and then on to the raid, so what one
        // fight changes in him counts in the next.
        const Skirmish fight = skirmish(world, attacker, base);
        // The outcome is the attacker's: if he won, the next friend has to meet him.
        if (fight.outcome.won) continue;
        ReportFightInfo report = defendersCopy(fight.report);
        report.honor = report.exploit = 0;
        report.defPrisonerList.clear();
        fileReport(world, report);
        return true;
    }
    return false;
}

// Shows the alarm and the march at once and leaves the fight to a timer. The army is fixed at
// departure, because the timer keeps its own copy of the party.
void sendAttack(const March& march, World& world) {
    const Neighbour& enemy = senderOf(march, world);
    const UInt32 target = world.role.zuoBiao;
    const Int64 teamId = FIRST_ATTACK + ++world.state<Visitors>().lastId;
    const Party party = partyOf(world.worlds, enemy);
    const auto seconds = static_cast<UInt32>(march.seconds);
    raiseAlarm(world, enemy, teamId, seconds);
    showMarch(world.worlds, {.teamId = teamId,
                             .startPos = enemy.position,
                             .targetPos = target,
                             .type = GameDef::TROOP_PLAYER,
                             .hangMuLv = party.army.carrier.level,
                             .remainTime = seconds,
                             .totalTime = seconds,
                             .playerId = enemy.roleId,
                             .fightUnitList = party.army.stacks});
    world.after(join("attack", teamId), march.seconds, [&world, target, teamId, party] {
        // The alarm and the march end in every case, even if no fight follows.
        endAlarm(world, party.id, teamId);
        hideMarch(world.worlds, party.id, teamId);
        // A base that has moved since the departure is missed.
        const bool hasMoved = world.role.zuoBiao != target;
        // What the lambda captured is const, but the fights need a party they can change.
        Party attacker = party;
        // The order matters: friends fight only if the base is still there and unprotected, and
        // the raid follows only if none of them stopped the attacker.
        if (!hasMoved && !isProtected(world) && !isHeldOff(world, attacker))
            raid(world, attacker, *targetAt(world, world.role.zuoBiao));
    });
}

void attackUnlessShielded(World& world, UInt32 from) {
    const Neighbour& enemy = world.worlds.neighbours[from];
    // Tested at departure; the shield is tested once more on arrival, as it may have gone up
    // meanwhile.
    if (isProtected(world) || areAllies(world.worlds, world.roleId, enemy.roleId)) return;
    const UInt32 seconds = sailingSeconds(enemy.position, world.role.zuoBiao) + GameDef::SEA_WAR_TIME;
    sendAttack({from, static_cast<Int32>(seconds)}, world);
}

/// Whoever has the map open for long is found by one of the weaker half, and then has some hours of peace.
void lurk(World& world) {
    double& safeUntil = world.state<Visitors>().safeUntil;
    if (now() < safeUntil || !world.isVeteran) return;
    // Set already now, so that opening the map again does not start a second wait. Opened at
    // 12:00, the check comes at 12:10; if the map is still watched, peace lasts until 18:10.
    safeUntil = now() + LURKING_SECONDS;
    world.after("lurking", LURKING_SECONDS, [&world, &safeUntil] {
        // Who has left the map is spared, and since the ten minutes are over, the next visit
        // starts a new wait.
        if (!isWatching(world)) return;
        safeUntil = now() + PEACE;
        const int count = static_cast<int>(world.worlds.neighbours.size());
        // Of 10 neighbours this picks a rank from 5 to 9. The peace is granted even if a shield or
        // an alliance then prevents the attack.
        attackUnlessShielded(world, world.random(count / 2, count - 1));
    });
}

}  // namespace

void raiseAlarm(World& world, const Neighbour& attacker, Int64 troopId, UInt32 seconds) {
    const auto left = static_cast<Int32>(seconds);
    const AtkAlarmInfo alarm{.name = world.role.jueSeMing,
                             .loc = static_cast<Int32>(world.role.zuoBiao),
                             .atkerName = attacker.name,
                             .atkerId = attacker.roleId,
                             .timeLeft = left,
                             .timeTtl = left,
                             .troopId = troopId};
    world.push(AtkAlarmNotify{{alarm}});
    // The client gets the seconds left, the state keeps the time of arrival. An alarm of 300
    // seconds raised at 1000 is stored as 1300.
    world.state<Visitors>().attacks.emplace_back(alarm).timeLeft += static_cast<Int32>(wholeSeconds());
}

void endAlarm(World& world, Int64 attackerId, Int64 troopId) {
    // Both ids must match, as one attacker can have several marches under way.
    const auto isIt = [&](const AtkAlarmInfo& each) { return each.atkerId == attackerId && each.troopId == troopId; };
    // Pushes an alarm that names just the attacker and the troop, and only if there was one to
    // end.
    if (std::erase_if(world.state<Visitors>().attacks, isIt) > 0)
        world.push(AtkAlarmNotify{{{.atkerId = attackerId, .troopId = troopId}}});
}

// Revenge comes from neighbours alone; another account has no rank and is passed over. Shield and
// alliance are looked at when the five minutes are up, not now.
void provoke(World& world, Int64 roleId) {
    if (const auto from = rankOf(world, roleId))
        world.after("revenge", REVENGE_SECONDS, [&world, from] { attackUnlessShielded(world, *from); });
}

void oblige(World& world, Int64 roleId) {
    const auto from = rankOf(world, roleId);
    if (!from) return;
    const Neighbour& ally = world.worlds.neighbours[*from];
    // One garrison per ally: no second one sets out while the first is in the base or on its way.
    if (findBy(world.state<Visitors>().garrisons, &FriendGarrison::roleName, ally.name)) return;
    sendGarrison({*from, static_cast<Int32>(sailingSeconds(ally.position, world.role.zuoBiao))}, world);
}

/// Who comes to the home base: refugees, friends and enemies.
void serveHome(Worlds& worlds) {
    worlds.answer<RefugeeListReq>([](auto&, World& world) { return RefugeeListRsp{world.refugees}; });
    worlds.answer<RefugeeRewardReq>(helpRefugee);

    worlds.onCue<March>("attack", sendAttack);
    worlds.onDeed([](const Deed& deed, World& world) {
        if (deed.kind == Deed::Kind::ReachMap) lurk(world);
    });
    worlds.answer<AtkAlarmReq>([](auto&, World& world) {
        AtkAlarmRsp reply{world.state<Visitors>().attacks};
        // Turns the stored arrival time back into seconds left: 1300 asked for at 1100 gives 200.
        for (AtkAlarmInfo& alarm : reply.alarmList) alarm.timeLeft -= static_cast<Int32>(wholeSeconds());
        return reply;
    });

    worlds.onCue<March>("garrison", sendGarrison);
    worlds.answer<GarrisonListReq>([](const GarrisonListReq& request, World& world) {
        // The same requests serve the base and the cities; type tells which, and all but the base
        // is passed on to the cities' functions.
        const bool isBase = request.type == GARRISON_IN_BASE;
        return GarrisonListRsp{isBase ? world.state<Visitors>().garrisons : cityGarrisons(world, request.pos),
                               request.type, request.pos};
    });
    worlds.answer<SetGarrisonStateReq>([](const SetGarrisonStateReq& request, World& world) {
        // Keeps a client from setting GONE, which is reserved for a garrison that is sent home.
        require(request.state <= DEFENDING);
        if (request.type != GARRISON_IN_BASE) return orderGarrison(world, request);
        FriendGarrison& garrison = garrisonOf(world, request.id);
        garrison.state = static_cast<Int16>(request.state);
        return GarrisonStateNotify{{garrison}};
    });
    worlds.answer<RepatriateGarrisonReq>([](const RepatriateGarrisonReq& request, World& world) {
        if (request.type != GARRISON_IN_BASE) return sendGarrisonHome(world, request);
        // A copy, not a reference, because the entry is erased before the answer is built from it.
        FriendGarrison leaving = garrisonOf(world, request.id);
        leaving.state = GONE;
        std::erase_if(world.state<Visitors>().garrisons,
                      [&](const auto& garrison) { return garrison.id == leaving.id; });
        return GarrisonStateNotify{{leaving}};
    });
}

}  // namespace ovri
