/*
 * Checks what the client makes of city news: the action offered at a place, the order of cities,
 * the legion's windows and the bar over a city on the map. The fixture silences the server's city
 * answers, so each test pushes the replies it needs and then reads CityWarManager, the visible
 * texts or the requests that went out. Several tests change the data while a question or window is
 * open, to make sure that an action still concerns what the player was shown.
 */
#include "ovri/data/CityTables.h"
#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/troopOrders.h"
#include "ovri/module/TabData.h"
#include "ovri/module/cityBattleModule/CityData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/obj/CityBuilding.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"
#include "widgets/display.h"

namespace ovri {
namespace {

using namespace testing;

// A place is x * 1000 + y, so 206240 is the tile 206, 240.
constexpr int TOWN = 206240, PROVINCE = 290410;  // where they stand
// OWN is the legion the logged-in player belongs to; FOREIGN stands for another one.
constexpr Int64 TOWN_ID = 350101, OWN = 7, FOREIGN = 8;

/// The server answers nothing about cities by itself; the player belongs to a legion.
class CityWar : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        for (const char* name : {"Scout", "Report", "StateList", "Tax", "AllOfficeList", "TeamOfficeList", "SetOffcie",
                                 "MeritList", "LastMeritList", "NationMailNum"})
            silent(join("City", name, "Req"));
        for (const char* name : {"CityOwnBonusRep", "GarrisonListReq", "SetGarrisonStateReq", "RepatriateGarrisonReq",
                                 "AddTaskTroopReq", "CorpsMemberListReq"})
            silent(name);
        cue("legion", R"({"post":1})");
        settle();
    }

    static CityWarManager& war() { return the<CityWarManager>(); }
    // Needs a finished login, because the role id is dereferenced without a check.
    static Int64 self() { return *the<RoleManager>().getRoleId(); }
    // Looks through the 7 by 7 tiles around the centre, from three less to three more in x and y;
    // for 206240 it begins at 203237. The first tile with a city row of another kind than CENTRE
    // is the answer, and 0 means that there is none.
    static int strongholdOf(int centre) {
        for (int step = -3; step <= 3; ++step) {
            for (int other = -3; other <= 3; ++other) {
                const auto* city = objectAt(centre + 1000 * step + other).city;
                if (city && city->leix != ChengShiCfg::CENTRE) return centre + 1000 * step + other;
            }
        }
        return 0;
    }
    // Legion 0 means that nobody holds the city, so the name is empty too. The name given
    // otherwise is the text that the map test looks up to read its colour.
    void tellCity(int pos, Int64 legion, UInt16 status, UInt16 isAct) {
        push(MapCityInfoNotify{{{.pos = static_cast<UInt32>(pos),
                                 .corpsId = legion,
                                 .corpsName = legion == 0 ? "" : "军团",
                                 .status = status,
                                 .isAct = isAct}}});
    }
    // Settles and then takes the requests of one type that were sent since they were last taken,
    // which is why a later call in the same test can expect none.
    template <class Request>
    std::vector<Request> asked() {
        settle();
        return server().sent<Request>();
    }
};

TEST_F(CityWar, WhatCanBeDoneAboutACityDependsOnItsHolderTheWarAndWhatWasTapped) {
    using enum CityAction;
    const int stronghold = strongholdOf(TOWN);
    ASSERT_NE(stronghold, 0);
    EXPECT_EQ(war().getActionAt(TOWN), std::nullopt);  // nothing was heard of it
    // Each row gives one piece of news and the action expected at the town and at its stronghold.
    // They can differ: a foreign town with status 0 and isAct 1 can be contested while its
    // stronghold can only be left. With status 10 even the holder contests both.
    const struct {
        Int64 legion;
        UInt16 status, isAct;
        CityAction city, stronghold;
    } cases[] = {
        {0, 0, 0, Wait, Wait},        {OWN, 1, 0, Garrison, Leave},       {FOREIGN, 1, 0, Spare, Leave},
        {OWN, 0, 0, Garrison, Leave}, {FOREIGN, 0, 0, Raid, Leave},       {OWN, 10, 1, Contest, Contest},
        {OWN, 1, 1, Garrison, Leave}, {FOREIGN, 1, 1, Spare, Leave},      {FOREIGN, 0, 1, Contest, Leave},
        {0, 0, 1, Contest, Contest},  {FOREIGN, 11, 1, Contest, Contest},
    };
    for (const auto& each : cases) {
        tellCity(TOWN, each.legion, each.status, each.isAct);
        EXPECT_EQ(war().getActionAt(TOWN), each.city) << each.legion << ' ' << each.status << ' ' << each.isAct;
        EXPECT_EQ(war().getActionAt(stronghold), each.stronghold) << each.legion << ' ' << each.status;
    }
}

