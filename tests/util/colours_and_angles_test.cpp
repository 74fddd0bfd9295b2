/*
 * Checks the helpers for colours, vertical captions and plane geometry against fixed inputs and
 * outcomes. The angle tests run on EngineTest, the others on plain gtest. Where a result is
 * random, its bounds and its spread are checked instead of a value.
 */
#include "ovri/util/Angles.h"
#include "ovri/util/Captions.h"
#include "ovri/util/Colours.h"
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

TEST(Colours, AreReadInThreeFormsAndNoOther) {
    // The two forms without a # are plain numbers, split into red, green and blue: 0xFF is blue
    // alone, and 16711680 = 255 * 65536 is red alone.
    const std::pair<const char*, std::optional<Colour>> cases[] = {
        {"#598a98", Colour{89, 138, 152}},
        {"0xFF", Colour{0, 0, 255}},
        {"16711680", Colour{255, 0, 0}},
        {"", {}},
        {"#", {}},
        {"red", {}},
        {"#12x456", {}},
        {"#ffffffffffffffffff", {}},
    };
    for (const auto& [text, colour] : cases) EXPECT_EQ(parseColor3b(text), colour) << text;
}

TEST(Colours, AreWrittenInCapitalsWithTheAlphaFirst) {
    EXPECT_EQ(parseColor3bString({89, 10, 152}), "#590A98");
    EXPECT_EQ(parseColor4b("#80ff0000"), (ColourWithAlpha{{255, 0, 0}, 128}));
    EXPECT_EQ(parseColor4bString({{255, 0, 0}, 128}), "#80FF0000");
}

TEST(Colours, OfAQualityAgreeInBothFormsAndEndAtSix) {
    // Goes one past both ends. Quality 0 has a colour but no name, hence the different lower
    // bounds below.
    for (int quality = -1; quality <= 7; ++quality) {
        EXPECT_EQ(parseColor3b(getQualityRGB(quality)), getQualityColor3b(quality));
        EXPECT_EQ(getQualityColor3b(quality).has_value(), quality >= 0 && quality <= 6);
        EXPECT_EQ(getQualityColorName(quality).empty(), quality < 1 || quality > 6);
    }
}

TEST(VerticalText, KeepsWholeCharactersAndDropsAsciiAndBrokenBytes) {
    // The last byte opens a three-byte character that the string does not finish, so it is dropped
    // as the letter is.
    EXPECT_EQ(wordVertical("军a团\xe5"), "军\n团");
    EXPECT_EQ(wordVertical("12"), "");
}

using Angles = EngineTest;

TEST_F(Angles, CountAgainstTheClock) {
    EXPECT_DOUBLE_EQ(getAngleOrRadian({1, 1}, {1, 0}), -90);
    EXPECT_DOUBLE_EQ(getAngleOrRadian({}, {-1, 0}, AngleUnit::Radians), std::numbers::pi);
    // The offset (2, 1) from the centre turns into (-1, 2), which gives (0, 3).
    EXPECT_THAT(getRotationPoint(90, {3, 2}, {1, 1}), isNear(Point{0, 3}));
    EXPECT_THAT(getPointByDistanceAndAngle({10, 10}, 90, 5), isNear(Point{10, 15}));
}

TEST_F(Angles, APointMovesThroughTheOriginWhichItselfStays) {
    EXPECT_THAT(getPointByLen({3, 4}, 5).point, isNear(Point{-3, -4}));
    EXPECT_THAT(getPointByLen({-3, 4}, 0).point, isNear(Point{0, 0}));
    // Five to the origin and five beyond it.
    EXPECT_EQ(getPointByLen({3, 4}, 5).distance, 10);
    EXPECT_EQ(getPointByLen({}, 5).point, Point{});
}

TEST_F(Angles, ScatteredPointsLieAllAroundWithinTheRadius) {
    std::set<std::pair<bool, bool>> quarters;
    for (int shot = 0; shot < 200; ++shot) {
        const Point offset = getRandomPt(30, {100, 100}) - Point{100, 100};
        EXPECT_LE(offset.length(), 30.0001);
        // The two signs tell the quarter, so four distinct pairs mean that no side is left out.
        quarters.insert({offset.x < 0, offset.y < 0});
    }
    EXPECT_EQ(quarters.size(), 4);
}

}  // namespace
}  // namespace ovri
