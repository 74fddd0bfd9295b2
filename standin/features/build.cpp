/*
 * Runs a role's buildings: upgrades, cancelling, speeding up, dismantling, automatic building and
 * the harvest of the mines. An upgrade is checked and paid for, startWork sets a timer, and finish
 * raises the level, moves the role's totals through replace and unlocks slots. Output and capacity
 * are kept in the role with its yields worked in, so followYields rescales them before the role is
 * told. The Builders state of each world holds what the requests and timers share: the yields in
 * force, the ends of running upgrades and the time of automatic building.
 */
#include "standin/features/build.h"

#include <cmath>

#include "engine/format.h"
#include "ovri/data/BuildTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/RoleTables.h"
#include "ovri/data/VipTables.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

using namespace GameDef;

enum : UInt32 {
    SLOT_LOCKED = 10401,
    ALREADY_UPGRADING = 10405,
    WRONG_TYPE = 10406,
    NOT_FOR_THIS_LOT = 10408,
    HIGHEST_LEVEL = 10409,
    NO_MINE = 10410,
    BUSY_MINE = 10411,
};

constexpr Int64 EXPERIENCE = 20000007;
constexpr double REFUND = 0.8;
constexpr double HOUR_SECONDS = 3600, HARVEST_INTERVAL = 300, AUTO_BUILD_TIME = 4 * HOUR_SECONDS,
                 AUTO_BUILD_INTERVAL = 5;

// Ties a mine type to the members that hold its resource, so that one loop serves them all. The
// goldRate is in thousandths of gold for one unit.
struct Stock {
    UInt32 mineType;
    Int64 PlayerData::*amount;
    Int64 PlayerData::*capacity;
    UInt32 PlayerData::*output;
    Int32 PlayerData::*outputRate;
    Int64 Cost::*cost;
    double CommonCfg::*goldRate;
};

constexpr Stock STOCKS[] = {
    {BUILD_TYPE_IRON, &PlayerData::tie, &PlayerData::tieMax, &PlayerData::tieChanChu, &PlayerData::tieCCRate,
     &Cost::iron, &CommonCfg::cost_Tie},
    {BUILD_TYPE_COPPER, &PlayerData::tong, &PlayerData::tongMax, &PlayerData::tongChanChu, &PlayerData::tongCCRate,
     &Cost::copper, &CommonCfg::cost_Dian},
    {BUILD_TYPE_OIL, &PlayerData::you, &PlayerData::youMax, &PlayerData::youChanChu, &PlayerData::youCCRate,
     &Cost::petroleum, &CommonCfg::cost_Shiyou},
    {BUILD_TYPE_GEM, &PlayerData::baoShi, &PlayerData::baoShiMax, &PlayerData::baoShiChanChu, &PlayerData::baoShiCCRate,
     &Cost::gem, &CommonCfg::cost_Jing},
    {BUILD_TYPE_GUI, &PlayerData::gui, &PlayerData::guiMax, &PlayerData::guiChanChu, &PlayerData::guiCCRate,
     &Cost::silicon, &CommonCfg::cost_Gui},
};

/// What mines yield and the storehouse holds, as a share of what their levels say.
struct Yield {
    Int64 output = FULL_RATE, capacity = FULL_RATE;
};

struct Builders {
    // In the order of STOCKS. These are the yields already worked into the role's numbers, not
    // necessarily those its attributes grant at the moment.
    std::array<Yield, std::size(STOCKS)> yields;
    // Its size is the number of busy queues, so an entry must go as soon as its upgrade ends.
    std::map<UInt16, double> ends;  // of the running upgrades, by slot
    double autoUntil = 0;
    bool autoOn = false;
    double harvested = now();

    UInt32 autoSeconds() const { return static_cast<UInt32>(std::max(0.0, autoUntil - now())); }
};

const CommonCfg& settings() {
    return rows<CommonCfg>().front();
}

const VIPdengjiCfg& privileges(const World& world) {
    return found(row<VIPdengjiCfg>(world.role.vip));
}

