/*
 * Keeps what one player owns and tells his clients what has changed. `pay`, `give` and `add` alter
 * the role, units and bags without sending the new amounts; `tellChanges` later compares the
 * present state with `_told`, the state at the last telling, and sends the differences. Timed work
 * goes through `after` and `keepAppointments`, which calls `tellChanges` after each piece. `add`
 * does not check that there is enough, so whoever takes goods away must do so first, as `pay`
 * does.
 */
#include "standin/World.h"

#include <algorithm>

#include "ovri/data/EquipTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/ItemTables.h"
#include "ovri/data/ResearchTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/util/findBy.h"
#include "standin/Worlds.h"
#include "standin/beginnings.h"
#include "standin/changes.h"

namespace ovri {
namespace {

using namespace GameDef;

constexpr std::string_view NEW_ROLE_PREFIX = "new:";
constexpr Int64 ITEM_EXPERIENCE = 20000007, ITEM_MERIT = 20000012;

/// A good that is an attribute of the role.
struct Currency {
    Int64 id;
    std::string_view attribute;
    UInt32 shortage = Refusal::ITEMS_SHORT;
};

constexpr Currency CURRENCIES[] = {
    {ITEM_GOLD, "jinBi", 10115},       {ITEM_GEM, "baoShi", 10113},  {ITEM_IRON, "tie", 10110},
    {ITEM_PETROLEUM, "you", 10112},    {ITEM_COPPER, "tong", 10111}, {ITEM_SILICON, "gui", 10114},
    {ITEM_EXPERIENCE, "jingYan"},      {20000008, "fanRong"},        {20000009, "shengWang"},
    {ITEM_ENERGY, "nengLiang", 10116}, {ITEM_MERIT, "junGong"},      {20000016, "vipExp"},
};

const Currency* findCurrency(Int64 id) {
    return findBy(CURRENCIES, &Currency::id, id);
}

UInt32 shortageOf(Int64 id) {
    if (auto* currency = findCurrency(id)) return currency->shortage;
    return row<WuQiCfg>(id) ? Refusal::UNITS_SHORT : Refusal::ITEMS_SHORT;
}

// The new stack stands one place after the highest in its bag, so gaps are not filled; equipment
// counts on from PART_STORE_BEGINS.
void addStack(std::vector<ItemData>& bag, Int64 id, Int64 count) {
    const auto* item = row<DaoJbiaoCfg>(id);
    UInt16 last = item && item->bag_type == DaoJbiaoCfg::Bag::Equipment ? PART_STORE_BEGINS : 0;
    for (const ItemData& stack : bag) last = std::max(last, stack.pos);
    bag.push_back({static_cast<UInt32>(id), static_cast<UInt16>(last + 1), static_cast<UInt32>(count)});
    if (item && item->isWeaponPart()) bag.back().level = 1;
}

/// Fills the first stack of the item, or empties one after the other.
void addToBag(std::vector<ItemData>& bag, Int64 id, Int64 amount) {
    for (ItemData& stack : bag) {
        if (stack.itemId != id) continue;
        // A gain goes whole into the first stack. A loss takes at most what a stack has: of 5 from
        // stacks of 3 and 4, the first gives 3 and the second 2. The count is widened before the
        // minus, as an unsigned one would wrap.
        const Int64 share = std::max<Int64>(amount, -Int64{stack.count});
        stack.count += share;
        amount -= share;
    }
    if (amount > 0) addStack(bag, id, amount);
    std::erase_if(bag, [](const ItemData& stack) { return stack.count == 0; });
}

/// Of the six best stacks that the player could line up.
Int64 powerOfUnits(const World& world) {
    std::vector<std::pair<Int64, Int64>> kinds;  // power and number
    for (const WeaponInfo& unit : world.units) {
        if (const auto* type = row<WuQiCfg>(unit.id)) kinds.emplace_back(type->zhanli, unit.amount);
    }
    std::ranges::sort(kinds, std::greater());
    // With `daiBing` 10 there is room for 60: 50 units of power 100 and 10 out of 30 of power 40
    // make 5400.
    Int64 room = 6 * world.role.daiBing, power = 0;
    for (const auto& [each, number] : kinds) {
        const Int64 taken = std::min(room, number);
        power += each * taken;
        room -= taken;
    }
    return power;
}

/// Better units than ever before make the player stronger; those that only replace a loss do not.
struct Strength {
    explicit Strength(const World& world) : best(powerOfUnits(world)) {}

