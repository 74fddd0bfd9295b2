/*
 * Plays the chat window through taps, drags, holds and typing, and checks what is on the screen,
 * what reached the chat server and what the manager recorded. ChatWindow opens the window by show
 * and reaches its controls by name, so the helpers need it open. ChatVoice builds on it with a
 * fake phone whose prepared results decide how a recording goes.
 */
#include "config.h"
#include "engine/files.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/UIModule.h"
#include "ovri/module/chatModule/ChatEvents.h"
#include "ovri/module/chatModule/ChatModData.h"
#include "ovri/module/chatModule/view/ChatCell.h"
#include "tests/chat/ChatTest.h"
#include "tests/support/nodes.h"
#include "tools/drive/FakePhone.h"
#include "widgets/UIListView.h"

namespace ovri {
namespace {

using namespace testing;

struct ChatWindow : ChatTest {
    static Node& rootOf(std::string_view screen) { return getModule<UIModule>(screen)->getRoot(); }
    static UIListView& list() { return dynamic_cast<UIListView&>(*rootOf("ChatMod").find("records")); }

    void show(ChatModData tab = {}) {
        open("ChatMod", tab);
        wait(1);
    }
    void write(const String& text) {
        tap("input");
        // Typing replaces what the input held; the step after it carries the text into the draft.
        type(text);
        step();
    }
    void say(const String& text) {
        write(text);
        tap("send");
    }
    void pullOlder() {
        list().scrollToStart();
        // Pulling on from the oldest cell asks for older records, which take a moment to come.
        drag({320, 600}, {320, 400}, 0.5);
        wait(1.5);
    }
    void hold(std::string_view control, double seconds, double slide = 0) {
        const Point at = placeOf(control);
        press(at);
        wait(seconds);
        // With slide the finger is lifted away from the control, as it is to withdraw a recording.
        release(at + Point{0, slide});
        wait(0.3);  // or the next would count as a double tap
    }
    template <class Request>
    std::vector<Request> sent() {
        settle();
        return chatServer().sent<Request>();
    }
};

TEST_F(ChatWindow, OpensWhereTheNewsIs) {
    cue("legion");
    hear(words(Legion, "军情"));
    hear(words(Private, "密语"));
    show();
    // Private news goes before the legion's; the dots are those of the preview in the list of
    // talks.
    EXPECT_TRUE(sees("密语..."));
    tap(join("狼", WOLF));
    EXPECT_EQ(chat().getUnRead(Private), 0);
    hear(words(Private, "别人的", WOLF + 1));
    EXPECT_FALSE(sees("别人的"));
    chat().PrivateChat(WOLF + 1, "另一位");
    EXPECT_TRUE(sees("别人的"));
    EXPECT_FALSE(sees("密语"));

    close("ChatMod");
    show();
    // With both private talks read, the legion's word is the news that is left.
    EXPECT_TRUE(sees("军情"));
    close("ChatMod");
    hear(words(Legion, "又来"));
    EXPECT_EQ(chat().getUnRead(Legion), 1);
}

TEST_F(ChatWindow, TheWorldHearsNothingTwiceOrTooFast) {
    show();
    say("一");
    say("二");
    EXPECT_TRUE(isTold("请1秒后在发言"));
    wait(1);
    // The refused text is still in the input, so tapping send is enough.
    tap("send");
    wait(1);
    say("二");
    EXPECT_TRUE(isTold("无法发送重复消息"));
    EXPECT_THAT(sent<ChatReq>(), SizeIs(2));
    EXPECT_EQ(chat().getCacheWorldMsg(), "二");
}

TEST_F(ChatWindow, WithoutAConnectionTheTextStaysAndNothingIsListed) {
    show({ChatTab::TALK, WOLF, "狼"});
    chatServer().cut();
    wait(0.5);
    say("在吗");
    wait(0.3);
    EXPECT_TRUE(sees("聊天服务器未连接"));
    EXPECT_EQ(chat().getCacheWorldMsg(), "在吗");
    EXPECT_THAT(chat().getSiLiao(WOLF), IsEmpty());
}

TEST_F(ChatWindow, AHeldHeadIsMentionedAsLongAsThereIsRoom) {
    hear(words(World, "喂"));
    show();
    hold("head", 2.1);
    EXPECT_EQ(chat().getCacheWorldMsg(), "<p>100001#狼100001</p>");
    EXPECT_FALSE(server().takeSent("FriendsLookReq", "{}"));

    // Emoji 12 takes 9 characters and would make 101, one over the limit of 100; emoji 1 takes 8
    // and just fits.
    write(String(92, 'a'));
    dispatchEvent(CHAT_SELECT_EMOJI, {12});
    dispatchEvent(CHAT_SELECT_EMOJI, {1});
    write(config().REMOTE_LOG_TOGGLE);
    // Puts the setting back for the tests that follow; the toggle word itself must not end up in
    // the draft.
    EXPECT_EQ(std::exchange(config().REMOTE_LOG, 0), 1);
    EXPECT_EQ(chat().getCacheWorldMsg(), String(92, 'a') + "<e>1</e>");

    tap("head");
    settle();
    EXPECT_TRUE(server().takeSent("FriendsLookReq", R"({"playerId":100001})"));
}

TEST_F(ChatWindow, PullsBringEachOlderRecordOnceWhateverArrivesMeanwhile) {
    hearMany(World, 31);
    show();
    EXPECT_EQ(list().getItemCount(), 8);
    hearMany(World, 34, 32);
    // The window opens with 8 cells and gets 3 new ones, so two pulls of 8 give 19 and 27, and the
    // last 3 make 30. With 30 records kept of 34, the oldest left is 第5.
    for (const int cells : {19, 27, 30, 30}) {
        pullOlder();
        EXPECT_EQ(list().getItemCount(), cells);
    }
    for (int number = 5; const auto& item : list().getItems())
        EXPECT_THAT(textsOf(item), Contains(join("第", number++)));
}

TEST_F(ChatWindow, WhoReadsFurtherUpKeepsHisPlaceAndIsToldOfNewWords) {
    show();
    hearMany(World, 51);
    EXPECT_TRUE(sees("第51"));
    drag({320, 700}, {320, 300}, 2);
    wait(2);
    const Point before = placeOf("第42");
    hearMany(World, 54, 52);
    EXPECT_EQ(placeOf("第42"), before);
    // The three new words are counted on the control but not added as cells while the player reads
    // further up.
    EXPECT_EQ(list().getItemCount(), 51);
    EXPECT_THAT(textsOf(*rootOf("ChatMod").find("newest")), ElementsAre("3"));
    tap("chat_world");
    EXPECT_TRUE(sees("第54"));
    EXPECT_THAT(visibleControls("newest"), IsEmpty());
}

TEST_F(ChatWindow, NoticesFollowEachOtherAndTheStripGoesWithTheLast) {
    const auto running = [] { return textsOf(rootOf("ChatNoticeMod")); };
    hear(words(World, "<g>99#0#第一条</g>", 0));
    hear(words(World, "<g>19</g>", 0));
    // The second notice has to wait at first; later both share the strip for a while.
    EXPECT_THAT(running(), Not(Contains(HasSubstr("旗舰"))));
    wait(2.5);
    EXPECT_THAT(running(), IsSupersetOf({HasSubstr("第一条"), HasSubstr("旗舰")}));
    wait(10);
    EXPECT_THAT(picturesOf(rootOf("ChatNoticeMod")), Contains("image/gonggao/bg_alarm.png"));
    wait(6);
    EXPECT_THAT(picturesOf(rootOf("ChatNoticeMod")), IsEmpty());
}

struct ChatVoice : ChatWindow {
    // The id of the first recording; it goes up with each start, even if the clip is then
    // discarded.
    static constexpr UInt32 FIRST_CLIP = 1000;

