// Activities whose steps are reached by levels, fights, recharges and treasure hunts.

#include "standin/features/ladders.h"

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/data/ActivityTables.h"
#include "standin/features/activities.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

using namespace GameDef;

enum StepStatus : UInt16 { OPEN, READY, TAKEN };
using Counter = Int32 ActInfoRsp::*;

// What the veteran has bought.
constexpr Int32 GOLD_TODAY = 2400, GOLD_EVER = 6480;

// One rung of an activity. Its counter names the field of ActInfoRsp that is held against the
// goal, so steps of one activity can follow different counters.
struct Step {
    Int64 goal = 0;
    IdAmounts rewards;
    Counter counter = nullptr;  // in the details
};

// For tables where all rows follow the same counter. The order of the rows becomes the order of
// the steps, which detailList and the reward index both rely on.
template <class Row>
std::vector<Step> stepsOf(Int64 Row::*goal, IdAmounts Row::*rewards, Counter counter) {
    std::vector<Step> steps;
    for (const Row& row : rows<Row>()) steps.push_back({row.*goal, row.*rewards, counter});
    return steps;
}

// Built anew from the tables on each call; progress is not in here but in the activity's details.
// An id without a case has no steps.
std::vector<Step> stepsOf(Int64 activity) {
    constexpr Counter FIRST = &ActInfoRsp::param1, SECOND = &ActInfoRsp::param2, THIRD = &ActInfoRsp::param3,
                      FOURTH = &ActInfoRsp::param4;
    std::vector<Step> steps;
    switch (activity) {
        case YYHD_ROLE_LEVEL_ID: return stepsOf(&Act_12002Cfg::condition, &Act_12002Cfg::cumreward, SECOND);
        case YYHD_GROWUP_ID: return stepsOf(&Act_12007Cfg::condition, &Act_12007Cfg::cumreward, SECOND);
        case YYHD_FIGHTING_ID: return stepsOf(&Act_12009Cfg::condition, &Act_12009Cfg::cumreward, FIRST);
        case YYHD_CHONGZHI_GIFT_ID: return stepsOf(&Act_12021Cfg::value, &Act_12021Cfg::reward, SECOND);
        case YYHD_KAIFU_CHARGE_ID: return stepsOf(&Act_12023Cfg::value, &Act_12023Cfg::reward, SECOND);
        case YYHD_HONGBAO_CHARGE: return stepsOf(&Act_12024Cfg::value, &Act_12024Cfg::reward, SECOND);
        case YYHD_VIP_ZDY_ID:
            for (const Act_12016Cfg& row : rows<Act_12016Cfg>()) {
                // Daily steps follow the third counter and the others the fourth, so the daily one
                // can be reset without touching the rest.
                steps.push_back({row.chongzhi, row.reward, row.style == Act_12016Cfg::Style::Daily ? THIRD : FOURTH});
            }
            return steps;
        case YYHD_TANBAO_ID:
            for (const Act_12022Cfg& row : rows<Act_12022Cfg>()) {
                steps.push_back({row.cishu, row.reward, row.style == Act_12022Cfg::Style::Ordinary ? SECOND : THIRD});
            }
            return steps;
        default: return steps;
    }
}

/// Steps that have been reached are ready; those that were taken stay so.
void recount(Activity& activity) {
    ActInfoRsp& details = activity.details;
    // The plan's steps stay OPEN until it has been bought, whatever level has been reached. Here
    // param1 is the mark of the purchase, while param2 is the level.
    const bool isUnpaid = activity.state.id == YYHD_GROWUP_ID && details.param1 == 0;
    const std::vector<Step> steps = stepsOf(activity.state.id);
    // Counted from zero again, so num is the number of steps that are ready now, without those
    // already taken.
    activity.state.num = 0;
    for (std::size_t i = 0; i < steps.size(); ++i) {
        // Details and steps are paired by index, so setSteps() must have made as many entries as
        // the tables have rows; at() throws if one is missing.
        ActDetail& step = details.detailList.at(i);
        if (step.status == TAKEN) continue;
        // Also turns a READY step back to OPEN when its counter has fallen.
        step.status = !isUnpaid && details.*steps[i].counter >= steps[i].goal ? READY : OPEN;
        if (step.status == READY) ++activity.state.num;
    }
}

void tell(World& world, const Activity& activity) {
    world.push(activity.details);
    pushState(world, activity);
}

// Does nothing while the activity is not running. The amounts are added first and the steps judged
// once afterwards, so two counters raised together lead to one message.
void advance(World& world, Int64 id, std::initializer_list<std::pair<Counter, Int64>> by) {
    Activity* activity = runningActivity(world, id);
    if (!activity) return;
    for (const auto& [counter, amount] : by) activity->details.*counter += static_cast<Int32>(amount);
    recount(*activity);
    tell(world, *activity);
}

