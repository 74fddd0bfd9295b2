/*
 * Stages a sea battle on the world map out of two kinds of things: made-up marches handed to
 * WorldManager, which bring the lines and siege battles, and ships and planes that are plain nodes
 * under _root. start() sets everything going at once and leaves the later steps to a timeline and
 * to named timers. The marches are taken back by staging the same ones with no time left: the
 * traffic in removeAtkLines(), the attackers in removeAtkers().
 */
#include "ovri/module/guideModule/view/GuideFirstShow.h"

#include "engine/animation.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/world/effect/SeaWarEvents.h"
#include "ovri/world/effect/SeaWarMovie.h"
#include "ovri/world/effect/warship.h"
#include "ovri/world/manager/LineManager.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/manager/SeaWarEffectManager.h"

namespace ovri {
namespace {

using Ships = std::vector<Point>;

// The players that take part exist only here.
constexpr Int64 HOMEWARD = 1, OUTWARD = 2, ATTACKER = 3;
// These have to match the team ids in ATTACKS, as besiege() looks up the battles by them.
constexpr Int64 ATTACKING_TEAMS[] = {1, 2};

// The full time of a made-up march. The traffic starts with all 50 left, the attackers with 1, so
// they are nearly there.
constexpr int MARCH_TIME = 50;
constexpr double LINES_SEEN = 5, LINE_FADE = 0.5;
constexpr Tile BIRTHPLACE = WorldUtil::numToTile(GameDef::NEW_BORN),
               ISLAND = WorldUtil::numToTile(GameDef::NEW_SELF_POS);

struct Traffic {
    Int64 playerId, teamId;
    int startPos;
};
constexpr Traffic TRAFFIC[] = {{HOMEWARD, 1, 1010},  {OUTWARD, 1, 7015}, {HOMEWARD, 2, 15015}, {OUTWARD, 2, 7000},
                               {HOMEWARD, 3, 1007},  {OUTWARD, 3, 1000}, {HOMEWARD, 4, 15007}, {OUTWARD, 4, 15000},
                               {HOMEWARD, 5, 12000}, {OUTWARD, 5, 1013}};
constexpr Traffic ATTACKS[] = {{ATTACKER, 1, 6008}, {ATTACKER, 2, 6006}};

/// A place off the middle of a tile.
struct Mark {
    Tile tile;
    Point offset;

