// What all activities have in common: who takes part, how far he is, claims and draws.

#include "standin/features/activities.h"

#include "engine/format.h"
#include "ovri/data/ActivityTables.h"
#include "ovri/data/BuildTables.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"
#include "standin/features/mail.h"

namespace ovri {
namespace {

using namespace GameDef;

constexpr int FIRST_LEVEL_WITH_ALL = 6;

// A step goes from OPEN, not yet earned, to READY and by a claim to TAKEN. Only READY steps can be
// claimed or are sent as prizes.
enum StepStatus : UInt16 { OPEN, READY, TAKEN };
// Codes with which a request is refused; serve passes them to the client.
enum : UInt32 { REWARD_TAKEN = 12200, NOT_RUNNING = 12205, NOTHING_READY = 12214 };

/// The level of the control centre that opens the war centre, which tells of the wars for all.
Int64 levelForWars() {
    constexpr Int64 WAR_CENTRE = 121;
    return found(row<JianZhuCfg>(WAR_CENTRE)).lv_1;
}

bool isForWarCentre(Int64 id) {
    return id == ACTIVITY_CITYWAR_ID || id == ACTIVITY_WORLDBOSS_ID;
}

/// A newcomer sees a few gifts, and that for his first charge once he has earned it; contests, sales and wars come when
/// he has found his feet. What he does until then counts for them all the same.
bool isShownTo(const World& world, Int64 id) {
    // Decided first, so that wars depend on the control centre alone and never on the level of the
    // role.
    if (isForWarCentre(id)) return world.levelOf(BUILDING_CONTROL) >= levelForWars();
    constexpr ActivityId FOR_NEWCOMERS[] = {ACTIVITY_SIGNIN_ID, ACTIVITY_TRES_ID, ACTIVITY_ONLINE_ID,
                                            ACTIVITY_MORROW_ID};
    return world.role.dengJi >= FIRST_LEVEL_WITH_ALL || std::ranges::count(FOR_NEWCOMERS, id) > 0 ||
           (id == YYHD_FIRST_CHARGE_ID && world.role.vipExp > 0);
}

// A round lasts from midnight to midnight. A contest leaves its last days to those who have won.
constexpr UInt32 ROUND = 7 * DAY, FOR_THE_WINNERS = 2 * DAY;

/// The client names the days of all that the operator schedules, but for these.
bool hasEnd(Int64 id) {
    constexpr ActivityId ENDLESS[] = {YYHD_FIRST_CHARGE_ID, YYHD_GROWUP_ID, YYHD_HONGBAO_CHARGE};
    return id >= YYHD_FIRST_CHARGE_ID && std::ranges::count(ENDLESS, id) == 0;
}

/// The others begin anew when they end.
bool comesOnce(Int64 id) {
    return id == YYHD_ROLE_LEVEL_ID || id == YYHD_KAIFU_CHARGE_ID;
}

// What addActivity and addRanking collect, once for all accounts. An account's Activities run
// through the rules only when they are made, so an activity added later would be missing from that
// account.
struct RuleBook {
    explicit RuleBook(Worlds&) {}

    std::map<Int64, ActivityRules> rules;
    std::map<Int64, TopRanking> rankings;
};

// Lays out a round from its first midnight. A contest that starts on day 0 closes on day 5 and
// ends on day 7; without a `close` both times fall on day 7.
Activity begin(const ActivityRules& rules, World& world, UInt32 start, bool isFirstRound) {
    const auto id = static_cast<UInt32>(rules.id);
    Activity activity{.isFirstRound = isFirstRound,
                      .state = {.id = id,
                                .status = 1,
                                .time1 = start,
                                .time2 = start + ROUND - (rules.close ? FOR_THE_WINNERS : 0),
                                .time3 = start + ROUND},
                      .details = {.id = id}};
    // Runs last, on a finished activity. In the first round this happens inside the constructor of
    // Activities, so the rule must use the activity it is handed: asking for activityOf there
    // would start that constructor again, without end.
    if (rules.begin) rules.begin(activity, world);
    return activity;
}

UInt32 lastMidnight() {
    return static_cast<UInt32>(getZeroTime(now()));
}

// One account's activities, by id. The first rounds began two days before the account was first
// seen, so its contests close three days after that midnight and end after five. These times shift
// if schedule comes later.
struct Activities {
    explicit Activities(World& world) {
        constexpr UInt32 RUNS_FOR = 2 * DAY;
        for (const auto& [id, rules] : world.worlds.shared<RuleBook>().rules)
            all.emplace(id, begin(rules, world, firstDay - RUNS_FOR, true));
    }

