// The world boss: a fortress at sea that all accounts and neighbours attack together while its event runs.

#include "engine/format.h"
#include "ovri/data/BossTables.h"
#include "ovri/data/RoleTables.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"
#include "standin/features/activities.h"
#include "standin/features/features.h"
#include "standin/features/mail.h"
#include "standin/features/raids.h"
#include "standin/features/sea.h"

namespace ovri {
namespace {

using namespace GameDef;

constexpr Int32 EVENT_SECONDS = 45 * MINUTE;
constexpr UInt16 SAILING_SECONDS = 30;
constexpr int SALVO_SECONDS = 4, SALVO = 3;  // hits of the neighbours
constexpr UInt32 LANDING = WORLD_BOSS_POS - 1;
constexpr int FIGHTING = 2;
/// Each is destroyed when so much of the hit points is left. The second is the body.
constexpr std::pair<int, double> PARTS[] = {{1, 0.8}, {3, 0.6}, {4, 0.4}, {6, 0.2}, {2, 0}};

struct Boss {
    explicit Boss(Worlds&) {}

    double hpShare() const { return static_cast<double>(hp) / static_cast<double>(total); }

    int strength = 1;  // the row of its table
    Int64 total = 1, hp = 0;
    double endsAt = 0;
    std::map<Int64, Int64> damage;  // by role
};

/// An account's part in it.
struct Hunter {
    WeaponFormation formation;
    std::map<Int32, Int32> tactics;
    double readyAt = 0;
    bool attacksByItself = false;
    Int64 battleId = 0;
    Int64 coming = 0;  // damage that is still at sea
};

Boss& bossOf(World& world) {
    return world.worlds.shared<Boss>();
}

bool isDestroyed(const Boss& boss, double below) {
    return boss.hpShare() <= below;
}

WorldBossMapInfoNotify lookOf(const Boss& boss) {
    WorldBossMapInfoNotify look{.curHp = boss.hp,
                                .maxHp = boss.total,
                                .remainTime = static_cast<UInt32>(std::max(boss.endsAt - now(), 0.0)),
                                .actState = FIGHTING};
    Int16* const states[] = {&look.state1, &look.state2, &look.state3, &look.state4, &look.state5, &look.state6};
    for (const auto& [part, below] : PARTS) *states[part - 1] = isDestroyed(boss, below);
    return look;
}

std::vector<RankData> rankingOf(Worlds& worlds) {
    std::vector<RankData> ranking;
    for (const auto& [roleId, damage] : worlds.shared<Boss>().damage) {
        const auto player = worlds.player(roleId);
        if (player) ranking.push_back({roleId, player->name, player->level, player->power, 0, damage});
    }
    std::ranges::stable_sort(ranking, std::greater<>(), &RankData::value1);
    for (UInt32 rank = 0; RankData & place : ranking) place.rank = ++rank;
    return ranking;
}

void tellRanks(World& world) {
    const auto ranking = rankingOf(world.worlds);
    WorldBossRankNotity news;
    for (const RankData& place : ranking) {
        if (place.rank <= 3 || place.id == world.roleId) news.rankList.push_back(place);
    }
    world.push(news);
}

void hit(World& clock, const std::vector<std::pair<Int64, Int64>>& hits) {
    Boss& boss = bossOf(clock);
    WorldBossHurtNotify news;
    for (const auto& [roleId, damage] : hits) {
        const double before = boss.hpShare();
        boss.hp = std::max<Int64>(boss.hp - damage, 0);
        boss.damage[roleId] += damage;
        news.hurtList.push_back({roleId, boss.hp, damage});
        for (const auto& [part, below] : PARTS) {
            if (before > below && isDestroyed(boss, below))
                tellWatchers(clock.worlds, WorldBossMapStateNotify{static_cast<Int16>(part), 1});
        }
    }
    tellWatchers(clock.worlds, news);
    tellRanks(clock);
}

IdAmounts spoilsOf(const Boss& boss, Int64 damage, UInt32 rank) {
    IdAmounts spoils;
    const auto add = [&](const IdAmounts& goods) { spoils.insert(spoils.end(), goods.begin(), goods.end()); };
    const auto percent = static_cast<Int64>(100.0 * static_cast<double>(damage) / static_cast<double>(boss.total));
    for (const BloodRewardCfg& band : rows<BloodRewardCfg>()) {
        if (percent >= band.around[0] && percent < band.around[1]) add(band.reward);
    }
    for (const BossRankRewardCfg& band : rows<BossRankRewardCfg>()) {
        if (boss.hp == 0 && rank >= band.rank[0] && rank <= band.rank[1]) add(band.reward);
    }
    return spoils;
}

void end(World& world) {
    const Boss& boss = bossOf(world);
    world.cancel("bossSalvo");
    world.cancel("bossEnd");
    world.cancel("bossAttack");
    endActivity(world, ACTIVITY_WORLDBOSS_ID);
    const auto ranking = rankingOf(world.worlds);
    if (const RankData* own = findBy(ranking, &RankData::id, world.roleId)) {
        MailInfo mail{.title = "世界首领奖励",
                      .content = join("你对世界首领造成", own->value1, "点伤害，排名第", own->rank, "。")};
        for (const auto& [id, count] : spoilsOf(boss, own->value1, own->rank))
            mail.rewardList.push_back({static_cast<Int32>(id), static_cast<Int32>(count)});
        sendMail(world, std::move(mail));
    }
}

/// The neighbours' shells, for as long as the event runs.
void fireSalvo(World& clock) {
    if (bossOf(clock).hp == 0) return end(clock);
    std::vector<std::pair<Int64, Int64>> hits;
    for (int shot = 0; shot < SALVO; ++shot) {
        const Neighbour& neighbour = clock.worlds.neighbours[clock.random(0, 15)];
        hits.emplace_back(neighbour.roleId, neighbour.power / 50 * clock.random(1, 3));
    }
    hit(clock, hits);
    clock.after("bossSalvo", SALVO_SECONDS, [&clock] { fireSalvo(clock); });
}

struct EventCue {
    bool runs = true;
    Int32 seconds = EVENT_SECONDS;
    double left = 1;  // the share of its hit points
    FIELDS(runs, seconds, left)
};

void begin(const EventCue& cue, World& world) {
    if (!cue.runs) return end(world);
    Boss& boss = bossOf(world);
    const BossShuXingCfg& row = found(ovri::row<BossShuXingCfg>(boss.strength));
    boss.total = row.Allblood;
    boss.hp = static_cast<Int64>(static_cast<double>(row.Allblood) * cue.left);
    boss.endsAt = now() + cue.seconds;
    boss.damage.clear();
    startActivity(world, ACTIVITY_WORLDBOSS_ID);
    tellWatchers(world.worlds, lookOf(boss));
    world.after("bossEnd", cue.seconds, [&world] { end(world); });
    fireSalvo(world);
}

/// What his fleet will do to the boss, which shoots back like ten of its kind. Nobody is lost for good.
Int64 fight(World& world, Hunter& hunter) {
    Army fleet = armyOf(world, hunter.formation.unitList, hunter.formation.generalUnitList,
                        static_cast<int>(hunter.formation.shipIndex));
    Army boss = partyOf(world.worlds, world.worlds.neighbours.front()).army;
    boss.leader.name = "世界首领";
    boss.strength = 10;
    const Int64 power = powerOf(fleet.stacks);
    hunter.battleId = keepReplay(world.worlds, fightOut(world, fleet, boss));
    int levels = 0;
    for (const auto& [tactic, level] : hunter.tactics) levels += level;
    return power * world.random(4, 6) * (20 + levels) / 20;
}

void land(World& world) {
    Hunter& hunter = world.state<Hunter>();
    world.push(WorldBossTroopNotify{{{.playerId = world.roleId}}});
    hit(world, {{world.roleId, std::exchange(hunter.coming, 0)}});
    hunter.readyAt = 0;
    if (bossOf(world).hp == 0) return end(world);
}

void attack(World& world) {
    activityOf(world, ACTIVITY_WORLDBOSS_ID);
    Hunter& hunter = world.state<Hunter>();
    require(hunter.readyAt <= now(), Refusal::CONDITION_UNMET);
    hunter.coming = fight(world, hunter);
    hunter.readyAt = now() + SAILING_SECONDS;
    world.push(WorldBossFightNotify{SAILING_SECONDS, hunter.battleId});
    world.push(WorldBossTroopNotify{{{.playerId = world.roleId,
                                      .startPos = static_cast<UInt32>(world.role.zuoBiao),
                                      .targetPos = LANDING,
                                      .totalTime = SAILING_SECONDS,
                                      .remainTime = SAILING_SECONDS}}});
    world.after("bossAttack", SAILING_SECONDS, [&world] {
        land(world);
        if (world.state<Hunter>().attacksByItself && bossOf(world).hp > 0) attack(world);
    });
}

WorldBossInfoRsp showStanding(const WorldBossInfoReq&, World& world) {
    const Hunter& hunter = world.state<Hunter>();
    const auto ranking = rankingOf(world.worlds);
    const RankData* own = findBy(ranking, &RankData::id, world.roleId);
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
    require(world.state<Hunter>().readyAt > now(), Refusal::CONDITION_UNMET);
    world.pay(ITEM_GOLD, rows<CommonCfg>().front().boss_price);
    world.cancel("bossAttack");
    land(world);
}

}  // namespace

void serveBoss(Worlds& worlds) {
    worlds.answer<WorldBossInfoReq>(showStanding);
    worlds.answer<WorldBossAutoFightReq>([](const WorldBossAutoFightReq& request, World& world) {
        Hunter& hunter = world.state<Hunter>();
        hunter.attacksByItself = request.state != 0;
        if (hunter.attacksByItself && hunter.readyAt <= now() && !hunter.formation.unitList.empty()) attack(world);
        return WorldBossAutoFightRsp{request.state};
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
    worlds.answer<WorldBossTroopReq>([](auto&, World&) { return WorldBossTroopRsp{}; });
    worlds.onDeed([](const Deed& deed, World& world) {
        if (deed.kind == Deed::Kind::ReachMap && bossOf(world).endsAt > now()) world.push(lookOf(bossOf(world)));
    });
    worlds.onCue<EventCue>("boss", begin);
}

}  // namespace ovri
