/*
 * Runs a prize draw from a small pool of table rows that is drawn anew each day. All three
 * requests go through today(), which renews the account's Lottery record on the first call of a
 * day and hands out a reference, so later changes land in the stored state. A draw settles its
 * price first, then picks its prizes one by one and moves the counts. A reset pays for another
 * pool and leaves the draw counts and the way to the next crit alone.
 */
#include "ovri/data/generalDraw.h"

#include "ovri/data/GameDef.h"
#include "ovri/data/GeneralTables.h"
#include "ovri/net/Proto/General.h"
#include "ovri/util/TimeFormat.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr std::size_t POOL_SIZE = 8;
constexpr Int16 FREE_DRAWS = 1, CRIT_EVERY = 10;
constexpr int ACADEMY_LEVEL = 26, CRIT_FACTOR = 2;

struct Lottery {
    double day = 0;
    GeneralDrawPrizesRsp record{.baoshiCrit = CRIT_EVERY, .jinbiCrit = CRIT_EVERY};
};

// Throws again on a duplicate until there are eight different keys, so the table needs at least
// eight rows, numbered from 1 without gaps. With fewer the loop would not end.
std::vector<Int32> newPool(World& world) {
    std::vector<Int32> pool;
    while (pool.size() < POOL_SIZE) {
        const Int32 prize = world.random(1, static_cast<int>(rows<JunguanCJCfg>().size()));
        if (std::ranges::count(pool, prize) == 0) pool.push_back(prize);
    }
    std::ranges::sort(pool);
    return pool;
}

/// A new day brings a new pool and new counts. Only the way to the next crit is kept.
GeneralDrawPrizesRsp& today(World& world) {
    auto& [day, record] = world.state<Lottery>();
    // The exchange stores today's midnight and compares the one it replaces. A fresh record has
    // day 0, so the first call fills the pool too.
    if (std::exchange(day, getZeroTime(now())) != getZeroTime(now())) {
        record = {.prizeIdList = newPool(world),
                  .jinbiFreeTimes = FREE_DRAWS,
                  .baoshiCrit = record.baoshiCrit,
                  .jinbiCrit = record.jinbiCrit};
    }
    return record;
}

// Counts down to the crit and starts over at CRIT_EVERY. From 10, nine draws leave 1; the tenth
// reaches 0, pays double and sets 10 again.
KeyInt32 drawOne(World& world, const std::vector<Int32>& pool, Int16& drawsToCrit) {
    const Int32 key = pool[world.random(0, POOL_SIZE - 1)];
    const JunguanCJCfg& prize = found(row<JunguanCJCfg>(key));
    const bool isCrit = --drawsToCrit == 0;
    if (isCrit) drawsToCrit = CRIT_EVERY;
    const auto amount = static_cast<Int32>(prize.num * (isCrit ? CRIT_FACTOR : 1));
    world.give(prize.item_id, amount);
    return {key, amount};
}

GeneralDrawRsp draw(const GeneralDrawReq& request, World& world) {
    require(request.drawType >= 1 && request.drawType <= 3);
    require(world.levelOf(GameDef::BUILDING_CONMMANDER) >= ACADEMY_LEVEL, Refusal::BUILDING_TOO_LOW);
    const auto type = static_cast<DrawType>(request.drawType);
    const bool forGems = type == DrawType::Gems;
    GeneralDrawPrizesRsp& record = today(world);
    // The free draw is for the single gold draw alone; five at once are paid in full.
    if (type == DrawType::Gold && record.jinbiFreeTimes > 0) {
        --record.jinbiFreeTimes;
    } else {
        // Asked before the loop below raises baoshiDrawTimes, so the price rests on the draws
        // already made today.
        const DrawPrice price = drawPrice(type, record.baoshiDrawTimes);
        world.pay(price.currency, price.amount);
    }
    std::vector<KeyInt32> prizes(type == DrawType::FiveGold ? 5 : 1);
    // Five gold draws move the same count as single ones. With 3 left to the crit, the third of
    // the five is doubled and the count ends at 8.
    for (KeyInt32& prize : prizes) {
        prize = drawOne(world, record.prizeIdList, forGems ? record.baoshiCrit : record.jinbiCrit);
        ++(forGems ? record.baoshiDrawTimes : record.jinbiDrawTimes);
    }
    return {.drawType = request.drawType,
            .prizes = prizes,
            .baoshiDrawTimes = record.baoshiDrawTimes,
            .jinbiDrawTimes = record.jinbiDrawTimes,
            .jinbiFreeTimes = record.jinbiFreeTimes,
            .baoshiCrit = record.baoshiCrit,
            .jinbiCrit = record.jinbiCrit};
}

}  // namespace

void serveGeneralDraw(Worlds& worlds) {
    worlds.answer<GeneralDrawPrizesReq>([](const GeneralDrawPrizesReq&, World& world) { return today(world); });
    worlds.answer<GeneralDrawReq>(draw);
    worlds.answer<GeneralDrawResetReq>([](const GeneralDrawResetReq&, World& world) {
        GeneralDrawPrizesRsp& record = today(world);
        // No price means no more resets today. The price depends on the resets so far, and the
        // count goes up only after payment.
        const auto price = poolResetPrice(record.resetTimes, world.role.vip);
        require(price.has_value(), Refusal::USED_UP_TODAY);
        world.pay(GameDef::ITEM_GOLD, *price);
        record.prizeIdList = newPool(world);
        return GeneralDrawResetRsp{.prizeIdList = record.prizeIdList, .resetTimes = ++record.resetTimes};
    });
}

}  // namespace ovri