// The reference points into the vector of buildings and doesn't outlive an unlockSlots that adds
// to it.
BuildData& buildingAt(World& world, UInt16 slot) {
    return found(findBy(world.buildings, &BuildData::id, slot), SLOT_LOCKED);
}

/// A type without an upgrade table is built once, for nothing.
const BuildLevelCfg* nextLevel(const BuildData& building) {
    // Without a row for the next level, a building at level 0 gets this blank one, while one above
    // level 0 gets null, which callers refuse as the highest level.
    static const BuildLevelCfg FOR_NOTHING;
    auto* next = buildLevel(building.type, building.lv + 1);
    return next || building.lv > 0 ? next : &FOR_NOTHING;
}

// The sum is formed in Int64 before the cut at 0, so taking away too much from an unsigned
// attribute gives 0 instead of wrapping round.
template <class Number>
void change(Number& attribute, Int64 by) {
    attribute = static_cast<Number>(std::max<Int64>(0, attribute + by));
}

/// Keeps the role's numbers at the yields that its attributes now grant.
void followYields(World& world) {
    PlayerData& role = world.role;
    for (std::size_t i = 0; i < std::size(STOCKS); ++i) {
        const Stock& stock = STOCKS[i];
        // At least 1, since the next change of yield divides by this value.
        const Yield now{std::max(FULL_RATE + role.chanChuRate + role.*stock.outputRate, 1),
                        std::max(FULL_RATE + role.cangKuRate, 1)};
        const Yield before = std::exchange(world.state<Builders>().yields[i], now);
        // The old yield is divided out and the new one multiplied in: an output of 1000 at a yield
        // of 10000 becomes 1200 at 12000.
        if (now.output != before.output)
            role.*stock.output = static_cast<UInt32>(role.*stock.output * now.output / before.output);
        if (now.capacity != before.capacity)
            role.*stock.capacity = role.*stock.capacity * now.capacity / before.capacity;
    }
}

/// Adds what a building gives to the role, or with a sign of -1 takes it away.
void count(World& world, const BuildData& building, int sign) {
    PlayerData& role = world.role;
    auto* level = buildLevel(building.type, building.lv);
    auto* type = row<JianZhuLeiXingCfg>(building.type);
    if (!level || !type) return;
    for (std::size_t i = 0; i < std::size(STOCKS); ++i) {
        const Stock& stock = STOCKS[i];
        const Yield& yield = world.state<Builders>().yields[i];
        // A mine counts for its own resource only; other buildings count for all of them.
        if (isMine(building.type) && building.type != stock.mineType) continue;
        change(role.*stock.capacity, sign * level->capacity * yield.capacity / FULL_RATE);
        change(role.*stock.output, sign * level->produce * yield.output / FULL_RATE);
    }
    change(role.chanChuSafe, sign * level->safety_capacity);
    change(role.fanRong, sign * type->prosperity * level->id);
    change(role.fanRongMax, sign * type->prosperity * level->id);
}

// Adding comes first so that change doesn't cut at 0 on the way. If rounding has left 99 where the
// old building counts 100 and the new one 120, this gives 119; the other order would give 120.
void replace(World& world, BuildData& building, const BuildData& with) {
    count(world, with, 1);
    count(world, building, -1);
    building = with;
}

std::vector<BuildData> unlockSlots(World& world) {
    std::vector<BuildData> unlocked;
    for (const JianZhuCfg& slot : rows<JianZhuCfg>()) {
        // Both the level of the control building and that of the role must suffice. Slots the role
        // already has are skipped, so it can be called after each upgrade.
        if (std::cmp_greater(slot.lv_1, world.levelOf(BUILDING_CONTROL)) || slot.lv_2 > world.role.dengJi) continue;
        if (findBy(world.buildings, &BuildData::id, slot.id)) continue;
        unlocked.push_back({.id = static_cast<UInt16>(slot.id), .type = static_cast<UInt32>(slot.type)});
        world.buildings.push_back(unlocked.back());
    }
    return unlocked;
}

