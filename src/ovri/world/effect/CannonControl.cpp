/*
 * Chains explosions at random points round the centre: the end of one calls start() again with the
 * same radius and centre.
 */
#include "ovri/world/effect/CannonControl.h"

#include "engine/loop.h"
#include "ovri/util/Angles.h"
#include "ovri/world/effect/explosion.h"

namespace ovri {

void CannonControl::start(int radius, Point centre) {
    putExplosion(*this, {.kind = loop().random(SeaHit::SOLDIER, SeaHit::TANK),
                         .at = getRandomPt(radius, centre),
                         .done = [=, this] { start(radius, centre); }});
}

}  // namespace ovri
