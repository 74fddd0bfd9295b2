// The treasure hunt: nine chests on each of two boards.

#include "ovri/data/GiftTables.h"
#include "ovri/data/RoleTables.h"
#include "ovri/data/StoreTables.h"
#include "ovri/util/TimeFormat.h"
#include "standin/features/activities.h"
#include "standin/features/chances.h"
#include "standin/features/features.h"
#include "standin/features/ladders.h"

namespace ovri {

// Draws a place in proportion to its weight. With weights 50, 30 and 20 the draw is 0 to 99; 65
// passes the first, leaves 15 and stops at the second. There must be at least one weight, and
// their sum must be above 0 and fit an int.
std::size_t drawPlace(World& world, const std::vector<Int64>& weights) {
    Int64 left = world.random(0, static_cast<int>(std::accumulate(weights.begin(), weights.end(), Int64{0})) - 1);
    std::size_t place = 0;
    while (place + 1 < weights.size() && left >= weights[place]) left -= weights[place++];
    return place;
}

std::size_t drawPlace(World& world, const std::vector<Chance>& chances) {
    std::vector<Int64> weights;
    for (const auto& [item, count, weight] : chances) weights.push_back(weight);
    return drawPlace(world, weights);
}

namespace {

using namespace GameDef;

enum HuntStatus : UInt16 { HUNTING = 1, LEVEL_READY = 2 };
// The order matters: odd values mean the second board, and those from TEN_ORDINARY on are ten
// hunts at once.
enum DrawType : UInt16 { ORDINARY, ADVANCED, TEN_ORDINARY, TEN_ADVANCED };

constexpr int CHESTS = 9, TEN = 10, FREE_HUNTS = 2, ADVANCED_LEVEL = 15;
constexpr Int32 FIRST_TIER = 0;

/// The prizes rise by a tier after that many hunts.
struct Rise {
    Int32 tier;
    int hunts;
};
// Must stay sorted by tier for the search in nextRise(). The hunts are counted from the very
// start: the step to 90 takes 40 in all, not 40 more.
constexpr Rise RISES[] = {{8, 10}, {90, 40}};

// From tier 0 this is the rise to 8, from 8 the one to 90, and from 90 there is none.
const Rise* nextRise(const Activity& hunt) {
    const auto* next = std::ranges::upper_bound(RISES, hunt.state.param, {}, &Rise::tier);
    return next == std::end(RISES) ? nullptr : next;
}

struct Hunts {
    double day = 0;
    int made = 0;
};

// Fills up the free hunts when the stored day is not today, which also holds for a new account,
// whose day is 0. Within the day it leaves them as they are.
void update(Activity& hunt, World& world) {
    if (std::exchange(world.state<Hunts>().day, getZeroTime(now())) != getZeroTime(now())) hunt.state.num = FREE_HUNTS;
}

ItemInfo prizeFrom(const TreasureTier& tier, World& world) {
    const auto& [itemId, count, weight] = tier.award_item.at(drawPlace(world, tier.award_item));
    return {.itemId = static_cast<UInt32>(itemId), .count = count};
}

void pay(const ActTresWeaponDrawReq& request, int board, Activity& hunt, World& world) {
    // The price is that of the first tier, however high the prizes have risen.
    const Int64 coins = found(treasureTier(board, FIRST_TIER)).xingyungbi;
    if (request.drawType >= TEN_ORDINARY) {
        // In thousandths of the price of one hunt: with 2 coins at 50 gold each and a share of
        // 9,000, the ten cost 900. The division comes last to lose nothing earlier.
        const Int64 share = rows<CommonCfg>().front().tbsaleoff;
        return world.pay(ITEM_GOLD, coins * found(row<ShopCfg>(ITEM_TREASURE)).price * share / 1000);
    }
    if (request.drawType == ORDINARY && hunt.state.num > 0) {
        --hunt.state.num;
    } else {
        world.pay(ITEM_TREASURE, coins);
    }
}

void countHunts(int hunts, Activity& hunt, World& world) {
    int& made = world.state<Hunts>().made;
    // Hunts also count while a rise is waiting to be taken, so the next one may be due soon after
    // it.
    made += hunts;
    const Rise* next = nextRise(hunt);
    if (!next || hunt.state.status != HUNTING || made < next->hunts) return;
    hunt.state.status = LEVEL_READY;
    // A second later, so that the reply to the draw goes out first.
    world.after("treasure", 1, [&world] { pushState(world, activityOf(world, ACTIVITY_TRES_ID)); });
}

ActTresWeaponDrawRsp open(const ActTresWeaponDrawReq& request, World& world) {
    require(request.drawType <= TEN_ADVANCED && request.index >= 1 && request.index <= CHESTS);
    Activity& hunt = activityOf(world, ACTIVITY_TRES_ID);
    // Draw types 0 and 2 give board 1, types 1 and 3 give board 2.
    const int board = request.drawType % 2 + 1;
    require(board == 1 || world.role.dengJi >= ADVANCED_LEVEL, Refusal::ROLE_LEVEL_TOO_LOW);
    const TreasureTier& tier = found(treasureTier(board, hunt.state.param));
    pay(request, board, hunt, world);

    const bool isTen = request.drawType >= TEN_ORDINARY;
    ActTresWeaponDrawRsp reply{.drawType = request.drawType, .index = request.index};
    IdAmounts won;
    // A single hunt draws a prize for all nine chests to show them, but only the chosen one is
    // won. Ten hunts win all ten.
    for (int prize = 1; prize <= (isTen ? TEN : CHESTS); ++prize) {
        const ItemInfo& item = reply.itemList.emplace_back(prizeFrom(tier, world));
        if (isTen || prize == request.index) won.push_back({item.itemId, item.count});
    }
    award(world, won);
    // Read after pay(), which may have used up a free hunt.
    reply.freeTimes = static_cast<UInt16>(hunt.state.num);
    const int hunts = isTen ? TEN : 1;
    countHunts(hunts, hunt, world);
    countTreasureHunts(world, board == 1 ? hunts : 0, board == 1 ? 0 : hunts);
    return reply;
}

}  // namespace

void serveTreasure(Worlds& worlds) {
    addActivity(worlds, {.id = ACTIVITY_TRES_ID, .refresh = update});
    worlds.answer<ActTresWeaponDrawReq>(open);
    worlds.answer<ActTresWeaponStatusReq>([](auto&, World& world) {
        Activity& hunt = activityOf(world, ACTIVITY_TRES_ID);
        require(hunt.state.status == LEVEL_READY, Refusal::CONDITION_UNMET);
        hunt.state.status = HUNTING;
        // There is a next rise here, because countHunts() sets LEVEL_READY only if it has found
        // one, and the tier changes nowhere else in between.
        hunt.state.param = nextRise(hunt)->tier;
        pushState(world, hunt);
        return ActTresWeaponStatusRsp{.status = HUNTING};
    });
}

}  // namespace ovri
