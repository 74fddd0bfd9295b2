/*
 * Turns headings into numbered images that can be mirrored, and finds places and paths around a
 * tile. `Side` counts from 1 but the tables from 0, so lookups go through indexOf(). CORNERS,
 * MIDDLES and `Side` share one clockwise order; reordering one alone would break getFleetPath(),
 * which steps through them by index.
 */
#include "ovri/util/SeaWarUtil.h"

#include <algorithm>

namespace ovri::SeaWarUtil {
namespace {

constexpr int SIDES = 4;
constexpr Point CORNERS[SIDES] = {{200, 0}, {0, -100}, {-200, 0}, {0, 100}};  // each begins the side of its index
constexpr Point MIDDLES[SIDES] = {{100, -50}, {-100, -50}, {-100, 50}, {100, 50}};

// Before the upper right side: four rows, each further from the tile.
constexpr Point STANDS[] = {{177, 31}, {132, 54},  {87, 77},   {42, 100}, {215, 50},  {170, 72},
                            {125, 96}, {80, 118},  {253, 69},  {208, 91}, {163, 115}, {119, 137},
                            {292, 91}, {247, 113}, {202, 137}, {157, 160}};

constexpr double DIRECTIONS[] = {90, 45, 0, 315, 270, 225, 180, 135};
constexpr int RIGHT = 3, DOWN = 5;

constexpr Int64 ARMY_SIZES[] = {1, 101, 301, 601};  // each adds a figure

int indexOf(Side side) {
    return static_cast<int>(side) - 1;
}

}  // namespace

Facing getFleetIndex(double angle) {
    constexpr int STEPS_TO_UPRIGHT = 9, FIRST_DESCENDING = 11;
    if (std::abs(angle) > 180) angle = std::remainder(angle, 360);
    // Steps of ten degrees from pointing right; half-way counts as the step before.
    const int steps = static_cast<int>(std::ceil((std::abs(angle) - 5) / 10));
    // Headings to the left reuse the right-hand images: 135 degrees are 13 steps, folded to 18 -
    // 13 = 5, so image 6 mirrored. Downwards, -30 degrees are 3 steps and give image 14.
    const bool left = steps > STEPS_TO_UPRIGHT;
    const int slope = left ? 2 * STEPS_TO_UPRIGHT - steps : steps;
    return {slope > 0 && angle < 0 ? FIRST_DESCENDING + slope : 1 + slope, left ? -1 : 1};
}

Facing getWeaponIndex(double angle) {
    return getIndexAndScaleX(angleToDirection(angle));
}

int angleToDirection(double angle) {
    angle -= 360 * std::floor(angle / 360);
    const auto found = std::ranges::find_if(DIRECTIONS, [=](double each) { return std::abs(each - angle) <= 22.5; });
    // Angles above 337.5 lie near 360, not 0, so 350 matches nothing in the table and the fallback
    // supplies right.
    return found == std::end(DIRECTIONS) ? RIGHT : static_cast<int>(found - DIRECTIONS) + 1;
}

Facing getIndexAndScaleX(int direction) {
    return direction <= DOWN ? Facing{direction, 1} : Facing{2 * DOWN - direction, -1};
}

Point getMiddle(Side side) {
    return MIDDLES[indexOf(side)];
}

Side getNearestIndex(Point place) {
    const auto nearest = std::ranges::min_element(MIDDLES, {}, [=](Point middle) { return (middle - place).length(); });
    return static_cast<Side>(nearest - MIDDLES + 1);
}

std::vector<Point> getFleetPath(Side from, Side to) {
    const int start = indexOf(from), clockwise = (indexOf(to) - start + SIDES) % SIDES;
    // Three steps clockwise are one step back, past the corner that begins the starting side:
    // LowerRight to UpperRight passes only {200, 0}.
    if (clockwise == SIDES - 1) return {CORNERS[start], MIDDLES[indexOf(to)]};
    std::vector<Point> path;
    for (int step = 1; step <= clockwise; ++step) path.push_back(CORNERS[(start + step) % SIDES]);
    path.push_back(MIDDLES[indexOf(to)]);
    return path;
}

Point getTargetPt(Side side, int number) {
    const Point stand = STANDS[std::clamp<int>(number, 1, std::size(STANDS)) - 1], middle = MIDDLES[indexOf(side)];
    // The signs of the side's middle mirror the stand, so stand 1 at LowerLeft is {-177, -31}.
    return {std::copysign(stand.x, middle.x), std::copysign(stand.y, middle.y)};
}

int getNumByType(Int64 units) {
    // Counts the thresholds that are not above `units`: 0 gives 0, 100 gives 1, 101 gives 2.
    return static_cast<int>(std::ranges::upper_bound(ARMY_SIZES, units) - ARMY_SIZES);
}

}  // namespace ovri::SeaWarUtil
