/*
 * Plays explosions and falling paratroopers on one tile. Single hits are capped by a count that
 * each finished explosion lowers again. The barrage consists of chains in which the end of one
 * explosion starts the next, and the chains draw on one shared count. Strings of bombs and jumps
 * are not counted.
 */
#include "ovri/world/effect/BombContainer.h"

#include "engine/format.h"
#include "engine/loop.h"
#include "ovri/util/Angles.h"
#include "ovri/world/effect/BulletPool.h"
#include "ovri/world/effect/explosion.h"

namespace ovri {
namespace {

constexpr int MOST_HITS = 10;
constexpr int BOMB_SPREAD = 30, DROP_SPREAD = 60;
constexpr int SPEED_CHAINS = 3, SPEED_BOMBS = 20;
constexpr double DROP_HEIGHT = 130, DROP_TIME = 5;

}  // namespace

void BombContainer::addBomb(const SeaHit& hit) {
    if (_bombNum >= MOST_HITS) return;
    ++_bombNum;
    putExplosion(*this, {.kind = hit.type, .at = {hit.x, hit.y}, .done = [this] { --_bombNum; }});
}

void BombContainer::addRandomBomb(int count) {
    for (int bomb = 0; bomb < count; ++bomb) {
        // The starts lie 0.3 seconds apart: of five bombs the last begins after 1.2 seconds.
        putExplosion(*this, {.kind = SeaHit::VEHICLE,
                             .at = getRandomPt(BOMB_SPREAD),
                             .scale = 0.8,
                             .interval = 1.0 / 12,
                             .delay = 0.3 * bomb});
    }
}

void BombContainer::addRandomJump(const Callback& callBack, int count) {
    // With nothing to drop, callBack is not called.
    if (count <= 0) return;
    const auto spawner = put<Node>(*this);
    // All take equally long, so the last to jump is the last to land.
    spawner->onUpdate([this, &spawner = *spawner, callBack, count](double) mutable {
        // One jumps per update, and the lambda counts down its own copy: with 5, the fifth update
        // reaches 0 and takes callBack along.
        dropParatrooper(--count == 0 ? callBack : Callback());
        if (count == 0) spawner.remove();
    });
}

void BombContainer::dropParatrooper(const Callback& landed) {
    const auto trooper = the<BulletPool>().getBullet(join("#seaWar/jump_", loop().random(1, 2), ".png"));
    add(trooper);
    trooper->setPosition(getRandomPt(DROP_SPREAD, {0, DROP_HEIGHT}));
    trooper->setScale(0.6);
    // The sway has no end of its own; leave() in the other sequence removes the sprite, which also
    // returns it to the pool.
    trooper->run(forever(sequence({moveBy(0.8, {-10, 0}), moveBy(0.8, {10, 0})})));
    trooper->run(sequence({together({moveBy(DROP_TIME, {0, -DROP_HEIGHT}), scaleTo(DROP_TIME, 0.2)}), call([landed] {
                               if (landed) landed();
                           }),
                           leave()}));
}

void BombContainer::showSpeedBomb() {
    _speedCount = 0;
    for (int chain = 0; chain < SPEED_CHAINS; ++chain) continueSpeedBomb();
}

bool BombContainer::showsSpeedBomb() const {
    // False again once the twentieth has begun, though the last explosions are still playing.
    return _speedCount > 0 && _speedCount < SPEED_BOMBS;
}

void BombContainer::continueSpeedBomb() {
    if (_speedCount >= SPEED_BOMBS) return;
    ++_speedCount;
    putExplosion(*this, {.kind = loop().random(SeaHit::SOLDIER, SeaHit::VEHICLE),
                         .at = getRandomPt(BOMB_SPREAD),
                         .done = [this] { continueSpeedBomb(); }});
}

}  // namespace ovri
