/*
 * Plays an endless glint at a fixed depth far below ordinary objects.
 */
#include "ovri/world/obj/SeaGlitter.h"

#include "engine/animation.h"

namespace ovri {

SeaGlitter::SeaGlitter(Point at, int number) {
    constexpr double INTERVAL = 0.1, STAGGER = 0.3;
    constexpr int PHASES = 5;
    setPosition(at);
    // Number 7 is mirrored and starts after 0.6 (7 % 5 * 0.3); number 12 shares that delay, but is
    // not mirrored.
    playFrames(put<Picture>(*this, {.flipX = number % 2 == 1}), "building/sea_glitter",
               {.interval = INTERVAL, .loop = true, .delay = number % PHASES * STAGGER});
}

double SeaGlitter::getLayerIndex() const {
    constexpr double UNDER_ALL = -999999;
    return UNDER_ALL;
}

}  // namespace ovri
