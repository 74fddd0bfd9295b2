/*
 * Works out the colour, normal and gloss of one point on a part. For each call, paint makes a
 * short-lived Painter, whose constructor first chooses two coordinates on the face and a weathered
 * base colour; surface() then lays the pattern over them. Ribs alone bend the normal, the other
 * patterns change just the colour. Grain comes from the place in the world, so equal parts weather
 * differently, while joints and rows follow the part's own space. The Painter holds references to
 * the material and the spot and must not outlive them.
 */
#include "render/material.h"

#include "render/noise.h"

namespace ovri::art {
namespace {

/// 1 within `width` of a whole number, else 0.
float seam(float value, float width) {
    // Both sides of the whole number count, so a joint is twice `width` across: with .1, both 2.95
    // and 3.05 lie in it.
    return fract(value) < width || fract(value) > 1 - width;
}

/// Lays a material's pattern over one spot.
class Painter {
public:
    Painter(const Material& material, const Spot& spot) : _material(material), _spot(spot), _size(material.size) {
        const Vec3 facing = abs(spot.normal), at = spot.local;
        // The signs are gone, so a face that looks down counts as a top as well.
        _top = facing.z > facing.x && facing.z > facing.y;
        _end = facing.x > facing.y;
        _u = _top || !_end ? at.x : at.y;
        _v = _top ? at.y : at.z;
        // Arc length keeps a wound pattern at its true size: a quarter turn at radius 10 is 15.7
        // units. The rain streaks below read _u, so this has to come before them.
        if (spot.radius > 0 && !_top) _u = std::atan2(at.y, at.x) * spot.radius;
        _grain = clouds(spot.world * .13f) - .5f;
        const float fine = noise(spot.world * .9f) - .5f;
        const float rainStreak = _top ? 0 : smooth(.5f, .85f, noise({_u * .45f, _v * .05f, 3}));
        _base = material.colour * (1 + .4f * _grain + .14f * fine) * (1 - .3f * material.dirt * rainStreak);
    }

    Surface surface() const {
        if (_material.pattern == Pattern::RIBS) return ribs();
        return {colour(), _spot.normal, _material.gloss};
    }

private:
    Vec3 colour() const {
        switch (_material.pattern) {
            case Pattern::PANELS: return squares(.35f);
            case Pattern::SLABS: return squares(.5f);
            case Pattern::BRICKS: return bricks();
            case Pattern::TILES: return tiles();
            case Pattern::PLANKS: return planks();
            case Pattern::CAMO: return camouflage();
            case Pattern::HAZARD: return fract((_u + _v) / _size) > .5f ? _material.second : _base;
            case Pattern::STONE: return _base * (.55f + .95f * clouds(_spot.world * (1 / _size), 4));
            case Pattern::LEAVES: return leaves();
            case Pattern::GLASS: return glass();
            case Pattern::TRACK: return _base * (fract(_u / _size) < .35f ? .35f : 1.2f);
            case Pattern::BURNT: return burnt();
            default: return _base;
        }
    }

    Vec3 squares(float gap) const {
        const float u = _u / _size, v = _v / _size, joint = std::max(seam(u, gap / _size), seam(v, gap / _size));
        return _base * (.9f + .18f * hash(whole(u), whole(v), 3)) * (1 - .4f * joint);
    }

    Vec3 bricks() const {
        const float course = _size / 2;
        const int row = whole(_v / course);
        // Odd courses shift by half a brick. The low bit is 1 for odd negative rows too, so the
        // bond carries on below 0. At a size of 10 a course is 5 high, and _v = 7 falls in row 1.
        const float along = _u / _size + (row & 1) * .5f;
        const float mortar = std::max(seam(along, .4f / _size), seam(_v / course, .35f / course));
        return mix(_base * (.8f + .4f * hash(whole(along), row, 5)), _material.colour * .55f + Vec3{.06f, .055f, .05f},
                   mortar);
    }

    /// Corrugated sheet; on round parts the ribs run around.
    Surface ribs() const {
        const bool round = _spot.radius > 0;
        const float phase = 2 * PI / _size * (round ? _v : _u), bend = std::sin(phase) * .5f;
        const Vec3 across = round ? Vec3{0, 0, 1} : _end && !_top ? Vec3{0, 1, 0} : Vec3{1, 0, 0};
        // Cosine shades where sine bends, so a rib is lightest on its crest, where the normal
        // stays straight. One hashed tone covers a phase of 8 * PI, which is four ribs.
        const float shade = (.93f + .14f * std::cos(phase)) * (.92f + .16f * hash(whole(phase / (8 * PI)), 1));
        return {_base * shade, unit(_spot.normal + across * bend), _material.gloss};
    }

    /// Rows along the eaves.
    Vec3 tiles() const {
        const Vec3 at = _spot.local;
        // Counted outwards from the middle of the part, so the rows on both slopes of a roof start
        // at the ridge.
        const float down = std::fabs(_end ? at.x : at.y) / _size;
        const int row = whole(down);
        const float along = (_end ? at.y : at.x) / (_size * .8f) + (row & 1) * .5f;
        return _base * (.72f + .45f * fract(down)) * (.85f + .3f * hash(whole(along), row, 9)) *
               (1 - .25f * seam(along, .08f));
    }

    Vec3 planks() const {
        const int row = whole(_v / _size);
        // Rows are three steps apart in the noise, so neighbouring planks don't share their fibre.
        const float fibre = .9f + .2f * noise({_u * .15f, row * 3.f, 1});
        return _base * (.82f + .36f * hash(row, 4)) * (1 - .5f * seam(_v / _size, .5f / _size)) * fibre;
    }

    Vec3 camouflage() const {
        const float blotch = clouds(_spot.local * Vec3{1, 1, 1.3f} * (1 / _size) + Vec3{9, 4, 2}, 2);
        if (blotch > .54f) return _material.second * (1 + .3f * _grain);
        return blotch < .36f ? _base * .5f : _base;
    }

    Vec3 leaves() const {
        const float young = noise(_spot.world * (4 / _size)) * .7f + .3f * _spot.normal.z;
        return mix(_base, _material.second, smooth(.35f, .75f, young));
    }

    Vec3 glass() const {
        const float streak = fract((_u * .8f + _v) / (_size * 1.5f));
        const Vec3 glint = streak > .62f && streak < .82f ? Vec3{.10f, .13f, .15f} : Vec3{};
        return _base * (.7f + .5f * smooth(0, _size, _v)) + glint;
    }

    /// Soot with rust, ash on top and a few embers.
    Vec3 burnt() const {
        const Vec3 at = _spot.world;
        const float rust = clouds(at * .16f + Vec3{3, 8, 1}, 4), ember = clouds(at * .3f + Vec3{40, 2, 9}, 2);
        // Rust, ash and embers go on in this order: embers come last so that nothing dulls them,
        // and their red of 2.2 is brighter than full white.
        Vec3 colour = mix(_base, _material.second, smooth(.5f, .66f, rust)) * (.6f + .8f * noise(at * .7f));
        if (_spot.normal.z > .6f) colour = mix(colour, rgb(0x8d8680), .5f * smooth(.45f, .7f, 1 - rust));
        return mix(colour, {2.2f, .5f, .05f}, smooth(.77f, .83f, ember));
    }

    const Material& _material;
    const Spot& _spot;
    float _size;
    bool _top, _end;  // the face looks up; it looks along x rather than y
    float _u, _v;     // the place on the face
    float _grain;
    Vec3 _base;
};

}  // namespace

Surface paint(const Material& material, const Spot& spot) {
    return Painter(material, spot).surface();
}

}  // namespace ovri::art
