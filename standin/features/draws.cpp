// The first charge, and the activities in which prizes are drawn.

#include "engine/format.h"
#include "ovri/data/ActivityTables.h"
#include "ovri/data/DrawTables.h"
#include "ovri/data/VipTables.h"
#include "ovri/data/column.h"
#include "ovri/util/findBy.h"
#include "standin/features/activities.h"
#include "standin/features/chances.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

using namespace GameDef;

// A gift is earned from OPEN and then waits at READY. onCharge and turnDailyWheel move a step on
// only while it is OPEN, so a gift that is READY or TAKEN isn't earned a second time.
enum StepStatus : UInt16 { OPEN, READY, TAKEN };
constexpr double BEFORE_ICON_GOES = 60;
constexpr UInt32 RANK_STEP = 2;  // by this number the client claims what its rank has won

// Kept by activity id, so that the daily wheel and the exploration are ranked apart.
struct Points {
    std::map<Int64, Int64> byActivity;
};

// Returns a reference, so callers assign and add through it. An activity without an entry gets one
// with 0 points.
Int64& pointsOf(World& world, Int64 activity) {
    return world.state<Points>().byActivity[activity];
}

// Draws one entry by weight. The weights are listed in the order of the entries, so the place
// drawn is also the entry's index. The result refers into `entries`, which must outlive it;
// callers that work out a prize's index from its address depend on this too. Weights lose their
// fraction in the cast.
template <class Entries, class Weight>
auto& pickFrom(World& world, const Entries& entries, Weight weight) {
    std::vector<Int64> weights;
    for (const auto& entry : entries) weights.push_back(static_cast<Int64>(weight(entry)));
    return entries[drawPlace(world, weights)];
}

// Gives the prizes and also appends them to the reply, so ten draws that call this in turn add up
// to one list.
void hand(World& world, ActLotteryRsp& reply, const IdAmounts& prizes) {
    award(world, prizes);
    for (const auto& [itemId, amount] : prizes) reply.itemList.push_back({static_cast<UInt32>(itemId), amount});
}

// Prices are chosen by `num == 1`, so without this check any other number would be drawn at the
// price of ten. It has to come before payment.
void requireDraws(const ActLotteryReq& request) {
    require(request.num == 1 || request.num == 10);
}

// The first charge

void beginFirstCharge(Activity& it, World&) {
    setSteps(it, 1, [](int) { return OPEN; });
}

// Only the first charge counts: it makes the step READY and keeps the gold in `value`, and later
// ones find the step no longer OPEN. After charges of 60 and 500 the value is still 60.
void onCharge(Int64 gold, World& world) {
    Activity* it = runningActivity(world, YYHD_FIRST_CHARGE_ID);
    if (!it || it->details.detailList.front().status != OPEN) return;
    it->details.detailList.front() = {.index = 1, .status = READY, .value = gold};
    it->state.num = 1;
    pushState(world, *it);
}

// Adds a share of the charged gold to the fixed gifts. `returngold` is a percentage: a charge of
// 500 at 50 gives back 250. The share rests on the `value` that onCharge stored.
IdAmounts firstChargeGifts(const ActRewardDrawReq& request, World& world) {
    const Act_12001Cfg& gifts = found(row<Act_12001Cfg>(1));
    IdAmounts goods = gifts.propreward;
    goods.push_back(
        {ITEM_GOLD, activityOf(world, request.id).details.detailList.front().value * gifts.returngold / 100});
    // The activity outlasts the claim by this delay. The callback holds the world by reference and
    // looks the activity up again by its id.
    world.after("firstCharge", BEFORE_ICON_GOES, [&world] { endActivity(world, YYHD_FIRST_CHARGE_ID); });
    return goods;
}

// The wheel of supplies

ActLotteryRsp drawSupplies(const ActLotteryReq& request, Activity&, World& world) {
    requireDraws(request);
    const Act_12005Cfg& terms = found(row<Act_12005Cfg>(1));
    // Ten draws have a price of their own, which need not be ten times that of one.
    world.pay(ITEM_GOLD, request.num == 1 ? terms.onecost : terms.tencost);
    ActLotteryRsp reply{.id = request.id, .num = request.num};
    for (UInt32 draw = 0; draw < request.num; ++draw) {
        // A prize is item, amount and weight, in that order.
        const auto& prize = pickFrom(world, terms.lotteryreward, [](const Chance& prize) { return prize[2]; });
        // The place in the table, counted from 1: the third prize gives 3. After ten draws the
        // reply holds the index of the last one.
        reply.index = static_cast<Int32>(&prize - terms.lotteryreward.data()) + 1;
        hand(world, reply, {{prize[0], prize[1]}});
    }
    return reply;
}

