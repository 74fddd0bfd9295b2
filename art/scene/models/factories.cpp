// The buildings that make, mend and keep weapons and goods.
#include "models/models.h"

namespace ovri::art {

/// Its plate ends early, since guards walk along the road before it.
void tankFactory(Kit& kit) {
    kit.plate(156, 128);
    // Without the shift the brick base would end at y 69.5, past the plate's edge at 64; with it
    // the base ends at 60.5.
    const auto shifted = kit.at(0, -9);
    const Material hall = SHEET(0x7d9199);
    kit.box(0, 26, 2, 138, 84, 34, hall);
    // Wider than the hall by 1.5 on each side, the brick stands out as a plinth. Several halls
    // below repeat this pair of boxes.
    kit.box(0, 26, 2, 141, 87, 7, BRICK);
    for (int i = 0; i < 5; i++) {  // saw-tooth roof with skylights
        const float x = -55 + i * 27.5f;
        // Each tooth is 27 wide at steps of 27.5, so five fill the hall's 138. The profile climbs
        // towards +x and drops there in a sheer face for the glass.
        kit.side({{-13.5f, 0}, {-13.5f, 2}, {10, 17}, {13.5f, 17}, {13.5f, 0}}, x, 26, 36, 86, SHEET(0x50778c));
        // On a wall the first coordinate runs along it, the second up and the third outwards.
        // Turned by 90 degrees, the panes at 0, 21, 42 and 63 run along y, from -6 on.
        const auto face = kit.onWall(x + 13.5f, -6, 38, 90);
        for (int k = 0; k < 4; k++) kit.box(k * 21, 7, 0, 17, 11, .8f, PANE);
    }
    kit.gate(-26, -16.5f, 2, 0, 40, 26, .15f);
    kit.gate(34, -16.5f, 2, 0, 40, 26);
    {
        // The braces end the wall's frame, so that what follows counts from the hall's frame
        // again.
        const auto face = kit.onWall(4, -17, 44);
        kit.gear(0, 0, 11, YELLOW);
    }
    {
        const auto face = kit.onWall(69.5f, 4, 12, 90);
        for (int i = 0; i < 3; i++) kit.window(i * 22, 10, 13, 10);
    }
    kit.chimney(54, 54, 34, 7, 52);
    kit.chimney(34, 58, 34, 6, 44);
    kit.cooler(-40, 50, 48);
    kit.cooler(-12, 50, 48);
    // The stripes are laid first and a narrower slab, .3 higher at its top, goes over them, which
    // leaves a border 2.5 wide on the two sides in x.
    kit.box(34, -35, 2, 38, 36, .8f, STRIPES, .1f);
    kit.box(34, -35, 2.2f, 33, 36, .9f, CONCRETE(0x8f8a7c), .1f);
    kit.place(tank, {-28, -37, 2.6f}, {.turn = -10, .look = 1}, .62f);
    for (int i = 0; i < 2; i++) kit.crate(-66, -44 + i * 12, 2, 10, i * 7);
    kit.crate(-66, -38, 12, 9, 12);
    kit.barrel(62, -40, 2);
    kit.barrel(69, -44, 2, BLUE);
    kit.barrel(67, -34, 2);
    kit.lamp(4, -49, 2);
}

void barracks(Kit& kit) {
    kit.plate(146, 142, EARTH(0xa08a62));
    for (int i = 0; i < 3; i++) kit.hut(-14, 50 - i * 34, 2, 78, 15, SHEET(i == 1 ? 0x7c7f52 : 0x6d7548));

    // Watchtower
    kit.mast(52, 50, 2, 14, 11, 40, 3, WOOD, 1);
    // Built upwards by z: the mast ends at 2 + 40 = 42, the floor fills 42 to 44 and the parapet
    // 44 to 50. The narrower dark box, up to 54, shows above the parapet as the opening.
    kit.box(52, 50, 42, 20, 20, 2, WOOD);
    kit.box(52, 50, 44, 20, 20, 6, WOOD(0x85603a));
    kit.box(52, 50, 46, 17, 17, 8, DARK);
    kit.hip(52, 50, 56, 20, 20, 9, CANVAS);
    kit.flag(60, -4, 2, 44);

    // A squad on parade
    for (int i = 0; i < 4; i++)
        for (int k = 0; k < 2; k++) kit.place(soldier, {-30 + i * 14.f, -48 + k * 13.f, 2.5f}, {.turn = -70}, .62f);
    kit.sandbags(44, -62, 2, 46);
    kit.sandbags(66, -42, 2, 34, 3, 90);
    kit.crate(56, -30, 2, 9);
    kit.crate(60, -18, 2, 9, 30);
    kit.fence(-18, -66, 2, 76);
    kit.fence(-68, 0, 2, 130, 90);
    kit.lamp(30, -36, 2);
}

void heliport(Kit& kit) {
    kit.plate(146, 146);

    // Landing place
    kit.pillar(-10, -10, 2, 50, 1.5f, CONCRETE(0x6f7274), 1, .2f);
    kit.ring(-10, -10, 3, 44, .9f, YELLOW);
    // A white ring made of two discs: the grey one, 2.5 smaller in radius and .2 higher, hides the
    // middle of the white. The white bars after it top both.
    kit.pillar(-10, -10, 3.2f, 27, .5f, WHITE, 1, .1f);
    kit.pillar(-10, -10, 3.4f, 24.5f, .5f, CONCRETE(0x6f7274), 1, .1f);
    for (const float sign : SIDES) kit.box(-10 + sign * 8, -10, 3.4f, 5, 28, .8f, WHITE, .1f);
    kit.box(-10, -10, 3.4f, 14, 5, .8f, WHITE, .1f);
    for (int i = 0; i < 8; i++) kit.ball(-10 + 47 * std::cos(i * .785f), -10 + 47 * std::sin(i * .785f), 4, 1.6f, LAMP);
    kit.block(-8, 56, 2, 110, 24, 22, WALL(0xd9d2ba), 1, 14);
    // The terrace lies 1 above the block's nominal top of 2 + 22. The later terraces keep the same
    // step, such as 45 over 44 and 39 over 38.
    kit.terrace(-8, 56, 25, 110, 24);

    // Control tower
    kit.block(50, 50, 2, 30, 30, 42, WALL(0xe6dcc0), 2, 13);
    // The glass cab fills 46 to 58 and widens upwards. The roof starts at 58 and is 3 thick, so
    // mast and radar stand at 61. Change one height and those above must follow.
    kit.prism({{-13, -13}, {13, -13}, {17, 0}, {13, 13}, {-13, 13}, {-17, 0}}, 50, 50, 46, 12, PANE, .5f, 1.14f);
    kit.box(50, 50, 58, 38, 36, 3, RED(0xb5482f));
    kit.mast(50, 56, 61, 4, 2, 22, 3, RED, .4f);
    kit.radar(42, 44, 61, 7, WHITE);
    for (int i = 0; i < 3; i++) kit.cooler(-50 + i * 22, 56, 26);
    kit.place(fuelLorry, {58, -40, 2.6f}, {.turn = -90}, .6f);
    kit.lamp(62, -64, 2);
    kit.lamp(-64, 40, 2);
}

void missileFactory(Kit& kit) {
    kit.plate(128, 140);
    const Material hall = SHEET(0x8a9097);
    kit.box(-14, 30, 2, 92, 66, 32, hall);
    kit.box(-14, 30, 2, 94, 68, 6, BRICK);
    kit.gable(-14, 30, 34, 92, 66, 16, SHEET(0x5d6f86), hall);
    kit.gate(-30, -3.5f, 2, 0, 26, 24);
    kit.gate(8, -3.5f, 2, 0, 26, 24, .1f);
    for (int i = 0; i < 4; i++) kit.cooler(-44 + i * 20, 14, 40, 7);
    kit.chimney(-50, 56, 34, 5, 36);
    {  // launch table with a rocket
        const auto table = kit.at(36, -34, 2);
        kit.pillar(0, 0, 0, 22, 3, CONCRETE(0x8d887c));
        kit.ring(0, 0, 3, 19, 1, YELLOW);
        kit.pillar(0, 0, 3, 8, 5, IRON);
        // The parts stack without gaps: foot 3 to 8, body 8 to 52, nose 52 to 67. The bands have a
        // radius of 6.2 so that they show on the body's 6.
        kit.pillar(0, 0, 8, 6, 44, WHITE);
        kit.pillar(0, 0, 52, 6, 15, RED, .08f);
        kit.pillar(0, 0, 20, 6.2f, 4, RED);
        kit.pillar(0, 0, 40, 6.2f, 3, DARK);
        for (int i = 0; i < 4; i++) {
            const auto fin = kit.at(0, 0, 8, i * 90 + 20);
            kit.side({{5, 0}, {13, -2}, {13, 4}, {5, 15}}, 0, 0, 0, 1.2f, RED, .3f);
        }
        kit.mast(15, 9, 3, 9, 7, 58, 5, YELLOW, .6f);
        // The arms end 3.6 from the axis, inside the body's radius of 6, and at heights of 20, 35
        // and 50 they all meet the body.
        for (int i = 0; i < 3; i++) kit.bar({12, 7, 20.f + i * 15}, {3, 2, 20.f + i * 15}, 1, IRON);
    }
    kit.place(missileCar, {-28, -42, 2}, {.turn = -75, .look = 2}, .66f);
    for (float y : {-30, -38, -46})
        kit.bar({-56, y, 5}, {-32, y, 5}, 2.6f, WHITE), kit.bar({-32, y, 5}, {-27, y, 5}, 1.6f, RED);
    kit.lamp(-58, -62, 2);
    kit.lamp(58, -62, 2);
    kit.crate(0, -62, 2, 9, 10);
    kit.barrel(10, -62, 2);
}

void refit(Kit& kit) {
    kit.plate(146, 142);
    const Material brick = BRICK(0xa8603c);
    kit.block(-18, 22, 2, 88, 80, 34, brick, 1, 22);

    // Two barrel roofs
    for (int i = 0; i < 2; i++) {
        // Tilted by 90 degrees, the pillar lies along x, and starting at -45 centres its length of
        // 90. Two of radius 20 at y 2 and 42 cover the hall from -18 to 62. With the axis at 35,
        // just under the wall top, about the upper half shows.
        const auto here = kit.at(-18, 2 + i * 40, 35, 0, 90);
        kit.pillar(0, 0, -45, 20, 90, SHEET(0x6c8a6a), 1);
    }
    kit.gate(-18, -18.5f, 2, 0, 44, 26);
    {
        const auto face = kit.onWall(-18, -19, 44);
        kit.pillar(0, 1, -1, 9, 3, YELLOW);
        for (int i = 0; i < 2; i++) {
            const auto spanner = kit.at(0, 1, 2, 45 + i * 90);
            kit.box(0, 0, 0, 24, 4, 1.6f, IRON, .6f);
        }
    }

    // Travelling crane with a tank on its hook
    for (const float sign : SIDES) {
        kit.box(47, 8 + sign * 44, 2, 6, 3, 52, YELLOW);
        kit.box(47, 8 + sign * 44, 2, 12, 8, 4, STRIPES);
        kit.box(47, 8 + sign * 30, 46, 4, 30, 3, YELLOW, .3f);
    }
    kit.box(47, 8, 52, 8, 100, 6, YELLOW, .6f);
    kit.box(47, 2, 48, 12, 14, 13, RED);
    for (const float sign : SIDES) kit.bar({47, 2.f + sign * 6, 48}, {47, 2.f + sign * 9, 27}, .5f, DARK);
    kit.place(tank, {47, 2, 13}, {.turn = 90, .look = 5}, .62f);
    kit.box(47, 2, 2, 26, 62, 1, STRIPES, .1f);
    kit.box(47, 2, 2.3f, 21, 58, 1, CONCRETE(0x8f8a7c), .1f);
    kit.place(tank, {-18, -48, 3}, {.turn = -60, .look = 1}, .6f);
    // Whole-number division sorts the four into two rows of two: i = 3 gives x 26 + 10 = 36 and y
    // -54 - 8 = -62.
    for (int i = 0; i < 4; i++) kit.ring(26 + i % 2 * 10, -54 - i / 2 * 8, 4, 3.6f, 1.7f, RUBBER);
    kit.crate(-56, -54, 2, 11, 10);
    kit.crate(-58, -42, 2, 9);
    kit.barrel(-62, -30, 2);
    kit.barrel(4, -62, 2, BLUE);
    kit.lamp(64, -62, 2);
    kit.chimney(-50, 54, 34, 6, 40);
    kit.cooler(-4, 22, 52);
}

void store(Kit& kit) {
    kit.plate(102, 102);
    for (int i = 0; i < 2; i++) {
        float y = 26 - i * 42;
        const Material sheet = SHEET(i ? 0xb08a4a : 0x9a7a46);
        kit.box(-8, y, 2, 76, 34, 22, sheet);
        kit.box(-8, y, 2, 78, 36, 5, BRICK);
        kit.gable(-8, y, 24, 76, 34, 11, SHEET(0x8c5a3c), sheet);
        kit.gate(30.5f, y, 2, 90, 20, 17, i ? .7f : .1f);
        {
            const auto face = kit.onWall(30.5f, y, 30, 90);
            kit.box(0, -2, 0, 8, 5, 1, YELLOW);
        }
    }
    for (int i = 0; i < 3; i++) {
        kit.gate(-32 + i * 24, -33.5f, 2, 0, 13, 13, 0);
        kit.cooler(-30 + i * 24, 26, 33, 6);
    }
    for (int i = 0; i < 4; i++) kit.crate(40, -44 + i * 9.5f, 2, 8.5f, i * 5);
    kit.crate(40, -40, 10.5f, 8, 20);
    kit.crate(40, -30, 10.5f, 8, 5);
    for (int i = 0; i < 5; i++) kit.barrel(-42 + i * 6.4f, -44, 2, i & 1 ? BLUE : RED);
    kit.sandbags(6, -45, 2, 26, 2);
    kit.lamp(26, -46, 2, 22);
}

void partsFactory(Kit& kit) {
    kit.plate(132, 140);
    const Material brick = BRICK(0xb06a44), orange = YELLOW(0xdf7f2c);
    kit.block(-18, 26, 2, 84, 72, 38, brick, 2, 16);
    kit.gable(-18, 26, 40, 84, 72, 16, SHEET(0x56707a), brick);
    // A glazed lantern astride the ridge. The roof peaks at 56 and at 7 units from the ridge has
    // sunk to about 52.9, so glass starting at 53 sits on the slope.
    kit.box(-18, 26, 53, 60, 14, 9, PANE);
    kit.gable(-18, 26, 62, 62, 16, 5, SHEET(0x56707a), WHITE);
    kit.box(-30, -20, 2, 54, 22, 22, SHEET(0xc9bfa4));
    kit.box(-30, -20, 24, 58, 26, 2.5f, orange);
    kit.gate(-30, -31.5f, 2, 0, 30, 16);
    {
        const auto face = kit.onWall(-30, -26, 38);
        kit.gear(-7, 0, 10, orange);
        kit.gear(11, -3, 7, STEEL(0xc3cacf));
    }
    for (const float y : {22, 50}) {
        kit.pillar(45, y, 2, 12, 34, STEEL(0xb9c2c0));
        kit.pillar(45, y, 36, 12.4f, 8, orange, .2f);
        kit.ring(45, y, 18, 12, .9f, orange);
        // Ends at x 22, 2 units inside the hall's wall at 24, so that pipe and wall join without a
        // gap.
        kit.bar({45, y, 32}, {22, y, 32}, 2, IRON);
    }

    // Conveyor
    kit.box(30, -28, 8, 13, 64, 2.5f, RUBBER);
    for (int i = 0; i < 4; i++) kit.box(30, -54 + i * 17, 2, 15, 3, 8, YELLOW);
    for (int i = 0; i < 4; i++) {
        // The belt's top is at 8 + 2.5 = 10.5. Crates are set 1 below this frame, at 10.6, just
        // over the belt. Odd i gives a crate, even i a gear.
        const auto part = kit.at(30, -52 + i * 14, 11.6f);
        if (i & 1)
            kit.crate(0, 0, -1, 8);
        else
            kit.gear(0, 0, 4.5f, STEEL(0xc3cacf));
    }
    for (int i = 0; i < 3; i++) kit.bar({-54, -50 - i * 5.5f, 5}, {-18, -50 - i * 5.5f, 5}, 2.4f, ARMY);
    for (int i = 0; i < 3; i++) kit.ring(2, -56, 4 + i * 3.4f, 4.4f, 1.8f, RUBBER);
    kit.crate(52, -50, 2, 11, 8);
    kit.crate(53, -36, 2, 10);
    kit.crate(52, -44, 13, 9, 25);
    kit.barrel(54, -16, 2, BLUE);
    kit.lamp(14, -64, 2);
    kit.chimney(-50, 52, 40, 5.5f, 40);
}

void manufacturingPlant(Kit& kit) {
    kit.plate(128, 156);
    const Material cream = WALL(0xe0d8c0), teal = SHEET(0x3f8a86);
    kit.block(-4, 42, 2, 104, 56, 42, cream, 2, 15, teal);
    kit.terrace(-4, 42, 45, 104, 56, cream);
    for (int i = 0; i < 3; i++) kit.chimney(-38 + i * 20, 54, 45, 5.5f, 34, WHITE);
    kit.pillar(30, 42, 45, 11, 15, teal);
    kit.pillar(30, 42, 60, 11.6f, 5, STEEL, .2f);
    kit.cooler(-30, 26, 46);
    kit.cooler(-8, 26, 46);
    kit.box(-16, -12, 2, 78, 52, 22, cream);
    kit.box(-16, -12, 2, 80, 54, 5, BRICK);
    // Three barrels of radius 13 at steps of 26 touch side by side and fill the roof from x -55 to
    // 23. Their axis is 1 below the wall top, so the lower halves vanish in the hall.
    for (int i = 0; i < 3; i++) kit.bar({-42 + i * 26.f, -39, 23}, {-42 + i * 26.f, 14, 23}, 13, teal);
    kit.gate(-29, -39.5f, 2, 0, 30, 16);
    {
        const auto face = kit.onWall(8, -38.5f, 14);
        kit.window(0, 0, 14, 9);
    }

    // Furnace
    kit.pillar(42, -12, 2, 13, 20, BRICK, .85f);
    // Each part starts where the taper of the one beneath ends: 13 * .85 = 11.05 for the shaft of
    // 11, and 11 * .45 = 4.95 for the flue of 5.
    kit.pillar(42, -12, 22, 11, 16, IRON, .45f);
    kit.pillar(42, -12, 38, 5, 12, IRON);
    {
        const auto face = kit.onWall(42, -24, 9);
        kit.box(0, 0, -2, 9, 8, 3, LAMP(0xff7a1e));
    }
    kit.bar({42, -12, 44}, {42, 16, 38}, 2.6f, YELLOW);
    kit.place(lorry, {-18, -61, 2.6f}, {}, .62f);
    // Starting i at layer drops one bar per layer, and the shift of 4 centres the rest: x 30, 38,
    // 46, then 34, 42, then 38.
    for (int layer = 0; layer < 3; layer++)
        for (int i = layer; i < 3; i++)
            kit.box(30 + i * 8 - layer * 4, -54, 2.6f + layer * 4, 7, 18, 4, GOLD, .6f, .8f);
    kit.lamp(56, -70, 2);
    kit.barrel(-54, -60, 2);
    kit.barrel(-54, -68, 2, BLUE);
}

void repairWorks(Kit& kit) {
    kit.plate(128, 128);
    const Material white = WHITE(0xe3e4dc), green = BLUE(0x3f9a62);
    kit.block(-2, 40, 2, 108, 34, 36, white, 2, 14, green);
    kit.terrace(-2, 40, 39, 108, 34, white);
    kit.cooler(-40, 42, 40);
    kit.cooler(36, 42, 40);
    {
        const auto emblem = kit.onWall(-2, 28, 54);
        kit.pillar(0, 0, -2, 13, 3, white);
        kit.box(0, 0, .5f, 18, 6, 1.6f, green);
        kit.box(0, 0, .5f, 6, 18, 1.6f, green);
    }
    kit.box(-38, 2, 2, 36, 42, 24, SHEET(0xb9c2c0));
    kit.box(-38, 2, 26, 40, 46, 2.5f, green);
    kit.gate(-38, -19.5f, 2, 0, 22, 17);
    kit.cooler(-38, 4, 28.5f, 12);
    kit.pillar(20, -20, 2, 34, 3, STEEL);
    kit.ring(20, -20, 5, 30, 1.2f, LAMP(0x4fe0c0));
    kit.place(tank, {20, -20, 5}, {.turn = -70, .turret = 30, .look = 4}, .66f);
    // One arm is described along x from the platform's middle, with its foot at 38, outside the
    // radius of 34, and its tip at 14. Turning the frame sets it in three places.
    for (const float turn : {10, 125, 215}) {  // arms that weld
        const auto arm = kit.at(20, -20, 2, turn);
        kit.pillar(38, 0, 0, 5, 9, IRON);
        kit.bar({38, 0, 8}, {40, 0, 32}, 2.4f, YELLOW);
        kit.ball(40, 0, 32, 3.6f, IRON);
        kit.bar({40, 0, 32}, {21, 0, 30}, 1.9f, YELLOW);
        kit.bar({21, 0, 30}, {15, 0, 21}, 1.2f, IRON);
        kit.ball(14, 0, 20, 2, LAMP(0x9fe8ff));
    }
    for (int i = 0; i < 3; i++) kit.ring(-50, -50, 4 + i * 3.4f, 4.4f, 1.8f, RUBBER);
    kit.box(-34, -52, 2, 12, 7, 9, RED);
    kit.barrel(-54, -36, 2, BLUE);
    kit.lamp(-20, -58, 2);
}

void garage(Kit& kit) {
    kit.plate(112, 172);
    const Material walls = WALL(0xc4b890);
    kit.box(-22, 0, 2, 58, 160, 28, walls);
    kit.box(-22, 0, 2, 60, 162, 5, BRICK);
    {
        // The gable is drawn with its long side along x, so its frame is turned by 90 degrees to
        // fit 160 by 58 onto walls of 58 by 160.
        const auto roof = kit.at(-22, 0, 30, 90);
        kit.gable(0, 0, 0, 160, 58, 14, SHEET(0x66744a), walls);
    }
    for (int bay = 0; bay < 3; bay++) {
        kit.gate(7.5f, -52 + bay * 52, 2, 90, 34, 20, bay == 2 ? .1f : .75f);
        kit.cooler(-22, -52 + bay * 52, 43, 8);
    }
    {
        const auto face = kit.onWall(-22, -80.5f, 4);
        kit.window(-14, 13, 10, 9);
        kit.window(14, 13, 10, 9);
        kit.pillar(0, 29, 0, 7, 1.4f, BLUE);
        kit.star(0, 29, 1, 6, WHITE);
    }
    kit.place(tank, {30, -52, 2.6f}, {.look = 2}, .64f);
    kit.place(missileCar, {30, 0, 2.6f}, {.look = 0}, .62f);
    kit.place(jeep, {32, 52, 2.6f}, {}, .64f);
    // Bays, vehicles and lines share a step of 52. Starting half a step before the first bay, at
    // -78, puts the lines between the bays.
    for (int line = 0; line < 4; line++) kit.box(31, -78 + line * 52, 2.4f, 42, 1.8f, .5f, YELLOW, .1f);
    kit.lamp(50, -80, 2);
    kit.lamp(50, 80, 2);
    kit.barrel(16, 74, 2);
    kit.barrel(23, 73, 2, BLUE);
}

void airport(Kit& kit) {
    kit.plate(260, 168, EARTH(0x8a9450));
    kit.box(0, -48, 2, 252, 58, 1, CONCRETE(0x6f7274), .2f);
    // Overlaps the runway by 1 unit in y but ends .1 lower, so the runway's surface wins there.
    kit.box(-8, 4, 2, 220, 48, .9f, CONCRETE, .2f);
    for (int i = 0; i < 7; i++) kit.box(-78 + i * 26, -48, 2.8f, 14, 2.4f, .5f, WHITE, .1f);
    for (const float sign : SIDES)
        for (int i = 0; i < 5; i++) kit.box(sign * 112, -68 + i * 10, 2.8f, 18, 4.5f, .5f, WHITE, .1f);
    for (int i = 0; i < 9; i++) kit.ball(-120 + i * 30, -79, 3.5f, 1.6f, LAMP);
    for (const float x : {-84, -14}) {
        // The axis lies at the height of the ground, so only half of the cylinder shows, as a
        // vault. The second bar, 3 smaller in radius, starts 1 unit in front of the first and
        // closes the end.
        kit.bar({x, 22, 2}, {x, 78, 2}, 31, SHEET(0x7d9199));
        kit.bar({x, 21, 2}, {x, 23, 2}, 28, WALL(0xc9c2a8));
        kit.gate(x, 20.5f, 2, 0, 34, 15, .8f);
        const auto face = kit.onWall(x, 20.5f, 25);
        kit.star(0, 0, 0, 4, BLUE);
    }
    kit.block(62, 56, 2, 70, 40, 22, WALL(0xd9d2ba), 1, 14);
    kit.terrace(62, 56, 25, 70, 40);
    kit.block(96, 54, 2, 26, 28, 52, WALL(0xe6dcc0), 3, 13);
    kit.box(96, 54, 55, 28, 30, 12, PANE, .5f, 1.2f);
    kit.box(96, 54, 67, 38, 40, 3, RED(0xb5482f));
    kit.radar(96, 54, 74, 8, WHITE);
    kit.cooler(46, 56, 26);
    kit.place(fighter, {-62, -4, 2.6f}, {.turn = -70}, .55f);
    kit.place(fighter, {-8, -4, 2.6f}, {.turn = -70}, .55f);
    kit.place(fuelLorry, {56, 8, 2.6f}, {}, .55f);
    kit.bar({118, 0, 2}, {118, 0, 32}, .7f, WHITE);
    kit.bar({118, 0, 30}, {126, 12, 28}, 3, RED, .5f);
}

void superMissile(Kit& kit) {
    kit.pillar(0, 0, 0, 12, 66, WHITE);
    // The taper of .8 brings 12 down to 9.6, the radius at which the nose begins.
    kit.pillar(0, 0, 66, 12, 14, WHITE, .8f);
    kit.pillar(0, 0, 80, 9.6f, 22, RED, .06f);
    for (const float z : {26, 58}) kit.pillar(0, 0, z, 12.3f, 5, z < 50 ? DARK : RED);
    for (int i = 0; i < 4; i++) {
        const auto fin = kit.at(0, 0, 2, i * 90 + 20);
        kit.side({{11, 0}, {24, 0}, {24, 8}, {11, 26}}, 0, 0, 0, 2, RED, .4f);
    }
}

void openSilo(Kit& kit) {
    const Material bunker = CONCRETE(0xa5a58e);
    kit.pillar(0, 0, 0, 62, 5, bunker, .94f);
    kit.pillar(0, 0, 5, 36, 5, STRIPES, .96f);
    // No hole is cut: a dark disc ending .4 above the rim stands for the shaft. Its radius of 29
    // leaves room for the missile's fins, which reach 24.
    kit.pillar(0, 0, 5, 29, 5.4f, DARK(0x101214));
    for (const float sign : SIDES) {
        const auto lid = kit.at(sign * 31, 0, 9, sign > 0 ? 0 : 180, 35);
        kit.box(13, 0, 0, 26, 48, 4, ARMY);
        kit.box(25, 0, -.3f, 3, 48, 4.6f, STRIPES);
    }
    kit.mast(0, 42, 5, 16, 11, 88, 7, YELLOW, .9f);
    // The arms reach in to y 11, just into the missile's radius of 12.
    for (const float z : {46, 78}) kit.box(0, 26, z, 7, 30, 2.5f, IRON);
    for (int i = 0; i < 3; i++) {
        const auto around = kit.at(0, 0, 5, 215 + i * 55);
        kit.lamp(53, 0, 0, 16);
    }
}

/// The super weapon, half risen from its shaft.
void silo(Kit& kit) {
    openSilo(kit);
    // The missile's model starts at z 0, so this frame alone sets how far it has risen.
    const auto risen = kit.at(0, 0, 8);
    superMissile(kit);
}

void waterTower(Kit& kit) {
    kit.box(0, 0, 0, 32, 32, 2, CONCRETE);
    kit.mast(0, 0, 2, 26, 17, 42, 3, STEEL(0x6f7f86), 1);
    kit.bar({0, 0, 2}, {0, 0, 44}, 2, IRON);
    // The platform starts at 43, 1 below the mast's top, and so hides its end. The tank, 45 to 65,
    // and the roof follow without a gap.
    kit.pillar(0, 0, 43, 18, 2, IRON);
    kit.pillar(0, 0, 45, 15, 20, WHITE(0xd8d4c4));
    kit.pillar(0, 0, 52, 15.3f, 6, BLUE);
    kit.pillar(0, 0, 65, 16.5f, 8, RED(0xb5482f), .08f);
    kit.barrel(13, -20, 0, BLUE);
    kit.bush(-16, -18, 0, 5);
}

}  // namespace ovri::art
