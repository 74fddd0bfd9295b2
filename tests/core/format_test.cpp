/*
 * Pins the exact results of the number, time and text helpers, then the behaviour of a countdown,
 * a sort by several keys and a keyed store. Most conversions run through a table that pairs inputs
 * with the expected text. Tests that depend on the game or its clock first bring the fixture up
 * with game(), launch() or skipLogin(), then move time by hand with wait() and background().
 */
#include "ovri/manager/KeyedStore.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/TextUtil.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/TimeLeft.h"
#include "ovri/util/sortBy.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;
using Formats = GameTest;

TEST_F(Formats, ShortNumbersAreCutAndNeverRounded) {
    const std::pair<double, const char*> cases[] = {
        {999, "999"},     {12.5, "12.5"},   {-5000, "-5000"},   {1000, "1K"},       {1010, "1.01K"},
        {1130, "1.13K"},  {1999, "1.99K"},  {9999, "9.99K"},    {10000, "10K"},     {99999, "99.9K"},
        {100000, "100K"}, {999999, "999K"}, {1e6, "1M"},        {1234567, "1.23M"}, {15.5e6, "15.5M"},
        {2.5e9, "2.5G"},  {1e12, "1T"},     {1e15 - 1, "999T"}, {1e15, "???"},
    };
    // Surplus digits are dropped, so 1999 gives 1.99K and 99999 gives 99.9K. A negative number is
    // not shortened, and from 1e15 on there is no unit left.
    for (const auto& [number, text] : cases) EXPECT_EQ(shortNumber(number), text);
    EXPECT_EQ(numToChineseNum(19) + numToChineseNum(20) + numToChineseNum(-1), "十九20-1");
}

TEST_F(Formats, DurationsShowTheirTwoLargestUnits) {
    const std::tuple<double, const char*, const char*, Int64> cases[] = {
        {-1, "00分00秒", "00m00s", 0},
        {59.9, "00分59秒", "00m59s", 1},
        {60, "01分00秒", "01m00s", 1},
        {61, "01分01秒", "01m01s", 2},
        {3600, "01时00分", "01h00m", 60},
        {DAY + HOUR + 60, "01天01时", "01d01h", 1501},
        {100 * DAY, "100天00时", "100d00h", 144000},
        {std::nan(""), "00分00秒", "00m00s", 0},
    };
    // Seconds are cut but minutes are rounded up: 59.9 shows 59 seconds and counts as 1 minute, 61
    // counts as 2. Negative and NaN input count as zero.
    for (const auto& [seconds, chinese, latin, minutes] : cases) {
        EXPECT_EQ(formatTime(seconds), chinese);
        EXPECT_EQ(formatColonTime(seconds), latin);
        EXPECT_EQ(getMinutes(seconds), minutes);
    }
    EXPECT_EQ(secondChangeData(DAY + HOUR + 61), "01:01:01");
}

TEST_F(Formats, ADateStampIsShorterTheNearerItIs) {
    clock({.year = 2026, .month = 3, .day = 2, .hour = 23, .minute = 59});
    game();
    const std::pair<Date, const char*> cases[] = {
        {{2026, 3, 2, 8, 5}, "08:05"},
        {{2026, 3, 1, 8, 5}, "昨天08:05"},
        {{2026, 2, 2, 8, 5}, "02月02日08时05分"},
        {{2025, 3, 2, 8, 5, 9}, "2025年03月02日08时05分09秒"},
    };
    // Nearness goes by calendar day, not by hours: 08:05 on 1 March is almost 40 hours back and
    // still counts as yesterday.
    for (const auto& [date, text] : cases) EXPECT_EQ(formatDateTime(date.toSeconds()), text);
    EXPECT_EQ(getZeroLeftTime(now()), 60);
    EXPECT_EQ(getZeroTime(now()), (Date{2026, 3, 2}.toSeconds()));
}

TEST_F(Formats, TextsAreCutBetweenWholeCharacters) {
    EXPECT_EQ(cutText("", 3), (CutText{"", false}));
    // A limit of 0 still keeps one character.
    EXPECT_EQ(cutText("abc", 0), (CutText{"a", true}));
    EXPECT_EQ(cutText("坦克abc", 3), (CutText{"坦克a", true}));
    EXPECT_EQ(cutText("é😀x", 2), (CutText{"é😀", true}));
    EXPECT_EQ(cutName("一二三四五", 15), (CutText{"一二三四五", false}));
    // Five characters of three UTF-8 bytes make 15 and fit. The leading letter makes 16, so the
    // last character goes as a whole and 13 bytes remain.
    EXPECT_EQ(cutName("a一二三四五", 15), (CutText{"a一二三四", true}));
    // A line break is not counted here, and getStringByNum likewise keeps it without counting it.
    EXPECT_EQ(getStringNum("a\n坦😀"), 3);
    EXPECT_EQ(getStringByNum("坦\n克ab", 3), "坦\n克a");
    EXPECT_THAT(getStringSplit("a||b&坦|", "|&"), ElementsAre("a", "b", "坦"));

    launch();
    EXPECT_EQ(getStringWidth("a坦\n克", 22, 5, 20), 45);
    EXPECT_EQ(getStringByWidth("坦克大战", 20, 41), "坦克大");
}

TEST_F(Formats, ACountdownFollowsTheClockThroughAPause) {
    skipLogin();
    const auto left = TimeLeft::fromNow(121);
    EXPECT_EQ(left.startedMinutes(), 3);
    wait(1);
    EXPECT_EQ(left.wholeSeconds(), 120);
    EXPECT_EQ(left.startedMinutes(), 2);
    // Time spent in the background counts too: 120 - 100 leaves 20, and the next 100 seconds stop
    // at 0 instead of going negative.
    background(100);
    EXPECT_EQ(left.wholeSeconds(), 20);
    background(100);
    EXPECT_TRUE(left.over());
    EXPECT_EQ(left.wholeSeconds(), 0);
}

struct March {
    int id = 0;
    int left = 0;
};

TEST_F(Formats, SortingByKeysLeavesEqualRowsInTheirOrder) {
    std::vector<March> marches{{1, 5}, {4, 9}, {3, 5}, {2, 5}};
    // The second key only decides among rows with equal left: id 2 gives 0 and goes before ids 1
    // and 3, which both give 1 and keep their input order.
    sortBy(marches, descending(&March::left), [](const March& march) { return march.id % 2; });
    EXPECT_THAT(marches, ElementsAre(FieldsAre(4, _), FieldsAre(2, _), FieldsAre(1, _), FieldsAre(3, _)));
}

TEST_F(Formats, AKeyedStoreMergesRemovesAndStampsTheTime) {
    game();
    KeyedStore<March, &March::id> marches;
    marches.replace(std::vector<March>{{1, 10}, {2, 20}, {3, 30}});
    const double first = now();
    wait(1);
    // The predicate marks rows to remove: 1 is deleted and 9 is never stored. Row 2 is not in the
    // merge, so it keeps its old time stamp.
    marches.merge(std::vector<March>{{1, 0}, {3, 31}, {4, 40}, {9, 0}}, [](const March& m) { return m.left == 0; });
    EXPECT_THAT(marches.all(), ElementsAre(FieldsAre(2, 20), FieldsAre(3, 31), FieldsAre(4, 40)));
    EXPECT_EQ(marches.find(1), nullptr);
    EXPECT_EQ(marches.receivedAt(2), first);
    EXPECT_EQ(marches.receivedAt(3), now());
}

}  // namespace
}  // namespace ovri