    std::map<Int64, Activity> all;
    UInt32 firstDay = lastMidnight();
    bool areScheduled = false;
};

const ActivityRules& rulesOf(World& world, Int64 id) {
    return found(findIn(world.worlds.shared<RuleBook>().rules, id), NOT_RUNNING);
}

// Brings progress up to date before it is shown or claimed. Once a contest has closed it is left
// alone, so that the result the winners collect from no longer moves.
void refresh(Activity& activity, World& world) {
    const ActivityRules& rules = rulesOf(world, activity.state.id);
    const bool isClosed = rules.close && activity.state.time2 <= wholeSeconds();
    if (rules.refresh && !isClosed) rules.refresh(activity, world);
}

// Called only for rules that have a `close`, which awaitEnd checks. A stopped contest is closed as
// well, but the client does not hear of it.
void close(World& world, Int64 id) {
    Activity& activity = world.state<Activities>().all.at(id);
    rulesOf(world, id).close(activity, world);
    if (activity.runs) pushState(world, activity);
}

// Declared ahead because awaitEnd and beginAnew lead to each other: each new round makes the
// appointment for the next.
void beginAnew(World& world, Int64 id);

// Makes the appointments of one round. Their names contain the id, so those of a new round replace
// the old ones. The id is copied, because the state it comes from will have changed by then; the
// world can be held by reference, since it owns its appointments.
void awaitEnd(World& world, const ActState& state) {
    const Int64 id = state.id;
    // A closing time that has passed gets no appointment; beginAnew closes such a contest itself.
    if (rulesOf(world, id).close && state.time2 > wholeSeconds())
        world.after(join("contest", id), state.time2 - now(), [&world, id] { close(world, id); });
    world.after(join("end", id), state.time3 - now(),
                [&world, id] { comesOnce(id) ? endActivity(world, id) : beginAnew(world, id); });
}

/// What an account has won in a contest and has not collected in time.
void sendPrizes(World& world, const Activity& contest) {
    const ActivityRules& rules = rulesOf(world, contest.state.id);
    // Sums equal goods over all steps, so that the mail names each only once.
    std::map<Int64, Int64> won;
    const auto add = [&](const std::vector<ActDetail>& steps, Int16 type) {
        for (const ActDetail& step : steps) {
            if (step.status != READY) continue;
            // Caught for each step, so that one refusal does not cost him the prizes of the
            // others.
            try {
                for (const auto [id, amount] :
                     rules.rewards({.id = contest.state.id, .index = step.index, .type = type}, world))
                    won[id] += amount;
            } catch (const Refusal&) {  // he has left the legion with which he won
            }
        }
    };
    // Type 0 stands for the ordinary steps and 1 for those of the ranking, as in takeStep. Where
    // the rules have their own `claim`, only the ranking's steps are sent.
    if (!rules.claim) add(contest.details.detailList, 0);
    add(contest.details.rankDetailList, 1);
    if (won.empty()) return;
    IdAmounts prizes;
    for (const auto& [id, amount] : won) prizes.push_back({id, amount});
    const String& name = found(row<ActivityCommonCfg>(contest.state.id)).name;
    sendPrize(world, join(name, "奖励"), join("“", name, "”已经结束，你还没有领取的奖励随信送上。"), prizes);
}

/// The rounds through which the account has slept are over.
void beginAnew(World& world, Int64 id) {
    Activity& activity = world.state<Activities>().all.at(id);
    const ActivityRules& rules = rulesOf(world, id);
    // Before the activity is overwritten below, as the prizes are read from the steps of the old
    // round.
    if (rules.close) sendPrizes(world, activity);
    // Skips whole rounds: if the old one ended on day 7 and it is now day 22, the start moves on
    // to 14 and then 21, and the current round ends on day 28.
    UInt32 start = activity.state.time3;
    while (start + ROUND <= wholeSeconds()) start += ROUND;
    activity = begin(rules, world, start, false);
    awaitEnd(world, activity.state);
    // The account may come back during the winners' days, for which awaitEnd has made no
    // appointment to close.
    if (rules.close && activity.state.time2 <= wholeSeconds()) rules.close(activity, world);
    world.push(activity.details);
    pushState(world, activity);
}

/// The days begin when the account first sees them.
void schedule(World& world) {
    auto& activities = world.state<Activities>();
    // The level is tested first, so that a login below it does not set the flag. After that the
    // flag keeps later logins from shifting the times again.
    if (world.role.dengJi < FIRST_LEVEL_WITH_ALL || std::exchange(activities.areScheduled, true)) return;
    // Whole days between two midnights. Who was first seen on day 1 and reaches the level on day 4
    // has all three times moved by 3 days, which leaves the round as long as it was.
    const UInt32 waited = lastMidnight() - activities.firstDay;
    for (auto& [id, activity] : activities.all) {
        if (!hasEnd(id)) continue;
        ActState& state = activity.state;
        for (UInt32 ActState::*time : {&ActState::time1, &ActState::time2, &ActState::time3}) state.*time += waited;
        awaitEnd(world, state);
    }
}

ActStateListRsp statesOf(World& world) {
    ActStateListRsp reply;
    for (auto& [id, activity] : world.state<Activities>().all) {
        // Refreshed before the state is copied into the reply, since rules may change it.
        refresh(activity, world);
        if (activity.runs && isShownTo(world, id)) reply.infoList.push_back(activity.state);
    }
    return reply;
}

ActDetail takeStep(const ActRewardDrawReq& request, Activity& activity, World& world) {
    ActInfoRsp& details = activity.details;
    ActDetail& step = found(
        findBy(request.type == 0 ? details.detailList : details.rankDetailList, &ActDetail::index, request.index));
    require(step.status != TAKEN, REWARD_TAKEN);
    require(step.status == READY, NOTHING_READY);
    // The step is marked only after this, so a refusal by the rewards leaves it READY for another
    // try.
    award(world, rulesOf(world, activity.state.id).rewards(request, world));
    step.status = TAKEN;
    // One step fewer to collect. The number is unsigned, so 0 must not be lowered.
    if (activity.state.num > 0) --activity.state.num;
    return step;
}

// Takes the rules' own `claim` if there is one, otherwise the common way of takeStep, which needs
// `rewards`. Activities with neither are refused. activityOf has refreshed the steps by then.
ActRewardDrawRsp claim(const ActRewardDrawReq& request, World& world) {
    Activity& activity = activityOf(world, request.id);
    const ActivityRules& rules = rulesOf(world, request.id);
    require(rules.claim || rules.rewards, NOTHING_READY);
    return {.id = request.id,
            .index = request.index,
            .rewardStatus = TAKEN,
            .info = rules.claim ? rules.claim(request, activity, world) : takeStep(request, activity, world),
            .subIndex = request.subIndex,
            .type = request.type};
}

// Naming the id alone starts the activity, as `runs` is true unless the JSON says otherwise.
struct ActivityCue {
    Int64 id = 0;
    bool runs = true;
    FIELDS(id, runs)
};

}  // namespace

// Tells rules whether to give an account a past in this activity. Only a veteran's first round has
// one; from the second on he starts from nothing like everybody else.
bool hasTakenPart(const Activity& activity, const World& world) {
    return world.isVeteran && activity.isFirstRound;
}

void addActivity(Worlds& worlds, ActivityRules rules) {
    worlds.shared<RuleBook>().rules.insert_or_assign(rules.id, std::move(rules));
}

void addRanking(Worlds& worlds, ActivityId id, TopRanking ranking) {
    worlds.shared<RuleBook>().rankings.insert_or_assign(id, std::move(ranking));
}

Activity& activityOf(World& world, Int64 id) {
    return found(runningActivity(world, id), NOT_RUNNING);
}

// Null for an unknown or stopped activity, where activityOf refuses. The result is already
// refreshed, so callers can read it at once.
Activity* runningActivity(World& world, Int64 id) {
    Activity* activity = findIn(world.state<Activities>().all, id);
    if (!activity || !activity->runs) return nullptr;
    refresh(*activity, world);
    return activity;
}

void pushState(World& world, const Activity& activity) {
    if (isShownTo(world, activity.state.id)) world.push(ActStateNotify{activity.state});
}

void startActivity(World& world, Int64 id) {
    Activity& activity = found(findIn(world.state<Activities>().all, id), NOT_RUNNING);
    activity.runs = true;
    pushState(world, activity);
}

// Only stops it: steps and times are kept, so startActivity takes up where it left off. The status
// of 0 goes into the message alone, and the stored state still has the one to be sent on a
// restart.
void endActivity(World& world, Int64 id) {
    Activity& activity = found(findIn(world.state<Activities>().all, id), NOT_RUNNING);
    activity.runs = false;
    world.push(ActStateNotify{{.id = activity.state.id, .status = 0}});
}

// Rebuilds all steps from 1 to `count`, including those marked TAKEN, so `statusOf` must itself
// remember what was taken. `num` becomes the number of READY steps: TAKEN, READY, READY gives 2.
void setSteps(Activity& activity, int count, const std::function<UInt16(int)>& statusOf) {
    activity.details.detailList.clear();
    for (int step = 1; step <= count; ++step) {
        activity.details.detailList.push_back({.index = static_cast<UInt32>(step), .status = statusOf(step)});
    }
    activity.state.num =
        static_cast<UInt32>(std::ranges::count(activity.details.detailList, UInt16{READY}, &ActDetail::status));
}

// Invents the rivals' points: from a best of 1000 the neighbours get 1000, 900, 810 and so on, in
// their order. With 850 points the account is third.
ActTopRankRsp rankByPoints(World& world, Int64 ownPoints, Int64 best, std::size_t places) {
    const auto ranked = [](const Neighbour& player, Int64 points) {
        return RankData{
            .id = player.roleId, .name = player.name, .level = player.level, .value = player.power, .value1 = points};
    };
    // The account goes in first, so that the stable sort puts it ahead of a neighbour with equal
    // points.
    std::vector<RankData> all{ranked(world.asOthersSeeIt(), ownPoints)};
    for (const Neighbour& player : world.worlds.neighbours)
        all.push_back(ranked(player, std::exchange(best, best * 9 / 10)));
    std::ranges::stable_sort(all, std::ranges::greater{}, &RankData::value1);

    ActTopRankRsp reply;
    for (RankData& player : all) {
        // Ranks are set before the list is cut, so selfRank is right even for an account beyond
        // the last place shown.
        player.rank = static_cast<UInt32>(&player - all.data()) + 1;
        if (player.id == world.roleId) reply.selfRank = player;
    }
    all.resize(std::min(all.size(), places));
    reply.rankList = all;
    return reply;
}

void serveActivities(Worlds& worlds) {
    worlds.onLogin(schedule);
    worlds.answer<ActStateListReq>([](auto&, World& world) { return statesOf(world); });
    worlds.answer<ActInfoReq>([](const ActInfoReq& request, World& world) {
        const Activity* activity = runningActivity(world, request.id);
        // A request for details is not refused when the activity does not run; the reply then has
        // only the id.
        return activity ? activity->details : ActInfoRsp{.id = request.id};
    });
    worlds.answer<ActRewardDrawReq>(claim);
    worlds.answer<ActLotteryReq>([](const ActLotteryReq& request, World& world) {
        Activity& activity = activityOf(world, request.id);
        const ActivityRules& rules = rulesOf(world, request.id);
        require(rules.draw != nullptr, NOT_RUNNING);
        return rules.draw(request, activity, world);
    });
    worlds.answer<ActTopRankReq>([](const ActTopRankReq& request, World& world) {
        // Called for its refusal if the activity does not run, and for the refresh before the
        // ranking is read.
        activityOf(world, request.id);
        ActTopRankRsp reply =
            found(findIn(world.worlds.shared<RuleBook>().rankings, Int64{request.id}))(request, world);
        reply.id = request.id;
        reply.index = static_cast<Int16>(request.index);
        return reply;
    });
    worlds.onDeed([](const Deed& deed, World& world) {
        // Equality, so that later levels do not push everything again.
        const bool showsMost = deed.kind == Deed::Kind::LevelUp && deed.amount == FIRST_LEVEL_WITH_ALL;
        const bool showsWars =
            deed.kind == Deed::Kind::Upgrade && deed.id == BUILD_TYPE_CONTROL && deed.amount == levelForWars();
        if (!showsMost && !showsWars) return;
        // Ahead of the pushes, so that the client gets the shifted times.
        if (showsMost) schedule(world);
        for (const auto& [id, activity] : world.state<Activities>().all) {
            // A deed is either a level or an upgrade: the level brings all but the wars, the
            // upgrade only the wars.
            if (activity.runs && isForWarCentre(id) == showsWars) pushState(world, activity);
        }
    });
    worlds.onCue<ActivityCue>("activity", [](const ActivityCue& cue, World& world) {
        cue.runs ? startActivity(world, cue.id) : endActivity(world, cue.id);
    });
}

}  // namespace ovri
