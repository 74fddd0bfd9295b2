// Activities that sell something, and the chests that players share with each other.

#include "engine/format.h"
#include "ovri/data/ActivityRewardTables.h"
#include "ovri/util/TimeFormat.h"
#include "standin/features/activities.h"
#include "standin/features/chat.h"
#include "standin/features/features.h"
#include "standin/features/legion.h"

namespace ovri {
namespace {

using namespace GameDef;

/// One step for each good, whose value counts what has been bought. Only the veteran has been here before.
void putGoods(Activity& activity, const World& world, std::size_t count, std::initializer_list<Int64> bought) {
    setSteps(activity, static_cast<int>(count), [](int) { return UInt16{0}; });
    if (!hasTakenPart(activity, world)) return;
    for (std::size_t i = 0; const Int64 amount : bought) activity.details.detailList.at(i++).value = amount;
}

ActDetail sell(Activity& activity, UInt32 index, Int64 limit, Int64 price, const IdAmounts& goods, World& world) {
    require(index >= 1 && index <= activity.details.detailList.size());
    ActDetail& good = activity.details.detailList[index - 1];
    require(good.value < limit, Refusal::USED_UP_TODAY);
    world.pay(ITEM_GOLD, price);
    award(world, goods);
    ++good.value;
    return good;
}

ActDetail sellAtDiscount(const ActRewardDrawReq& request, Activity& activity, World& world) {
    const auto& good = found(row<Act_12004Cfg>(request.index));
    return sell(activity, request.index, good.purnum, good.paid(), {{good.purchase.at(0), 1}}, world);
}

ActDetail sellForParts(const ActRewardDrawReq& request, Activity& activity, World& world) {
    const auto& good = found(row<Act_12019Cfg>(request.index));
    return sell(activity, request.index, good.purnum, good.paid(), {{good.iconid, 1}}, world);
}

ActDetail sellChest(const ActRewardDrawReq& request, Activity& activity, World& world) {
    const auto& chest = found(row<Act_12015Cfg>(request.index));
    return sell(activity, request.index, chest.limit(world.role.vip), chest.qingtong, {{chest.baoxiang, 1}}, world);
}

// Red envelopes: what is grabbed in the chat becomes tokens. Those that one player gives another come in private.

constexpr Int64 VETERANS_TOKENS = 2380, LARGE_PACKET = 24000119;
constexpr Int32 ORDINARY = 1, LARGE = 5;  // the number in the link, and how many times as much is in it

struct GivenPackets {
    explicit GivenPackets(Worlds&) {}

    Int64 count = 0;
};

/// The next pack comes with the details, after the reply.
ActDetail sellPack(const ActRewardDrawReq&, Activity& activity, World& world) {
    const auto& pack = found(row<Act_12011Cfg>(activity.details.param1));
    ActDetail& purse = activity.details.detailList.at(0);
    const Int64 tokens = std::min(purse.value, pack.dlimit);
    world.pay(ITEM_GOLD, pack.costgold - tokens);
    award(world, pack.costreward);
    purse.value -= tokens;
    activity.details.param1 = activity.details.param1 % static_cast<Int32>(rows<Act_12011Cfg>().size()) + 1;
    world.after("next pack", 1, [&world] {
        if (const Activity* it = runningActivity(world, YYHD_HONG_BAO_ID)) world.push(it->details);
    });
    return purse;
}

struct Grabbed {
    std::set<std::pair<Int64, Int32>> envelopes;
};

ActRedEnvelopeRsp grab(const ActRedEnvelopeReq& request, World& world) {
    constexpr UInt32 ALREADY_GRABBED = 12212;
    Activity& activity = activityOf(world, YYHD_HONG_BAO_ID);
    require(world.state<Grabbed>().envelopes.emplace(request.id, request.index).second, ALREADY_GRABBED);
    const int tokens = world.random(20, 120) * std::clamp(request.index, ORDINARY, LARGE);
    activity.details.detailList.at(0).value += tokens;
    world.push(activity.details);
    return {request.id, request.index, static_cast<UInt32>(tokens)};
}

BagUseRedpacketRsp givePackets(const BagUseRedpacketReq& request, World& world) {
    require(!request.idList.empty());
    const auto count = std::ssize(request.idList);
    world.pay(request.itemId, count);
    world.report({Deed::Kind::Use, request.itemId, count});
    for (const Int64 receiver : request.idList) {
        const Int64 id = ++world.worlds.shared<GivenPackets>().count;
        const Int32 size = request.itemId == LARGE_PACKET ? LARGE : ORDINARY;
        relay(world.worlds,
              ChatNotify{.channel = PRIVATE_CHAT,
                         .senderInfo = chatCardOf(world.worlds, world.roleId),
                         .contentInfo = {join("送你一个红包！<l>领取红包#999#", id, "#", size, "</l>"), wholeSeconds()},
                         .toId = receiver});
    }
    return {.itemId = request.itemId, .result = 1};
}

// Shared chests

struct SharedGifts {
    explicit SharedGifts(World& world) {
        if (!world.isVeteran) return;
        const auto& givers = world.worlds.neighbours;
        const UInt32 today = wholeSeconds();
        waiting = {{1, givers[2].roleId, givers[2].name, today + 40 * MINUTE, {{24000051, 1}}},
                   {2, givers[7].roleId, givers[7].name, today + 5 * HOUR, {{24000049, 1}}},
                   {3, givers[11].roleId, givers[11].name, today + 2 * DAY, {{24000047, 1}}}};
    }

