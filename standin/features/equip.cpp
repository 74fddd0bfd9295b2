/*
 * Serves the requests that strengthen, modify, advance, compose, decompose and wear weapon parts,
 * and the one that enlarges their store. They all work on `world.parts`, where the position
 * identifies a stack and also tells whether it is worn or stored. Most handlers take a copy of a
 * stack, pay, and write the changed copy back by its position, because paying and awarding can
 * move the stacks. Requests that can change what is worn run inside answerForPower, which carries
 * the difference over to the role's power.
 */
#include "standin/features/equip.h"

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/data/EquipTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/ItemTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/VipTables.h"
#include "ovri/data/partValues.h"
#include "ovri/net/Proto/Equip.h"
#include "ovri/util/findBy.h"
#include "standin/features/activities.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr UInt32 STORE_AT_ITS_LARGEST = 10608, STORE_FULL = 10609;

// An account's own state; BagAddEquipCapReq enlarges it for gold.
struct PartStore {
    UInt16 capacity = 100;
};

// Counts worn parts only. The sum is cut to a whole number once, at the end: 10.6 and 10.6 make
// 21, not 20.
Int64 powerOfParts(const World& world) {
    double power = 0;
    for (const ItemData& part : world.parts) {
        if (!isStored(part.pos)) power += partPower(part.itemId, part.diy, part.level);
    }
    return static_cast<Int64>(power);
}

/// A copy: paying and giving move the stacks about.
ItemData stackAt(World& world, UInt16 pos) {
    return found(findBy(world.parts, &ItemData::pos, pos));
}

// Looks the position up anew and overwrites what is there. A stack written with a count of 0
// disappears, so this may move the others and invalidate references to them.
void replace(World& world, const ItemData& stack) {
    found(findBy(world.parts, &ItemData::pos, stack.pos)) = stack;
    std::erase_if(world.parts, [](const ItemData& each) { return each.count == 0; });
}

// Stored stacks of one tab and of the given qualities; an empty list of qualities selects nothing.
// The result is a copy, so callers can change `world.parts` while they go through it.
std::vector<ItemData> batchOf(World& world, int tab, const std::vector<Int16>& qualities) {
    std::vector<ItemData> batch = world.parts;
    std::erase_if(batch, [&](const ItemData& stack) {
        const DaoJbiaoCfg& item = found(row<DaoJbiaoCfg>(stack.itemId));
        return !isStored(stack.pos) || item.type != tab || std::ranges::count(qualities, item.color) == 0;
    });
    return batch;
}

/// Serves a request that works on parts: what it adds to the worn ones, the role's power gains.
template <class Reply, class Request>
void answerForPower(Worlds& worlds, Reply (*serve)(const Request&, World&)) {
    worlds.answer<Request>([serve](const Request& request, World& world) {
        const Int64 before = powerOfParts(world);
        const Reply reply = serve(request, world);
        // Only the difference is added, so power from other sources is kept: with 5000 in all,
        // parts that go from 800 to 950 make it 5150.
        world.role.zhanDouLi = std::max<Int64>(world.role.zhanDouLi + powerOfParts(world) - before, 0);
        return reply;
    });
}

/// Worn parts take up room too.
void requireRoom(World& world, Int64 newParts) {
    // Counts only items with a row in PeiJianCfg, so fragments take up no room.
    const Int64 held = std::ranges::count_if(
        world.parts, [](const ItemData& stack) { return row<PeiJianCfg>(stack.itemId) != nullptr; });
    require(held + newParts <= partsCapacity(world), STORE_FULL);
}

/// What the activity for weapon parts grants, while it runs.
const Act_12019Cfg* saleForParts(World& world) {
    return runningActivity(world, GameDef::YYHD_PARTS_EVOLVE_ID) ? row<Act_12019Cfg>(1) : nullptr;
}

