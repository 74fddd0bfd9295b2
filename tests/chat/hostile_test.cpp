// Made-up texts from a stranger. For others than the usual ones: --gtest_shuffle --gtest_repeat=N.

#include <random>

#include "ovri/module/ModuleManager.h"
#include "ovri/module/chatModule/chatDraft.h"
#include "ovri/module/chatModule/view/ChatCell.h"
#include "ovri/module/chatModule/view/SingleChatCell.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/util/ChatTag.h"
#include "ovri/util/TextUtil.h"
#include "tests/chat/ChatTest.h"

namespace ovri {
namespace {

using namespace testing;

// clang-format off
constexpr const char* SOUND_TAGS[] = {
    "<p>100001#岚#0x3aff3f", "<i>21110002#1#2#7", "<i>11010001#5", "<i>24000001#5", "<s>字#0x00ff00", "<n>#ff0000字",
    "<l>看#39|2", "<l>抢#999#4#2", "<l>加入#38#7", "<g>1#团#来#7", "<g>16#1#岚#21110002#1#2#3", "<g>99#0#话", "<e>3",
    "<j>image/common/bg1.jpg", "<t>200230#矿#3", "<t>200230#城#0x00ff00#", "<z>1#7#9#岚#1500", "<f>5#回放",
    "<x>7#9#矿#3#1K", "<h>51000001#12#船#24400001#0", "<w>11010001&2&车&hp*#ff000020&kezhi*1"};
constexpr const char* SPOILERS[] = {
    "", "0", "-1", "1", "99", "999", "65536", "4294967295", "9223372036854775807", "-9223372036854775808", "1e99", "nan",
    "%s%n", "\n\n\n", "\xff\xe6", "#", "&", "*", "|", "<", "</", "</p>", "<g>1", "<g>99", "<e>1</e>", "/etc/passwd", "..",
    "\xf0\x9f\x98\x80", "，", "W"};
// clang-format on

struct Stranger : ChatTest {
    // Gives 0 to count - 1; count must not be 0, as the remainder would be undefined.
    std::size_t below(std::size_t count) { return dice() % count; }
    String oneOf(const auto& texts) { return texts[below(std::size(texts))]; }

    String spoiler() {
        // One in twelve is repeated up to 2999 more times, to make a field far too long.
        const String once = oneOf(SPOILERS);
        String text = once;
        for (std::size_t more = below(12) == 0 ? below(3000) : 0; more > 0; --more) text += once;
        return text;
    }

    /// A sound tag in which a field, or any stretch, has been replaced.
    String tag() {
        String text = oneOf(SOUND_TAGS);
        for (std::size_t changes = below(3); changes > 0; --changes) {
            // Two changes in three replace a whole field, the others up to three bytes at a random
            // place, which may split a character.
            const bool wholeField = below(3) > 0;
            std::size_t from = below(text.size() + 1);
            // The field begins after the last separator at or before from; without one, npos + 1
            // is 0, the start of the text. With 5#回放 behind an opening tag, an index on the 5
            // selects the 5, and one on the # selects 回放, where the missing next separator makes
            // the length run to the end.
            if (wholeField) from = text.find_last_of(">#&|*", from) + 1;
            text.replace(from, wholeField ? text.find_first_of("#&|*", from) - from : below(4), spoiler());
        }
        return text;
    }

    String text() {
        String all;
        // Usually one to three tags, but one text in eight may get up to 80.
        for (std::size_t tags = 1 + below(below(8) == 0 ? 80 : 3); tags > 0; --tags)
            all += tag() + (below(8) > 0 ? "</z>" : spoiler());
        // 65535 bytes is the most a 16-bit length can count; the cut may fall inside a tag or a
        // character.
        return all.substr(0, UINT16_MAX);
    }

    ChatRecord record() {
        // Keeps the sound value three times in four, otherwise fills the field's type with random
        // bits, so signed fields can turn negative.
        const auto any = [&]<class T>(T sound) { return below(4) > 0 ? sound : static_cast<T>(dice()); };
        ChatRecord made{.channel = static_cast<UInt16>(1 + below(3)), .noticeType = static_cast<UInt16>(below(2))};
        made.senderInfo = {below(2) ? WOLF : ownId(),
                           any(9u),
                           any(3u),
                           spoiler(),
                           {7, spoiler(), any(UInt16{1})},
                           any(UInt16{2}),
                           any(1001),
                           any(0),
                           any(0),
                           any(0),
                           any(0)};
        made.contentInfo = {.msg = text(), .sendTime = any(0u), .duration = any(5u)};
        if (below(10) == 0) made.contentInfo.voiceId = any(1u);
        return made;
    }

    // The fixed seed makes plain runs draw the same texts; with shuffle the seed is GoogleTest's
    // own, which changes with each repetition.
    std::mt19937 dice{GTEST_FLAG_GET(shuffle) ? static_cast<unsigned>(UnitTest::GetInstance()->random_seed()) : 1u};
};

TEST_F(Stranger, FillsNoMoreThanHisRow) {
    for (int round = 0; round < 400; ++round) {
        const ChatRecord said = record();
        SCOPED_TRACE(said.contentInfo.msg.substr(0, 300));
        const auto cell = make<ChatCell>(said);
        // The limit of 550 holds even for texts of tens of thousands of bytes.
        ASSERT_LE(cell->height(), 70 + 30 * 16);
        const auto row = make<SingleChatCell>();
        row->show({said, 1});
        for (const Ref<Node>& node : {Ref<Node>(cell), Ref<Node>(row)}) {
            node->setAnchor(BOTTOM_LEFT);
            const Rect allowed = node->box().grown(12);  // for a frame round the head
            // A node that sticks out makes the union larger than the allowed box, so near equality
            // means that it stays inside.
            ASSERT_THAT(node->worldBox().united(allowed), isNear(allowed));
        }
        ASSERT_LE(getStringNum(draftFromEditor(said.contentInfo.msg, "<e>1</e>")), LONGEST_CHAT_MESSAGE);
        step();
    }
}

TEST_F(Stranger, CausesNoRequestUntilTheReaderTaps) {
    open("ChatMod");
    wait(1);
    // Reading the logs empties them, so the requests caused by opening the window do not count
    // below.
    server().sent();
    chatServer().sent();
    for (int round = 0; round < 40; ++round) hear(words(World, text()));
    // The heartbeat goes on during these 12 s and is the one request allowed.
    EXPECT_THAT(server().sent(), Each(HasSubstr("ServerTime")));
    EXPECT_THAT(chatServer().sent(), IsEmpty());
}

TEST_F(Stranger, BreaksNothingWithWhatTheReaderTaps) {
    auto& screens = the<ModuleManager>();
    for (int round = 0; round < 600; ++round) {
        const String piece = tag();
        chat().chatInfoLinkto(piece);
        step();
        ASSERT_THAT(takeErrors(), IsEmpty()) << piece;
        ASSERT_TRUE(isOpen("MainMod")) << piece;
        // Alerts and the store are cleared away so that they do not carry over to the next tag.
        the<AlertManager>().clearAlertAll();
        screens.disposeModule("StoreMod");
    }
}

}  // namespace
}  // namespace ovri
