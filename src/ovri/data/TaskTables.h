#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// Where a "go to" button leads: a kind of way, and its pieces joined by "|".
enum class GoType : UInt8 {
    Nowhere,
    Screen,       // screen, tab
    Tile,         // scene, x, y, tip
    Building,     // screen, tab, building type, page
    TipThenTile,  // scene, tip, x, y
    Guide,        // guide
};

/// The kinds of goal, as `target_type` has them. The first three ask for a level, the others count.
namespace TaskGoal {
enum : Int32 {
    BUILDING_LEVEL = 1,
    ROLE_LEVEL,
    TECHNOLOGY_LEVEL,
    UPGRADE,
    PRODUCE,
    REFIT,
    RESEARCH,
    MANUFACTURE,
    BUY,
    USE,
    SPEND_GOLD,
    BATTLE,
    CAPTURE,  // mines of the level `target` or more
    MILITARY_TASK,
};
}

/// A task: of the main line, of the day's activeness, or a military one.
struct RenWuCfg {
    enum class Type : UInt8 { Building = 1, Role, Resource, Activeness, Search, Military };
    static constexpr Int32 YES_OR_NO = 201;  // a goal without steps: to win the stage `target`, or to reach the map

    Int64 id = 0;
    String name;
    String dec;
    String icon;
    Type task_type = Type::Building;
    Int32 paixu = 0;        // its place among tasks of the same state
    Int32 target_type = 0;  // the kind of goal; activeness progress comes under this key
    Int64 target = 0;       // the unit, building type or the like that counts; 0 any
    Int64 target_value = 0;
    IdAmounts award;
    Int32 award_huoyue = 0;  // activeness points
    Int32 zhujue_lv = 0;     // the role level at which an activeness task opens, or for which any other is meant
    GoType go_type = GoType::Nowhere;
    String model;
    Int32 guangxiao = 0;            // up to this role level its "go to" glows
    Int32 open = 0;                 // 0: the task bar opens the task window, and doesn't claim
    Int32 zidong_1 = 0;             // 1: the completion popup comes by itself
    std::vector<String> zidong_2;   // screens, by name or id, that claiming in the popup closes
    std::vector<Int64> subtask_id;  // what the server hands out after it
    TABLE("RenWuCfg", id, name, dec, icon, task_type, paixu, target_type, target, target_value, award, award_huoyue,
          zhujue_lv, go_type, model, guangxiao, open, zidong_1, zidong_2, subtask_id)
};

/// The main-line tasks that the server hands out at a role level.
struct RWkaiqi1Cfg {
    Int64 id = 0;
    std::vector<Int64> task_id;
    TABLE("RWkaiqi1Cfg", id, task_id)
};

/// The day's military tasks for a band of role levels.
struct junwuCfg {
    Int32 lvl = 0, lvl2 = 0;
    std::vector<Int64> renwu_id;
    TABLE("junwuCfg", lvl, lvl2, renwu_id)
};

/// A reward of the day's activeness.
struct RWhuoyueCfg {
    Int64 id = 0;  // the points that it takes
    IdAmounts award;
    TABLE("RWhuoyueCfg", id, award)
};

/// A box of the day's merit.
struct meirijungongCfg {
    Int64 id = 0;  // the merit that it takes
    IdAmounts jiangli;
    TABLE("meirijungongCfg", id, jiangli)
};

}  // namespace ovri
