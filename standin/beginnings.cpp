/*
 * Fills a new world with what its account begins with: for a veteran a base grown by rule, with
 * stock, units and parts; for a recruit the slots that have an initial level. Both start from
 * roleAtLevel, then set what differs, and work out the troops only after the attributes that
 * troopsOf reads. Lists are assigned before goods are given on top of them, as an assignment would
 * wipe out earlier gifts.
 */
#include "standin/beginnings.h"

#include "engine/format.h"
#include "engine/loop.h"
#include "ovri/data/BuildTables.h"
#include "ovri/data/CommanderTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/ProsperityTables.h"
#include "ovri/data/RoleTables.h"
#include "standin/features/build.h"

namespace ovri {
namespace {

constexpr UInt16 VETERAN_LEVEL = 20;
constexpr Int32 VETERAN_CONTROL_LEVEL = 20;
constexpr Int32 VETERAN_ACADEMY_LEVEL = 26;                        // which opens the general draw
constexpr Int32 VETERAN_IRON_MINE = 205, VETERAN_IRON_LEVEL = 13;  // what his next level of prosperity asks for
constexpr int EMPTY_LOT_EVERY = 6;
constexpr Int32 DAY = 24 * 3600;

PlayerData roleAtLevel(UInt16 level, const String& name) {
    const auto time = static_cast<Int32>(now());
    const Date today = Date::at(now());

    PlayerData role{.jueSeMing = name, .touXiang = 1002, .zuoBiao = 210240, .dengJiMax = 80};
    setLevel(role, level);
    // Filled only after setLevel, which brings the maximum.
    role.nengLiang = role.nengLiangMax;
    role.junXian = role.shengWangLv = role.tongShuai = 1;
    role.shiQi = 10000;
    role.loginDays = 1;
    role.nengLiangTime = role.fanRongTime = time;
    role.createTime = role.chanChuTime = static_cast<UInt32>(time);
    // A date without a time of day, which makes it today's midnight.
    role.dayZeroTime = static_cast<Int32>(Date{today.year, today.month, today.day}.toSeconds());
    return role;
}

/// Each resource in its proportion.
void stock(PlayerData& role, Int64 measure) {
    // Multiplied before it is divided, so that the integer division loses less than one unit: a
    // measure of 5000 gives 3200 of tie and 900 of gui.
    role.tie = measure * 64 / 100;
    role.tong = measure * 47 / 100;
    role.you = measure * 53 / 100;
    role.baoShi = measure * 31 / 100;
    role.gui = measure * 18 / 100;
}

BuildData building(const JianZhuCfg& slot, Int32 type, Int32 level) {
    return {.id = static_cast<UInt16>(slot.id), .type = static_cast<UInt32>(type), .lv = static_cast<UInt32>(level)};
}

/// The earlier a slot was unlocked, the further its building has come.
Int32 veteranLevelOf(const JianZhuCfg& slot) {
    // The fixed levels are tested before the general rules, which would otherwise give these slots
    // another level.
    if (slot.type == BUILD_TYPE_CONTROL) return VETERAN_CONTROL_LEVEL;
    if (slot.id == GameDef::BUILDING_PRISONER) return VETERAN_CONTROL_LEVEL;  // so that it can release its prisoners
    if (slot.id == GameDef::BUILDING_CONMMANDER) return VETERAN_ACADEMY_LEVEL;
    if (slot.id == VETERAN_IRON_MINE) return VETERAN_IRON_LEVEL;
    if (slot.operate.empty()) return 1;  // it has no upgrades
    // A slot unlocked at level 8 gets (20 - 8) * 5 / 6 = 10. One unlocked at 20 would get 0, which
    // max lifts to 1. veteranBase leaves out slots with a higher lv_1.
    return std::max(1, (VETERAN_CONTROL_LEVEL - slot.lv_1) * 5 / 6);
}

std::vector<BuildData> veteranBase() {
    std::vector<BuildData> base;
    for (const JianZhuCfg& slot : rows<JianZhuCfg>()) {
        if (slot.lv_1 > VETERAN_CONTROL_LEVEL) continue;
        // Only slots with a choice of types can become mines, and those whose id is a multiple of
        // 6 keep their own type. 205 is no such multiple, so the lot of VETERAN_IRON_MINE is not
        // left out by this.
        const bool hasMine = !slot.change.empty() && slot.id % EMPTY_LOT_EVERY != 0;
        // The id picks the type, so the base is the same in every run: with four choices, slot 205
        // takes the one at index 205 % 4 = 1.
        const Int32 type = hasMine ? slot.change[slot.id % slot.change.size()] : slot.type;
        // The level follows from the slot, not from the type chosen for it; an empty lot stays at
        // 1.
        base.push_back(building(slot, type, type == BUILD_TYPE_EMPTY_LOT ? 1 : veteranLevelOf(slot)));
    }
    return base;
}

std::vector<ItemData> bagOf(std::initializer_list<std::pair<UInt32, UInt32>> amounts) {
    std::vector<ItemData> bag;
    for (const auto& [id, count] : amounts) {
        // Positions count from 1 in the order of the list. They must differ, because changesOf
        // tells items apart by position.
        bag.push_back({.itemId = id, .pos = static_cast<UInt16>(bag.size() + 1), .count = count});
    }
    return bag;
}

}  // namespace

void beginAsVeteran(World& world) {
    world.buildings = veteranBase();
    // A reference to the world's own role, so the lines below change the account itself and not a
    // copy.
    PlayerData& role = world.role = roleAtLevel(VETERAN_LEVEL, world.account);
    countBuildings(world);
    stock(role, 1'900'000);
    role.jinBi = 2680;
    // Two fifths of the way to the next level; jingYanMax was set along with the level.
    role.jingYan = role.jingYanMax * 2 / 5;
    role.zhanDouLi = 486'300;
    role.vip = 2;
    role.vipExp = 680;
    role.junXian = 4;
    role.junGong = 12'400;
    role.shengWangLv = 12;
    role.tongShuai = 16;
    role.fanRong = 1120;
    role.fanRongMax = 1160;
    role.fanRongLv = 6;  // the next waits to be activated
    // Must follow junXian, tongShuai, fanRong and fanRongLv, from which troopsOf reads its steps.
    role.daiBing = troopsOf(role);
    role.loginDays = 21;
    // Needs the loginDays of the line above: the role was made 21 days, or 1'814'400 seconds, ago.
    role.createTime -= role.loginDays * DAY;

    world.units = {{11010001, 120}, {11010002, 40}, {11020001, 64}, {11020002, 25}, {11030001, 18},
                   {12010001, 150}, {12020001, 48}, {12030001, 30}, {13010001, 72}, {13020001, 20},
                   {13030001, 8},   {14010001, 56}, {14020001, 24}, {14030001, 10}};
    world.carriers = {{.index = 1, .id = 51000004, .level = 12, .weaponList = {24400015, 24400001}},
                      {.index = 2, .id = 51000001, .level = 5}};
    world.refugees = {1002001, 1002003, 1003002};
    world.items = bagOf({{23000001, 2},   {23000005, 3},  {23000015, 5},  {23000020, 1}, {23000027, 4}, {24000001, 36},
                         {24000005, 8},   {24000006, 1},  {22000002, 12}, {22000027, 3}, {22000032, 2}, {24000010, 3},
                         {24000053, 1},   {24000059, 2},  {24000060, 1},  {24000074, 1}, {24000118, 3}, {24000098, 1},
                         {24000023, 900}, {24000025, 20}, {24000040, 60}, {24000085, 2}, {24000002, 12}});
    world.give({{24000009, 900}, {24400002, 3}, {24400007, 2}, {24400013, 1}, {24401001, 1}});  // for the carriers
    world.give({{24300004, 1}, {24300014, 1}, {24300015, 1}});                                  // pieces of chips
    // Worn parts, then what lies in store: parts, fragments and materials.
    world.parts = {{21110003, 101, 1, 12, 0, 2}, {21120002, 102, 1, 8}, {21130001, 103, 1, 5},
                   {21150004, 105, 1, 10, 0, 1}, {21220002, 202, 1, 6}, {21310002, 301, 1, 3}};
    // Given after the assignment to parts, which would throw away whatever give had put there.
    world.give({{21120003, 1}, {21140002, 1}, {21130001, 2}, {21210003, 1}, {21420005, 1}});
    world.give({{21500001, 7}, {21500006, 2}, {21500034, 4}, {21500065, 4}});
    world.give({{21600001, 90000}, {21600002, 240}, {21600003, 480}, {21600004, 2400}, {21600005, 12}, {21600006, 12}});
}

void beginAsRecruit(World& world) {
    // The last six digits of the role id tell recruits apart: 1'000'000'100'001 ends the name with
    // 100001.
    world.role = roleAtLevel(1, join("指挥官", world.roleId % 1'000'000));
    world.carriers = {{.index = 1, .id = 51000001, .level = 1}};  // no army marches without one
    stock(world.role, 5000);
    for (const JianZhuCfg& slot : rows<JianZhuCfg>()) {
        // An initial level of 0 means that nothing stands there yet; the slot gets no entry, and
        // levelOf answers 0 for it.
        if (slot.init_lv == 0) continue;
        world.buildings.push_back(building(slot, slot.type, slot.init_lv));
    }
    countBuildings(world);
    world.role.daiBing = troopsOf(world.role);
}

// Moves the limits by the difference between the two levels' rows instead of overwriting them,
// which is what keeps bought queues. If the old row says 2, the new one 3 and the role has 4, it
// ends with 5. A level without a row changes nothing.
void setLevel(PlayerData& role, int level) {
    // Looked up before dengJi is overwritten. A role whose present level has no row counts as
    // having had 0 from it, and so gets the new limits in full.
    const auto* before = row<ShengJiCfg>(role.dengJi);
    const auto* limits = row<ShengJiCfg>(level);
    if (!limits) return;
    const auto rise = [&](UInt16& attribute, Int32 ShengJiCfg::*column) {
        attribute += limits->*column - (before ? before->*column : 0);
    };
    role.dengJi = level;
    role.jingYanMax = limits->jingYanMax;
    rise(role.nengLiangMax, &ShengJiCfg::nengLiangMax);
    rise(role.jianZaoDL, &ShengJiCfg::jianZaoDL);
    rise(role.shengChanDL, &ShengJiCfg::shengChanDL);
    rise(role.xingJunDL, &ShengJiCfg::xingJunDL);
    rise(role.keJiDL, &ShengJiCfg::keJiDL);
}

// Adds up one step from each of four tables; the column passed in decides which table is searched.
// A level that has no row adds 0, so a role may lack any of the four.
UInt16 troopsOf(const PlayerData& role) {
    const auto troops = []<class Row>(Int32 Row::*column, Int64 level) {
        const Row* step = row<Row>(level);
        return step ? step->*column : 0;
    };
    return troops(&ShengJiCfg::daiBing, role.dengJi) + troops(&TongShuaiCfg::daibing, role.tongShuai) +
           troops(&JunXianCfg::daibing, role.junXian) +
           troops(&FanRongDuLvLCfg::daibing, prosperityLevel(role.fanRong, role.fanRongLv));
}

}  // namespace ovri
