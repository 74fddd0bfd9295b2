/*
 * Plays the building and map windows as a player does: log in, open a window or tap a key, let
 * some time pass, then look at what is shown or sent. State is prepared through cue, which sets up
 * the served account, or push, which delivers a server message directly; silent holds back an
 * answer so that a test can choose when it comes. The waits belong to the tests, since windows,
 * scene changes and answers need time to take effect.
 */
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/buildModule/BuildModData.h"
#include "ovri/module/buildModule/ringOperations.h"
#include "ovri/module/controls.h"
#include "ovri/net/Proto/Commander.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/net/Proto/Mail.h"
#include "ovri/net/Proto/Map.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/world/manager/SceneManager.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

// The ring shows this tile as "211, 240": the thousands are one coordinate, the rest the other.
// TILE + 1 is therefore a different tile.
constexpr int TILE = 211240;

class BuildScreens : public GameTest {
protected:
    // The tests tap buildings or ask the scene for them straight away, so the wait must be long
    // enough for the home scene to stand.
    void SetUp() override {
        login("林海");
        wait(4);
    }

    // Without info the tile is empty, and the ring then offers only operation 29.
    static BuildCircleData onMap(std::optional<MapObjectInfo> info, int pos = TILE) {
        return {.type = BuildCircleData::MAP_OBJECT, .pos = pos, .info = std::move(info)};
    }

    void goToMap() {
        the<WorldManager>().changeScene(SceneId::World, WorldUtil::numToTile(TILE));
        wait(0.5);
    }

    // With the default Keep, a test that wants new data in a window already open must pass
    // IfOpen::Reload.
    void show(const char* screen, const LoadData& data = {}, IfOpen ifOpen = IfOpen::Keep) {
        open(screen, data, ifOpen);
        wait(0.5);
    }
};

TEST_F(BuildScreens, TheRingOfAMapObjectDependsOnWhoseItIs) {
    const auto operations = [](std::optional<MapObjectInfo> info) {
        std::vector<int> ids;
        for (const RingButton& button : ringButtonsOf(onMap(std::move(info)))) ids.push_back(button.operation);
        return ids;
    };
    EXPECT_THAT(operations({}), ElementsAre(29));
    EXPECT_THAT(operations({{.type = 10}}), ElementsAre(23, 27, 26, 28));
    // A type that the ring does not know gives no keys at all rather than a default set.
    EXPECT_THAT(operations({{.type = 77}}), IsEmpty());
    EXPECT_THAT(operations({{.type = 4, .playerId = *the<RoleManager>().getRoleId()}}), ElementsAre(24, 28));
    EXPECT_THAT(operations({{.type = 4, .playerId = -5}}), ElementsAre(23, 27, 28));
    // The same foreign base is asked about before and after the player joins legion 7. The shared
    // legion replaces operation 23 by 25, so the new record has to arrive before the ring is
    // built.
    cue("role", R"({"junTuanId": 7})");
    settle();
    EXPECT_THAT(operations({{.type = 4, .playerId = -5, .junTuanId = 7}}), ElementsAre(25, 27, 28));
}

TEST_F(BuildScreens, APressDraggedOffAButtonKeepsTheRingAndATapBesideItClosesIt) {
    tapBuilding("101");
    wait(0.5);
    const Point upgrade = *controlCentre("BuildCircleMod", "getBtn1");
    // The press starts on the key and is released beside it: that must neither trigger the key nor
    // count as a tap outside.
    drag(upgrade, upgrade + Point{200, -100}, 0.3);
    wait(0.5);
    EXPECT_TRUE(isOpen("BuildCircleMod"));
    EXPECT_FALSE(isOpen("BuildMod"));

    // This drag starts and ends beside the keys, so it does count as a tap outside and closes the
    // ring.
    drag(upgrade + Point{200, -100}, upgrade + Point{150, -100}, 0.3);
    settle();
    EXPECT_FALSE(isOpen("BuildCircleMod"));
}

