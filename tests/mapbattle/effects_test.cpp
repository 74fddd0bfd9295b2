/*
 * Plays the battle effects of the map in a running scene, lets time pass with wait and step, and
 * checks which pictures then hang below one target node, where they stand and when they come. Guns
 * borrow their sprites from the shared BulletPool, so several tests also check that nothing stays
 * lent once a gun or an army is done. Where an effect announces a hit or a drop as an event, the
 * test listens and counts it, or passes it on to another effect. The waits sit close around the
 * expected moments, so a new duration in an effect needs new numbers here.
 */
#include "ovri/net/Proto/ArmyRecords.h"
#include "ovri/world/effect/BattlePlaneMovie.h"
#include "ovri/world/effect/BombContainer.h"
#include "ovri/world/effect/BulletControl.h"
#include "ovri/world/effect/BulletPool.h"
#include "ovri/world/effect/CopterMovie.h"
#include "ovri/world/effect/JumpMovie.h"
#include "ovri/world/effect/SeaWarBullet.h"
#include "ovri/world/effect/SeaWarFire.h"
#include "ovri/world/effect/SeaWarLandArmy.h"
#include "ovri/world/effect/ShipMovie.h"
#include "ovri/world/effect/WeaponControl.h"
#include "ovri/world/effect/guns.h"
#include "tests/support/SceneTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using SeaWarUtil::Side;
using namespace testing;

constexpr UInt32 TANK = 11010001, HEAVY_TANK = 11020001, SOLDIER = 12010001, HELICOPTER = 13010001, LAUNCHER = 14010001;
// Left without its ending: the pool files the same picture under its full name, with .png.
constexpr auto SHELL = "fight/bullet/fly_bullet";

/// The pieces of a battle, around a target at the origin of the screen.
class BattleEffects : public SceneTest {
protected:
    void SetUp() override {
        boot();
        _target = put<Node>(layer(0));
    }
    // A test fails here if the log mentions anything missing, even when its own checks held. The
    // log is taken first, so nothing that the teardown itself may write counts.
    void TearDown() override {
        EXPECT_THAT(takeLog(), Not(Contains(HasSubstr("missing"))));
        SceneTest::TearDown();
    }

    Node& target() { return *_target.lock(); }
    std::size_t count(std::string_view picture) { return picturesNamed(target(), picture).size(); }

    // Searches the whole tree and not only the children, in the order of forTree. The pointers are
    // bare, so use them before time moves on and a figure may go.
    template <class T>
    std::vector<T*> all() {
        std::vector<T*> found;
        target().forTree([&](Node& node) {
            if (auto* wanted = dynamic_cast<T*>(&node)) found.push_back(wanted);
        });
        return found;
    }

    /// Where the shells in the air will have got to when they are last seen.
    std::vector<Point> watchShellsLand() {
        std::vector<Point> last;
        // An empty list keeps the loop going, so it first waits for a shell to appear and then
        // runs until none is left, within 60 frames for both. Positions are noted before each
        // step, so the result comes from the last frame that had a shell. Two shells are both in
        // it only if they vanish in the same step.
        for (int frame = 0; frame < 60 && (last.empty() || count(SHELL) > 0); ++frame) {
            last.clear();
            for (const Picture* shell : picturesNamed(target(), SHELL)) last.push_back(shell->worldBox().centre());
            step();
        }
        return last;
    }

private:
    // Does not keep the node alive, so target() may be called only while the layer still holds it.
    Weak<Node> _target;
};

