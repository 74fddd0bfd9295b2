#include <utility>

#include "kit/kit.h"

namespace ovri::art {

void Kit::plate(float width, float depth, const Material& material) {
    const bool sooty = std::exchange(pose.wreck, false);  // but whole
    box(0, 0, 0, width, depth, 2.2f, CONCRETE(sooty ? 0x8a8173 : 0xc9bfa8), .7f);
    box(0, 0, 0, width - 5, depth - 5, 2.6f, sooty ? EARTH(0x5c5248) : material, .2f);
    pose.wreck = sooty;
}

void Kit::block(float x, float y, float z, float width, float depth, float height, const Material& material, int rows,
                float step, const Material& trim) {
    box(x, y, z, width, depth, height, material);
    box(x, y, z, width + 2, depth + 2, 3, material(0x8d8474), .5f);
    box(x, y, z + height - 2, width + 4, depth + 4, 2.5f, trim, .6f);
    const float storey = (height - 4) / std::max(rows, 1);
    const auto windows = [&](float middleX, float middleY, float turn, float length) {
        const auto face = onWall(middleX, middleY, z + 2.5f, turn);
        const int count = static_cast<int>((length - 5) / step);
        for (int row = 0; row < rows; row++) {
            for (int i = 0; i < count; i++)
                window((i - (count - 1) / 2.f) * (length - 4) / count, storey * (row + .52f), step * .42f, storey * .5f,
                       trim);
        }
    };
    windows(x, y - depth / 2, 0, width);
    windows(x + width / 2, y, 90, depth);
}

void Kit::window(float x, float y, float width, float height, const Material& frame) {
    box(x, y, 0, width + 2, height + 2, .9f, frame, .3f);
    box(x, y, .5f, width, height, .7f, PANE, .1f);
    box(x, y, .9f, .8f, height, .6f, frame, .1f);
    box(x, y - height / 2 - 1.2f, 0, width + 3.4f, 1.2f, 2.2f, frame, .3f);
}

void Kit::gate(float x, float y, float z, float turn, float width, float height, float open) {
    const auto face = onWall(x, y, z, turn);
    box(0, height / 2, -.5f, width + 7, height + 7, 2, STRIPES, .4f);
    box(0, height / 2 - .5f, 0, width, height + 1, 1.8f, DARK(0x15171a), .1f);
    box(0, height * .16f, 1, width * .8f, height * .14f, 1, LAMP(0x7a5a2a), .1f);
    box(0, height * (1 + open) / 2, 1, width, height * (1 - open), 1.4f, SHEET(0x9aa3a6), .2f);
}

void Kit::gable(float x, float y, float z, float width, float depth, float height, const Material& roof,
                const Material& material) {
    const float slope = std::atan2(height, depth / 2) / DEGREE, rafter = length(height, depth / 2) + 4;
    for (const float sign : SIDES) {
        const auto half = at(x, y, z + height + 1, 0, 0, -sign * slope);
        box(0, sign * rafter / 2, -1.2f, width + 5, rafter, 2.4f, roof, .5f);
    }
    const auto ends = at(x, y, z, 90);
    side({{-depth / 2, -1}, {0, height}, {depth / 2, -1}}, 0, 0, 0, width, material);
}

void Kit::hip(float x, float y, float z, float width, float depth, float height, const Material& material, float top) {
    box(x, y, z - 1.5f, width + 5, depth + 5, 2.2f, WHITE, .5f);
    box(x, y, z + .5f, width + 3, depth + 3, height, material, .8f, top);
}

void Kit::terrace(float x, float y, float z, float width, float depth, const Material& rim, const Material& floor) {
    box(x, y, z, width, depth, 1, floor, .1f);
    for (const float sign : SIDES) {
        box(x, y + sign * (depth / 2 - 1), z, width, 2, 4, rim, .5f);
        box(x + sign * (width / 2 - 1), y, z, 2, depth, 4, rim, .5f);
    }
}

void Kit::hut(float x, float y, float z, float length, float radius, const Material& material) {
    const float end = x + length / 2;
    bar({x - length / 2, y, z}, {end, y, z}, radius, material);
    bar({end - 1, y, z}, {end + .8f, y, z}, radius - 1.5f, material(0x6b6f55));
    const auto face = onWall(end + .5f, y, z, 90);
    box(0, radius * .25f, 0, radius * .5f, radius * .62f, 1, DARK);
    box(0, radius * .3f, .3f, radius * .38f, radius * .5f, 1, WOOD);
    for (const float sign : SIDES) window(sign * radius * .55f, radius * .35f, radius * .24f, radius * .24f);
}

void Kit::mast(float x, float y, float z, float below, float above, float height, int levels, const Material& material,
               float radius) {
    const auto joint = [&](int leg, int level) {
        const float share = static_cast<float>(level) / levels, half = mix(below, above, share) / 2;
        return Vec3{x + (leg == 0 || leg == 3 ? -half : half), y + (leg < 2 ? -half : half), z + height * share};
    };
    for (int level = 0; level < levels; level++) {
        for (int leg = 0; leg < 4; leg++) {
            const int next = (leg + 1) % 4;
            bar(joint(leg, level), joint(leg, level + 1), radius, material);
            bar(joint(leg, level), joint(next, level + 1), radius * .6f, material);
            bar(joint(next, level), joint(leg, level + 1), radius * .6f, material);
            bar(joint(leg, level + 1), joint(next, level + 1), radius * .7f, material);
        }
    }
}

void Kit::chimney(float x, float y, float z, float radius, float height, const Material& material) {
    pillar(x, y, z, radius, height, material, .72f);
    pillar(x, y, z + height * .80f, radius * .80f, height * .07f, WHITE, .95f);
    pillar(x, y, z + height * .97f, radius * .82f, height * .05f, DARK, 1.02f);
}

void Kit::cooler(float x, float y, float z, float size) {
    box(x, y, z, size, size, size * .6f, STEEL, .5f);
    pillar(x, y, z + size * .6f, size * .38f, .8f, DARK);
    ring(x, y, z + size * .65f, size * .38f, .5f, WHITE);
    for (const float turn : {30, 120}) {
        const auto blade = at(x, y, z + size * .7f, turn);
        box(0, 0, 0, size * .7f, size * .12f, .5f, STEEL, .1f);
    }
}

void Kit::dish(float radius, const Material& material) {
    bowl(radius, material);
    bar({}, {0, 0, radius * .75f}, .6f, IRON);
    ball(0, 0, radius * .78f, radius * .1f, RED);
}

void Kit::radar(float x, float y, float z, float radius, const Material& material) {
    const auto tilted = at(x, y, z, pose.moment * 360 - 60, -55);
    dish(radius, material);
}

void Kit::gear(float x, float y, float radius, const Material& material) {
    pillar(x, y, -1, radius, 3, material);
    pillar(x, y, 1, radius * .45f, 2, DARK);
    for (int tooth = 0; tooth < 8; tooth++) {
        const auto turned = at(x, y, 0, tooth * 45);
        box(radius, 0, -1, radius * .45f, radius * .41f, 3, material);
    }
}

}  // namespace ovri::art
