// The legion war: its model, and its windows where the tours do not go.

#include "ovri/data/GameDef.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamBattleManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/net/Proto/Chat.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/TimeFormat.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt32 TANK = 11010001;

/// The server tells the war only by what the test pushes.
class LegionWar : public GameTest {
protected:
    // Logs in and joins the legion first, then silences the war's requests. From there a test
    // decides whether an answer comes, when it comes and how often.
    void SetUp() override {
        login("anna");
        cue("legion", R"({"post":3})");
        for (const char* request : {"CorpsWarSignUpInfoReq", "CorpsMemberSignUpInfoReq", "CorpsWarTechInfoReq",
                                    "CorpsWarTechLearningReq", "CorpsWarSettingReq", "CorpsWarSettingInfoReq",
                                    "CorpsWarMemberRankReq", "CorpsWarRankReq", "corpsReportReq"})
            silent(request);
        settle();
    }

    static TeamBattleManager& war() { return the<TeamBattleManager>(); }
    static Int64 ownLegion() { return the<RoleManager>().getGroupId(); }

    // Gives the window a second to open, so that the test does not look or tap too early.
    void show(std::string_view screen, const LoadData& data = {}) {
        open(screen, data);
        wait(1);
    }
    // Settles first, so that requests still under way are counted. Reading also empties the
    // record: a second call returns only what was sent after the first.
    template <class Request>
    std::vector<Request> asked() {
        settle();
        return server().sent<Request>();
    }
    // Tells the tab by a text that it shows, after 0.2 seconds for the change of page.
    bool isOnTab(std::string_view content) {
        wait(0.2);
        return sees(content);
    }

    // Builds reports from the newest to the oldest, both ends included: battles(40, 21) has 20
    // reports and battles(41, 41) has one. `from` must not be below `to`, or the page is empty.
    // Id, time and idx are the same number, so sorting by any of them gives the same order.
    static std::vector<CorpsWarBattlePair> battles(int from, int to) {
        std::vector<CorpsWarBattlePair> page;
        for (Int32 id = from; id >= to; --id)
            page.push_back(
                {.atkName = "A", .defName = "D", .result = 1, .battleId = id, .time = id, .idx = id, .type = 1});
        return page;
    }
    static std::vector<Int64> idsIn(WarReports list) {
        std::vector<Int64> ids;
        for (const auto& report : war().getTeamReportArray(list)) ids.push_back(report.battleId);
        return ids;
    }
};

TEST_F(LegionWar, ReportsComeInPagesWithoutLossAndWithoutDoubles) {
    constexpr Int16 LEGION = 1;
    show("TeamCombateMod", TabData{2});
    // A page of 20 leaves the list open for more. Opening the window asked for page 1, and of the
    // two calls below only the first asks for page 2.
    push(corpsReportRsp{LEGION, 1, battles(40, 21)});
    war().reqMoreReports(WarReports::Legion);
    war().reqMoreReports(WarReports::Legion);
    EXPECT_THAT(asked<corpsReportReq>(), ElementsAre(FieldsAre(LEGION, 1), FieldsAre(LEGION, 2)));

    auto newest = battles(41, 41);
    // Without the player's legion in it, the report would not enter the legion's list at all.
    newest[0].atkCorpsId = ownLegion();
    // Pushed twice, battle 41 must appear once, and the notice without battles must change
    // nothing.
    push(CorpsWarBattleResultNotify{newest});
    push(CorpsWarBattleResultNotify{newest});
    push(CorpsWarBattleResultNotify{});
    // Report 21 is already in the list from page 1 and must not be doubled, while 20 to 12 are
    // new. The same page again adds nothing.
    push(corpsReportRsp{LEGION, 2, battles(21, 12)});  // the push has moved the pages
    push(corpsReportRsp{LEGION, 2, battles(21, 12)});
    // No list has the number 9, so battles 3 to 1 must not turn up below.
    push(corpsReportRsp{9, 1, battles(3, 1)});
    std::vector<Int64> all;
    for (Int64 id = 41; id >= 12; --id) all.push_back(id);
    EXPECT_EQ(idsIn(WarReports::Legion), all);
    war().reqMoreReports(WarReports::Legion);
    // Page 2 brought only 10 reports, so the list is at its end and a further call asks for
    // nothing.
    EXPECT_THAT(asked<corpsReportReq>(), IsEmpty());
}