TEST_F(BattleEffects, AShellBendsByItsControlPointAndPointsAlongItsWay) {
    struct Case {
        Point target;
        std::variant<double, Point> bend;
        Point halfway;
    };
    // The expected points give the control point a weight of three quarters at half time: with
    // (100, 100) on the way to (200, 0), y is 0.75 * 100 = 75. A plain number sets the control
    // point aside from the middle of the way, so 40 gives 30. On the way to (200, 100), 20 moves
    // it by (20, -40), square to the way, and three quarters of that turn (100, 50) into (115,
    // 20).
    for (const auto& [to, bend, halfway] : {Case{{200, 100}, 0.0, {100, 50}},
                                            {{200, 0}, 40.0, {100, 30}},
                                            {{0, 200}, 40.0, {30, 100}},
                                            {{200, 100}, 20.0, {115, 20}},
                                            {{200, 0}, Point{100, 100}, {100, 75}}}) {
        FireObj shot{.shell = guns::lightShell()};
        shot.shell->time = 10;
        shot.shell->targetPt = to;
        shot.shell->bezierSide = bend;
        const auto gun = put<SeaWarBullet>(target(), {.fireObj = shot});
        gun->fire();
        const Picture& shell = *picturesNamed(gun, SHELL).at(0);
        EXPECT_EQ(shell.opacity(), 0);
        gun->getFireObj().shell->targetPt = {};  // too late for this one
        wait(5);
        EXPECT_LT((shell.position() - halfway).length(), 2);
        EXPECT_EQ(shell.opacity(), OPAQUE);
        // The angle counts from the y axis, hence x first: (0, 200) gives 0 degrees and (200, 0)
        // gives 90. Halfway, these curves run parallel to the straight line to the target, so the
        // bend does not matter.
        EXPECT_NEAR(shell.rotation(), std::atan2(to.x, to.y) * 180 / std::numbers::pi, 3);
        gun->dispose();
    }
}

TEST_F(BattleEffects, EveryShotEndsAndItsSpritesAreUsedAgain) {
    FireObj bursting = guns::missile(1), burstingElsewhere = bursting;
    bursting.burst = {.frames = "effect/car_atk_hurt", .anchor = BOTTOM_LEFT};
    burstingElsewhere.burst = {.frames = "effect/car_atk_hurt", .container = refTo(target())};
    // The guns fire one after another, and each must have given back its sprites before the next
    // borrows.
    for (const FireObj& shot : {FireObj{.flash = guns::cannonFlash(0)}, guns::rocket(0), bursting, burstingElsewhere}) {
        const auto gun = put<SeaWarBullet>(target(), {.fireObj = shot});
        gun->fire();
        wait(0.58);
        EXPECT_EQ(count("effect/car_atk_hurt"), shot.burst ? 1 : 0);
        wait(1.5);
        EXPECT_THAT(gun->children(), IsEmpty());
        EXPECT_EQ(the<BulletPool>().lentCount(), 0);
    }
    // Four shots in turn may not need more than two sprites, so those given back must be lent
    // again. The BOTTOM_LEFT anchor of one burst must not stay on its sprite for the next
    // borrower.
    EXPECT_LE(the<BulletPool>().getAll().at("empty").size(), 2);
    for (const auto& sprite : the<BulletPool>().getAll().at("empty")) EXPECT_EQ(sprite->anchor(), CENTER);
}

TEST_F(BattleEffects, AGunThatGoesWithShellsInTheAirGivesThemBackFitForUse) {
    for (int round = 0; round < 2; ++round) {
        const auto gun = put<SeaWarBullet>(target(), {.fireObj = guns::missile(1)});
        gun->autoFire(0, 0.1);
        // Shots leave at 0, 0.1, 0.2, 0.3 and 0.4 seconds, which makes five in the air.
        wait(0.45);
        EXPECT_EQ(count(SHELL), 5);
        gun->dispose();
        EXPECT_EQ(the<BulletPool>().lentCount(), 0);
        // Long enough for the shells to have landed: a flight that outlived its gun would upset
        // the count now.
        wait(1);
        EXPECT_EQ(the<BulletPool>().lentCount(), 0);
    }
    // Still five after two rounds: the second used the sprites of the first, and none was given
    // back twice.
    EXPECT_EQ(the<BulletPool>().getAll().at("fight/bullet/fly_bullet.png").size(), 5);
}

TEST_F(BattleEffects, ShipsSailInOnceAndFireFromTheirPlaces) {
    const auto movie = put<ShipMovie>(target(), {.slot = {Side::UpperRight}, .needRun = true});
    movie->show();
    // A second call while the ships sail in must not bring three more.
    movie->show();
    EXPECT_EQ(count("seaWar/ship_"), 3);
    wait(1.9);
    EXPECT_THAT(all<SeaWarFire>(), IsEmpty());
    wait(0.3);
    EXPECT_THAT(all<SeaWarFire>(), SizeIs(1));
    wait(0.4);
    EXPECT_THAT(all<SeaWarFire>(), SizeIs(2));

    // The second ship lies 25 from the first, 17.7 on either axis, and the third lies 35 from it,
    // 31.7 and 14.8.
    const Point places[] = {{100, 50}, {82.3, 32.3}, {131.7, 64.8}};
    for (int ship = 0; ship < 3; ++ship) EXPECT_LT((movie->getShips()[ship]->position() - places[ship]).length(), 0.1);
}

