// The buildings in which the base is led, and those of the legion.
#include "models/models.h"

namespace ovri::art {

namespace {

const Material STONE = WALL(0xdcc79a), TILES = ROOF(0xa9573a);

// The heights build on one another: walls up to `height` + 2, an upper storey of 16, then the
// roof. The mast starts 4 below the ridge so that it grows out of the tiles. With 58 and 16 the
// roof spans 76 to 92 and the mast starts at 88.
void commandTower(Kit& kit, float width, float height, int storeys, float roof) {
    kit.block(0, 26, 2, width, 54, height, WALL(0xeadcb6), storeys, 17);
    for (const float sign : SIDES) kit.box(sign * width / 2, -1, 2, 6, 6, height + 6, WHITE);
    kit.box(width / 2, 53, 2, 6, 6, height + 6, WHITE);
    kit.block(0, 28, height + 2, width - 12, 40, 16, STONE);
    kit.hip(0, 28, height + 18, width - 12, 40, roof, TILES);
    kit.mast(0, 28, height + roof + 14, 6, 2, roof + 10, 4, RED, .6f);
    // Steps made of overlapping blocks: each is 8 deep, lies 4 further forward and is 2.2 lower,
    // from 9 down to 2.4.
    for (int i = 0; i < 4; i++) kit.box(0, -8 - i * 4, 2, width + 6, 8, 9 - i * 2.2f, CONCRETE(0xd8cdb4));
    for (int i = 0; i < 4; i++) kit.pillar(-19 + i * 12.7f, -7, 10, 2.8f, 22, WHITE);
    kit.box(0, -4, 32, width + 2, 16, 6, WHITE);
    const auto face = kit.onWall(0, -12, 44);
    // Place and size both follow the width, which keeps the star just above the beam that ends at
    // 38. A width of 46 puts its lowest reach near 39.3, one of 52 near 39.4.
    kit.star(0, width / 4 - 6, 0, width / 4.5f, YELLOW, 2.4f);
}

/// With a gun on its roof and a banner on its front.
void commandWing(Kit& kit, float x) {
    kit.block(x, 22, 2, 46, 96, 46, STONE, 2, 15);
    kit.hip(x, 22, 48, 46, 96, 14, TILES, .3f);
    kit.terrace(x, 22, 62.4f, 24, 74);
    {
        // The gun has a frame of its own, closed by the braces; otherwise the banner below would
        // be measured from the turned gun. Its height of 63.4 builds on the roof, which ends at
        // 62, and the terrace above it.
        const auto gun = kit.at(x, 2, 63.4f, -70);
        kit.pillar(0, 0, 0, 7, 4, ARMY);
        kit.box(0, 0, 3, 8, 9, 6, ARMY, 1.5f);
        for (const float sign : SIDES) kit.bar({2, sign * 2, 7}, {18, sign * 2, 16}, 1, DARK);
    }
    const auto face = kit.onWall(x, -26.5f, 4);
    // Cloth, stripe and star start at 0, .4 and .6 from the wall, so that the later ones stand out
    // in front and their surfaces do not coincide.
    kit.box(0, 24, 0, 13, 38, 1, BLUE);
    kit.box(0, 8, .4f, 13, 3, 1, YELLOW);
    kit.star(0, 31, .6f, 4.5f, YELLOW, .8f);
}

// Both headquarters share this ground. What stands on a plate in these models starts at a height
// of 2, so new pieces should too.
void commandForecourt(Kit& kit) {
    kit.plate(188, 188);
    for (const float sign : SIDES) {
        // The shift of 8 goes the same way on both sides, so the poles are not mirrored: they
        // stand at 24 and -40.
        kit.flag(sign * 32 - 8, -44, 2, 48);
        kit.lamp(sign * 22, -74, 2);
        kit.palm(sign * 78, -56, 2, 34);
        kit.bush(sign * 48, -36, 2, 6);
    }
}

}  // namespace

void command(Kit& kit) {
    commandForecourt(kit);
    kit.block(0, 50, 2, 132, 60, 32, STONE, 2, 15);
    kit.hip(0, 50, 34, 132, 60, 19, TILES);
    commandTower(kit, 46, 58, 3, 16);
    kit.hut(62, -2, 2, 40, 14, CANVAS);
    kit.crate(-70, 4, 2, 12, 20);
    kit.crate(-56, 8, 2, 10);
    kit.barrel(-60, -6, 2);
    kit.barrel(-80, 14, 2, BLUE);
    for (const float sign : SIDES) kit.sandbags(sign * 58, -82, 2, 52);
    kit.sandbags(84, -20, 2, 44, 3, 90);
    kit.place(jeep, {44, -56, 2.6f}, {.turn = -70}, .62f);
}

void grandCommand(Kit& kit) {
    commandForecourt(kit);
    kit.block(0, 50, 2, 160, 60, 36, STONE, 2, 15);
    kit.hip(0, 50, 38, 160, 60, 19, TILES);
    commandTower(kit, 52, 84, 4, 24);
    for (const float sign : SIDES) {
        commandWing(kit, sign * 60);
        kit.wall(sign * 58, -88, 2, 66);
        kit.hedge(sign * 56, -80, 2, 56);
        kit.wall(88, sign * 46, 2, 84, 90);
    }
    kit.pillar(0, -56, 2, 13, 3, CONCRETE);
    kit.pillar(0, -56, 5, 11, .6f, PANE(0x4fb0c8));
    kit.pillar(0, -56, 5, 3, 9, WHITE, .7f);
    kit.ball(0, -56, 16, 3.4f, YELLOW);
    // Tied to the height of 84 given to `commandTower` above. Its upper storey then spans 86 to
    // 102 with its front at y = 8, and the clock hangs just before it. A change of that height has
    // to move the clock as well.
    const auto clock = kit.onWall(0, 7.5f, 95);
    kit.pillar(0, 0, -1, 9, 3, WHITE);
    kit.pillar(0, 0, 1.4f, 7.4f, 1, WHITE(0xfff6d8));
    kit.box(0, 2, 2, 1.2f, 5, 1, DARK);
    kit.box(1.6f, 0, 2, 4.4f, 1.2f, 1, DARK);
}

void laboratory(Kit& kit) {
    kit.plate(124, 124);
    const Material white = WHITE(0xe6e6de), blue = BLUE(0x2d7fa8);
    kit.block(-12, 12, 2, 80, 76, 24, white, 1, 13, blue);
    kit.terrace(-12, 12, 27, 80, 76, white);

    // Dome
    kit.pillar(-14, 16, 27, 30, 14, white);
    // The glass band is .6 wider than the drum it encircles; with the same radius the two surfaces
    // would coincide.
    kit.pillar(-14, 16, 30, 30.6f, 7, PANE);
    kit.ring(-14, 16, 41, 30, 1.2f, blue);
    kit.ball(-14, 16, 40, 29, white, .72f);
    kit.pillar(34, 44, 2, 11, 40, white, .7f);
    kit.pillar(34, 44, 41, 9, 5, blue);
    // Just the post is built here. The dish has its own model, `turningDish`, because it moves
    // with the pose while the building does not.
    kit.bar({34, 44, 46}, {34, 44, 54}, 2, IRON);  // bears the dish
    for (int i = 0; i < 3; i++) {
        kit.pillar(46, 8 - i * 17, 2, 6.5f, 20, PANE(0x3fd0c0));
        kit.pillar(46, 8 - i * 17, 2, 7.2f, 4, STEEL);
        kit.pillar(46, 8 - i * 17, 20, 7.2f, 4, STEEL);
        // The pipe ends at x = 28, which is the side wall: -12 plus half of 80. The `8.f` makes
        // the sum a float, as a varying int may not be narrowed to one inside braces.
        kit.bar({46, 8.f - i * 17, 24}, {28, 8.f - i * 17, 20}, 1.2f, STEEL);
    }

    // Entrance
    kit.gate(-14, -27, 2, 0, 16, 14, 0);
    kit.box(-14, -33, 17, 26, 12, 2, blue);
    kit.cooler(-42, 40, 28);
    kit.cooler(12, -16, 28, 8);
    kit.bush(-46, -46, 2, 5);
    kit.bush(-34, -46, 2, 5);
    kit.bush(14, -46, 2, 5);
    kit.tree(-50, 50, 2, 30);
    kit.lamp(0, -50, 2);
    kit.lamp(52, -50, 2);
}

void turningDish(Kit& kit) {
    // As the moment runs from 0 to 1 the dish makes one full turn and ends facing as it began, so
    // the motion can repeat without a jump.
    const auto tilted = kit.at(0, 0, 0, 250 + kit.pose.moment * 360, -52);
    kit.dish(17, WHITE(0xe6e6de));
}

void academy(Kit& kit) {
    kit.plate(116, 118, EARTH(0x8a9a4e));
    const Material stone = WALL(0xe9dcbc), slate = ROOF(0x52738a);
    kit.box(0, -34, 2, 26, 46, 1, CONCRETE, .2f);
    kit.box(0, 10, 2, 104, 16, 1, CONCRETE, .2f);
    kit.block(0, 30, 2, 96, 42, 28, stone, 2, 15);
    kit.hip(0, 30, 30, 96, 42, 16, slate);

    // Portico
    kit.block(0, 20, 2, 34, 40, 34, stone, 1, 40);
    {
        // Turned so that the gable faces the front. It sits at 36, the top of the portico's walls,
        // and is a little larger than they are, 44 by 36 over 40 by 34, which gives the eaves.
        const auto here = kit.at(0, 20, 36, 90);
        kit.gable(0, 0, 0, 44, 36, 11, slate, stone);
    }
    for (int i = 0; i < 4; i++) kit.box(0, -6 - i * 3, 2, 34, 6, 7 - i * 1.8f, CONCRETE(0xd8cdb4));
    for (int i = 0; i < 4; i++) kit.pillar(-14 + i * 9.3f, -5, 8, 2.2f, 25, WHITE);
    kit.box(0, -4, 32, 35, 8, 4, WHITE);
    {
        const auto face = kit.onWall(0, -3, 41);
        kit.star(0, 1, 0, 5, YELLOW);
    }
    // Starts at 44, below the ridge at 46, so that no gap shows between the turret and the slopes.
    kit.pillar(0, 30, 44, 7, 9, stone);
    kit.pillar(0, 30, 53, 8, 8, slate, .1f);
    kit.ball(0, 30, 62, 1.6f, YELLOW);
    for (const float sign : SIDES) {
        kit.flag(sign * 22 - 6, -46, 2, 40);
        kit.lamp(sign * 18, -28, 2, 20);
        for (int i = 0; i < 3; i++) kit.bush(sign * (28 + i * 10), -14, 2, 4.5f);
        kit.tree(sign * 46, -42, 2, 30);
    }
    kit.pillar(0, -40, 2, 7, 3, CONCRETE);
    kit.pillar(0, -40, 5, 4, 9, WHITE);
    // The statue is the ordinary soldier model. Its height of 14 is the top of the pedestal, 5
    // plus 9.
    kit.place(soldier, {0, -40, 14}, {.turn = -90});
}

void legionHall(Kit& kit) {
    kit.plate(132, 160);
    const Material stone{.colour = rgb(0xb9ab90), .pattern = Pattern::BRICKS, .size = 11, .wear = .5f, .dirt = .8f};
    kit.box(0, 22, 2, 92, 84, 34, stone);
    kit.box(0, 22, 2, 95, 87, 5, stone(0x8d826c));
    kit.terrace(0, 22, 36, 94, 86, stone);
    // The comma makes both boxes one statement, so both belong to the loop. The first runs along
    // the front edge, the second along the right one.
    for (int i = 0; i < 8; i++)
        kit.box(-42 + i * 12, -20, 40, 6, 3, 5, stone), kit.box(46, -14 + i * 10.3f, 40, 3, 5.5f, 5, stone);
    for (const float sign : SIDES)
        for (const float end : SIDES) {
            float x = sign * 46, y = 22 + end * 42;
            kit.pillar(x, y, 2, 13, 52, stone, .92f);
            kit.pillar(x, y, 54, 14, 5, stone(0xa89a80));
            kit.ball(x, y, 59, 10, STEEL(0x6f7f86), .75f);
            {
                // The left turrets aim at 250 degrees and the right ones at -30, with the barrels
                // raised alike. The braces keep this frame from reaching into the next turret.
                const auto here = kit.at(x, y, 62, sign < 0 ? 250 : -30, -14);
                for (const float i : SIDES) kit.bar({6, i * 2.6f, 0}, {24, i * 2.6f, 0}, 1.3f, DARK);
            }
        }

    // Keep
    kit.block(0, 24, 37, 46, 46, 22, stone, 1, 15);
    kit.hip(0, 24, 59, 46, 46, 20, ROOF(0x4a6d86));
    kit.ball(0, 24, 81, 2.6f, YELLOW);
    {
        const auto face = kit.onWall(0, -20.5f, 2);
        // The white frame and the wooden leaf share one shape, the leaf drawn in by 3 at the
        // sides. The leaf starts further out, at .2 against -.5, and so covers the middle of the
        // frame. Edit both outlines together.
        kit.prism({{-12, 0}, {12, 0}, {12, 17}, {8, 24}, {0, 28}, {-8, 24}, {-12, 17}}, 0, 0, -.5f, 2, WHITE);
        kit.prism({{-9, 0}, {9, 0}, {9, 16}, {6, 21}, {0, 24}, {-6, 21}, {-9, 16}}, 0, 0, .2f, 2, WOOD(0x6e4526));
        kit.star(0, 36, 0, 6, YELLOW);
        for (const float sign : SIDES)
            kit.box(sign * 25, 19, 0, 12, 26, 1, BLUE), kit.star(sign * 25, 23, .5f, 4, YELLOW, .8f);
    }
    kit.box(0, -50, 2, 26, 58, 1, CONCRETE(0xd0c6ac), .2f);
    for (const float sign : SIDES) {
        for (int i = 0; i < 3; i++) {
            kit.pillar(sign * 20, -32 - i * 16, 2, 2.6f, 12, stone);
            kit.ball(sign * 20, -32 - i * 16, 16, 2.6f, LAMP);
        }
        kit.tree(sign * 50, -52, 2, 32);
        kit.hedge(sign * 42, -72, 2, 36);
        kit.flag(sign * 34, -40, 2, 40);
    }
}

void arena(Kit& kit) {
    kit.plate(186, 160, EARTH(0xa08a62));

    // Stands around the sand
    for (int tier = 0; tier < 4; tier++)
        for (int i = 0; i < 30; i++) {
            // Thirty blocks a tier, 12 degrees apart, on an ellipse that grows by 8 both ways with
            // each tier.
            float angle = i * PI / 15, x = std::cos(angle) * (54 + tier * 8), y = std::sin(angle) * (42 + tier * 8);
            // Leaves the front open for the gate. Blocks 22 and 23 are about .1 from the angle of
            // the gap and are left out; 21 and 24 are about .3 away and stay.
            if (std::fabs(angle - 1.5f * PI) < .25f) continue;
            const auto seats = kit.at(x, y, 2, std::atan2(std::sin(angle) * 1.1f, std::cos(angle)) * 180 / PI);
            // Blocks widen and rise with the tier, from 8 to 26 in height. In the lower three
            // tiers every fifth block is plain concrete, and as the numbers match from tier to
            // tier these line up like aisles.
            kit.box(0, 0, 0, 8.6f, 15 + tier * 1.2f, 8 + tier * 6,
                    tier == 3 ? WALL(0xcdbb93)
                    : i % 5   ? BLUE(tier & 1 ? 0x47789b : 0x5b8aa8)
                              : CONCRETE,
                    .6f);
            // The poles start at 26, the height of the top tier. Multiples of three are odd and
            // even by turns, so the banner colours alternate.
            if (tier == 3 && i % 3 == 0) {
                kit.bar({0, 0, 26}, {0, 0, 42}, .6f, WHITE);
                kit.box(4, 0, 35, 7, .8f, 6, i & 1 ? RED : YELLOW, .2f);
            }
        }
    kit.pillar(0, 0, 2, 42, 1, EARTH(0xd2b27a));
    kit.ring(0, 0, 3, 22, .7f, WHITE);
    kit.place(tank, {-20, 14, 3}, {.turn = -40, .look = 1}, .55f);
    kit.place(tank, {20, -12, 3}, {.turn = 140, .look = 5}, .55f);
    for (const float sign : SIDES) {
        // Using the sign for both x and y puts the two masts at opposite corners. The turns of 210
        // and 30 point the lamps roughly at the middle.
        kit.mast(sign * 80, 60 * sign, 2, 8, 5, 60, 5, STEEL, .6f);
        const auto floodlight = kit.at(sign * 80, 60 * sign, 62, sign > 0 ? 210 : 30);
        kit.box(0, 0, 0, 3, 16, 9, IRON);
        // Remainder and whole division by 3 lay six lamps out in two rows of three.
        for (int i = 0; i < 6; i++) kit.ball(2, -5 + (i % 3) * 5, 2.5f + (i / 3) * 4, 1.8f, LAMP);
    }
    {
        const auto face = kit.onWall(0, -76, 2);
        for (const float sign : SIDES) kit.box(sign * 16, 14, -4, 7, 28, 8, WALL);
        kit.box(0, 28, -4, 44, 8, 8, BLUE);
        kit.star(0, 32, 4, 6, YELLOW);
    }
}

/// The day's parcels wait before its door.
void welfareHouse(Kit& kit) {
    kit.plate(124, 112, EARTH(0x8a9a4e));
    const Material wall = WALL(0xeedfba), paving = CONCRETE(0xd0c6ac);
    kit.box(0, -34, 2, 34, 42, 1, paving, .2f);
    kit.box(0, -20, 2, 100, 14, 1, paving, .2f);
    kit.block(0, 24, 2, 100, 38, 32, wall, 2, 14);
    kit.hip(0, 24, 34, 100, 38, 17, TILES);
    kit.chimney(26, 30, 40, 3.4f, 18);

    // The middle stands out under a gable.
    kit.block(0, 14, 2, 34, 46, 38, wall, 2, 40);
    {
        const auto across = kit.at(0, 14, 40, 90);
        kit.gable(0, 0, 0, 50, 38, 15, TILES, wall);
    }
    {
        const auto face = kit.onWall(0, -9.5f, 34);
        kit.pillar(0, 0, 0, 8.5f, 1.6f, BLUE);
        kit.star(0, 0, 1, 7, YELLOW, 1.4f);
    }
    kit.box(0, -13, 2, 32, 12, 3, paving);
    for (const float sign : SIDES) kit.pillar(sign * 13, -16, 5, 1.8f, 15, WHITE);
    for (int stripe = -3; stripe <= 3; stripe++)
        kit.box(stripe * 5, -14, 20, 5, 13, 1.6f, stripe % 2 ? WHITE : RED, .2f);
    kit.box(0, -9.4f, 5, 11, 1, 14, WOOD(0x6b4630));

    // The ribbons are .8 longer and .5 higher than the paper, so they show on its sides and top.
    // The sizes scale with the parcel: at 12 the paper is 9.6 high and the bow sits at about 10.3.
    const auto parcel = [&](float x, float y, float z, float size, float turn, const Material& paper) {
        const auto here = kit.at(x, y, z, turn);
        const Material ribbon = GOLD(0xf2cf5a);
        kit.box(0, 0, 0, size, size, size * .8f, paper);
        kit.box(0, 0, 0, size + .8f, size * .24f, size * .8f + .5f, ribbon, .2f);
        kit.box(0, 0, 0, size * .24f, size + .8f, size * .8f + .5f, ribbon, .2f);
        kit.ball(0, 0, size * .86f, size * .17f, ribbon);
    };
    parcel(24, -38, 2, 12, 8, RED);
    parcel(38, -34, 2, 11, -12, BLUE(0x3a7ab0));
    // This one rests on the first parcel, whose top is at 11.6. If that parcel's size changes,
    // this height has to follow.
    parcel(30, -34, 12, 9, 25, LEAF(0x5c9a3c));
    parcel(30, -48, 2, 9, 30, YELLOW(0xd98a2e));
    for (const float sign : SIDES) {
        kit.lamp(sign * 22, -26, 2, 20);
        kit.hedge(sign * 38, -3, 2, 28);
        kit.tree(sign * 54, -34 + sign * 16, 2, 28);
    }
    kit.flag(-34, -40, 2, 44);
}

void prison(Kit& kit) {
    kit.plate(126, 126, EARTH(0x8d8778));
    const Material grey = WALL(0xa9a79c);
    kit.block(-8, 20, 2, 84, 34, 30, grey, 2, 12, CONCRETE);
    kit.terrace(-8, 20, 33, 84, 34, CONCRETE);
    kit.block(-34, -8, 2, 28, 30, 24, grey, 1, 11, CONCRETE);
    kit.gate(-34, -23.5f, 2, 0, 14, 14, 0);
    for (const float sign : SIDES) {
        kit.wall(0, sign * 58, 2, 112, 0, grey, 16);
        kit.wall(sign * 58, 0, 2, 112, 90, grey, 16);
        // The wire runs at 22, clear of the walls, which are 16 high and start at 2.
        kit.bar({-56, sign * 58.f, 22}, {56, sign * 58.f, 22}, .4f, IRON);
        kit.bar({sign * 58.f, -56, 22}, {sign * 58.f, 56, 22}, .4f, IRON);
    }
    for (const float sign : SIDES) {
        // Opposite signs put the two watchtowers at the corners (50, -50) and (-50, 50). Their
        // levels are stacked by hand: legs to 36, floor to 39, cabin to 49, roof from 50.
        float x = sign * 50, y = sign * -50;
        kit.mast(x, y, 2, 12, 10, 34, 3, STEEL, .8f);
        kit.box(x, y, 36, 18, 18, 3, WOOD);
        kit.box(x, y, 39, 15, 15, 10, PANE);
        kit.hip(x, y, 50, 17, 17, 7, SHEET(0x6a7a56));
        kit.ball(x + 8, y - 8, 42, 2.5f, LAMP);
    }
    for (int i = 0; i < 3; i++) kit.place(soldier, {6 + i * 14.f, -26, 2.5f}, {.turn = -90 + i * 20.f}, .6f);
    kit.hut(28, -8, 2, 36, 11, CANVAS);
    kit.barrel(40, -34, 2);
    kit.crate(-10, -44, 2, 9);
}

void carrierHq(Kit& kit) {
    kit.plate(146, 146);
    const Material white = WHITE(0xe3e4dc), sea = BLUE(0x2c6f93);
    kit.block(-6, 24, 2, 116, 66, 26, white, 1, 15, sea);
    kit.terrace(-6, 24, 29, 116, 66, white);
    kit.block(-6, 28, 30, 76, 46, 20, white, 1, 13, sea);
    kit.terrace(-6, 28, 51, 76, 46, white);

    // Bridge
    kit.prism({{-22, -17}, {20, -17}, {28, 0}, {20, 17}, {-22, 17}}, -2, 28, 52, 13, PANE, .5f, 1.12f);
    kit.prism({{-25, -20}, {23, -20}, {32, 0}, {23, 20}, {-25, 20}}, -2, 28, 65, 3, white);
    kit.mast(-12, 32, 68, 9, 3, 38, 5, white, .7f);
    kit.radar(10, 28, 68, 11, white);
    kit.box(-12, 32, 92, 2, 26, 1.4f, white);
    {
        const auto face = kit.onWall(-6, -9.5f, 8);
        // An anchor in one closed outline, up to the right of the shank and back along the left.
        // Each point on the right has its mirror image on the left, so a change to one side needs
        // the same on the other.
        kit.prism({{-2, 30},
                   {2, 30},
                   {2, 12},
                   {10, 15},
                   {14, 8},
                   {15, 17},
                   {18, 14},
                   {12, 3},
                   {0, -2},
                   {-12, 3},
                   {-18, 14},
                   {-15, 17},
                   {-14, 8},
                   {-10, 15},
                   {-2, 12}},
                  0, 2, 0, 2.5f, YELLOW, .3f);
        kit.box(0, 27, 0, 15, 3, 2.4f, YELLOW);
        const auto eye = kit.at(0, 36, 1);
        kit.ring(0, 0, 0, 3.4f, 1.1f, YELLOW);
    }
    {
        // The scale of .55 covers water and ship together, so the cruiser needs none of its own
        // and keeps its proportion to the basin, which comes out at 93.5 by 22.
        const auto basin = kit.at(6, -46, 2, 0, 0, 0, .55f);
        kit.box(0, 0, 0, 170, 40, 3, PANE(0x4aa6bd), 1);
        kit.place(cruiser, {0, 0, 3}, {});
    }
    for (const float sign : SIDES) kit.flag(sign * 60, -30, 2, 44), kit.lamp(sign * 64, -64, 2);
    kit.cooler(36, 44, 30);
    kit.cooler(-52, 40, 30);
}

void meritHall(Kit& kit) {
    kit.plate(126, 116, EARTH(0x8a9a4e));
    const Material marble = WALL(0xefe6cf), carpet = CANVAS(0xa8322a);
    for (int step = 0; step < 3; step++)
        kit.box(0, 12, 2 + step * 2.5f, 108 - step * 7, 84 - step * 7, 2.5f, CONCRETE(0xdcd2ba));
    kit.block(0, 20, 9, 76, 46, 32, marble, 0);
    for (int i = 0; i < 6; i++) kit.pillar(-40 + i * 16, -16, 9, 3, 30, WHITE, .88f);
    for (int i = 0; i < 4; i++) kit.pillar(41, -1 + i * 14, 9, 3, 30, WHITE, .88f);
    kit.box(0, 12, 39, 92, 68, 5, marble);
    // Half a unit wider than the beam on each side, so that it shows as a gold line around it.
    kit.box(0, 12, 41, 93, 69, 1.4f, GOLD);
    kit.terrace(0, 12, 44, 88, 64, marble);
    kit.pillar(0, 18, 44, 23, 10, marble);
    kit.ring(0, 18, 54, 23, 1.4f, WHITE);
    kit.ball(0, 18, 54, 21, GOLD, .85f);
    // Starts at 70, just inside the dome, whose crown is near 71.9. The star above turns by 45
    // degrees to face between two sides.
    kit.pillar(0, 18, 70, 3, 8, WHITE);
    {
        const auto crest = kit.onWall(0, 18, 85, 45);
        kit.star(0, 0, -1, 9, RED, 2.4f);
    }
    {
        const auto medal = kit.onWall(0, -23, 30);
        for (const float sign : SIDES) {
            const auto ribbon = kit.at(sign * 4, 14, 0, sign * -18);
            kit.box(0, 0, 0, 7, 16, 1.4f, sign > 0 ? RED : BLUE);
        }
        kit.pillar(0, 2, 1, 8.5f, 2, GOLD);
        kit.star(0, 2, 3, 6.5f, RED);
    }
    kit.box(0, -42, 2, 28, 28, 1, CONCRETE, .2f);
    kit.box(0, -42, 2.4f, 15, 28, 1, carpet, .2f);
    // The carpet climbs with the steps: 3.5 back and 2.5 up each time, as they do. It lies .4
    // above them and half a unit in front of their edges, so it covers both treads and risers.
    for (int step = 0; step < 3; step++) kit.box(0, -17 + step * 3.5f, 2.4f + step * 2.5f, 15, 27, 2.5f, carpet, .2f);
    for (const float sign : SIDES) {
        kit.box(sign * 24, -44, 2, 9, 9, 8, marble);
        kit.place(soldier, {sign * 24, -44, 10}, {.turn = -90}, .7f);
        kit.hedge(sign * 44, -52, 2, 28);
        kit.flag(sign * 48 - 4, -38, 2, 40, RED);
    }
}

void warCentre(Kit& kit) {
    kit.plate(166, 166);
    const Material bunker = CONCRETE(0xa5a58e), armour = ARMY(0x5f6b52);
    kit.box(-6, 18, 2, 136, 112, 26, bunker, 1.5f, .8f);
    // The walls below narrow to .8 of their size, about 109 by 90 at the top, which is why the
    // terrace is so much smaller than their foot.
    kit.terrace(-6, 18, 28, 112, 88, bunker, CONCRETE(0x7d8470));
    kit.box(-16, 26, 28, 76, 58, 24, bunker, 1.5f, .86f);
    kit.box(-16, 26, 40, 73, 55, 5, PANE(0xd08a2e), .4f);
    kit.box(-16, 26, 51, 76, 58, 4, armour);
    kit.pillar(-26, 30, 55, 14, 8, bunker);
    kit.ball(-26, 30, 75, 18, STEEL(0xe4e2d6));
    kit.mast(10, 40, 55, 10, 3, 52, 6, RED, .7f);
    kit.box(10, 40, 94, 2, 24, 1.4f, WHITE);
    kit.ball(10, 40, 109, 2, LAMP);
    kit.box(-6, -38, 2, 50, 22, 28, bunker, 1.2f);
    kit.gate(-6, -49.5f, 2, 0, 28, 18, .45f);
    {
        const auto shield = kit.onWall(-6, -49, 38);
        for (const float sign : SIDES) {
            // The swords start at -1, behind the shield, which hides their crossing. Both are the
            // same upright sword, turned 45 degrees either way.
            const auto sword = kit.at(0, 0, -1, sign * 45);
            kit.box(0, 2, 0, 3, 42, 1.6f, STEEL(0xd5dade), .4f);
            kit.box(0, -13, 0, 10, 2.4f, 2.2f, GOLD);
        }
        kit.prism({{-10, 10}, {-10, -2}, {0, -12}, {10, -2}, {10, 10}}, 0, 0, 0, 2.4f, RED);
        kit.star(0, 1, 2, 7, GOLD);
    }
    // The turn is worked out from the place: the gun at -10 turns to -40, the one at 46 to 16, so
    // the two spread their fire.
    for (const float y : {-10, 46}) kit.place(coastGun, {36, y, 29}, {.turn = y - 30}, .62f);
    for (const float sign : SIDES) {
        kit.sandbags(sign * 46 - 6, -74, 2, 44);
        kit.flag(sign * 38 - 10, -56, 2, 46, RED);
    }
    kit.place(jeep, {58, -56, 2.6f}, {.turn = -100}, .62f);
    kit.lamp(76, -74, 2);
    kit.lamp(76, 70, 2);
    kit.crate(72, 20, 2, 9);
    kit.barrel(72, 34, 2);
}

/// The flags of prosperity stand along its middle, in front of the obelisk and at both ends.
void monument(Kit& kit) {
    kit.plate(130, 232, EARTH(0x7f944a));
    const Material paving = CONCRETE(0xd0c6ac);
    // No flags are built here. The strip along the middle is paved and otherwise left free, with
    // trees, hedges and lamps kept to the sides.
    kit.box(0, 0, 2, 30, 226, 1, paving, .2f);
    kit.box(0, 0, 2, 124, 24, 1, paving, .2f);
    kit.pillar(-6, 0, 2, 52, 1.6f, paving);
    for (const float sign : SIDES) {
        kit.box(-32, sign * 90, 2, 54, 46, 1.3f, paving, .2f);
        kit.hedge(38, sign * 62, 2, 40);
        kit.tree(44, sign * 94, 2, 30);
        kit.palm(40, sign * 40, 2, 26, 4);
        kit.lamp(58, sign * 16, 2, 22);
        kit.bush(-50, sign * 56, 2, 6);
    }
    kit.place(obelisk, {-32, 0, 2});
}

void obelisk(Kit& kit) {
    kit.pillar(0, 0, 0, 21, 2.4f, PANE(0x52b4c6));
    kit.ring(0, 0, 2.4f, 21, 1.6f, WHITE);
    kit.pillar(0, 0, 0, 12, 6, WHITE);
    kit.box(0, 0, 6, 13, 13, 54, WALL(0xeadfc2), 1, .55f);
    // The tip starts at 59, just inside the shaft, and is 8 wide where the shaft has narrowed to
    // about 7.2, so it covers the end. Its taper of 0 draws it to a point.
    kit.box(0, 0, 59, 8, 8, 7, YELLOW, .4f, 0);
    kit.box(0, 0, 12, 14.5f, 14.5f, 3, YELLOW, .4f);
}

/// Stands for the monument in lists.
void prosperityEmblem(Kit& kit) {
    kit.plate(76, 76, EARTH(0x7f944a));
    // Uses the same obelisk as the monument, so a change to that model shows in both.
    kit.place(obelisk, {-10, 0, 2});
    for (int i = 0; i < 3; i++) kit.flag(20, i * 22 - 24, 2, 38);
}

void standard(Kit& kit) {
    // The scale of 1.6 applies to base and flag alike: the pole of 44 comes out at about 70.
    const auto here = kit.at(0, 0, 0, 20, 0, 0, 1.6f);
    kit.box(0, 0, 0, 6, 6, 3, WHITE);
    kit.flag(0, 0, 0, 44);
}

}  // namespace ovri::art
