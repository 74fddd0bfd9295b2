/*
 * Runs the production and refit queues of an account. A request passes placeOrder's checks, is
 * paid for and joins its slot's queue in the shared Factories state; startFirstOrder then makes an
 * appointment for the front order, and endOrder hands over the units and calls startFirstOrder
 * again for the next. Cancelling and speeding up also lead into endOrder, so a queue moves on in
 * one way however an order ends.
 */
#include "ovri/net/Proto/Production.h"

#include "engine/format.h"
#include "ovri/data/BuildTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/ProductionTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/RoleTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/data/VipTables.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

enum OrderStatus : UInt16 { ORDER_WAITS, ORDER_RUNS, ORDER_GONE };
enum OrderNews : Int64 { ORDER_ADDED, ORDER_BEGUN, ORDER_MADE, ORDER_CANCELLED };
constexpr double REFUND = 0.8;

// The `factory` is the one that makes the unit's type, so for a refit the callers pass factoryOf
// the type and not BUILDING_REFIT.
bool meetsLevels(const World& world, const UnitRecipe& recipe, Int32 factory) {
    return std::cmp_greater_equal(world.levelOf(factory), recipe.lv_2) && world.role.dengJi >= recipe.lv_1;
}

/// The queues of the four factories and of the refit, and what is activated in each.
struct Factories {
    /// A veteran has activated all that he may, but for the best unit of each kind.
    explicit Factories(World& world) {
        for (int category = 1; world.isVeteran && category <= UNIT_CATEGORIES; ++category) {
            activateEarly(world, factoryOf(category), productionRecipes(category));
            activateEarly(world, BUILDING_REFIT, refitRecipes(category));
        }
    }

    void activateEarly(const World& world, Int32 slot, UnitRecipes recipes) {
        // `recipes` is a copy, so it can be cut down here. The last one left is held back unless
        // it is alone, which relies on the recipes being listed from worst to best.
        std::erase_if(recipes, [&](auto* recipe) { return !meetsLevels(world, *recipe, factoryOf(recipe->type)); });
        if (recipes.size() > 1) recipes.pop_back();
        for (const UnitRecipe* recipe : recipes) activated[slot].push_back(recipe->id);
    }

    std::map<Int32, std::vector<Int64>> activated;
    std::map<Int32, std::vector<ProduceUnit>> queues;  // the first of each runs
    // Counts across all slots and is raised before use, so the first order gets 1 and orders in
    // different queues don't share an index.
    UInt32 lastIndex = 0;
};

const UnitRecipe& recipeOf(Int32 slot, Int64 unitId) {
    require(slot == BUILDING_REFIT || categoryOf(slot) != 0);
    return found<const UnitRecipe>(slot == BUILDING_REFIT ? row<GZGCshengchanCfg>(unitId) : productionRecipe(unitId));
}

// The queue keeps leftTime as it was at the start; the time gone by is taken off a copy when
// someone asks. The min stops an overdue order at 0: with 100 seconds left and 130 gone by, 100 is
// taken off.
ProduceUnit asOfNow(ProduceUnit order) {
    if (order.status == ORDER_RUNS) order.leftTime -= std::min(order.leftTime, wholeSeconds() - order.startTime);
    return order;
}

void tell(World& world, const ProduceUnit& order, OrderNews news) {
    order.buildId == BUILDING_REFIT ? world.push(ReformNotify{order, news}) : world.push(ProduceNotify{order, news});
}

void endOrder(World& world, Int32 slot, UInt32 index, OrderNews news);

void startFirstOrder(World& world, Int32 slot) {
    auto& queue = world.state<Factories>().queues[slot];
    const String appointment = join("factory", slot);
    if (queue.empty()) return world.cancel(appointment);
    ProduceUnit& order = queue.front();
    // An order that already runs keeps its start time and appointment, so endOrder can call this
    // after a waiting order is cancelled further back.
    if (std::exchange(order.status, ORDER_RUNS) == ORDER_RUNS) return;
    order.startTime = wholeSeconds();
    // The index is captured by value, since the reference into the queue won't outlive changes to
    // the vector.
    world.after(appointment, order.ttlTime,
                [&world, slot, index = order.index] { endOrder(world, slot, index, ORDER_MADE); });
    tell(world, order, ORDER_BEGUN);
}

void endOrder(World& world, Int32 slot, UInt32 index, OrderNews news) {
    auto& queue = world.state<Factories>().queues[slot];
    // A copy, because the erase destroys the original. An unknown index is refused before anything
    // changes.
    ProduceUnit order = found(findBy(queue, &ProduceUnit::index, index), Refusal::BAD_REQUEST);
    std::erase_if(queue, [index](const ProduceUnit& each) { return each.index == index; });
    if (news == ORDER_MADE) {
        world.give(order.weaponId, order.amount);
        world.report({slot == BUILDING_REFIT ? Deed::Kind::Refit : Deed::Kind::Produce, order.weaponId, order.amount});
    } else {
        Cost resources = recipeOf(slot, order.weaponId);
        // Units spent on the order come back in full. The exchange empties their list in the
        // copied cost, so the reduced share below covers the resources only: for 10 ordered,
        // goodsOf gets 10 * 0.8 = 8.
        for (const auto [unit, each] : std::exchange(resources.weapon_cost, {})) world.give(unit, each * order.amount);
        world.give(goodsOf(resources, order.amount * REFUND));
    }
    order.status = ORDER_GONE;
    tell(world, order, news);
    startFirstOrder(world, slot);
}

