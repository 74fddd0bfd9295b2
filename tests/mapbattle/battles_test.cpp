/*
 * Checks the battles drawn on the world map: when an attack becomes one, which side it takes, and
 * that its ships, bombs, countdown and pooled bullets are gone when it ends. The fixture mutes the
 * server and places a base on a free tile, because a battle needs an object at its target. Tests
 * then feed marches, pirate lists or boss states, let time pass with wait() and ask by player and
 * team which fights are running. A march's battle starts from its time left, but outlasts zero
 * until a message or a new view ends it.
 */
#include "ovri/manager/WorldManager.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "ovri/world/effect/BombContainer.h"
#include "ovri/world/effect/BulletPool.h"
#include "ovri/world/effect/SeaWarMovie.h"
#include "ovri/world/manager/LineManager.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/manager/SeaWarEffectManager.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using enum SeaWarUtil::Side;
using namespace testing;

constexpr Int64 PLAYER = 77;
constexpr UInt32 TANK = 11010001;
constexpr int TO_UPPER_RIGHT = 3, TO_LOWER_LEFT = -3;  // added to a position

class MapBattles : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        for (const char* request : {"MapViewPlayerReq", "WorldBossTroopReq"}) silent(request);
    }

    /// Looks at a base on the first free tile of that kind.
    void lookAtBase(bool onLand = false) {
        const WorldManager& world = the<WorldManager>();
        // The loop header does the whole search: from 350010 it climbs in y until the kind of
        // ground fits and nothing stands there.
        for (target = 350010; world.isLand(target) != onLand || world.isPosOccupied(target);) ++target;
        lookAt(target);
        push(MapViewPlayerRsp{.mapViewDataList = {base()}});
    }

    void lookAt(int pos) {
        the<WorldManager>().changeScene(SceneId::World, WorldUtil::numToTile(pos));
        wait(2);
    }

    MapViewData base() const {
        return {.pos = static_cast<UInt32>(target), .playerId = 5, .type = GameDef::TROOP_PLAYER};
    }

    XingJunInfo march(Int64 team, UInt32 seconds, int from = TO_UPPER_RIGHT,
                      UInt16 type = GameDef::TROOP_PLAYER) const {
        return {.teamId = team,
                .startPos = static_cast<UInt32>(target + from),
                .targetPos = static_cast<UInt32>(target),
                .type = type,
                .remainTime = seconds,
                .totalTime = 60,
                .playerId = PLAYER,
                .fightUnitList = {{1, TANK, 150}}};
    }
    void send(std::vector<XingJunInfo> marches) { push(XingJunNotify{std::move(marches)}); }

    PirateInfo pirate(std::initializer_list<Int64> teams, UInt32 hpSpeed = 1) const {
        PirateInfo info{.pos = static_cast<UInt32>(target), .hpSpeed = hpSpeed};
        for (const Int64 team : teams)
            info.attackerInfoList.push_back({.playerId = PLAYER, .teamId = team, .pos = info.pos + 3});
        return info;
    }

    static SceneManager& scene() { return the<SceneManager>(); }
    static SeaWarEffectManager& battles() { return the<SeaWarEffectManager>(); }
    static SeaWarMovie* battle(Int64 team) { return battles().getMovie(PLAYER, team); }
    // Teams come out in ascending order and only up to 19, so tests must use team numbers below
    // 20.
    static std::vector<Int64> fighting() {
        std::vector<Int64> teams;
        for (Int64 team = 1; team < 20; ++team) {
            if (battle(team)) teams.push_back(team);
        }
        return teams;
    }
    static std::size_t count(std::string_view picture) {
        return picturesNamed(scene().getObjContainer(), picture).size();
    }
    template <class T>
    static auto countOf() {
        return std::ranges::count_if(scene().getObjContainer().children(),
                                     [](const Ref<Node>& node) { return dynamic_cast<T*>(node.get()) != nullptr; });
    }
    static void expectNothingLeft() {
        EXPECT_EQ(countOf<SeaWarMovie>() + countOf<BombContainer>(), 0);
        EXPECT_FALSE(scene().getObjContainer().find("countdown"));
        EXPECT_EQ(count("seaWar/") + count("map/moveWeapon/"), 0);
        // Bullets are lent from a pool, so one not handed back would show here even when nothing
        // is left on the map.
        EXPECT_EQ(the<BulletPool>().lentCount(), 0);
    }

    int target = 0;
};

