// Players' bases and pirates on the world map.
#include "models/world.h"

#include "models/models.h"

namespace ovri::art {

namespace {

/// A small copy of a building, which a base has from some look on.
struct Quarter {
    Model model;
    Vec3 position;
    float scale;
    // A quarter stays at all later looks too, so look 3 shows the first three of the table and
    // look 0 none. Look 6 adds no quarter, because the command building changes there instead.
    int firstLook;
};

constexpr Quarter QUARTERS[] = {
    {store, {50, -2}, .3f, 1},         {barracks, {-22, -52}, .25f, 2},   {oilField, {48, 30}, .3f, 3},
    {tankFactory, {22, -50}, .27f, 4}, {laboratory, {-54, -18}, .26f, 5}, {battery, {54, -32}, .4f, 7},
    {silo, {16, 58}, .34f, 8},         {warCentre, {-54, 24}, .24f, 9},
};

const Material RUST = NAVY(0x5a4a42);

/// Black, with a skull and bones. It turns its face to the eye.
void blackFlag(Kit& kit, Vec3 foot, float height) {
    kit.bar(foot, foot + Vec3{0, 0, height}, .6f, WHITE);
    const auto cloth = kit.onWall(foot.x, foot.y, foot.z + height - 6.5f, 45);
    const Material bone{.colour = rgb(0xffffff), .wear = 0, .dirt = 0, .glow = .8f};
    kit.box(9, 0, 0, 17, 12.5f, .6f, DARK(0x141416), .2f);
    kit.pillar(9, 2, .6f, 2.7f, .4f, bone, 1, .1f);
    // With signs of -1 and 1 the two bones swap the heights of their ends, so they cross at (9,
    // -2.8), just under the skull.
    for (const float sign : SIDES) {
        kit.pillar(9 + sign * 1.1f, 2.2f, 1, .75f, .2f, DARK, 1, .05f);
        kit.bar({4.5f, -2.8f + sign * 1.8f, .7f}, {13.5f, -2.8f - sign * 1.8f, .7f}, .6f, bone);
    }
}

void gunboat(Kit& kit) {
    const auto outline = mirrored({{-40, 9}, {-32, 12}, {12, 12}, {30, 7}, {42, .6f}});
    kit.prism(outline, 0, 0, 0, 2.5f, RED(0x7e2f26), .3f, 1.02f);
    kit.prism(outline, 0, 0, 2.5f, 5.5f, RUST, .5f, 1.08f);
    kit.box(-7, 0, 7.6f, 60, 19, 1, WOOD(0xa58a62), .2f);
    kit.box(-4, 0, 8, 24, 14, 9, WHITE(0xcfc6b0));
    kit.box(0, 0, 13, 16.6f, 14.6f, 2.4f, PANE, .2f);
    kit.box(-3, 0, 17, 22, 16, 1.5f, RED);
    kit.pillar(-20, 0, 8, 3.6f, 15, RED, .9f);
    kit.pillar(-20, 0, 22, 3.5f, 2.5f, DARK);
    kit.place(coastGun, {20, 0, 8}, {}, .5f);
    kit.crate(-31, 3, 8.5f, 7, 12);
    kit.barrel(-30, -5, 8.5f, YELLOW);
}

struct PirateShip {
    Model model;
    int look;
    float length;  // at its full size
    Vec3 masthead;
};

constexpr PirateShip GUNBOAT{gunboat, 0, 84, {-6, 0, 17}}, RAIDER{cruiser, 1, 176, {-36, 0, 14}},
    FLAGSHIP{carrier, 8, 224, {8, 20, 34}};

struct Band {
    PirateShip leader;
    float scale;
    int escorts;
};

// The look is the index, so the table needs a row for each look from 0 to 5. Length times scale
// stays below the 200 units of a tile: the longest is the raider of look 4, with 176 * .96 = 169.
constexpr Band BANDS[] = {{GUNBOAT, .66f, 2}, {GUNBOAT, 1.05f, 1}, {RAIDER, .7f, 0},
                          {RAIDER, .82f, 1},  {RAIDER, .96f, 2},   {FLAGSHIP, .72f, 2}};

/// With the foam that it leaves.
void sail(Kit& kit, const PirateShip& ship, Vec3 position, float scale) {
    // The foam follows the final length of the ship: a gunboat at .66 is 55 units long and gets a
    // wake at a scale of .24.
    const float length = ship.length * scale;
    kit.place(ship.model, position, {.look = ship.look}, scale);
    kit.place(wake, position + Vec3{length * .2f, 0, -.3f}, {}, length / 230);
}

}  // namespace

void pirates(Kit& kit) {
    const auto& [leader, scale, escorts] = BANDS[kit.pose.look];
    // Longer leaders push their escorts further out: 30 units in the first band, 45 beside the
    // flagship.
    const float aside = 22 + leader.length * scale / 7;
    sail(kit, leader, {}, scale);
    // The masthead is given for a ship at full size, so it must shrink with the leader, while the
    // flag keeps its height of 36.
    blackFlag(kit, leader.masthead * scale, 36);
    if (escorts > 0) sail(kit, GUNBOAT, {4, -aside}, .56f);
    if (escorts > 1) sail(kit, GUNBOAT, {6, aside + 8}, .56f);
}

void ownFlag(Kit& kit) {
    const auto facing = kit.at(0, 0, 0, 35, 0, 0, .95f);
    kit.flag(0, 0, 0, 40, BLUE(0x2f86f0));
}

void worldBase(Kit& kit) {
    constexpr int FIRST_GRAND_LOOK = 6;
    // The fewer its buildings, the larger they can be on their island.
    const auto enlarged = kit.at(0, 0, 0, 0, 0, 0, 1.02f + .46f / (1 + kit.pose.look * .8f));
    kit.place(kit.pose.look < FIRST_GRAND_LOOK ? command : grandCommand, {-4, 4}, {}, .38f);
    for (const Quarter& quarter : QUARTERS)
        if (kit.pose.look >= quarter.firstLook) kit.place(quarter.model, quarter.position, {}, quarter.scale);
}

}  // namespace ovri::art
