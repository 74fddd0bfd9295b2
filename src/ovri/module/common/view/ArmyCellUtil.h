#pragma once

#include "engine/node.h"

namespace ovri {

class UnitFigure;

/// What the cells of a formation have in common. Locations 1 to 6 are the player's slots, 7 to 12 the enemy's.
namespace ArmyCellUtil {

inline constexpr int OWN_SIDE = 1, ENEMY_SIDE = 7;
/// That of the unit tip, wherever a unit is tapped.
inline constexpr const char* UNIT_TIP = "WeaponBuilding:toOpen";

enum class Colours { OfItsSide, Own };
/// A unit that stands on the parent's origin and faces the other side. Empty for an id without a row.
Ref<UnitFigure> createArmyCellEntity(Borrowed<Node> parent, int location, Int64 unitId,
                                     Colours colours = Colours::OfItsSide);

/// The short swelling with which a cell answers a tap.
Action pulse();

}  // namespace ArmyCellUtil
}  // namespace ovri
