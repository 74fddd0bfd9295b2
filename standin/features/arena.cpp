/*
 * Runs a ladder on which accounts and neighbours fight for places. The Ladder with its reports is
 * shared between the worlds, while a Contender holds one account's attempts, score, cooldown and
 * saved army. Handlers reach it through contenderOf(), which enrols the account at its first visit
 * and starts a new day's count, so ranks are to be read after it. A fight goes from challenge() to
 * duel(), which writes the report and swaps the places; challenge() then adds cooldown, streak and
 * prize. The players' own lists hold only the ids of reports.
 */
#include "standin/features/arena.h"

#include "engine/format.h"
#include "ovri/data/ArenaTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/RoleTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/data/VipTables.h"
#include "ovri/net/Proto/Arena.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"
#include "standin/features/bag.h"
#include "standin/features/chat.h"
#include "standin/features/features.h"
#include "standin/features/formations.h"
#include "standin/features/legion.h"
#include "standin/features/raids.h"
#include "standin/features/troopTasks.h"

namespace ovri {
namespace {

enum : UInt32 {
    NO_FORMATION = 12302,
    NO_ATTEMPTS,
    COOLING_DOWN,
    SCORE_SHORT = 12307,
    NO_REPORT = 12309,
    NO_COOLDOWN = 12311
};
enum : Int16 { CLAIMABLE, CLAIMED, NO_REWARD };
constexpr Int32 TOP_TEN = 10;

const JJCTongYongCfg& settings() {
    return rows<JJCTongYongCfg>().front();
}

// Starts with the neighbours in their given order, and enrol() appends the accounts. A rank is the
// index in roleIds plus one, so a role may stand there only once.
struct Ladder {
    explicit Ladder(Worlds& worlds) {
        for (const Neighbour& player : worlds.neighbours) roleIds.push_back(player.roleId);
    }

    // A role that is not on the ladder gets the size plus one, which is no valid place to index
    // with.
    Int32 rankOf(Int64 roleId) const {
        return static_cast<Int32>(std::ranges::find(roleIds, roleId) - roleIds.begin()) + 1;
    }