TEST_F(BuildScreens, EveryKeyCanBeTappedWhereverTheBuildingStood) {
    auto& scene = the<SceneManager>();
    const Point factory = scene.getObj("102")->position();
    for (const Point corner : {Point{-250, -300}, {-250, 300}, {250, -300}, {250, 300}}) {
        for (const auto& [key, screen] : {std::pair{"8", "ArmoryMod"}, {"30", "BuildHelpMod"}}) {
            // Focusing on a point away from the factory pushes the building towards the opposite
            // corner of the screen. The offset is in scene units, so it is scaled together with
            // the position.
            scene.focusToPt((factory + corner) * scene.getScale());
            show("BuildCircleMod", BuildCircleData{.id = 102});
            tap(key);
            wait(0.5);
            EXPECT_TRUE(isOpen(screen)) << corner.x << " " << corner.y;
            // Closed again, or the next corner would find the window open from this round.
            close(screen);
        }
    }
}

TEST_F(BuildScreens, ASecondTapDoesNotMeanWhatHasComeUnderTheFinger) {
    // The tenth of a second is short enough for a double tap, yet the first tap may already have
    // changed what lies at that point. The last second lets an unwanted second effect show.
    const auto tapTwice = [this](Point at) {
        tap(at);
        wait(0.1);
        tap(at);
        wait(1);
    };
    auto& scene = the<SceneManager>();
    const auto* institute = scene.getObj("105");
    // The institute starts 280 to the side, so that opening its ring makes the scene move under
    // the finger.
    scene.focusToPt((institute->position() - Point{280, 0}) * scene.getScale());
    wait(0.5);
    tapTwice(institute->toWorld({0, 12}));  // the scene slides, to make room for the keys
    EXPECT_TRUE(sees("研究所 Lv.11"));

    show("BuildCircleMod", BuildCircleData{.id = 101});
    tapTwice(*controlCentre("BuildCircleMod", "getBtn1"));
    EXPECT_TRUE(isOpen("BuildMod"));
    close("BuildMod");

    show("QuickBuildMod", TabData{3});
    wait(2);
    tapTwice(placeOf("jianZao"));
    // One request only: the second tap must not start another upgrade from the list.
    EXPECT_THAT(server().sent<BuildUpgrateReq>(), SizeIs(1));
    close("QuickBuildMod");

    show("ArmoryMod", TabData{1});
    tap("unit1");
    wait(0.5);
    tapTwice(placeOf("produce"));
    EXPECT_FALSE(isOpen("VipRechargeMod"));
}

TEST_F(BuildScreens, ADoubleTapOnHelpDoesNotGoOnToTheSpeedUpForGold) {
    cue("role", R"({"junTuanId": 7})");
    // Each window gets its own slot, because help is asked for only once per upgrade and the first
    // round uses up 102.
    for (const auto& [screen, slot, key] : {std::tuple{"BuildMod", 102, "speed"}, {"QuickBuildMod", 103, "helped"}}) {
        cue("building", join(R"({"id": )", slot, R"(, "lv": 9, "leftTime": 900})"));
        show(screen, slot == 102 ? LoadData(BuildModData{102}) : LoadData());
        wait(2);
        const Point at = placeOf(key);
        tap(at);
        wait(0.1);
        tap(at);
        wait(0.5);
        // Reading the sent messages empties the record, which is why the second round expects one
        // again and not two.
        EXPECT_THAT(server().sent<CorpsHelpReq>(), SizeIs(1)) << screen;
        // After the first tap the same key would offer the speed-up for gold; its question must
        // not appear.
        EXPECT_FALSE(sees("是否花费")) << screen;
        close(screen);
    }
}

TEST_F(BuildScreens, TheRingGoesWithItsSceneAndWorksOnTheNext) {
    show("BuildCircleMod", BuildCircleData{.id = 101});
    goToMap();
    EXPECT_FALSE(isOpen("BuildCircleMod"));

    // Opening the ring again shows that the scene change closed it without leaving it unusable.
    show("BuildCircleMod", onMap({}));
    EXPECT_TRUE(sees("211, 240"));
    tap("29");
    // The question keeps its own tile.
    show("BuildCircleMod", onMap({}, TILE + 1));
    tap("确 定");
    settle();
    EXPECT_THAT(server().sent<BaseRelocateReq>(), ElementsAre(FieldsAre(TILE, 1)));
}

TEST_F(BuildScreens, TheRingLeavesTheEdgeOfTheScreenSoThatItsKeysCanBeTapped) {
    goToMap();
    // The view centres 300 to the left of the tile, which puts the tile near the right edge. The
    // tap on 27 works only if the ring has moved inwards.
    the<SceneManager>().focusToPt(the<WorldUtil>().numToPix(TILE) - Point{300, 0});
    show("BuildCircleMod", onMap({{.type = 2, .name = "铁矿", .lv = 3}}));
    tap("27");
    wait(0.5);
    EXPECT_TRUE(sees("侦察铁矿"));
}

