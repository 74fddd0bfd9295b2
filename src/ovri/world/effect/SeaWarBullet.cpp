#include "ovri/world/effect/SeaWarBullet.h"

#include "ovri/world/effect/SeaWarFire.h"

namespace ovri {

void SeaWarBullet::fire(Point from) {
    // Out of the scene a shot would not fly; they would pile up and all leave at once.
    if (inScene() || _fireObj->gunfire) put<SeaWarFire>(*this, {.fireObj = _fireObj, .x = from.x, .y = from.y})->fire();
}

void SeaWarBullet::autoFire(double delay, double interval) {
    every("autoFire", interval, {.delay = delay}, [this] { fire(); });
}

}  // namespace ovri
