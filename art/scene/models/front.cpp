// What stands at the front: defences, and what is left of villages and works. A pose's look is the `Climate`.
#include "land/landscape.h"
#include "models/models.h"

namespace ovri::art {
namespace {

const Material MASONRY{.colour = rgb(0xb0a48c), .pattern = Pattern::BRICKS, .size = 8, .wear = .5f, .dirt = .9f};
const Material CLAY{.colour = rgb(0xd9bf94), .gloss = 0, .wear = .4f, .dirt = .8f};
const Material CHARRED = WOOD(0x33281f);

// The look is a plain number shared by many models, and here it is read as a climate. A value that
// equals neither tested climate simply falls through to the last choice in `wallsOf` and `roofOf`.
bool isIn(const Kit& kit, Climate climate) {
    return kit.pose.look == static_cast<int>(climate);
}

Material wallsOf(const Kit& kit) {
    return isIn(kit, Climate::DESERT) ? CLAY : isIn(kit, Climate::WINTER) ? BRICK(0x94553e) : WALL(0xdccfae);
}

// In winter the caller's colour is dropped for a snowy one, so roofs that differ elsewhere look
// alike there. The desert has no case of its own and keeps the colour passed in.
Material roofOf(const Kit& kit, uint32_t colour) {
    return ROOF(isIn(kit, Climate::WINTER) ? 0xd6dfe8 : colour);
}

void rubble(Kit& kit, float x, float y, float radius, const Material& material) {
    kit.clump(x, y, -1, radius * .7f, EARTH(0x7d7264), .35f, .6f);
    for (int i = 0; i < radius * 2; i++) {
        const float out = kit.random(), angle = i * 2.4f;
        // Pieces lie higher towards the middle: with a radius of 22 the lift is about 6.2 at the
        // centre and 0 at the rim. `piece` has to stay in scope, because the box below is placed
        // at the origin of its frame.
        const auto piece = kit.at(x + out * radius * std::cos(angle), y + out * radius * std::sin(angle),
                                  (1 - out) * radius * .28f, kit.random(0, 180), kit.random(-30, 30));
        kit.box(0, 0, 0, kit.random(2.5f, 6), kit.random(2, 4), 2.4f, i % 3 ? material : BRICK, .3f);
    }
}

void surf(Kit& kit, float x, float y, float radius) {
    // Copied first, so that the veil changes here and not in the shared foam.
    Material foam = FOAM;
    foam.veil = .7f;
    kit.clump(x, y, 0, radius, foam, .06f, .8f, 4);
}

/// Along x, falling from one height to the other, with empty windows.
void brokenWall(Kit& kit, float length, float from, float to, const Material& material) {
    constexpr float PIECE = 4, STOREY = 20;
    const int pieces = whole(length / PIECE);
    for (int i = 0; i < pieces; i++) {
        // The height blends from `from` to `to` along the wall, then shifts by up to 3 either way
        // so the edge looks broken. Walls that end at 4 can thus come down to about 1 at their low
        // end.
        const float top = mix(from, to, smooth(.2f, .9f, 1.f * i / pieces)) + kit.random(-3, 3), x = (i + .5f) * PIECE;
        // Two solid pieces alternate with two open ones, which makes windows 8 wide. The last
        // piece stays solid so the wall does not end in a hole.
        const bool opening = i % 4 >= 2 && i < pieces - 1;
        float foot = 0;
        // Builds the column upwards, leaving a gap of 10 above each sill. With a top of 45 it
        // fills 0 to 7 and 17 to 27, then stops because the next sill, 47, is too high; the line
        // after the loop fills 37 to 45.
        for (float sill = 7; opening && sill < top; sill += STOREY) {
            kit.box(x, 0, foot, PIECE + .4f, 3.4f, sill - foot, material, .1f);
            foot = sill + 10;
        }
        // If the top lies inside a window, nothing more is built and the window stays open to the
        // sky. A top of 36 leaves `foot` at 37, so both this piece and its snow are skipped.
        if (top > foot + 1) kit.box(x, 0, foot, PIECE + .4f, 3.4f, top - foot, material, .1f);
        if (top > foot + 1 && isIn(kit, Climate::WINTER)) kit.box(x, 0, top, PIECE, 3.8f, 1.4f, SNOW, .6f);
    }
}

}  // namespace

void ruin(Kit& kit) {
    const Material walls = wallsOf(kit);
    // Drawn once and used for the two walls that meet at (-25, 32), so that their corner matches
    // in height.
    const float tall = kit.random(36, 48);
    const auto wall = [&](float x, float y, float turn, float length, float from, float to) {
        const auto corner = kit.at(x, y, 0, turn);
        brokenWall(kit, length, from, to, walls);
    };
    kit.box(0, 0, 0, 50, 62, 1, EARTH(0x5e5448));
    // The turn of -90 makes the wall run towards smaller y, from 32 down to -32. Where it ends, at
    // height 22, the third wall starts at 23; likewise the second ends at 18 near the fourth's 19.
    // Change such heights in pairs.
    wall(-25, 32, -90, 64, tall, 22);
    wall(-25, 32, 0, 52, tall, 18);
    wall(-25, -32, 0, 36, 23, 4);
    wall(26, 32, -90, 40, 19, 4);
    // The burnt beams start at the long wall. The first two still reach across at a height of 20,
    // the other three have dropped to 3 at their far end.
    for (int i = 0; i < 5; i++)
        kit.bar({-25, 26 - i * 9.f, 21}, {kit.random(0, 22), 24 - i * 11.f, i < 2 ? 20.f : 3.f}, 1.2f, CHARRED);
    rubble(kit, 20, -24, 22, walls);
    rubble(kit, -6, 8, 15, walls);
}

void cottage(Kit& kit) {
    const Material walls = wallsOf(kit);
    kit.block(0, 0, 0, 56, 38, 23, walls, 1, 15, WOOD(0x6a4a30));
    kit.gable(0, 0, 23, 56, 38, 19, roofOf(kit, kit.random() < .5f ? 0xa85a3c : 0x8c4c38), walls);
    kit.box(-14, 5, 30, 7, 7, 17, BRICK);
    kit.box(-14, 5, 47, 8.5f, 8.5f, 1.6f, DARK);
    kit.box(0, -19.5f, 0, 9, 2, 16, WOOD(0x4c6a58));
    kit.barrel(33, -10, 0, WOOD);
}

void church(Kit& kit) {
    kit.block(0, 14, 0, 44, 76, 34, MASONRY, 1, 19);
    {
        // A gable's ridge runs along its own x, so the frame is turned and length and width are
        // swapped against the block below. The braces end the turn before the tower is built.
        const auto along = kit.at(0, 14, 0, 90);
        kit.gable(0, 0, 34, 76, 44, 24, roofOf(kit, 0x5c6670), MASONRY);
    }
    kit.box(0, -34, 0, 27, 27, 80, MASONRY);
    for (const float z : {34, 58, 79}) kit.box(0, -34, z, 30, 30, 2, WHITE);
    kit.hip(0, -34, 81, 27, 27, 40, roofOf(kit, 0x5c6670));
    kit.bar({0, -34, 118}, {0, -34, 130}, .9f, GOLD);
    // Dresses two neighbouring sides of the tower. The offset of 13.5 is half its width of 27,
    // which puts the face on the wall; in that frame y runs up the wall and z out of it.
    for (const float turn : {0, 90}) {
        const auto tower = kit.at(0, -34, 0, turn);
        const auto face = kit.onWall(0, -13.5f, 0);
        kit.box(0, 67, 0, 8, 10, .6f, DARK);
        kit.pillar(0, 72, 0, 4, .6f, DARK);
        kit.pillar(0, 47, 0, 6, 1, WHITE);
        kit.box(0, 49, 1, 1.2f, 5, .4f, DARK, .1f);
    }
    kit.box(0, -47.5f, 0, 12, 2, 19, WOOD(0x5a3c26));
}

void haystack(Kit& kit) {
    const Material hay = CANVAS(0xc4a552);
    kit.clump(0, 0, 5, 11, hay, 1, .3f, 5);
    kit.pillar(0, 0, 8, 11, 13, hay, .1f);
    kit.bar({}, {0, 0, 25}, .7f, WOOD);
}

/// Flat roofs, an awning, and now and then a dome.
void clayHouse(Kit& kit) {
    const float height = kit.random(21, 27);
    kit.block(0, 0, 0, 46, 42, height, CLAY, 1, 16, CLAY(0xc4a678));
    kit.terrace(0, 0, height, 46, 42, CLAY(0xe6d2ac), CLAY(0xc4a678));
    if (kit.random() < .45f) {
        kit.ball(-2, 2, height + 1, 15, WHITE, .95f);
        kit.bar({-2, 2, height + 14}, {-2, 2, height + 23}, 1.4f, GOLD, .2f);
    } else {
        kit.block(-10, 9, height, 23, 21, 16, CLAY, 1, 14, CLAY(0xe6d2ac));
        kit.barrel(12, -8, height + 1, BRICK);
    }
    for (int i = 0; i < 5; i++) kit.bar({20, i * 8 - 16.f, height - 3}, {27, i * 8 - 16.f, height - 3}, 1, WOOD);
    const auto awning = kit.at(0, -28, 16, 0, 0, 14);
    const uint32_t dye = kit.random() < .5f ? 0xa8402e : 0x3a6c8c;
    // For -1 the remainder is -1, which still counts as true, so the strips alternate properly on
    // both sides of the middle. A test for 1 would miss it.
    for (int i = -2; i <= 2; i++) kit.box(i * 5, 0, 0, 5, 15, .8f, CANVAS(i % 2 ? 0xe6dcc0 : dye), .2f);
    for (const float sign : SIDES) kit.bar({sign * 11, -6, 0}, {sign * 11, -10, -15}, .7f, WOOD);
}

void desertFort(Kit& kit) {
    const Material stone = MASONRY(0xcfb184);
    kit.block(-12, 12, 0, 44, 44, 52, stone, 2, 15, CLAY);
    kit.terrace(-12, 12, 52, 44, 44, CLAY, CLAY(0xb89c70));
    kit.flag(-12, 12, 52, 36, RED);
    // One side is built four times, a quarter turn apart. It brings just one corner tower, at (50,
    // -50), so that the four turns give four towers and no corner is built twice.
    for (const float turn : {0, 90, 180, 270}) {
        const auto side = kit.at(0, 0, 0, turn);
        kit.box(0, -50, 0, 100, 7, 27, stone);
        for (float x = -35; x < 40; x += 10) kit.box(x, -52, 27, 5.5f, 3, 4.5f, stone, .3f);
        kit.pillar(50, -50, 0, 14, 40, stone, .85f);
        kit.pillar(50, -50, 38, 13.5f, 3, CLAY);
        for (int i = 0; i < 8; i++)
            kit.box(50 + 11.5f * std::cos(i * PI / 4), 11.5f * std::sin(i * PI / 4) - 50, 41, 4, 4, 4, stone, .3f);
    }
    const auto front = kit.onWall(0, -53.5f, 0);
    kit.box(0, 7, 0, 18, 14, .8f, WOOD(0x4a3220));
    kit.pillar(0, 14, 0, 9, .8f, WOOD(0x4a3220));
}

/// Its slit looks along x.
void bunker(Kit& kit) {
    const Material concrete = CONCRETE(0x9c9a8e);
    // The slit is the space between this base, which ends at 9, and the roof slab at 13.5. The
    // dark drum between them is narrower, 21 against 27, and so reads as shadow.
    kit.pillar(0, 0, 0, 27, 9, concrete, .9f);
    kit.pillar(0, 0, 9, 21, 5, DARK);
    kit.box(-16, 0, 0, 30, 46, 15, concrete, 2);
    for (const float sign : SIDES) kit.box(14, sign * 16, 8, 6, 5, 7, concrete);
    kit.pillar(0, 0, 13.5f, 26, 7, concrete, .88f, 3);
    kit.box(-16, 0, 13.5f, 33, 49, 6.8f, concrete, 3);
    kit.bar({15, 0, 11}, {42, 0, 13}, 1.6f, IRON);
    kit.pillar(-14, 8, 20, 4, 3.5f, IRON);
    if (isIn(kit, Climate::WINTER)) kit.ball(-4, 0, 20, 24, SNOW, .12f, .88f);
    kit.sandbags(-14, -29, 0, 36);
}

void watchtower(Kit& kit) {
    kit.mast(0, 0, 0, 20, 14, 40, 3, WOOD(0x7d5a38), 1.1f);
    kit.box(0, 0, 40, 21, 21, 8, WOOD);
    for (const float x : SIDES)
        for (const float y : SIDES) kit.bar({x * 9, y * 9, 48}, {x * 9, y * 9, 58}, .9f, WOOD);
    kit.hip(0, 0, 58, 22, 22, 8, roofOf(kit, 0x66704a));
}

/// Coils between stakes, along y.
void barbedWire(Kit& kit) {
    for (float y = -36; y <= 36; y += 24)
        for (const float sign : SIDES) kit.bar({sign * 6, y, 0}, {-sign * 5, y, 13}, .9f, WOOD(0x6a4c30));
    // The rings are tipped by 90 degrees to stand upright, and small random turns and sizes keep
    // the 19 of them from looking like a tube.
    for (float y = -36; y <= 36; y += 4) {
        const auto coil = kit.at(0, y, 5.5f, kit.random(-18, 18), 0, 90);
        kit.ring(0, 0, 0, kit.random(4.6f, 5.8f), .36f, IRON(0x5c5a56));
    }
}

void deadTree(Kit& kit) {
    const Vec3 fork{kit.random(-3, 3), kit.random(-3, 3), kit.random(18, 26)};
    kit.bar({}, fork, 2.8f, CHARRED, .65f);
    for (int i = 0; i < 4; i++) {
        // The trunk starts at the origin, so scaling `fork` gives points on it. The branches leave
        // at 1, .87, .74 and .61 of its length.
        const Vec3 from = fork * (1 - i * .13f),
                   to = from + Vec3{std::cos(i * 2.4f) * 9, std::sin(i * 2.4f) * 9, kit.random(7, 16)};
        kit.bar(from, to, 1.5f, CHARRED, .5f);
        kit.bar(to, to + Vec3{kit.random(-6, 6), kit.random(-6, 6), 7}, .8f, CHARRED, .5f);
    }
}

/// With its ramp down.
void landingCraft(Kit& kit) {
    const Material steel = NAVY(0x6f7f84);
    kit.box(-2, 0, 0, 68, 29, .6f, FOAM);
    kit.box(0, 0, 0, 60, 22, 3, WOOD(0x6c6048));
    kit.box(-23, 0, 0, 15, 23, 11, steel, 1.5f);
    kit.box(-23, 4, 11, 8, 8, 7, steel);
    kit.ring(-24, -6, 12, 3, 1, RED);
    for (const float sign : SIDES) {
        kit.side({{-30, 0}, {26, 0}, {32, 13}, {-30, 11}}, 0, sign * 11.5f, 0, 2.2f, steel);
        kit.box(12, sign * 12.4f, 5, 12, .8f, 3.5f, WHITE, .1f);
    }
    kit.crate(-9, 3, 3, 8);
    const auto ramp = kit.at(28, 0, 2, 0, 6);
    kit.box(9, 0, 0, 19, 20, 1.4f, SHEET(0x66737c));
}

/// A long track along y, with a goods train on it.
void railway(Kit& kit) {
    kit.box(0, 0, 0, 28, 1100, 1, EARTH(0x8c8a8c));
    for (float y = -550; y < 550; y += 8) kit.box(0, y, 1, 22, 3, 1, WOOD(0x4a3c30), .2f);
    for (const float sign : SIDES) kit.box(sign * 7, 0, 2, 1.5f, 1100, 1.5f, STEEL, .2f);
    for (int i = 0; i < 5; i++) {
        // The wagons are 60 apart and 56 long, which leaves gaps of 4. The turn lays their x along
        // the track, with the engine, number 0, in front at y = 120; numbers 1 and 4 become closed
        // goods wagons. The snow on the roofs does not depend on the climate.
        const auto wagon = kit.at(0, 120 - i * 60, 3, 90);
        kit.box(0, 0, 5, 56, 19, 3, DARK);
        for (const float x : {-20, -11, 11, 20}) kit.bar({x, -9, 4}, {x, 9, 4}, 4, i ? IRON : RED(0x8c2c22));
        if (i == 0) {
            kit.bar({-10, 0, 16}, {25, 0, 16}, 8, DARK(0x30383a));
            kit.block(-18, 0, 8, 19, 19, 21, ARMY(0x34483c), 1, 12, DARK);
            kit.box(-18, 0, 29, 22, 21, 2.4f, SNOW, 1.1f);
            kit.pillar(19, 0, 22, 2.6f, 10, DARK, 1.4f);
            kit.ball(5, 0, 24, 3.6f, GOLD);
        } else if (i == 2) {
            kit.place(tank, {0, 0, 8}, {.look = 6}, .62f);
        } else if (i == 3) {
            kit.bar({-25, 0, 17}, {25, 0, 17}, 9.5f, STEEL(0x6c757e));
            kit.pillar(0, 0, 25, 4, 4, IRON);
        } else {
            kit.box(0, 0, 8, 52, 19, 19, WOOD(0x7c4430));
            kit.box(0, 0, 9, 14, 20, 16, WOOD(0x54301f));
            kit.box(0, 0, 27, 54, 21, 3, SNOW, 1.4f);
        }
    }
}

/// Rocks with a small lighthouse.
void reef(Kit& kit) {
    for (int i = 0; i < 12; i++) {
        // The square root spreads the rocks evenly over the area: number 3 lies at 22, half way
        // out, though only a quarter of the way through. Sizes shrink from 21 to 7.8.
        const float out = 44 * std::sqrt(i / 12.f), radius = 21 - i * 1.2f;
        const auto around = kit.at(0, 0, 0, i * 137.f);
        kit.rock(out, 0, 0, radius, CLIFF(0x8c8070), .75f);
        surf(kit, out, 0, radius * 1.15f);
    }
    // Each band narrows to .91 of its radius, which nearly meets the next one: 9 becomes 8.2, the
    // radius of the second band. The fourth ends at 56, where the gallery begins.
    for (int band = 0; band < 4; band++)
        kit.pillar(0, 0, 12 + band * 11, 9 - band * .8f, 11, band % 2 ? RED : WHITE, .91f);
    kit.pillar(0, 0, 56, 8.5f, 1.6f, IRON);
    kit.pillar(0, 0, 57, 4.4f, 7, LAMP);
    kit.pillar(0, 0, 64, 6.4f, 6, RED, .1f);
}

void buoy(Kit& kit) {
    // Laid before the buoy leans, so the foam stays flat on the water.
    surf(kit, 0, 0, 8);
    const auto leaning = kit.at(0, 0, 0, kit.random(0, 360), 9);
    kit.pillar(0, 0, 0, 5, 4, RED, .8f);
    kit.mast(0, 0, 4, 5, 2, 11, 2, WHITE, .5f);
    kit.ball(0, 0, 16, 1.8f, RED);
}

/// Aground, with the stern under water.
void sunkenShip(Kit& kit) {
    // The foam comes before the listing frame for the same reason: it has to stay level while the
    // hull tilts and sinks by 6.
    for (float x = -40; x < 60; x += 12) surf(kit, x, 0, 21 - std::fabs(x) * .15f);
    const auto listing = kit.at(0, 0, -6, 0, 8, 13);
    kit.place(cruiser, {}, {.wreck = true});
}

void iceFloe(Kit& kit) {
    std::vector<Point> outline;
    for (int corner = 0; corner < 7; corner++) {
        // A corner strays by at most .3 of a step, so neighbours keep at least .4 of a step
        // between them. The order holds and the outline cannot cross itself.
        const float angle = (corner + kit.random(-.3f, .3f)) * 2 * PI / 7, out = kit.random(9, 17);
        outline.push_back({out * std::cos(angle), out * std::sin(angle)});
    }
    kit.prism(outline, 0, 0, 0, 1.6f, SNOW(0x8cb8cc), .3f);
    kit.prism(outline, 0, 0, 1.6f, 1.2f, SNOW(0xc8d4e0), .5f, .92f);
}

}  // namespace ovri::art
