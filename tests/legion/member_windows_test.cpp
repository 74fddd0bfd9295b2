/*
 * Plays through the windows for members, applicants, settings, mail and recruiting, mostly with
 * the post as the deciding factor: 1 is the chief, 2 a deputy and 3 a plain member. The fixture
 * logs in and offers steps that each wait for the client to catch up. Tests set a post, press keys
 * and then check what is shown and what was sent. Requests are silenced where a second press must
 * meet a pending first one, and reading the sent ones empties the list, so later counts start from
 * zero.
 */
#include "ovri/manager/ChatManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Player.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"
#include "tools/drive/ScreenReader.h"

namespace ovri {
namespace {

using namespace testing;

class LegionWindow : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    void takePost(int post) {
        cue("legion", join(R"({"post":)", post, "}"));
        settle();
    }

    // The post is set first, so the window opens with the keys that belong to it.
    void enterAs(int post) {
        takePost(post);
        press("TeamIcon");
    }

    // The pause keeps two presses in a row from being taken for a double tap and gives windows
    // time to open.
    void press(std::string_view control, int nth = 1) {
        tap(control, nth);
        wait(0.5);
    }

    // The new text replaces what the field held, so writing an empty one clears it.
    void write(std::string_view field, const String& text) {
        press(field);
        type(text);
        settle();
    }