    void SetUp() override {
        usePhone(Platform::Android, "1");
        ChatWindow::SetUp();
        show({ChatTab::TALK, WOLF, "狼"});
        tap("voiceMode");
        recorded("声音");
    }
    void recorded(const String& bytes) {
        const String file = join("record/", FIRST_CLIP, ".mp4");
        files().write(file, bytes);
        // The fake phone answers the end of a recording with this one file, whatever the id of the
        // clip.
        phone().results["stopRecord"] = files().writablePath() + file;
    }
};

TEST_F(ChatVoice, AClipIsSentUnlessItIsShortOrWithdrawn) {
    // Seconds are rounded down, 3.6 to 3, and stop at 15. Lifting the finger 10 away still sends,
    // 11 withdraws. The short and the withdrawn clip use up ids 1001 and 1002, so the second one
    // sent is 1003.
    hold("talk", 3.6, 10);
    hold("talk", 0.8);
    EXPECT_TRUE(isTold("录音时长小于1S"));
    hold("talk", 2, 11);
    EXPECT_TRUE(isTold("取消发送"));
    hold("talk", 17);
    const auto clip = [](UInt32 id, UInt32 seconds) {
        return FieldsAre(1, _, FieldsAre(id, "声音", seconds, _), WOLF);
    };
    EXPECT_THAT(sent<ChatVoiceReq>(), ElementsAre(clip(FIRST_CLIP, 3), clip(FIRST_CLIP + 3, 15)));
    EXPECT_THAT(phone().takeCalls(), Contains(join("startRecord ", FIRST_CLIP + 3)));
    EXPECT_THAT(chat().getSiLiao(WOLF), AllOf(SizeIs(2), Each(Field(&ChatRecord::toRoleName, "狼"))));
}

TEST_F(ChatVoice, TheMeterFollowsTheLoudestLevelSoFar) {
    press(placeOf("talk"));
    wait(0.1);
    // 20 lights no more bars than 10 did, because 40 came in between.
    for (const auto& [level, bars] : {std::pair<Int64, int>{10, 2}, {40, 5}, {20, 2}}) {
        phone().results["getRecordDB"] = level;
        wait(0.5);
        int lit = 0;
        rootOf("RecordMod").forTree([&](Node& node) { lit += dynamic_cast<ColourLayer*>(&node) && node.visible(); });
        EXPECT_EQ(lit, bars) << level;
    }
}

TEST_F(ChatVoice, NoFailureIsCalledASuccess) {
    // More than the 65535 bytes that a 16-bit length can count.
    recorded(String(70000, 'x'));
    hold("talk", 2);
    EXPECT_TRUE(isTold("内容过长"));
    phone().results["stopRecord"] = String();
    hold("talk", 2);
    EXPECT_TRUE(isTold("录音失败"));
    phone().results["startRecord"] = false;
    hold("talk", 0.2);
    EXPECT_TRUE(isTold("录音被占用"));
    phone().results["startRecord"] = true;
    recorded("声音");
    // The window closes with the control still held, and the recording has to end without a clip.
    press(placeOf("talk"));
    wait(2);
    close("ChatMod");
    EXPECT_FALSE(isOpen("RecordMod"));
    EXPECT_THAT(sent<ChatVoiceReq>(), IsEmpty());
    EXPECT_THAT(chat().getSiLiao(WOLF), IsEmpty());
}

TEST_F(ChatVoice, AClipIsFetchedOnceAndThenPlayedFromItsFile) {
    // Holds back the answer, so the second tap meets a fetch under way; the answer is pushed by
    // hand afterwards.
    chatServer().silent("ChatVoiceDataReq");
    hear(ChatVoiceNotify{1, words(Private, "").senderInfo, {.voiceId = 77, .duration = 4}, ownId()});
    tap("voice");
    tap("voice");
    EXPECT_TRUE(isTold("正在播放,请等待"));
    hear(ChatVoiceDataRsp{77, "回声"});
    EXPECT_EQ(files().read(files().writablePath() + "record/77.mp4"), "回声");
    // Empties the log of sounds, so the one found next comes from the third tap.
    sounds();
    tap("voice");
    EXPECT_THAT(sounds(), Contains(EndsWith("record/77.mp4")));
    EXPECT_THAT(sent<ChatVoiceDataReq>(), SizeIs(1));
}

TEST_F(ChatVoice, TheOwnClipIsListedOnceThoughTheServerBringsItBack) {
    cue("legion");
    tap("chat_legion");
    wait(0.5);
    hold("talk", 2);
    wait(1);
    // The server sends the legion's words back to their sender as well; that copy must not become
    // a second record.
    EXPECT_THAT(chat().getChatList(Legion), SizeIs(1));
}

}  // namespace
}  // namespace ovri
