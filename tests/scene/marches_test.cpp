#include "ovri/data/UnitTables.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/world/effect/SeaWarMovie.h"
#include "ovri/world/manager/LineManager.h"
#include "ovri/world/manager/SeaWarEffectManager.h"
#include "ovri/world/obj/SeaWarMoveObj.h"
#include "ovri/world/obj/WildBuilding.h"
#include "tests/scene/MapTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;

constexpr MarchKey KEY{5, 1};
constexpr std::string_view DASH = "image/wildWorld/line", TANK = "seaWar/tank_";

class Marches : public MapTest {
protected:
    void SetUp() override {
        MapTest::SetUp();
        lines().start();
    }

    static LineManager& lines() { return the<LineManager>(); }
    static WildFleet& fleet() { return *lines().getFleet(KEY); }
    static SeaWarMovie* battle() { return the<SeaWarEffectManager>().getMovie(KEY.first, KEY.second); }
    static bool isDrawn(MarchKey key = KEY) { return lines().getLine(key) && lines().getFleet(key); }
    static auto inScene(std::string_view prefix) { return picturesNamed(scene().getObjContainer(), prefix); }

    static XingJunInfo march(UInt32 from, UInt32 to, UInt32 left = 50, UInt32 total = 50) {
        return {.teamId = KEY.second,
                .startPos = from,
                .targetPos = to,
                .type = GameDef::TROOP_PLAYER,
                .remainTime = left,
                .totalTime = total,
                .playerId = KEY.first,
                .fightUnitList = {{1, 11010001, 50}}};
    }

    void send(const XingJunInfo& info) { push(XingJunNotify{{info}}); }
    void end() { send(march(HOME, SEA, 0)); }
    void baseAt(UInt32 pos) {
        scene().addObj<WildBuilding>({God::WILD_BUILDING, pos, pixelOf(pos)}, MapViewData{.pos = pos});
    }
    /// How far the fleet is from the middle of a tile.
    static double offTile(int position) { return (fleet().position() - pixelOf(position)).length(); }
};

TEST_F(Marches, OnlyThoseWithAWayLeftOnThisMapAreDrawn) {
    const struct {
        WorldMarch march;
        SceneId map;
        bool drawn;
    } cases[] = {
        {{march(HOME, SEA, 31)}, SceneId::World, true},
        {{march(HOME, SEA, 30)}, SceneId::World, false},
        {{march(HOME, 700000)}, SceneId::World, false},
        {{march(4000000000, SEA)}, SceneId::World, false},
        {{march(4006, 6007)}, SceneId::Novice, false},
        {{march(4006, 6007, 4), 0, true}, SceneId::Novice, true},
        {{march(4006, 6007, 3), 0, true}, SceneId::Novice, false},
    };
    for (const auto& [march, map, drawn] : cases) {
        goToSea({5, 5}, map);
        lines().stop();
        lines().start();
        lines().showMarch(march);
        EXPECT_EQ(isDrawn(), drawn) << march.startPos << " " << march.remainTime;
    }
}

TEST_F(Marches, AreDrawnAlsoIfTheModelIsSetUpAfterTheMap) {
    Service& model = the<WorldManager>();
    model.dispose();
    model.start();
    send(march(HOME, SEA));
    EXPECT_TRUE(isDrawn());
}

TEST_F(Marches, NothingIsDrawnWhileTheMapIsClosed) {
    send(march(HOME, SEA));
    wait(0.2);
    lines().stop();
    send(march(HOME, SEA));
    EXPECT_FALSE(isDrawn());
    EXPECT_THAT(scene().getObjContainer().children(), IsEmpty());
}

TEST_F(Marches, AFleetGoesByTheClockAndItsFirstRecord) {
    send(march(201239, SEA, 80, 130));
    EXPECT_LT(offTile(206239), 5);
    send(march(201239, SEA, 40, 130));
    background(30);
    wait(0.1);
    EXPECT_LT(offTile(209239), 15);
    EXPECT_NEAR(lines().getLine(KEY)->getCurX(), 2236 * 0.8, 15);

    background(3600);
    wait(0.1);
    EXPECT_EQ(lines().getLine(KEY), nullptr);
    EXPECT_EQ(lines().getFleet(KEY), nullptr);
}

TEST_F(Marches, OddTimesAndPlacesEndTheWayOrHoldItAtItsStart) {
    for (const auto& odd : {march(HOME, SEA, 50, 0), march(HOME, SEA, 50, 30), march(SEA, SEA)}) {
        send(odd);
        wait(0.1);
        EXPECT_FALSE(isDrawn());
    }
    send(march(HOME, SEA, 500, 50));
    wait(1);
    EXPECT_EQ(offTile(HOME), 0);
}

TEST_F(Marches, AScriptedOneMayStandStillAndBeRemovedByWhoFollowsIt) {
    lines().showMarch({march(209239, SEA, 53, 103), now(), true, true});
    wait(5);
    EXPECT_LT(offTile(210239), 1);
    fleet().setMoveCallBack([](Point) { lines().stop(); });
    wait(0.1);
    EXPECT_FALSE(isDrawn());
}

