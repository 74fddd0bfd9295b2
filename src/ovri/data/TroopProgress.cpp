/*
 * Computes what is left of a troop's task from its record and a time, and groups tasks by type.
 * The snapshot from of can be moved on with after, without the record.
 */
#include "ovri/data/TroopProgress.h"

#include <algorithm>

#include "ovri/data/GameDef.h"

namespace ovri {

TroopProgress TroopProgress::of(const TaskTroopInfo& troop, double time) {
    // Speed stays 0, so secondsLeft gives 0 here, although the task has no end.
    if (isStationed(troop)) return {.total = 1};
    const double passed = std::max(time - troop.time, 0.0);
    // Gathering speed is per minute: 120 becomes 2 a second.
    const double speed = std::max<Int64>(troop.valueSpeed, 0) / (isGathering(troop) ? 60.0 : 1.0);
    // A march counts its values in seconds.
    const double unit = canBeRecalled(troop) || troop.id == SCRIPTED_TROOP ? 1 : speed;
    // A march of 100 seconds at speed 2 totals 200; 30 seconds on, 140 remain, which take 70
    // seconds.
    const double total = std::max<Int64>(troop.valueMax, 0) * unit;
    return {std::clamp(total - troop.valueCur * unit - passed * speed, 0.0, total), total, speed};
}

TroopProgress TroopProgress::after(double seconds) const {
    return {std::max(left - seconds * speed, 0.0), total, speed};
}

bool isGathering(const TaskTroopInfo& troop) {
    return troop.type == GameDef::TROOP_GATHER;
}

bool isFightingPirate(const TaskTroopInfo& troop) {
    return troop.type == GameDef::TROOP_FIGHT || troop.type == GameDef::TROOP_ATTACK;
}

bool isStationed(const TaskTroopInfo& troop) {
    return troop.type == GameDef::TROOP_GUARDING || troop.type == GameDef::TROOP_FIGHT_CITY;
}

bool canBeRecalled(const TaskTroopInfo& troop) {
    return isGathering(troop) || isFightingPirate(troop) || isStationed(troop);
}

}  // namespace ovri
