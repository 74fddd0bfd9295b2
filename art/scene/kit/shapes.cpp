#include "kit/kit.h"

namespace ovri::art {
namespace {

void spin(Vec3& first, Vec3& second, float degrees) {
    const float cos = std::cos(degrees * DEGREE), sin = std::sin(degrees * DEGREE);
    const Vec3 before = first;
    first = first * cos + second * sin;
    second = second * cos - before * sin;
}

Frame moved(Frame frame, Vec3 by, float turn = 0, float pitch = 0, float roll = 0) {
    frame.origin = frame.origin + frame.outward(by * frame.scale);
    spin(frame.x, frame.y, turn);
    spin(frame.x, frame.z, pitch);
    spin(frame.y, frame.z, roll);
    return frame;
}

Bounds around(Vec3 half) {
    return {half * -1, half};
}
Bounds standing(float halfWidth, float halfDepth, float height) {
    return {{-halfWidth, -halfDepth, 0}, {halfWidth, halfDepth, height}};
}

}  // namespace

Kit::Kit(const Pose& pose) : pose(pose), _frame(moved({}, {}, pose.turn)) {}

float Kit::random(float low, float high) {
    _dice = _dice * 1664525u + 1013904223u;
    return mix(low, high, (_dice >> 8) / 16777216.f);
}

void Kit::seed(uint32_t value) {
    _dice = value * 7919 + 5;
    random();
}

Kit::Place Kit::at(float x, float y, float z, float turn, float pitch, float roll, float scale) {
    Frame next = moved(_frame, {x, y, z}, turn, pitch, roll);
    next.scale *= scale;
    return {_frame, next};
}

void Kit::place(Model model, Vec3 position, const Pose& itsPose, float scale) {
    const auto here = at(position.x, position.y, position.z, itsPose.turn, 0, 0, scale);
    const Pose outer = pose;
    pose = itsPose;
    pose.wreck |= outer.wreck;
    pose.hostile |= outer.hostile;
    model(*this);
    pose = outer;
}

void Kit::add(Vec3 position, Part part) {
    const float scale = _frame.scale;
    part.frame = moved(_frame, position);
    if (pose.wreck && !burn(part)) return;
    part.size = part.size * scale;
    part.bounds = {part.bounds.low * scale, part.bounds.high * scale};
    part.material.size *= scale;
    if (part.shape != Shape::CLUMP) part.round *= scale;
    for (Point& corner : part.outline) corner = {corner.x * scale, corner.y * scale};
    _parts.push_back(std::move(part));
}

bool Kit::burn(Part& part) {
    const bool flimsy = least(part.size) < 2.2f && part.shape != Shape::RING;
    if (part.material.veil > 0 || (flimsy && random() < .4f)) return false;
    const Vec3 shift{random(-1, 1), random(-1, 1), random(-1.6f, 0)}, bend{random(-6, 6), random(-6, 6), random(-6, 6)};
    part.frame = moved(part.frame, shift, bend.x, bend.y, bend.z);
    const Vec3 paint = part.material.colour;
    part.material = {.colour = mix(rgb(0x2a2624), paint, .1f),
                     .pattern = Pattern::BURNT,
                     .second = mix(rgb(0x6b3d22), paint, .12f),
                     .gloss = .05f,
                     .wear = .8f,
                     .dirt = .6f};
    return true;
}

void Kit::box(float x, float y, float z, float width, float depth, float height, const Material& material, float round,
              float top) {
    const Vec3 size{width, depth, height};
    const float half = std::max(1.f, top) / 2;
    add({x, y, z}, {Shape::BOX,
                    size,
                    std::min(round, least(size) * .49f),
                    top,
                    standing(width * half, depth * half, height),
                    {},
                    material});
}

void Kit::pillar(float x, float y, float z, float radius, float height, const Material& material, float top,
                 float round) {
    const float widest = radius * std::max(1.f, top), edge = std::min(round, std::min(radius, height / 2) * .45f);
    add({x, y, z}, {Shape::CONE, {radius, radius, height}, edge, top, standing(widest, widest, height), {}, material});
}

void Kit::ball(float x, float y, float z, float radius, const Material& material, float flat, float deep) {
    const Vec3 size = Vec3{1, deep, flat} * radius;
    add({x, y, z}, {.shape = Shape::BALL, .size = size, .bounds = around(size), .material = material});
}

void Kit::ring(float x, float y, float z, float radius, float thickness, const Material& material) {
    const Bounds bounds = around({radius + thickness, radius + thickness, thickness});
    add({x, y, z},
        {.shape = Shape::RING, .size = {radius, thickness, thickness}, .bounds = bounds, .material = material});
}

void Kit::rock(float x, float y, float z, float radius, const Material& material, float flat) {
    const Vec3 size = Vec3{1, 1, flat} * radius;
    add({x, y, z}, {.shape = Shape::ROCK, .size = size, .bounds = around(size * 1.1f), .material = material});
}

void Kit::clump(float x, float y, float z, float radius, const Material& material, float flat, float rough,
                float detail) {
    const Vec3 size = Vec3{1, 1, flat} * radius;
    add({x, y, z}, {Shape::CLUMP, size, detail, rough, around(size * (1 + rough * .35f)), {}, material});
}

void Kit::prism(const std::vector<Point>& outline, float x, float y, float z, float height, const Material& material,
                float round, float top) {
    constexpr Vec3 RIM{.2f, .2f, 0};
    const float spread = std::max(1.f, top);
    Bounds bounds;
    for (const Point corner : outline) {
        bounds.include({corner.x, corner.y, 0});
        bounds.include({corner.x * spread, corner.y * spread, height});
    }
    add({x, y, z}, {Shape::PRISM, bounds.size(), round, top, {bounds.low - RIM, bounds.high + RIM}, outline, material});
}

void Kit::side(const std::vector<Point>& outline, float x, float y, float z, float width, const Material& material,
               float round) {
    const auto upright = onWall(x, y + width / 2, z);
    prism(outline, 0, 0, 0, width, material, round);
}

void Kit::bar(Vec3 from, Vec3 to, float radius, const Material& material, float top) {
    const Vec3 way = unit(to - from), z = _frame.outward(way);
    const Vec3 x = unit(cross(std::fabs(way.z) < .95f ? _frame.z : _frame.y, z));
    const Place along(_frame, {moved(_frame, from).origin, x, cross(z, x), z, _frame.scale});
    pillar(0, 0, 0, radius, length(to - from), material, top, .2f);
}

void Kit::star(float x, float y, float z, float radius, const Material& material, float thickness) {
    std::vector<Point> outline;
    for (int corner = 0; corner < 10; corner++) {
        const float angle = PI / 2 + corner * PI / 5, out = corner & 1 ? radius * .42f : radius;
        outline.push_back({out * std::cos(angle), out * std::sin(angle)});
    }
    prism(outline, x, y, z, thickness, material, .2f);
}

void Kit::bowl(float radius, const Material& material) {
    const float sphere = radius * 1.25f;
    const Bounds bounds{{-radius - 1, -radius - 1, -1}, {radius + 1, radius + 1, sphere}};
    add({}, {.shape = Shape::BOWL, .size = {sphere, radius * .75f, .5f}, .bounds = bounds, .material = material});
}

void Kit::frond(float length, const Material& material) {
    const Bounds bounds{Vec3{0, -.21f, -.74f} * length, Vec3{1, .21f, .18f} * length};
    add({}, {.shape = Shape::FROND, .size = Vec3{1, .15f, .53f} * length, .bounds = bounds, .material = material});
}

}  // namespace ovri::art
