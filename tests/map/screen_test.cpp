/*
 * Checks the world map as the player sees and taps it: which objects stand in the window, and what
 * the keypad, the pointer and the overview chart do. Map objects have two sources, the fixed
 * tables and the server's messages, and the tests mix both to see when an object may go. The
 * fixture logs in, mutes the answers to view requests and moves to the player's base; tests then
 * alternate goTo() or push() with a look into the scene.
 */
#include "ovri/data/Layer.h"
#include "ovri/data/worldMap.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/CityWar.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/obj/PirateBuilding.h"
#include "ovri/world/obj/WildResBuilding.h"
#include "standin/GameServer.h"
#include "tests/support/GameTest.h"
#include "tests/support/matchers.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::IsEmpty;

// A position is x times 1000 plus y, so HOME is tile 210, 240 and MINE lies one step further in x.
constexpr int HOME = 210240, MINE = 211240, PIRATES = 212239, SEA = 211239, ISLAND = 208241;

/// At the player's base on the world map. The server shows only what a test pushes.
class MapScreen : public GameTest {
protected:
    void SetUp() override { enter({640, 960}); }

    void enter(Size phone) {
        size(phone);
        login("anna");
        silent("MapViewPlayerReq");
        goTo(HOME);
    }

    static WorldManager& world() { return the<WorldManager>(); }
    static SceneManager& scene() { return the<SceneManager>(); }
    // Without a playerId the position serves as one, so that bases on different tiles belong to
    // different players; two tiles of one player would count as a move, and the older base would
    // go.
    static MapViewData base(int position, Int64 playerId = 0) {
        return {.pos = static_cast<UInt32>(position), .playerId = playerId ? playerId : position, .type = MAP_PLAYER};
    }
    static bool isBaseAt(int position) {
        const auto* object = scene().getObj<WildBuilding>(position);
        return object && object->isPlayerBase();
    }
    static Node& control(std::string_view name, LAYER on = LAYER::MAIN_LAYER) { return *layer(on).find(name); }

    void goTo(int position) {
        world().changeScene(SceneId::World, WorldUtil::numToTile(position));
        wait(0.5);
    }
    /// Whether a tap on the tile brings the ring menu.
    bool ringAt(int position) {
        goTo(position);
        tap(screenSize().centre());
        wait(0.5);
        const bool opened = isOpen("BuildCircleMod");
        close("BuildCircleMod");
        return opened;
    }
    /// The position that the go button asks for.
    int go() {
        // Empties the record of sent requests, so that at(0) below is the one the button caused.
        server().sent();
        tap("go");
        settle();
        return server().sent<MapViewPlayerReq>().at(0).pos;
    }
};

TEST_F(MapScreen, TheTablesObjectsComeAndGoWithTheWindow) {
    // Holding a reference keeps the object alive, so the equal pointer below means that the same
    // object stayed and not that a new one took its address.
    const auto mine = refTo(*scene().getObj<WildResBuilding>(MINE));
    // The mine at x 211 survives a focus at x 216 and is gone at 217. Decorations last longer: the
    // island stays at 10 tiles in y and goes at 11.
    goTo(HOME + 6000);
    EXPECT_EQ(scene().getObj(MINE), mine.get());
    goTo(HOME + 7000);
    EXPECT_FALSE(scene().getObj(MINE));
    goTo(ISLAND + 10);
    EXPECT_TRUE(scene().getObj(ISLAND, ObjectLayer::Decorations));
    goTo(ISLAND + 11);
    EXPECT_FALSE(scene().getObj(ISLAND, ObjectLayer::Decorations));
}

TEST_F(MapScreen, ABaseGoesWithItsViewOrWhenItIsWithdrawn) {
    push(MapViewPlayerRsp{{base(HOME), base(SEA), base(999999), {.pos = 210238, .playerId = 5, .type = MAP_PIRATE}}});
    push(MapViewPlayerNotify{{base(209241)}});
    EXPECT_FALSE(scene().getObj(999999) || scene().getObj(210238));
    // The new view leaves out SEA, which the last view brought, so that base goes. The base at
    // 209241 came by a notify and stays until a MAP_GONE withdraws it.
    push(MapViewPlayerRsp{{base(HOME)}});
    EXPECT_TRUE(isBaseAt(HOME) && !isBaseAt(SEA) && isBaseAt(209241));
    push(MapViewPlayerNotify{{{.pos = 209241, .type = MAP_GONE}}});
    EXPECT_FALSE(scene().getObj(209241));
}

