// The cities of the world map with their strongholds, and the fortress of the world boss.
#include "models/models.h"
#include "models/strongholds.h"
#include "models/world.h"

namespace ovri::art {
namespace {

constexpr float DECK = 7;  // the height of a terrace

const Material MASONRY{.colour = rgb(0xb3a58a), .pattern = Pattern::BRICKS, .size = 7, .wear = .5f};
const Material GRIM{.colour = rgb(0x6c6f72), .pattern = Pattern::SLABS, .size = 15, .wear = .6f};
const Material ARMOUR = NAVY(0x484d55);
const Material GLOW{.colour = rgb(0xff4a1e), .wear = 0, .dirt = 0, .glow = 3};

/// A square with its corners cut off.
std::vector<Point> octagon(float half, float cut) {
    // With half 50 and cut 16, near is 34, so the straight sides run from -34 to 34 and slanted
    // ones join (50, 34) to (34, 50). The cut must stay between 0 and half, or the points no
    // longer go round in order.
    const float near = half - cut;
    return {{half, -near}, {half, near},   {near, half},   {-near, half},
            {-half, near}, {-half, -near}, {-near, -half}, {near, -half}};
}

/// A walled platform with boulders at its foot.
void terrace(Kit& kit, float half, float cut, const Material& wall, const Material& floor, const Material& rocks) {
    // The foot is 2 wider than asked for and the last factor brings the top back to half: for 50,
    // 52 * 50 / 52.
    kit.prism(octagon(half + 2, cut), 0, 0, 0, DECK, wall, .8f, half / (half + 2));
    // The floor ends 3 inside the edge, which leaves a rim of wall, and rises .3 above it so that
    // the two tops don't share a plane.
    kit.prism(octagon(half - 3, cut), 0, 0, 0, DECK + .3f, floor, .2f);
    for (const float turn : {0, 90, 180, 270}) {
        // The result of at() is not read, but it has to stay in a named variable: the shapes that
        // follow are drawn in its frame for as long as it lives.
        const auto side = kit.at(0, 0, 0, turn);
        // Boulders keep to the straight part of the side, from cut - half to half - cut; the
        // slanted corners get none.
        for (float along = cut - half; along < half - cut; along += kit.random(7, 17))
            kit.rock(half + 3, along, 0, kit.random(2.5f, 5), rocks);
    }
}

/// The terrace of the boss, in the surf.
void seaBattery(Kit& kit, float half) {
    Material foam = FOAM;
    foam.glow = 1;
    // One clump for each unit of half keeps the foam equally dense at any size: a circle of 1.07 *
    // half is about 6.7 * half long, so clumps lie some 6.7 apart. The division is done in float
    // because half is one.
    for (int i = 0; i < half; i++) {
        const auto around = kit.at(0, 0, 0, i * 360 / half);
        kit.clump(half * 1.07f + kit.random(0, 4), 0, 0, kit.random(4, 7), foam, .2f, 1.2f, 2.4f);
    }
    // Cutting off half of half puts the slanted sides about 1.5 / 1.414 = 1.06 * half from the
    // middle, close to the foam at 1.07.
    terrace(kit, half, half * .5f, GRIM, GRIM(0x7c7c78), CLIFF(0x5f5a58));
}

// Stacks shaft, cornice and roof from the ground up. For radius 7 the shaft narrows from 7.8 to
// 6.9, so the white cornice of 7.8 juts out, and the roof of 8.4 covers both.
void bastion(Kit& kit, float x, float y, float radius, float height, const Material& roof) {
    kit.pillar(x, y, 0, radius * 1.12f, height, MASONRY, .88f);
    kit.pillar(x, y, height, radius * 1.12f, 2.5f, WHITE);
    kit.pillar(x, y, height + 2.5f, radius * 1.2f, radius * 1.3f, roof, .05f);
}

/// Between bastions, with a gate on each side that one sees.
void cityWall(Kit& kit, float half, float height, const Material& roof) {
    for (const float turn : {0, 90, 180, 270}) {
        const auto side = kit.at(0, 0, 0, turn);
        kit.box(0, -half, DECK, 2 * half, 4, height, MASONRY);
        // Battlements, 3 wide with gaps of 3, on the outer half of the wall, which is 4 thick.
        for (float x = 6 - half; x < half; x += 6) kit.box(x, -half - 1, DECK + height, 3, 2, 2, MASONRY, .3f);
        // The caller passes the terrace's half less 3, and the terrace has a cut of 6, so this
        // corner lies right on the slanted edge. Part of the bastion hangs over it, which is why
        // it starts at the ground and adds DECK to its height.
        bastion(kit, half, -half, 7, DECK + height + 7, roof);
        // Wall, battlements and bastion are needed on all four sides, so they come before this
        // test; only turns 0 and 90 go on to a gate.
        if (turn > 90) continue;
        kit.box(0, -half, 0, 20, 9, DECK + height + 5, MASONRY);
        kit.hip(0, -half, DECK + height + 5, 21, 10, 5, roof, .4f);
        // The sill at 3 meets the top of the wooden bridge below. The door stands .4 proud of the
        // gatehouse, whose front is at 4.5, or it would vanish inside.
        kit.box(0, -half - 4.4f, 3, 8, 1, 11, DARK);
        kit.box(0, -half - 11, 0, 11, 15, 3, WOOD);
    }
}

// Takes its number of storeys from pose.look, which quarters() sets, and draws its colours at
// random.
void townHouse(Kit& kit) {
    const uint32_t walls[] = {0xe2d6b4, 0xd8b98a, 0xe6e0d0, 0xcf9f7c},
                   roofs[] = {0xb5573a, 0x9a4a34, 0xc2703f, 0x5f7488};
    // The limit of 3.99 keeps the truncated index within 0 to 3, the four colours of the table.
    const Material wall = WALL(walls[static_cast<int>(kit.random(0, 3.99f))]);
    const int storeys = kit.pose.look;
    kit.block(0, 0, 0, 38, 30, storeys * 15.f + 4, wall, storeys, 11);
    kit.gable(0, 0, storeys * 15.f + 4, 39, 32, 13, ROOF(roofs[static_cast<int>(kit.random(0, 3.99f))]), wall);
}

struct City {
    float half;
    // The function that builds the main building; city() hands it to kit.place().
    Model seat;
    // seatRoom is half the side of the square kept free of houses, measured on the terrace after
    // seatScale.
    float seatScale, seatRoom;
    int storeys;  // of its highest houses
    float wall;   // its height; 0 for none
    // The colour of the roofs on gates and bastions; not read when wall is 0.
    uint32_t towers;
};

// Indexed by pose.look in city(), so look must be 0 to 4 and the order of the rows matters.
constexpr City CITIES[] = {
    {88, meritHall, .68f, 43, 3, 10, 0xd9a232},
    {78, grandCommand, .42f, 40, 3, 9, 0xb5452f},
    {70, academy, .56f, 34, 2, 8, 0x4f7396},
    {62, legionHall, .44f, 32, 2, 0, 0},
    {58, church, .42f, 19, 1, 0, 0},
};

/// Houses and trees on all lots that the seat and the two streets to it leave. The high ones stand behind.
void quarters(Kit& kit, const City& city, Vec3 seat) {
    // Rounds to whole lots, then stretches them to fill the space: half 88 gives 80 / 18 = 4.4, so
    // 4 lots of 20 on either side of the middle.
    const int lots = static_cast<int>(std::round((city.half - 8) / 18));
    const float lot = (city.half - 8) / lots;
    for (int row = -lots; row < lots; row++) {
        for (int column = -lots; column < lots; column++) {
            // The extra 2 pushes the lots away from both axes and opens the streets there: with
            // lots of 20, the first centres are at -12 and 12.
            const float x = (column + .5f) * lot + (column < 0 ? -2 : 2), y = (row + .5f) * lot + (row < 0 ? -2 : 2);
            if (std::max(std::fabs(x - seat.x), std::fabs(y - seat.y)) < city.seatRoom + 3) continue;
            // Drops lots too near the cut corners. For half 78 the outermost centre is 63.25 both
            // ways, and 126.5 exceeds 126; for half 88 it is 72, and 144 stays below 146.
            if (std::fabs(x) + std::fabs(y) > 2 * city.half - 30) continue;
            if (kit.random() < .2f) {
                kit.pillar(x, y, DECK, 8, .6f, EARTH(0x6f8a3e));
                kit.tree(x, y, DECK, kit.random(17, 22));
                continue;
            }
            // x - y grows towards the front corner. A lot at (52, -12) gives 64 and gets one
            // storey, or now and then two if the city has such houses; one at (-12, 52) gets the
            // full height.
            const int storeys = x - y > 30 ? 1 + (kit.random() < .3f && city.storeys > 1) : city.storeys;
            // At .42 a house is 16 long, which fits the narrowest lot of 16.7 in either direction.
            kit.place(townHouse, {x, y, DECK}, {.turn = kit.random() < .5f ? 0.f : 90.f, .look = storeys}, .42f);
        }
    }
}

/// Its guns point along x.
void heavyTurret(Kit& kit) {
    kit.pillar(0, 0, 0, 19, 7, ARMOUR);
    kit.pillar(0, 0, 4, 19.4f, 2, STRIPES);
    kit.prism(mirrored({{-20, 13}, {-12, 18}, {12, 18}, {22, 12}}), 0, 0, 7, 14, ARMOUR, 1.5f, .82f);
    kit.box(-4, 0, 21, 9, 26, .6f, RED, .2f);
    kit.pillar(-11, 6, 21, 3.5f, 3, IRON);
    for (const float y : {-8, 0, 8}) {
        // Sleeve, barrel and muzzle lie on one line that climbs 13 over 46: at x = 57 it is at 14
        // + 41 * .283 = 25.6. To raise the guns, change all three.
        kit.bar({16, y, 14}, {34, y, 19}, 3.2f, IRON);
        kit.bar({16, y, 14}, {62, y, 27}, 2.1f, IRON, .85f);
        kit.bar({57, y, 25.6f}, {63, y, 27.3f}, 2.6f, DARK);
    }
}

/// A storey of the fortress, with a band of slits that glow.
void casemate(Kit& kit, float z, float half, float height) {
    kit.prism(octagon(half, half * .42f), 0, 0, z, height, GRIM, 1, .92f);
    // The band ends 1 above the storey, so whatever stands on top belongs at z + height + 1.
    kit.prism(octagon(half * .98f, half * .42f), 0, 0, z + height - 3, 4, ARMOUR, .8f);
    for (int side = 0; side < 8; side++) {
        const auto turned = kit.at(0, 0, 0, side * 45);
        // Odd sides are the slanted ones. A cut of .42 puts them (1 + .58) / 1.414 = 1.117 * half
        // from the middle. The .955 follows the walls, which lean in to .92 at the top, at the
        // height of the slits.
        const float out = (side % 2 ? 1.117f : 1) * half * .955f;
        for (const float along : {-.2f, 0.f, .2f})
            kit.box(out, along * half, z + height * .55f, 1.6f, half * .12f, 2, GLOW, .2f);
    }
}

}  // namespace

void city(Kit& kit) {
    const City& city = CITIES[kit.pose.look];
    // Off the centre, away from the two sides with gates or steps, to leave room in front.
    const Vec3 seat{-6, 6, DECK};
    terrace(kit, city.half, city.wall > 0 ? 6 : 16, MASONRY, CONCRETE(0xbdb29a), CLIFF);
    kit.place(city.seat, seat, {}, city.seatScale);
    quarters(kit, city, seat);
    // Walled cities end here, as their gates replace the steps and lamps below.
    if (city.wall > 0) return cityWall(kit, city.half - 3, city.wall, ROOF(city.towers));
    for (const float turn : {0, 90}) {
        const auto side = kit.at(0, 0, 0, turn);
        // Each step lies 3 further out and 1.8 lower than the one before, with tops at 5.2, 3.4
        // and 1.6. Being 6 deep, they overlap and leave no gaps.
        for (int step = 1; step <= 3; step++) kit.box(0, -city.half - step * 3, 0, 14, 6, DECK - step * 1.8f, MASONRY);
        for (const float sign : SIDES) kit.lamp(sign * 9, 2 - city.half, DECK, 12);
    }
}

void cityLine(Kit& kit) {
    terrace(kit, 46, 18, MASONRY, EARTH(0x8f8a58), CLIFF);
    // Lifts everything below onto the terrace, so heights from here on count from the deck.
    const auto deck = kit.at(0, 0, DECK);
    kit.place(bunker, {-14, -18}, {.turn = -90}, .7f);
    kit.place(battery, {20, 6}, {.turn = -20}, .7f);
    kit.place(watchtower, {-20, 22}, {}, .62f);
    kit.tent(4, 32, CANVAS);
    kit.sandbags(22, -30, 0, 28, 3, 45);
    kit.flag(-36, 0, 0, 34, RED);
}

void cityDistrict(Kit& kit) {
    terrace(kit, 50, 16, MASONRY, CONCRETE, CLIFF);
    kit.place(fortress, {-5, 5, DECK}, {}, .98f);
    kit.place(tank, {8, -39, DECK}, {.look = 2}, .34f);
    kit.place(lorry, {39, 0, DECK}, {.turn = -90}, .4f);
}

void bossFortress(Kit& kit) {
    seaBattery(kit, 112);
    // Each storey starts 1 above the height of the last, on its band: 26 + 1 = 27, 27 + 24 + 1 =
    // 52, and 52 + 12 + 1 = 65 for the great turret.
    casemate(kit, DECK, 72, 26);
    casemate(kit, DECK + 27, 42, 24);
    casemate(kit, DECK + 52, 27, 12);
    kit.place(heavyTurret, {0, 0, DECK + 65}, {.turn = -75}, 1.25f);
    kit.place(heavyTurret, {0, -58, DECK + 28}, {.turn = -100}, .62f);
    kit.place(heavyTurret, {58, 0, DECK + 28}, {.turn = 10}, .62f);
    // In the slanted side between the two fronts: 53 * 1.414 = 75 from the middle, where the wall
    // leans from 80 at its foot to 74 at its top.
    kit.gate(53, -53, DECK, 45, 22, 15, .3f);
    // In pairs, 25 degrees to either side of the causeways at -90 and 0.
    for (const float turn : {-115, -65, -25, 25}) {
        const auto around = kit.at(0, 0, DECK, turn);
        kit.place(bunker, {100, 0}, {}, .55f);
    }
    kit.mast(-56, -8, DECK + 28, 13, 4, 56, 5, RED, .8f);
    kit.radar(-56, -8, DECK + 86, 10, WHITE);
    for (const float x : {-4, 14}) kit.chimney(x, 57, DECK + 28, 5.5f, 44, ARMOUR);
    kit.flag(-84, -62, DECK, 52, RED);
    kit.flag(62, 84, DECK, 52, RED);
    kit.place(tank, {70, -70, DECK}, {.turn = -45, .look = 6}, .42f);

    // Outworks on the four tiles beside it, where shells fall and paratroopers land.
    for (const float turn : {0, 90, 180, 270}) {
        const auto side = kit.at(0, 0, 0, turn);
        // Reaches from 110 to 154 and so runs into both terraces, which end at 112 and 150. Its
        // top is 1 below their walls.
        kit.box(132, 0, 0, 44, 20, DECK - 1, GRIM);
        // Nested in the frame of the side: moves out along it, then undoes the turn, so that all
        // four outworks face the same way.
        const auto outwork = kit.at(200, 0, 0, -turn);
        seaBattery(kit, 50);
        kit.place(bunker, {0, 0, DECK}, {}, .8f);
        kit.crate(34, 14, DECK, 8, 10);
        for (const float x : {-6, 2}) kit.barrel(x, -36, DECK);
    }
}

// As large as an outwork of bossFortress(), with one storey; the turret sits on its band at 16 +
// 1.
void bossFort(Kit& kit) {
    seaBattery(kit, 50);
    casemate(kit, DECK, 32, 16);
    kit.place(heavyTurret, {0, 0, DECK + 17}, {.turn = -70}, .9f);
    kit.flag(-30, -30, DECK, 36, RED);
    kit.crate(40, 8, DECK, 8, 10);
    for (const float y : {-4, -11}) kit.barrel(41, y, DECK);
}

}  // namespace ovri::art
