/*
 * Checks how tagged chat text is split into runs; tappable ones are put in brackets here to tell
 * them from plain ones.
 */
#include "ovri/manager/chatText.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using ChatText = GameTest;

TEST_F(ChatText, TagsShowTheirWordsAndBrokenOnesThemselves) {
    start();
    // Place 5006 unpacks to (5,6). A p tag without its third field stays plain text. A malformed
    // pair loses its closing tag and shows the rest as typed.
    const std::pair<const char*, const char*> CASES[] = {
        {"快来<t>5006#油田#12</t>！<p>7#北风#0x3aff3f</p>", "快来[油田 Lv.12(5,6)]！[北风]"},
        {"<p>7#北风</p><s>进攻#0x00ff00</s><n>#ff0000红</n>", "北风进攻红"},
        {"<z>2#7#9#北风#1500</z>", "[遭到北风攻击(战损1.5K)]"},
        {"<x>7#9#铁矿#3#12K</x><l>我也要#45</l>", "[侦查铁矿 Lv.3(12K资源)][我也要]"},
        {"<i>5#1</i><w>x&1&坦克</w><t>远#a#1</t>", "<i>5#1<w>x&1&坦克<t>远#a#1"},
        {"<n>#f</n><p></p><z>4#1#1#a#1</z>", "<n>#f<p><z>4#1#1#a#1"},
        {"1 < 2 </p> <b>没完", "1 < 2 </p> <b>没完"},
    };
    for (const auto& [text, expected] : CASES) {
        String shown;
        for (const RichTextRun& run : generateWordMsgToTable(text))
            shown += run.touchable ? "[" + run.text + "]" : run.text;
        EXPECT_EQ(shown, expected);
    }
}

}  // namespace
}  // namespace ovri
