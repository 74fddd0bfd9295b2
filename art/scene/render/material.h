#pragma once

#include "render/vector.h"

namespace ovri::art {

enum class Pattern {
    PLAIN,
    PANELS,
    SLABS,
    BRICKS,
    RIBS,
    TILES,
    PLANKS,
    CAMO,
    HAZARD,
    STONE,
    LEAVES,
    GLASS,
    TRACK,
    BURNT
};

/// What a part is made of. Colours are given as they should look in full sun.
struct Material {
    Vec3 colour;
    Pattern pattern = Pattern::PLAIN;
    float size = 10;  // of the pattern, in units
    Vec3 second;      // the other colour of a pattern that has one
    float gloss = .1f, wear = .5f, dirt = .5f, glow = 0;
    float veil = 0;  // share of the light that passes: smoke, foam, turning rotors

    /// The same material in another colour.
    Material operator()(uint32_t hex) const {
        Material other = *this;
        other.colour = rgb(hex);
        return other;
    }
};

/// How one point of a part or of the ground meets the light.
struct Surface {
    Vec3 colour;
    Vec3 normal{0, 0, 1};
    float gloss = 0;
};

/// A point on a part.
struct Spot {
    Vec3 local, normal;  // in the part's own space
    Vec3 world;
    float radius = 0;  // of a round part, around which patterns are wound
};

Surface paint(const Material& material, const Spot& spot);

}  // namespace ovri::art