TEST_F(MapBattles, AnAttackIsABattleForItsLastHalfMinuteAndLeavesNothingBehind) {
    lookAtBase();
    send({march(1, 29), march(2, 29, 2, GameDef::TROOP_GATHER), march(3, 29, 2, GameDef::TROOP_GUARD),
          march(4, 29, 2, GameDef::TROOP_RETURN), march(5, 29, 2, GameDef::TROOP_WORLD_BOSS)});
    wait(1);
    ASSERT_THAT(fighting(), ElementsAre(1));
    EXPECT_THAT(battle(1)->getShips(), SizeIs(3));
    EXPECT_TRUE(sees("00分28秒"));
    EXPECT_THAT(sounds(), Contains(HasSubstr("battlefield")));

    // The time runs out after 28 of these seconds. The battle goes on at zero, since it waits for
    // the server's message.
    wait(45);  // the server is late
    ASSERT_THAT(fighting(), ElementsAre(1));
    EXPECT_TRUE(sees("00分00秒"));
    EXPECT_THAT(count("unit/13040001"), AnyOf(0, 4));  // two helicopters and their shadows, at most once
    send({march(1, 0)});
    expectNothingLeft();
    dispatchEvent(EventName::SEA_RANDOM_WAR_JUMP, {.pos = target, .count = 5});
    wait(11);
    expectNothingLeft();
}

TEST_F(MapBattles, FourAttackersTakeTheSidesNearestToThemAndTheFifthWaits) {
    lookAtBase();
    send({march(1, 20), march(2, 20), march(3, 20), march(4, 20), march(5, 20)});
    wait(1);
    ASSERT_THAT(fighting(), ElementsAre(1, 2, 3, 4));
    for (Int64 team = 0; const auto side : {UpperRight, LowerRight, UpperLeft, LowerLeft}) {
        EXPECT_EQ(battle(++team)->getIndex(), side);
    }
    // March 3 held UpperLeft. Its end leaves one bomb container and frees the side, which the
    // waiting march 5 takes within the second.
    send({march(3, 0)});
    EXPECT_EQ(countOf<BombContainer>(), 1);
    wait(1);
    ASSERT_THAT(fighting(), ElementsAre(1, 2, 4, 5));
    EXPECT_EQ(battle(5)->getIndex(), UpperLeft);
}

TEST_F(MapBattles, AFleetThatArrivesSailsRoundToItsSideAndBecomesTheFormation) {
    lookAtBase();
    // March 2 starts with 40 seconds. After 6 it has 34 left and is already a battle, but still
    // one ship sailing round; after 12 it has 28 left and stands as three ships.
    send({march(1, 29), march(2, 40)});
    wait(6);
    ASSERT_THAT(fighting(), ElementsAre(1, 2));
    EXPECT_THAT(battle(2)->getShips(), IsEmpty());
    EXPECT_THAT(picturesNamed(*battle(2), "seaWar/ship_"), SizeIs(1));
    wait(6);
    EXPECT_THAT(picturesNamed(*battle(2), "seaWar/ship_"), SizeIs(3));
    EXPECT_EQ(battle(2)->getShips().at(0)->position(), (Point{100, -50}));
}

TEST_F(MapBattles, OnLandTheArmyFightsWithoutShipsOrAircraft) {
    lookAtBase(true);
    send({march(1, 25, TO_LOWER_LEFT)});
    wait(12);
    EXPECT_EQ(count("seaWar/tank_2"), 2);
    EXPECT_EQ(count("seaWar/ship_") + count("map/moveWeapon/") + count("unit/"), 0);
    send({march(1, 0)});
    expectNothingLeft();
}