// Held cities come first by id, whoever holds them, so the foreign 330101 stands before the own
// 350301. Then follow the unheld ones with a status other than 0, then 320101, which the server
// named with status 0, and after it 310101, which it did not name at all.
TEST_F(CityWar, HeldCitiesLeadThenThoseThatAreFoughtFor) {
    push(CityStateListRsp{{{.cityId = 350301, .corpsId = OWN},
                           {.cityId = 320101, .status = 0},
                           {.cityId = 350201, .status = 2},
                           {.cityId = 350101, .status = 1},
                           {.cityId = 330101, .corpsId = FOREIGN, .status = 1}}});
    auto order = war().getCenterCityIdList();
    // Only the head of the list is compared; the remaining cities are of no interest here.
    order.resize(6);
    EXPECT_THAT(order, ElementsAre(330101, 350301, 350101, 350201, 320101, 310101));
    EXPECT_THAT(war().getMyTeamCityList(), Optional(ElementsAre(Field(&CityState::cityId, 350301))));

    push(CityStateListRsp{});  // what it leaves out stays known, but not as the legion's
    EXPECT_THAT(war().getMyTeamCityList(), Optional(IsEmpty()));
    EXPECT_NE(war().getWarCityInfo(350301), nullptr);
}

// TabData carries no place, and CityData{1001} names the tile 1, 1. In both cases the window must
// refuse to open and must not ask the server to scout.
TEST_F(CityWar, WithoutAPlaceItsWindowsStayClosed) {
    for (const char* screen : {"CityOperationMod", "CityDefendMod", "CityWarGarrisonMod"}) {
        open(screen, TabData{3});
        open(screen, CityData{1001});
        wait(0.5);
        EXPECT_FALSE(isOpen(screen)) << screen;
    }
    EXPECT_THAT(asked<CityScoutReq>(), IsEmpty());
}

// The key offers a garrison when the window opens. The second piece of news would make the action
// a contest, as in the row FOREIGN, 0, 1 above, but the tap must do what the key said.
TEST_F(CityWar, ItsKeysDoWhatTheyShowThoughTheCityChangesHands) {
    tellCity(TOWN, OWN, 0, 1);
    open("CityOperationMod", CityData{TOWN});
    settle();
    tellCity(TOWN, FOREIGN, 0, 1);
    tap("fight");
    EXPECT_TRUE(waitUntil([&] { return sees("驻防") && isOpen("ArmyMod"); })) << PrintToString(texts());
    EXPECT_FALSE(sees("出战"));
}

TEST_F(CityWar, TheLegionsWindowsFollowThePlayersPost) {
    open("TeamCityMod");
    push(CityOwnBonusRsp{});
    // The bonuses alone do not tell whether the legion holds a city, so the text for none has to
    // wait for the state list.
    EXPECT_FALSE(sees("当前未占领城市"));  // not known yet
    push(CityStateListRsp{});
    EXPECT_TRUE(sees("当前未占领城市"));
    push(CityStateListRsp{{{.cityId = 999991, .corpsId = OWN}, {.cityId = TOWN_ID, .corpsId = OWN}}});
    settle();
    EXPECT_EQ(visibleControls("yields").size(), 1u);  // the first is none that this client knows

    tap("tab2");
    EXPECT_TRUE(sees("官职设置"));
    // The post changes while this window lies on top. The window below has to take it in as well,
    // or its key would still be there after the close.
    open("JobSettingMod");
    cue("legion", R"({"post":3})");
    settle();
    close("JobSettingMod");
    settle();
    EXPECT_FALSE(sees("官职设置"));
}

