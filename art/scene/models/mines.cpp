// What stands on the lots for resources.
#include "models/models.h"

namespace ovri::art {

void ironMine(Kit& kit) {
    kit.plate(96, 96, EARTH(0xa3764a));
    const Material ore = CLIFF(0x9a5a38), stone = CLIFF(0x9c7f66);
    // A step of 2.4 radians, near the golden angle, with the root for the distance spreads the
    // rocks evenly over an ellipse. Height falls with distance, from 32 in the middle to about 3
    // at the rim. Rocks 5, 11 and 17 show ore.
    for (int i = 0; i < 22; i++) {  // the hill
        float angle = i * 2.4f, far = std::sqrt(i / 22.f);
        kit.rock(-8 + 38 * far * std::cos(angle), 27 + 18 * far * std::sin(angle), 2 + 30 * (1 - far),
                 kit.random(10, 16), i % 6 == 5 ? ore : stone);
    }
    {  // the timbered entrance with its rails
        // In this frame y points up and z out of the hill. The rails, 44 long in z, thus run over
        // the ground from y = -4 to -48, the edge of the plate.
        const auto face = kit.onWall(-12, -4, 3);
        // Starts 14 behind the face, so the opening looks deep.
        kit.box(0, 10, -14, 20, 20, 16, DARK(0x121212), 1);
        for (const float sign : SIDES) kit.rock(sign * 19, 6, -8, 12, stone);
        for (const float sign : SIDES)
            kit.box(sign * 11, 10, -3, 4, 22, 8, WOOD), kit.box(sign * 4.5f, 0, 0, 1.2f, 1.6f, 44, IRON, .3f);
        kit.box(0, 21, -4, 30, 4.5f, 10, WOOD);
        kit.box(0, 17, 1, 5, 4, 4, LAMP);
        // Sleepers every 6 from 4 to 40, with their centres 1 below those of the rails.
        for (int i = 0; i < 7; i++) kit.box(0, -1, 4 + i * 6, 15, 1.2f, 2.4f, WOOD(0x6e4c2c), .3f);
    }
    // The wagon stands over the rails, which also run at x = -12, and widens to the top. Its rim
    // is at 6 + 8 = 14, so the ore at 14.5 heaps over it.
    kit.box(-12, -26, 6, 12, 15, 8, IRON(0x5d6a72), 1, 1.2f);
    for (int i = 0; i < 6; i++) kit.rock(-12 + kit.random(-4, 4), -26 + kit.random(-5, 5), 14.5f, 3.6f, ore);

    // Winding tower
    kit.mast(28, 8, 2, 20, 9, 50, 4, RED(0xb5482f), 1.1f);
    kit.box(28, 8, 2, 15, 15, 12, SHEET(0x7d9199));
    kit.bar({28, 0, 54}, {-6, 8, 30}, .4f, DARK);
    kit.side({{-20, 0}, {-17, 0}, {18, 19}, {18, 22}}, 20, -20, 4, 8, STEEL(0x6d7a80));

    // Heaps of ore
    kit.rock(36, -28, 2, 11, ore, .75f);
    kit.rock(30, -37, 2, 7, ore, .7f);
    for (int i = 0; i < 6; i++) kit.rock(kit.random(4, 44), kit.random(-44, -36), 2, kit.random(2, 4), ore);
    kit.lamp(-34, -20, 2, 22);
    kit.barrel(-40, -38, 2);
    kit.crate(-30, -40, 2, 8, 15);
}

// Drawn about its own centre, so whoever places it puts that point on the axle.
void windingWheel(Kit& kit) {
    // Tips the flat wheel upright and spins it. Three bars through the hub look the same after 60
    // degrees, so a run of moment from 0 to 1 repeats without a jump, though the wheel makes only
    // a sixth of a turn.
    const auto upright = kit.at(0, 0, 0, 0, kit.pose.moment * 60, 90);
    kit.ring(0, 0, 0, 8, 1.2f, IRON);
    for (int i = 0; i < 3; i++) {
        const auto spoke = kit.at(0, 0, 0, i * 60);
        // As long as the ring is wide, so one bar makes two spokes.
        kit.box(0, 0, -.5f, 16, 1.2f, 1, STEEL, .2f);
    }
}

// Builds all that stands still. The beam of the pump is left out, since pumpBeam() draws it with
// its motion.
void oilField(Kit& kit) {
    kit.plate(96, 96, EARTH(0x8a7a60));
    kit.pillar(-22, 18, 2, 16, .9f, DARK(0x1c1a1c));  // spill under the derrick
    // derrick
    kit.mast(-22, 20, 2, 26, 7, 66, 6, RED(0xc25a34), 1);
    // The platform rests on the derrick, whose top is at 2 + 66 = 68.
    kit.box(-22, 20, 68, 10, 10, 3, WHITE);
    kit.box(-22, 20, 2, 22, 22, 5, STEEL);
    kit.bar({-22, 20, 4}, {-22, 20, 66}, 1, IRON);
    kit.ball(-22, 20, 74, 2, LAMP);
    {  // the stand of the pump
        // Heights within this block count from the top of the plate, which is at 2.
        const auto jack = kit.at(18, -20, 2);
        kit.box(0, 0, 0, 56, 13, 3, CONCRETE);
        kit.box(-20, 0, 3, 11, 11, 9, BLUE);
        kit.pillar(28, 0, 0, 3, 5, RED);
        kit.bar({28, 0, 0}, {28, 0, 26}, .5f, DARK);
        // Four legs that lean together from 14 by 10 at the foot to a bearing 29 above the plate.
        for (const float sign : SIDES)
            for (const float across : SIDES) kit.bar({sign * 7.f, across * 5, 3}, {0, across * 2, 29}, 1.2f, YELLOW);
    }
    for (int i = 0; i < 2; i++) {
        float y = 34 - i * 26;
        kit.pillar(30, y, 2, 11.5f, 20, WHITE(0xd8d4c4));
        // Lid and band have a radius of 11.8 against the tank's 11.5, or they would coincide with
        // its wall.
        kit.pillar(30, y, 22, 11.8f, 3.5f, RED, .5f);
        kit.pillar(30, y, 12, 11.8f, 3, RED);
        kit.ring(30, y, 22, 11.5f, .6f, IRON);
    }
    for (int i = 0; i < 3; i++) kit.bar({-10, 12.f - i * 3, 4}, {24, 12.f - i * 3, 4}, 1, i == 1 ? YELLOW : STEEL);
    kit.bar({-34, -8, 4}, {-34, 8, 4}, 1.2f, STEEL);
    // Rows of three by whole division: barrel 4 has column 1 and row 1, which puts it at (-33.7,
    // -42.4).
    for (int i = 0; i < 5; i++) kit.barrel(-40 + (i % 3) * 6.3f, -36 - (i / 3) * 6.4f, 2, i & 1 ? BLUE : RED);
    kit.lamp(-12, -42, 2, 22);
    {
        const auto face = kit.onWall(-28, -46, 2);
        kit.box(0, 9, 0, 15, 7, 1, STRIPES);
        kit.bar({0, 0, .4f}, {0, 8, .4f}, .6f, IRON);
    }
}

// Turns about its origin, the bearing, with the head at one end and the counterweight at the
// other.
void pumpBeam(Kit& kit) {
    // The sine wants radians and at() degrees: the beam is level at moment 0, tilts 14 degrees at
    // .25, 14 the other way at .75, and is level again at 1, so the motion loops.
    const auto nodding = kit.at(0, 0, 0, 0, std::sin(kit.pose.moment * 2 * PI) * 14);
    kit.box(0, 0, -1.5f, 48, 4, 4.5f, YELLOW);
    kit.side({{0, -9}, {5, -8}, {7, 0}, {5, 9}, {0, 9}}, 23, 0, 0, 5, YELLOW);
    kit.box(-22, 0, -5, 7, 9, 9, DARK);
}

void powerPlant(Kit& kit) {
    kit.plate(96, 96);
    for (int i = 0; i < 2; i++) {
        float x = -20 + i * 40, y = 26 - i * 6;
        // A cooling tower in two parts that must meet: the lower one narrows to 18 * .72 = 13 at
        // height 28, where the upper one starts with 13 and flares to 14.6. A change to one radius
        // needs the other.
        kit.pillar(x, y, 2, 18, 26, WALL(0xddd5c2), .72f);
        kit.pillar(x, y, 28, 13, 13, WALL(0xddd5c2), 1.12f);
        // Lies just above the top at 41 and is narrower than the rim, so it reads as a dark mouth
        // with a pale edge.
        kit.pillar(x, y, 41.2f, 13, .6f, DARK);
        kit.pillar(x, y, 34, 13.8f, 3, RED, 1.02f);
    }
    kit.block(-12, -14, 2, 54, 26, 20, BRICK(0xa8603c), 1, 14);
    for (int i = 0; i < 3; i++) kit.cooler(-28 + i * 16, -14, 24.5f, 8);
    // Three transformers, each with two insulators. Their cables meet at one point, 1 beyond the
    // end of the hall at x = 15.
    for (int i = 0; i < 3; i++) {
        float y = -34 + i * 14;
        kit.box(34, y, 2, 12, 10, 9, STEEL(0x6f8a78));
        for (int k = 0; k < 2; k++) {
            kit.pillar(31 + k * 6, y, 11, 1.2f, 6, WHITE);
            kit.ball(31 + k * 6, y, 18, 1.5f, BLUE);
        }
        kit.bar({34, y, 18}, {16, -14, 24}, .3f, DARK);
    }

    // Power line
    kit.mast(36, 34, 2, 8, 3, 46, 4, STEEL, .5f);
    kit.box(36, 34, 40, 3, 24, 1.4f, STEEL);
    {
        // The front of the hall is at -14 - 13 = -27, so the sign hangs just before it. Here y
        // points up, and the points run once round the bolt.
        const auto face = kit.onWall(-12, -28, 12);
        kit.prism({{-2, 6}, {3, 6}, {1, 1}, {4, 1}, {-2, -8}, {0, -2}, {-4, -2}}, 0, 1, 0, 1.5f, YELLOW, .2f);
    }
    kit.fence(-12, -42, 2, 66);
    kit.lamp(20, -42, 2, 22);
    kit.bush(-38, -36, 2, 4);
}

void crystalMine(Kit& kit) {
    kit.plate(96, 96, EARTH(0x8f8578));
    const Material gem{.colour = rgb(0x58b8ea),
                       .pattern = Pattern::GLASS,
                       .size = 9,
                       .gloss = .9f,
                       .wear = 1,
                       .dirt = 0,
                       .glow = .35f},
        pink = gem(0xb07ae0);
    // The same spiral as the hill of ironMine(), but lower: 16 in the middle, falling to the
    // plate.
    for (int i = 0; i < 18; i++) {
        float angle = i * 2.4f, far = std::sqrt(i / 18.f);
        kit.rock(-6 + 36 * far * std::cos(angle), 22 + 20 * far * std::sin(angle), 2 + 14 * (1 - far),
                 kit.random(9, 14), CLIFF(i & 1 ? 0x7f7a80 : 0x6f6b78));
    }
    // A crystal with six sides that stands at x, y, z, turned and then tipped as a whole. The
    // frame ends with the call, so shards don't affect one another.
    const auto shard = [&](float x, float y, float z, float radius, float height, float turn, float tip,
                           const Material& material) {
        const auto here = kit.at(x, y, z, turn, tip);
        std::vector<Point> six;
        for (int corner = 0; corner < 6; corner++)
            six.push_back({radius * std::cos(corner * PI / 3), radius * std::sin(corner * PI / 3)});
        // The lower .7 of the height is straight and the rest shrinks to a tenth: a height of 40
        // gives a shaft of 28 and a point of 12. Both use the same outline, so they join without a
        // step.
        kit.prism(six, 0, 0, 0, height * .7f, material, .2f);
        kit.prism(six, 0, 0, height * .7f, height * .3f, material, .2f, .1f);
    };
    // The large ones, rooted at 8 within the mound; shards 3 and 7 are pink.
    for (int i = 0; i < 11; i++)
        shard(-12 + kit.random(-18, 18), 14 + kit.random(-12, 14), 8, kit.random(3, 6), kit.random(22, 44),
              kit.random(0, 360), kit.random(5, 30), i % 4 == 3 ? pink : gem);
    // Small ones in front of the mound, straight on the plate and in alternating colours.
    for (int i = 0; i < 6; i++)
        shard(kit.random(-40, -10), kit.random(-30, -12), 2, kit.random(1.5f, 3), kit.random(7, 14), kit.random(0, 360),
              kit.random(10, 35), i & 1 ? pink : gem);
    kit.mast(32, -6, 2, 11, 7, 40, 4, YELLOW, .8f);
    {
        // The jib of the crane, at the top of its mast: 2 + 40 = 42. A turn of 150 brings its far
        // end back over the mound.
        const auto here = kit.at(32, -6, 42, 150, -8);
        kit.box(14, 0, 0, 56, 4, 4, YELLOW);
        kit.box(-16, 0, -4, 9, 7, 9, DARK);
        kit.bar({36, 0, 0}, {36, 0, -24}, .4f, DARK);
        // Hangs in the frame of the jib. Its top is at -34 + 12 = -22, so the cable that ends at
        // -24 reaches into the point.
        shard(36, 0, -34, 3, 12, 0, 0, gem);
    }
    kit.block(28, -34, 2, 30, 18, 15, SHEET(0x7d9199), 1, 12);
    for (int i = 0; i < 3; i++) kit.crate(-14 + i * 9, -41, 2, 8, i * 9);
    kit.lamp(-40, -40, 2, 22);
}

void siliconWorks(Kit& kit) {
    kit.plate(96, 96);
    for (int i = 0; i < 3; i++) {
        // The columns get shorter from left to right: 58, 46 and 34.
        float x = -30 + i * 17, height = 58 - i * 12;
        kit.pillar(x, 28, 2, 6.5f, height, STEEL(0xb9c2c0), .9f);
        // Closes the column with a dome. The radius has to match its narrowed top, 6.5 * .9 =
        // 5.85.
        kit.ball(x, 28, 2 + height, 5.9f, STEEL(0xb9c2c0));
        // Hoops at a quarter, half and three quarters of the height, wider than the column so that
        // they show.
        for (int k = 1; k < 4; k++) kit.ring(x, 28, 2 + height * k / 4, 7, .9f, k & 1 ? YELLOW : IRON);
        kit.bar({x, 28, 12.f + i * 5}, {x + 12, 6, 12.f + i * 5}, 1.3f, WHITE);
    }
    for (int i = 0; i < 2; i++) {
        float x = 27, y = 28 - i * 27;
        for (int k = 0; k < 4; k++) {
            // Quarter turns in radians, starting near 45 degrees.
            float angle = k * 1.57f + .8f;
            // The legs end inside the ball: 8 from its axis its underside is at about 8, and they
            // go up to 16. No gap shows where they meet.
            kit.bar({x + 8 * std::cos(angle), y + 8 * std::sin(angle), 2},
                    {x + 8 * std::cos(angle), y + 8 * std::sin(angle), 16}, 1, IRON);
        }
        kit.ball(x, y, 17, 12, WHITE(0xe4e2d6));
        kit.ring(x, y, 17, 12, .8f, BLUE);
    }

    // Hall
    kit.block(-16, -8, 2, 52, 30, 22, WALL(0xd8d4c2), 1, 13, SHEET(0x4f8a78));
    for (int i = 0; i < 3; i++) kit.cooler(-34 + i * 17, -8, 26.5f, 9);
    for (int i = 0; i < 7; i++) kit.rock(-36 + i * 7, -36 + kit.random(-3, 3), 2, kit.random(3, 6), CLIFF(0xd9d6d2));
    kit.chimney(2, 8, 24, 4, 30, WHITE);
    // The front of the shed behind it is at -12 - 9.5 = -21.5, so the gate stands .5 before it.
    kit.gate(30, -22, 2, 0, 18, 15, .2f);
    kit.box(30, -12, 2, 24, 19, 20, SHEET(0x4f8a78));
    kit.lamp(40, -40, 2, 22);
}

void emptyLot(Kit& kit) {
    kit.plate(96, 96, EARTH(0xa98f66));
    for (int i = 0; i < 4; i++) {
        // Each quarter turn sets one post and the tape to the next corner, so four of them close
        // the square.
        const auto here = kit.at(0, 0, 2, i * 90);
        kit.box(40, 40, 0, 2.4f, 2.4f, 12, STRIPES, .3f);
        kit.bar({40, 40, 10}, {40, -40, 10}, .35f, RED);
    }
    {
        const auto board = kit.at(-8, -14, 2, 38);
        for (const float i : SIDES) kit.box(i * 13, 0, 0, 2.6f, 2.6f, 20, WOOD);
        // Board, sheet and tools are layers towards the viewer: the board's front is at -2.2, the
        // sheet's at -2.7, and the tools start at -2.8. If one moves, those before it must follow.
        kit.box(0, -1, 13, 38, 2.4f, 22, WOOD(0xc08a4c));
        kit.box(0, -2.2f, 15, 33, 1, 18, WHITE(0xf0e3bf), .2f);
        // At 24, the middle of the sheet, which reaches from 15 to 33.
        const auto face = kit.onWall(0, -2.8f, 24);
        for (const float tool : SIDES) {
            // One tool leans 42 degrees to the left and the other to the right, so their handles
            // cross. This frame lies within that of the board.
            const auto crossed = kit.at(0, 0, 0, tool * 42);
            kit.box(0, -1, 0, 2.6f, 15, 1.4f, WOOD(0x8a5a30), .3f);
            kit.box(0, 6, 0, 9, 4.4f, 2, tool > 0 ? IRON : YELLOW, .6f);
        }
    }
    // Rows of 4, 3 and 2 bricks. Each row is shifted by 2.5, half the spacing, so its bricks lie
    // over the joints below.
    for (int row = 0; row < 3; row++)
        for (int i = 0; i < 4 - row; i++)
            kit.box(22 + i * 5 + row * 2.5f, 24, 2 + row * 4, 4.6f, 12, 4, BRICK(0xb5623c), .5f);
    // Planks 1.8 thick at steps of 2 leave a thin gap, and each lies 1.5 further back, so that all
    // the edges show.
    for (int i = 0; i < 4; i++) kit.box(-24, 26 + i * 1.5f, 2 + i * 2, 30, 7, 1.8f, WOOD, .4f);
    kit.rock(28, -18, 2, 10, EARTH(0xc9a871), .55f);
    {
        const auto spade = kit.at(24, -16, 4, 0, 60);
        kit.bar({0, 0, 0}, {16, 0, 0}, .7f, WOOD);
    }
    for (int i = 0; i < 5; i++) kit.rock(kit.random(-38, 38), kit.random(-38, -20), 2, kit.random(1.5f, 3), CLIFF);
    kit.bush(-34, -4, 2, 4);
    kit.barrel(-30, -32, 2, YELLOW);
}

}  // namespace ovri::art