    std::vector<ActBlessReward> waiting;
    UInt32 lastIndex = 3;
};

/// Those that nobody has collected in time are gone.
void countGifts(Activity& activity, World& world) {
    auto& gifts = world.state<SharedGifts>().waiting;
    std::erase_if(gifts, [](const ActBlessReward& gift) { return gift.time <= wholeSeconds(); });
    activity.state.num = static_cast<UInt32>(gifts.size());
}

void tellOfGifts(World& world) {
    pushState(world, activityOf(world, YYHD_SHARE_GIFT_ID));
}

/// Who recharges wins a chest for his whole legion, himself included.
void share(const Deed& deed, World& giver) {
    const auto tiers = rows<Act_12010Cfg>();  // the largest first
    const auto tier = std::ranges::find_if(tiers, [&](const Act_12010Cfg& each) { return each.pronum <= deed.amount; });
    if (deed.kind != Deed::Kind::Recharge || tier == tiers.end()) return;
    const auto [chest, amount] = tier->propreward.at(0);
    const Legion* legion = legionOf(giver.worlds, giver.roleId);
    for (World* world : legion ? accountsIn(giver.worlds, *legion) : std::vector{&giver}) {
        if (!runningActivity(*world, YYHD_SHARE_GIFT_ID)) continue;
        auto& [waiting, lastIndex] = world->state<SharedGifts>();
        waiting.push_back({++lastIndex,
                           giver.roleId,
                           giver.role.jueSeMing,
                           wholeSeconds() + DAY,
                           {{static_cast<UInt32>(chest), amount}}});
        tellOfGifts(*world);
    }
}

ActBlessRewardDrawRsp collect(const ActBlessRewardDrawReq& request, World& world) {
    activityOf(world, YYHD_SHARE_GIFT_ID);  // without those that have expired
    auto& gifts = world.state<SharedGifts>().waiting;
    IdAmounts collected;
    for (const UInt32 index : request.indexList) {
        const auto gift = std::ranges::find(gifts, index, &ActBlessReward::index);
        if (gift == gifts.end()) continue;
        for (const ItemInfo& item : gift->items) collected.push_back({item.itemId, item.count});
        gifts.erase(gift);
    }
    award(world, collected);
    tellOfGifts(world);
    return {};
}

}  // namespace

void serveSales(Worlds& worlds) {
    addActivity(worlds, {.id = YYHD_LIMIT_BUY_ID,
                         .begin =
                             [](Activity& it, World& world) {
                                 putGoods(it, world, rows<Act_12004Cfg>().size(), {1, 2});
                             },
                         .claim = sellAtDiscount});
    addActivity(worlds, {.id = YYHD_PARTS_EVOLVE_ID,
                         .begin = [](Activity& it, World& world) { putGoods(it, world, 1, {1}); },
                         .claim = sellForParts});
    addActivity(worlds, {.id = YYHD_VIP_CHEST_ID,
                         .begin =
                             [](Activity& it, World& world) {
                                 putGoods(it, world, rows<Act_12015Cfg>().size(), {3, 0, 1});
                             },
                         .claim = sellChest});
    addActivity(worlds, {.id = YYHD_HONG_BAO_ID,
                         .begin =
                             [](Activity& it, World& world) {
                                 it.details.param1 = 1;
                                 putGoods(it, world, 1, {VETERANS_TOKENS});
                             },
                         .claim = sellPack});
    addActivity(worlds, {.id = YYHD_SHARE_GIFT_ID, .refresh = countGifts});
    worlds.answer<ActRedEnvelopeReq>(grab);
    worlds.answer<BagUseRedpacketReq>(givePackets);
    worlds.answer<ActBlessRewardInfoReq>([](auto&, World& world) {
        activityOf(world, YYHD_SHARE_GIFT_ID);
        return ActBlessRewardInfoRsp{world.state<SharedGifts>().waiting};
    });
    worlds.answer<ActBlessRewardDrawReq>(collect);
    worlds.onDeed(share);
}

}  // namespace ovri
