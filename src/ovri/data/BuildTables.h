#pragma once

#include "engine/tables.h"
#include "ovri/data/Cost.h"
#include "ovri/data/GameDef.h"

namespace ovri {

inline constexpr Int32 BUILD_TYPE_CONTROL = 1, BUILD_TYPE_TANK_FACTORY = 2, BUILD_TYPE_REFIT = 3,
                       BUILD_TYPE_RESEARCH = 4, BUILD_TYPE_STOREHOUSE = 6, BUILD_TYPE_EMPTY_LOT = 15,
                       BUILD_TYPE_PRISON = 21;

constexpr bool isMine(Int64 type) {
    return type >= GameDef::BUILD_TYPE_IRON && type <= GameDef::BUILD_TYPE_GUI;
}

/// The `reason` of BuildUpgrateNotify.
namespace BuildChange {
enum : UInt16 { FINISHED = 1, CANCELLED, SPED_UP, DISMANTLED };
constexpr bool isUpgrade(UInt16 reason) {
    return reason == FINISHED || reason == SPED_UP;
}
}  // namespace BuildChange

/// A slot of the home base: the place of one building.
struct JianZhuCfg {
    Int32 id = 0;
    String name;
    Int32 type = 0;  // until it has a record, whose type counts from then on
    Int32 scene_id = 0;
    std::array<double, 2> coordinate{};
    // What unlocks it: the level of the control centre, the role level, the days since the server opened
    Int32 lv_1 = 0, lv_2 = 0, day = 0;
    Int32 show_lv = 0;                          // level of the control centre from which it is shown, locked
    std::vector<Int32> change;                  // the types that may be built on it
    std::vector<std::array<Int32, 2>> operate;  // the buttons of its ring menu, each with its angle
    Int32 init_lv = 0, judian = 0, show_judian = 0;
    TABLE("JianZhuCfg", id, name, type, scene_id, coordinate, lv_1, lv_2, day, show_lv, change, operate, init_lv,
          judian, show_judian)
};

/// A type of building.
struct JianZhuLeiXingCfg {
    Int32 type = 0;
    String name;
    Int32 model_id = 0;
    Int32 openId = 0;                  // the screen that a tap opens; 0 none
    Int32 kuaisu_jianzao = 0;          // its group in quick building: 1 base, 2 resources, 0 none
    Int32 prosperity = 0;              // added by each level
    Int32 showLevel = 0;               // 1: the level stands beside the name; 2: it does not
    Int32 showProgress = 0;            // 1: a plate shows what it produces
    Int32 audioId = 0;                 // played at a touch
    std::array<double, 3> buildPos{};  // offset and scale of the scaffold
    Int32 type_1 = 0;                  // 2 for mines and empty lots
    TABLE("JianZhuLeiXingCfg", type, name, model_id, openId, kuaisu_jianzao, prosperity, showLevel, showProgress,
          audioId, buildPos, type_1)
};

/// A level of a building: what it costs to get there, and what the building then gives. Rates are in 1/10000.
struct BuildLevelCfg : Cost {
    Int32 id = 0;               // the level, from 0
    Int32 time = 0;             // seconds, before bonuses
    Int32 free_time = 0;        // seconds before the end from which it is finished for free, besides the VIP's
    String des;                 // rich text
    Int64 capacity = 0;         // storage added
    Int64 safety_capacity = 0;  // safe from plunder
    Int64 produce = 0;          // an hour
    Int32 speed_percent = 0;    // of production, refit or research
    Int32 jiesuo_type = 0;      // the slot that this level of the control centre unlocks; 0 none
    Int32 cunchushangxian = 0;  // how many items the academy's training camp stores
    Int32 shenghuanlv = 0;      // survival rate of released prisoners
    Int32 quanhualv = 0;        // share of the prisoners who are won over
    Int32 tableKey() const { return id; }
    FIELDS(id, time, free_time, des, capacity, safety_capacity, produce, speed_percent, jiesuo_type, cunchushangxian,
           shenghuanlv, quanhualv, lv_zhihuiguan, lv_shiyanshi, lv_zhihui, lv_yjs, weapon_cost, skill_cost, item_cost,
           gem, iron, petroleum, copper, silicon, gold)
};

/// The row of that level in the upgrade table of a type. Empty when the type has no such table, or no such level.
const BuildLevelCfg* buildLevel(Int64 type, Int64 level);

/// A mine is called by its type, any other building by its slot. Empty for an unknown slot.
String buildingName(Int64 slot, Int64 type);

/// A button of the ring menu.
struct JianZhuOperateCfg {
    Int32 id = 0;
    String name;
    String openId;  // the screen that it opens, as "id|tab"; empty where the ring has a rule of its own
    Int32 pic_id = 0;
    TABLE("JianZhuOperateCfg", id, name, openId, pic_id)
};

}  // namespace ovri