void stopWork(World& world, BuildData& building) {
    world.state<Builders>().ends.erase(building.id);
    world.cancel(join("build", building.id));
    // Keeps slot, type and level, and resets the rest, including the times.
    building = {building.id, building.type, building.lv};
}

void finish(World& world, UInt16 slot, UInt16 reason) {
    BuildData& building = buildingAt(world, slot);
    // When the upgrade was sped up, its timer is still pending and would raise the level again.
    stopWork(world, building);
    const BuildData risen{slot, building.type, building.lv + 1};
    replace(world, building, risen);
    world.push(BuildUpgrateNotify{{risen}, reason});
    // Level 5 brings 10 * 5 * 5 = 250.
    world.give(EXPERIENCE, 10 * risen.lv * risen.lv);
    // This comes after the new level and the experience, as either may open a slot. It may also
    // move the buildings in memory, so from here on only the copy in risen is used.
    if (auto unlocked = unlockSlots(world); !unlocked.empty()) world.push(BuildUpgrateNotify{std::move(unlocked)});
    world.report({Deed::Kind::Upgrade, risen.type, risen.lv});
}

void startWork(World& world, BuildData& building, UInt32 seconds) {
    building.leftTime = seconds;
    // A shortened upgrade keeps its original total: with 600 in all and 200 left it stays 600.
    building.totalTime = std::max(building.totalTime, seconds);
    world.state<Builders>().ends[building.id] = now() + seconds;
    // The slot is captured instead of the building, whose address may change before the timer
    // fires.
    world.after(join("build", building.id), seconds,
                [&world, slot = building.id] { finish(world, slot, BuildChange::FINISHED); });
}

/// The same cost with gold in the place of the resources that the role lacks.
Cost madeUpWithGold(Cost cost, const PlayerData& role) {
    double thousandths = 0;
    for (const Stock& stock : STOCKS) {
        const Int64 lacking = std::max<Int64>(0, cost.*stock.cost - role.*stock.amount);
        cost.*stock.cost -= lacking;
        thousandths += static_cast<double>(lacking) * settings().*stock.goldRate;
    }
    // Rounded up once, over all resources: 500 units lacking at a rate of 3 make 1500 thousandths,
    // hence 2 gold.
    cost.gold += std::llround(std::ceil(thousandths / 1000));
    return cost;
}

BuildUpgrateRes upgrade(const BuildUpgrateReq& request, World& world) {
    BuildData& building = buildingAt(world, request.id);
    require(building.leftTime == 0, ALREADY_UPGRADING);
    require(world.state<Builders>().ends.size() < world.role.jianZaoDL, Refusal::QUEUE_FULL);
    // Work goes on with a copy, so that a refusal further down, such as a price that can't be
    // paid, leaves the lot as it was.
    BuildData site = building;
    if (std::cmp_not_equal(request.type, building.type)) {
        // Cleared or not: the quick-build list offers mines on every lot.
        require(building.type == BUILD_TYPE_EMPTY_LOT, WRONG_TYPE);
        require(std::ranges::count(found(row<JianZhuCfg>(request.id)).change, request.type) > 0, NOT_FOR_THIS_LOT);
        site = {request.id, static_cast<UInt32>(request.type)};
    }
    const BuildLevelCfg& next = found(nextLevel(site), HIGHEST_LEVEL);
    const double speed = FULL_RATE + world.role.jianZaoRate + privileges(world).Gongneng_4;
    world.pay(request.useGold ? madeUpWithGold(next, world.role) : Cost(next));
    building = site;
    // Faster building divides the time: 600 seconds at 2000 above the full rate take 500. It is at
    // least 1 second, because a leftTime of 0 means that nothing is under way.
    startWork(world, building, static_cast<UInt32>(std::max(1.0, std::ceil(1.0 * next.time * FULL_RATE / speed))));
    return {.result = 1, .buildData = building};
}

BuildData emptyLot(UInt16 slot) {
    return {.id = slot, .type = BUILD_TYPE_EMPTY_LOT, .lv = 1};
}

