// The windows of the legion's store, news, help, honour and emblem, where the tours do not go.

#include "ovri/module/TabData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/net/Proto/Player.h"
#include "tests/support/GameTest.h"
#include "tools/drive/ScreenReader.h"

namespace ovri {
namespace {

using namespace testing;

// Drives the legion's windows while the world changes under them: a post is lost, a player is
// thrown out, an emblem runs out or an answer comes late. The player starts as chief, and the
// tests change the server's state with cues or push messages directly. They then compare visible
// texts, open screens and sent requests. The recurring rule is that an open window or question
// follows the newest state and does not act on the one it was opened with.
class LegionLifeWindows : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        takePost(1);
    }

    // Also makes a player who was thrown out a member again, which tests with several rounds rely
    // on.
    void takePost(int post) {
        cue("legion", join(R"({"post":)", post, "}"));
        settle();
    }

    // Requests sent on opening are kept here, so a test that counts them has to empty the list
    // itself.
    void show(std::string_view screen, const LoadData& data = {}) {
        open(screen, data);
        wait(1);
    }
};

TEST_F(LegionLifeWindows, NoEmblemIsBoughtByOneWhoHasLostHisPostDuringTheQuestion) {
    show("TeamLogoMod");
    tap("logo24001007");
    tap("buy");
    wait(1);
    takePost(3);
    wait(0.5);
    // The question must vanish with the post, or its confirmation would still send the purchase.
    EXPECT_THAT(screensAndAlerts(), Each(Not(StartsWith("alert"))));
    tap("buy");
    wait(0.5);
    EXPECT_TRUE(sees("只有军团长和副军团长可以操作"));
    tap("tab2");
    tap("logo24002002");
    tap("use");
    settle();
    EXPECT_THAT(server().sent(), Each(Not(HasSubstr("EmblemReq"))));
}

TEST_F(LegionLifeWindows, OneWhoIsThrownOutLosesEveryWindowWithItsQuestion) {
    // Each road begins in the main window and ends at a window or an open question, named by the
    // controls to tap in turn. A new question in the legion's windows needs a road of its own
    // here.
    const std::vector<const char*> ROADS[] = {{"team_1033", "buy"},
                                              {"team_1030"},
                                              {"team_1171"},
                                              {"team_1032", "claimAll"},
                                              {"team_1032", "chapter2000", "军港"},
                                              {"team_1032", "tab2", "军团战", "signUp", "tab1", "cancel"},
                                              {"donate", "give"},
                                              {"team_1182", "tab2", "look", "expel"},
                                              {"team_1182", "tab2", "look", "handOver"},
                                              {"team_1029", "reports"},
                                              {"team_1029", "tab2", "settings", "set"},
                                              {"emblem", "logo24001007", "buy"}};
    cue("legionWar", R"("signUp")");
    // Taken before any window opens. Each round must come back to exactly this set, so a screen
    // left behind shows up as well as one closed too many.
    const auto atHome = screensAndAlerts();
    for (const auto& road : ROADS) {
        takePost(1);
        show("TeamMod");
        for (const char* control : road) {
            tap(control);
            wait(0.6);
        }
        cue("expelled", "0");
        wait(1);
        EXPECT_THAT(screensAndAlerts(), UnorderedElementsAreArray(atHome)) << road.front();
    }
}

TEST_F(LegionLifeWindows, TheIconsOfHelpAndAlarmGoWithTheLegion) {
    const auto icons = [] { return visibleControls("help").size() + visibleControls("TeamAlertIcon").size(); };
    for (const bool thrownOut : {true, false}) {
        takePost(3);
        push(CorpsHelpInfoRsp{{{.playerId = 5, .buildId = 101, .type = 1}}});
        push(CorpsAlarmNotify{1});
        wait(0.5);
        EXPECT_EQ(icons(), 2u);
        // Being thrown out and leaving arrive as different messages, and both have to clear the
        // two icons.
        thrownOut ? push(CorpsKickoutNotify{}) : push(CorpsQuitRsp{});
        wait(0.5);
        EXPECT_EQ(icons(), 0u);
    }
}

