#pragma once

#include "ovri/util/SeaWarUtil.h"

namespace ovri {

/// The quarter of an attacked tile in which one attacker stands, and how his pictures are turned there.
struct BattleSlot {
    SeaWarUtil::Side side = SeaWarUtil::Side::LowerRight;

    /// 1 to 4, clockwise from the lower right.
    constexpr int number() const { return static_cast<int>(side); }
    /// 1 below the target, where units are seen from behind; 2 above it.
    constexpr int dir() const { return number() <= 2 ? 1 : 2; }
    /// 1 where the tile's edge climbs to the right; -1 mirrors.
    constexpr int scaleX() const { return number() % 2 == 1 ? 1 : -1; }
    Point centre() const { return SeaWarUtil::getMiddle(side); }

    /// This slot's row of a table of four.
    template <class Row>
    constexpr const Row& of(const Row (&table)[4]) const {
        return table[number() - 1];
    }
};

}  // namespace ovri
