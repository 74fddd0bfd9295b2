/*
 * Keeps a fixed number of shells going: each one that lands launches the next, until _isStop is
 * set. Two ships make six shells, but each launch picks its ship at random, so three a ship is
 * only the average.
 */
#include "ovri/world/effect/BulletControl.h"

#include "engine/loop.h"
#include "ovri/util/Angles.h"
#include "ovri/world/effect/explosion.h"

namespace ovri {
namespace {

constexpr std::size_t SHELLS_OF_A_SHIP = 3;
/// By the kind of their hit. Of the third, only the hit is seen.
constexpr const char* SHELLS[] = {"#seaWar/sea_long_bullet.png", "#seaWar/sea_small_bullet.png", ""};

}  // namespace

void BulletControl::start() {
    // Without fire points nothing is launched, so launch() never picks from an empty list.
    for (std::size_t shell = 0; shell < SHELLS_OF_A_SHIP * _firePoints.size(); ++shell) launch();
}

void BulletControl::launch() {
    const int kind = loop().random(1, std::size(SHELLS));
    const Point from = _firePoints[loop().random(0, static_cast<int>(_firePoints.size()) - 1)];
    const Point to = getRandomPt(_radius);
    putShell(*this, {.file = SHELLS[kind - 1],
                     .from = from,
                     .hit = {.pos = _pos, .type = kind, .x = to.x, .y = to.y},
                     .delay = 1.0 * loop().random(0, 1),
                     .landed = [this] {
                         if (!_isStop) launch();
                     }});
}

}  // namespace ovri
