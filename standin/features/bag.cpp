/*
 * Applies items and keeps an account's buffs. useItem() finds the stack, lets applyItem() hand out
 * goods or start buffs, and takes the item last, so a refusal on the way leaves it in the bag.
 * Boosts holds one buff for each group, and the client is told when one is added or runs out. A
 * buff is either timed, with a timer named after its group, or granted for one occasion and ended
 * by spendBuffs().
 */
#include "standin/features/bag.h"

#include "ovri/data/BuffTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/ItemTables.h"
#include "ovri/data/Rate.h"
#include "ovri/net/Proto/Commander.h"
#include "ovri/util/findBy.h"
#include "standin/features/chat.h"
#include "standin/features/equip.h"
#include "standin/features/features.h"
#include "standin/features/sea.h"

namespace ovri {

/// The buffs that an item grants.
struct DaoJbuffCfg {
    Int64 id = 0;
    std::vector<UInt32> item_list;
    UInt32 hours = 0;
    TABLE("DaoJbuffCfg", id, item_list, hours)
};

/// What using an item takes besides.
struct DaoJuShiYongXiaoHaoCfg {
    Int64 id = 0;
    // For one item; applyItem() multiplies it by the count.
    IdAmounts daojucost;
    TABLE("DaoJuShiYongXiaoHaoCfg", id, daojucost)
};

TABLE_KIND(DaoJbuffCfg)
TABLE_KIND(DaoJuShiYongXiaoHaoCfg)

namespace {

constexpr UInt32 HOUR = 3600;

// Groups. Of those that hasten one march there is one for each level of the skill that grants them.
constexpr Int32 FIRST_RUSH = 100, LAST_RUSH = 105, PROTECTION = 204;

struct Boosts {
    std::map<Int32, BuffInfo> running;  // by group
};

bool isRush(Int32 group) {
    return group >= FIRST_RUSH && group <= LAST_RUSH;
}

/// The same buff again lasts longer; another of its group takes its place.
void boost(World& world, UInt32 id, UInt32 seconds) {
    const Int32 group = found(row<BuffCfg>(id)).fugai_type;
    BuffInfo& buff = world.state<Boosts>().running[group];
    const UInt32 now = wholeSeconds();
    // What is left of the same buff is added: 1800 seconds left and 3600 new ones make 5400. The
    // rest of a different buff is lost. max() keeps the unsigned difference from wrapping when the
    // old end has passed.
    const UInt32 left = seconds + (buff.id == id ? std::max(buff.time, now) - now : 0);
    buff = {.id = id, .time = now + left, .totalTime = left};
    world.push(PlayerBuffAddNotify{buff});
    world.after(join("buff", group), left, [&world, id, group] {
        world.state<Boosts>().running.erase(group);
        world.push(PlayerBuffRemoveNotify{id});
    });
}

IdAmounts contentsOf(const World& world, const DaoJlibaoCfg& package, Int64 count, int choice) {
    std::span entries(package.item_list);
    if (found(row<DaoJbiaoCfg>(package.id)).itemType == DaoJbiaoCfg::Kind::Choice) {
        // Choices count from 1, and an entry's third number, the lowest VIP level for it, matters
        // only here. Other packages give all their entries.
        require(choice >= 1 && choice <= std::ssize(entries));
        entries = entries.subspan(choice - 1, 1);
        require(world.role.vip >= entries.front().at(2), Refusal::VIP_TOO_LOW);
    }
    IdAmounts goods;
    for (const auto& entry : entries) goods.push_back({entry.at(0), entry.at(1) * count});
    return goods;
}

BagUseItemRsp useItem(const BagUseItemReq& request, World& world) {
    // A copy, since applyItem() may change world.items before the id is needed for paying.
    const ItemData stack = found(findBy(world.items, &ItemData::pos, request.pos), Refusal::ITEMS_SHORT);
    require(request.count >= 1 && request.count <= stack.count, Refusal::ITEMS_SHORT);
    if (stack.itemId == GameDef::ITEM_MIGRATE_TEAM) {
        moveToChief(world);
    } else {
        applyItem(world, stack.itemId, request.count, request.index);
    }
    world.pay(stack.itemId, request.count);
    return {.result = 1};
}

}  // namespace

bool hasEffect(Int64 itemId) {
    return row<DaoJlibaoCfg>(itemId) || row<DaoJbuffCfg>(itemId);
}

void applyItem(World& world, Int64 itemId, Int64 count, int choice) {
    auto* package = row<DaoJlibaoCfg>(itemId);
    auto* buffs = row<DaoJbuffCfg>(itemId);
    require(hasEffect(itemId), Refusal::CONDITION_UNMET);
    // Worked out first, so that a bad choice is refused before the extra price is paid. Goods and
    // buffs follow after both. Taking the item itself is left to the caller.
    const IdAmounts goods = package ? contentsOf(world, *package, count, choice) : IdAmounts{};
    if (auto* extra = row<DaoJuShiYongXiaoHaoCfg>(itemId)) {
        IdAmounts price = extra->daojucost;
        for (auto& [id, amount] : price) amount *= count;
        world.pay(price);
    }
    award(world, goods);
    if (buffs) {
        // Three items of two hours each give 21600 seconds.
        for (const UInt32 id : buffs->item_list) boost(world, id, buffs->hours * HOUR * count);
    }
    world.report({Deed::Kind::Use, itemId, count});
}

// Sets no timer: the count of 1 marks the buff for spendBuffs(), which ends it at the next fitting
// occasion. It takes the place of what its group had running.
void grantOnce(World& world, UInt32 buffId) {
    BuffInfo& buff = world.state<Boosts>().running[found(row<BuffCfg>(buffId)).fugai_type];
    buff = {.id = buffId, .count = 1};
    world.push(PlayerBuffAddNotify{buff});
}

std::map<Int32, Int64> runningBuffs(World& world) {
    std::map<Int32, Int64> buffs;
    for (const auto& [group, buff] : world.state<Boosts>().running) buffs[group] = buff.id;
    return buffs;
}

bool isProtected(World& world) {
    return world.state<Boosts>().running.contains(PROTECTION);
}

void endProtection(World& world) {
    // Otherwise the timer would go off later and report the end once more. If no protection was
    // running, extract() comes back empty and nothing is sent.
    world.cancel(join("buff", PROTECTION));
    if (const auto ended = world.state<Boosts>().running.extract(PROTECTION))
        world.push(PlayerBuffRemoveNotify{ended.mapped().id});
}

void spendBuffs(World& world, Occasion occasion) {
    std::erase_if(world.state<Boosts>().running, [&](const auto& entry) {
        const auto& [group, buff] = entry;
        // Buffs with a count of 0 stay. A march uses up those of groups 100 to 105 and another
        // occasion the rest, so one of group 103 outlasts a battle.
        const bool isSpent = buff.count > 0 && isRush(group) == (occasion == Occasion::March);
        if (isSpent) world.push(PlayerBuffRemoveNotify{buff.id});
        return isSpent;
    });
}

void serveBag(Worlds& worlds) {
    worlds.answer<BagInfoReq>([](auto&, World& world) {
        return BagInfoRsp{.baseBagList = world.items, .equipBagList = world.parts, .equipCap = partsCapacity(world)};
    });
    worlds.answer<BagUseItemReq>(useItem);
    worlds.answer<BagUseSmallHornReq>([](const BagUseSmallHornReq& request, World& world) {
        world.pay(request.id, 1);
        world.report({Deed::Kind::Use, request.id});
        blowHorn(world.worlds, world.roleId, request.content);
        return BagUseSmallHornRsp{request.id, request.content};
    });
    worlds.answer<PlayerBuffInfoReq>([](auto&, World& world) {
        PlayerBuffInfoRsp reply;
        for (const auto& [group, buff] : world.state<Boosts>().running) reply.buffList.push_back(buff);
        return reply;
    });
    // Here the time comes in seconds, not in hours as with items.
    worlds.onCue<IdAmount>("buff", [](const IdAmount& buff, World& world) {
        const auto [id, seconds] = buff;
        boost(world, id, seconds);
    });
}

}  // namespace ovri
