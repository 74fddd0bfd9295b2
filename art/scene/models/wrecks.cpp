// What a battle leaves behind.
#include "models/models.h"

namespace ovri::art {
namespace {

/// Soot on the ground, scraps around it and embers in its middle.
void scorch(Kit& kit, float radius, float emberHeight) {
    const Material soot{.colour = rgb(0x16130f), .gloss = 0, .wear = 0, .dirt = 0, .veil = .8f};
    const Material ember{.colour = rgb(0xe8400c), .wear = 0, .dirt = 0, .glow = 4};
    for (int i = 0; i < 22; i++) {
        // Turns of 137, close to the golden angle in degrees, spread the pieces around without
        // lining them up in spokes.
        const auto around = kit.at(0, 0, 0, i * 137.f);
        // Each disc is .02 higher than the last, so that no two tops share a plane. The furthest
        // can reach 1.1 times the radius.
        kit.pillar(radius * kit.random(.1f, .65f), 0, 0, radius * kit.random(.2f, .45f), .1f + i * .02f, soot);
        // Odd rounds lay soot alone. That leaves eleven scraps, of which the six where i divides
        // by 4 are rusty brown.
        if (i % 2) continue;
        const auto scrap = kit.at(radius * kit.random(.7f, 1), 0, .5f, kit.random(0, 180), kit.random(0, 30));
        kit.box(0, 0, 0, kit.random(2, 7), kit.random(2, 4), 1.2f, IRON(i % 4 ? 0x34302c : 0x5a3a26), .3f);
    }
    for (int i = 0; i < 7; i++)
        kit.rock(kit.random(-14, 8), kit.random(-7, 7), emberHeight + kit.random(-2, 1), kit.random(.8f, 1.7f), ember);
}

/// Beside the fire and its smoke.
void leaningFlag(Kit& kit) {
    const auto leaning = kit.at(2, 22, 0, 0, 0, -10);
    enemyFlag(kit, {}, 34);
}

}  // namespace

void tankWreck(Kit& kit) {
    scorch(kit, 42, 18);
    // Set after the scorch, so that the tilt takes the wreck and leaves the soot flat on the
    // ground.
    const auto sunk = kit.at(0, 0, -1, 8, -3, 4);
    kit.place(tank, {}, {.turret = 48, .look = 5, .wreck = true});
    leaningFlag(kit);
}

void helicopterWreck(Kit& kit) {
    scorch(kit, 38, 14);
    const auto crashed = kit.at(0, 0, -4, -14, -7, 24);
    kit.place(helicopter, {}, {.look = 8, .wreck = true}, .9f);
    leaningFlag(kit);
}

void missileCarWreck(Kit& kit) {
    scorch(kit, 40, 14);
    const auto sunk = kit.at(0, 0, -1.5f, -9, 2, -7);
    kit.place(missileCar, {}, {.turret = -35, .look = 3, .wreck = true});
    leaningFlag(kit);
}

/// A short piece of the two prints that a vehicle leaves.
void trackMarks(Kit& kit) {
    for (const float sign : SIDES)
        for (int i = -3; i <= 3; i++) {
            // The print is strongest in the middle and fades to both ends: the veil goes from .35
            // at i = 0 to .8 at i = 3 or -3.
            const Material print{
                .colour = rgb(0x2a2014), .gloss = 0, .wear = 0, .dirt = 0, .veil = .35f + i * i * .05f};
            kit.box(i * 4, sign * 18, 0, 2.8f, 9, .2f, print, .05f);
        }
}

}  // namespace ovri::art
