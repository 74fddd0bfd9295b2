/*
 * Checks printf-like formatting with values of mixed types, and the helpers that walk UTF-8 text,
 * write and read numbers, and split and trim strings. Unfit input is part of the contract: a bad
 * pattern or number yields no value, while bad bytes turn into replacement characters.
 */
#include "engine/format.h"

#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::SizeIs;
using FormatTest = EngineTest;

TEST_F(FormatTest, NumbersAndTextsFitEverySign) {
    EXPECT_EQ(format("%d级%s", {12, "坦克", "spare"}), "12级坦克");
    // A text that is no number passes through a number sign unchanged.
    EXPECT_EQ(format("%d %s %s", {"1.2K", 7, 2.50}), "1.2K 7 2.5");
    // Fractions are cut towards zero, and -0.5 gives "0" without a sign.
    EXPECT_EQ(format("%d %d %d", {2.9, -0.5, 1e18}), "2 0 1000000000000000000");
    // Width is a minimum, so 123 stays whole, and it includes the sign, so -7 becomes "-07".
    EXPECT_EQ(format("%02d:%02d %03d", {5, 123, -7}), "05:123 -07");
    EXPECT_EQ(format("%.2f%% %f %.1f %.1f", {3, 0.5, "0.26", "无"}), "3.00% 0.500000 0.3 无");
    EXPECT_EQ(format("%s", {"%d%n"}), "%d%n");
    EXPECT_EQ(format("%d", {~UInt64{0}}), "18446744073709551615");
}

TEST_F(FormatTest, ABadPatternGivesNothingAndOneLogLine) {
    for (const char* pattern : {"%d %d", "%n", "100%", "%999999999d", "%.999f"}) {
        EXPECT_EQ(format(pattern, {1}), std::nullopt) << pattern;
        // The same bad pattern again adds no second log line.
        format(pattern, {1});
        EXPECT_THAT(takeLog(), SizeIs(1)) << pattern;
    }
}

TEST(Characters, EachBadByteIsOneCharacter) {
    const std::pair<std::string_view, std::u32string_view> cases[] = {
        {"aé中😀", U"aé中😀"},
        {"\x80z", U"\ufffdz"},
        {"\xe4\xb8z", U"\ufffd\ufffdz"},                    // cut short
        {"\xe4\xb8", U"\ufffd\ufffd"},                      // by the end
        {"\xc0\xaf", U"\ufffd\ufffd"},                      // "/" the long way
        {"\xed\xa0\x80", U"\ufffd\ufffd\ufffd"},            // a surrogate
        {"\xf4\x90\x80\x80", U"\ufffd\ufffd\ufffd\ufffd"},  // beyond Unicode
    };
    for (const auto& [text, expected] : cases) {
        std::u32string codes;
        String bytes;
        for (const Character& character : characters(text)) {
            codes += character.code;
            bytes += character.bytes;
        }
        EXPECT_EQ(codes, expected);
        // The bytes of the characters joined together restore the input exactly, even where the
        // codes were replaced.
        EXPECT_EQ(bytes, text);
    }
}

TEST(Numbers, AreWrittenShortAndReadStrictly) {
    EXPECT_EQ(join(0.1 + 0.2, " ", 100.0, " ", 1e15), "0.3 100 1e+15");
    // The double nearest to 2.675 lies slightly below it, so it rounds down.
    EXPECT_EQ(fixed(2.675, 2), "2.67");
    // One sign, 309 digits and a point make 311 characters; the remaining 99 show that the 500
    // decimals asked for are capped at 99.
    EXPECT_THAT(fixed(-1e308, 500), SizeIs(410));
    EXPECT_EQ(parseInteger("-42"), -42);
    EXPECT_EQ(parseNumber("1.5e2"), 150);
    // The last text is one more than the largest Int64.
    for (const char* text : {"", " 1", "1x", "1.5", "9223372036854775808"}) EXPECT_FALSE(parseInteger(text)) << text;
    for (const char* text : {"", "1,5", "nan", "inf", "1e999"}) EXPECT_FALSE(parseNumber(text)) << text;
}

TEST(Texts, AreSplitAndTrimmed) {
    // Separators at either end yield empty pieces unless Empty::Drop is given.
    EXPECT_THAT(split("||a||b||", "||"), ElementsAre("", "a", "b", ""));
    EXPECT_THAT(split(",a,,b", ",", Empty::Drop), ElementsAre("a", "b"));
    EXPECT_THAT(split("ab", ""), ElementsAre("ab"));
    EXPECT_EQ(trimmed(" \ta b\r\n"), "a b");
    EXPECT_EQ(trimmed("  "), "");
}

}  // namespace
}  // namespace ovri