TEST_F(LegionLifeWindows, TheRankingOfHonourFollowsWhatIsDoneWithItsMembers) {
    answer(
        "CorpsMemberHonorRankReq", "CorpsMemberHonorRankRsp",
        R"({"rankList":[{"roleId":5,"name":"甲","corpsPost":2,"gongXian":9},{"roleId":6,"name":"乙","corpsPost":3}]})");
    silent("CorpsHonorInfoReq");
    show("TeamMod");
    show("TeamHonorMod");
    tap("tab2");
    // Told while the ranking is shown, so the first tab has to pick it up later. Its own request
    // is silenced, and no other answer can supply the 77.
    push(CorpsHonorInfoRsp{.honorGainToday = 77});
    push(CorpsKickoutRsp{5});
    push(CorpsAppointRsp{.roleId = 6, .corpsPost = 2});
    for (const char* control : {"look", "appoint"}) {
        wait(0.6);
        tap(control);
    }
    wait(0.6);
    EXPECT_TRUE(sees("乙现任副军团长"));
    // Had the expelled deputy still been counted, the new one would make it 2/2.
    EXPECT_TRUE(sees("1/2"));
    tap("close");
    wait(0.6);
    tap("tab1");
    wait(0.2);
    EXPECT_TRUE(sees("今日获得：77")) << "came while the other tab was shown";

    push(CorpsKickoutNotify{});
    takePost(3);
    show("TeamHonorMod");
    EXPECT_FALSE(sees("今日获得：77")) << "belongs to the former legion";
}

TEST_F(LegionLifeWindows, AnEmblemThatAnotherLeaderChoosesTakesThePlaceOfTheOneTried) {
    show("TeamLogoMod");
    tap("logo24001007");
    // A change of gold redraws the window but must not drop the emblem being tried, so the key for
    // buying stays.
    cue("role", R"({"jinBi":7})");
    wait(0.5);
    EXPECT_THAT(texts(), Contains("购买"));
    // Here the legion's emblem itself changes, and this does replace the one being tried.
    push(PlayerAttrNotify{.attrList = {{142, 24001012}}});
    wait(0.5);
    EXPECT_THAT(texts(), Not(Contains("购买")));
}

TEST_F(LegionLifeWindows, AnEmblemExpiresBeforeThePlayersEyes) {
    answer("CorpsInfoReq", "CorpsInfoRsp", R"({"emblemList":[{"key":24002006,"value":6}]})");
    show("TeamLogoMod");
    tap("tab2");
    tap("logo24002006");
    wait(0.1);
    EXPECT_TRUE(sees("剩余时间"));
    EXPECT_THAT(texts(), Contains("使用"));
    // No message arrives in this time: the window has to notice the end of the 6 seconds by its
    // own clock.
    wait(6);
    EXPECT_TRUE(sees("已过期"));
    EXPECT_FALSE(sees("剩余时间"));
    EXPECT_THAT(texts(), Not(Contains("使用")));
}

TEST_F(LegionLifeWindows, NewsBeginAtTheFirstPageAtEveryOpeningAndADragFollowsNoLink) {
    show("TeamInformationMod");
    close("TeamInformationMod");
    // If this late page were kept, the next opening would go on with page 2 instead of asking for
    // page 1.
    push(CorpsInformationRsp{.page = 1});  // comes late
    server().sent();
    show("TeamInformationMod");
    EXPECT_THAT(server().sent<CorpsInformationReq>(), ElementsAre(FieldsAre(1)));

    const String city = "<t>206240#我军城市【里隆镇】#0x00ff00#";
    const Point link = placeOf(city);
    // The drag starts on the link and must count as scrolling, whereas the tap below follows the
    // link and closes the window.
    drag(link, link + Point{0, 60}, 0.5);
    wait(1);
    EXPECT_TRUE(isOpen("TeamInformationMod"));
    tap(city);
    wait(1);
    EXPECT_FALSE(isOpen("TeamInformationMod"));
}

TEST_F(LegionLifeWindows, WhoIsNotAskedAboutContributionIsStillAskedAboutGold) {
    cue("role", R"({"jinBi":500})");
    show("TeamStoreMod", TabData{2});
    tap("buy");
    wait(0.5);
    tap("今日不再提示");
    tap("确定");
    wait(0.5);
    tap("buy", 2);
    wait(0.5);
    // The box ticked above silences just the question about contribution. The second purchase
    // therefore goes out at once, while this one costs gold and waits for an answer, which leaves
    // two requests.
    tap("buy", 3);
    wait(0.5);
    EXPECT_TRUE(sees("确定花费60金币"));
    EXPECT_THAT(server().sent<CorpsBuyReq>(), ElementsAre(FieldsAre(1012), FieldsAre(1013)));
}

TEST_F(LegionLifeWindows, TheStoreShowsNothingBeforeItsAnswerAndThenWhatArrives) {
    silent("CorpsStoreInfoReq");
    show("TeamStoreMod", TabData{2});
    // Before the answer the store does not know whether it is empty and must not claim so.
    EXPECT_FALSE(sees("珍品尚未上架"));
    push(CorpsStoreInfoRsp{.donate = 500});
    wait(0.5);
    EXPECT_TRUE(sees("珍品尚未上架"));
    push(CorpsAddItemsNotify{{1012, 2}});
    wait(0.5);
    // The legion may buy 5 of these goods and 2 are sold, which leaves 3.
    EXPECT_TRUE(sees("军团剩余：3"));
}

}  // namespace
}  // namespace ovri