EquipStrengthRsp strengthen(const EquipStrengthReq& request, World& world) {
    ItemData part = stackAt(world, request.pos);
    const int quality = qualityOf(part.itemId);
    // Prices and chances stand in the row of the level to be reached. If there is none, the part
    // is at its top level.
    const auto& next = found(row<PJqianghuaCfg>(part.level + 1), Refusal::TOP_LEVEL);
    const auto gems = static_cast<Int64>(next.price(found(row<PeiJianCfg>(part.itemId)), quality));
    // Paid before the outcome is drawn, so a failure costs the same.
    world.pay({{GameDef::ITEM_GEM, gems}, {partSettings().item_1, request.costNum}});
    const auto* vip = row<VIPdengjiCfg>(world.role.vip);
    // The VIP bonus scales the base chance, while each extra item adds a fixed amount. A bonus of
    // a tenth of FULL_RATE turns 3000 into 3300, and two items at 500 each bring it to 4300.
    const double chance = next.chance(quality) * (FULL_RATE + (vip ? vip->Gongneng_12 : 0)) / FULL_RATE +
                          request.costNum * partSettings().probability;
    // The draw starts at 1, so a chance of 0 can't succeed, and one of FULL_RATE or more can't
    // fail.
    const bool lucky = world.random(1, FULL_RATE) <= chance;
    part.level += lucky;
    const auto* sale = saleForParts(world);
    // While the activity runs, a failure gives back a share of the gems. Multiplying before
    // dividing keeps small shares from being rounded to 0 too early.
    if (!lucky && sale) award(world, {{GameDef::ITEM_GEM, gems * sale->jiansun / static_cast<Int64>(FULL_RATE)}});
    replace(world, part);
    return {.pos = part.pos, .result = lucky, .level = part.level};
}

// Succeeds whenever it is paid for. What is at stake is the part's level, which drops unless the
// extra item is used or the activity runs.
EquipDiyRsp modify(const EquipDiyReq& request, World& world) {
    ItemData part = stackAt(world, request.pos);
    require(row<PeiJianCfg>(part.itemId) != nullptr);
    const auto& next = found(row<PJgaizaoCfg>(part.diy + 1), Refusal::TOP_LEVEL);
    IdAmounts price = next.materials(qualityOf(part.itemId));
    if (request.useType) price.push_back({partSettings().item_2, next.cost});
    world.pay(price);
    ++part.diy;
    if (!request.useType && !saleForParts(world)) part.level = next.levelAfterLoss(part.level);
    replace(world, part);
    return {.pos = part.pos, .result = 1, .level = part.level};
}

EquipAdvanceRsp advance(const EquipAdvanceReq& request, World& world) {
    const ItemData part = stackAt(world, request.pos);
    const auto& step = found(row<PJjinjieCfg>(part.itemId));
    require(step.jinjie_type == PJjinjieCfg::POSSIBLE && part.diy >= step.lv, Refusal::CONDITION_UNMET);
    world.pay(step.item_cost);
    // The new part takes the old one's position, so a worn part stays worn. It starts at level 1,
    // and the refund below is worked out from the copy of the old one.
    replace(world, {.itemId = static_cast<UInt32>(step.jinjiehou_id), .pos = part.pos, .count = 1, .level = 1});
    award(world, partRefund(qualityOf(part.itemId), part.diy, part.level));
    return {.pos = part.pos, .result = 1};
}

// Composes the stack at one position, a batch by quality, or both. Price and products are gathered
// first, so the room is checked before anything is paid.
EquipComposeRsp compose(const EquipComposeReq& request, World& world) {
    IdAmounts price, made;
    if (request.pos != 0) {
        const ItemData stack = stackAt(world, request.pos);
        const auto& fragment = found(row<PJsuipianCfg>(stack.itemId));
        require(fragment.composes());
        // Universal fragments fill the gap: if 10 are needed and 7 are there, the price is 7 of
        // the fragment and 3 universal ones.
        const Int64 universal = request.useType ? std::max<Int64>(fragment.num - stack.count, 0) : 0;
        price = {{fragment.id, fragment.num - universal}, {partSettings().item_3, universal}};
        made.push_back({fragment.peijian_id, 1});
    }
    for (const ItemData& stack : batchOf(world, DaoJbiaoCfg::FRAGMENTS, request.batchList)) {
        const auto& fragment = found(row<PJsuipianCfg>(stack.itemId));
        // A batch passes over fragments that compose nothing, while a request for a single stack
        // is refused.
        if (!fragment.composes()) continue;
        // Only whole parts: 25 fragments at 10 each make 2 parts, cost 20 and leave 5.
        const Int64 count = stack.count / fragment.num;
        if (count == 0) continue;
        price.push_back({fragment.id, count * fragment.num});
        made.push_back({fragment.peijian_id, count});
    }
    Int64 newParts = 0;
    for (const auto [id, count] : made) newParts += count;
    requireRoom(world, newParts);
    world.pay(price);
    award(world, made);
    return {};
}

