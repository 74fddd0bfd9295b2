/*
 * Checks how chat texts are turned into rich text and back. Raw texts with tags become a full
 * message, a single line or a shortened preview, which written makes comparable. draftFromEditor
 * goes the other way, from what the editor shows to a text with closed tags.
 */
#include "ovri/module/chatModule/chatDraft.h"
#include "ovri/module/chatModule/view/SingleChatCell.h"
#include "tests/chat/ChatTest.h"

namespace ovri {
namespace {

using ChatText = ChatTest;
using Case = std::pair<String, String>;

String times(int count, std::string_view text) {
    String all;
    while (count-- > 0) all += text;
    return all;
}

TEST_F(ChatText, TagsShowTheirWordsAndBrokenOnesThemselves) {
    // A tag ends at the next closing tag whatever its name, so in the nested case the inner
    // opening becomes part of the player's name and 风 is left outside. A tag whose fields do not
    // fit is shown as written, but without its closing. Places are x * 1000 + y, so 5006 is (5,6),
    // and a loss of 1500 shows as 1.5K.
    const Case CASES[] = {
        {"快来<t>5006#油田#12</t>！<p>7#北风#0x3aff3f</p>", "快来[油田 Lv.12(5,6)]！[北风]"},
        {"<p>7#北风</p><s>进攻#0x00ff00</s><n>#ff0000红</n><t>1#城#0x00ff00#</t>", "北风进攻红[城]"},
        {"<z>2#7#9#北风#1500</z><z>3#7#9#竞技#</z><f>5#回放</f>", "[遭到北风攻击(战损1.5K)][竞技][回放]"},
        {"<x>7#9#铁矿#3#12K</x><l>我也要#45</l>", "[侦查铁矿 Lv.3(12K资源)][我也要]"},
        {"<h>1#2#航母</h><w>11010001&2&坦克</w>", "[航母][坦克]"},
        {"<i>5#1</i><w>x&1&坦克</w><t>远#a#1</t>", "<i>5#1<w>x&1&坦克<t>远#a#1"},
        {"<n>#f</n><p></p><z>4#1#1#a#1</z>", "<n>#f<p><z>4#1#1#a#1"},
        {"好<e>3</e><e>39</e>", "好{#emoji2plist/11.png}<e>39"},
        {"1 < 2 </p> <b>没完", "1 < 2 </p> <b>没完"},
        {"<v>别的</v><Big>字</x>", "<v>别的<Big>字"},
        {"<p>7#北<i>5#1</i>风</p>", "[北<i>5]风</p>"},
        // Notices
        {"<g>1#铁锚#来吧#88</g>", "[铁锚]来吧[申请加入]"},
        {"<g>99#0#全体注意</g><g>99#0</g>", "全体注意"},
        {"<g>7#1#岚</g><g>7#1#岚#六</g><g>500#a</g>", "<g>7#1#岚<g>7#1#岚#六<g>500#a"},
        {"<g>5</g>", "军团升到了%d级，可以招募更多战友了！"},
        // Pictures
        {"<j>image/chat/horn.png</j>", "{image/chat/horn.png}"},
        {"<j>image/none.png</j><j>config/EmojiCfg.json</j>", "<j>image/none.png<j>config/EmojiCfg.json"},
        {"<j>../res/image/chat/horn.png</j>", "<j>../res/image/chat/horn.png"},
        {"<j>image/./chat//horn.png</j>", "<j>image/./chat//horn.png"},
    };
    for (const auto& [text, shown] : CASES) EXPECT_EQ(written(generateWordMsgToTable(text)), shown);
}

TEST_F(ChatText, OnlyThePlainWordsOfTheStrongestAreGold) {
    the<RoleManager>().setPowerRank3Arr({WOLF});
    const auto colourAt = [](std::size_t index, Int64 sender) {
        // Emoji 0 is shown as a broken tag, so index 1 is a text run too; get would throw on an
        // image. It stays white even for the strongest.
        return std::get<RichTextRun>(generateWordMsgToTable("话<e>0</e><s>绿#0x00ff00</s>", sender).at(index)).colour;
    };
    EXPECT_EQ(colourAt(0, WOLF), rgb(0xffd736));
    EXPECT_EQ(colourAt(0, WOLF + 1), WHITE);
    EXPECT_EQ(colourAt(1, WOLF), WHITE);
    EXPECT_EQ(colourAt(2, WOLF), rgb(0x00ff00));
}

TEST_F(ChatText, ALineNamesChannelAndSender) {
    // The line break has to become a space, or the text would not stay on one line.
    ChatRecord record{.channel = 2, .senderInfo = {.playerId = 7, .name = "岚"}, .contentInfo = {.msg = "一\n二"}};
    EXPECT_EQ(written(generateSimpleChatInfo(record)), "[世界] [岚：]一 二");
    record.senderInfo = {};
    record.contentInfo.msg = "<g>19</g>";
    EXPECT_THAT(written(generateSimpleChatInfo(record, LineKind::Notice)), testing::StartsWith(" 警报：敌军"));
}

TEST_F(ChatText, APreviewIsCutByWeightAndNeverThroughATag) {
    // 海 weighs 2 and a weighs 1 against a limit of 26, hence 13 or 26 characters. The dots follow
    // even a text that is not cut.
    const Case CASES[] = {{"hello", "hello..."},
                          {times(20, "海"), times(13, "海") + "..."},
                          {times(40, "a"), times(26, "a") + "..."},
                          {times(12, "海") + "<e>1</e>好", times(12, "海") + "{#emoji2plist/1.png}..."}};
    for (const auto& [text, shown] : CASES) EXPECT_EQ(written(chatPreview({.contentInfo = {.msg = text}})), shown);
}

TEST_F(ChatText, EditingClosesTheInsertedTagsAgainAndCutsNoneInHalf) {
    // The limit is 100 characters, closing tags included: 91 + 9 for the emoji fits and drops 尾,
    // while 95 + 9 is too long, so the emoji goes as a whole. In the second case the typed text
    // equals the draft as shown, so the draft stays and is not read as emoji 12 twice. In the
    // last, taking out the inner notice forms another, which has to go too.
    const struct {
        String draft, typed, result;
    } CASES[] = {
        {"<e>1</e><e>12</e>", "<e>1<e>12好", "<e>1</e><e>12</e>好"},
        {"<e>1</e>2<e>12</e>", "<e>12<e>12", "<e>1</e>2<e>12</e>"},  // unchanged
        {"<p>7#岚</p>", "<p>7#岚你好<p>7#岚</p>", "<p>7#岚</p>你好<p>7#岚</p>"},
        {"<e>1</e>", "", ""},
        {"", times(120, "海"), times(100, "海")},
        {"<e>12</e>", times(95, "海") + "<e>12", times(95, "海")},
        {"<e>12</e>", times(91, "海") + "<e>12尾", times(91, "海") + "<e>12</e>"},
        {"", "买外挂吗", "买**吗"},
        {"", "来<<g>1</g>g>99#a#看我</g>吧", "来吧"},  // no notice, not even round another
    };
    for (const auto& each : CASES) EXPECT_EQ(draftFromEditor(each.typed, each.draft), each.result);
}

}  // namespace
}  // namespace ovri
