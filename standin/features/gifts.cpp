// The sign-in with the slot machine that follows it, and the gifts for staying, coming back and joining a legion.

#include <cmath>

#include "engine/format.h"
#include "ovri/data/GiftTables.h"
#include "ovri/data/RoleTables.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "standin/features/activities.h"
#include "standin/features/chances.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

using namespace GameDef;

// A step goes from OPEN, not yet due, to READY and then TAKEN. The online gifts skip READY: there
// the clock decides, not the status.
enum StepStatus : UInt16 { OPEN, READY, TAKEN };
enum SignInPhase : UInt16 { THIRTY_DAYS = 1, SLOT_MACHINE = 2 };
enum : UInt32 { REWARD_TAKEN = 12200, NOTHING_READY = 12214 };

constexpr double A_MOMENT = 1;
constexpr double EARLY = 2;  // clients round, and claim a second or so before the time

/// True once on each new day.
bool dayBegins(double& day) {
    // Remembers today's midnight and compares the one before. A day still at 0 counts as a new
    // day.
    return std::exchange(day, getZeroTime(now())) != getZeroTime(now());
}

/// For what ends with its claim: not before that has been answered.
void endSoon(World& world, ActivityId id) {
    world.after(join("end", Int64{id}), A_MOMENT, [&world, id] { endActivity(world, id); });
}

// The sign-in

constexpr int DAYS = 30, TAKEN_BY_VETERAN = 27;

// Both times are midnights: that of the first day, and that of the day on which the slot machine
// last paid out.
struct SignIn {
    double firstDay = 0, lastTurn = 0;
    std::optional<ActDayLoginLoteryRsp> drawn;  // and not yet claimed
};

void beginSignIn(Activity& signIn, World& world) {
    // A veteran starts on day 30, so his first day lies 29 days back. Days 1 to 27 are taken, and
    // the next refresh makes 28 to 30 ready.
    const int reached = world.isVeteran ? DAYS : 1;
    world.state<SignIn>().firstDay = getZeroTime(now()) - (reached - 1) * DAY;
    setSteps(signIn, DAYS, [&](int day) { return world.isVeteran && day <= TAKEN_BY_VETERAN ? TAKEN : OPEN; });
}

void updateSignIn(Activity& activity, World& world) {
    const SignIn& signIn = world.state<SignIn>();
    auto& steps = activity.details.detailList;
    const auto isTaken = [](const ActDetail& step) { return step.status == TAKEN; };
    // The change to the slot machine is for good: its single step is not always TAKEN, so the
    // status has to remember it. An empty list would also pass as all taken, which is why
    // beginSignIn must fill the steps first.
    if (activity.state.status == SLOT_MACHINE || std::ranges::all_of(steps, isTaken)) {
        activity.state.status = SLOT_MACHINE;
        steps = {{.index = 1, .status = signIn.lastTurn == getZeroTime(now()) ? TAKEN : READY}};
    } else {
        // Two midnights after the first one is day 3. Rounding absorbs a day that is an hour short
        // or long. Days that were missed become ready as well and can be claimed later.
        const auto reached = std::lround((getZeroTime(now()) - signIn.firstDay) / DAY) + 1;
        for (ActDetail& step : steps) {
            if (step.status == OPEN && step.index <= reached) step.status = READY;
        }
    }
    activity.state.num = static_cast<UInt32>(std::ranges::count(steps, READY, &ActDetail::status));
}

ActDetail claimSignIn(const ActRewardDrawReq& request, Activity& activity, World& world) {
    ActDetail& step = found(findBy(activity.details.detailList, &ActDetail::index, request.index));
    require(step.status != TAKEN, REWARD_TAKEN);
    require(step.status == READY, NOTHING_READY);
    if (activity.state.status == SLOT_MACHINE) {
        SignIn& signIn = world.state<SignIn>();
        // The reels must have been turned first: turnReels stores the places, and this claim pays
        // them.
        require(signIn.drawn.has_value(), NOTHING_READY);
        const auto& strips = found(row<MeiRiDengLuCfg>(0));
        IdAmounts prizes;
        for (const auto& [strip, place] : {std::pair{&strips.award_1, signIn.drawn->index1},
                                           {&strips.award_2, signIn.drawn->index2},
                                           {&strips.award_3, signIn.drawn->index3}}) {
            // Places count from 1, the strip's elements from 0.
            const auto& [itemId, count, weight] = strip->at(place - 1);
            prizes.push_back({itemId, count});
        }
        award(world, prizes);
        // Clearing the draw allows new places next time, and lastTurn keeps the step TAKEN until
        // midnight.
        signIn.drawn.reset();
        signIn.lastTurn = getZeroTime(now());
    } else {
        award(world, found(row<KaiFuLiBaoCfg>(request.index)).award);
        // The last day makes room for the slot machine.
        world.after("signIn", A_MOMENT, [&world] { pushState(world, activityOf(world, ACTIVITY_SIGNIN_ID)); });
    }
    step.status = TAKEN;
    return step;
}

