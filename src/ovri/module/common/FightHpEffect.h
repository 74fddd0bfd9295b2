#pragma once

#include "engine/node.h"

/// The number that leaps from a unit that is hit, rises and fades.
namespace ovri::FightHpEffect {

enum HitKind { MISS = 1, NORMAL, CRITICAL };

/// It removes itself. An unknown kind shows nothing.
Ref<Node> createHollyTips(int kind, Int64 value);
/// Above `at`, and inside the width of `root` if that has one.
void showHollyTips(Node& root, Point at, int kind, Int64 value);

}  // namespace ovri::FightHpEffect