// An empty first page of the other ranking proves nothing about the one on view, so the text for
// an empty list appears only with the reply for ALL_PLAYERS.
TEST_F(CityWar, ARankingIsCalledEmptyOnlyOnceTheServerHasSaidSo) {
    open("CityDetailMod");
    push(CityMeritListRsp{.page = 1, .type = CityWarManager::OWN_LEGION});
    EXPECT_FALSE(sees("暂无排名"));
    push(CityMeritListRsp{.page = 1, .type = CityWarManager::ALL_PLAYERS});
    EXPECT_TRUE(sees("暂无排名"));
}

TEST_F(CityWar, ADividendLeavesTheBonusesAndNamesTheNextHour) {
    // A dividend may be confirmed before any bonuses have arrived; the info must then exist and
    // hold zeros.
    push(CityTaxRsp{1});
    EXPECT_EQ(war().getOwnBonusInfo()->rate1, 0u);
    push(CityOwnBonusRsp{.jing = 5, .rate1 = 120, .rate2 = 7, .tjJing = 90});
    // Result 0 is a refusal and keeps the 5. Result 1 sets jing and tjJing to 0 but leaves the
    // rate of 120 as it was.
    push(CityTaxRsp{0});
    EXPECT_EQ(war().getOwnBonusInfo()->jing, 5u);
    push(CityTaxRsp{1});
    EXPECT_THAT(
        std::tuple(war().getOwnBonusInfo()->jing, war().getOwnBonusInfo()->tjJing, war().getOwnBonusInfo()->rate1),
        FieldsAre(0, 0, 120));

    const double midnight = std::floor(now() / 86400) * 86400;
    // Starts from a UTC midnight and goes on by the hour until the local clock reads 00, so that
    // the hours below count from a local midnight.
    const auto hourAt = [&](double hour) {
        double day = midnight;
        while (localTime("%H", day) != "00") day += 3600;
        return CityWarManager::nextTaxHour(day + hour * 3600);
    };
    // At 5:36 the next hour is 12. At 12:54 the noon hour is still running and there is none to
    // name; from 13 on it is 18, and late in the evening it is the midnight to come.
    EXPECT_EQ(hourAt(5.6), 12);
    EXPECT_EQ(hourAt(12.9), std::nullopt);
    EXPECT_EQ(hourAt(13.1), 18);
    EXPECT_EQ(hourAt(23.5), 0);
}

// No reply arrives between the two rounds, so the first request of each kind is still open and has
// to hold back the second.
TEST_F(CityWar, AnImpatientTapCollectsAppointsOrAnnouncesOnce) {
    silent("CityNationMailReq");
    for (int tap = 0; tap < 2; ++tap) {
        war().reqCityTaxReq();
        war().reqCitySetOffcieReq(35000101, 5, CityWarManager::APPOINT);
        war().reqCityNationMailReq("胜利");
    }
    EXPECT_THAT(asked<CityTaxReq>(), SizeIs(1));
    EXPECT_THAT(asked<CitySetOffcieReq>(), SizeIs(1));
    EXPECT_THAT(asked<CityNationMailReq>(), SizeIs(1));
}

// The tap on the notice key comes before the number of notices is known. It may neither open the
// window nor claim that they are used up; it is remembered and carried out when the count of 2
// arrives.
TEST_F(CityWar, ThePresidentMayAnnounceBeforeHisNoticesAreCounted) {
    open("TeamCityMod", TabData{2});
    push(CityAllOfficeListRsp{{{.officeId = 11000101, .id = self(), .name = "anna"}}});
    tap("president");
    tap("notice");
    settle();
    EXPECT_FALSE(isOpen("SmallHornMod") || sees("今日公告次数已用完"));
    push(CityNationMailNumRsp{2});
    EXPECT_TRUE(waitUntil([&] { return isOpen("SmallHornMod") && sees("2"); }));
}

