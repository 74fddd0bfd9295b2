/*
 * Measures how far a point is from a part, so that rays can step towards it. Part::distance hands
 * the point to the formula of its shape, and Part::slope calls it five times to find the normal
 * and how sharply the surface bends. Boxes, cones and prisms stand on z = 0, while balls, rocks
 * and clumps lie around their origin. Where a side leans or is bumpy, the formulas shrink their
 * result, because too long a step would carry a ray into the part.
 */
#include "render/part.h"

#include "render/noise.h"

namespace ovri::art {
namespace {

float aboveOrBelow(const Part& part, Vec3 at) {
    return std::fabs(at.z - part.size.z / 2) - part.size.z / 2;
}
float heightShare(const Part& part, Vec3 at) {
    return clamp(at.z / part.size.z);
}

/// A flat shape that lies `beside` away, raised to the part's height.
float raised(const Part& part, Vec3 at, float beside) {
    // Adding the radius here and taking it off at the end shrinks the solid and grows it back with
    // rounded edges. Outside an edge the two gaps combine: 3 beside and 4 above, with no rounding,
    // give 5.
    const float x = beside + part.round, y = aboveOrBelow(part, at) + part.round;
    return std::min(std::max(x, y), 0.f) + length(std::max(x, 0.f), std::max(y, 0.f)) - part.round;
}

/// With a top below 1 all sides lean in by the same width, to a ridge at 0.
float box(const Part& part, Vec3 at) {
    const Vec3 size = part.size;
    // Half the shorter side, so a top of 0 on a base of 20 by 10 insets each side by 5 and leaves
    // a ridge 10 long.
    const float lean = std::min(size.x, size.y) / 2 * (1 - part.top), inset = lean * heightShare(part, at);
    const Vec3 out =
        Vec3{std::fabs(at.x) - size.x / 2 + inset, std::fabs(at.y) - size.y / 2 + inset, aboveOrBelow(part, at)} +
        all(part.round);
    const float distance = length(max(out, {})) + std::min(most(out), 0.f) - part.round;
    return lean == 0 ? distance : distance * size.z / std::sqrt(size.z * size.z + 2 * lean * lean);
}

float cone(const Part& part, Vec3 at) {
    const float radius = part.size.x * mix(1, part.top, heightShare(part, at));
    // The level gap is longer than the one square to the slope. A cone from radius 6 to a point
    // over a height of 8 divides by 1.25, so 5 beside it becomes 4.
    return raised(part, at, (length(at.x, at.y) - radius) / length(1, part.size.x * (1 - part.top) / part.size.z));
}

float prism(const Part& part, Vec3 at) {
    // Rather than scaling the outline, the point is scaled back to the outline's own size, and the
    // distance found there is turned into real units again.
    const float spread = mix(1, part.top, heightShare(part, at));
    const float lean = std::max(part.size.x, part.size.y) / 2 * std::fabs(1 - part.top) / part.size.z;
    const float beside = distanceToOutline(part.outline, {at.x / spread, at.y / spread}) * std::min(spread, 1.f);
    return raised(part, at, beside) / (1 + lean);
}

float ball(const Part& part, Vec3 at) {
    const Vec3 scaled = at / part.size;
    const float radii = length(scaled);
    // Exact for a round ball: with radius 5, a point 10 from the middle gives 2 * 1 / .4 = 5. For
    // unequal sizes it is an estimate. The lower limit avoids dividing by 0 at the middle.
    return radii * (radii - 1) / std::max(length(scaled / part.size), 1e-6f);
}

/// The lower part of a hollow ball of radius size.x, cut size.y below its middle.
float bowl(const Part& part, Vec3 at) {
    const float radius = part.size.x, cut = part.size.y, rim = std::sqrt(std::max(radius * radius - cut * cut, 0.f));
    const float out = length(at.x, at.y), z = at.z - radius;
    // Points whose nearest spot is on the shell take the first branch, others measure to the rim
    // circle. A radius of 5 cut at 3 has a rim of 4. Since size.z comes off on both sides of the
    // shell, it is half the thickness.
    return (cut * out < -rim * z ? std::fabs(length(out, z) - radius) : length(out - rim, z + cut)) - part.size.z;
}

/// Cut by planes from all sides: a noisy ball would look melted.
float rock(const Part& part, Vec3 at) {
    constexpr int FACES = 18;
    const Vec3 scaled = at / part.size;
    // Seeded by its place, a rock keeps its form from run to run but changes when it is moved.
    const int seed = whole(part.frame.origin.x * 3) * 31 + whole(part.frame.origin.y * 3);
    const Point step{std::cos(2.4f), std::sin(2.4f)};
    Point way{std::cos(static_cast<float>(seed)), std::sin(static_cast<float>(seed))};
    float distance = -1;
    for (int face = 0; face < FACES; face++) {
        const float z = 1 - (face + .5f) * 2 / FACES, flat = std::sqrt(1 - z * z);
        distance = std::max(distance, dot(scaled, {flat * way.x, flat * way.y, z}) - .68f - .32f * hash(seed, face));
        // Turning by 2.4 radians, about the golden angle, spreads the cutting planes around, and
        // needs no new sine or cosine per face.
        way = {way.x * step.x - way.y * step.y, way.x * step.y + way.y * step.x};
    }
    return (distance + .08f * (noise(scaled * 5) - .5f)) * least(part.size) * .8f;
}

float clump(const Part& part, Vec3 at) {
    const Vec3 scaled = at / part.size;
    const float outside = length(scaled) - 1, clear = outside - part.top * .35f;
    if (clear > .1f) return clear * least(part.size);  // beyond the highest bump, where noise would only cost time
    const float bump = (clouds(scaled * part.round + part.frame.origin * .37f) - .5f) * part.top;
    return (outside - bump) * least(part.size) * .55f;
}

/// A palm leaf along x, hanging down, with a toothed edge.
float frond(const Part& part, Vec3 at) {
    const float along = clamp(at.x / part.size.x), aside = std::fabs(at.y);
    // The leaf first rises by about a tenth of size.z, then ends a full size.z below its start.
    const float z = at.z - part.size.z * (along * .9f - 1.9f * along * along);
    const float teeth = 1 - .45f * fract(along * 9 + aside * .08f);
    const float width = part.size.y * std::pow(std::max(std::sin(PI * (along * .93f + .07f)), 0.f), .6f) * teeth;
    return most({aside - width, std::fabs(z + aside * .35f) - .5f, std::max(-at.x, at.x - part.size.x)}) * .45f;
}

}  // namespace

float Part::distance(Vec3 at) const {
    switch (shape) {
        case Shape::BOX: return box(*this, at);
        case Shape::CONE: return cone(*this, at);
        case Shape::PRISM: return prism(*this, at);
        case Shape::BALL: return ball(*this, at);
        case Shape::RING: return length(length(at.x, at.y) - size.x, at.z) - size.y;
        case Shape::BOWL: return bowl(*this, at);
        case Shape::ROCK: return rock(*this, at);
        case Shape::CLUMP: return clump(*this, at);
        case Shape::FROND: return frond(*this, at);
    }
    return FAR;
}

Part::Slope Part::slope(Vec3 at, float reach) const {
    // The corners add up to 0, so the distance common to all four samples cancels and just the
    // direction of growth remains.
    constexpr Vec3 TETRAHEDRON[] = {{1, -1, -1}, {-1, -1, 1}, {-1, 1, -1}, {1, 1, 1}};
    Vec3 normal;
    float sum = 0;
    for (const Vec3 corner : TETRAHEDRON) {
        const float away = distance(at + corner * reach);
        normal = normal + corner * away;
        sum += away;
    }
    // On a flat face the samples average to the distance in the middle, which gives 0. In a hollow
    // the result is below 0.
    return {unit(normal), (sum - 4 * distance(at)) / reach};
}

Bounds Part::worldBounds() const {
    Bounds world;
    for (int corner = 0; corner < 8; corner++) world.include(frame.origin + frame.outward(bounds.corner(corner)));
    return world;
}

float distanceToOutline(std::span<const Point> outline, Point at) {
    float squared = FAR;
    bool inside = false;
    // Starting from the last corner closes the polygon. The outline must not be empty, nor repeat
    // a corner in a row, as an edge without length would divide by 0.
    Point last = outline.back();
    for (const Point corner : outline) {
        const Point edge{last.x - corner.x, last.y - corner.y}, to{at.x - corner.x, at.y - corner.y};
        const float along = clamp((to.x * edge.x + to.y * edge.y) / (edge.x * edge.x + edge.y * edge.y));
        const Point gap{to.x - edge.x * along, to.y - edge.y * along};
        squared = std::min(squared, gap.x * gap.x + gap.y * gap.y);
        // Each edge crossed on one side of the point flips the answer, so an odd number means
        // inside. Level edges fail the first test, which keeps edge.y from being 0 in the
        // division.
        if ((corner.y > at.y) != (last.y > at.y) && to.x < edge.x * to.y / edge.y) inside = !inside;
        last = corner;
    }
    return inside ? -std::sqrt(squared) : std::sqrt(squared);
}

}  // namespace ovri::art
