#pragma once

#include "standin/World.h"

namespace ovri {

/// Whether it is a package or a boost.
bool hasEffect(Int64 itemId);

/// Does what that many of an item promise, and reports the deed: a package is unpacked, a boost begins or lasts longer.
/// The items themselves are the caller's to take. `choice` counts from 1. Refuses before it changes anything.
void applyItem(World& world, Int64 itemId, Int64 count, int choice = 0);

/// By their groups.
std::map<Int32, Int64> runningBuffs(World& world);
/// Whether the base can't be attacked.
bool isProtected(World& world);
void endProtection(World& world);

/// Gives a buff that lasts for one use, and not for a time.
void grantOnce(World& world, UInt32 buffId);
enum class Occasion { March, Battle };
/// Uses up those that were meant for the next of these.
void spendBuffs(World& world, Occasion occasion);

}  // namespace ovri
