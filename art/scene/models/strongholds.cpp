// What the enemy holds on the campaign's maps.
#include "models/strongholds.h"

#include "models/models.h"

namespace ovri::art {
namespace {

const Material BUNKER = CONCRETE(0x9a9c98);

/// A round casemate with its slit and its gun.
void pillbox(Kit& kit, float x, float y, float radius, float height) {
    kit.pillar(x, y, 2, radius, height * .5f, BUNKER, .96f);
    kit.pillar(x, y, 2 + height * .5f, radius * .88f, height * .22f, DARK);
    kit.pillar(x, y, 2 + height * .72f, radius * 1.04f, height * .28f, BUNKER, .8f, 2);
    kit.bar({x, y, 2 + height * .6f}, {x - radius * .3f, y - radius * 1.7f, 2 + height * .68f}, 1.4f, IRON);
}

void watchtower(Kit& kit, float x, float y, float height) {
    kit.mast(x, y, 2, 7, 5, height, 3, WOOD, 1);
    kit.box(x, y, 2 + height, 14, 14, 6, WOOD);
    kit.box(x, y, 8 + height, 10, 10, 5, DARK);
    kit.hip(x, y, 13 + height, 17, 17, 6, ROOF(0xb23a2a));
}

}  // namespace

void outpost(Kit& kit) {
    kit.pillar(0, 0, 0, 40, 2, EARTH, .95f);
    pillbox(kit, 2, -2, 19, 20);
    watchtower(kit, -22, 6, 22);
    kit.flag(10, 22, 2, 44, RED);
    kit.barrel(27, 14, 2);
    for (float turn = -130; turn < 20; turn += 34) {
        const auto around = kit.at(0, 0, 0, turn);
        kit.sandbags(33, 0, 2, 20, 2, 90);
    }
}

void fortress(Kit& kit) {
    kit.box(0, 0, 0, 68, 68, 2, EARTH);
    kit.box(0, 0, 2, 54, 54, 14, BUNKER, 1, .94f);
    kit.gate(0, -27, 2, 0, 15, 10);
    kit.block(-4, 4, 16, 30, 30, 18, BRICK(0x8c3a2c), 1, 10);
    kit.hip(-4, 4, 34, 34, 34, 9, ROOF(0x3d4248));
    kit.flag(-4, 4, 40, 22, RED);
    kit.place(coastGun, {14, -14, 16}, {.turn = -45}, .7f);
    for (const float x : SIDES) {
        for (const float y : SIDES) pillbox(kit, x * 26, y * 26, 9, x > 0 && y < 0 ? 14 : 24);
    }
}

void depot(Kit& kit) {
    const bool taken = kit.pose.look > 0;
    kit.pillar(0, 0, 0, 35, 2, EARTH, .95f);
    kit.hut(-6, 8, 2, 38, 14, ARMY);
    kit.flag(16, 22, 2, 40, taken ? BLUE : RED);
    kit.sandbags(-12, -22, 2, 24, 2);
    if (taken) return;
    kit.crate(10, -16, 2, 11, 8);
    kit.crate(22, -10, 2, 10, -10);
    kit.crate(15, -13, 13, 9, 25);
    kit.barrel(26, 4, 2, YELLOW);
}

void hamlet(Kit& kit) {
    const Material roofs[] = {ROOF, ROOF(0x8a4a34), ROOF(0x5f6f7c)};
    for (int i = 0; i < 7; i++) {
        const auto lot = kit.at(i % 3 * 46 - 46 + kit.random(-6, 6), i / 3 * 44 - 34, 0, i % 2 * 90);
        const float height = i == 4 ? 26 : 15;
        kit.block(0, 0, 0, 32, 22, height, WALL, i == 4 ? 2 : 1, 10);
        if (kit.pose.look == FLAT_ROOFS)
            kit.terrace(0, 0, height, 32, 22, WALL, WALL);
        else
            kit.gable(0, 0, height, 34, 25, 10, kit.pose.look == SNOWY_ROOFS ? SNOW : roofs[i % 3], WALL);
    }
    kit.block(6, 56, 0, 16, 16, 48, WALL, 3, 9);
    if (kit.pose.look == FLAT_ROOFS)
        kit.ball(6, 56, 48, 8, BLUE(0x3f9a96));
    else
        kit.hip(6, 56, 48, 18, 18, 24, roofs[2]);
}

void snowyMountain(Kit& kit) {
    for (int i = 0; i < 14; i++) {
        const float out = std::sqrt(i / 14.f), angle = i * 2.4f;
        kit.rock(52 * out * std::cos(angle), 52 * out * std::sin(angle), 0, mix(40, 16, out) * kit.random(.85f, 1.15f),
                 i < 6 ? SNOW : CLIFF(0x868c98), mix(2.1f, .9f, out));
    }
}

void mesa(Kit& kit) {
    for (int i = 0; i < 12; i++) {
        const float out = std::sqrt(i / 12.f), angle = i * 2.4f;
        kit.rock(54 * out * std::cos(angle), 54 * out * std::sin(angle), 0, mix(38, 15, out) * kit.random(.85f, 1.15f),
                 CLIFF(0xb9804e), mix(1.3f, .8f, out));
    }
}

}  // namespace ovri::art