TEST_F(BattleEffects, HelicoptersHitTheTargetFromEverySide) {
    for (const Side side : {Side::LowerRight, Side::LowerLeft, Side::UpperLeft, Side::UpperRight}) {
        const auto movie = put<CopterMovie>(target(), {.slot = {side}});
        movie->show();
        wait(2.9);
        EXPECT_EQ(count(SHELL), 0);
        EXPECT_THAT(watchShellsLand(), AllOf(SizeIs(2), Each(Property(&Point::length, Lt(50)))));
        movie->dispose();
    }
}

TEST_F(BattleEffects, BombersReleaseOnceInEachRun) {
    std::vector<double> releases;
    hear(EventName::SEA_RANDOM_WAR_BOMB, [&](const SeaBurst& burst) {
        EXPECT_EQ(std::pair(burst.pos, burst.count), std::pair(7008, 5));
        releases.push_back(now());
    });
    const auto movie = put<BattlePlaneMovie>(target(), {.pos = 7008});
    const double start = now();
    movie->show();
    wait(10);
    EXPECT_THAT(picturesOf(movie), IsEmpty());
    // Ten seconds after the start, so a release at 11 means one second into this run, against 5.5
    // in the full one.
    movie->show(AircraftMovie::From::Air);
    wait(3);
    EXPECT_THAT(releases, ElementsAre(DoubleNear(start + 5.5, 0.2), DoubleNear(start + 11, 0.2)));
}

TEST_F(BattleEffects, ParatroopersBringOneTankButNoneToABattleThatIsOver) {
    BombContainer& bombs = *put<BombContainer>(target());
    // The movie only asks for a drop. The test hands the request on to the container, which keeps
    // the jumpers even when the movie that asked is gone.
    hear(EventName::SEA_RANDOM_WAR_JUMP, [&](const SeaDrop& drop) { bombs.addRandomJump(drop.callBack, drop.count); });
    const auto lasting = put<JumpMovie>(target()), ending = put<JumpMovie>(target());
    lasting->show();
    ending->show();
    wait(8.8);
    EXPECT_EQ(count("seaWar/jump_"), 10);
    EXPECT_EQ(count("seaWar/tank1"), 0);
    // Goes while its jumpers are still in the air. They land as usual, but its callback must then
    // bring no tank.
    ending->dispose();
    wait(1);
    EXPECT_EQ(count("seaWar/jump_"), 0);
    EXPECT_THAT(picturesNamed(ending, "seaWar/tank1"), IsEmpty());
    EXPECT_EQ(count("seaWar/tank1"), 1);

    lasting->show();
    wait(10);
    EXPECT_EQ(count("seaWar/tank1"), 1);
}

TEST_F(BattleEffects, ATileShowsTenHitsAtOnceAndTwentyForASpeedUp) {
    const auto bombs = put<BombContainer>(target());
    for (int round = 0; round < 2; ++round) {
        // Fourteen bombs, with types below zero among them, for ten places. The second round shows
        // that the places are free again after a second.
        for (int type = -2; type < 12; ++type) bombs->addBomb({.type = type});
        EXPECT_THAT(bombs->children(), SizeIs(10));
        wait(1);
    }

    std::set<Ref<Node>> seen;
    // The set counts different nodes, so one that served for two hits would count once. The hits
    // must overlap, since a moment without any ends the loop early.
    for (bombs->showSpeedBomb(); !bombs->children().empty() && seen.size() < 30; step()) {
        EXPECT_LE(bombs->children().size(), 3);
        seen.insert(bombs->children().begin(), bombs->children().end());
    }
    EXPECT_THAT(seen, SizeIs(20));
}

