#pragma once

#include <array>
#include <span>

#include "engine/geometry.h"

namespace ovri {

/// Own units stand at the lower left, the enemy's at the upper right. The number is part of the names of frames.
enum class FightSide { Own = 1, Enemy = 2 };

/// A value that differs between the sides.
template <class T>
struct BySide {
    T own{};
    T enemy{};

    constexpr const T& operator[](FightSide side) const { return side == FightSide::Own ? own : enemy; }
};

/// The geometry of the battlefield, in the coordinates of its picture of 640 by 1136.
namespace FightConfig {

/// Slots 1 to 6 are the own side's and 7 to 12 the enemy's, the front row first.
inline constexpr int SLOTS_A_SIDE = 6, SLOTS = 12;

constexpr bool isSlot(Int64 location) {
    return location >= 1 && location <= SLOTS;
}
constexpr FightSide sideOf(int location) {
    return location > SLOTS_A_SIDE ? FightSide::Enemy : FightSide::Own;
}
constexpr bool isBackRow(int location) {
    return (location - 1) % SLOTS_A_SIDE >= 3;
}

/// At which all units advance, in degrees above the horizontal.
inline constexpr double angle = 30;

/// Where the unit of a slot stands, and from where it comes. Only for slots that exist.
Point EnterDstLocation(int location);
Point EnterSrcLocation(int location);

inline constexpr Point boomberEnterP{10, 718}, boomberDstP{675, 1118};
inline constexpr Point shipEnterP{10, 68}, shipDstP{375, 268};

/// Where the men of a squad of one to four stand around its centre.
std::span<const Point> SoldierLocs(int count, FightSide side);

struct TankTube {
    BySide<Point> offset;  // of the muzzle
    bool twoBarrels = false;
};
TankTube DoubleTankTubeCfg(Int64 look);

struct CarFire {
    BySide<Point> offset;  // of the point of launch
    bool reloads = false;  // its launcher is seen empty after a salvo
};
CarFire CarFireCfg(Int64 look);

}  // namespace FightConfig
}  // namespace ovri
