/*
 * Colours water from its distance off a shore: depth tones, swell, a net of light and surf are
 * laid over one another from noise and scattered cells. Coast and open sea share one routine. The
 * open sea asks for it at 900 units, beyond the reach of the surf, and with patterns that repeat.
 */
#include "land/sea.h"

#include "render/noise.h"

namespace ovri::art {
namespace {

enum class Waves { ENDLESS, REPEATING };

/// The gap between the nearest and the second nearest of scattered points: 0 on the borders of their cells.
float cells(float x, float y, int period) {
    float nearest = FAR, second = FAR;
    for (int j = whole(y) - 1; j <= whole(y) + 1; j++) {
        for (int i = whole(x) - 1; i <= whole(x) + 1; i++) {
            // Twice as many rows as columns wrap, since y covers two units in a picture tile of
            // which x covers one.
            const int column = wrapped(i, period), row = wrapped(j, 2 * period);
            const float distance =
                length(i + .1f + .8f * hash(column, row, 1) - x, j + .1f + .8f * hash(column, row, 2) - y);
            // Must run before nearest changes: distances .5, .3, .4 leave nearest at .3 and second
            // at .4.
            second = std::min(second, std::max(nearest, distance));
            nearest = std::min(nearest, distance);
        }
    }
    return second - nearest;
}

Vec3 waterColour(float depth) {
    const Vec3 shallow = mix(rgb(0x8bd8c0), rgb(0x3aabb5), smooth(0, 55, depth));
    return mix(mix(shallow, rgb(0x2183a8), smooth(40, 170, depth)), rgb(0x1a6796), smooth(140, 420, depth));
}

Surface water(Point at, float offshore, Waves waves) {
    const float x = (at.x + at.y) / SEA_TILE, y = (at.x - at.y) / SEA_TILE;  // along the picture's sides
    // As 0 or 1 it turns a pattern's frequency into its period, so the two numbers in a call must
    // stay equal for the tile to close.
    const int repeats = waves == Waves::REPEATING;
    const float drift = clouds({x * 11, y * 11, 4}, 3, repeats * 11) - .5f,
                roll = clouds({x * 9, y * 9, 6}, 3, repeats * 9) - .5f;
    const float ripple = noise({x * 60, y * 60, 2}, repeats * 60), depth = offshore + drift * 50;

    const float swell = smooth(0, .6f, cells(x * 7 + roll * 2, y * 7 + drift * 2, repeats * 7));
    const float lightNet = smooth(.20f, .02f, cells(x * 14 + drift * 2.4f, y * 14 + roll * 2.4f, repeats * 14));
    const float sparkle = lightNet * (.25f + .9f * ripple) * mix(.4f, 1.1f, smooth(400, 0, depth));
    const Vec3 colour = waterColour(depth) * (.88f + .16f * roll + .22f * swell) + Vec3{.07f, .13f, .14f} * sparkle;

    // Crests lie about 29 units apart, as 2 pi / .22, and fade out by 62 offshore.
    const float breaker = smooth(.5f, .96f, std::sin(drift * 14 + 7 - offshore * .22f)) * smooth(62, 6, offshore) *
                          smooth(-.15f, .1f, roll);
    const float foam = clamp(breaker + smooth(7, 1, offshore - roll * 10));
    return {mix(colour, rgb(0xf4f8f0), foam * .85f), unit({roll * .5f, (ripple - .5f) * .3f, 1}), .4f};
}

}  // namespace

Surface coastalSea(Point at, float offshore) {
    return water(at, offshore, Waves::ENDLESS);
}

Surface OpenSea::surface(Point at) const {
    return water(at, 900, Waves::REPEATING);
}

}  // namespace ovri::art
