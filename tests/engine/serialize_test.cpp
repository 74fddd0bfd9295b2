#include "engine/serialize.h"

#include <gtest/gtest.h>

#include <limits>

namespace ovri {
namespace {

TEST(Serialize, WritesTheStoredForm) {
    constexpr double INFINITE = std::numeric_limits<double>::infinity();
    const std::pair<ValueTree, String> cases[] = {
        {{}, "{}"},
        {{{"class", "Mail"}}, "{}"},
        {{{1.0, 5.0}, {"a", "x"}, {2.0, ValueTree{{1.0, 1.0}}}}, R"({[1] = 5,[2] = {[1] = 1,},["a"] = "x",})"},
        {{{1.0, 0.1}, {"1", 1e15}}, R"({[1] = 0.1,["1"] = 1e+15,})"},
        {{{-7.0, 1.0 / 3}}, "{[-7] = 0.33333333333333,}"},
        {{{3.0, true}, {4.0, INFINITE}, {INFINITE, 1.0}}, "{[3] = nil,[4] = nil,}"},
        {{{"\"", "a\\b\n好"}}, "{[\"\\\"\"] = \"a\\\\b\n好\",}"},
    };
    for (const auto& [tree, text] : cases) EXPECT_EQ(sz_T2S(tree), text);
}

TEST(Serialize, ReadsTheStoredForm) {
    const std::pair<String, ValueTree> cases[] = {
        {" { } ", {}},
        {R"({ [ 1 ]=-2.5E+1 , ["1"] = { [2]="x" } })", {{1.0, -25.0}, {"1", ValueTree{{2.0, "x"}}}}},
        {"{[1] = 1,[1] = 2,[3] = nil,}", {{1.0, 2.0}}},
        {R"({["a"] = " \"\\\n ",})", {{"a", " \"\\n "}}},
    };
    for (const auto& [text, tree] : cases) EXPECT_EQ(unsz_S2T(text), tree) << text;
}

TEST(Serialize, AnyDeviationFailsTheWholeText) {
    for (const char* text : {"",
                             " ",
                             "5",
                             "{",
                             "{}x",
                             "{,}",
                             "{[1] = 1,,}",
                             "{[1] = 1 [2] = 2}",
                             "{[1] 1}",
                             "{[1] = }",
                             "{[] = 1}",
                             "{[{}] = 1}",
                             "{a = 1}",
                             "{1}",
                             "{[1] = true}",
                             "{[1] = .5}",
                             "{[1] = 1e}",
                             "{[1] = 1-1}",
                             "{[1] = inf}",
                             "{[1] = f()}",
                             "{[1] = \"a}",
                             "{[1] = \"a\\\"}",
                             "{[1] = \"\\"}) {
        EXPECT_EQ(unsz_S2T(text), std::nullopt) << text;
    }
    String endless;
    for (int i = 0; i < 100'000; ++i) endless += "{[1] = ";
    EXPECT_EQ(unsz_S2T(endless), std::nullopt);
}

TEST(Serialize, HandWrittenTextsMayUseBareKeysListsAndBools) {
    const ValueTree expected{{1.0, ValueTree{{"line", true}, {"size", 2.0}}}, {2.0, false}, {3.0, 7.0}};
    EXPECT_EQ(unsz_S2T(R"({{line = true, ["size"] = 2}, false, 7})", TreeSyntax::HandWritten), expected);
}

struct Message {
    UInt64 sender = 0;
    String text;
    bool read = false;
    std::optional<double> length;
    bool operator==(const Message&) const = default;
    FIELDS(sender, text, read, length)
};

TEST(Serialize, RecordsComeBackExactlyEvenWithLongIds) {
    using History = std::map<Int64, std::vector<Message>>;
    const History history{{7, {{18'000'000'000'000'000'001u, "说\"\\\xff", true, 1.5}, {}}},
                          {-9'007'199'254'740'993, {{123'456'789'012'345, "b"}}}};
    EXPECT_EQ(unsz_S2T<History>(sz_T2S(history)), history);
}

TEST(Serialize, FieldsOfAnotherKindKeepTheirDefaults) {
    EXPECT_EQ(unsz_S2T<Message>(R"({["sender"] = -1,["text"] = {},["read"] = 1,["old"] = 2})"), Message{.read = true});
    EXPECT_EQ(unsz_S2T<Message>("{"), std::nullopt);
}

}  // namespace
}  // namespace ovri
