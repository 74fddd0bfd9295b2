#pragma once

// Troops on the world map, alarms and garrisons.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/ArmyRecords.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// A troop of the player that is away on a task.
struct TaskTroopInfo {
    UInt16 type = 0;  // troop kind
    Int64 id = 0;     // troop id
    String targetName;
    UInt16 targetLv = 0;
    UInt32 targetPos = 0;                // target tile
    Int64 valueMax = 0;                  // full progress (the amount to gather, or seconds)
    Int64 valueCur = 0;                  // progress made at `time`
    Int64 valueSpeed = 0;                // progress rate (per minute for gathering, per second otherwise)
    UInt32 time = 0;                     // server time of these values
    Int32 corpsMemberTtl = 0;            // legion members in a joint troop
    std::vector<RoleInfo> corpsMembers;  // those members
    FIELDS(type, id, targetName, targetLv, targetPos, valueMax, valueCur, valueSpeed, time, corpsMemberTtl,
           corpsMembers)
};

/// What a troop on a task consists of.
struct TaskTroopDetail {
    String name;                       // target's name
    UInt32 level = 0;                  // target's level
    UInt16 type = 0;                   // troop kind
    UInt32 leftTime = 0;               // seconds left
    std::vector<WeaponUnit> unitList;  // the troop's units
    UInt32 commanderId = 0;            // not read
    Int64 power = 0;                   // troop power
    Int64 zaizhong = 0;                // troop load capacity
    FIELDS(name, level, type, leftTime, unitList, commanderId, power, zaizhong)
};

/// An attack that is on its way to the player.
struct AtkAlarmInfo {
    String name;         // name of the player's base or troop under attack
    Int32 loc = 0;       // its tile
    String atkerName;    // attacker's name
    Int64 atkerId = 0;   // attacker's role id
    Int32 timeLeft = 0;  // seconds until the attack arrives (0 in a notification withdraws the alarm)
    Int32 timeTtl = 0;   // seconds of the whole approach
    Int64 troopId = 0;   // the attacking troop id
    FIELDS(name, loc, atkerName, atkerId, timeLeft, timeTtl, troopId)
};

/// A friend's troop in the player's base or in a city.
struct FriendGarrison {
    Int64 id = 0;           // at a city, `id` and `troopId` together are the key
    Int32 headId = 0;       // avatar id of the garrison's owner
    String roleName;        // owner's name
    Int16 lv = 0;           // owner's level
    Int16 state = 0;        // 0 or 1, as SetGarrisonStateReq has set it; 2 it has left
    Int64 arrivalTime = 0;  // time at which the troop arrives
    Int64 startTime = 0;    // time at which it set out
    Int64 troopId = 0;      // the garrisoning troop
    FIELDS(id, headId, roleName, lv, state, arrivalTime, startTime, troopId)
};

/// Asks for the player's troop tasks.
struct TaskTroopReq {
    MESSAGE(11014)
};

struct TaskTroopRsp {
    std::vector<TaskTroopInfo> troopList;  // the player's troop tasks
    MESSAGE(11015, troopList)
};

/// Troop tasks have started, changed or ended. Deletions are applied first.
struct TaskTroopNotify {
    std::vector<TaskTroopInfo> troopList;  // new or changed tasks
    std::vector<Int64> deleteList;         // ids of ended tasks
    MESSAGE(11016, troopList, deleteList)
};

/// Sends a troop on a task. The task comes as TaskTroopNotify, its march as XingJunNotify.
struct AddTaskTroopReq {
    UInt16 type = 0;                    // the task kind
    UInt32 targetXY = 0;                // the target position
    UInt32 commanderId = 0;             // the client sends 0
    std::vector<WeaponUnit> fightUnit;  // the unit stacks that march
    UInt16 income = 0;                  // 1 when a pirate item is used to take the income of a pirate attack, else 0
    Int16 direction = 0;                // the side the attack comes from, 1 west (the default), 2 south, 3 east
    UInt16 shipIndex = 0;               // the free carrier that goes with the march
    std::vector<GeneralUnit> generalUnitList;  // the generals
    MESSAGE(11020, type, targetXY, commanderId, fightUnit, income, direction, shipIndex, generalUnitList)
};