BuildCancelUpgrateRsp cancel(const BuildCancelUpgrateReq& request, World& world) {
    BuildData& building = buildingAt(world, request.id);
    require(building.leftTime > 0);
    // The refund is looked up by the present type and level, so it must come before the lot is
    // cleared below.
    world.give(goodsOf(found(nextLevel(building)), REFUND));
    stopWork(world, building);
    // A mine at level 0 was only being founded, so the lot becomes empty again.
    if (isMine(building.type) && building.lv == 0) building = emptyLot(request.id);
    world.push(BuildUpgrateNotify{{building}, BuildChange::CANCELLED});
    return {.id = request.id, .result = 1};
}

BuildAccUpgrateRsp hurry(const BuildAccUpgrateReq& request, World& world) {
    const BuildData& building = buildingAt(world, request.id);
    require(building.leftTime > 0);
    const double free = found(nextLevel(building)).free_time + privileges(world).Gongneng_17;
    // Only the time beyond the free seconds costs gold, by the minute begun: 200 seconds left with
    // 60 free leave 140, which is charged as 3 minutes. Nothing is charged while guideId is 0 or
    // more.
    const double paid = std::max(0.0, world.state<Builders>().ends[request.id] - now() - free);
    if (world.guideId < 0) world.pay(ITEM_GOLD, std::llround(std::ceil(paid / 60)) * settings().Jianzhu_jinBi);
    finish(world, request.id, BuildChange::SPED_UP);
    return {.id = request.id, .result = 1};
}

BuildDismantleRsp dismantle(const BuildDismantleReq& request, World& world) {
    BuildData& building = buildingAt(world, request.id);
    require(isMine(building.type), NO_MINE);
    require(building.leftTime == 0, BUSY_MINE);
    // Takes what the mine gave out of the role's totals as well.
    replace(world, building, emptyLot(request.id));
    world.push(BuildUpgrateNotify{{building}, BuildChange::DISMANTLED});
    return {.id = request.id, .type = BUILD_TYPE_EMPTY_LOT, .result = 1};
}

BuildAddQueueRsp buyQueue(const BuildAddQueueReq&, World& world) {
    // The role's level and its VIP level together limit how many queues it may have.
    const int allowed = found(row<ShengJiCfg>(world.role.dengJi)).jianZaoDL + privileges(world).Gongneng_3;
    require(world.role.jianZaoDL < allowed, Refusal::VIP_TOO_LOW);
    world.pay(ITEM_GOLD, settings().cost_jinBi);
    ++world.role.jianZaoDL;
    return {.result = 1};
}

/// Fills the free queues with the lowest buildings that can be paid for, and looks again in a while.
void buildByItself(World& world) {
    const auto& builders = world.state<Builders>();
    if (!builders.autoOn || builders.autoSeconds() == 0) return;
    // A copy, since sorting the buildings themselves would change the order of the role's list.
    std::vector<BuildData> candidates = world.buildings;
    std::ranges::stable_sort(candidates, {}, &BuildData::lv);
    for (const BuildData& building : candidates) {
        if (builders.ends.size() >= world.role.jianZaoDL) break;
        if (building.lv == 0) continue;
        try {
            world.push(upgrade({.id = building.id, .type = static_cast<Int16>(building.type)}, world));
        } catch (const Refusal&) {
            continue;
        }
    }
    world.after("autoBuild", AUTO_BUILD_INTERVAL, [&world] { buildByItself(world); });
}

void switchAutoBuild(World& world, bool on) {
    world.state<Builders>().autoOn = on;
    // One call is booked even when switching off; it sees autoOn and returns without booking
    // another.
    world.after("autoBuild", 1, [&world] { buildByItself(world); });
}

void harvest(World& world) {
    const double hours = (now() - std::exchange(world.state<Builders>().harvested, now())) / HOUR_SECONDS;
    PlayerData& role = world.role;
    for (const Stock& stock : STOCKS) {
        // A stock above its capacity gains nothing, but loses nothing either.
        const Int64 room = std::max<Int64>(0, role.*stock.capacity - role.*stock.amount);
        // Output is by the hour: 1200 brings 100 in the 300 seconds between two harvests.
        role.*stock.amount += std::min(room, static_cast<Int64>(role.*stock.output * hours));
    }
    role.chanChuTime = wholeSeconds();
    world.after("harvest", HARVEST_INTERVAL, [&world] { harvest(world); });
}