TEST_F(MapBattles, ABattleGoesWithItsTargetAndWithTheMapAndComesBackWithThem) {
    lookAtBase();
    send({march(1, 29), march(2, 29)});
    wait(2);
    // Removing the target ends both battles though their marches still run. The view that brings
    // back the base and the marches starts them again.
    scene().removeObj(target);
    wait(2);
    expectNothingLeft();

    push(MapViewPlayerRsp{.mapViewDataList = {base()}, .xingJunList = {march(1, 25), march(2, 25)}});
    wait(5);
    EXPECT_THAT(fighting(), ElementsAre(1, 2));
    the<WorldManager>().changeScene(SceneId::Home);
    wait(2);
    EXPECT_EQ(countOf<SeaWarMovie>() + countOf<BombContainer>(), 0);
    EXPECT_EQ(the<BulletPool>().lentCount(), 0);
}

TEST_F(MapBattles, ABattleEndsWhenItsMarchIsFoundOnAnotherWay) {
    lookAtBase();
    // It shares player and team with the battle but runs from target + 40 to target + 50. Neither
    // replacement reports an end; the battle must go because its march has changed.
    XingJunInfo elsewhere = march(1, 60, 40);
    elsewhere.targetPos += 50;
    for (const XingJunInfo& found : {march(1, 20, 3, GameDef::TROOP_RETURN), elsewhere}) {
        send({march(1, 29)});
        wait(2);
        ASSERT_THAT(fighting(), ElementsAre(1));
        push(MapViewPlayerRsp{.mapViewDataList = {base()}, .xingJunList = {found}});
        wait(1);
        expectNothingLeft();
    }
}

TEST_F(MapBattles, AFleetThatHasTurnedRoundSailsHomeAndAttacksNobody) {
    lookAtBase();
    send({march(1, 45)});
    wait(1);
    XingJunInfo home = march(1, 60, TO_UPPER_RIGHT, GameDef::TROOP_RETURN);
    // Swapped ends make the march run from the target back to target + 3; after 20 of its 60
    // seconds the fleet must be on that way, at target + 2.
    std::swap(home.startPos, home.targetPos);
    send({home});
    wait(20);
    const WildFleet* fleet = the<LineManager>().getFleet({PLAYER, 1});
    ASSERT_TRUE(fleet);
    EXPECT_EQ(the<WorldUtil>().pixToTile(fleet->position()), WorldUtil::numToTile(target + 2));
    EXPECT_THAT(fighting(), IsEmpty());
}

TEST_F(MapBattles, AMarchMayEndAtAnyMomentOfItsArrival) {
    for (const bool onLand : {false, true}) {
        lookAtBase(onLand);
        // From 36 seconds the march is cut off with 35.9, 34, 32 and 27 left, which reaches from
        // the fleet under sail to the standing formation.
        for (const double seconds : {0.1, 2.0, 4.0, 9.0}) {
            send({march(1, 36)});
            wait(seconds);
            send({march(1, 0)});
            wait(0.1);
            expectNothingLeft();
        }
    }
}

TEST_F(MapBattles, AnHourOfSleepLeavesNothingOfTheMarchesThatEndedMeanwhile) {
    lookAtBase();
    send({march(1, 29), march(2, 36), march(3, 59)});
    wait(5);
    background(3600);
    wait(1);
    // March 3 had 54 seconds left when the sleep began, so it was not fighting and must not start
    // on waking. Marches 1 and 2 may still be drawn until the new view, which lists no marches,
    // clears them.
    EXPECT_THAT(fighting(), Not(Contains(3)));
    push(MapViewPlayerRsp{.mapViewDataList = {base()}});
    expectNothingLeft();
}

TEST_F(MapBattles, ThePiratesConquerorsKeepTheArmyThatMarchesHome) {
    lookAtBase(true);
    push(MapPirateInfoNotify{{pirate({1})}});
    XingJunInfo home = march(1, 60, 3, GameDef::TROOP_RETURN);
    std::swap(home.startPos, home.targetPos);
    send({home});
    // The empty list ends the fight of team 1 but must not take the army away, since the same team
    // is by now a march on its way home.
    push(MapPirateInfoNotify{});
    wait(0.5);
    EXPECT_THAT(fighting(), IsEmpty());
    EXPECT_EQ(count("seaWar/tank_"), 2);
}

