/*
 * Checks the search for banned words and their masking against a small word list, which has to be
 * installed before the game starts.
 */
#include "ovri/util/Lexicon.h"

#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using BannedWords = GameTest;

TEST_F(BannedWords, AreFoundAndMasked) {
    install("res/config/common/lexiconconfig.json",
            R"([{"word": ""}, {"word": "x"}, {"word": "BAD"}, {"word": "BADLY"}, {"word": "DOG"}, {"word": "a.b"},
                {"word": "坏"}, {"word": "**"}])");
    start();

    const struct {
        const char *text, *first, *masked;
    } cases[] = {
        {"", "", ""},
        {"x bad a-b", "", "x bad a-b"},
        {"BADLY", "BAD", "**LY"},
        {"BADOG", "BAD", "**OG"},
        {"DOG BAD DOG", "DOG", "** ** **"},
        {"好坏坏人a.b", "坏", "好****人**"},
        {"***", "**", "***"},
    };
    for (const auto& [text, first, masked] : cases) {
        EXPECT_EQ(Lexicon::firstBannedWord(text), first) << text;
        EXPECT_EQ(Lexicon::filter(text), masked) << text;
    }
    // Spaces, backslashes and # are dropped before the search, which brings BAD together; the tab
    // and the wide space stay.
    EXPECT_EQ(checkSensitiveWord("B A\\D#\t　!"), "**\t　!");
}

}  // namespace
}  // namespace ovri