void welcome(World& world) {
    if (!world.isVeteran) unlockSlots(world);
    for (const auto& [slot, end] : world.state<Builders>().ends) {
        // The building's leftTime is set when work starts and isn't counted down, so at login it
        // is worked out anew from the end.
        buildingAt(world, slot).leftTime = static_cast<UInt32>(std::max(1.0, std::ceil(end - now())));
    }
    world.after("harvest", HARVEST_INTERVAL, [&world] { harvest(world); });
}

/// A type of 0 keeps that of the slot; with a `leftTime` an upgrade is under way.
void setBuilding(BuildData wanted, World& world) {
    if (!findBy(world.buildings, &BuildData::id, wanted.id)) {
        auto* slot = row<JianZhuCfg>(wanted.id);
        world.buildings.push_back({wanted.id, static_cast<UInt32>(slot ? slot->type : 0)});
    }
    BuildData& building = buildingAt(world, wanted.id);
    // Work under way in this slot must stop first, or its timer would later raise the building set
    // here.
    stopWork(world, building);
    if (wanted.type == 0) wanted.type = building.type;
    building = wanted;
    if (wanted.leftTime > 0) startWork(world, building, wanted.leftTime);
    world.push(BuildUpgrateNotify{{building}});
}

}  // namespace

// Adds to the role's numbers without clearing them, so it belongs on numbers that don't contain
// the buildings yet; a second call would count them twice.
void countBuildings(World& world) {
    for (const BuildData& building : world.buildings) count(world, building, 1);
}

UInt32 shortenUpgrade(World& world, UInt16 slot, UInt32 seconds) {
    // The slot must have an upgrade under way. At least 1 second stays, so 100 seconds shortened
    // by 300 leave 1, and the timer does the finishing.
    const auto left = static_cast<UInt32>(std::max(1.0, world.state<Builders>().ends[slot] - now() - seconds));
    startWork(world, buildingAt(world, slot), left);
    return left;
}

void serveBuild(Worlds& worlds) {
    worlds.onLogin(welcome);
    worlds.beforeTelling(followYields);
    worlds.onCue<BuildData>("building", setBuilding);
    worlds.answer<BuildUpgrateReq>(upgrade);
    worlds.answer<BuildCancelUpgrateReq>(cancel);
    worlds.answer<BuildAccUpgrateReq>(hurry);
    worlds.answer<BuildDismantleReq>(dismantle);
    worlds.answer<BuildAddQueueReq>(buyQueue);

    worlds.answer<BuildAutoInfoReq>([](auto&, World& world) {
        const auto& builders = world.state<Builders>();
        return BuildAutoInfoRsp{.remainTime = builders.autoSeconds(), .status = builders.autoOn};
    });
    worlds.answer<BuildAutoSetReq>([](const BuildAutoSetReq& request, World& world) {
        const UInt32 seconds = world.state<Builders>().autoSeconds();
        require(seconds > 0, Refusal::CONDITION_UNMET);
        switchAutoBuild(world, request.status != 0);
        return BuildAutoSetRsp{.status = request.status, .remainTime = seconds};
    });
    worlds.answer<BuildAutoBuyReq>([](auto&, World& world) {
        world.pay(ITEM_GOLD, settings().zidongshengji);
        auto& builders = world.state<Builders>();
        // Time bought early is added to what is left: with one hour to go it becomes five. After
        // it has run out, the four hours count from now.
        builders.autoUntil = std::max(builders.autoUntil, now()) + AUTO_BUILD_TIME;
        switchAutoBuild(world, true);
        return BuildAutoBuyRsp{.status = 1, .remainTime = builders.autoSeconds()};
    });
}

}  // namespace ovri