TEST_F(LegionWar, AChosenListBeginsAtItsTop) {
    show("TeamBattleMod");
    auto page = battles(20, 1);
    page.front().atkName = "甲";
    page.back().atkName = "末";
    push(corpsReportRsp{3, 1, page});
    // Scrolls well down the first list, so that its offset would show if it were carried over to
    // the next.
    drag({320, 200}, {320, 600}, 0.1);
    wait(2);
    drag({320, 200}, {320, 600}, 0.1);
    wait(2);
    // Proves that the drags moved the list; otherwise the last check would pass without any
    // scrolling.
    EXPECT_FALSE(sees("甲"));
    tap("list2");
    push(corpsReportRsp{1, 1, page});
    wait(0.2);
    EXPECT_TRUE(sees("甲"));
}

TEST_F(LegionWar, NewBattlesDoNotMoveTheRowsUnderAReader) {
    show("TeamBattleMod");
    auto page = battles(20, 1);
    // Index 9 is battle 11, far enough down to stay in view after the drag.
    page[9].atkName = "读";
    push(corpsReportRsp{3, 1, page});
    drag({320, 200}, {320, 700}, 0.5);
    wait(2);
    const Point before = placeOf("读");
    // Each notice puts a row above the reader, so the scroll offset has to grow by the height of
    // the new rows for his row to stay where it was.
    push(CorpsWarBattleResultNotify{battles(21, 21)});
    push(CorpsWarBattleResultNotify{battles(22, 22)});
    wait(0.2);
    EXPECT_EQ(placeOf("读"), before);

    tap("list2");  // which begins at its top, and there one sees the news
    push(corpsReportRsp{1, 1, page});
    // At the top the rule is the other way round: the offset stays, and the new row comes into
    // view.
    auto ours = battles(23, 23);
    ours[0].atkName = "新";
    ours[0].atkCorpsId = ownLegion();
    push(CorpsWarBattleResultNotify{ours});
    wait(0.2);
    EXPECT_TRUE(sees("新"));
}

// Each report differs from the others in one respect. The player's own battle is known by his
// name, the legion's by its id on either side, and a battle of type 2 goes only to the list of
// all, although the own legion attacks in it.
TEST_F(LegionWar, ABattleGoesToTheListsThatItConcerns) {
    const String& me = the<RoleManager>().getRoleName();
    const CorpsWarBattlePair ours{.atkName = me, .battleId = 1, .defCorpsId = ownLegion(), .type = 1};
    const CorpsWarBattlePair comrades{.atkName = "B", .battleId = 2, .atkCorpsId = ownLegion(), .type = 1};
    const CorpsWarBattlePair strangers{.atkName = "C", .battleId = 3, .type = 1};
    const CorpsWarBattlePair place{.result = 2, .atkCorpsId = ownLegion(), .type = 2};
    for (const auto& report : {ours, comrades, strangers, place}) push(CorpsWarBattleResultNotify{{report}});
    // The last one pushed stands first; the report of type 2 has no id given and therefore shows
    // as 0.
    EXPECT_THAT(idsIn(WarReports::All), ElementsAre(0, 3, 2, 1));
    EXPECT_THAT(idsIn(WarReports::Legion), ElementsAre(2, 1));
    EXPECT_THAT(idsIn(WarReports::Own), ElementsAre(1));
}

TEST_F(LegionWar, AListOfOnePageStaysOne) {
    constexpr Int16 LEGION = 1;
    show("TeamCombateMod", TabData{2});
    push(corpsReportRsp{LEGION, 1, battles(19, 1)});
    for (int id : {20, 21}) {
        auto newest = battles(id, id);
        newest[0].atkCorpsId = ownLegion();
        push(CorpsWarBattleResultNotify{newest});
    }
    // 19 reports and two new ones would make 21. The list is cut to one page of 20, so the newest,
    // 21, is in and the oldest, 1, has dropped out.
    EXPECT_THAT(idsIn(WarReports::Legion), AllOf(SizeIs(20), Contains(21), Not(Contains(1))));
}