EquipDecomposeRsp decompose(const EquipDecomposeReq& request, World& world) {
    std::map<Int64, Int64> salvage;
    // Takes the stack by value, so the count can be lowered before it is written back. Worn parts
    // are refused.
    const auto scrap = [&](ItemData stack, UInt32 count) {
        require(isStored(stack.pos) && count >= 1 && count <= stack.count);
        stack.count -= count;
        replace(world, stack);
        for (const auto [id, amount] : salvageOf(stack.itemId, stack.diy, stack.level, count)) salvage[id] += amount;
    };
    if (request.pos != 0) scrap(stackAt(world, request.pos), request.count);
    // The batch is gathered after the single stack has been scrapped, so it sees only what that
    // one left.
    for (const ItemData& stack : batchOf(world, request.equipType, request.batchList)) scrap(stack, stack.count);

    IdAmounts goods;
    for (const auto& [id, amount] : salvage) goods.push_back({id, amount});
    award(world, goods);
    return {.equipType = request.equipType};
}

// Works as a switch: a worn part goes to the store, and a stored one is put on. Nothing is added
// to or removed from the list here, so the reference to the part stays valid.
EquipWearRsp wear(const EquipWearReq& request, World& world) {
    ItemData& part = found(findBy(world.parts, &ItemData::pos, request.pos));
    const auto& cfg = found(row<PeiJianCfg>(part.itemId));
    if (!isStored(part.pos)) {
        // One past the highest position in use, and past the store's beginning even if nothing is
        // stored.
        part.pos = std::max<UInt16>(std::ranges::max(world.parts, {}, &ItemData::pos).pos, PART_STORE_BEGINS) + 1;
        return {};
    }
    const UInt16 slot = wornPosition(cfg.postfix, cfg.type_1);
    // The worn part moves to the place that the new one leaves. This must come before `part.pos`
    // changes, or the search could find the new part itself.
    if (ItemData* worn = findBy(world.parts, &ItemData::pos, slot)) worn->pos = part.pos;
    part.pos = slot;
    return {.wearType = 1};
}

}  // namespace

UInt16 partsCapacity(World& world) {
    return world.state<PartStore>().capacity;
}

UInt32 slotsToImprove(const World& world) {
    std::map<UInt16, int> worn, stored;  // the best quality, by the position where it is worn
    for (const ItemData& stack : world.parts) {
        const auto* part = row<PeiJianCfg>(stack.itemId);
        if (!part) continue;
        int& best = (isStored(stack.pos) ? stored : worn)[wornPosition(part->postfix, part->type_1)];
        best = std::max(best, qualityOf(stack.itemId));
    }
    // A slot without a worn part counts as quality 0, so a stored part of any higher quality
    // improves it.
    return static_cast<UInt32>(
        std::ranges::count_if(stored, [&](const auto& slot) { return slot.second > worn[slot.first]; }));
}

void serveEquip(Worlds& worlds) {
    answerForPower(worlds, strengthen);
    answerForPower(worlds, modify);
    answerForPower(worlds, advance);
    // Composing and decomposing don't touch worn parts, so they need no account of the power.
    worlds.answer<EquipComposeReq>(compose);
    worlds.answer<EquipDecomposeReq>(decompose);
    answerForPower(worlds, wear);
    worlds.answer<BagAddEquipCapReq>([](auto&, World& world) {
        UInt16& capacity = world.state<PartStore>().capacity;
        require(capacity < partSettings().max, STORE_AT_ITS_LARGEST);
        const auto [gold, places] = partSettings().addgezi_cost;
        world.pay(GameDef::ITEM_GOLD, gold);
        capacity += places;
        return BagAddEquipCapRsp{.result = 1, .equipCap = capacity};
    });
    // Puts a stack at its position; one with a count of 0 clears it.
    worlds.onCue<ItemData>("part", [](const ItemData& stack, World& world) {
        // Positions identify stacks, so the old one has to go before the new one is added.
        std::erase_if(world.parts, [&](const ItemData& each) { return each.pos == stack.pos; });
        if (stack.count > 0) world.parts.push_back(stack);
    });
}

}  // namespace ovri