TEST_F(BattleEffects, AnArmyMarchesInRowsByKindAndRunsToItsPlacesToFire) {
    // Only three figures come of this: two for the 120 tanks of both kinds, which share a picture,
    // and one for the launcher, listed first but marching behind. The unknown 99 and the soldiers
    // with amount 0 bring none.
    const WeaponUnit units[] = {{1, LAUNCHER, 1}, {2, TANK, 60}, {3, HEAVY_TANK, 60}, {4, 99, 500}, {5, SOLDIER, 0}};
    const auto fleet = put<Node>(target(), {.x = 200, .y = 100});
    const auto army = make<SeaWarLandArmy>();
    army->setContainer(*fleet);
    army->createWeapons(units, 180);
    EXPECT_THAT(picturesOf(fleet), ElementsAre("seaWar/tank_3.png", "seaWar/tank_3.png"));
    wait(0.6);
    EXPECT_THAT(picturesOf(fleet), SizeIs(3));

    const auto places = [this] {
        std::vector<Point> rounded;
        for (const auto* figure : all<SeaWarMoveObj>())
            rounded.push_back({std::round(figure->x()), std::round(figure->y())});
        return rounded;
    };
    // The figures change their parent but not their place on the screen: (0, 20), (0, -20) and
    // (60, 0) in the fleet, each plus its (200, 100).
    army->setContainer(target());
    EXPECT_THAT(places(), UnorderedElementsAre(Point{200, 120}, Point{200, 80}, Point{260, 100}));
    army->startMoveToTarget(Side::UpperRight);
    wait(10);
    // The firing places form a line, each (45, -23) from the one before.
    EXPECT_THAT(places(), ElementsAre(Point{87, 77}, Point{132, 54}, Point{177, 31}));
    EXPECT_EQ(count("seaWar/tank_4"), 2);
    EXPECT_EQ(count("seaWar/car_4"), 1);

    army->dispose();
    EXPECT_THAT(all<SeaWarMoveObj>(), IsEmpty());
    EXPECT_EQ(the<BulletPool>().lentCount(), 0);
}

TEST_F(BattleEffects, EachKindOpensFireInItsOwnTimeAndHitsTheTarget) {
    const auto army = make<SeaWarLandArmy>();
    army->setContainer(target());
    for (const auto& [id, seconds] : {std::pair{HELICOPTER, 1.0}, {TANK, 1.5}, {LAUNCHER, 2.5}}) {
        // Creating an army again must clear the one before, or the soldiers of earlier rounds
        // would add to the single soldier's bullet counted below.
        army->createWeapons(std::array{WeaponUnit{1, id, 1}, WeaponUnit{2, SOLDIER, 1}}, Side::LowerRight);
        wait(seconds - 0.1);
        EXPECT_EQ(count("effect/soldier_bullet"), 1);
        EXPECT_EQ(count(SHELL), 0);
        wait(0.2);
        EXPECT_EQ(count(SHELL), 1);
        EXPECT_THAT(watchShellsLand(), ElementsAre(Property(&Point::length, Lt(45)))) << id;
    }
    army->dispose();
}

TEST_F(BattleEffects, ShellfireAndALandingReportTheirHitsUntilTheyCease) {
    int hits = 0, bursts = 0;
    // Counts only hits within 50 of the target; the 0.01 allows for rounding.
    hear(EventName::SEA_WAR_BOMB, [&](const SeaHit& hit) { hits += std::hypot(hit.x, hit.y) <= 50.01; });
    hear(EventName::SEA_RANDOM_WAR_BOMB, [&] { ++bursts; });
    const auto ships = put<BulletControl>(target(), {.firePoints = {{100, 50}, {120, 60}}});
    ships->start();
    // Ceasing at once does not call back what start has set going: two fire points still make six
    // hits.
    ships->ceaseFire();
    wait(3);
    EXPECT_EQ(std::exchange(hits, 0), 6);

    const auto landing = put<WeaponControl>(
        target(), {.slot = {Side::UpperLeft},
                   .units = {{1, TANK, 1}, {2, SOLDIER, 1}, {3, 99, 1}, {4, HELICOPTER, 1}, {6, LAUNCHER, 1}}});
    landing->start();
    landing->ceaseFire();
    wait(12);
    EXPECT_EQ(bursts, 1);
    // One each for tank, helicopter and launcher, the kinds that fire shells. Any more would mean
    // that the ships had not ceased.
    EXPECT_EQ(hits, 3);
    EXPECT_EQ(count("seaWar/soldier2_stand"), 1);
}

}  // namespace
}  // namespace ovri