    Point pixel() const { return the<WorldUtil>().tileToPix(tile) + offset; }
};

// The first `bigShips` places of the formation get big hulls, the rest small ones. The places are
// offsets from the group's own point, which moves from start to goal.
struct Fleet {
    int bigShips;
    Ships formation;
    double heading;
    Mark start, goal;
    double seconds;
};

const Fleet OWN_FLEETS[] = {
    {1,
     {{0, 0}, {-50, 70}, {50, 70}, {-50, -70}, {50, -70}},
     -90,
     {BIRTHPLACE, {0, -100}},
     {BIRTHPLACE, {0, -1000}},
     30},
    {1,
     {{0, 0}, {15, 50}, {30, 100}, {-70, -15}, {-130, -30}},
     -30,
     {BIRTHPLACE, {300, -150}},
     {ISLAND, {-120, 60}},
     7},
};
const Fleet ENEMY_FLEETS[] = {
    {1, {{0, 0}, {-50, -20}}, -90, {{4, 10}}, {{5, 9}}, 11},
    {2, {{0, 0}, {-70, -15}}, 150, {{8, 7}}, {{7, 7}}, 5},
    {0, {{0, 0}}, 150, {{8, 7}, {-100, -50}}, {{7, 7}, {-100, -50}}, 7},
};

// The formation gives places on the ground, where the shadows are drawn; the planes fly above
// them.
struct Flight {
    const char* plane;
    int scaleX;
    std::vector<Point> formation;
    Tile start, goal;
    double seconds;
};
const Flight BOMBERS{
    "map/moveWeapon/plane_1.png", 1, {{0, 0}, {-180, 25}, {-25, 107}, {-355, -25}, {35, 205}}, BIRTHPLACE, {14, 7}, 7};
const Flight FIGHTERS{"map/moveWeapon/battle_plane_2.png", -1, {{0, 0}, {-180, 25}, {15, -110}}, {7, 5}, {6, 10}, 3};

enum class Side { Own, Enemy };

void addFlag(Node& ship, Side side) {
    const bool own = side == Side::Own;
    put<Picture>(ship, {.file = own ? "image/guide/copter_arrow.png" : "image/guide/enemy_arrow.png",
                        .scale = own ? 0.6 : 1,
                        .x = ship.width() / 2,
                        .y = ship.height() / 2 + 20});
}

void createShips(Node& root, const Fleet& fleet, Side side) {
    const Point start = fleet.start.pixel();
    const auto group = put<Node>(root, {.x = start.x, .y = start.y});
    for (int number = 0; const Point at : fleet.formation) {
        const Hull hull = number++ < fleet.bigShips ? Hull::Big : Hull::Small;
        const auto ship = putWarship(*group, {hull, fleet.heading, at});
        // Ships further down the screen are drawn in front: a place with y -70 gets z 70, one with
        // y 70 gets -70.
        ship->setZ(-at.y);
        addFlag(*ship, side);
    }
    // The group stays at its goal, unlike the planes, which leave at the end of their flight.
    group->run(moveTo(fleet.seconds, fleet.goal.pixel()));
}

void createPlanes(Node& root, const Flight& flight) {
    constexpr double ALTITUDE = 150, SCALE = 0.5, SHADOW_OPACITY = 100;
    const auto& map = the<WorldUtil>();
    const Point start = map.tileToPix(flight.start);
    const auto group = put<Node>(root, {.x = start.x, .y = start.y, .z = 100});
    for (const Point at : flight.formation) {
        const auto plane = put<Picture>(group, {.file = flight.plane, .x = at.x, .y = at.y + ALTITUDE, .z = -at.y});
        // The shadow is the same picture in black at the formation's place, 150 below the plane.
        // Its z of -1000 puts it under the planes of the group.
        const auto shadow = put<Picture>(group, {.file = flight.plane, .x = at.x, .y = at.y, .z = -1000});
        shadow->setColour(BLACK);
        shadow->setOpacity(SHADOW_OPACITY);
        for (const auto& sprite : {plane, shadow}) sprite->setScale(flight.scaleX * SCALE, SCALE);
    }
    group->run(sequence({moveTo(flight.seconds, map.tileToPix(flight.goal)), leave()}));
}

void createBurnedShip(Node& root) {
    const Point at = Mark{{7, 8}, {100, 100}}.pixel();
    const auto wreck = put<Picture>(root, {.file = "#seaWar/ship_big_13.png", .x = at.x, .y = at.y});
    // The fire is a child of the wreck, so its place is the middle of the wreck's own picture and
    // not a point of the map.
    const Point middle = wreck->size().centre();
    playFrames(put<Picture>(wreck, {.scale = 0.5, .x = middle.x, .y = middle.y, .anchor = BOTTOM_CENTER}),
               "guide_fire3", {.interval = 0.125, .loop = true});
}

/// From the birthplace to the island.
void moveScene(Node& root) {
    const Point start = the<WorldUtil>().tileToPix({3, 6}), way = the<WorldUtil>().tileToPix(ISLAND) - start;
    // The scale is read on each step, so a change of zoom during the 4 seconds is followed.
    // notStrength holds until the fraction reaches 1, so the last step is rendered without it.
    root.run(tween(4, [=](double fraction) {
        auto& scene = the<SceneManager>();
        scene.renderScene({.pt = (start + way * fraction) * scene.getScale(), .notStrength = fraction < 1});
    }));
}

/// Without time left, they leave the map.
void createFakeAttacker(std::span<const Traffic> fleets, int remainTime) {
    // Used both to stage marches and to take them away: player and team name the march, so a later
    // call with the same table and a time of 0 ends those of the earlier one.
    std::vector<WorldMarch> marches;
    for (const Traffic& fleet : fleets) {
        WorldMarch& march = marches.emplace_back();
        march.playerId = fleet.playerId;
        march.teamId = fleet.teamId;
        march.startPos = fleet.startPos;
        march.targetPos = GameDef::NEW_SELF_POS;
        march.remainTime = remainTime;
        march.totalTime = MARCH_TIME;
        // The homeward player's fleets are staged as returning troops, the others as troops under
        // way.
        march.type = fleet.playerId == HOMEWARD ? GameDef::TROOP_RETURN : GameDef::TROOP_PLAYER;
        march.hangMuLv = 1;
        march.isFake = true;
        march.delayTime = 10;
    }
    the<WorldManager>().stageMarches(marches);
}

void besiege() {
    createFakeAttacker(ATTACKS, 1);
    auto& battles = the<SeaWarEffectManager>();
    // The marches have to be staged before this call, and the battles looked up after it. A team
    // without a battle is passed over.
    battles.checkXingJun();
    for (const Int64 team : ATTACKING_TEAMS) {
        SeaWarMovie* battle = battles.getMovie(ATTACKER, team);
        if (!battle) continue;
        for (const auto& ship : battle->getShips()) addFlag(*ship, Side::Enemy);
        // Shifts the second team's battle a little to the lower left of its own place.
        if (team == 2) battle->setPosition(battle->position() + Point{-30, -15});
    }
}

}  // namespace

GuideFirstShow::GuideFirstShow() : _root(put<Node>(the<SceneManager>().getObjContainer(), {.z = 1})) {
    // The map makes its objects only near the view, but the siege needs the island from the first moment.
    dispatchEvent(EventName::SHOW_EXTERNAL_OBJ, the<WorldUtil>().tileToPix({5, 6}));
}

// `callBack` comes after 5 + 0.5 = 5.5 seconds, before the fighters at 6 and the bombs at 6.75.
// This object has to live on after it for these to be seen.
void GuideFirstShow::start(Callback callBack) {
    createSelfIsland();
    createFakeAttacker(TRAFFIC, MARCH_TIME);
    besiege();

    // The enemy ships get a node of their own, so that removeAtkers() can clear them and leave the
    // player's fleets alone.
    _besiegers = put<Node>(_root);
    for (const Fleet& fleet : OWN_FLEETS) createShips(*_root, fleet, Side::Own);
    for (const Fleet& fleet : ENEMY_FLEETS) createShips(*_besiegers, fleet, Side::Enemy);
    createPlanes(*_root, BOMBERS);
    createBurnedShip(*_root);
    moveScene(*_root);
    the<WorldManager>().preLoadMap();

    // The fighters reach the island after a quarter of their way.
    constexpr double FIGHTERS_COME = 6;
    // The timeline runs on _root and needs it for as long as steps are due. The bombs fall at 6 +
    // 3 / 4 = 6.75 seconds.
    Timeline(*_root)
        .at(2,
            [] {
                dispatchEvent(EventName::SHOW_EXTERNAL_OBJ, the<WorldUtil>().tileToPix({5, 6}));
            })
        .at(FIGHTERS_COME, [this] { createPlanes(*_root, FIGHTERS); })
        .at(FIGHTERS_COME + FIGHTERS.seconds / 4,
            [] { dispatchEvent(EventName::SEA_RANDOM_WAR_BOMB, {.pos = GameDef::NEW_SELF_POS, .count = 5}); });
    after("removeAtkLines", LINES_SEEN, [this, callBack] { removeAtkLines(callBack); });
}

void GuideFirstShow::createSelfIsland() {
    const Point at = the<WorldUtil>().tileToPix(BIRTHPLACE);
    // This hangs on the scene's container and not on _root, so dispose() has to remove it by
    // itself.
    _controlCenter = put<Node>(the<SceneManager>().getObjContainer(), {.x = at.x, .y = at.y});
    _controlCenter->setScale(1.5);
    put<Picture>(_controlCenter, {.file = "map/building/island_401.png"});
    put<Picture>(_controlCenter, {.file = "map/building/island_10.png"});
}

void GuideFirstShow::removeAtkLines(const Callback& done) {
    for (const Traffic& fleet : TRAFFIC) {
        // A march may have no line at this moment; it is then passed over, and its march still
        // ends with the others below.
        if (auto* line = the<LineManager>().getLine({fleet.playerId, fleet.teamId})) line->disapear([] {});
    }
    // By the clock and not by their reports: a line may go before it has faded.
    after("linesGone", LINE_FADE, [done] {
        createFakeAttacker(TRAFFIC, 0);
        done();
    });
}

void GuideFirstShow::removeAtkers() {
    // Called before start(), this finds no besiegers yet, hence the check. The empty node stays
    // under _root until dispose().
    createFakeAttacker(ATTACKS, 0);
    if (_besiegers) _besiegers->removeChildren();
}

void GuideFirstShow::dispose() {
    _root->dispose();
    // Empty if start() was never called, as createSelfIsland() makes it.
    if (_controlCenter) _controlCenter->dispose();
    Owner::dispose();
}

}  // namespace ovri
