#pragma once

#include <vector>

#include "engine/geometry.h"

/// The geometry of a battle on the world map. Places count from the centre of the attacked tile; angles are degrees
/// against the clock from pointing right.
namespace ovri::SeaWarUtil {

/// The edges of the tile, clockwise.
enum class Side { LowerRight = 1, LowerLeft, UpperLeft, UpperRight };

/// The number of the image that shows a heading, and its horizontal scale: -1 mirrors it.
struct Facing {
    int image = 1;
    int scaleX = 1;

    bool operator==(const Facing&) const = default;
};

/// Of a fleet: 1 is level, 2 to 10 climb to straight up, 12 to 20 descend to straight down.
Facing getFleetIndex(double angle);
/// Of a unit: 1 is up, 3 level, 5 down.
Facing getWeaponIndex(double angle);
/// 1 is up, and on clockwise to 8.
int angleToDirection(double angle);
Facing getIndexAndScaleX(int direction);

/// The middle of a side.
Point getMiddle(Side side);
Side getNearestIndex(Point place);
/// The corners on the way along the tile's edges, then the middle of the target side.
std::vector<Point> getFleetPath(Side from, Side to);
/// Where figure 1 to 16 of an army stands.
Point getTargetPt(Side side, int number);
/// How many figures, 0 to 4, stand for that many units of one type.
int getNumByType(Int64 units);

}  // namespace ovri::SeaWarUtil