TEST_F(CityWar, TheGarrisonWindowShowsOnlyItsCityAndSendsTheTappedTroopHome) {
    const auto troop = [](Int64 id, const char* name) {
        return FriendGarrison{.id = id, .roleName = name, .arrivalTime = 1, .troopId = 1};
    };
    const auto list = [&](int pos, std::vector<FriendGarrison> troops) {
        push(GarrisonListRsp{std::move(troops), GARRISON_IN_CITY, static_cast<UInt32>(pos)});
    };
    // This list for another city arrives before the window opens, and again while it is open.
    // Neither may show up in it.
    list(PROVINCE, {troop(1, "别处")});
    open("CityWarGarrisonMod", CityData{TOWN});
    wait(0.5);
    EXPECT_FALSE(sees("别处"));
    list(PROVINCE, {troop(1, "别处")});
    EXPECT_FALSE(sees("别处"));

    list(TOWN, {troop(2, "甲"), troop(3, "乙")});
    // The second row is troop 3. While the question is open the list changes and that row becomes
    // troop 5, yet the confirmed request must still name 3.
    tap(placeOf("sendBack", 2));
    list(TOWN, {troop(4, "丙"), troop(5, "丁")});
    tap("确 定");
    EXPECT_THAT(asked<RepatriateGarrisonReq>(), ElementsAre(FieldsAre(3, GARRISON_IN_CITY, TOWN)));
    // With post 3 the same key no longer sends a troop home.
    cue("legion", R"({"post":3})");
    tap(placeOf("sendBack", 1));
    EXPECT_THAT(asked<RepatriateGarrisonReq>(), IsEmpty());
}

// A troop on its way to a city at war gets a refusal; without the war the offer to arrive at once
// appears.
TEST_F(CityWar, NoGoldBringsATroopToTheWarSooner) {
    for (const bool isWar : {true, false}) {
        tellCity(TOWN, FOREIGN, 0, isWar);
        push(TaskTroopNotify{.troopList = {{.type = GameDef::TROOP_CITY, .id = 9, .targetPos = TOWN, .valueMax = 90}}});
        orderTroop(9, 90);
        wait(0.3);
        EXPECT_EQ(sees("行军不能加速"), isWar);
        EXPECT_EQ(sees("让部队立即到达"), !isWar);
        // Lets the tip of the first round fade, since the second round expects not to see it.
        wait(3);
    }
}

// A holder id of 0 marks an office as vacant.
TEST_F(CityWar, ADismissalHitsWhomItNamedThoughHisRowShowsAnother) {
    const auto office = [](UInt32 id, Int64 holder, const char* name) {
        return CityWarOffice{.officeId = id, .id = holder, .name = name};
    };
    open("JobSettingMod");
    push(CityTeamOfficeListRsp{{office(35000101, 5, "甲"), office(35000102, 0, "")}});
    tap("卸任");
    // Replaces the list while the question is open. The request must still carry office 35000101
    // and holder 5, as they were when the key was tapped.
    push(CityTeamOfficeListRsp{{office(35000102, 6, "乙"), office(999, 6, "丙")}});  // the last has no row
    tap("确 定");
    EXPECT_THAT(asked<CitySetOffcieReq>(), ElementsAre(FieldsAre(35000101, 5, 1)));

    // The reply itself says that the office is vacant, so the manager must drop its entry and the
    // row must offer an appointment again.
    push(CitySetOffcieRsp{1, office(35000102, 0, "")});
    EXPECT_TRUE(waitUntil([&] { return sees("操作成功") && sees("任命"); }));
    EXPECT_EQ(war().getOfficeInfo(35000102), nullptr);
}

// The 3700 seconds are 1 hour, 1 minute and 40 seconds, and the seconds are not shown. The reply
// names no troops and sets nothing for the bar, which must still give a readable window.
TEST_F(CityWar, AScoutingOfAnotherPlaceIsIgnoredAndAnEmptyBarIsNoError) {
    open("CityDefendMod", CityData{TOWN});
    push(CityScoutRsp{.pos = PROVINCE, .troopList = {{.roleName = "别处"}}});
    EXPECT_FALSE(sees("别处"));
    push(CityScoutRsp{.pos = TOWN, .remainTime = 3700});
    EXPECT_TRUE(sees("01h01m") && sees("当前无部队驻守") && sees("成功占领城市"));
}

