// Activities that rank players and legions.

#include "standin/features/contests.h"

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"
#include "standin/features/activities.h"
#include "standin/features/features.h"
#include "standin/features/legion.h"
#include "standin/features/ranks.h"

namespace ovri {
namespace {

using namespace GameDef;

// Used for single steps and for places alike. Claiming accepts only READY and turns it into TAKEN.
enum StepStatus : UInt16 { OPEN, READY, TAKEN };
constexpr int RESOURCES = 5;
constexpr Int32 NO_PLACE = 0;

/// The contest has ended this midnight.
void enterClaiming(Activity& activity) {
    // The distance from today's midnight to time2 is taken off all three times, so time2 lands on
    // that midnight and the spans between the times stay the same.
    const UInt32 passed = activity.state.time2 - static_cast<UInt32>(getZeroTime(now()));
    for (UInt32 ActState::*time : {&ActState::time1, &ActState::time2, &ActState::time3})
        activity.state.*time -= passed;
}

// Both ends of a band belong to it, and the first band that fits wins. Null means that the place
// earns nothing, which callers must check.
template <class Row>
const Row* bandOf(Int64 place) {
    const auto bands = rows<Row>();
    const auto won = std::ranges::find_if(
        bands, [&](const Row& band) { return band.rangrade[0] <= place && place <= band.rangrade[1]; });
    return won == bands.end() ? nullptr : &*won;
}

/// From 1; NO_PLACE for one who is not in it.
template <class Items>
Int32 placeIn(const Items& ranking, const auto& key, const auto& own) {
    // The place is the distance from the start of the storage, so the ranking must be contiguous
    // and already in order. The third element is at distance 2 and gets place 3.
    const auto* found = findBy(ranking, key, own);
    return found ? static_cast<Int32>(found - ranking.data()) + 1 : NO_PLACE;
}

// Nothing is sorted here: the place follows the order in which the players are handed over.
Int32 placeByPower(World& world) {
    const std::vector<Neighbour> players = world.worlds.players();
    return placeIn(players, &Neighbour::roleId, world.roleId);
}

// The sort is stable over a list already ordered by power, so legions of equal level stay in the
// order of their power.
std::vector<Legion*> legionsByLevel(Worlds& worlds) {
    std::vector<Legion*> ranking = legionsByPower(worlds);
    std::ranges::stable_sort(ranking, std::ranges::greater{}, &Legion::level);
    return ranking;
}

/// In the contest of the legions' copies.
struct CopyScores {
    explicit CopyScores(Worlds& worlds) {
        constexpr Int64 FIRST_SCORE = 48'600;
        // The starting score falls with the rank by power: 48600, 24300, 16200 and so on. The rank
        // is raised before the division, so the divisor is never 0.
        for (Int64 rank = 0; const Legion* legion : legionsByPower(worlds)) byLegion[legion->id] = FIRST_SCORE / ++rank;
    }