// What the reels and the exploration have in common: a price tier, and a free draw a day, which a badge announces

void giveFreeDraw(Activity& it) {
    // `param2` holds the free draws and `num` the badge. A free draw left over from yesterday is
    // already in the badge, so it isn't counted again, and setting 1 instead of adding keeps free
    // draws from piling up.
    if (it.details.param2 == 0) ++it.state.num;
    it.details.param2 = 1;
}

// The tier is the number of bounds that the role's level has reached: with bounds 1, 30 and 60,
// level 45 is in tier 2. It is fixed when the activity begins, and payDraw needs it to be at least
// 1.
void beginPaidDraw(Activity& it, World& world) {
    const auto& bounds = found(row<ActivityCommonCfg>(it.state.id)).hddangci;  // the level at which each tier begins
    it.details.param1 = static_cast<Int32>(
        std::ranges::count_if(bounds, [&](Int32 level) { return std::cmp_less_equal(level, world.role.dengJi); }));
    giveFreeDraw(it);
}

void payDraw(const ActLotteryReq& request, Activity& it, World& world) {
    requireDraws(request);
    // Only a single draw can be free. Ten draws cost the full price and leave the free one for
    // later.
    if (request.num == 1 && it.details.param2 > 0) {
        --it.details.param2;
        --it.state.num;
        return pushState(world, it);
    }
    const ActivityCommonCfg& terms = found(row<ActivityCommonCfg>(request.id));
    // Tiers count from 1 and the price lists from 0, so tier 2 reads entry 1.
    world.pay(ITEM_GOLD, (request.num == 1 ? terms.onecost : terms.tencost).at(it.details.param1 - 1));
}

ActLotteryRsp pullLever(const ActLotteryReq& request, Activity& it, World& world) {
    payDraw(request, it, world);
    // Built after payDraw, so `param2` tells the client how many free draws are left now.
    ActLotteryRsp reply{.id = request.id, .num = request.num, .param2 = it.details.param2};
    const Int32 tier = it.details.param1;
    IdAmounts won;
    for (UInt32 draw = 0; draw < request.num; ++draw) {
        // Each tier has its own column of weights; tier 2 draws by `gailv_2`.
        const Act_12012Cfg& result = pickFrom(world, rows<Act_12012Cfg>(), [&](const Act_12012Cfg& result) {
            return column(&result, join("gailv_", tier));
        });
        reply.index = static_cast<Int32>(result.id);
        // Tier 2 has its own rewards; every other tier gets `reward_1`.
        for (const auto& [itemId, amount] : tier == 2 ? result.reward_2 : result.reward_1) {
            // Sums up equal items over all draws: 5 and then 3 of one item are handed over as a
            // single 8. The cast to void gives both branches the same type, as push_back returns
            // nothing.
            const auto same = std::ranges::find(won, itemId, [](const IdAmount& goods) { return goods[0]; });
            same == won.end() ? won.push_back({itemId, amount}) : void((*same)[1] += amount);
        }
    }
    hand(world, reply, won);
    return reply;
}

// Draws in two stages: first a group by weight, then one of the group's items, where the item's
// own weight plays no part. Each draw also earns points for the ranking.
ActLotteryRsp explore(const ActLotteryReq& request, Activity& it, World& world) {
    payDraw(request, it, world);
    ActLotteryRsp reply{.id = request.id, .num = request.num, .param2 = it.details.param2};
    for (UInt32 draw = 0; draw < request.num; ++draw) {
        // A group's weight is the third number of its first item, so no group's list may be empty.
        const Act_12018Cfg& group = pickFrom(world, rows<Act_12018Cfg>(),
                                             [](const Act_12018Cfg& group) { return group.iconshow_1.front()[2]; });
        const auto& [itemId, amount, weight] = group.iconshow_1[world.random(0, std::ssize(group.iconshow_1) - 1)];
        hand(world, reply, {{itemId, amount}});
        pointsOf(world, request.id) +=
            world.random(static_cast<int>(group.wuzi_1[0]), static_cast<int>(group.wuzi_1[1]));
    }
    return reply;
}