    std::vector<Int64> roleIds;
    std::vector<ArenaReportDetail> reports;  // of all fights; an id is the place in here, from 1
    std::vector<Int64> topReports;
};

/// An account's part in the arena.
struct Contender {
    bool joined = false;
    // Start of the day for which the attempts were last renewed. 0 until the first visit, by which
    // contenderOf() knows that no daily prize is due.
    double day = 0;
    ArenaInfoRsp info{.rankReward = NO_REWARD};
    double readyAt = 0;
    WeaponFormation formation;
    Army army;  // a copy, made when the formation is saved
    bool lookedAfter = false;
    std::map<Int64, bool> reports;  // whether each has been read
};

// An account fights with the army copied at its last saving. The state is read directly and not
// through contenderOf(), since enrol() already has duels fought before it is done.
Army armyInArena(Worlds& worlds, const Neighbour& player) {
    World* world = worlds.worldOf(player.roleId);
    return world ? world->state<Contender>().army : partyOf(worlds, player).army;
}

/// The winner takes the better of the two places. The accounts among them get the report.
FightResV2 duel(World& dice, Int64 challengerId, Int64 holderId, Int32 time) {
    Worlds& worlds = dice.worlds;
    Ladder& ladder = worlds.shared<Ladder>();
    const Neighbour challenger = *worlds.player(challengerId), holder = *worlds.player(holderId);
    const Army attack = armyInArena(worlds, challenger), defence = armyInArena(worlds, holder);
    // The fight works on these copies, so the report can show both armies as they were before it.
    Army attackers = attack, defenders = defence;
    const FightResV2 record = fightOut(dice, attackers, defenders);
    const auto legionName = [&](Int64 id) { return legionOf(worlds, id) ? legionOf(worlds, id)->name : ""; };
    // The position of the new report counted from 1: after seven reports it is 8. Entries must
    // therefore never be removed or reordered.
    const Int64 id = std::ssize(ladder.reports) + 1;
    ladder.reports.push_back({.id = id,
                              .atkerId = challengerId,
                              .atkerName = challenger.name,
                              .atkerHeadId = challenger.head,
                              .atkerLv = challenger.level,
                              .atkerJTName = legionName(challengerId),
                              .atkerLoseList = record.atkerLoseUnit,
                              .defId = holderId,
                              .defName = holder.name,
                              .defHeadId = holder.head,
                              .defLv = holder.level,
                              .defJTName = legionName(holderId),
                              .defLoseList = record.beatkerLoseUnit,
                              .result = record.result,
                              .challengeTime = time,
                              .battleId = keepReplay(worlds, record),
                              .powerTtl = powerOf(attack.stacks) + powerOf(defence.stacks),
                              .atkList = attack.stacks,
                              .defList = defence.stacks,
                              .atkVipLv = static_cast<Int16>(challenger.vip),
                              .defVipLv = static_cast<Int16>(holder.vip),
                              .atkGeneral = attack.leader.generals,
                              .defGeneral = defence.leader.generals});
    for (const Int64 roleId : {challengerId, holderId}) {
        if (World* world = worlds.worldOf(roleId)) world->state<Contender>().reports[id] = false;
    }
    // Both have to be on the ladder, as the ranks index it below. They are taken before the swap,
    // so a fight for place 8 is public whoever wins.
    const Int32 from = ladder.rankOf(challengerId), to = ladder.rankOf(holderId);
    if (to <= TOP_TEN) ladder.topReports.push_back(id);
    // If rank 15 beats rank 8, the two change places and nobody in between moves. If rank 8 beats
    // rank 15, all stays as it is.
    if (record.result == 1 && to < from) std::swap(ladder.roleIds[from - 1], ladder.roleIds[to - 1]);
    return record;
}

/// The best six stacks of all units that the account owns, at home or at sea.
std::vector<WeaponUnit> bestStacks(World& world) {
    constexpr std::size_t SLOTS = 6;
    std::map<UInt32, UInt32> owned;
    for (const auto& [id, amount] : world.units) owned[id] += amount;
    for (const Troop& troop : troopsAway(world)) {
        for (const WeaponUnit& stack : troop.party.army.stacks) owned[stack.id] += stack.amount;
    }
    std::vector<std::pair<UInt32, UInt32>> kinds(owned.begin(), owned.end());
    sortBy(kinds, descending([](const auto& kind) { return found(row<WuQiCfg>(kind.first)).zhanli; }));
    std::vector<WeaponUnit> stacks;
    for (auto [id, left] : kinds) {
        // Cuts a type into stacks of at most daiBing. If that is 100, then 250 units of the
        // strongest type make 100, 100 and 50, and three slots remain for the next types.
        for (; left > 0 && stacks.size() < SLOTS; left -= stacks.back().amount)
            stacks.push_back({static_cast<Int16>(stacks.size() + 1), id, std::min<UInt32>(left, world.role.daiBing)});
    }
    return stacks;
}

/// A veteran has been here before, with the best that he has. Anybody else begins at the bottom.
void enrol(World& world, Contender& own) {
    std::vector<Int64>& ladder = arenaLadder(world.worlds);
    own.joined = true;
    own.army = defenceOf(world);
    if (world.isVeteran) {
        const std::vector<WeaponUnit> best = bestStacks(world);
        own.army = armyOf(world, best, own.army.leader.generals, 0, best);
    }
    own.formation = {.id = 1, .unitList = own.army.stacks, .generalUnitList = own.army.leader.generals};
    ladder.push_back(world.roleId);
    if (!world.isVeteran) return;

    constexpr Int64 SCORE = 760, PLACES_ABOVE_THE_LAST = 6;
    const auto time = static_cast<Int32>(wholeSeconds());
    // Taken after the push_back, which may move the storage. With 20 others on the ladder this is
    // index 14: the rotation puts the veteran at rank 15 and six others behind him. At least seven
    // others are needed, or there is nobody above him.
    const auto place = ladder.end() - 1 - PLACES_ABOVE_THE_LAST;
    std::rotate(place, ladder.end() - 1, ladder.end());
    const Int64 above = place[-1], below = place[1];
    // Earlier fights in order of time, as their ids rise with it. Ranks 5 and 2 begin, which gives
    // the public list an entry. The opponents were picked beforehand, because a win changes the
    // order.
    duel(world, ladder[4], ladder[1], time - 9 * HOUR);
    duel(world, below, world.roleId, time - 5 * HOUR);
    duel(world, world.roleId, above, time - 2 * HOUR);
    own.info.score = SCORE;
    // One day back, so that contenderOf() finds a new day right after this and makes a prize for
    // his rank claimable.
    own.day = getZeroTime(now()) - DAY;
}

// Enrols before it compares the days, since enrol() may set the day. On a new day, attempts left
// over or bought lapse, and an unclaimed prize gives way to the new one. That one goes by the rank
// at the day's first visit, not at midnight.
Contender& contenderOf(World& world) {
    Contender& own = world.state<Contender>();
    if (!own.joined) enrol(world, own);
    if (const double last = std::exchange(own.day, getZeroTime(now())); last != own.day) {
        own.info.times = own.info.ttlTimes = static_cast<Int16>(settings().free);
        own.info.lastRank = last > 0 ? world.worlds.shared<Ladder>().rankOf(world.roleId) : 0;
        own.info.rankReward = last > 0 ? CLAIMABLE : NO_REWARD;
    }
    return own;
}

void givePrize(World& world, const IdAmounts& goods) {
    for (const auto [id, amount] : goods) {
        if (id == ITEM_ARENA_SCORE) {
            contenderOf(world).info.score += amount;
        } else {
            world.give(id, amount);
        }
    }
}

// Rounded up, so 0.2 seconds left still count as 1, and 0 means that it is over.
Int64 cooldownOf(const Contender& own) {
    return std::max<Int64>(std::ceil(own.readyAt - now()), 0);
}

/// The first three, three just above the player, and he himself.
ArenaInfoRsp tellInfo(const ArenaInfoReq&, World& world) {
    constexpr Int32 LEADERS = 3, SHOWN = 7;
    const Contender& own = contenderOf(world);
    const Ladder& ladder = world.worlds.shared<Ladder>();
    ArenaInfoRsp info = own.info;
    info.cdTime = cooldownOf(own);
    const Int32 skipped = std::max(ladder.rankOf(world.roleId) - SHOWN, 0);
    for (Int32 line = 1; line <= SHOWN; ++line) {
        const Int32 rank = line > LEADERS ? line + skipped : line;
        const Neighbour player = *world.worlds.player(ladder.roleIds[rank - 1]);
        info.arenaRank.push_back({player.roleId, rank, player.name, player.level, player.power});
    }
    return info;
}

ArenaFormationSettingRsp saveFormation(const ArenaFormationSettingReq& request, World& world) {
    Contender& own = contenderOf(world);
    const WeaponFormation& formation = request.formationInfo;
    // armyOf() also gets the units of the formation saved before, so own.formation may be replaced
    // only afterwards.
    own.army = armyOf(world, formation.unitList, formation.generalUnitList, static_cast<int>(formation.shipIndex),
                      own.formation.unitList);
    own.formation = formation;
    own.lookedAfter = true;
    return {formation, 1};
}

IdAmounts prizeOf(bool won, Int32 streak) {
    IdAmounts prize = won ? settings().win : settings().lose;
    for (const JJClianshengCfg& band : rows<JJClianshengCfg>()) {
        if (streak < band.win_num[0] || streak > band.win_num[1]) continue;
        for (const auto [id, amount] : band.award) {
            // Raises only goods that the base prize has already, and drops a band's other ids. A
            // base of 10 and a band with 5 of the same id give 15.
            for (IdAmount& each : prize) each[1] += each[0] == id ? amount : 0;
        }
    }
    return prize;
}

FightResV2 challenge(const ArenaChallengeReq& request, World& world) {
    Contender& own = contenderOf(world);
    Ladder& ladder = world.worlds.shared<Ladder>();
    // The checks come before the duel, which changes the ladder at once. The rank is looked up
    // now, so its holder may be another than the player last saw.
    require(request.rank >= 1 && request.rank <= std::ssize(ladder.roleIds));
    const Int64 holder = ladder.roleIds[request.rank - 1];
    require(holder != world.roleId);
    require(!own.army.stacks.empty(), NO_FORMATION);
    require(own.info.times > 0, NO_ATTEMPTS);
    require(cooldownOf(own) == 0, COOLING_DOWN);

    FightResV2 record = duel(world, world.roleId, holder, static_cast<Int32>(wholeSeconds()));
    // Clears the losses in the reply only; the report that duel() has stored keeps them.
    record.atkerLoseUnit = record.beatkerLoseUnit = {};  // whatever was beaten comes back
    const bool won = record.result == 1;
    spendBuffs(world, Occasion::Battle);
    --own.info.times;
    own.readyAt = now() + settings().time;
    // Raised before prizeOf() is asked, so this win counts towards its own bonus.
    own.info.streak = won ? own.info.streak + 1 : 0;
    const IdAmounts prize = prizeOf(won, own.info.streak);
    givePrize(world, prize);
    for (const auto [id, amount] : prize)
        record.fightReward.itemList.push_back({static_cast<Int32>(id), static_cast<Int32>(amount)});
    record.fightReward.star = won ? 3 : 0;
    record.fightReward.oldLvExp = {world.role.dengJi, static_cast<UInt64>(world.role.jingYan)};
    // The report that duel() has added is still the last one. It lacks the prize, which was not
    // known then; reportFor() shows it to the attacker only.
    ladder.reports.back().itemList = record.fightReward.itemList;
    // Only the exact length is announced: a notice for 5 comes at the fifth win in a row, not at
    // the sixth.
    for (const auto [streak, notice] : settings().gonggao_1) {
        if (own.info.streak == streak)
            announceInChat(world.worlds, join(notice, "#", world.roleId, "#", world.role.jueSeMing));
    }
    if (won && request.rank == 1) {
        announceInChat(world.worlds, join(settings().gonggao_2, "#", world.roleId, "#", world.role.jueSeMing, "#",
                                          holder, "#", record.beatkerInfo.name));
    }
    return record;
}

ArenaBuyTimesRsp buyAttempt(const ArenaBuyTimesReq&, World& world) {
    ArenaInfoRsp& info = contenderOf(world).info;
    // The total less the free attempts is what was bought today. With 5 free and a total of 7 that
    // is 2, so a limit of 3 allows one more.
    require(info.ttlTimes - settings().free < found(row<VIPdengjiCfg>(world.role.vip)).Gongneng_5,
            Refusal::USED_UP_TODAY);
    world.pay(GameDef::ITEM_GOLD, settings().priceOfAttempt(info.ttlTimes));
    ++info.times;
    return {++info.ttlTimes};
}

ArenaCleanCdTimeRsp clearCooldown(const ArenaCleanCdTimeReq&, World& world) {
    Contender& own = contenderOf(world);
    require(cooldownOf(own) > 0, NO_COOLDOWN);
    world.pay(GameDef::ITEM_GOLD, getMinutes(own.readyAt - now()) * rows<CommonCfg>().front().lengque_jinBi);
    own.readyAt = 0;
    return {};
}

// The prize goes by lastRank, so today's fights don't change it. A rank outside the bands gets
// nothing, but is marked as claimed too.
ArenaRankRewardRsp claimReward(const ArenaRankRewardReq&, World& world) {
    ArenaInfoRsp& info = contenderOf(world).info;
    require(info.rankReward == CLAIMABLE, info.rankReward == CLAIMED ? Refusal::ALREADY_CLAIMED : Refusal::NOT_EARNED);
    info.rankReward = CLAIMED;
    for (const JJCJiangLiCfg& band : rows<JJCJiangLiCfg>()) {
        if (band.rank[0] <= info.lastRank && info.lastRank <= band.rank[1]) givePrize(world, band.award);
    }
    return {};
}

ArenaExchangeRsp trade(const ArenaExchangeReq& request, World& world) {
    Int64& score = contenderOf(world).info.score;
    const JJCDuiHuanCfg& good = found(row<JJCDuiHuanCfg>(request.itemId));
    require(score >= good.integral, SCORE_SHORT);
    score -= good.integral;
    world.give(good.item_id, 1);
    return {static_cast<Int32>(score)};
}

/// As that player is told it.
ArenaReportDetail reportFor(Worlds& worlds, Int64 roleId, Int64 id) {
    const auto& reports = worlds.shared<Ladder>().reports;
    require(id >= 1 && id <= std::ssize(reports), NO_REPORT);
    ArenaReportDetail report = reports[id - 1];
    // Not through contenderOf(), so that asking about another player doesn't enrol him.
    World* world = worlds.worldOf(roleId);
    report.type = world && world->state<Contender>().reports.contains(id) ? 1 : 2;
    report.reportType = report.defId == roleId;
    if (report.atkerId != roleId) report.itemList.clear();
    return report;
}

ArenaReportRsp listReports(const ArenaReportReq&, World& world) {
    // In the player's own list, the attacker's name stays empty if it was he himself. Public
    // entries give both names and count as read.
    const auto briefOf = [&](Int64 id, bool read, bool own) {
        const ArenaReportDetail report = reportFor(world.worlds, world.roleId, id);
        const String attacker = own && report.atkerId == world.roleId ? "" : report.atkerName;
        return ArenaReportBrief{id, report.type, attacker, report.defName, report.challengeTime, report.result, read};
    };
    ArenaReportRsp reply;
    for (const auto& [id, read] : contenderOf(world).reports)
        reply.privateReportBriefList.push_back(briefOf(id, read, true));
    for (const Int64 id : world.worlds.shared<Ladder>().topReports)
        reply.publicReportBriefList.push_back(briefOf(id, true, false));
    return reply;
}

ArenaReadReportRsp readReport(const ArenaReadReportReq& request, World& world) {
    // With 0 all are marked and no report is sent. A public report outside the own list is
    // returned without a mark.
    for (auto& [id, read] : contenderOf(world).reports) read |= request.reportId == 0 || request.reportId == id;
    if (request.reportId == 0) return {};
    return {request.reportId, {reportFor(world.worlds, world.roleId, request.reportId)}};
}

ArenaDelReportRsp deleteReport(const ArenaDelReportReq& request, World& world) {
    // Only the player's own list gets shorter. The shared report stays, since ids are positions
    // and the opponent or the public list may still use it.
    auto& reports = contenderOf(world).reports;
    if (request.id == 0) reports.clear();
    // With 0 the condition is met before erase() is reached. Otherwise erase() does the work, and
    // its count tells whether the id was listed.
    require(request.id == 0 || reports.erase(request.id) == 1, NO_REPORT);
    return {request.id};
}

}  // namespace

std::vector<Int64>& arenaLadder(Worlds& worlds) {
    return worlds.shared<Ladder>().roleIds;
}

// contenderOf() enrols an account only once, so a second call doesn't move him again.
void seatVeteran(World& world) {
    if (world.isVeteran) contenderOf(world);
}

void serveArena(Worlds& worlds) {
    worlds.answer<ArenaInfoReq>(tellInfo);
    worlds.answer<ArenaFormationReq>([](auto&, World& world) {
        const Contender& own = contenderOf(world);
        return ArenaFormationRsp{own.formation, own.lookedAfter};
    });
    worlds.answer<ArenaFormationSettingReq>(saveFormation);
    worlds.answer<ArenaChallengeReq>(challenge);
    worlds.answer<ArenaBuyTimesReq>(buyAttempt);
    worlds.answer<ArenaCleanCdTimeReq>(clearCooldown);
    worlds.answer<ArenaRankRewardReq>(claimReward);
    worlds.answer<ArenaExchangeReq>(trade);
    worlds.answer<ArenaReportReq>(listReports);
    worlds.answer<ArenaReadReportReq>(readReport);
    worlds.answer<ArenaDelReportReq>(deleteReport);
    // Told as the player in the request sees it, not as the one who asks.
    worlds.answer<ArenaShareReportReq>([](const ArenaShareReportReq& request, World& world) {
        return ArenaShareReportRsp{reportFor(world.worlds, request.roleId, request.reportId)};
    });
    worlds.answer<ArenaTheFirstReq>([](auto&, World& world) {
        const Neighbour first = *world.worlds.player(arenaLadder(world.worlds).front());
        return ArenaTheFirstRsp{{first.roleId, first.name, first.level, first.power, first.head}};
    });
}

}  // namespace ovri