    std::map<Int64, Int64> byLegion;
};

// The map is shared by all accounts and handed out by reference. Reading it with [] adds a legion
// that is not in it yet, with a score of 0.
std::map<Int64, Int64>& scoresOf(Worlds& worlds) {
    return worlds.shared<CopyScores>().byLegion;
}

std::vector<Legion*> legionsByScore(Worlds& worlds) {
    std::vector<Legion*> ranking = legionsByPower(worlds);
    // Equal scores keep the order by power.
    std::ranges::stable_sort(ranking, std::ranges::greater{},
                             [&](const Legion* legion) { return scoresOf(worlds)[legion->id]; });
    return ranking;
}

// An account whose junTuanId matches no legion in the ranking gets NO_PLACE.
Int32 placeOfLegion(World& world, const std::vector<Legion*>& ranking) {
    return placeIn(ranking, &Legion::id, world.role.junTuanId);
}

// The value shown is the number of members, not the power that rankLegions sends in the same
// field.
RankData rankRow(const Legion& legion, UInt32 rank) {
    return {
        .id = legion.id, .name = legion.name, .level = legion.level, .value = std::ssize(legion.members), .rank = rank};
}

// The gathering contest. What the neighbours gather is fixed, and leaves the veteran the fourth place.

constexpr std::array<Int64, RESOURCES> GATHERED{23'500'000, 4'620'000, 1'280'000, 64'300'000, 0};  // by the veteran
// These are 64 bits wide because they are multiplied with and divide the gathered amounts.
constexpr Int64 VETERANS_PLACE = 4, PLACES = 10;

/// Those who gather most of a resource, which counts from 1. No neighbour gathers the last one.
std::vector<RankData> gatherersOf(const ActDetail& resource, World& world) {
    const auto& neighbours = world.worlds.neighbours;
    std::vector<RankData> ranking;
    const auto add = [&](const Neighbour& player, Int64 amount) {
        ranking.push_back(
            {.id = player.roleId, .name = player.name, .level = player.level, .value = player.power, .value1 = amount});
    };
    // Each neighbour gathers the veteran's amount times 4 / place. For the first resource that is
    // 94,000,000 at place 1, 31,333,333 at place 3 and 18,800,000 at place 5, so the veteran's
    // 23,500,000 fits into the gap at 4. The index formula starts each resource at another
    // neighbour.
    for (Int64 place = 1; place <= PLACES && resource.index < RESOURCES; ++place) {
        if (place != VETERANS_PLACE)
            add(neighbours[(3 * resource.index + 2 * (place - 1)) % neighbours.size()],
                GATHERED[resource.index - 1] * VETERANS_PLACE / place);
    }
    // The account joins the ranking only once it has gathered something. It is added last and the
    // sort is stable, so a neighbour with the same amount stays ahead of it.
    if (resource.value > 0) add(world.asOthersSeeIt(), resource.value);
    std::ranges::stable_sort(ranking, std::ranges::greater{}, &RankData::value1);
    for (UInt32 rank = 0; RankData & player : ranking) player.rank = ++rank;
    return ranking;
}

// The table holds rows for amounts as well as for places, so the style is checked before the band.
// Null means that the account is not ranked or that its place has no prize.
const Act_12020Cfg* prizeFor(const ActDetail& resource, World& world) {
    const std::vector<RankData> ranking = gatherersOf(resource, world);
    const auto* own = findBy(ranking, &RankData::id, world.roleId);
    const auto bands = rows<Act_12020Cfg>();
    const auto won = std::ranges::find_if(bands, [&](const Act_12020Cfg& band) {
        return own && band.style == Act_12020Cfg::Style::Place && band.rank[0] <= own->rank &&
               own->rank <= band.rank[1];
    });
    return won == bands.end() ? nullptr : &*won;
}

/// Each amount that has been gathered can be claimed at once.
void countGathered(Activity& activity, World& world) {
    // The count of claimable rewards is built anew on each call, so this must run after every
    // change of an amount or a status.
    activity.state.num = 0;
    for (ActDetail& resource : activity.details.detailList) {
        // subStatus is walked in step with the rows of style Amount, so it needs one entry for
        // each of them, in table order. beginGathering creates it with that length.
        auto status = resource.subStatus.begin();
        for (const Act_12020Cfg& step : rows<Act_12020Cfg>()) {
            if (step.style != Act_12020Cfg::Style::Amount) continue;
            // Only an OPEN step can become READY, so one that is TAKEN stays so however much more
            // is gathered.
            if (*status == OPEN && resource.value >= step.caiji) *status = READY;
            ++status;
        }
        // For a resource, status is the number of steps ready to claim and not a StepStatus. Two
        // ready steps and a ready place add 3 to the activity's count.
        resource.status = static_cast<UInt16>(std::ranges::count(resource.subStatus, UInt16{READY}));

        ActDetail& places = activity.details.rankDetailList[resource.index - 1];
        const std::vector<RankData> ranking = gatherersOf(resource, world);
        places.value1 = ranking.empty() ? "" : ranking.front().name;
        activity.state.num += resource.status + (places.status == READY);
    }
}

void closeGathering(Activity& activity, World& world) {
    // This overwrites the status of each place, even a TAKEN one, so places are marked as claimed
    // only after it has run. The recount below needs the new statuses.
    for (const ActDetail& resource : activity.details.detailList)
        activity.details.rankDetailList[resource.index - 1].status = prizeFor(resource, world) ? READY : OPEN;
    countGathered(activity, world);
}

void beginGathering(Activity& activity, World& world) {
    // The number of steps comes from the table, so each resource gets exactly as many entries as
    // countGathered walks through.
    const auto steps = std::ranges::count(rows<Act_12020Cfg>(), Act_12020Cfg::Style::Amount, &Act_12020Cfg::style);
    auto& resources = activity.details.detailList;
    auto& places = activity.details.rankDetailList;
    // Both lists are filled together and in order, so the place of a resource is found at its
    // index - 1 everywhere else.
    for (UInt32 index = 1; index <= RESOURCES; ++index) {
        resources.push_back({.index = index, .subStatus = std::vector<UInt16>(steps, OPEN)});
        places.push_back({.index = index});
    }
    // Without an earlier part in it, the contest starts with nothing gathered. A veteran instead
    // finds it just over, with his amounts filled in and rewards to claim.
    if (!hasTakenPart(activity, world)) return countGathered(activity, world);

    enterClaiming(activity);
    for (ActDetail& resource : resources) resource.value = GATHERED[resource.index - 1];
    closeGathering(activity, world);
    // He has claimed some.
    for (ActDetail& resource : resources) {
        // status still holds the number of ready steps, so a first step is marked as claimed only
        // where at least one more stays ready.
        if (resource.status > 1) resource.subStatus.front() = TAKEN;
    }
    // This is the place for the resource with index 2. The recount then takes the claimed rewards
    // out of the totals.
    places[1].status = TAKEN;
    countGathered(activity, world);
}

void gather(const Deed& deed, World& world) {
    Activity* it = deed.kind == Deed::Kind::Gather ? runningActivity(world, YYHD_QINLAO_ID) : nullptr;
    // The activity still runs while rewards are claimed, but nothing gathered from time2 on
    // counts, which keeps the final places as they are.
    if (!it || it->state.time2 <= wholeSeconds()) return;
    // The gathered items' ids follow that of gold, so ITEM_GOLD + 1 is resource 1. An id that
    // leads to no resource is refused.
    found(findBy(it->details.detailList, &ActDetail::index, deed.id - ITEM_GOLD)).value += deed.amount;
    countGathered(*it, world);
    world.push(it->details);
    pushState(world, *it);
}

// The place is worked out again from the amounts and not stored. It matches the one found at the
// close because gather adds nothing after time2.
IdAmounts prizeOfGatherer(const ActRewardDrawReq& request, World& world) {
    const auto& resources = activityOf(world, YYHD_QINLAO_ID).details.detailList;
    return found(prizeFor(found(findBy(resources, &ActDetail::index, request.index)), world)).reward;
}

ActDetail claimGathering(const ActRewardDrawReq& request, Activity& activity, World& world) {
    // Takes the status by reference and marks it before the award is given, so the same reward
    // cannot be claimed twice.
    const auto claim = [](UInt16& status) {
        require(status == READY, status == TAKEN ? Refusal::ALREADY_CLAIMED : Refusal::NOT_EARNED);
        status = TAKEN;
    };
    ActDetail& resource = found(findBy(activity.details.detailList, &ActDetail::index, request.index));
    ActDetail& place = activity.details.rankDetailList[resource.index - 1];
    const bool isPlace = request.type != 0;
    if (isPlace) {
        claim(place.status);
        award(world, prizeOfGatherer(request, world));
    } else {
        // subIndex counts from 1, so 0 must be refused before 1 is taken off it.
        require(request.subIndex >= 1 && request.subIndex <= resource.subStatus.size());
        claim(resource.subStatus[request.subIndex - 1]);
        // The rows for amounts must have consecutive ids in the order of subStatus: subIndex 3
        // marks entry 2 and pays row FIRST_AMOUNT + 2.
        award(world, found(row<Act_12020Cfg>(Act_12020Cfg::FIRST_AMOUNT + request.subIndex - 1)).reward);
    }
    // The recount comes before the copy for the reply, so that the copy carries the new number of
    // ready steps.
    countGathered(activity, world);
    return isPlace ? place : resource;
}

// One entry describes a contest to the shared handlers in addContests. place finds the standing,
// and prize decides both whether there is something to claim and what it is.
struct Contest {
    ActivityId id;
    bool isOver;  // when the veteran comes
    Int32 (*place)(World&);
    IdAmounts (*prize)(Int32 place, World&);  // nothing for most places
    Int32 veteransPlace = NO_PLACE;           // in his first round, if he must win a prize there
};

// An empty list stands for no prize, which close relies on to keep the step OPEN.
template <class Row>
IdAmounts prizeInBand(Int32 place, World&) {
    const Row* band = bandOf<Row>(place);
    return band ? band->ranreward : IdAmounts();
}

IdAmounts prizeByLegionLevel(Int32 place, World& world) {
    const auto* band = bandOf<Act_12008Cfg>(place);
    // The band is checked first, so a legion is asked for only where the place earns something.
    // Its chief gets another reward than the other members.
    if (!band) return {};
    return ownLegion(world).chiefId() == world.roleId ? band->zreward : band->yreward;
}

/// Of the legions' levels, a member of less than a day collects nothing.
void requireADayInLegion(World& world) {
    constexpr UInt32 NOT_YET = 12208;
    const LegionMember* member = ownLegion(world).member(world.roleId);
    // One who joined exactly a day ago is let through.
    require(member && member->joined + DAY <= now(), NOT_YET);
}

// The place is itself the row's id, and the prize is gold alone.
IdAmounts prizeByLegionPower(Int32 place, World&) {
    const auto* prize = row<Act_12017Cfg>(place);
    return prize ? IdAmounts{{ITEM_GOLD, prize->jbreward}} : IdAmounts();
}

IdAmounts prizeByCopies(Int32 place, World&) {
    constexpr int DROPS = 2;  // stand before the places
    // Place 1 reads row 3. NO_PLACE has to be caught first, because it would read row 2, which is
    // a drop and not a prize.
    const auto* prize = place == NO_PLACE ? nullptr : row<Act_12014Cfg>(DROPS + place);
    return prize ? prize->khdshow : IdAmounts();
}

// Only the contest by stars fixes a place for the veteran. The three marked as over begin in their
// claiming phase for him, the other two still running.
constexpr Contest CONTESTS[] = {
    {YYHD_POWER_RANK_ID, false, placeByPower, prizeInBand<Act_12003Cfg>},
    {YYHD_BATTLE_ID, true, placeByStars, prizeInBand<Act_12006Cfg>, 4},
    {YYHD_TEAM_LEVEL_ID, true, [](World& world) { return placeOfLegion(world, legionsByLevel(world.worlds)); },
     prizeByLegionLevel},
    {YYHD_TEAM_POWER_ID, true, [](World& world) { return placeOfLegion(world, legionsByPower(world.worlds)); },
     prizeByLegionPower},
    {YYHD_COPY_GAME_ID, false, [](World& world) { return placeOfLegion(world, legionsByScore(world.worlds)); },
     prizeByCopies},
};

void addContests(Worlds& worlds) {
    for (const Contest& contest : CONTESTS) {
        const auto rank = [contest](Activity& it, World& world) {
            const bool isGiven = contest.veteransPlace != NO_PLACE && hasTakenPart(it, world);
            // The place is kept in param1, where close and the rewards read it, so the prize paid
            // belongs to the place last worked out here.
            it.details.param1 = isGiven ? contest.veteransPlace : contest.place(world);
        };
        const auto close = [=](Activity& it, World& world) {
            // Ranks once more before it judges the prize, so that the final place counts and not
            // that of an earlier refresh.
            rank(it, world);
            const bool wins = !contest.prize(it.details.param1, world).empty();
            setSteps(it, 1, [wins](int) { return wins ? READY : OPEN; });
        };
        addActivity(worlds, {.id = contest.id,
                             .begin =
                                 [=](Activity& it, World& world) {
                                     setSteps(it, 1, [](int) { return OPEN; });
                                     // Each later round starts its scores anew from the present
                                     // power of the legions; the first round leaves them alone.
                                     if (contest.id == YYHD_COPY_GAME_ID && !it.isFirstRound)
                                         world.worlds.shared<CopyScores>() = CopyScores(world.worlds);
                                     // The step has been set to OPEN by now. For a veteran, close
                                     // then turns it into READY if his place wins something.
                                     if (!contest.isOver || !hasTakenPart(it, world)) return;
                                     enterClaiming(it);
                                     close(it, world);
                                 },
                             .refresh = rank,
                             .close = close,
                             .rewards =
                                 [contest](const ActRewardDrawReq& request, World& world) {
                                     if (contest.id == YYHD_TEAM_LEVEL_ID) requireADayInLegion(world);
                                     return contest.prize(activityOf(world, request.id).details.param1, world);
                                 }});
    }
    // Gathering has many steps for each resource and so brings its own claim. It has no refresh,
    // since gather recounts after each deed.
    addActivity(worlds, {.id = YYHD_QINLAO_ID,
                         .begin = beginGathering,
                         .close = closeGathering,
                         .rewards = prizeOfGatherer,
                         .claim = claimGathering});
    worlds.onDeed(gather);
}

// Rankings of one activity

ActTopRankRsp rankLegions(const ActTopRankReq&, World& world) {
    ActTopRankRsp reply;
    for (const Legion* legion : legionsByScore(world.worlds)) {
        // Taken before the row is added, so the first legion gets rank 1. selfRank keeps its
        // defaults if the account's legion is not in the list.
        const auto rank = static_cast<UInt32>(reply.rankList.size() + 1);
        reply.rankList.push_back({.id = legion->id,
                                  .name = legion->name,
                                  .level = legion->level,
                                  .value = powerOf(world.worlds, *legion),
                                  .rank = rank,
                                  .value1 = scoresOf(world.worlds)[legion->id]});
        if (legion->id == world.role.junTuanId) reply.selfRank = reply.rankList.back();
    }
    return reply;
}

ActTopRankRsp rankGatherers(const ActTopRankReq& request, World& world) {
    const auto& resources = activityOf(world, YYHD_QINLAO_ID).details.detailList;
    ActTopRankRsp reply{.rankList =
                            gatherersOf(found(findBy(resources, &ActDetail::index, UInt32(request.index))), world)};
    // The account has a row only once it has gathered some of this resource; until then selfRank
    // keeps its defaults.
    if (const auto* own = findBy(reply.rankList, &RankData::id, world.roleId)) reply.selfRank = *own;
    if (reply.rankList.size() > PLACES) reply.rankList.resize(PLACES);
    return reply;
}

}  // namespace

/// The table names a stage by its chapter and its number in it: 50013 is the third of the first.
IdAmounts contestDrops(World& world, Int64 stageId) {
    IdAmounts drops;
    if (!runningActivity(world, YYHD_COPY_GAME_ID)) return drops;
    constexpr Int64 FIRST_STAGE = 20001, CHAPTER = 100;
    // Stage 20103 is 102 after the first, which gives chapter 2 and number 3, so the table is
    // searched for 50023. The number has one digit in that code, so this holds for the stages 1 to
    // 9 of a chapter.
    const Int64 chapter = (stageId - FIRST_STAGE) / CHAPTER + 1, number = (stageId - FIRST_STAGE) % CHAPTER + 1;
    for (const Act_12014Cfg& drop : rows<Act_12014Cfg>()) {
        // Rows without an item are no drops and are passed over. Each row that names the stage
        // gives one piece.
        if (drop.item != 0 && std::ranges::count(drop.guanqia, 50'000 + 10 * chapter + number)) {
            drops.push_back({drop.item, 1});
        }
    }
    return drops;
}

void scoreInContest(World& world, Int64 points) {
    const Activity* it = runningActivity(world, YYHD_COPY_GAME_ID);
    // Points count only until time2, though the activity runs on for the claims. They go to
    // junTuanId, so the caller must have made sure that the account is in a legion.
    if (it && wholeSeconds() < it->state.time2) scoresOf(world.worlds)[world.role.junTuanId] += points;
}

void serveContests(Worlds& worlds) {
    addContests(worlds);
    addRanking(worlds, YYHD_COPY_GAME_ID, rankLegions);
    addRanking(worlds, YYHD_QINLAO_ID, rankGatherers);
    // The ranking by level has a request of its own and is answered here, not through addRanking.
    // Legions of equal level still get different ranks, in the order of their power.
    worlds.answer<ActCorpLvRankReq>([](auto&, World& world) {
        ActCorpLvRankRsp reply;
        for (const Legion* legion : legionsByLevel(world.worlds)) {
            reply.rankList.push_back(rankRow(*legion, static_cast<UInt32>(reply.rankList.size() + 1)));
        }
        return reply;
    });
}

}  // namespace ovri