    static bool shows(std::string_view control) { return !visibleControls(control).empty(); }
};

TEST_F(LegionWindow, BothPostsDecideWhatMayBeDoneWithAMember) {
    struct Case {
        int own;
        Int16 his;
        std::vector<String> keys;
    };
    const Case cases[] = {{1, 2, {"appoint", "handOver", "expel"}},
                          {2, 1, {"impeach"}},
                          {2, 2, {}},
                          {2, 3, {"expel"}},
                          {3, 1, {"impeach"}},
                          {3, 3, {}}};
    for (const Case& each : cases) {
        takePost(each.own);
        // The window stays open from case to case and is reloaded with the next member. His 259200
        // seconds offline are exactly three days (3 * 86400), enough for an impeachment.
        open("MemberInfoMod", CorpsMember{.roleId = 5, .corpsPost = each.his, .offlineTime = 259200}, IfOpen::Reload);
        wait(0.5);
        std::vector<String> keys{"appoint", "handOver", "expel", "impeach"};
        // Erasing keeps the order of the list above, so the expected keys of each case have to be
        // written in that order.
        std::erase_if(keys, [](const String& key) { return !shows(key); });
        EXPECT_EQ(keys, each.keys) << each.own << " on " << each.his;
    }
}

TEST_F(LegionWindow, AChiefIsImpeachedOnlyAfterThreeWholeDays) {
    takePost(3);
    // One second short of three days. The key is shown all the same, and pressing it explains the
    // condition instead of asking for confirmation.
    open("MemberInfoMod", CorpsMember{.roleId = 5, .corpsPost = 1, .offlineTime = 259199});
    wait(0.5);
    tap(placeOf("弹劾"));
    wait(0.5);
    EXPECT_FALSE(sees("由你接任"));
    EXPECT_TRUE(sees("离线满3天"));
}

TEST_F(LegionWindow, AThirdDeputyIsRefused) {
    enterAs(1);
    press("tab2");
    // Two deputies are there already, which is the limit. The plain member stands first and is the
    // one looked at.
    push(CorpsMemberListRsp{
        {{.roleId = 1, .corpsPost = 3}, {.roleId = 2, .corpsPost = 2}, {.roleId = 3, .corpsPost = 2}}});
    press("look");
    press("appoint");
    press("sure");
    EXPECT_TRUE(sees("已达上限"));
    EXPECT_THAT(server().sent<CorpsAppointReq>(), IsEmpty());
}

TEST_F(LegionWindow, SettingsTakeOnlyLimitsThatFit) {
    enterAs(2);
    press("settings");
    // Letters, a fraction, a sign, a number out of range and a hexadecimal one: each is refused
    // before anything is sent.
    for (const char* level : {"abc", "1.5", "-3", "99999", "0x1"}) {
        write("level", level);
        press("sure");
        EXPECT_TRUE(sees("等级条件不是")) << level;
    }
    // An empty level is allowed and is sent as 0, but once its box is ticked the power may not
    // stay empty.
    write("level", "");
    press("powerBox");
    press("sure");
    EXPECT_TRUE(sees("请输入战力条件"));
    // Too large for 32 bits, so it has to pass through field, request and reopened window without
    // being cut.
    write("power", "99999999999999");
    write("declaration", "a*");
    press("sure");
    EXPECT_TRUE(sees("军团宣言含有"));
    EXPECT_THAT(server().sent<CorpsSettingReq>(), IsEmpty());

    write("declaration", "");
    press("sure");
    EXPECT_TRUE(server().takeSent("CorpsSettingReq", R"({"joinType":2,"lv":0,"power":99999999999999})"));
    press("settings");
    EXPECT_TRUE(sees("99999999999999"));
    press("joinType1");
    press("sure");
    // Under join type 1 the power is sent as 0, although the large limit was stored before.
    EXPECT_TRUE(server().takeSent("CorpsSettingReq", R"({"joinType":1,"lv":0,"power":0})"));
}

TEST_F(LegionWindow, RecruitingPostsOneCleanTagInTwoMinutes) {
    enterAs(1);
    press("recruit");
    // The characters # < > build the tag around the post, so they are taken out of the text while
    // the rest stays: 来#8</g>吧 becomes 来8/g吧.
    write("content", "来#8</g>吧");
    press("sure");
    EXPECT_THAT(standIn().worlds.chat.sent(), Contains(HasSubstr("<g>1#远东联合舰队#来8/g吧#7</g>")));
    press("sure");
    EXPECT_TRUE(sees("秒后再试"));
}

TEST_F(LegionWindow, APostThatCouldNotBeSentStartsNoPause) {
    enterAs(1);
    the<ChatManager>().disconnect();
    press("recruit");
    press("sure");
    EXPECT_FALSE(sees("发送成功"));
    // The pause may start only once a post has really gone out, or the player would wait for
    // nothing.
    EXPECT_EQ(the<TeamManager>().getCdTime(), 0);
}

TEST_F(LegionWindow, ACallUpIsPaidOnceAndAFailedMailStays) {
    silent("CorpsBuyCallupReq");
    answer("CorpsSendEMailReq", "CorpsSendEMailRsp", R"({"result":0})");
    enterAs(1);
    press("mail");
    String letter;
    // The limit is 150 characters and not bytes, of which each ship takes several. The x is the
    // 151st and gets cut off.
    for (int i = 0; i < 150; ++i) letter += "🚢";
    write("content", letter + "x");
    press("sure");
    EXPECT_THAT(server().sent<CorpsSendEMailReq>(), ElementsAre(Field(&CorpsSendEMailReq::content, letter)));
    // The result 0 means failure, so the window stays open and the letter is not lost.
    EXPECT_TRUE(sees("收件人"));
    press("close");

    press("tab2");
    press("callUp");
    press("sure");
    press("sure");
    EXPECT_THAT(server().sent<CorpsBuyCallupReq>(), SizeIs(1));
}

TEST_F(LegionWindow, TheQuestionOfLeavingWaitsForTheRecordAndHoldsTheChief) {
    silent("CorpsInfoReq");
    silent("CorpsQuitReq");
    enterAs(1);
    press("quit");
    // Without the legion's record the client cannot tell whether the chief may go, so it does not
    // ask yet.
    EXPECT_FALSE(shows("word"));

    // With a second member left the chief may not quit, even with the right word. Alone he may,
    // and the blanks around the word are ignored.
    push(CorpsInfoRsp{.corpsId = 7, .curMemberNum = 2});
    press("quit");
    write("word", " 确认 ");
    press("sure");
    EXPECT_THAT(server().sent<CorpsQuitReq>(), IsEmpty());
    press("close");

    push(CorpsInfoRsp{.corpsId = 7, .curMemberNum = 1});
    press("quit");
    write("word", " 确认 ");
    press("sure");
    press("sure");
    EXPECT_THAT(server().sent<CorpsQuitReq>(), SizeIs(1));
}

TEST_F(LegionWindow, APostBringsItsKeysAndALostOneTakesThemAlong) {
    enterAs(3);
    takePost(2);
    cue("applicants", "2");
    press("settings");
    // The settings are open when the post is lost, so the window has to go along with the key that
    // led to it.
    takePost(3);
    wait(0.2);
    EXPECT_FALSE(sees("申请条件"));
    EXPECT_FALSE(shows("settings"));

    takePost(2);
    EXPECT_EQ(the<TeamManager>().getApplyNum(), 2) << "a new leader is told";
    press("tab2");
    EXPECT_THAT(visibleControls("accept"), SizeIs(2)) << "waiting applications come first";
    // The list of applicants is on show at this moment and must disappear with its keys.
    takePost(3);
    wait(0.2);
    EXPECT_FALSE(shows("accept") || shows("refuseAll") || shows("list3"));
}

TEST_F(LegionWindow, AnApplicationIsDecidedOnceUnlessTheServerRefuses) {
    silent("CorpsProcessApplyReq");
    enterAs(1);
    cue("applicants", "2");
    press("tab2");
    press("list3");
    press("accept");
    press("refuse");
    EXPECT_THAT(server().sent<CorpsProcessApplyReq>(), SizeIs(1));
    // The refusal frees the application for a new decision. The earlier count was emptied on
    // reading, so the 1 below is a new request.
    push(ErrCodeNotify{11901});
    press("refuse");
    EXPECT_THAT(server().sent<CorpsProcessApplyReq>(), SizeIs(1));
}

TEST_F(LegionWindow, ADoubleTapDoesNotAdmitTheNextApplicantToo) {
    enterAs(1);
    cue("applicants", "3");
    press("tab2");
    press("list3");
    // The place is remembered because the next applicant moves up to it after the first is
    // admitted. A second tap 0.15 seconds later would hit him.
    const Point key = placeOf("accept");
    for (int taps = 0; taps < 2; ++taps) {
        tap(key);
        wait(0.15);
    }
    EXPECT_THAT(server().sent<CorpsProcessApplyReq>(), SizeIs(1));
}

TEST_F(LegionWindow, AnApplicationThatAnotherLeaderHasDecidedDoesNotStay) {
    enterAs(1);
    cue("applicants", "1");
    press("tab2");
    // The same applicant again replaces his old entry, so the number stays at 1.
    push(CorpsApplyNotify{the<TeamManager>().getApplyList().at(0)});  // refused by him, the player applies again
    EXPECT_EQ(the<TeamManager>().getApplyNum(), 1);
    // This applicant is known to the client but not to the server, so accepting him fails and his
    // entry has to go.
    push(CorpsApplyNotify{{.roleId = 5, .name = "甲"}});
    press("accept", 2);
    EXPECT_TRUE(sees("该申请已失效"));
    EXPECT_EQ(the<TeamManager>().getApplyNum(), 1);
}

TEST_F(LegionWindow, AnAcceptedApplicantIsLedToHisLegion) {
    wait(1);
    press("TeamIcon");
    press("apply", 3);
    press("look", 3);
    // Long enough for the server to accept the application, after which the client must change
    // windows without a tap.
    wait(21);
    EXPECT_TRUE(isOpen("TeamMod"));
    EXPECT_FALSE(isOpen("CreateTeamMod") || isOpen("TeamInfoMod"));
}

TEST_F(LegionWindow, TheCopiesOpenOnATapButNotWithTheNewDay) {
    enterAs(3);
    // The new day renews the legion's data, but the answers to that must not open a window nobody
    // asked for.
    push(TimeTriggerNotify{.hours = 0});
    wait(0.5);
    EXPECT_FALSE(isOpen("JTChapterMod"));
    press("军团副本");
    EXPECT_TRUE(isOpen("JTChapterMod"));
}

TEST_F(LegionWindow, AMemberIsWrittenToAndTalkedToAlsoByOneWhoCameFromTheChat) {
    // The chat lies open beneath the legion's window, so talking to a member has to bring it to
    // the front rather than open it anew.
    open("ChatMod");
    wait(0.5);
    takePost(3);
    open("TeamMod");
    wait(0.5);
    for (const char* control : {"tab2", "look", "write"}) press(control);
    EXPECT_TRUE(sees("写邮件") && sees("北海舰队司令"));
    for (const char* control : {"close", "look", "talk"}) press(control);
    wait(0.5);
    EXPECT_TRUE(sees("聊天") && sees("北海舰队司令"));
    EXPECT_FALSE(sees("军团成员"));
}

TEST_F(LegionWindow, TheFriendKeyFollowsTheList) {
    takePost(3);
    const Neighbour& stranger = standIn().worlds.neighbours[2];
    // The name contains what looks like a colour code, and the question must show it letter by
    // letter.
    open("MemberInfoMod", CorpsMember{.roleId = stranger.roleId, .name = "a#ff0000b", .corpsPost = 3});
    wait(0.5);
    press("加为好友");
    press("删除好友");
    EXPECT_TRUE(sees("a#ff0000b从好友"));
    press("确定");
    // After the removal the key offers friendship again, without the window being reopened.
    EXPECT_TRUE(sees("加为好友"));
}

}  // namespace
}  // namespace ovri
