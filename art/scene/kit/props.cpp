#include "kit/kit.h"

namespace ovri::art {

void Kit::wall(float x, float y, float z, float length, float turn, const Material& material, float height) {
    const auto here = at(x, y, z, turn);
    box(0, 0, 0, length, 3, height, material, .4f);
    box(0, 0, height, length, 4.2f, 1.2f, WHITE, .4f);
    const int bays = std::max(1, whole(length / 24));
    for (int post = 0; post <= bays; post++) {
        const float along = post * length / bays - length / 2;
        box(along, 0, 0, 5, 5, height + 3, material, .5f);
        box(along, 0, height + 3, 6.4f, 6.4f, 1.4f, WHITE, .5f);
    }
}

void Kit::fence(float x, float y, float z, float length, float turn) {
    const auto here = at(x, y, z, turn);
    const int bays = whole(length / 12);
    for (int post = 0; post <= bays; post++)
        box(post * length / bays - length / 2, 0, 0, 1.6f, 1.6f, 10, WOOD(0x7d5a38), .3f);
    for (const float rail : {3.5f, 7.5f}) box(0, 0, rail, length, .9f, 1.4f, WOOD, .3f);
}

void Kit::sandbags(float x, float y, float z, float width, int rows, float turn) {
    constexpr float BAG_LENGTH = 6.4f;
    const auto here = at(x, y, z, turn);
    for (int row = 0; row < rows; row++) {
        const int count = whole(width / BAG_LENGTH) - row % 2;
        for (int i = 0; i < count; i++) {
            const float askew = random(-4, 4);
            const auto bag = at((i - (count - 1) / 2.f) * BAG_LENGTH, random(-.3f, .3f), row * 2.9f, askew);
            box(0, 0, 0, 6.8f, 4.4f, 3.3f, BAG(random() < .5f ? 0xb59c6b : 0xa58d5e), 1.55f);
        }
    }
}

void Kit::crate(float x, float y, float z, float size, float turn) {
    const auto here = at(x, y, z, turn);
    box(0, 0, 0, size, size, size, WOOD, .4f);
    for (const float sign : SIDES)
        box(sign * size * .42f, 0, -.1f, size * .14f, size + .8f, size + .5f, WOOD(0x7d5430), .3f);
}

void Kit::barrel(float x, float y, float z, const Material& material) {
    pillar(x, y, z, 2.8f, 8, material, 1, .5f);
    for (const float hoop : {2.7f, 5.4f}) ring(x, y, z + hoop, 2.8f, .35f, material);
}

void Kit::container(float x, float y, float z, int colour) {
    constexpr uint32_t PAINTS[] = {0xb5482f, 0x3f7f9e, 0xc99a3c, 0x5d8a52};
    box(x, y, z, 12, 27, 11, SHEET(PAINTS[colour % std::size(PAINTS)]), .5f);
}

void Kit::tent(float x, float y, const Material& material) {
    side({{-13, 0}, {0, 17}, {13, 0}}, x, y, 0, 26, material, .6f);
    side({{-4, 0}, {0, 13}, {4, 0}}, x, y - 12.8f, 0, 1, DARK, .2f);
}

void Kit::lamp(float x, float y, float z, float height) {
    bar({x, y, z}, {x, y, z + height}, .7f, IRON);
    bar({x, y, z + height}, {x + 4, y - 4, z + height + 1}, .5f, IRON);
    box(x + 4.5f, y - 4.5f, z + height - .6f, 4, 3, 1.2f, LAMP, .4f);
}

void Kit::flag(float x, float y, float z, float height, const Material& material) {
    bar({x, y, z}, {x, y, z + height}, .8f, WHITE);
    ball(x, y, z + height + 1, 1.5f, YELLOW);
    for (int strip = 0; strip < 9; strip++) {
        const float wave = std::sin(strip * .75f - pose.moment * 2 * PI) * .35f * strip;
        box(x + 1.6f + strip * 2.3f, y + wave, z + height - 14 - strip * .25f, 2.7f, 1, 13,
            strip == 1 ? WHITE : material, .3f);
    }
}

void Kit::hedge(float x, float y, float z, float length, float turn, float height) {
    const auto here = at(x, y, z, turn);
    for (float along = 3 - length / 2; along < length / 2; along += 5)
        clump(along, 0, height * .45f, height * .72f, LEAF(0x4a8030), .85f, .7f, 3.4f);
}

void Kit::bush(float x, float y, float z, float radius) {
    for (int i = 0; i < 5; i++) {
        const Vec3 tuft = Vec3{random(-.6f, .6f), random(-.6f, .6f), random(.45f, .75f)} * radius;
        clump(x + tuft.x, y + tuft.y, z + radius * .35f, tuft.z, LEAF(i & 1 ? 0x3f7a2a : 0x4f8a2e));
    }
}

void Kit::tree(float x, float y, float z, float height) {
    pillar(x, y, z, height * .05f, height * .5f, WOOD, .6f);
    for (int i = 0; i < 11; i++) {
        const float angle = i * 2.4f, out = height * .26f * std::sqrt(i / 11.f);
        clump(x + out * std::cos(angle), y + out * std::sin(angle), z + height * (.78f - i * .024f),
              height * random(.14f, .2f), LEAF(i & 1 ? 0x2f6a24 : 0x437a28), .85f, 1.2f, 3.4f);
    }
}

void Kit::palm(float x, float y, float z, float height, float lean) {
    const auto here = at(x, y, z, random(0, 360));
    Vec3 top;
    for (int i = 1; i <= 7; i++) {
        const float share = i / 7.f;
        const Vec3 next{lean * share * share, 0, height * share};
        bar(top, next + Vec3{0, 0, .6f}, 1.9f - share * .7f, WOOD(i & 1 ? 0x7a5c3c : 0x8a6a46));
        top = next;
    }
    for (int nut = 0; nut < 3; nut++)
        ball(lean + std::cos(nut * 2.1f) * 1.8f, std::sin(nut * 2.1f) * 1.8f, height - 1, 1.5f, WOOD(0x6a4a2a));
    for (int i = 0; i < 11; i++) {
        const float rise = (i & 1 ? 18 : -6) + random(-5, 5);
        const auto leaf = at(lean, 0, height, i * 360 / 11.f + random(-9, 9), rise);
        frond(height * random(.52f, .62f), LEAF(i & 1 ? 0x3c7d2c : 0x58932f));
    }
}

void Kit::fir(float x, float y, float z, float height, const Material& tips) {
    Material needles = LEAF(0x24502e);
    needles.second = rgb(0x3c6e3a);
    pillar(x, y, z, height * .04f, height * .3f, WOOD(0x5e4228));
    for (int tier = 0; tier < 4; tier++) {
        const float radius = height * (.26f - tier * .055f), foot = z + height * (.16f + tier * .19f);
        pillar(x, y, foot, radius, height * .3f, needles, .15f);
        pillar(x, y, foot + height * .1f, radius * .76f, height * .21f, tips, .12f);
    }
}

}  // namespace ovri::art