// The daily wheel

constexpr Int32 VETERANS_DRAWS = 13, DRAWN_TODAY = 18;
constexpr Int64 VETERANS_POINTS = 300;

// Step 1 is the gift for drawing often, step 2 the prize for the rank. `param2` is the gold spent
// today, `param3` the draws made today and `param4` the draws left. Somebody who has taken part
// starts in the middle of a day, with 13 draws left and 18 made; others start with one draw.
void beginDailyWheel(Activity& it, World& world) {
    setSteps(it, 2, [](int) { return OPEN; });
    const bool isKnown = hasTakenPart(it, world);
    pointsOf(world, YYHD_DAILY_DRAW_ID) = isKnown ? VETERANS_POINTS : 0;
    it.details.param4 = isKnown ? VETERANS_DRAWS : 1;
    if (!isKnown) return;
    it.details.param3 = DRAWN_TODAY;
    // The gift's progress repeats `param3`, because turnDailyWheel raises both by the same number.
    it.details.detailList.front().value = DRAWN_TODAY;
}

void onGoldSpent(Int64 gold, World& world) {
    Activity* it = runningActivity(world, YYHD_DAILY_DRAW_ID);
    if (!it) return;
    const Int32 before = it->details.param2, goldForADraw = found(row<ActivityCommonCfg>(it->state.id)).costfree;
    it->details.param2 += static_cast<Int32>(gold);
    // Grants a draw for each multiple of the price that the day's total passes, so small sums add
    // up. At 100 gold a draw, going from 250 to 420 gives 4 - 2 = 2 draws.
    it->details.param4 += it->details.param2 / goldForADraw - before / goldForADraw;
}

ActLotteryRsp turnDailyWheel(const ActLotteryReq& request, Activity& it, World& world) {
    requireDraws(request);
    ActInfoRsp& details = it.details;
    // Draws are paid for with `param4` here, not with gold. The comparison is safe for a signed
    // and an unsigned number.
    require(std::cmp_greater_equal(details.param4, request.num), Refusal::USED_UP_TODAY);
    details.param3 += static_cast<Int32>(request.num);
    details.param4 -= static_cast<Int32>(request.num);

    ActLotteryRsp reply{.id = request.id, .num = request.num, .param1 = details.param3, .param2 = details.param4};
    // Held in a variable for the whole loop, since the index below is worked out from a prize's
    // address in it. A prize is item, amount, points and weight.
    const auto prizes = Act_12013Cfg::prizes();
    for (UInt32 draw = 0; draw < request.num; ++draw) {
        const auto& prize = pickFrom(world, prizes, [](const auto& prize) { return prize[3]; });
        reply.index = static_cast<Int32>(&prize - prizes.data()) + 1;
        hand(world, reply, {{prize[0], prize[1]}});
        pointsOf(world, request.id) += prize[2];
    }
    ActDetail& gift = details.detailList.front();
    gift.value += request.num;
    // If 20 draws are needed and 18 are made, ten more bring 28 and the gift becomes READY. The
    // check for OPEN keeps the badge from rising again with later draws.
    if (gift.status == OPEN && gift.value >= found(row<ActivityCommonCfg>(request.id)).mrshuliang) {
        gift.status = READY;
        ++it.state.num;
        pushState(world, it);
    }
    // The counters change with every turn, so the details are pushed even when the badge stays as
    // it is.
    world.push(details);
    return reply;
}

/// There are free draws again, and the gift is to be earned anew.
void renewDraws(World& world) {
    for (const ActivityId id : {YYHD_MILITARY_DRAW_ID, YYHD_PARTS_EXPLORE_ID, YYHD_DAILY_DRAW_ID}) {
        Activity* it = runningActivity(world, id);
        if (!it) continue;
        if (id == YYHD_DAILY_DRAW_ID) {
            // Read before setSteps, which writes both steps anew; otherwise a rank prize on offer
            // would be lost overnight.
            const auto ofRank = static_cast<StepStatus>(it->details.detailList.back().status);
            setSteps(*it, 2, [&](UInt32 step) { return step == RANK_STEP ? ofRank : OPEN; });
            // The gold total starts again from 0, so a remainder too small for a draw is gone. The
            // points stay, as the ranking runs over several days.
            it->details.param2 = it->details.param3 = 0;
            // Draws that are left carry over: 5 stay 5, while 0 becomes 1.
            it->details.param4 = std::max(it->details.param4, 1);  // gold has been spent for the others
            pushState(world, *it);
        } else {
            giveFreeDraw(*it);
            pushState(world, *it);
        }
        world.push(it->details);
    }
}

