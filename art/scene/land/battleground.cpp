#include "land/battleground.h"

#include "render/noise.h"

namespace ovri::art {
namespace {

float patches(Point at, float frequency, float layer, int octaves = 3) {
    return clouds({at.x * frequency, at.y * frequency, layer}, octaves);
}

Surface tilted(Surface surface, float x, float y) {
    surface.normal = unit(surface.normal + Vec3{x, y, 0});
    return surface;
}

float brightness(Vec3 colour) {
    return dot(colour, {.3f, .59f, .11f});
}

/// Rows of a crop; every other field is ripe.
Surface ploughed(Surface surface, Point at, const Area& field, bool ripe) {
    const float grit = patches(at, .3f, 4, 2), inside = smooth(1, -3, field.distance(at) + (grit - .5f) * 7);
    const float phase = (ripe ? at.x : at.y) * .95f, row = smooth(-.4f, .6f, std::sin(phase) + (grit - .5f) * 1.6f);
    const Vec3 crop = ripe ? mix(rgb(0x9c7c3a), rgb(0xcfb05a), row) : mix(rgb(0x6a5236), rgb(0x62823a), row);
    surface.colour = mix(surface.colour, crop * (.75f + .5f * patches(at, .04f, 7)), inside);
    return surface;
}

}  // namespace

Surface shelled(Surface surface, Point offset, float radius, Vec3 earth) {
    const float distance = length(offset.x, offset.y);
    if (distance > radius * 3) return surface;
    const Point way{offset.x / (distance + .01f), offset.y / (distance + .01f)};
    const float grit = patches(offset, .4f, radius), out = distance / radius + (grit - .5f) * .45f;
    const float rays = clouds({way.x * 4, way.y * 4, radius}, 2);
    const Vec3 thrown = mix(earth * .42f, earth * 1.15f, smooth(.1f, 1, out)) * (.6f + .8f * grit);
    surface.colour = mix(surface.colour, earth * .35f, smooth(1.2f + rays * 2.2f, .9f, out) * (.35f + grit * .8f));
    surface.colour = mix(surface.colour, thrown, smooth(1.35f, 1.05f, out));
    const float slope =
        .75f * smooth(0, .7f, out) * smooth(1, .85f, out) - .6f * smooth(.9f, 1.05f, out) * smooth(1.5f, 1.1f, out);
    return tilted(surface, -way.x * slope, -way.y * slope);
}

Vec3 Battleground::earth() const {
    constexpr uint32_t BY_CLIMATE[] = {0x7d6748, 0x9a7c54, 0x77716e};
    return rgb(BY_CLIMATE[static_cast<int>(_climate)]);
}

Surface Battleground::surface(Point at) const {
    Surface surface = _land.surface(at);
    const bool water = surface.gloss > 0, winter = _climate == Climate::WINTER;
    if (water) {
        const float light = brightness(surface.colour);
        if (winter) surface.colour = mix(Vec3{.3f, .55f, .8f} * light * .8f, all(light), smooth(.4f, .75f, light));
        return surface;
    }
    if (winter) surface.colour = Vec3{.88f, 1, 1.2f} * brightness(surface.colour);  // snow on the beach too
    surface = rutted(drifted(surface, at), at);
    for (bool ripe = false; const Area& field : _scars.fields) {
        ripe = !ripe;
        if (field.distance(at) < 8) surface = ploughed(surface, at, field, ripe);
    }
    for (const auto& [middle, radius] : _scars.holes)
        surface = shelled(surface, {at.x - middle.x, at.y - middle.y}, radius, earth());
    return surface;
}

/// Swells of the ground, and the wind's ripples on sand and snow.
Surface Battleground::drifted(Surface surface, Point at) const {
    const float swell = patches(at, .011f, 12, 2);
    const float steepness = _climate == Climate::TROPICAL ? 18 : 26;
    surface = tilted(surface, (swell - patches({at.x + 1, at.y}, .011f, 12, 2)) * steepness,
                     (swell - patches({at.x, at.y + 1}, .011f, 12, 2)) * steepness);
    if (_climate == Climate::TROPICAL) return surface;
    const float ripple = std::sin(at.y * .8f + at.x * .3f + patches(at, .03f, 3) * 26);
    return tilted(surface, 0, ripple * smooth(.42f, .62f, swell) * (_climate == Climate::DESERT ? .24f : .1f));
}

Surface Battleground::rutted(Surface surface, Point at) const {
    constexpr float GAUGE = 17;
    if (_climate == Climate::TROPICAL) {  // withered, so that green units stand out
        const float fromLanes = std::max(_scars.lanes.front() - at.x, at.x - _scars.lanes.back());
        const float withered = smooth(110, -10, fromLanes + (patches(at, .025f, 14, 4) - .5f) * 190);
        const Vec3 straw = Vec3{1.36f, .98f, .45f} * (brightness(surface.colour) * .8f + .07f);
        surface.colour = mix(surface.colour, straw, withered * .82f);
    }
    for (const float lane : _scars.lanes) {
        if (std::fabs(at.x - lane) > 70) continue;
        const float aside = at.x - lane + (noise({at.y * .005f, lane, 1}) - .5f) * 60;
        const float worn = smooth(.25f, .6f, clouds({at.x * .02f, at.y * .008f, lane}));
        const float off = std::fabs(aside) - GAUGE, grit = patches(at, .25f, 5, 2);
        const float trodden = smooth(20, 2, std::fabs(off) + (grit - .5f) * 26) * worn;
        const float print = smooth(5.5f, 3.5f, std::fabs(off)) * worn;
        surface.colour = mix(surface.colour, earth() * (1.3f + .8f * grit), trodden * .6f);
        surface.colour = mix(surface.colour, earth() * (.85f + .3f * std::sin(at.y * 1.5f)), print * .6f);
        surface = tilted(surface, print * off * (aside > 0 ? -.08f : .08f), 0);
    }
    return surface;
}

}  // namespace ovri::art