TEST_F(LegionWar, OnlyADecidedBattleIsShared) {
    show("TeamCombateMod");
    auto page = battles(2, 1);
    // An undecided battle offers no sharing, so the tap on "share" below reaches battle 1.
    page[0].result = 0;
    // These signs have a meaning in the shared message, which is built from "<f>", "#" and "</f>".
    // They are taken out of the name, and "a#<b>" arrives as "ab".
    page[1].atkName = "a#<b>";
    push(corpsReportRsp{3, 1, page});
    wait(0.2);
    tap("share");
    push(CorpsWarBattleResultNotify{battles(3, 3)});  // moves the rows, and leaves the menu
    wait(0.2);
    tap("世界频道");
    settle();
    const auto said = standIn().chat.sent<ChatReq>();
    ASSERT_THAT(said, SizeIs(1));
    // The attacker "ab" shows that the menu kept the report it was opened for, though the rows
    // moved beneath it; the new battle 3 has the attacker "A".
    EXPECT_EQ(said[0].contentInfo.msg, "<f>1#军团战报 （ab【】进攻 D【】成功，全歼敌军）</f>");
}

// Two kinds of news reach this window. An answer about the sign-up picks the tab only while the
// player has not chosen one himself, whereas a notice of a changed state moves him in any case.
TEST_F(LegionWar, TheSignUpWindowFollowsTheStateButLeavesThePlayerHisChoice) {
    show("TeamSignUpMod");
    EXPECT_FALSE(sees("冠军军团奖励")) << "whether the legion has signed up is not known yet";
    tap("tab3");
    EXPECT_TRUE(isOnTab("军团尚未报名"));
    EXPECT_TRUE(sees("冠军军团奖励"));
    tap("tab2");
    push(CorpsWarSignUpInfoRsp{.state = 2});  // late
    EXPECT_TRUE(isOnTab("已报名成员"));
    // The first notice of state 2 turns the page, although the late answer has already given that
    // state. The same notice again, further down, leaves the player where he is.
    push(CorpsWarStateNotify{2});
    EXPECT_TRUE(isOnTab("保存布阵"));
    tap("tab2");
    push(CorpsWarStateNotify{2});
    EXPECT_TRUE(isOnTab("已报名成员"));
    // Neither an answer nor the start of a different activity may take the player from the tab he
    // chose.
    push(CorpsWarSignUpInfoRsp{.state = 1});
    push(ActStateNotify{{.id = GameDef::ACTIVITY_CITYWAR_ID, .status = 1}});  // another war
    EXPECT_TRUE(isOnTab("已报名成员"));
    push(CorpsWarStateNotify{1});
    EXPECT_TRUE(isOnTab("冠军军团奖励"));
    push(ActStateNotify{{.id = GameDef::ACTIVITY_TEAMWAR_ID, .status = 0}});
    EXPECT_TRUE(isOnTab("未开启"));
    // With the activity over, a tap where the button stands must send no request.
    tap(placeOf("signUp"));
    EXPECT_THAT(asked<CorpsWarSignUpReq>(), IsEmpty());

    // Closing the window forgets the player's choice, so the next answer picks the tab again.
    close("TeamSignUpMod");
    show("TeamSignUpMod");
    push(CorpsWarSignUpInfoRsp{.state = 2});
    EXPECT_TRUE(isOnTab("保存布阵"));
}

TEST_F(LegionWar, OnlyASavedLineUpLocksItsPage) {
    push(CorpsWarStateNotify{1});
    show("TeamSignUpMod");
    tap("tab3");
    wait(0.5);
    tap("fill");
    // An answer without units means that nothing is saved, so the buttons for filling the line-up
    // must stay.
    push(CorpsWarSettingInfoRsp{});
    EXPECT_TRUE(sees("最大战力") || sees("最大载重"));
    tap("action");
    EXPECT_THAT(asked<CorpsWarSettingReq>(), ElementsAre(FieldsAre(Not(IsEmpty()), _, _)));
    // One saved unit is enough to lock the page, which takes the filling buttons away.
    push(CorpsWarSettingInfoRsp{.unitList = {{1, TANK, 5}}});
    EXPECT_FALSE(sees("最大战力") || sees("最大载重"));

    // The saved line-up belongs to the war that is over. Once the next one starts, the page has to
    // be open for changes again.
    push(ActStateNotify{{.id = GameDef::ACTIVITY_TEAMWAR_ID, .status = 1}});  // another war
    push(CorpsWarSignUpInfoRsp{.state = 1});
    tap("tab3");
    EXPECT_TRUE(isOnTab("最大战力"));
}