TEST_F(MapBattles, AMarchOfTheTutorialFightsForThreeSecondsUnlessItIsPaused) {
    lookAtBase();
    std::vector<WorldMarch> staged{{march(1, 5)}, {march(2, 2)}};
    // The chain also pauses the second march, which therefore does not fight even with 2 seconds
    // left. The first reaches its last 3 seconds after 2, between the two waits.
    staged[0].isFake = staged[1].isFake = staged[1].pause = true;
    staged[0].delayTime = 10;
    the<WorldManager>().setWorldXingJun(staged, WorldManager::Marches::All);
    wait(1.9);
    EXPECT_THAT(fighting(), IsEmpty());
    wait(1.2);
    ASSERT_THAT(fighting(), ElementsAre(1));
    EXPECT_GT((battle(1)->getShips().at(2)->position() - Point{100, 50}).length(), 100);  // still sailing in

    const auto flying = Contains(AnyOf(HasSubstr("moveWeapon"), HasSubstr("unit/")));
    // The battle began about 2 seconds in, and its delayTime of 10 keeps aircraft away until about
    // 12: none at 11.1 seconds, some at 13.6.
    wait(8);
    EXPECT_THAT(picturesOf(scene().getObjContainer()), Not(flying));
    wait(2.5);
    EXPECT_THAT(picturesOf(scene().getObjContainer()), flying);
}

TEST_F(MapBattles, PiratesAreFoughtByThoseWhomTheLastMessageLists) {
    lookAtBase();
    const std::pair<std::vector<PirateInfo>, std::vector<Int64>> steps[] = {{{pirate({1, 2})}, {1, 2}},
                                                                            {{pirate({2, 3})}, {2, 3}},
                                                                            {{pirate({2, 3}, 0)}, {}},
                                                                            {{pirate({4})}, {4}},
                                                                            {{}, {}}};
    for (const auto& [pirates, teams] : steps) {
        // Each message replaces the whole list and works at once, without a wait: 1 leaves and 3
        // joins while 2 fights on. With an hpSpeed of 0 the listed attackers do not fight.
        push(MapPirateInfoNotify{pirates});
        EXPECT_EQ(fighting(), teams);
    }
    expectNothingLeft();
}

TEST_F(MapBattles, ASpeedUpShowsItsBarrageOnlyWhereSomethingStands) {
    lookAtBase();
    dispatchEvent(EventName::SEA_SPEED_BOMB, 999999);
    EXPECT_EQ(countOf<BombContainer>(), 0);
    dispatchEvent(EventName::SEA_SPEED_BOMB, target);
    wait(0.2);
    EXPECT_EQ(count("effect/"), 3);
    wait(8);
    EXPECT_EQ(count("effect/"), 0);

    send({march(1, 20)});
    wait(1);
    ASSERT_THAT(fighting(), ElementsAre(1));
    dispatchEvent(EventName::SEA_SPEED_BOMB, target);
    // The barrage is not part of the battle: the end of the march clears the fight, but the three
    // effects still play.
    send({march(1, 0)});  // it arrives at once
    EXPECT_THAT(fighting(), IsEmpty());
    wait(0.2);
    EXPECT_EQ(count("effect/"), 3);
}

TEST_F(MapBattles, TheBossIsAttackedFromAllSidesWhileHisFightIsOpen) {
    lookAt(GameDef::WORLD_BOSS_POS);
    EXPECT_EQ(countOf<SeaWarMovie>(), 0);
    for (const bool toldByState : {true, false}) {
        push(WorldBossMapInfoNotify{.actState = 2});
        EXPECT_EQ(countOf<SeaWarMovie>(), 8);
        wait(3);
        // The fight closes in two ways, by a new state or by the event, and both must clear all
        // eight battles.
        toldByState ? push(WorldBossMapInfoNotify{.actState = 1}) : dispatchEvent(EventName::WORLD_BOSS_OVER);
        expectNothingLeft();
    }
}

}  // namespace
}  // namespace ovri