/// Who leaves before he has his prizes finds the same ones again.
ActDayLoginLoteryRsp turnReels(World& world) {
    const Activity& activity = activityOf(world, ACTIVITY_SIGNIN_ID);
    // num counts the ready steps, so it is 1 here until today's prizes have been claimed.
    require(activity.state.status == SLOT_MACHINE && activity.state.num > 0, Refusal::USED_UP_TODAY);
    auto& drawn = world.state<SignIn>().drawn;
    const auto& strips = found(row<MeiRiDengLuCfg>(0));
    const auto place = [&](const std::vector<Chance>& strip) {
        return static_cast<UInt16>(drawPlace(world, strip) + 1);
    };
    // Draws only if nothing is waiting. Asking again before the claim gives the same three places.
    if (!drawn)
        drawn = {.index1 = place(strips.award_1), .index2 = place(strips.award_2), .index3 = place(strips.award_3)};
    return *drawn;
}

// The gifts that come after a wait

struct Wait {
    // Holds the midnight of the day last seen and the time at which the next gift falls due.
    double day = 0, due = 0;

    // Rounds up and stops at 0: with 0.2 seconds to go it says 1, and for a time gone by it says
    // 0.
    Int32 seconds() const { return static_cast<Int32>(std::ceil(std::max(due - now(), 0.0))); }
};
// Two types of their own, because the account's state is looked up by type. With plain Wait both
// gifts would share one clock.
struct OnlineWait : Wait {};
struct SupplyWait : Wait {};

constexpr int FIRST_FOR_VETERAN = 3;

void updateOnline(Activity& online, World& world) {
    auto& wait = world.state<OnlineWait>();
    // Read before dayBegins, which overwrites day.
    const bool isFirstDay = wait.day == 0;
    if (dayBegins(wait.day)) {
        // On a veteran's first day gifts 1 and 2 count as taken and the third is due in 10
        // minutes. Otherwise the day starts at gift 1, due in 5.
        const int first = isFirstDay && world.isVeteran ? FIRST_FOR_VETERAN : 1;
        setSteps(online, static_cast<int>(rows<ZaiXianlibaoCfg>().size()),
                 [&](int gift) { return gift < first ? TAKEN : OPEN; });
        wait.due = now() + (first > 1 ? 10 : 5) * MINUTE;
        // On later days the steps have been set back, so the client needs the new list.
        if (!isFirstDay) world.push(online.details);
    }
    online.state.param = wait.seconds();
}

ActDetail claimOnline(const ActRewardDrawReq& request, Activity& online, World& world) {
    auto& gifts = online.details.detailList;
    auto& wait = world.state<OnlineWait>();
    // Gifts go strictly in order: only the first open one can be claimed, and any other index is
    // refused.
    const auto next = std::ranges::find(gifts, OPEN, &ActDetail::status);
    require(next != gifts.end() && next->index == request.index, REWARD_TAKEN);
    require(wait.due - EARLY <= now(), NOTHING_READY);
    award(world, found(row<ZaiXianlibaoCfg>(request.index)).award);
    next->status = TAKEN;
    const auto* following = row<ZaiXianlibaoCfg>(request.index + 1);
    // The wait comes from the row of the gift that follows. After the last there is none, and the
    // countdown stands at 0.
    wait.due = now() + (following ? following->time * MINUTE : 0);
    // Works out the countdown from the new due time before the state is pushed.
    updateOnline(online, world);
    pushState(world, online);
    return *next;
}