TEST_F(LegionWar, WhoLeavesHisLegionLeavesItsWar) {
    show("TeamSignUpMod");
    show("TeamBattleMod");
    cue("expelled");
    wait(1);
    EXPECT_FALSE(isOpen("TeamSignUpMod") || isOpen("TeamBattleMod"));
    // Id 1005 would set technology 1 to level 5. It arrives while the player has no legion and
    // must not count for the one he joins next.
    push(CorpsWarTechInfoRsp{{1005}});  // late
    cue("legion", R"({"post":3})");
    settle();
    EXPECT_EQ(war().getTechLevel(1), 0);
}

TEST_F(LegionWar, TheCountdownsGoByTheServersClock) {
    const double midnight = getZeroTime(now());
    cue("legionWar", R"("signUp")");
    show("TeamSignUpMod");
    const auto at = [&](int hour, int minute, Int16 state) {
        // Puts the server's clock three days behind the device's. A countdown that used the
        // device's clock would then miss all the times below.
        push(FetchServerTimeRsp{
            static_cast<decltype(FetchServerTimeRsp::serverTime)>(midnight - 3 * DAY + hour * HOUR + minute * MINUTE)});
        push(CorpsWarStateNotify{state});
    };
    at(19, 24, 1);
    EXPECT_FALSE(sees("报名截止："));
    at(19, 40, 1);
    // Sign-up ends at about 19:55, so 15 minutes remain at 19:40, or 14 once some seconds have
    // passed. At 19:24 it is still too early for the countdown to show.
    EXPECT_TRUE(sees("报名截止：14分") || sees("报名截止：15分"));
    at(19, 58, 3);
    // The battle begins at 20:00, two minutes away. One minute past eight the line has to be gone
    // instead of counting below zero.
    EXPECT_TRUE(sees("距离开战：01分") || sees("距离开战：02分"));
    at(20, 1, 3);
    EXPECT_FALSE(sees("距离开战："));
}

TEST_F(LegionWar, TechnologiesAreLearntLevelByLevelUpToTheTop) {
    show("TeamWarTcgMod");
    // An id is the technology times 1000 plus its level: 1001 is technology 1 at level 1, 2010 is
    // technology 2 at level 10. Learning 1002 then raises the first to 2, and the third, which is
    // not named, stays at 0.
    push(CorpsWarTechInfoRsp{{1001, 2010}});
    push(CorpsWarTechLearningRsp{1002});
    EXPECT_THAT((std::array{war().getTechLevel(1), war().getTechLevel(2), war().getTechLevel(3)}),
                ElementsAre(2, 10, 0));
    EXPECT_TRUE(sees("攻击专精 Lv.2") && sees("成功率：90%") && sees("攻击 +20%"));
    EXPECT_TRUE(isOnTab("升级成功"));
    tap("learn");
    // Technology 2 is at the top level, so this tap only brings a message. The single request is
    // for 1003, the next level of technology 1.
    tap("learn", 2);
    EXPECT_TRUE(isOnTab("已达到最高等级"));
    EXPECT_THAT(asked<CorpsWarTechLearningReq>(), ElementsAre(FieldsAre(1003)));

    close("TeamWarTcgMod");
    show("TeamBattleMod");
    // The result has to be told even if the player has left the technology window before it came.
    push(CorpsWarTechLearningRsp{1003});
    EXPECT_TRUE(isOnTab("升级成功"));
}

TEST_F(LegionWar, ARankingShowsOnlyItsOwnRowsInTheOrderOfTheirRanks) {
    show("TeamBattleMod", TabData{4});
    tap("ranking2");
    // The legions' ranking arrives while the members' is on show. It must be kept but not drawn,
    // as the last lines find it there without another push.
    push(CorpsRankNotify{{{.corpsName = "海狼", .rank = 1}}});
    push(CorpsWarMemberRankRsp{{{1, "乙", 5, 10}, {2, "甲", 4, 12}}, 1});
    wait(0.2);
    EXPECT_FALSE(sees("海狼"));
    EXPECT_TRUE(sees("甲") && sees("击败数"));
    // "甲" comes second in the answer and first in the model, so rows are sorted and not kept as
    // they arrive.
    EXPECT_EQ(war().getMemberRanks()[0].name, "甲");
    tap("ranking1");
    wait(0.2);
    EXPECT_TRUE(sees("海狼") && sees("参战人数"));
}

}  // namespace
}  // namespace ovri
