/*
 * Checks the pure functions that turn angles, positions and unit counts of the sea war into
 * picture numbers, corners, paths and figures. Each test is a table of inputs and expected
 * results, chosen mostly at the borders where a result changes. No game is started and no state is
 * shared.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "ovri/util/SeaWarUtil.h"

namespace ovri::SeaWarUtil {
namespace {

using testing::ElementsAre;
using enum Side;

// Facing is a picture number and a sign that is -1 for a mirrored picture. Halves round toward
// zero, so 5 gives picture 1 and 5.1 gives 2. Past 90 degrees the picture is mirrored: 100 is ten
// steps, which becomes 18 - 10 = 8 steps and so picture 9 with -1. Negative angles use 12 to 20 in
// the same way.
TEST(SeaWar, AFleetShowsItsHeadingInStepsOfTenDegrees) {
    const std::pair<double, Facing> cases[] = {
        {0, {1, 1}},       {5, {1, 1}},      {5.1, {2, 1}},   {90, {10, 1}},   {95, {10, 1}},  {100, {9, -1}},
        {175, {2, -1}},    {180, {1, -1}},   {-5, {1, 1}},    {-5.1, {12, 1}}, {-90, {20, 1}}, {-95, {20, 1}},
        {-95.1, {19, -1}}, {-175, {12, -1}}, {-180, {1, -1}}, {270, {20, 1}},  {-270, {10, 1}}};
    for (const auto& [angle, facing] : cases) EXPECT_EQ(getFleetIndex(angle), facing) << angle;
}

TEST(SeaWar, AUnitTurnsInEightDirections) {
    // Each direction covers 45 degrees, and the borders are not all decided alike: 22.5 goes to
    // the higher sector, 112.5 and 337.5 to the lower one. Angles wrap around, so -225 is 135 and
    // 720 is 0.
    const std::pair<double, int> cases[] = {{22.5, 2},  {67.5, 1},  {112.5, 1}, {157.5, 7}, {202.5, 6}, {247.5, 5},
                                            {292.5, 4}, {337.5, 4}, {350, 3},   {-225, 8},  {720, 3}};
    for (const auto& [angle, direction] : cases) EXPECT_EQ(angleToDirection(angle), direction) << angle;
    EXPECT_EQ(getWeaponIndex(45), (Facing{2, 1}));
    // 200 degrees lies in the sector around 180 and shows the picture of 0 degrees mirrored.
    EXPECT_EQ(getWeaponIndex(200), (Facing{3, -1}));
}

TEST(SeaWar, AFleetSailsAlongTheEdges) {
    EXPECT_EQ(getNearestIndex({150, 80}), UpperRight);
    // Points on the centre lines need a side as well: (0, 0) counts as lower right, but (0, 10) as
    // upper left.
    EXPECT_EQ(getNearestIndex({0, 0}), LowerRight);
    EXPECT_EQ(getNearestIndex({0, 10}), UpperLeft);
    // A path leaves out its start, passes the tips of the diamond between the two sides and ends
    // at the target's own point. With start and target equal, only that point remains.
    EXPECT_THAT(getFleetPath(UpperRight, LowerLeft), ElementsAre(Point{200, 0}, Point{0, -100}, Point{-100, -50}));
    EXPECT_THAT(getFleetPath(LowerRight, UpperRight), ElementsAre(Point{200, 0}, Point{100, 50}));
    EXPECT_THAT(getFleetPath(LowerLeft, UpperLeft), ElementsAre(Point{-200, 0}, Point{-100, 50}));
    EXPECT_THAT(getFleetPath(UpperLeft, UpperLeft), ElementsAre(Point{-100, 50}));
}

TEST(SeaWar, AnArmyNeverLosesAFigureByGrowing) {
    // Each pair stands on both sides of a threshold: 100, 300 and 600 units are the last counts
    // for one, two and three figures. Four is the limit, however large the army.
    const std::pair<Int64, int> cases[] = {{0, 0},   {1, 1},   {100, 1}, {101, 2},  {300, 2},
                                           {301, 3}, {600, 3}, {601, 4}, {1000, 4}, {5'000'000, 4}};
    for (const auto& [units, figures] : cases) EXPECT_EQ(getNumByType(units), figures) << units;
    EXPECT_EQ(getTargetPt(LowerLeft, 7), (Point{-125, -96}));
    EXPECT_EQ(getTargetPt(LowerRight, 16), (Point{157, -160}));
}

}  // namespace
}  // namespace ovri::SeaWarUtil
