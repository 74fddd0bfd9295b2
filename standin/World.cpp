#include "standin/World.h"

#include <algorithm>

#include "engine/files.h"
#include "engine/format.h"
#include "engine/json.h"
#include "engine/loop.h"

namespace ovri {
namespace {

constexpr UInt16 VETERAN_LEVEL = 20;
constexpr UInt32 VETERAN_CONTROL_LEVEL = 20;
constexpr UInt32 CONTROL_CENTRE = 1;
constexpr int EMPTY_LOT_EVERY = 6;
constexpr Int32 DAY = 24 * 3600;

// The columns that the stand-in reads of the client's tables

struct Slot {
    UInt16 id = 0;
    UInt32 type = 0;
    UInt32 lv_1 = 0;  // the level of the control centre that unlocks it
    UInt32 init_lv = 0;
    std::vector<UInt32> change;  // of a lot: the mines that may stand on it
    std::vector<RawJson> operate;
    FIELDS(id, type, lv_1, init_lv, change, operate)
};

struct Level {
    UInt16 id = 0;
    Int64 jingYanMax = 0;
    UInt16 daiBing = 0, jianZaoDL = 0, shengChanDL = 0, xingJunDL = 0, keJiDL = 0, nengLiangMax = 0;
    FIELDS(id, jingYanMax, daiBing, jianZaoDL, shengChanDL, xingJunDL, keJiDL, nengLiangMax)
};

struct UnitType {
    UInt32 id = 0;
    Int64 zhanli = 0;
    UInt32 zaizhong = 0;
    FIELDS(id, zhanli, zaizhong)
};

template <class Row>
std::vector<Row> readTable(std::string_view name) {
    std::vector<Row> rows;
    readJson(files().read(join("config/", name, ".json")).value_or("[]"), rows);
    return rows;
}

PlayerData roleAtLevel(UInt16 level, const String& name) {
    const auto levels = readTable<Level>("ShengJiCfg");
    const auto found = std::ranges::find(levels, level, &Level::id);
    const Level limits = found == levels.end() ? Level{} : *found;
    const auto time = static_cast<Int32>(now());
    const Date today = Date::at(now());

    PlayerData role{.jueSeMing = name, .touXiang = 1002, .zuoBiao = 210240, .dengJi = level, .dengJiMax = 80};
    role.jingYanMax = limits.jingYanMax;
    role.nengLiang = role.nengLiangMax = limits.nengLiangMax;
    role.daiBing = limits.daiBing;
    role.jianZaoDL = limits.jianZaoDL;
    role.shengChanDL = limits.shengChanDL;
    role.xingJunDL = limits.xingJunDL;
    role.keJiDL = limits.keJiDL;
    role.junXian = role.shengWangLv = role.tongShuai = 1;
    role.shiQi = 10000;
    role.loginDays = 1;
    role.nengLiangTime = role.fanRongTime = time;
    role.createTime = role.chanChuTime = static_cast<UInt32>(time);
    role.dayZeroTime = static_cast<Int32>(Date{today.year, today.month, today.day}.toSeconds());
    return role;
}

void stock(PlayerData& role, Int64 capacity) {
    role.tieMax = role.tongMax = role.youMax = role.baoShiMax = role.guiMax = capacity;
    role.tie = capacity * 64 / 100;
    role.tong = capacity * 47 / 100;
    role.you = capacity * 53 / 100;
    role.baoShi = capacity * 31 / 100;
    role.gui = capacity * 18 / 100;
    role.chanChuSafe = capacity / 4;
    role.tieChanChu = role.tongChanChu = role.youChanChu = static_cast<UInt32>(capacity / 80);
    role.baoShiChanChu = role.guiChanChu = static_cast<UInt32>(capacity / 200);
}

/// The earlier a slot was unlocked, the further its building has come.
UInt32 veteranLevelOf(const Slot& slot) {
    if (slot.type == CONTROL_CENTRE) return VETERAN_CONTROL_LEVEL;
    if (slot.operate.empty()) return 1;  // it has no upgrades
    return std::max<UInt32>(1, (VETERAN_CONTROL_LEVEL - slot.lv_1) * 5 / 6);
}

std::vector<BuildData> veteranBase() {
    std::vector<BuildData> base;
    for (const Slot& slot : readTable<Slot>("JianZhuCfg")) {
        if (slot.lv_1 > VETERAN_CONTROL_LEVEL) continue;
        const bool hasMine = !slot.change.empty() && slot.id % EMPTY_LOT_EVERY != 0;
        const UInt32 type = hasMine ? slot.change[slot.id % slot.change.size()] : slot.type;
        base.push_back({.id = slot.id, .type = type, .lv = veteranLevelOf(slot)});
    }
    return base;
}

std::vector<ItemData> bagOf(std::initializer_list<std::pair<UInt32, UInt32>> amounts) {
    std::vector<ItemData> bag;
    for (const auto& [id, count] : amounts) {
        bag.push_back({.itemId = id, .pos = static_cast<UInt16>(bag.size() + 1), .count = count});
    }
    return bag;
}

}  // namespace

World World::ofVeteran(Int64 roleId, const String& name) {
    World world{.roleId = roleId, .role = roleAtLevel(VETERAN_LEVEL, name), .buildings = veteranBase()};
    PlayerData& role = world.role;
    stock(role, 2'000'000);
    role.jinBi = 2680;
    role.jingYan = role.jingYanMax * 2 / 5;
    role.zhanDouLi = 486'300;
    role.vip = 2;
    role.junXian = 4;
    role.junGong = 12'400;
    role.shengWangLv = 12;
    role.tongShuai = 16;
    role.fanRong = role.fanRongMax = 1160;
    role.fanRongLv = 7;
    role.loginDays = 21;
    role.createTime -= role.loginDays * DAY;

    world.units = {{11010001, 120}, {11010002, 40}, {11020001, 64}, {11020002, 25}, {11030001, 18},
                   {12010001, 150}, {12020001, 48}, {12030001, 30}, {13010001, 72}, {13020001, 20},
                   {13030001, 8},   {14010001, 56}, {14020001, 24}, {14030001, 10}};
    world.carriers = {{.index = 1, .id = 51000004, .level = 12}, {.index = 2, .id = 51000001, .level = 5}};
    world.refugees = {1002001, 1002003, 1003002};
    world.items = bagOf({{23000001, 2},
                         {23000005, 3},
                         {23000015, 5},
                         {23000020, 1},
                         {23000027, 4},
                         {24000001, 36},
                         {24000005, 8},
                         {24000006, 1}});
    world.parts = bagOf({{21110001, 1}, {21120002, 1}, {21130001, 1}, {21210003, 1}});
    return world;
}

World World::ofRecruit(Int64 roleId) {
    World world{.roleId = roleId, .newCreate = true, .guideId = 1, .role = roleAtLevel(1, join("指挥官", roleId))};
    stock(world.role, 5000);
    for (const Slot& slot : readTable<Slot>("JianZhuCfg")) {
        if (slot.init_lv > 0) world.buildings.push_back({.id = slot.id, .type = slot.type, .lv = slot.init_lv});
    }
    return world;
}

std::vector<WeaponBaseInfo> unitStrengths() {
    std::vector<WeaponBaseInfo> strengths;
    for (const UnitType& unit : readTable<UnitType>("WuQiCfg"))
        strengths.push_back({unit.id, unit.zhanli, unit.zaizhong});
    return strengths;
}

}  // namespace ovri