constexpr Int32 TAKEN_TODAY = 4;
constexpr Int64 SUPPLY_BOX = 22000028;
constexpr double SUPPLY_WAIT = 30 * MINUTE, FIRST_SUPPLY = 3 * MINUTE;

// param1 counts the boxes taken today. It goes back to 0 each new day, except that a veteran's
// first day starts at 4.
void updateSupply(Activity& supply, World& world) {
    auto& wait = world.state<SupplyWait>();
    const bool isFirstDay = wait.day == 0;
    if (dayBegins(wait.day)) {
        supply.details.param1 = isFirstDay && world.isVeteran ? TAKEN_TODAY : 0;
        wait.due = now() + FIRST_SUPPLY;
    }
    supply.state.param = wait.seconds();
}

ActDetail claimSupply(const ActRewardDrawReq&, Activity& supply, World& world) {
    auto& wait = world.state<SupplyWait>();
    require(supply.details.param1 < SUPPLY_BOXES, REWARD_TAKEN);
    require(wait.due - EARLY <= now(), NOTHING_READY);
    // The last box of the day pays five instead of one.
    const bool isLast = ++supply.details.param1 == SUPPLY_BOXES;
    award(world, {{SUPPLY_BOX, isLast ? 5 : 1}});
    wait.due = now() + SUPPLY_WAIT;
    // Here status carries the number of boxes taken, not a StepStatus, and value the seconds to
    // the next.
    return {.index = 1, .status = static_cast<UInt16>(supply.details.param1), .value = wait.seconds()};
}

// The gifts that come once

void beginMorrow(Activity& morrow, World& world) {
    setSteps(morrow, 1, [](int) { return OPEN; });
    // An absolute time, unlike the seconds left that the online and supply gifts keep in param.
    // For a veteran it is due at once, for others at the next midnight.
    morrow.state.param = static_cast<Int32>(now() + (world.isVeteran ? 0 : getZeroLeftTime(now())));
}

void updateMorrow(Activity& morrow, World&) {
    // Relies on beginMorrow having set the one step.
    ActDetail& gift = morrow.details.detailList.front();
    if (gift.status == OPEN && morrow.state.param <= now()) gift.status = READY;
}

void updateJoinGift(Activity& joining, World& world) {
    auto& steps = joining.details.detailList;
    // This gift has no begin function, so the first refresh makes its step.
    if (steps.empty()) setSteps(joining, 1, [](int) { return OPEN; });
    // Follows the membership until the claim: who leaves the legion before it loses the ready
    // gift, while a taken one stays taken.
    if (steps.front().status != TAKEN) steps.front().status = world.role.junTuanId != 0 ? READY : OPEN;
    joining.state.num = steps.front().status == READY ? 1 : 0;
}

}  // namespace

void serveGifts(Worlds& worlds) {
    addActivity(worlds,
                {.id = ACTIVITY_SIGNIN_ID, .begin = beginSignIn, .refresh = updateSignIn, .claim = claimSignIn});
    addActivity(worlds, {.id = ACTIVITY_ONLINE_ID, .refresh = updateOnline, .claim = claimOnline});
    addActivity(worlds, {.id = ACTIVITY_SENTGOODS_ID, .refresh = updateSupply, .claim = claimSupply});
    // With rewards instead of claim, the function just names the prizes. Both gifts that do so
    // also arrange their own end.
    addActivity(worlds, {.id = ACTIVITY_MORROW_ID,
                         .begin = beginMorrow,
                         .refresh = updateMorrow,
                         .rewards = [](const ActRewardDrawReq&, World& world) {
                             endSoon(world, ACTIVITY_MORROW_ID);
                             return found(row<CiRilibaoCfg>(1)).award;
                         }});
    addActivity(
        worlds,
        {.id = ACTIVITY_JOINTEAM_ID, .refresh = updateJoinGift, .rewards = [](const ActRewardDrawReq&, World& world) {
             endSoon(world, ACTIVITY_JOINTEAM_ID);
             return rows<CommonCfg>().front().juntuan_award;
         }});
    worlds.answer<ActDayLoginLoteryReq>([](auto&, World& world) { return turnReels(world); });
}

}  // namespace ovri