void add(Worlds& worlds, ActivityId id, std::initializer_list<std::pair<Counter, Int32>> ofVeteran) {
    // The initial counters are copied into a vector, because the array behind an initializer_list
    // does not outlive the call, while this callback runs later.
    const auto begin = [id, counters = std::vector(ofVeteran)](Activity& activity, World& world) {
        const auto count = static_cast<int>(stepsOf(id).size());
        setSteps(activity, count, [](int) { return OPEN; });
        // These two start from the present level for everybody. Later level-ups add 1 each, so the
        // counter keeps step with the role.
        if (id == YYHD_ROLE_LEVEL_ID || id == YYHD_GROWUP_ID) activity.details.param2 = world.role.dengJi;
        if (hasTakenPart(activity, world)) {
            for (const auto& [counter, value] : counters) activity.details.*counter = value;
        }
        recount(activity);
        // He has taken the first.
        if (activity.state.num < 2) return;
        // With two steps ready the first becomes TAKEN, and the recount brings num down from 2 to
        // 1. With fewer than two, nothing is marked as taken.
        activity.details.detailList.front().status = TAKEN;
        recount(activity);
    };
    // The request counts steps from 1. An index of 0 or beyond the last makes at() throw instead
    // of yielding a reward. The rewards are returned by value, as the list of steps is a
    // temporary.
    addActivity(worlds, {.id = id, .begin = begin, .rewards = [id](const ActRewardDrawReq& request, World&) {
                             return stepsOf(id).at(request.index - 1).rewards;
                         }});
}

ActPmtpBuyRsp buyPlan(const ActPmtpBuyReq&, World& world) {
    Activity& plan = activityOf(world, YYHD_GROWUP_ID);
    const auto& cfg = found(row<ActivityCommonCfg>(YYHD_GROWUP_ID));
    // Both conditions come before the payment, so a second purchase or too low a VIP level costs
    // nothing.
    require(plan.details.param1 == 0, Refusal::ALREADY_ACTIVE);
    require(world.role.vip >= cfg.VIPlimit, Refusal::VIP_TOO_LOW);
    world.pay(ITEM_GOLD, cfg.jinBiCost);
    plan.details.param1 = 1;
    // Has to follow the change of param1: now the steps for levels reached before the purchase
    // become ready at once.
    recount(plan);
    pushState(world, plan);
    return {};
}

void count(const Deed& deed, World& world) {
    if (deed.kind == Deed::Kind::Battle) advance(world, YYHD_FIGHTING_ID, {{&ActInfoRsp::param1, 1}});
    if (deed.kind == Deed::Kind::LevelUp) {
        advance(world, YYHD_ROLE_LEVEL_ID, {{&ActInfoRsp::param2, 1}});
        advance(world, YYHD_GROWUP_ID, {{&ActInfoRsp::param2, 1}});
    }
    if (deed.kind != Deed::Kind::Recharge) return;
    // A recharge counts for today and for the total alike. One of 600 raises both counters by 600.
    advance(world, YYHD_VIP_ZDY_ID, {{&ActInfoRsp::param3, deed.amount}, {&ActInfoRsp::param4, deed.amount}});
    for (const ActivityId id : {YYHD_CHONGZHI_GIFT_ID, YYHD_KAIFU_CHARGE_ID, YYHD_HONGBAO_CHARGE}) {
        advance(world, id, {{&ActInfoRsp::param2, deed.amount}});
    }
}

/// The recharges of a day are forgotten, and their gifts can be earned again.
void renewDailyGifts(World& world) {
    for (const ActivityId id : {YYHD_VIP_ZDY_ID, YYHD_CHONGZHI_GIFT_ID, YYHD_HONGBAO_CHARGE}) {
        Activity* activity = runningActivity(world, id);
        if (!activity) continue;
        // The counter that holds the day's recharges differs: the third where a total is kept
        // beside it, the second in the other two activities.
        const Counter today = id == YYHD_VIP_ZDY_ID ? &ActInfoRsp::param3 : &ActInfoRsp::param2;
        activity->details.*today = 0;
        const std::vector<Step> steps = stepsOf(id);
        for (std::size_t i = 0; i < steps.size(); ++i) {
            // recount() leaves TAKEN steps alone, so they must be opened here first. Steps that
            // follow the total keep their status, and their gifts cannot be earned twice.
            if (steps[i].counter == today) activity->details.detailList[i].status = OPEN;
        }
        recount(*activity);
        tell(world, *activity);
    }
}

}  // namespace

// Takes both kinds in one call, so a mixed batch of hunts is told to the account once.
void countTreasureHunts(World& world, Int32 ordinary, Int32 advanced) {
    advance(world, YYHD_TANBAO_ID, {{&ActInfoRsp::param2, ordinary}, {&ActInfoRsp::param3, advanced}});
}

// The counters given here are starting values for those accounts for which hasTakenPart() holds;
// others begin without them.
void serveLadders(Worlds& worlds) {
    add(worlds, YYHD_ROLE_LEVEL_ID, {});
    add(worlds, YYHD_GROWUP_ID, {});
    add(worlds, YYHD_FIGHTING_ID, {{&ActInfoRsp::param1, 3}});
    add(worlds, YYHD_VIP_ZDY_ID, {{&ActInfoRsp::param3, GOLD_TODAY}, {&ActInfoRsp::param4, GOLD_EVER}});
    add(worlds, YYHD_CHONGZHI_GIFT_ID, {{&ActInfoRsp::param2, GOLD_TODAY}});
    add(worlds, YYHD_KAIFU_CHARGE_ID, {{&ActInfoRsp::param2, GOLD_EVER}});
    add(worlds, YYHD_HONGBAO_CHARGE, {{&ActInfoRsp::param2, GOLD_TODAY}});
    add(worlds, YYHD_TANBAO_ID, {{&ActInfoRsp::param2, 12}, {&ActInfoRsp::param3, 6}});
    worlds.answer<ActPmtpBuyReq>(buyPlan);
    worlds.onDeed(count);
    worlds.onNewDay(renewDailyGifts);
}

}  // namespace ovri