TEST_F(Marches, TheColourTellsWhatAMarchMeansToThePlayer) {
    joinLegion(7);
    const struct {
        UInt32 from, to;
        Int64 legion;
        bool returning;
        char line;
    } cases[] = {
        {HOME, SEA, 7, false, '1'},   {SEA, HOME, 0, true, '1'},  {SEA, HOME, 8, false, '2'},
        {HOME, SEA, 8, true, '2'},    {SEA, HOME, 7, false, '3'}, {SEA, 211238, 7, false, '3'},
        {SEA, 211238, 8, false, '4'},
    };
    for (const auto& [from, to, legion, returning, line] : cases) {
        XingJunInfo info = march(from, to);
        info.junTuanId = legion;
        if (returning) info.type = GameDef::TROOP_RETURN;
        send(info);
        wait(0.1);
        EXPECT_EQ(inScene(DASH).at(0)->file(), String(DASH) + line + ".png");
        end();
    }
}

TEST_F(Marches, ALongLineHasOnlyTheDashesNearTheViewAndThoseAheadOfTheFleet) {
    send(march(1239, 690239, 9000, 9000));
    wait(0.1);
    const auto dashes = inScene(DASH);
    ASSERT_THAT(dashes, SizeIs(AllOf(Ge(5), Le(6))));
    EXPECT_LT(dashes.front()->worldBox().x, 0);
    EXPECT_GT(dashes.back()->worldBox().right(), 640);
    EXPECT_FALSE(fleet().inScene());

    scene().focusToPt(pixelOf(211300));
    wait(0.1);
    EXPECT_THAT(scene().getObjContainer().children(), IsEmpty());

    scene().focusToPt(fleet().position());
    wait(0.1);
    EXPECT_TRUE(fleet().inScene());
    EXPECT_THAT(inScene(DASH), AllOf(Not(IsEmpty()), IsSubsetOf(dashes)));
    EXPECT_NEAR(inScene(DASH).front()->worldBox().x, fleet().toWorld({}).x, 10);
}

TEST_F(Marches, AViewTakesAwayWhatItLacksButNotTheWayToTheBoss) {
    send(march(HOME, SEA));
    push(
        WorldBossTroopRsp{{{.playerId = 6, .startPos = HOME, .targetPos = 176176, .totalTime = 20, .remainTime = 20}}});
    push(MapViewPlayerRsp{.xingJunList = {march(HOME, SEA)}});
    EXPECT_TRUE(isDrawn());
    push(MapViewPlayerRsp{.xingJunList = {march(HOME, SEA, 30)}});
    EXPECT_FALSE(isDrawn());
    send(march(HOME, SEA));
    push(MapViewPlayerRsp{});
    EXPECT_FALSE(isDrawn());
    EXPECT_TRUE(isDrawn({6, 0}));
    push(WorldBossTroopNotify{});
    EXPECT_FALSE(isDrawn({6, 0}));
}

TEST_F(Marches, AShipIsHandedToTheBattleUnlessItComesInPeace) {
    baseAt(SEA);
    for (const int type : {GameDef::TROOP_GUARD, GameDef::TROOP_RETURN, GameDef::TROOP_PLAYER}) {
        end();
        XingJunInfo info = march(210239, SEA, 34, 34);
        info.type = type;
        send(info);
        wait(3);
        EXPECT_EQ(battle() != nullptr, type == GameDef::TROOP_PLAYER);
        EXPECT_EQ(fleet().getShip() == nullptr, type == GameDef::TROOP_PLAYER);
    }
    EXPECT_TRUE(waitUntil([] { return battle()->getShips().size() == 3; }));
}

TEST_F(Marches, AShipPalesOverWhatIsInItsWayAndKeepsItselfWithoutABattle) {
    send(march(210240, 212240, 40, 40));
    wait(5);  // over a mine
    EXPECT_EQ(fleet().getShip()->opacity(), 150);
    wait(4);
    EXPECT_EQ(fleet().getShip()->opacity(), OPAQUE);
    EXPECT_EQ(battle(), nullptr);
}

TEST_F(Marches, OnTheLandOfItsStartAFleetIsAnArmy) {
    send(march(LAND, SEA, 40, 40));
    wait(2);
    EXPECT_EQ(fleet().getShip(), nullptr);
    EXPECT_THAT(inScene(TANK), SizeIs(1));
    wait(2);
    EXPECT_NE(fleet().getShip(), nullptr);
    EXPECT_THAT(inScene(TANK), IsEmpty());
}

TEST_F(Marches, AnArmyThatHasLandedFightsOnUntilItsMarchEnds) {
    baseAt(LAND);
    scene().focusToPt(pixelOf(LAND));
    send(march(SEA, LAND, 40, 40));
    wait(11);
    ASSERT_TRUE(battle());
    push(MapViewPlayerRsp{.xingJunList = {march(SEA, LAND, 29, 40)}});
    EXPECT_THAT(picturesNamed(*battle(), TANK), SizeIs(1));
    end();
    EXPECT_THAT(inScene(TANK), IsEmpty());
}

}  // namespace
}  // namespace ovri
