#pragma once

#include "ovri/net/Proto/Troop.h"

// The rules of a troop that is away on a task, for every list that shows one.

namespace ovri {

/// How far a troop has come with its task: in resources, in a pirate's strength, or in seconds of a march.
struct TroopProgress {
    double left = 0, total = 0;
    double speed = 0;  // for each second

    /// At that server time.
    static TroopProgress of(const TaskTroopInfo& troop, double time);

    /// That many seconds on.
    TroopProgress after(double seconds) const;

    double secondsLeft() const { return speed > 0 ? left / speed : 0; }
};

/// The id of the march that the tutorial plays by itself, without the server.
inline constexpr Int64 SCRIPTED_TROOP = -1;

bool isGathering(const TaskTroopInfo& troop);
bool isFightingPirate(const TaskTroopInfo& troop);
/// In a friend's base or at a city: a task without an end.
bool isStationed(const TaskTroopInfo& troop);
/// Whether it has arrived and can be called back. All others are on their way and can be sped up.
bool canBeRecalled(const TaskTroopInfo& troop);

}  // namespace ovri