TEST_F(MapScreen, WhoeverHasMovedLeavesNoBaseBehind) {
    constexpr Int64 NOMAD = 7;
    push(MapViewPlayerNotify{{base(SEA, NOMAD)}});
    // SEA came by a notify, so a view that leaves it out would not remove it; it goes because the
    // same player now stands elsewhere.
    push(MapViewPlayerRsp{{base(209241, NOMAD)}});
    EXPECT_TRUE(isBaseAt(209241) && !isBaseAt(SEA));
}

TEST_F(MapScreen, WhatBothTheTableAndTheServerHoldStaysUntilBothLetGo) {
    const MapViewData pirates{.pos = PIRATES, .playerId = 400101, .type = MAP_PIRATE};
    push(MapViewPlayerRsp{{pirates, base(MINE)}});
    EXPECT_TRUE(isBaseAt(MINE));
    // Both tiles are also in the table. When the empty view drops the server's pirates and the
    // base laid over the mine, the table's own objects must be there.
    push(MapViewMineNotify{{{.pos = MINE, .playerNum = 1}, {.pos = PIRATES, .playerNum = 1}}});
    push(MapViewPlayerRsp{});
    EXPECT_TRUE(scene().getObj<PirateBuilding>(PIRATES) && scene().getObj<WildResBuilding>(MINE));

    push(MapViewPlayerRsp{{pirates}});
    // Now the focus leaves the table's window, but the server still lists the pirates, so they
    // stay until the next, empty view.
    goTo(400400);
    EXPECT_TRUE(scene().getObj<PirateBuilding>(PIRATES));
    push(MapViewPlayerRsp{});
    EXPECT_FALSE(scene().getObj(PIRATES));
}

/// The same on a tall phone.
class TallMapScreen : public MapScreen {
protected:
    void SetUp() override { enter({640, 1386}); }
};

TEST_F(TallMapScreen, AllThatIsInSightStandsThereWhileAFingerDragsTheMap) {
    constexpr int AROUND = 12;
    for (int step = 0; step < 12; ++step) {
        const Point focus = scene().getFocusPoint() + Point{60, 170};
        dispatchEvent(EventName::RENDER_SCENE, {.pt = focus, .notStrength = true});
        const Rect sight{focus.x - screenSize().width / 2, focus.y - screenSize().height / 2, screenSize().width,
                         screenSize().height};
        const Tile centre = the<WorldUtil>().pixToTile(focus);
        for (int x = centre.x - AROUND; x <= centre.x + AROUND; ++x) {
            for (int y = centre.y - AROUND; y <= centre.y + AROUND; ++y) {
                const int position = WorldUtil::tileToNum({x, y});
                if (objectIdAt(position) == 0 || !sight.contains(the<WorldUtil>().numToPix(position))) continue;
                EXPECT_TRUE(scene().getObj(position)) << position;
            }
        }
    }
}

TEST_F(MapScreen, TapsOpenTheRingOfObjectsAndFreeTilesButNotOfIslands) {
    EXPECT_TRUE(ringAt(MINE));
    EXPECT_TRUE(ringAt(SEA));
    EXPECT_FALSE(ringAt(ISLAND));
}

TEST_F(MapScreen, TheServerIsToldWhenNobodyLooksAndAReloadLeavesNothingBehind) {
    push(XingJunNotify{{{.startPos = HOME, .targetPos = MINE, .remainTime = 50, .totalTime = 50}}});
    // The march gives the reload something to forget, and the record is emptied so that only
    // requests from here on are compared: 999999 when the old view is left, 400400 for the new
    // one, 999999 again on going home.
    server().sent();
    dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::World, .pos = Tile{400, 400}});
    settle();
    EXPECT_FALSE(scene().getObj(MINE));
    EXPECT_THAT(world().getWorldXingJun(), IsEmpty());
    world().changeScene(SceneId::Home);
    settle();
    EXPECT_THAT(server().sent<MapViewPlayerReq>(),
                ElementsAre(FieldsAre(999999), FieldsAre(400400), FieldsAre(999999)));
}

TEST_F(MapScreen, OnlyATroopOnItsWayOutIsSpedUpWithBombs) {
    std::vector<Int64> bombed;
    ear().addEvent(EventName::SEA_SPEED_BOMB, [&](Int64 position) { bombed.push_back(position); });
    push(TaskTroopNotify{{{.type = GameDef::TROOP_RES, .id = 1, .targetPos = MINE},
                          {.type = GameDef::TROOP_RETURN, .id = 2, .targetPos = HOME}}});
    // Troop 1 is on its way out, troop 2 is returning and troop 3 is unknown; only the first
    // yields a bombed position.
    for (const Int64 id : {1, 2, 3}) push(TaskTroopSpeedUpRsp{id});
    EXPECT_THAT(bombed, ElementsAre(MINE));
}