/// Asks for a task's details.
struct TaskTroopDetailReq {
    Int64 id = 0;  // the task id
    MESSAGE(11021, id)
};

struct TaskTroopDetailRsp {
    TaskTroopDetail detailInfo;  // the task's details
    MESSAGE(11022, detailInfo)
};

/// Speeds up a march, for gold.
struct TaskTroopSpeedUpReq {
    Int64 id = 0;  // the task id
    MESSAGE(11023, id)
};

struct TaskTroopSpeedUpRsp {
    Int64 id = 0;  // the sped-up task
    MESSAGE(11024, id)
};

/// Calls a troop back.
struct TaskTroopReturnReq {
    Int64 id = 0;  // the task id
    MESSAGE(11025, id)
};

struct TaskTroopReturnRsp {
    Int64 id = 0;  // the recalled task
    MESSAGE(11026, id)
};

/// Asks for the alarms of incoming attacks.
struct AtkAlarmReq {
    MESSAGE(11029)
};

struct AtkAlarmRsp {
    std::vector<AtkAlarmInfo> alarmList;  // the incoming attacks
    MESSAGE(11030, alarmList)
};

/// Attacks on the player have begun or ended.
struct AtkAlarmNotify {
    std::vector<AtkAlarmInfo> alarmInfo;  // alarms that began or ended
    MESSAGE(11031, alarmInfo)
};

/// Asks for garrisons.
struct GarrisonListReq {
    Int16 type = 0;  // 0 the garrisons in the player's base, 1 the garrisons of a city
    UInt32 pos = 0;  // the city's position, 0 for the base
    MESSAGE(11032, type, pos)
};

struct GarrisonListRsp {
    std::vector<FriendGarrison> garrisonList;  // the garrisons
    Int16 type = 0;                            // as asked
    UInt32 pos = 0;                            // as asked
    MESSAGE(11033, garrisonList, type, pos)
};

/// Switches the state of a garrison. The change comes as GarrisonStateNotify.
struct SetGarrisonStateReq {
    Int64 id = 0;      // the garrison's id
    UInt16 state = 0;  // the new state, 0 or 1 (the cell sends the other of the two)
    Int16 type = 0;    // 0 base, 1 city
    UInt32 pos = 0;    // the city's position, 0 for the base
    MESSAGE(11034, id, state, type, pos)
};

/// Garrisons have changed.
struct GarrisonStateNotify {
    std::vector<FriendGarrison> garrisonList;  // garrisons that changed
    Int16 type = 0;                            // 0 base, 1 city, other values a whole new city list
    UInt32 pos = 0;                            // the city's position
    MESSAGE(11035, garrisonList, type, pos)
};

/// Sends a garrison home. The change comes as GarrisonStateNotify.
struct RepatriateGarrisonReq {
    Int64 id = 0;    // the garrison's id
    Int16 type = 0;  // 0 base, 1 city
    UInt32 pos = 0;  // the city's position, 0 for the base
    MESSAGE(11036, id, type, pos)
};

/// Asks whether attacking a pirate can still bring income.
struct PirateProfitStateReq {
    UInt32 pos = 0;  // the pirate base's position
    MESSAGE(11037, pos)
};

struct PirateProfitStateRsp {
    UInt32 pos = 0;    // the pirate base's position
    UInt16 state = 0;  // 0 income is still possible, any other value none
    MESSAGE(11038, pos, state)
};

/// Asks how long a march would take. The client never does.
struct MarchingTimeReq {
    Int32 posId = 0;  // a position
    MESSAGE(11041, posId)
};

struct MarchingTimeRsp {
    Int32 posId = 0;  // the position
    Int32 secs = 0;   // a time in seconds
    MESSAGE(11042, posId, secs)
};

}  // namespace ovri
