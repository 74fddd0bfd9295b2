/*
 * Turns each step of the battle into pictures. show() first matches the actors to the living
 * units, so that shots and hits find the right one, then starts new missiles, shows the hits and
 * at last moves the missiles. Actors and missiles hold on to their units and shots, which is how
 * the scene still knows what became of them after the battle has dropped them. The ground is added
 * first and takes touches, then the content with ships, missiles and smoke, and last the effects.
 */
#include "ovri/module/smallGameModule/CampScene.h"

#include <algorithm>

#include "engine/animation.h"
#include "engine/loop.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/module/common/FightHpEffect.h"
#include "ovri/util/Angles.h"
#include "ovri/util/findBy.h"
#include "ovri/world/effect/BulletPool.h"

namespace ovri {
namespace {

using Kind = CampUnit::Kind;

constexpr double FRAME = 1.0 / 15, SLOW_FRAME = 0.1;
constexpr double SCROLL_SPEED = 3;  // a frame
constexpr double UNDER_SHIPS = -1;

constexpr Point WHALES[] = {{170, 150}, {470, 150}, {180, 300}, {380, 350}, {520, 420}};
constexpr double WHALE_TIME = 2, WHALE_RATE = 0.1;

constexpr int SALVAGE_SOUND = 3068;
constexpr Int64 MOST_ITEMS = 12;  // that fly at once

constexpr double SHOT_JOLT = 5, HIT_JOLT = 9;
constexpr double GUN_LENGTH = 36;
constexpr Point MUZZLE_TO_MIDDLE{0, 42};  // of the flash's picture
constexpr Point NUMBER_DROP{0, 80};       // keeps it out of the bars above the field

/// How the shots of each kind of unit end.
struct Impact {
    std::string_view frames;
    Point shift;
    int sound = 0;
};

// The three are static because a reference to one is returned. An impact without a sound keeps 0,
// which showHit() leaves silent.
const Impact& impactOf(Kind shooter) {
    static constexpr Impact COMMANDER{"effect/tank_atk_hurt_2", {0, 30}, 3085}, ADJUTANT{"effect/adjutant_atk_hurt"},
        MONSTER{"effect/fly_atk_hurt", {}, 3084};
    return shooter == Kind::Commander ? COMMANDER : shooter == Kind::Adjutant ? ADJUTANT : MONSTER;
}

/// The bursts on a sinking ship.
struct Burst {
    double time;
    std::string_view frames;
    Point at;
};
constexpr std::string_view BLAST = "effect/Monster_die", FIREBALL = "effect/atk_comm_dead";
constexpr Burst SINKING[] = {{0, BLAST, {0, 5}},          {0, BLAST, {0, 25}},          {0, FIREBALL, {150, -10}},
                             {0.1, FIREBALL, {-50, -15}}, {0.1, FIREBALL, {100, -30}},  {0.1, BLAST, {100, -30}},
                             {0.2, BLAST, {-100, -20}},   {0.2, FIREBALL, {-150, -25}}, {0.2, FIREBALL, {150, -10}},
                             {0.4, FIREBALL, {-150, 0}},  {0.4, FIREBALL, {150, 0}}};
constexpr double DRIFT_TIME = 2.7, DRIFT = -400;

/// Clockwise from straight up, as nodes are turned.
double bearing(Point way) {
    return 90 - getAngleOrRadian({}, way);
}

Point anywhereLeft() {
    return {1.0 * loop().random(-150, 0), 1.0 * loop().random(-50, 50)};
}

// The way and its control points are relative to the start. Both control points are the same one,
// somewhere to the left, so each flight swings out differently.
Action flight(Point way) {
    const Point control = anywhereLeft();
    return curveBy(loop().random(80, 150) / 100.0, control, control, way);
}

// Gives the picture back so that callers can scale or turn it; it removes itself after the last
// frame.
Ref<Picture> playOnce(Node& parent, std::string_view frames, Point at, double interval) {
    const auto picture = put<Picture>(parent, {.x = at.x, .y = at.y});
    playFrames(picture, frames, {.interval = interval, .removeAtEnd = true});
    return picture;
}

}  // namespace

CampScene::CampScene(const Options& options) {
    const Size screen = screenSize();
    _ground = put<Node>(*this, {.width = screen.width, .height = screen.height});
    _ground->onTouch([touched = options.touched](const Touch& touch) {
        if (touch.phase == Phase::Began) touched();
        return true;
    });
    for (int tile = 0; tile < 2; ++tile) {
        const auto sea = put<Picture>(_ground, {.file = "image/commanderList/smallGame/sea.png"});
        sea->setScale(1, screen.height / std::max(sea->height(), 1.0));
        sea->setPosition({sea->width() * (tile + 0.5), screen.height / 2});
        _sea.push_back(sea);
    }
    _content = put<Node>(*this);
    _effects = put<Node>(*this, {.width = screen.width, .height = screen.height});
    // Random first waits keep the whales from coming up all at once.
    for (std::size_t whale = 0; whale < std::size(WHALES); ++whale)
        _whaleTimers.push_back(loop().randomFraction() * WHALE_TIME);
}

void CampScene::show(const CampBattle& battle, const CampBattle::Step& step) {
    scroll();
    followUnits(battle);
    for (const auto& shot : step.fired) launch(shot);
    for (const auto& hit : step.hits) showHit(hit);
    followMissiles();
    if (!battle.isDecided()) letWhalesSwim();
}

void CampScene::scroll() {
    for (const auto& sea : _sea) sea->setX(sea->x() - SCROLL_SPEED);
    const auto first = _sea.front();
    // A centre beyond minus half the width means that the tile has just left the screen. With
    // tiles 960 wide, the first gets to -483 while the other stands at 477, and is put at 1437,
    // edge to edge.
    if (first->x() >= -first->width() / 2) return;
    first->setX(_sea.back()->x() + first->width());
    std::ranges::rotate(_sea, _sea.begin() + 1);
}

void CampScene::followUnits(const CampBattle& battle) {
    const auto units = battle.units();
    // The dead leave battle.units() in the very step of the hit, so they are taken off here before
    // showHit() runs.
    std::erase_if(_actors, [&](const Ref<CampActor>& actor) {
        if (std::ranges::any_of(units, [&](const auto& unit) { return unit.get() == &actor->unit(); })) return false;
        takeOff(*actor);
        return true;
    });
    for (const auto& unit : units) {
        if (!actorOf(*unit)) _actors.push_back(put<CampActor>(_content, {.unit = unit}));
    }
    for (const auto& actor : _actors) actor->follow();
}

void CampScene::takeOff(CampActor& actor) {
    const CampUnit& unit = actor.unit();
    // A unit that is gone but still alive was cleared from the field, and disappears without a
    // blast.
    if (!unit.isAlive() && unit.kind() == Kind::Monster) return sink(actor);
    if (!unit.isAlive()) playOnce(*_effects, BLAST, actor.position(), FRAME)->setScale(1.5);
    actor.remove();
}

// The wreck carries ship and bursts together. The ship leaves it after half a second, while the
// wreck drifts on with the bursts until 2.7 seconds are over.
void CampScene::sink(CampActor& actor) {
    const auto wreck = put<Node>(_effects, {.x = actor.position().x, .y = actor.position().y});
    actor.moveKeepingPlace(*wreck);
    actor.run(sequence({wait(SINKING_TIME), leave()}));
    wreck->run(sequence({moveBy(DRIFT_TIME, {DRIFT, 0}), leave()}));
    for (const Burst& burst : SINKING) {
        playFrames(put<Picture>(wreck, {.x = burst.at.x, .y = burst.at.y, .z = 1}), burst.frames,
                   {.interval = FRAME, .delay = burst.time, .removeAtEnd = true});
    }
}

CampActor* CampScene::actorOf(const CampUnit& unit) const {
    const auto* actor = findBy(
        _actors, [](const auto& each) { return &each->unit(); }, &unit);
    return actor ? actor->get() : nullptr;
}

void CampScene::launch(const Ref<CampShot>& shot) {
    const CampUnit& shooter = shot->shooter();
    const bool isOwn = shooter.kind() == Kind::Commander;
    if (auto* actor = actorOf(shooter)) actor->recoil({0, isOwn ? -SHOT_JOLT : SHOT_JOLT});
    // Shots already move in the step in which they are fired, so one may be over before it is ever
    // drawn.
    if (shot->isOver()) return;
    const auto face = put<Picture>(
        _content, {.file = isOwn ? "image/commanderList/fly_bullet.png" : "image/commanderList/tank_bullet_double.png",
                   .x = shot->position().x,
                   .y = shot->position().y});
    _missiles.push_back({shot, face});
    if (!isOwn) return;
    const auto jet = put<Picture>(face, {.x = face->width() / 2, .z = -1});
    playFrames(jet, "effect/fly_tail_smoke", {.interval = SLOW_FRAME, .loop = true});
    playOnce(*_effects, "effect/atk_tube_yan_1", shooter.position() + MUZZLE_TO_MIDDLE, SLOW_FRAME)
        ->setRotation(bearing(shot->target().position() - shooter.position()) - 30);
}

// Runs after launch(), so a new missile is turned its way and leaves smoke in its first step.
void CampScene::followMissiles() {
    std::erase_if(_missiles, [](const Missile& missile) {
        if (missile.shot->isOver()) missile.face->remove();
        return missile.shot->isOver();
    });
    for (const auto& [shot, face] : _missiles) {
        face->setPosition(shot->position());
        face->setRotation(bearing(shot->way()));
        putSmoke("#seaWar/smoke_tail.png", shot->position());
        if (shot->shooter().kind() == Kind::Commander) putSmoke("#seaWar/smoke_tail_2.png", shot->position());
    }
}

void CampScene::putSmoke(std::string_view puff, Point at) {
    const auto smoke = the<BulletPool>().getBullet(puff);
    smoke->setPosition(at);
    smoke->setScale(2);
    _content->add(smoke, UNDER_SHIPS);
    smoke->run(sequence({fadeOut(0.5), leave()}));
}

void CampScene::showHit(const CampBattle::Hit& hit) {
    const CampUnit& target = hit.shot->target();
    const Impact& impact = impactOf(hit.shot->shooter().kind());
    playOnce(*_effects, impact.frames, target.position() + impact.shift, FRAME)->setScale(1.5);
    if (impact.sound) playAudio(impact.sound);
    if (hit.damage > 0 && target.kind() != Kind::Commander)
        FightHpEffect::showHollyTips(*_effects, target.position() - NUMBER_DROP, FightHpEffect::NORMAL, -hit.damage);
    // No actor is left if this hit killed the target: sink() or the blast shows that instead.
    if (auto* actor = actorOf(target)) {
        actor->flash();
        actor->recoil({0, target.kind() == Kind::Commander ? -HIT_JOLT : HIT_JOLT});
    }
}

// Call it only once the battle has an adjutant. The beam stands with its foot at him and is
// stretched to the distance: a picture 100 high reaches a monster 300 away at a scale of 3.
void CampScene::showAssist(const CampBattle& battle) {
    auto* gunner = actorOf(*battle.adjutant());
    if (!gunner || battle.monsters().empty()) return;
    const Point from = gunner->position(), way = battle.monsters().back()->position() - from;
    const auto beam = put<Picture>(
        _content, {.file = "image/commanderList/adjutant_tile.png", .x = from.x, .y = from.y, .anchor = BOTTOM_CENTER});
    beam->setScale(1, way.length() / std::max(beam->height(), 1.0));
    beam->setRotation(bearing(way));
    playFrames(beam, "effect/flyHurt_effect", {.interval = FRAME, .removeAtEnd = true});
    gunner->recoil(way * (-HIT_JOLT / way.length()));
    playOnce(*_effects, "effect/fly_penhuo", from + way * (GUN_LENGTH / way.length()), FRAME)
        ->setRotation(bearing(way));
}

void CampScene::showBalls(Point from, Point icon) {
    for (int ball = 0; ball < 3; ++ball) {
        const auto sprite =
            put<Picture>(_effects, {.file = "image/commanderList/bollPic.png", .x = from.x, .y = from.y});
        sprite->setOpacity(0);
        sprite->run(sequence({flight(icon - from).eased(easeIn(1.5)), scaleTo(0.15, 1), scaleTo(0.15, 1.5),
                              call([] { playAudio(SALVAGE_SOUND); }), leave()}));
        // Two sequences run on each ball. All three start to fly at once but show up 0.2 seconds
        // apart, and the last has popped to full size after 0.55 seconds, before the shortest
        // flight of 0.8 seconds ends and the first sequence scales it again.
        sprite->run(sequence({wait(0.2 * ball), fadeIn(0), scaleTo(0.05, 0.5), scaleTo(0.05, 1.5), scaleTo(0.05, 1)}));
    }
}

// A count of zero or less shows nothing, a large one no more than MOST_ITEMS.
void CampScene::showItems(Int64 count, Point icon) {
    const double height = screenSize().height;
    const Point from{480, height - height * 550 / 960 + 140};
    for (Int64 item = 0; item < std::min(count, MOST_ITEMS); ++item) {
        put<Picture>(_effects, {.file = "icon/items/24000023.png", .x = from.x, .y = from.y})
            ->run(sequence({flight(icon - from), leave()}));
    }
}

void CampScene::letWhalesSwim() {
    for (std::size_t whale = 0; whale < std::size(WHALES); ++whale) {
        _whaleTimers[whale] -= CAMP_STEP;
        // The wait counts simulated seconds: 2 run out at the 27th step, and from then on each
        // step has a chance of one in ten.
        if (_whaleTimers[whale] >= 0 || loop().randomFraction() >= WHALE_RATE) continue;
        playOnce(*_content, "effect/whale_effect", WHALES[whale], SLOW_FRAME)->setZ(UNDER_SHIPS);
        _whaleTimers[whale] = WHALE_TIME;
    }
}

}  // namespace ovri