TEST_F(BuildScreens, TheRingTakesOnlyTheDetailsOfItsOwnBase) {
    // Silenced before the ring opens, so that the only details to arrive are the two pushed below.
    silent("MapPlayerDetailReq");
    goToMap();
    show("BuildCircleMod", onMap({{.type = 4, .name = "老名", .lv = 1, .playerId = 8}}));
    // Player 9 is not the owner of this base, so his details must leave the ring as it is.
    push(MapPlayerDetailRsp{{.playerName = "别人", .lv = 3, .fanRong = 1, .fanRongMax = 2, .playerId = 9}});
    EXPECT_FALSE(sees("繁荣度"));
    push(MapPlayerDetailRsp{{.playerName = "新名", .lv = 10, .playerId = 8}});
    // The answer for player 8 names no prosperity; the line still appears, with both values at
    // zero.
    EXPECT_TRUE(sees("繁荣度：0/0"));

    tap("27");
    wait(0.5);
    // The question uses the name from the details, not the older one with which the ring was
    // opened.
    EXPECT_TRUE(sees("608晶矿侦察新名"));
    tap("确 定");
    settle();
    EXPECT_THAT(server().sent<ScoutReq>(), ElementsAre(FieldsAre(TILE)));
}

TEST_F(BuildScreens, NoScoutingWithoutAPriceAndNoAttackOnOwnTroops) {
    // Level 999 has no scouting price, so no question may come up.
    runRingOperation(27, onMap({{.type = 2, .lv = 999}}));
    wait(0.5);
    EXPECT_FALSE(sees("晶矿侦察"));

    // The notice puts the player's own troops on the tile, so the attack is answered with a
    // message.
    push(MapViewMineNotify{{{.pos = TILE, .idList = {*the<RoleManager>().getRoleId()}}}});
    runRingOperation(23, onMap({{.type = 2, .lv = 1}}));
    wait(0.5);
    EXPECT_TRUE(sees("已经占领"));
}