    void follow(World& world) {
        // With a best of 5400, a fall to 4000 and a return change nothing, while 6000 adds 600.
        const Int64 now = std::max(best, powerOfUnits(world));
        world.role.zhanDouLi += now - std::exchange(best, now);
    }

    Int64 best;
};

}  // namespace

// `isVeteran` reads `account`, as `name` has been moved from, so `account` must be declared before
// it.
World::World(Worlds& all, String name, Int64 id)
    : worlds(all), account(std::move(name)), roleId(id), isVeteran(!account.starts_with(NEW_ROLE_PREFIX)) {
    isVeteran ? beginAsVeteran(*this) : beginAsRecruit(*this);
    // Comes after the beginning, so that the first army is already the mark to beat and does not
    // count as a gain.
    state<Strength>();
    forgetChanges();
}

// Looks among the role's attributes, then the units, then both bags, where all stacks of the id
// are summed. An unknown id gives 0.
Int64 World::owned(Int64 id) const {
    if (auto* currency = findCurrency(id)) return FieldRef::reading(role).field(currency->attribute)->integer();
    if (auto* unit = findBy(units, &WeaponInfo::id, id)) return unit->amount;
    Int64 sum = 0;
    for (const auto* bag : {&items, &parts}) {
        for (const ItemData& stack : *bag) sum += stack.itemId == id ? stack.count : 0;
    }
    return sum;
}

void World::pay(const IdAmounts& price) {
    // Summed by id, so that a good listed twice is checked in full: 60 and 60 are refused to one
    // who has 100. Nothing is taken until all is checked, so a refusal leaves the goods as they
    // were.
    std::map<Int64, Int64> sums;
    for (const auto [id, amount] : price) {
        require(amount >= 0);
        require(owned(id) >= (sums[id] += amount), shortageOf(id));
    }
    for (const auto& [id, amount] : sums) add(id, -amount);
    if (sums[ITEM_GOLD] > 0) report({Deed::Kind::SpendGold, 0, sums[ITEM_GOLD]});
}

void World::pay(const Cost& cost, Int64 times) {
    // The first condition that fails decides which code the client gets.
    require(role.dengJi >= cost.lv_zhihuiguan, Refusal::ROLE_LEVEL_TOO_LOW);
    require(role.shengWangLv >= cost.lv_shiyanshi, Refusal::PRESTIGE_TOO_LOW);
    require(levelOf(BUILDING_CONTROL) >= cost.lv_zhihui, Refusal::CONTROL_CENTRE_TOO_LOW);
    require(levelOf(BUILDING_RESEARCH) >= cost.lv_yjs, Refusal::INSTITUTE_TOO_LOW);
    pay(goodsOf(cost, times));
}

void World::give(const IdAmounts& goods) {
    for (const auto [id, amount] : goods) add(id, amount);
    riseInLevel();
}

void World::add(Int64 id, Int64 amount) {
    const auto* item = row<DaoJbiaoCfg>(id);
    if (auto* currency = findCurrency(id)) {
        FieldRef(role).field(currency->attribute)->setInteger(owned(id) + amount);
        // Counts gains only; spending merit does not lower it.
        if (id == ITEM_MERIT) role.junGongNow += std::max<Int64>(amount, 0);
    } else if (row<WuQiCfg>(id)) {
        if (!findBy(units, &WeaponInfo::id, id)) units.push_back({static_cast<UInt32>(id)});
        findBy(units, &WeaponInfo::id, id)->amount += amount;
    } else if (item && item->isWeaponPart() && amount > 0) {
        while (amount-- > 0) addStack(parts, id, 1);
    } else {
        // Weapon parts come here only to be taken away, since each one gained gets a stack and a
        // level of its own.
        addToBag(item && item->bag_type == DaoJbiaoCfg::Bag::Equipment ? parts : items, id, amount);
    }
}

void World::riseInLevel() {
    // The surplus carries over, so one gift can raise several levels. At the top level the
    // experience stays where it is.
    while (role.jingYan >= role.jingYanMax && role.dengJi < role.dengJiMax) {
        role.jingYan -= role.jingYanMax;
        setLevel(role, role.dengJi + 1);
        report({Deed::Kind::LevelUp, 0, role.dengJi});
    }
    while (const auto* next = row<SYSshengjiCfg>(role.shengWangLv + 1)) {
        // With 250 points and next levels at 100 and 120, two are gained and 30 points are left.
        if (role.shengWang < next->kejidian) break;
        role.shengWang -= next->kejidian;
        ++role.shengWangLv;
    }
}

Neighbour World::asOthersSeeIt() const {
    return {.roleId = roleId,
            .name = role.jueSeMing,
            .gender = role.xingBie,
            .head = role.touXiang,
            .level = role.dengJi,
            .vip = static_cast<UInt16>(role.vip),
            .power = static_cast<Int64>(role.zhanDouLi),
            .position = role.zuoBiao};
}

UInt32 World::levelOf(Int64 slot) const {
    const auto* building = findBy(buildings, &BuildData::id, slot);
    // A missing building has level 0, so a demand for level 0 is still met.
    return building ? building->lv : 0;
}

void World::after(const String& name, double seconds, Callback function) {
    // A second appointment of the same name takes the place of the first.
    _appointments.insert_or_assign(name, Appointment{now() + seconds, std::move(function)});
}

void World::keepAppointments() {
    for (;;) {
        const auto next = std::ranges::min_element(_appointments, {}, [](auto& entry) { return entry.second.time; });
        if (next == _appointments.end() || next->second.time > now()) return;
        // Taken out before it runs, as the function may make an appointment of the same name. The
        // earliest is sought anew each time, since the map may have changed.
        _appointments.extract(next).mapped().function();
        tellChanges();
    }
}

void World::tellChanges() {
    worlds.bringUpToDate(*this);
    // The troops follow what gives them, unless a script has just set them.
    if (role.daiBing == _told.role.daiBing && troopsOf(role) != troopsOf(_told.role)) role.daiBing = troopsOf(role);
    // Must follow the line above, since `daiBing` limits how many units count.
    state<Strength>().follow(*this);
    // `_told` moves on before anything is sent, even if no client is there, so a change is told
    // once and not made up for later.
    const Holdings before = std::exchange(_told, *this);
    const PlayerAttrNotify attributes = changesOf(before.role, role);
    const WeaponInfoNotify army{changesOf(before.units, units)};
    const BagChangeNotify bags{changesOf(before.items, items), changesOf(before.parts, parts)};
    if (!attributes.attrList.empty() || !attributes.attrStrList.empty()) send(attributes.opcode, &attributes);
    if (!army.weaponList.empty()) send(army.opcode, &army);
    if (!bags.baseBagList.empty() || !bags.equipBagList.empty()) send(bags.opcode, &bags);
}

void World::send(UInt16 opcode, const void* message) {
    if (const auto frame = encodeFrame(opcode, message)) worlds.game.sendTo(account, *frame);
}

void World::report(const Deed& deed) {
    worlds.announce(deed, *this);
}

// Does what `give` does and also shows the client the gains, in the order of `goods`.
void award(World& world, const IdAmounts& goods) {
    world.give(goods);
    PlayerGainTipsRsp gains;
    for (const auto [id, amount] : goods) {
        auto& gain = gains.itemList.emplace_back();
        gain.itemId = id;
        gain.count = amount;
    }
    if (!goods.empty()) world.push(gains);
}

IdAmounts goodsOf(const Cost& cost, double times) {
    IdAmounts goods = {{ITEM_GEM, cost.gem},       {ITEM_IRON, cost.iron},       {ITEM_PETROLEUM, cost.petroleum},
                       {ITEM_COPPER, cost.copper}, {ITEM_SILICON, cost.silicon}, {ITEM_GOLD, cost.gold}};
    goods.insert(goods.end(), cost.weapon_cost.begin(), cost.weapon_cost.end());
    goods.insert(goods.end(), cost.item_cost.begin(), cost.item_cost.end());
    // Fractions are cut off, and what comes to nothing is then left out: at half price 15 iron
    // cost 7 and 1 gem none.
    for (auto& [id, amount] : goods) amount = static_cast<Int64>(amount * times);
    std::erase_if(goods, [](const IdAmount& good) { return good[1] == 0; });
    return goods;
}

UInt32 wholeSeconds() {
    return static_cast<UInt32>(now());
}

}  // namespace ovri