// Rankings

constexpr Int64 BEST_POINTS = 620;

/// Nobody is in it who has fewer points than it takes.
ActTopRankRsp rank(const ActTopRankReq& request, World& world) {
    ActTopRankRsp ranking = rankByPoints(world, pointsOf(world, request.id), BEST_POINTS);
    const auto isOut = [least = found(row<ActivityCommonCfg>(request.id)).wuziban](const RankData& player) {
        return player.value1 < least;
    };
    std::erase_if(ranking.rankList, isOut);
    // Rank 0 stands for no place, and prizeOf reads it so.
    if (isOut(ranking.selfRank)) ranking.selfRank.rank = 0;
    return ranking;
}

/// What the account's place wins; nothing for most.
IdAmounts prizeOf(UInt32 activity, World& world) {
    // The place is worked out at the time of the call, both when the prize is offered and when it
    // is claimed.
    const UInt32 place = rank({.id = activity}, world).selfRank.rank;
    if (activity == YYHD_DAILY_DRAW_ID) {
        const auto ranks = Act_12013Cfg::ranks();
        // Places count from 1 and the list from 0: place 3 wins `ranks[2]`.
        return place >= 1 && place <= ranks.size() ? ranks[place - 1] : IdAmounts();
    }
    for (const auto& band : rows<Act_12018_RankCfg>()) {
        // Both ends belong to the band: 4 to 10 includes place 4 and place 10.
        if (band.rank[0] <= place && place <= band.rank[1]) return band.reward;
    }
    return {};
}

// Runs when the activity closes. Without a prize the step and the badge stay as they are.
void offerPrize(Activity& it, World& world) {
    if (prizeOf(it.state.id, world).empty()) return;
    // Searched by index and not by place in the list, because the exploration has the rank step as
    // its only one.
    found(findBy(it.details.detailList, &ActDetail::index, RANK_STEP)).status = READY;
    ++it.state.num;
}

IdAmounts rewardOf(const ActRewardDrawReq& request, World& world) {
    return request.index == RANK_STEP ? prizeOf(request.id, world) : Act_12013Cfg::gift();
}

}  // namespace

void serveDraws(Worlds& worlds) {
    addActivity(worlds, {.id = YYHD_FIRST_CHARGE_ID, .begin = beginFirstCharge, .rewards = firstChargeGifts});
    addActivity(worlds, {.id = YYHD_LUCK_DRAW_ID, .draw = drawSupplies});
    addActivity(worlds, {.id = YYHD_MILITARY_DRAW_ID, .begin = beginPaidDraw, .draw = pullLever});
    addActivity(worlds, {.id = YYHD_DAILY_DRAW_ID,
                         .begin = beginDailyWheel,
                         .close = offerPrize,
                         .rewards = rewardOf,
                         .draw = turnDailyWheel});
    addActivity(worlds, {.id = YYHD_PARTS_EXPLORE_ID,
                         .begin =
                             [](Activity& it, World& world) {
                                 setSteps(it, 1, [](int) { return OPEN; });
                                 beginPaidDraw(it, world);
                                 // offerPrize looks for this index, and rewardOf would otherwise
                                 // answer with the daily wheel's gift.
                                 it.details.detailList.front().index = RANK_STEP;
                                 pointsOf(world, it.state.id) = hasTakenPart(it, world) ? 480 : 0;
                             },
                         .close = offerPrize,
                         .rewards = rewardOf,
                         .draw = explore});
    addRanking(worlds, YYHD_DAILY_DRAW_ID, rank);
    addRanking(worlds, YYHD_PARTS_EXPLORE_ID, rank);
    worlds.onNewDay(renewDraws);
    worlds.onDeed([](const Deed& deed, World& world) {
        if (deed.kind == Deed::Kind::Recharge) onCharge(deed.amount, world);
        if (deed.kind == Deed::Kind::SpendGold) onGoldSpent(deed.amount, world);
    });
}

}  // namespace ovri