TEST_F(MapScreen, TheNoviceMapShowsWhatIsNotBeatenAndForgetsItsOwnerAtALogin) {
    const String enemy = world().getXSCPosInfo(GameDef::NEW_SELF_POS)->playerName;
    world().getXSCPosInfo(4009)->zhanyi_id = 0;  // the one whose stage a veteran has not won
    dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Novice, .pos = Tile{5, 7}});
    EXPECT_TRUE(isBaseAt(6007) && isBaseAt(4009) && !isBaseAt(4006));
    EXPECT_THAT(textsOf(*scene().getObj(6007)), Contains("我的基地"));
    EXPECT_FALSE(ringAt(5007));

    the<LoginManager>().backToLogin();
    wait(2);
    login("bert");
    EXPECT_EQ(world().getXSCPosInfo(GameDef::NEW_SELF_POS)->playerName, enemy);
}

TEST_F(MapScreen, TheKeypadKeepsItsNumbersInTheWorld) {
    // The cases run in order on one keypad. 700 is cut to 699; after the second Enter a 1 still
    // joins the 05, giving 51; emptied fields count as 0. The last case fills only x, so its y is
    // the 8 left by the case before.
    const std::pair<std::vector<String>, int> cases[] = {
        {{}, HOME},
        {{"7", "0", "0", "Enter", "0", "5", "Enter", "1"}, 699051},
        {{"4", "Del", "Enter", "3", "Del", "8"}, 8},
        {std::vector<String>(24, "9"), 699008},
    };
    for (const auto& [keys, position] : cases) {
        tap("coordinate");
        for (const String& key : keys) tap("key" + key);
        EXPECT_EQ(go(), position);
    }
}

TEST_F(MapScreen, ThePointerStandsOnTheEdgeTowardsTheBaseAndReadsUpright) {
    // Their icons stand at the edge.
    cue("boss");
    cue("cityWar", "1");
    cue("legionWar", R"("signUp")");
    wait(0.5);
    Node& pointer = control("distance");
    EXPECT_FALSE(pointer.visible());
    constexpr double PAST_AN_ICON = 90, PAST_THE_COORDINATES = 260;
    // Each case looks from another side of HOME at 210, 240: from 213, 243 the base lies to the
    // left, so the pointer stands at x 90, and from 207, 237 to the right, at the full width of
    // 640.
    const std::tuple<int, Point, double> cases[] = {{213243, {PAST_AN_ICON, 490}, 0},
                                                    {207237, {640, 490}, 180},
                                                    {214236, {320, 820}, 90},
                                                    {206244, {320, PAST_THE_COORDINATES}, -90}};
    for (const auto& [position, place, angle] : cases) {
        goTo(position);
        EXPECT_THAT(pointer.position(), IsAt(place.x, place.y)) << position;
        // The remainder folds whole turns away, so that 270 and -90 count as the same angle.
        EXPECT_NEAR(std::remainder(pointer.rotation() - angle, 360), 0, 1e-6) << position;
        EXPECT_EQ(labelOf(pointer, "海里")->rotation(), angle == 0 ? 0 : 180) << position;
    }
    EXPECT_THAT(textsOf(pointer), ElementsAre("11海里"));
    tap("distance");
    wait(0.5);
    EXPECT_EQ(scene().getFocusPoint(), the<WorldUtil>().numToPix(HOME));
    EXPECT_FALSE(pointer.visible() || isOpen("BuildCircleMod"));
}

TEST_F(MapScreen, TheOverviewChoosesByTapsOnTheWorldAndItsCities) {
    cue("role", R"({"junTuanId": 5})");
    silent("CityStateListReq");
    tap("smallMap");
    wait(1);
    push(CityStateListRsp{{{.cityId = 310101, .corpsId = 5}, {.cityId = 320101, .corpsId = 6}}});
    Node& chart = control("chart", LAYER::FRAME_LAYER);
    EXPECT_THAT(picturesNamed(chart, "image/wildWorld/city_icon_1_"), testing::SizeIs(1));

    drag(placeOf("310101"), placeOf("310101") + Point{-200, 0}, 0.3);
    // This pulls further back than the first drag moved, and the chart stops at 0.
    drag({20, 300}, {620, 300}, 0.3);
    EXPECT_EQ(chart.box().x, 0);
    tap(chart.toWorld({40, 680}));
    EXPECT_TRUE(sees("210, 240"));
    tap(chart.toWorld({31, 357}));
    EXPECT_TRUE(sees("10, 20"));
    drag({500, 300}, {100, 300}, 0.3);
    tap("310101");
    EXPECT_EQ(go(), 350350);
    EXPECT_FALSE(isOpen("SmallWorldMod"));
}

}  // namespace
}  // namespace ovri