TEST_F(BuildScreens, OnlyAnAttackOnAPlayerWarnsOfLosingProtection) {
    push(PlayerBuffAddNotify{{.id = 1801, .time = 4'000'000'000}});
    // The case without a warning comes first, since a question left open by the other one would
    // still show these words.
    runRingOperation(23, onMap({{.type = 2, .lv = 1}}));
    wait(0.5);
    EXPECT_FALSE(sees("保护状态"));
    runRingOperation(23, onMap({{.type = 4, .playerId = 8}}));
    wait(0.5);
    EXPECT_TRUE(sees("保护状态"));
}

TEST_F(BuildScreens, NoScoutingWhileItIsBarred) {
    // Scouting is barred until the given moment, here ten minutes ahead. The cast writes it as a
    // whole number into the JSON.
    cue("role", join(R"({"fangGuaTime": )", static_cast<Int64>(now()) + 600, "}"));
    settle();
    runRingOperation(27, onMap({{.type = 2, .lv = 1}}));
    wait(0.5);
    EXPECT_TRUE(sees("侦察过于频繁"));
    EXPECT_FALSE(sees("晶矿侦察"));
}

TEST_F(BuildScreens, AfterManyScoutReportsScoutingIsHeldUpOnce) {
    // Fifty reports bring up PreventPluginMod in place of the question. Once it has been closed,
    // the next attempt goes through.
    for (int read = 0; read < 50; ++read) push(ReportScoutInfoRsp{});
    runRingOperation(27, onMap({{.type = 2, .lv = 1}}));
    wait(0.5);
    EXPECT_FALSE(sees("晶矿侦察"));
    close("PreventPluginMod");
    runRingOperation(27, onMap({{.type = 2, .lv = 1}}));
    wait(0.5);
    EXPECT_TRUE(sees("晶矿侦察"));
}

TEST_F(BuildScreens, TheUpgradeWindowGivesTheFirstZoomBackButOnlyAtHome) {
    const auto& scene = the<SceneManager>();
    const double zoom = scene.getScale();
    show("BuildMod", BuildModData{102});
    EXPECT_DOUBLE_EQ(scene.getScale(), 1.5);
    // Reloading happens while the scene is already at 1.5. If that were stored as the zoom to
    // return to, closing would leave the scene enlarged.
    show("BuildMod", BuildModData{101}, IfOpen::Reload);
    tap("close");
    wait(0.5);
    EXPECT_NEAR(scene.getScale(), zoom, 1e-9);

    show("BuildMod", BuildModData{102});
    goToMap();
    EXPECT_FALSE(isOpen("BuildMod"));
    // Taken right after the map has replaced the home scene; a late restoring of the home view
    // would move it within the next half second.
    const Point focus = scene.getFocusPoint();
    wait(0.5);
    EXPECT_EQ(scene.getFocusPoint(), focus);
}

TEST_F(BuildScreens, AnUpgradeBeyondTheControlCentreIsNotSent) {
    cue("building", R"({"id": 102, "lv": 20})");
    show("BuildMod", BuildModData{102});
    tap("controlCenter");
    wait(0.5);
    EXPECT_TRUE(sees("请先升级指挥中心"));
    EXPECT_THAT(server().sent<BuildUpgrateReq>(), IsEmpty());
}

TEST_F(BuildScreens, TheUpgradeWindowFollowsTheControlCentreAndOutlastsOtherUpgrades) {
    cue("building", R"({"id": 102, "lv": 20})");
    show("BuildMod", BuildModData{102});
    EXPECT_NE(findControl("BuildMod", "controlCenter"), nullptr);
    // The open window must drop the key by itself once the centre is at level 40, without being
    // reloaded.
    push(BuildUpgrateNotify{.buildDatas = {{101, 1, 40}}});
    EXPECT_EQ(findControl("BuildMod", "controlCenter"), nullptr);

    // An answer about slot 106 concerns another building and leaves the window open; only the one
    // for its own slot 102 closes it.
    push(BuildUpgrateRes{.result = 1, .buildData = {106, 6, 3, 900, 900}});
    EXPECT_TRUE(isOpen("BuildMod"));
    push(BuildUpgrateRes{.result = 1, .buildData = {102, 2, 20, 900, 900}});
    EXPECT_FALSE(isOpen("BuildMod"));
}

TEST_F(BuildScreens, QuickBuildFillsItsListThoughTheServerKeepsSilent) {
    silent("BuildAutoInfoReq");
    show("QuickBuildMod");
    // Long enough for the window to stop waiting for the answer and fill the list from what the
    // client already knows.
    wait(5);
    EXPECT_FALSE(isOpen("OpenEffectMod"));
    EXPECT_TRUE(sees("Lv."));

    // A late answer leaves the player on the tab that he has chosen.
    tap("tab3");
    push(BuildAutoInfoRsp{.remainTime = 600, .status = 1});
    EXPECT_TRUE(sees("剩余"));
    EXPECT_FALSE(sees("空地"));
}

TEST_F(BuildScreens, ARowOfQuickBuildTurnsFreeAsItsTimeRuns) {
    // Of 306 seconds about 304 are left at the first check and about 299 at the second, so the
    // limit for a free finish is crossed while the window stays open.
    cue("building", R"({"id": 102, "lv": 9, "leftTime": 306})");
    show("QuickBuildMod");
    wait(2);
    EXPECT_NE(findControl("QuickBuildMod", "jiaSu"), nullptr);
    wait(5);
    EXPECT_NE(findControl("QuickBuildMod", "free"), nullptr);
}

TEST_F(BuildScreens, ARowOfQuickBuildFollowsTheLegionsHelp) {
    cue("role", R"({"junTuanId": 7})");
    // 650 seconds are 10:50. The first check, some 4 seconds in, finds 10:4x. By the second about
    // 13 seconds have run, which alone would give 10:3x; 09:3x shows that the legion's help took
    // off about a minute.
    cue("building", R"({"id": 102, "lv": 9, "leftTime": 650})");
    show("QuickBuildMod");
    wait(3);
    tap("helped");
    wait(1);
    EXPECT_TRUE(sees("10分4"));
    wait(9);
    EXPECT_TRUE(sees("09分3"));
    EXPECT_NE(findControl("QuickBuildMod", "jiaSu"), nullptr);
}

}  // namespace
}  // namespace ovri
