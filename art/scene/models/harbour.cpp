// Ships, which lie along x with the water at z = 0, and what serves them on land.
#include "models/models.h"

namespace ovri::art {

namespace {

struct Hull {
    float length, width, height, bow, stern;
};  // bow: its share of the length; stern: of the width

// The outline is given for one side and mirrored. The cruiser's {176, 27, 10, .34, .45} has its
// tip at 88, a half beam of 13.5 and a bow of 59.8, so the full width ends at x = 28.2 and narrows
// from there to .81 at the tip.
void hull(Kit& kit, const Hull& form, const Material& material) {
    const float tip = form.length / 2, beam = form.width / 2, bow = form.length * form.bow;
    const std::vector<Point> half = {{-tip, beam * form.stern},
                                     {-tip * .8f, beam},
                                     {tip - bow, beam},
                                     {tip - bow * .45f, beam * .66f},
                                     {tip, beam * .06f}};
    std::vector<Point> waterline, foam;
    for (const Point corner : mirrored(half)) {
        // Both outlines come from the same corners, the foam wider and moved 1 aft. For the
        // cruiser the half widths are 10.8 and 15.1, and the foam reaches 3 past the waterline at
        // the bow and 5 at the stern, like a wake.
        waterline.push_back({corner.x * .94f, corner.y * .8f});
        foam.push_back({corner.x * .985f - 1, corner.y * 1.12f});
    }
    kit.prism(foam, 0, 0, 0, .6f, FOAM, .2f);
    kit.prism(waterline, 0, 0, 0, 2.6f, RED(0x7e2f26), .3f, 1.03f);
    // The red band takes the lowest 2.6 of the height and the painted side the rest, so a hull
    // must be higher than 2.6. The height counts from the water.
    kit.prism(waterline, 0, 0, 2.6f, form.height - 2.6f, material, .5f, 1.065f);
}

void navalGun(Kit& kit, float x, float z, float turn, const Material& material) {
    const auto here = kit.at(x, 0, z, turn);
    // The pillar runs from 7 below the mount to 1 above it, so a turret set higher than the deck
    // still stands on something. The barrels point along +x until the turn is applied.
    kit.pillar(0, 0, -7, 6, 8, NAVY(0x66737c));
    kit.prism(mirrored({{-6, 6}, {4, 6}, {8, 3.5f}}), 0, 0, 0, 6, material, 1, .85f);
    for (const float sign : SIDES) kit.bar({6, sign * 1.8f, 3.4f}, {23, sign * 1.8f, 6}, .95f, NAVY(0x5f6b73));
}

void flak(Kit& kit, Vec3 position, float turn) {
    const auto here = kit.at(position.x, position.y, position.z, turn, 25);
    kit.ball(0, 0, 0, 2.4f, NAVY);
    kit.bar({}, {8, 0, 0}, .8f, DARK);
}

void funnel(Kit& kit, Vec3 position, float radius, float height, const Material& band) {
    const auto here = kit.at(position.x, position.y, position.z, 0, 8);
    kit.pillar(0, 0, 0, radius, height, NAVY(0x75838c), .92f);
    // The dark rim begins 2 below the top and is 3 tall, so it stands 1 above the pipe.
    kit.pillar(0, 0, height - 2, radius * .98f, 3, DARK);
    kit.pillar(0, 0, height - 6, radius * 1.02f, 2, band);
}

struct Carrier {
    float length;
    uint32_t hull, deck, marks;
    int planes, funnels, guns;
    bool angled;  // has a second runway across the first
};

// The row is picked by pose.look without a range check, so each look in use needs its row here.
// The values are given by position, which ties them to the order of the fields in Carrier.
constexpr Carrier CARRIERS[] = {
    {176, 0x8796a0, 0xa58a62, 0xe9e4d6, 2, 0, 0, false}, {190, 0x8796a0, 0x6a6f70, 0xe9e4d6, 3, 1, 0, false},
    {190, 0x76858f, 0x96784f, 0xc0392b, 4, 1, 0, false}, {204, 0x8ea3b0, 0x4f6478, 0xe9e4d6, 4, 1, 1, false},
    {204, 0x8796a0, 0x6a6f70, 0xe8b02e, 5, 2, 1, false}, {214, 0x66737c, 0x55595c, 0xc0392b, 5, 1, 1, true},
    {214, 0xa9b4b8, 0x4b6660, 0xe9e4d6, 6, 2, 2, true},  {224, 0xc5ccce, 0x3f5672, 0xe8b02e, 6, 2, 2, true},
    {224, 0x4c5560, 0x3a3d42, 0xe8b02e, 7, 2, 2, true},
};

void flightDeck(Kit& kit, const Carrier& ship) {
    const Material deck{.colour = rgb(ship.deck), .pattern = Pattern::SLABS, .size = 13, .gloss = .05f, .wear = .6f},
        marks = WHITE(ship.marks);
    const float end = ship.length / 2 + 2;
    kit.prism(mirrored({{-end, 20}, {-end * .6f, 26}, {end * .45f, 26}, {end * .6f, 20}, {end, 15}}), 0, 0, 13, 4, deck,
              .6f);
    const auto runway = [&](float length, float z) {
        // The dashes start 12 inside one end and stop 8 short of the other. A length of 164 gives
        // centres at -70, -52 and so on up to 56, eight in all.
        for (float x = 12 - length / 2; x < length / 2 - 8; x += 18) kit.box(x, 0, z, 10, 1.3f, .5f, WHITE, .1f);
        for (const float sign : SIDES) {
            kit.box(0, sign * 10, z, length, 1.1f, .5f, marks, .1f);
            kit.box(sign * length / 2, 0, z, 3, 21, .5f, marks, .1f);
        }
    };
    {
        // The runway is moved to y = -4, which puts its edge lines at -14 and 6, clear of the
        // island that begins at y = 15. The braces end this frame, so the lift below is placed
        // from the ship's middle again.
        const auto middle = kit.at(0, -4);
        runway(ship.length - 12, 16.8f);
    }
    kit.box(end * .45f, 14, 16.8f, 17, 12, .5f, STRIPES, .1f);
    // A smaller plate in the colour of the deck lies .1 higher and leaves 1.5 of the stripes
    // showing all round. At equal height the two faces would coincide.
    kit.box(end * .45f, 14, 16.9f, 14, 9, .5f, deck, .1f);
    if (!ship.angled) return;
    // The heights decide what covers what. The main runway's paint ends at 17.3, the slanting deck
    // at 17.4 and its own paint at 17.7, so the crossing hides the first runway and shows the
    // second.
    const auto across = kit.at(-end * .36f, -12, 0, -8);
    kit.box(0, 0, 13.4f, end * 1.2f, 27, 4, deck, .6f);
    runway(end * 1.1f, 17.2f);
}

}  // namespace

void carrier(Kit& kit) {
    const Carrier& ship = CARRIERS[kit.pose.look];
    const Material steel = NAVY(ship.hull);
    hull(kit, {ship.length, 40, 13, .2f, .85f}, steel);
    flightDeck(kit, ship);
    // The island grows by 10 for each funnel, half of it aft. With two funnels it reaches back to
    // x = -13, and the second funnel, at -7 with a radius of 4, still stands on it.
    kit.box(10, 20, 17, 26 + ship.funnels * 10, 10, 9, steel, 1);
    kit.box(18, 20, 26, 20, 9, 8, steel, 1);
    kit.box(20, 20, 34, 13, 8, 5, steel);
    kit.box(18.5f, 20, 29, 20.6f, 9.6f, 2.4f, PANE, .2f);
    kit.mast(16, 20, 38, 5, 2, 20, 3, IRON, .5f);
    kit.radar(24, 20, 42, 5.5f, WHITE);
    kit.box(11, 20, 52, 9, .8f, 6, kit.pose.hostile ? RED : BLUE, .2f);
    // The 10.f matters: inside braces an int that is not a constant may not be narrowed to the
    // float of a Vec3.
    for (int i = 0; i < ship.funnels; i++) funnel(kit, {3 - i * 10.f, 20, 26}, 4, 11, WHITE(ship.marks));
    for (int i = 0; i < ship.guns; i++) {
        const auto starboard = kit.at(41 + i * 20, 20, 20, 0, 0, 0, .7f);
        navalGun(kit, 0, 0, 0, steel);
    }
    // The parked planes start 14 from the stern and zigzag between y = 14 and 16. The fullest row,
    // seven planes on a length of 224, ends at x = -23, which is 10 short of the island.
    for (int i = 0; i < ship.planes; i++)
        kit.place(fighter, {14 - ship.length / 2 + i * 12.5f, 14.f + i % 2 * 2, 16.6f}, {.turn = -62}, .26f);
    kit.place(fighter, {ship.length * .3f, -4, 16.8f}, {}, .3f);
    for (const float sign : SIDES)
        for (int i = 0; i < 4; i++) {
            // The shares run from -.3 to .21 of the length, where the deck has its full half width
            // of 26, so the platforms meet its edge on every ship in the table.
            const float x = ship.length * (i * .17f - .3f);
            kit.box(x, sign * 26, 11, 12, 6, 3, steel, .5f);
            flak(kit, {x, sign * 27, 15.5f}, sign * 80);
        }
}

/// Look 1 sails for the pirates.
void cruiser(Kit& kit) {
    const bool pirate = kit.pose.look == 1;
    // Paint and flag follow the look here, whereas carrier() takes its flag from pose.hostile.
    const Material steel = pirate ? NAVY(0x4a4644) : NAVY, colours = pirate ? RED : BLUE;
    hull(kit, {176, 27, 10, .34f, .45f}, steel);
    kit.box(-14, 0, 9.5f, 108, 19, 1, WOOD(0xa58a62), .2f);
    navalGun(kit, 52, 12, 0, steel);
    // This turret is mounted 5 higher than the one before it. Its barrels leave at z = 20.4 and
    // pass over the front turret, whose roof is at 18.
    navalGun(kit, 35, 17, 0, steel);
    navalGun(kit, -62, 13, 180, steel);
    kit.box(-4, 0, 10, 62, 17, 6, steel);
    kit.box(14, 0, 16, 22, 14, 9, steel, 1);
    kit.box(16, 0, 25, 14, 15, 5, steel, 1);
    kit.box(17, 0, 26.5f, 14, 15.6f, 2, PANE, .2f);
    kit.mast(12, 0, 30, 5, 2, 24, 4, IRON, .5f);
    kit.radar(12, 0, 50, 5, steel);
    for (int i = 0; i < 2; i++) funnel(kit, {-6 - i * 17.f, 0, 16}, 5, 15, pirate ? RED : YELLOW);
    for (const float sign : SIDES)
        for (int i = 0; i < 4; i++) flak(kit, {-32 + i * 13.f, sign * 9.5f, 13}, sign * 70);
    kit.bar({-84, 0, 10}, {-84, 0, 24}, .5f, WHITE);
    kit.box(-88.5f, 0, 18, 8, .8f, 5.5f, colours, .2f);
}

/// Its arm reaches over the water, which lies towards +y.
void harbourCrane(Kit& kit) {
    for (const float sign : SIDES) {
        kit.box(sign * 16, -10, 0, 5, 5, 44, YELLOW);
        kit.box(sign * 16, 14, 0, 5, 5, 44, YELLOW);
        kit.box(sign * 16, 2, 0, 7, 32, 5, STRIPES);
        kit.box(sign * 16, 2, 20, 3, 24, 3, YELLOW);
        kit.bar({sign * 16, -10, 4}, {sign * 16, 14, 22}, 1, YELLOW);
    }
    kit.box(0, 2, 44, 42, 32, 4, YELLOW);
    kit.box(0, -6, 48, 24, 18, 16, RED);
    kit.box(8, 8, 48, 11, 9, 11, PANE);
    kit.box(8, 8, 58, 13, 11, 2, WHITE);
    const auto arm = kit.at(0, 4, 54, 60);
    kit.bar({0, 0, 8}, {62, 0, 36}, 1.2f, YELLOW);
    for (const float sign : SIDES) {
        kit.bar({0, sign * 4, 0}, {62, sign, 34}, 1.4f, YELLOW);
        for (int i = 0; i < 7; i++) {
            // Each strut starts on a lower beam and ends .08 further out on the upper one, by the
            // same straight lines as the beams themselves. For i = 3 it goes from (26.6, 2.7,
            // 14.6) to (31.5, 0, 22.2). If a beam's ends change, these factors must follow.
            const float from = i / 7.f, to = from + .08f;
            kit.bar({62 * from, sign * (4 - 3 * from), 34 * from}, {62 * to, 0, 8 + 28 * to}, .6f, YELLOW);
        }
    }
    kit.bar({0, 0, 6}, {-12, 0, 26}, 1.2f, YELLOW);
    kit.bar({-12, 0, 26}, {62, 0, 36}, .4f, DARK);
    // Heights count from the arm's foot at 54. The rope ends at -22, inside the crate, whose top
    // is at -21, so no gap shows.
    kit.bar({62, 0, 35}, {62, 0, -22}, .45f, DARK);
    kit.crate(62, 0, -33, 12, 20);
}

void port(Kit& kit) {
    kit.plate(120, 150);
    const Material walls = WALL(0xe2dcc6);
    kit.block(-18, 30, 2, 68, 76, 28, walls, 1, 16, BLUE);
    kit.gable(-18, 30, 30, 68, 76, 16, SHEET(0x3f7396), walls);
    kit.gate(-18, -8.5f, 2, 0, 26, 19);
    // Each band starts 1.1 narrower than the last and tapers by .91: the lowest goes from 13 to
    // 11.8 and the next starts at 11.9, so the tower looks like one cone. Five bands of 14 end at
    // 72, where the gallery sits.
    for (int band = 0; band < 5; band++)
        kit.pillar(38, 48, 2 + band * 14, 13 - band * 1.1f, 14, band & 1 ? RED : WHITE, .91f);  // lighthouse
    kit.pillar(38, 48, 72, 11, 2, IRON);
    kit.pillar(38, 48, 74, 6, 9, LAMP);
    kit.pillar(38, 48, 83, 8.5f, 7, RED, .1f);
    for (int i = 0; i < 4; i++) kit.container(-44 + i * 13, -50, 2, i);
    for (int i = 0; i < 2; i++) kit.container(-38 + i * 14, -48, 13, i + 2);
    kit.place(lorry, {36, -36, 2.6f}, {.turn = -90}, .6f);
    kit.crate(30, 8, 2, 10);
    kit.crate(42, 6, 2, 10, 15);
    kit.crate(36, 8, 12, 9, 30);
    kit.barrel(50, 20, 2);
    kit.lamp(14, -68, 2);
    kit.lamp(54, -68, 2);
}

void coastGun(Kit& kit) {
    kit.pillar(0, 0, 0, 9, 4, IRON);
    // Despite its name this frame turns nothing. It lifts the gun by 4, the height of the base.
    const auto turned = kit.at(0, 0, 4);
    kit.box(2, 0, 0, 20, 14, 11, ARMY(0x66705a), 1.4f, .8f);
    for (const float sign : SIDES) {
        kit.bar({8, sign * 3.2f, 6}, {42, sign * 3.2f, 13}, 1.7f, ARMY);
        kit.bar({8, sign * 3.2f, 6}, {20, sign * 3.2f, 8.4f}, 2.4f, ARMY);
    }
}

}  // namespace ovri::art
