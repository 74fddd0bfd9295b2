#pragma once

#include <span>

#include "ovri/net/Proto/Troop.h"

// Sending a troop to a place on the world map.

namespace ovri {

/// How long the way from the player's base takes. `generalsRate` is what the troop's generals add, in 1/10000.
double marchSeconds(Int32 targetXY, Int64 generalsRate, bool isGarrison);
/// What its generals, the carrier and the legion multiply a troop's load by.
double marchLoadFactor(std::span<const UInt32> generalIds);

/// Whether the player may ask others to join this march.
bool mayInviteTo(const AddTaskTroopReq& march);
/// Sends it and closes the windows that have led to it.
void sendMarch(const AddTaskTroopReq& march);
/// Those from which an attack can be started, and the army window.
void closeAttackWindows();

}  // namespace ovri
