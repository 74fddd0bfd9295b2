// What belongs to a landscape rather than to the player.
#include "models/models.h"

namespace ovri::art {

void camp(Kit& kit) {
    for (int i = 0; i < 6; i++) kit.tent(i % 3 * 34 - 34, i / 3 * 40 - 20, CANVAS(i & 1 ? 0x8d8a58 : 0x7c8250));
    kit.crate(-58, -24, 0, 9, 10);
    kit.crate(-59, -13, 0, 8, 30);
    kit.barrel(-56, -2, 0);
    kit.sandbags(0, -48, 0, 74);
    kit.sandbags(-68, -14, 0, 50, 3, 90);
}

/// A coast gun in a ring of sandbags.
void battery(Kit& kit) {
    kit.pillar(0, 0, 0, 20, 1.2f, CONCRETE);
    kit.place(coastGun, {0, 0, 1});
    for (float turn = 40; turn < 330; turn += 35) {
        const auto around = kit.at(0, 0, 0, turn);
        kit.sandbags(24, 0, 0, 17, 3, 90);
    }
}

/// Reaches from the quay's edge towards +y.
void pier(Kit& kit) {
    kit.box(0, 122, -9, 13, 248, 10, CONCRETE(0xa79d88));
    kit.box(0, 243, -9, 15, 8, 11, STRIPES, .5f);
    kit.lamp(0, 236, 1, 20);
    for (const float sign : SIDES)
        for (int i = 0; i < 8; i++) {
            kit.ring(sign * 7.4f, 20 + i * 28, -4, 3, 1.3f, RUBBER);
            kit.pillar(sign * 4.5f, 20 + i * 28, 0, 1.5f, 4, DARK, 1.2f);
        }
}

void goods(Kit& kit) {
    if (kit.random() > .4f) {
        for (int i = 0; i < 3; i++) kit.container(i * 14, 0, 0, i);
        return;
    }
    for (int i = 0; i < 4; i++) kit.crate(i % 2 * 11, i / 2 * 10 - 4, 0, 9.5f, kit.random(-8, 8));
    kit.crate(5, 0, 9.5f, 9, 12);
}

/// A line of tank traps along y.
void obstacles(Kit& kit) {
    for (int i = 0; i < 4; i++) {
        const auto trap = kit.at(kit.random(-5, 5), i * 24 - 36, 5, i * 37);
        for (int beam = 0; beam < 3; beam++) {
            const auto turned = kit.at(0, 0, 0, beam * 120, 36);
            kit.box(0, 0, -1, 22, 2.2f, 2.2f, IRON(0x5a4a40), .3f);
        }
    }
}

void mountain(Kit& kit) {
    for (int i = 0; i < 16; i++) {
        const float out = std::sqrt(i / 16.f), angle = i * 2.4f;
        kit.rock(52 * out * std::cos(angle), 52 * out * std::sin(angle), 0, mix(40, 16, out) * kit.random(.85f, 1.15f),
                 CLIFF(0x94866f), mix(2, .9f, out));
    }
}

/// Flames under a column of black smoke.
void blaze(Kit& kit) {
    for (int i = 0; i < 14; i++) {
        const float age = i / 14.f;
        const Material flame{.colour = mix(rgb(0xff9a30), rgb(0xe03a0c), std::sqrt(age)),
                             .wear = 0,
                             .dirt = 0,
                             .glow = mix(6, 2, age),
                             .veil = .15f + age * .5f};
        const Point off{kit.random(-9, 9), kit.random(-9, 9)};
        kit.clump(off.x * (1 - age) + age * 4, off.y * (1 - age), 3 + age * 24, mix(7, 3.5f, age), flame, 1.6f, 1.2f,
                  2);
    }
    for (int i = 0; i < 16; i++) {
        const float age = i / 16.f;
        const Material soot{.colour = mix(rgb(0x2c2624), rgb(0x625c5a), age),
                            .gloss = 0,
                            .wear = 0,
                            .dirt = 0,
                            .veil = .25f + .72f * age};
        const Point off{kit.random(-4, 4), kit.random(-4, 4)};
        kit.clump(off.x + age * age * 26, off.y + 6 + age * age * 30, 24 + age * 90, 8 + age * 17, soot, .9f, .9f,
                  1.8f);
    }
}

/// Foam along and behind a ship.
void wake(Kit& kit) {
    for (int i = 0; i < 22; i++)
        for (const float sign : SIDES) {
            const float age = i / 22.f;
            Material foam = FOAM;
            foam.veil = .2f + .7f * age;
            foam.glow = 1;
            kit.clump(70 - age * 270, sign * (10 + age * 34) + kit.random(-2, 2), 1, 6 + age * 5, foam, .3f, 1.2f,
                      2.4f);
        }
}

}  // namespace ovri::art
