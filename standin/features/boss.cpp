// The world boss: a fortress at sea that all accounts and neighbours attack together while its event runs.

#include <ranges>

#include "engine/format.h"
#include "ovri/data/BossTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/RoleTables.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"
#include "standin/features/activities.h"
#include "standin/features/features.h"
#include "standin/features/formations.h"
#include "standin/features/mail.h"
#include "standin/features/raids.h"
#include "standin/features/sea.h"
#include "standin/hours.h"

namespace ovri {
namespace {

using namespace GameDef;

// This is the default length for an event started by cue; a scheduled run lasts until the end that
// runOf gives.
constexpr Int32 EVENT_SECONDS = 30 * MINUTE;
constexpr UInt16 SAILING_SECONDS = 30;
constexpr int WATCH_SECONDS = 4;                 // from one look at who has arrived to the next
constexpr std::size_t HUNTERS = 16, FLEETS = 5;  // of the neighbours, and how many of them are at sea at a time
// A neighbour's trip takes 1 to 30 seconds and counts at the next look, so about 17 on average.
// Five fleets at sea thus land somewhat over 500 hits in 30 minutes, each worth about 1/600 of the
// hit points.
constexpr int HITS_TO_DESTROY_IT = 600;          // a few more than the neighbours land without the accounts
constexpr int FIGHTING = 2;
/// Each is destroyed when so much of the hit points is left. The second is the body.
constexpr std::pair<int, double> PARTS[] = {{1, 0.8}, {3, 0.6}, {4, 0.4}, {6, 0.2}, {2, 0}};

/// On its way to the boss.
struct Fleet {
    Int64 roleId = 0;
    UInt32 start = 0;
    // On the scale of now(); land takes the fleet as arrived once this is no later than now().
    double arrival = 0;
    Int64 damage = 0;  // that it will do
};

// The state of the event, shared by all worlds. When it is made during a scheduled run, it joins
// that run with 90% of the hit points left and the remaining seconds on the clock; otherwise 0
// seconds make isThere false at once.
struct Boss {
    explicit Boss(Worlds& worlds) {
        const EventRun run = runOf(GreatEvent::Boss);
        appear(worlds, 0.9, run.isOn() ? static_cast<Int32>(run.end - now()) : 0);
    }

    /// What is missing of its hit points, the neighbours have shot away.
    void appear(const Worlds& worlds, double share, Int32 seconds);
    bool isThere() const { return endsAt > now(); }
    double hpShare() const { return static_cast<double>(hp) / static_cast<double>(total); }