UInt32 secondsEach(const World& world, Int32 slot, const UnitRecipe& recipe) {
    const auto& vip = found(row<VIPdengjiCfg>(world.role.vip));
    const auto& building = found(findBy(world.buildings, &BuildData::id, slot), Refusal::BUILDING_TOO_LOW);
    const auto* level = buildLevel(building.type, building.lv);
    const Int64 speed = FULL_RATE + (level ? level->speed_percent : 0) +
                        (slot == BUILDING_REFIT ? vip.Gongneng_14 + world.role.gaiZhuangRate
                                                : vip.Gongneng_13 + world.role.shengChanRate);
    // Rounds up to whole seconds. With a speed of one and a half times FULL_RATE, 100 seconds
    // become 66.67 and so 67; placeOrder multiplies the rounded value, so three units take 201.
    return (Int64{recipe.time} * FULL_RATE + speed - 1) / speed;
}

void placeOrder(World& world, UInt16 slot, Int64 unitId, Int32 count) {
    auto& factories = world.state<Factories>();
    const UnitRecipe& recipe = recipeOf(slot, unitId);
    const int places =
        found(row<ShengJiCfg>(world.role.dengJi)).shengChanDL + found(row<VIPdengjiCfg>(world.role.vip)).Gongneng_1;
    auto& queue = factories.queues[slot];
    require(count > 0 && count <= batchLimit(world.role.dengJi));
    require(std::ranges::count(factories.activated[slot], unitId) > 0, Refusal::LOCKED);
    require(std::ssize(queue) < places, Refusal::QUEUE_FULL);
    const UInt32 seconds = secondsEach(world, slot, recipe) * count;
    // Paid after the checks and before the push, so a refusal up to here leaves the queue as it
    // was.
    world.pay(recipe, count);
    queue.push_back({slot, static_cast<UInt32>(unitId), static_cast<UInt16>(count), ORDER_WAITS, seconds, seconds,
                     ++factories.lastIndex});
    tell(world, queue.back(), ORDER_ADDED);
    startFirstOrder(world, slot);
}

/// The client prices a time that is one second short.
void speedUpOrder(World& world, Int32 slot, UInt32 index) {
    const auto& queue = world.state<Factories>().queues[slot];
    require(!queue.empty() && queue.front().index == index);
    // 62 seconds give 120 / 60 = 2 minutes, 61 give 119 / 60 = 1, and a last single second costs
    // nothing.
    const Int64 minutes = (asOfNow(queue.front()).leftTime + 58) / 60;
    if (world.guideId < 0) world.pay(GameDef::ITEM_GOLD, minutes * rows<CommonCfg>().front().bingzhong_jinBi);
    endOrder(world, slot, index, ORDER_MADE);
}

std::vector<ProduceUnit> ordersOf(World& world, bool ofRefit) {
    std::vector<ProduceUnit> orders;
    for (const auto& [slot, queue] : world.state<Factories>().queues) {
        if ((slot == BUILDING_REFIT) == ofRefit) std::ranges::transform(queue, std::back_inserter(orders), asOfNow);
    }
    return orders;
}

ProducerActiveRsp activate(const ProducerActiveReq& request, World& world) {
    // recipeOf comes first because it refuses an unknown slot, for which the operator[] below
    // would otherwise create an entry.
    const UnitRecipe& recipe = recipeOf(request.id, request.weaponId);
    auto& activated = world.state<Factories>().activated[request.id];
    require(meetsLevels(world, recipe, request.id == BUILDING_REFIT ? factoryOf(recipe.type) : request.id),
            Refusal::CONDITION_UNMET);
    require(std::ranges::count(activated, recipe.id) == 0, Refusal::ALREADY_ACTIVE);
    activated.push_back(recipe.id);
    return {request.id, request.weaponId};
}

// Production and refit use different message types for the same three steps, hence the template.
// The handler for Order returns nothing: the client learns of the order through tell.
template <class Order, class SpeedUp, class SpedUp, class Cancel, class Cancelled>
void serveQueue(Worlds& worlds) {
    worlds.answer<Order>([](const Order& request, World& world) {
        placeOrder(world, request.id, request.producerData.key, request.producerData.value);
    });
    worlds.answer<SpeedUp>([](const SpeedUp& request, World& world) {
        speedUpOrder(world, request.buildId, request.index);
        return SpedUp{};
    });
    worlds.answer<Cancel>([](const Cancel& request, World& world) {
        endOrder(world, request.buildId, request.index, ORDER_CANCELLED);
        return Cancelled{};
    });
}

}  // namespace

void serveProduction(Worlds& worlds) {
    worlds.answer<ProducerInfoReq>([](auto&, World& world) { return ProducerInfoRsp{ordersOf(world, false)}; });
    worlds.answer<ReformInfoReq>([](auto&, World& world) { return ReformInfoRsp{ordersOf(world, true)}; });
    worlds.answer<ProducerActiveInfoReq>([](auto&, World& world) {
        ProducerActiveInfoRsp reply;
        for (const auto& [slot, units] : world.state<Factories>().activated)
            reply.activeList.push_back({static_cast<UInt16>(slot), units});
        return reply;
    });
    worlds.answer<ProducerActiveReq>(activate);
    serveQueue<ProduceReq, ProduceSpeedUpReq, ProduceSpeedUpRsp, DeproduceReq, DeproduceRsp>(worlds);
    serveQueue<ReformReq, ReformSpeedUpReq, ReformSpeedUpRsp, DereformReq, DereformRsp>(worlds);
}

}  // namespace ovri