TEST_F(CityWar, ABattleIsToldFromThePlayersSide) {
    // For side 1 neither 5 nor 6 is the player's id, so the wording has to follow `side` and not a
    // comparison of ids.
    const auto report = [](UInt16 result, UInt16 side) {
        return CityReport{.atkId = side == 0 ? self() : 5,
                          .atkName = "甲",
                          .defId = 6,
                          .defName = "乙",
                          .cityId = TOWN_ID,
                          .result = result,
                          .side = side,
                          .atkCorpsName = "A",
                          .defCorpsName = "D"};
    };
    open("CityWarReportMod");
    push(CityReportRsp{{report(0, 0), report(3, 0), report(3, 1), report(4, 0)}});
    wait(0.5);
    EXPECT_TRUE(sees("甲不敌乙（D）") && sees("甲战胜了乙（D），里隆镇由胜方控制") &&
                sees("乙不敌甲（A），A控制了里隆镇"));
    // The second tab keeps the battles in which the player attacked and drops the one fought in
    // defence.
    tap("tab2");
    EXPECT_TRUE(sees("甲不敌乙（D）") && !sees("乙不敌甲"));
}

/// What stands over a city on the map.
class CityOnTheMap : public CityWar {
protected:
    // The base set-up must run first, as it logs in and silences the server. The scene then opens
    // on the tile of TOWN, so that its building is in view.
    void SetUp() override {
        CityWar::SetUp();
        the<WorldManager>().changeScene(SceneId::World, Tile{206, 240});
        wait(1);
    }
    void tellBar(UInt16 status, UInt32 current, UInt32 total, UInt32 speed) {
        push(MapCityInfoNotify{
            {{.pos = TOWN, .hpCur = current, .hpMax = total, .hpSpeed = speed, .status = status, .isAct = 1}}});
    }
};

// The speed is in hundredths per second and the first step counts at once: 96 with a speed of 200
// shows 98, a second later 100, and then the bar ends at 0.
TEST_F(CityOnTheMap, ItsBarMovesBetweenTheNewsAndEndsAtZero) {
    tellBar(10, 96, 100, 200);
    EXPECT_TRUE(sees("98%"));
    wait(1);
    EXPECT_TRUE(sees("100%"));
    wait(1);
    EXPECT_TRUE(sees("0%"));
    // Time in the background counts too: 10 + 1 at the news + 20 asleep + 1 awake = 32.
    tellBar(10, 10, 100, 100);
    background(20);
    wait(1);
    EXPECT_TRUE(sees("32%")) << "it stood still while the app slept";
    tellBar(2, 1, 3, 0);
    EXPECT_TRUE(sees("33%"));
    // A total of 0 must give 0% and not a division by zero. Status 1 after that shows no bar at
    // all.
    tellBar(2, 1, 0, 0);
    EXPECT_TRUE(sees("0%"));
    tellBar(1, 50, 100, 0);
    EXPECT_FALSE(sees("%"));
}

// No new city news follows the expulsion, so the label has to be recoloured because the player's
// legion changed.
TEST_F(CityOnTheMap, ItsHolderIsMarkedAsTheOwnLegionUntilThePlayerIsExpelled) {
    const auto colour = [] { return colourOf(*the<SceneManager>().getObj<CityBuilding>(TOWN), "军团"); };
    tellCity(TOWN, OWN, 0, 1);
    EXPECT_EQ(colour(), COLOR_2);
    cue("expelled", "0");
    EXPECT_TRUE(waitUntil([&] { return colour() == WHITE; }));
}

TEST_F(CityOnTheMap, OneThatIsNotYetOpenOnlyTellsWhenItWillBe) {
    // 7300 seconds are 2 hours and 100 seconds; the surplus keeps the hour at 02 while the test
    // waits for the tip.
    push(MapCityInfoNotify{{{.pos = TOWN, .isAct = 2, .pTime = static_cast<UInt32>(now()) + 7300}}});
    tapBuilding(join(TOWN));
    EXPECT_TRUE(waitUntil([&] { return sees("该城市将在02时"); }));
    EXPECT_FALSE(isOpen("CityOperationMod"));
}

}  // namespace
}  // namespace ovri