    int strength = 1;  // the row of its table
    int escapes = 0;   // since it was last destroyed
    Int64 total = 1, hp = 0;
    // On the scale of now(). The function end sets it to 0, which marks an event that has already
    // been wound up.
    double endsAt = 0;
    std::map<Int64, Int64> damage;        // by role
    std::map<Int64, IdAmounts> trophies;  // for the parts that somebody has destroyed
    std::vector<Fleet> fleets;
    // Null until the first login or a begin. Timers are set and cancelled on this one world, so
    // whoever changes it must mind those still pending on the old one.
    World* clock = nullptr;  // keeps the appointments of the event
    // It is seeded by default, so it gives the same sequence after each start of the program.
    std::mt19937 dice;       // of its own, since the event goes on beside everything else
};

// Needs at least HUNTERS neighbours, and clears whatever the last event left behind, so prizes
// must have been worked out before.
void Boss::appear(const Worlds& worlds, double share, Int32 seconds) {
    total = found(row<BossShuXingCfg>(strength)).Allblood;
    hp = static_cast<Int64>(static_cast<double>(total) * share);
    endsAt = now() + seconds;
    fleets.clear();
    damage.clear();
    trophies.clear();
    // The shares fall by one from neighbour to neighbour: 16 + 15 + ... + 1 = 136. If 13600 hit
    // points are missing, the first neighbour is credited with 1600 and the last with 100. At full
    // hit points all get 0, which rankingOf leaves out.
    constexpr Int64 PARTS_OF_ALL = HUNTERS * (HUNTERS + 1) / 2;
    for (Int64 part = HUNTERS; part > 0; --part)
        damage[worlds.neighbours[HUNTERS - static_cast<std::size_t>(part)].roleId] = (total - hp) * part / PARTS_OF_ALL;
}

/// An account's part in it.
struct Hunter {
    WeaponFormation formation;
    std::map<Int32, Int32> tactics;
    // When the fleet at sea arrives. No second one may leave before then; arrive sets it to 0.
    double readyAt = 0;
    bool attacksByItself = false;
    // The replay of the latest attack in this event; begin resets it to 0.
    Int64 battleId = 0;
    bool isLooking = false;  // at the window with the ranks
};

Boss& bossOf(World& world) {
    return world.worlds.shared<Boss>();
}

// The limit itself counts as destroyed, so the body, whose limit is 0, falls exactly when the last
// hit point is gone.
bool isDestroyed(const Boss& boss, double below) {
    return boss.hpShare() <= below;
}

WorldBossMapInfoNotify lookOf(const Boss& boss) {
    WorldBossMapInfoNotify look{.curHp = boss.hp,
                                .maxHp = boss.total,
                                .remainTime = static_cast<UInt32>(std::max(boss.endsAt - now(), 0.0)),
                                .actState = FIGHTING};
    // Part numbers start at 1 and the array at 0, hence the part - 1 below. PARTS has no part 5,
    // so state5 keeps its default.
    Int16* const states[] = {&look.state1, &look.state2, &look.state3, &look.state4, &look.state5, &look.state6};
    for (const auto& [part, below] : PARTS) *states[part - 1] = isDestroyed(boss, below);
    return look;
}

// Roles without a player or without damage are left out. The map runs by role id and the sort is
// stable, so of two with equal damage the lower id ranks first; ranks are 1, 2, 3 and so on,
// without shared places.
std::vector<RankData> rankingOf(Worlds& worlds) {
    std::vector<RankData> ranking;
    for (const auto& [roleId, damage] : worlds.shared<Boss>().damage) {
        const auto player = worlds.player(roleId);
        if (player && damage > 0) ranking.push_back({roleId, player->name, player->level, player->power, 0, damage});
    }
    std::ranges::stable_sort(ranking, std::greater<>(), &RankData::value1);
    for (UInt32 rank = 0; RankData & place : ranking) place.rank = ++rank;
    return ranking;
}

/// To those who have its window open.
void tellRanks(Worlds& worlds) {
    const auto ranking = rankingOf(worlds);
    for (World* world : worlds.all()) {
        if (!world->state<Hunter>().isLooking) continue;
        WorldBossRankNotity news;
        for (const RankData& place : ranking) {
            // At most four entries go out: the first three and, if it is further down, the
            // receiver's own.
            if (place.rank <= 3 || place.id == world->roleId) news.rankList.push_back(place);
        }
        world->push(news);
    }
}

/// The tile beside the boss on which it lands.
UInt32 landingOf(const Fleet& fleet) {
    // The remainder of the role id picks the side, so a role lands on the same tile each time: id
    // 6 gives 6 % 4 = 2, the tile at WORLD_BOSS_POS + 1.
    constexpr UInt32 SIDES[] = {WORLD_BOSS_POS - 1, WORLD_BOSS_POS - 1000, WORLD_BOSS_POS + 1, WORLD_BOSS_POS + 1000};
    return SIDES[static_cast<std::size_t>(fleet.roleId) % std::size(SIDES)];
}

// The total is SAILING_SECONDS even for a neighbour with a shorter trip, who therefore appears
// partway along. The rest is rounded up, so a fleet still at sea never shows 0 seconds.
WorldBossTroop marchOf(const Fleet& fleet) {
    return {.playerId = fleet.roleId,
            .startPos = fleet.start,
            .targetPos = landingOf(fleet),
            .totalTime = SAILING_SECONDS,
            .remainTime = static_cast<UInt16>(std::ceil(std::max(fleet.arrival - now(), 0.0)))};
}

/// Also to those who don't look at the map: their clients keep the list.
void tellMarches(Worlds& worlds, const std::vector<WorldBossTroop>& marches) {
    if (marches.empty()) return;
    for (World* world : worlds.all()) world->push(WorldBossTroopNotify{marches});
}

// Only enters the fleet and announces it. The damage is done by land, which watch and arrive call.
void setOut(Worlds& worlds, const Fleet& fleet) {
    worlds.shared<Boss>().fleets.push_back(fleet);
    tellMarches(worlds, {marchOf(fleet)});
}

/// Whoever has reached the boss shoots and is gone.
void land(Worlds& worlds) {
    constexpr Int64 A_PART = 1, LAST_BLOW = 2;  // rows of the rewards
    Boss& boss = worlds.shared<Boss>();
    WorldBossHurtNotify news;
    std::vector<WorldBossTroop> ended;
    std::vector<int> destroyed;
    const auto isThere = [](const Fleet& fleet) { return fleet.arrival <= now(); };
    for (const Fleet& fleet : boss.fleets | std::views::filter(isThere)) {
        // Nobody is credited with more than is left: with 500 hit points to go, a fleet of 800
        // counts for 500, and later ones in the same pass for 0. This also keeps the hit points
        // from falling below 0.
        const Int64 damage = std::min(fleet.damage, boss.hp);
        const double before = boss.hpShare();
        boss.hp -= damage;
        boss.damage[fleet.roleId] += damage;
        news.hurtList.push_back({fleet.roleId, boss.hp, damage});
        // Only the role is filled in, since this march is over.
        ended.push_back({.playerId = fleet.roleId});
        for (const auto& [part, below] : PARTS) {
            // A part goes to the fleet whose blow crosses its limit. A fall from 0.85 to 0.55
            // destroys parts 1 and 3 and earns that role two trophies; parts already below their
            // limit before the blow are passed over.
            if (before <= below || !isDestroyed(boss, below)) continue;
            destroyed.push_back(part);
            const IdAmounts& trophy = found(row<DestroyRewardCfg>(below == 0 ? LAST_BLOW : A_PART)).reward;
            std::ranges::copy(trophy, std::back_inserter(boss.trophies[fleet.roleId]));
        }
    }
    if (ended.empty()) return;
    // The fleets may go only after the loop, which refers to them in place.
    std::erase_if(boss.fleets, isThere);
    tellMarches(worlds, ended);
    tellWatchers(worlds, news);
    for (const int part : destroyed) tellWatchers(worlds, WorldBossMapStateNotify{static_cast<Int16>(part), 1});
    tellRanks(worlds);
}

/// In 1/10000 of its hit points.
Int64 shareOf(const Boss& boss, const RankData& hunter) {
    // The division drops the remainder: a third of the hit points gives 3333, and less than
    // 1/10000 gives 0.
    return hunter.value1 * FULL_RATE / boss.total;
}

/// By item.
std::map<Int64, Int64> spoilsOf(const Boss& boss, const RankData& hunter) {
    std::map<Int64, Int64> spoils;
    const auto add = [&](const IdAmounts& goods) {
        // Goods from trophies, damage and rank add up under their id, so the mail names each item
        // once.
        for (const auto& [id, amount] : goods) spoils[id] += amount;
    };
    if (const IdAmounts* trophies = findIn(boss.trophies, hunter.id)) add(*trophies);
    // Whoever did all the damage would have a share of 10000, which a band ending at 10000
    // excludes, because the upper bound is not part of the band. The cap makes it 9999.
    const Int64 share = std::min<Int64>(shareOf(boss, hunter), FULL_RATE - 1);
    for (const BloodRewardCfg& band : rows<BloodRewardCfg>()) {
        if (share >= band.around[0] && share < band.around[1]) add(band.reward);
    }
    // These bands include both ends, unlike those above, and pay only if the boss was destroyed.
    for (const BossRankRewardCfg& band : rows<BossRankRewardCfg>()) {
        if (boss.hp == 0 && hunter.rank >= band.rank[0] && hunter.rank <= band.rank[1]) add(band.reward);
    }
    return spoils;
}

// Reads the hit points as the event left them, so it must run before the boss appears again.
void thank(World& world, const Boss& boss, const RankData& place) {
    IdAmounts goods;
    for (const auto& [id, count] : spoilsOf(boss, place)) goods.push_back({id, count});
    sendPrize(world, "世界BOSS奖励",
              join("你对世界BOSS造成", place.value1, "点伤害，占总血量的", rateToPercent(shareOf(boss, place)),
                   "%，排名第", place.rank, "。", boss.hp == 0 ? "" : "BOSS未被击毁，本次没有排名奖励。"),
              goods);
}

// Declared ahead because the calls form a circle: awaitNext starts begin, which runs watch, which
// leads to end, which calls awaitNext.
void begin(Worlds& worlds, World& clock, double share, Int32 seconds);

/// A run through which everybody has slept is over.
void awaitNext(Worlds& worlds, World& clock) {
    // The schedule is asked again when the timer fires, since the run may be partly or wholly over
    // by then. A late start gets only the seconds that are left, though the boss has its full hit
    // points.
    clock.after("bossEvent", nextTimeOf(GreatEvent::Boss, &EventRun::begin, now()) - now(), [&worlds, &clock] {
        const EventRun run = runOf(GreatEvent::Boss);
        run.isOn() ? begin(worlds, clock, 1, static_cast<Int32>(run.end - now())) : awaitNext(worlds, clock);
    });
}

/// It comes back stronger if it was destroyed, and weaker if it has escaped on two of its days running.
void end(Worlds& worlds) {
    Boss& boss = worlds.shared<Boss>();
    // The blow that destroys the boss, the clock and a cue can all lead here. Taking the time out
    // first lets only the first call hand out prizes and change the strength.
    if (std::exchange(boss.endsAt, 0) == 0) return;
    // Fleets still at sea are dropped without shooting.
    boss.fleets.clear();
    const auto ranking = rankingOf(worlds);
    for (World* world : worlds.all()) {
        // Stops both a pending arrival and a pending repeat of the attack, since they share this
        // name.
        world->cancel("bossAttack");
        if (std::exchange(world->state<Hunter>().attacksByItself, false)) world->push(WorldBossAutoFightRsp{0});
        if (!runningActivity(*world, ACTIVITY_WORLDBOSS_ID)) continue;
        endActivity(*world, ACTIVITY_WORLDBOSS_ID);
        if (const RankData* own = findBy(ranking, &RankData::id, world->roleId)) thank(*world, boss, *own);
    }
    // After one escape the strength stays, after the second it falls by 1, after the third it
    // stays again, after the fourth it falls. Destroying the boss raises it by 1 and starts the
    // count anew. The clamp keeps it among the rows of the table.
    boss.escapes = boss.hp == 0 ? 0 : boss.escapes + 1;
    const int change = boss.hp == 0 ? 1 : boss.escapes % 2 == 0 ? -1 : 0;
    boss.strength = std::clamp(boss.strength + change, 1, largest(&BossShuXingCfg::id));
    // Before the first login no world can keep the appointment; the login handler then makes it.
    if (!boss.clock) return;
    // An end that comes through arrive or a cue finds the next look still pending.
    boss.clock->cancel("bossWatch");
    awaitNext(worlds, *boss.clock);
}

/// Neighbours come and go for as long as the event runs.
void watch(Worlds& worlds) {
    // Landing comes before the test, so that shots already due still count when the time has run
    // out. Each call books the next one until the event ends.
    Boss& boss = worlds.shared<Boss>();
    land(worlds);
    if (boss.hp == 0 || !boss.isThere()) return end(worlds);
    const auto isAtSea = [&](Int64 roleId) { return findBy(boss.fleets, &Fleet::roleId, roleId) != nullptr; };
    const auto random = [&](int low, int high) { return std::uniform_int_distribution(low, high)(boss.dice); };
    // Accounts' fleets count towards FLEETS too, so neighbours only fill what is left. A neighbour
    // has one fleet at sea at a time; the search ends because HUNTERS is larger than FLEETS.
    while (boss.fleets.size() < FLEETS) {
        const Neighbour& neighbour = worlds.neighbours[static_cast<std::size_t>(random(0, HUNTERS - 1))];
        if (isAtSea(neighbour.roleId)) continue;
        // With 6000000 hit points in total, a shot has a base of 10000 and does between 5000 and
        // 15000.
        setOut(worlds, {.roleId = neighbour.roleId,
                        .start = neighbour.position,
                        .arrival = now() + random(1, SAILING_SECONDS),
                        .damage = boss.total / HITS_TO_DESTROY_IT * random(50, 150) / 100});
    }
    boss.clock->after("bossWatch", WATCH_SECONDS, [&worlds] { watch(worlds); });
}

void begin(Worlds& worlds, World& clock, double share, Int32 seconds) {
    Boss& boss = worlds.shared<Boss>();
    // A cue may start the event ahead of its time; the appointment on the old clock must not start
    // it a second time.
    if (boss.clock) boss.clock->cancel("bossEvent");
    boss.clock = &clock;
    // This must precede the loop, because the activity's begin handler in serveBoss asks isThere.
    boss.appear(worlds, share, seconds);
    for (World* world : worlds.all()) {
        world->state<Hunter>().battleId = 0;
        startActivity(*world, ACTIVITY_WORLDBOSS_ID);
    }
    tellWatchers(worlds, lookOf(boss));
    watch(worlds);
}

// What a cue may say; without fields it starts a full event. With runs false the other two are
// ignored.
struct EventCue {
    bool runs = true;
    Int32 seconds = EVENT_SECONDS;
    double left = 1;  // the share of its hit points
    FIELDS(runs, seconds, left)
};

/// What is left of his fleet will do that much to the boss, which shoots back like ten of its kind. Nobody is lost for
/// good.
Int64 fight(World& world, Hunter& hunter) {
    Army fleet = armyOf(world, leftOf(hunter.formation.unitList, world), hunter.formation.generalUnitList,
                        static_cast<int>(hunter.formation.shipIndex));
    Army boss = partyOf(world.worlds, world.worlds.neighbours.front()).army;
    boss.leader.name = "世界BOSS";
    boss.strength = 10;
    // The power is that of the fleet as it sets out, taken before the battle. The battle serves
    // for the replay only; its outcome doesn't enter into the damage.
    const Int64 power = powerOf(fleet.stacks);
    hunter.battleId = keepReplay(world.worlds, fightOut(world, fleet, boss));
    int levels = 0;
    for (const auto& [tactic, level] : hunter.tactics) levels += level;
    // Each level of any tactic adds a twentieth: a power of 1000, a roll of 5 and 4 levels in all
    // give 1000 * 5 * 24 / 20 = 6000.
    return power * world.random(4, 6) * (20 + levels) / 20;
}

void attack(World& world);

/// Until there is nobody left to send.
void attackAgain(World& world) {
    Hunter& hunter = world.state<Hunter>();
    // It may have been switched off in the second since the last arrival.
    if (!hunter.attacksByItself) return;
    if (!leftOf(hunter.formation.unitList, world).empty()) return attack(world);
    hunter.attacksByItself = false;
    world.push(WorldBossAutoFightRsp{0});
}

/// Whoever attacks by itself sets out again.
void arrive(World& world) {
    Boss& boss = bossOf(world);
    Hunter& hunter = world.state<Hunter>();
    hunter.readyAt = 0;
    // After speedUp the fleet would still be at sea, so it is made due now. If watch has already
    // landed it, there is nothing to find.
    if (Fleet* fleet = findBy(boss.fleets, &Fleet::roleId, world.roleId)) fleet->arrival = now();
    land(world.worlds);
    if (boss.hp == 0) return end(world.worlds);
    // It uses the same timer name as the voyage, so end cancels this one as well.
    if (hunter.attacksByItself) world.after("bossAttack", 1, [&world] { attackAgain(world); });
}

void attack(World& world) {
    activityOf(world, ACTIVITY_WORLDBOSS_ID);
    Hunter& hunter = world.state<Hunter>();
    require(hunter.readyAt <= now(), Refusal::CONDITION_UNMET);
    require(!leftOf(hunter.formation.unitList, world).empty(), Refusal::UNITS_SHORT);
    // The damage is settled at departure and travels with the fleet, so changes to formation or
    // tactics on the way affect only the next attack.
    const Int64 damage = fight(world, hunter);
    hunter.readyAt = now() + SAILING_SECONDS;
    world.push(WorldBossFightNotify{SAILING_SECONDS, hunter.battleId});
    setOut(world.worlds, {.roleId = world.roleId,
                          .start = static_cast<UInt32>(world.role.zuoBiao),
                          .arrival = hunter.readyAt,
                          .damage = damage});
    world.after("bossAttack", SAILING_SECONDS, [&world] { arrive(world); });
}

WorldBossInfoRsp showStanding(const WorldBossInfoReq&, World& world) {
    Hunter& hunter = world.state<Hunter>();
    // From now on tellRanks sends news to this world, until WorldBossCloseModReq.
    hunter.isLooking = true;
    const auto ranking = rankingOf(world.worlds);
    const RankData* own = findBy(ranking, &RankData::id, world.roleId);
    // With fewer than three in the ranking it takes them all.
    return {.topList = {ranking.begin(), ranking.begin() + std::min<std::ptrdiff_t>(3, std::ssize(ranking))},
            .myRank = static_cast<UInt16>(own ? own->rank : 0),
            .myHurt = own ? own->value1 : 0,
            .autoFight = hunter.attacksByItself,
            .time = static_cast<UInt16>(std::ceil(std::max(hunter.readyAt - now(), 0.0))),
            .btId = hunter.battleId};
}

WorldBossTechLvRsp train(const WorldBossTechLvReq& request, World& world) {
    Int32& level = world.state<Hunter>().tactics[request.id];
    const auto& next = found(row<BossZhanShuCfg>(BossZhanShuCfg::keyOf(request.id, level + 1)), Refusal::TOP_LEVEL);
    // The price is paid before the roll, so a failed attempt costs as much. The chance is in
    // 1/10000: 2500 succeeds about one time in four.
    world.pay(next.rescost[0], next.rescost[1]);
    const bool succeeds = world.random(1, 10000) <= next.chenggong;
    if (succeeds) ++level;
    return {request.id, level, succeeds};
}

WorldBossTechInfoRsp listTactics(const WorldBossTechInfoReq&, World& world) {
    WorldBossTechInfoRsp reply;
    for (const auto& [tactic, level] : world.state<Hunter>().tactics) reply.techList.push_back({tactic, level});
    return reply;
}

void speedUp(World& world) {
    activityOf(world, ACTIVITY_WORLDBOSS_ID);
    require(world.state<Hunter>().readyAt > now(), Refusal::CONDITION_UNMET);
    world.pay(ITEM_GOLD, rows<CommonCfg>().front().boss_price);
    // Otherwise the timer of the voyage would call arrive a second time.
    world.cancel("bossAttack");
    arrive(world);
}

}  // namespace

void serveBoss(Worlds& worlds) {
    addActivity(worlds, {.id = ACTIVITY_WORLDBOSS_ID,
                         .begin = [](Activity& event, World& world) { event.runs = bossOf(world).isThere(); }});
    // The first account to log in becomes the clock: it takes up a run that is already on or waits
    // for the next. Later logins change nothing.
    worlds.onLogin([](World& world) {
        Boss& boss = bossOf(world);
        if (boss.clock) return;
        boss.clock = &world;
        boss.isThere() ? watch(world.worlds) : awaitNext(world.worlds, world);
    });
    worlds.answer<WorldBossInfoReq>(showStanding);
    worlds.answer<WorldBossAutoFightReq>([](const WorldBossAutoFightReq& request, World& world) {
        Hunter& hunter = world.state<Hunter>();
        hunter.attacksByItself = request.state != 0;
        // With a fleet still at sea, arrive goes on with the attacks. The call may switch the flag
        // off again if no units are left, so the answer reads it afterwards.
        if (hunter.readyAt <= now() && !hunter.formation.unitList.empty()) attackAgain(world);
        return WorldBossAutoFightRsp{static_cast<Int16>(hunter.attacksByItself)};
    });
    worlds.answer<WorldBossAccReq>([](auto&, World& world) {
        speedUp(world);
        return WorldBossAccRsp{};
    });
    worlds.answer<WorldBossFightReq>([](auto&, World& world) { attack(world); });
    worlds.answer<WorldBossTechInfoReq>(listTactics);
    worlds.answer<WorldBossTechLvReq>(train);
    worlds.answer<WorldBossRankReq>([](auto&, World& world) { return WorldBossRankRsp{rankingOf(world.worlds), {}}; });
    worlds.answer<WorldBossFormationReq>(
        [](auto&, World& world) { return WorldBossFormationRsp{world.state<Hunter>().formation}; });
    worlds.answer<WorldBossFormationSetReq>([](const WorldBossFormationSetReq& request, World& world) {
        const WeaponFormation& wanted = request.formationInfo;
        armyOf(world, wanted.unitList, wanted.generalUnitList, static_cast<int>(wanted.shipIndex));  // or a refusal
        world.state<Hunter>().formation = wanted;
        return WorldBossFormationSetRsp{wanted};
    });
    worlds.answer<WorldBossCloseModReq>([](auto&, World& world) { world.state<Hunter>().isLooking = false; });
    worlds.answer<WorldBossTroopReq>([](auto&, World& world) {
        WorldBossTroopRsp reply;
        for (const Fleet& fleet : bossOf(world).fleets) reply.troopList.push_back(marchOf(fleet));
        return reply;
    });
    worlds.onDeed([](const Deed& deed, World& world) {
        if (deed.kind == Deed::Kind::ReachMap && bossOf(world).isThere()) world.push(lookOf(bossOf(world)));
    });
    worlds.onCue<EventCue>("boss", [](const EventCue& cue, World& world) {
        cue.runs ? begin(world.worlds, world, cue.left, cue.seconds) : end(world.worlds);
    });
}

}  // namespace ovri
