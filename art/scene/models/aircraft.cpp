// All that flies. Rotors and propellers turn with the moment of the pose.
#include <array>

#include "models/models.h"

namespace ovri::art {

namespace {

enum class Cabin { OPEN, BUBBLE, BOXY, ROOMY, NARROW, NOSED };
enum class Rotors { SINGLE, ABREAST, MESHING };
enum class Tail { BOOM, LATTICE, DEEP };

// What sets one grade of helicopter apart. Blades count per rotor and pods per side.
struct Helicopter {
    Cabin cabin;
    Rotors rotors;
    Tail tail;
    float girth;  // of the body, 1 for a middling one
    int blades, pods;
    bool skids = false, gondola = false;
};

// The pose's look picks the row, so it must stay below WEAPON_GRADES.
constexpr Helicopter HELICOPTERS[WEAPON_GRADES] = {
    {Cabin::OPEN, Rotors::ABREAST, Tail::BOOM, .9f, 3, 0},
    {Cabin::OPEN, Rotors::SINGLE, Tail::LATTICE, .85f, 3, 0},
    {Cabin::OPEN, Rotors::MESHING, Tail::DEEP, 1, 2, 1},
    {Cabin::BOXY, Rotors::SINGLE, Tail::DEEP, 1, 3, 0},
    {Cabin::ROOMY, Rotors::SINGLE, Tail::BOOM, .9f, 3, 1},
    {Cabin::ROOMY, Rotors::ABREAST, Tail::DEEP, 1.05f, 3, 0},
    {Cabin::NARROW, Rotors::SINGLE, Tail::BOOM, 1.1f, 3, 2},
    {Cabin::BUBBLE, Rotors::SINGLE, Tail::LATTICE, 1.1f, 2, 2, true},
    {Cabin::NOSED, Rotors::SINGLE, Tail::BOOM, 1.05f, 3, 1, true},
    {Cabin::NOSED, Rotors::SINGLE, Tail::BOOM, 1.15f, 4, 2, false, true},
    {Cabin::NOSED, Rotors::SINGLE, Tail::DEEP, 1.25f, 4, 3},
};

void rotor(Kit& kit, Vec3 hub, float radius, int blades, float phase) {
    kit.bar(hub - Vec3{0, 0, 7}, hub, 1.3f, IRON);
    kit.pillar(hub.x, hub.y, hub.z - .5f, 2.8f, 2, IRON);
    kit.pillar(hub.x, hub.y, hub.z - .4f, radius, .4f, WHIRL);
    for (int i = 0; i < blades; i++) {
        // A moment from 0 to 1 turns the rotor by one gap between blades, so the motion closes
        // into a loop: with 3 blades, .5 gives 60 degrees and 1 gives 120, where the next blade
        // stood.
        const auto blade = kit.at(hub.x, hub.y, hub.z, (i + kit.pose.moment) * 360 / blades + phase, -2);
        kit.box(radius / 2, 0, 0, radius, 2.6f, .7f, DARK(0x3b3d3c), .2f);
        kit.box(radius - 2, 0, 0, 3, 2.8f, .9f, YELLOW, .2f);
    }
}

void cabin(Kit& kit, const Helicopter& form, const Livery& livery) {
    // The frame counts for as long as this object lives, so it needs a name. The sizes below are
    // for a girth of 1 and are scaled by it.
    const auto body = kit.at(2, 0, 14, 0, 0, 0, form.girth);
    if (form.cabin == Cabin::OPEN) {
        kit.ball(2, 0, -1, 18, livery.coat, .36f, .36f);
        kit.bar({14, 0, -1}, {19, 0, -1}, 4.6f, IRON, .8f);
        kit.box(7, 0, 3, 4, 6, 5, CANVAS(0x5a3f28), 1.8f);
        kit.ball(7.5f, 0, 9.6f, 2, CANVAS(0xd9a577));
        kit.ball(7, 0, 10.3f, 2.2f, CANVAS(0x5a3f28), .85f);
        kit.box(12, 0, 3.5f, .7f, 6, 4.5f, PANE);
        kit.pillar(-2, 0, 3, 4, 9, livery.plain, .5f);
        // The open cabin ends here and gets no housing on top, unlike the others.
        return;
    }
    if (form.cabin == Cabin::BOXY) {
        kit.side({{-12, -7}, {14, -8}, {20, -3}, {19, 2}, {12, 9}, {-12, 8}}, 0, 0, 0, 14, livery.coat, 1);
        kit.side({{11, 1}, {19.8f, 2}, {13, 8.8f}, {11, 8}}, 0, 0, 0, 11, PANE, .3f);
        for (const float x : {2, 9}) kit.box(x, 0, 1, 6, 14.4f, 6, PANE, .4f);
    }
    if (form.cabin == Cabin::NOSED) {
        kit.box(-1, 0, -8, 28, 14, 17, livery.coat, 4);
        kit.ball(13, 0, -2, 10, livery.coat, .68f, .7f);
        kit.box(9, 0, 4, 11, 11.6f, 6, PANE, 1.6f, .8f);
        kit.box(7, 0, 9.4f, 11, 10, 1.4f, livery.plain);
        // Boxes .4 wider than the body stick out on both sides, so one box makes a pair of
        // windows.
        for (const float x : {-9, -3, 3}) kit.box(x, 0, 0, 3.6f, 14.4f, 3.6f, PANE, form.gondola ? 1.7f : .5f);
        if (form.gondola) {
            kit.ball(5, 0, -9, 14, livery.trim, .26f, .28f);
            kit.bar({16, 0, -10}, {28, 0, -10}, .8f, DARK);
        }
    }
    if (form.cabin == Cabin::BUBBLE) {
        kit.ball(-2, 0, 0, 14, livery.coat, .66f, .62f);
        kit.ball(7, 0, .5f, 11, PANE, .82f, .78f);
    }
    if (form.cabin == Cabin::ROOMY) {
        kit.ball(0, 0, 0, 21, livery.coat, .45f, .45f);
        kit.box(-3, 0, -7.5f, 24, 17, 14, livery.coat, 4);
        kit.ball(11, 0, 1.6f, 10, PANE, .64f, .72f);
        for (int i = 0; i < 2; i++) kit.box(-8 + i * 8, 0, -1, 5, 17.6f, 4, PANE, .6f);
    }
    if (form.cabin == Cabin::NARROW) {
        kit.ball(2, 0, -1, 24, livery.coat, .33f, .28f);
        kit.ball(15, 0, 2, 7, PANE, .62f, .56f);
        kit.ball(7, 0, 4.4f, 8, PANE, .62f, .54f);
        kit.ball(17, 0, -7, 3, IRON);
        kit.bar({17, 0, -7.5f}, {29, 0, -8}, .9f, DARK);
    }
    // The housing under the rotor. Hostile craft wear the trim colour on it, as on the tail fin.
    kit.box(-4, 0, 4.5f, 17, 8, 6, kit.pose.hostile ? livery.trim : livery.coat, 2.2f);
}

/// Three tubes that meet at `tip`, with braces between them.
void lattice(Kit& kit, const std::array<Vec3, 3>& roots, Vec3 tip, const Material& material) {
    // Each brace climbs a fifth of the way from one tube to the next: bay 0 runs from 0 to .2, bay
    // 3 from .6 to .8, which leaves the last fifth before the tip open.
    for (int i = 0; i < 3; i++) {
        kit.bar(roots[i], tip, .7f, material);
        for (int bay = 0; bay < 4; bay++)
            kit.bar(mix(roots[i], tip, bay * .2f), mix(roots[(i + 1) % 3], tip, bay * .2f + .2f), .5f, material);
    }
}

// Both kinds share the struts; skids add one long runner per side, wheels a short thick bar at
// each strut's foot.
void undercarriage(Kit& kit, bool skids) {
    for (const float sign : SIDES) {
        if (skids) kit.bar({-12, sign * 10, 1}, {17, sign * 10, 1}, .9f, IRON);
        for (const float x : {-6, 12}) {
            kit.bar({x, sign * 10, 1}, {x, sign * 3, 11}, .7f, IRON);
            if (!skids) kit.bar({x, sign * 10, 1}, {x, sign * 12, 1}, 2.6f, RUBBER);
        }
    }
}

void tail(Kit& kit, const Helicopter& form, const Livery& livery) {
    if (form.tail == Tail::LATTICE) lattice(kit, {{{-6, -4, 19}, {-6, 4, 19}, {-6, 0, 9}}}, {-47, 0, 18}, livery.trim);
    if (form.tail == Tail::BOOM) {
        kit.bar({-8, 0, 15.5f}, {-45, 0, 18}, 4.2f, livery.coat, .4f);
        kit.bar({-28, 0, 16.8f}, {-32, 0, 17.1f}, 3.1f, livery.trim, .92f);
    }
    if (form.tail == Tail::DEEP) {
        // The cabin's scaled frame is gone by now, so the girth has to be multiplied in by hand.
        kit.bar({-6, 0, 14}, {-46, 0, 17}, 7 * form.girth, livery.coat, .32f);
        kit.bar({-26, 0, 15.5f}, {-30, 0, 15.8f}, 4.8f * form.girth, livery.trim, .9f);
    }
    kit.side({{-48, 15}, {-41, 16}, {-45, 30}, {-50, 30}}, 0, 0, 0, 1.6f, kit.pose.hostile ? livery.trim : livery.coat,
             .6f);
    kit.box(-38, 0, 17, 5, 18, 1, livery.plain, .4f);
    // Only craft with a single main rotor get a tail rotor.
    if (form.rotors != Rotors::SINGLE) return;
    // The tail rotor is one bar through the hub, which looks the same after half a turn, hence 180
    // degrees for a whole moment.
    const auto hub = kit.at(-47, -2, 26, 0, kit.pose.moment * 180, 90);
    kit.box(0, 0, 0, 15, 1.6f, .6f, DARK);
    kit.pillar(0, 0, 0, 7.5f, .3f, WHIRL);
}

void propeller(Kit& kit, Vec3 hub, float radius) {
    kit.bar(hub, hub + Vec3{.4f, 0, 0}, radius, WHIRL);
    kit.bar(hub - Vec3{1, 0, 0}, hub + Vec3{3, 0, 0}, radius * .3f, YELLOW, .3f);
}

}  // namespace

void helicopter(Kit& kit) {
    const Helicopter& form = HELICOPTERS[kit.pose.look];
    const Livery livery = liveryOf(kit.pose);
    // Shifts all parts, rotors included, 8 units along x until the function returns.
    const auto centred = kit.at(8, 0);
    cabin(kit, form, livery);
    tail(kit, form, livery);
    undercarriage(kit, form.skids);
    for (const float sign : SIDES) {
        // The stub wing keeps its inner edge at 5 and grows outwards: one pod gives 5 to 16, three
        // give 5 to 26, enough for pods at 13, 18.4 and 23.8.
        if (form.pods) kit.box(0, sign * (8 + form.pods * 2.5f), 12.5f, 7, 6 + form.pods * 5, 1.4f, livery.plain, .5f);
        for (int pod = 0; pod < form.pods; pod++) {
            const float y = sign * (13 + pod * 5.4f);
            kit.bar({-6, y, 10}, {6, y, 10}, 2.4f, livery.plain);
            kit.bar({6, y, 10}, {10, y, 10}, 2.1f, RED, .3f);
        }
    }
    // For a girth of 1 the hub is at 30 and its shaft reaches down to 23, into the housing whose
    // top is at 24.5.
    if (form.rotors == Rotors::SINGLE) return rotor(kit, {1, 0, 20 + 10 * form.girth}, 34, form.blades, 20);
    for (const float sign : SIDES) {
        if (form.rotors == Rotors::ABREAST) {
            lattice(kit, {{{7, sign * 4, 17}, {-8, sign * 4, 17}, {0, sign * 4, 9}}}, {0, sign * 25, 23}, livery.plain);
            // Discs of radius 23 around hubs 50 apart leave a gap of 4 between them.
            rotor(kit, {0, sign * 25, 29}, 23, form.blades, sign * 25);
        } else {
            // The two hubs lean 13 degrees opposite ways. Phases of 75 and -15 set the two-bladed
            // rotors at right angles, and both advance by the same amount, so their blades stay
            // crossed.
            const auto leaning = kit.at(0, sign * 2, 22, 0, 0, -sign * 13);
            rotor(kit, {0, 0, 9}, 30, form.blades, 30 + sign * 45);
        }
    }
}

/// Look 1 flies for the enemy.
void fighter(Kit& kit) {
    // Here look picks the side, not a grade as it does for helicopters.
    const bool enemy = kit.pose.look == 1;
    const Material skin{.colour = rgb(enemy ? 0x55585a : 0x5f7f9c), .gloss = .35f, .wear = .7f},
        marks = enemy ? RED : YELLOW;
    // Two bars start from the same middle at x 2 and taper to tail and nose, strongly behind and
    // slightly ahead.
    kit.bar({2, 0, 12}, {-34, 0, 12}, 6.6f, skin, .35f);
    kit.bar({2, 0, 12}, {24, 0, 12}, 6.6f, skin, .9f);
    kit.bar({23, 0, 12}, {26, 0, 12}, 6, marks, .85f);
    propeller(kit, {27, 0, 12}, 13);
    kit.ball(1, 0, 17.5f, 9, PANE, .5f, .38f);
    kit.box(-30, 0, 12, 9, 26, 1.3f, skin, .5f);
    kit.side({{-6, 0}, {5, 0}, {0, 13}, {-5, 13}}, -30, 0, 13, 1.4f, skin, .5f);
    // The outline gives one half of the wing, with y from 3 outwards; mirrored adds the other.
    kit.prism(mirrored({{-7, 3}, {-3, 35}, {2, 37}, {6, 34}, {10, 3}}), 6, 0, 8.5f, 2, skin, .6f);
    for (const float sign : SIDES) {
        // From 9 to 10.8, against a wing from 8.5 to 10.5, the marks stand .3 proud and show on
        // top.
        kit.pillar(7.5f, sign * 26, 9, 4.2f, 1.8f, marks);
        kit.bar({10, sign * 14, 9.5f}, {20, sign * 14, 9.5f}, .8f, DARK);
    }
}

/// Look 1 flies for the enemy.
void bomber(Kit& kit) {
    const bool enemy = kit.pose.look == 1;
    const Material skin{
        .colour = rgb(enemy ? 0x4f5254 : 0x75805a), .pattern = Pattern::PANELS, .size = 11, .gloss = .35f, .wear = .8f};
    kit.bar({8, 0, 14}, {-42, 0, 14}, 6.3f, skin, .45f);
    kit.bar({8, 0, 14}, {30, 0, 14}, 6.3f, skin, .95f);
    kit.ball(29, 0, 14, 9, PANE, .64f, .64f);
    kit.box(14, 0, 18.5f, 14, 7, 4, PANE, 1.8f);
    kit.ball(-14, 0, 18.5f, 3.6f, PANE);
    kit.prism(mirrored({{-6, 3}, {-2, 61}, {4, 64}, {9, 61}, {14, 3}}), 0, 0, 14, 1.8f, skin, .6f);
    kit.prism(mirrored({{-6, 2}, {-5, 22}, {1, 22}, {6, 2}}), -38, 0, 15, 1.3f, skin, .5f);
    for (const float sign : SIDES) {
        kit.box(4, sign * 53, 14.1f, 12.5f, 4, 2, enemy ? RED : YELLOW, .3f);
        kit.box(4, sign * 48, 14.1f, 13, 3, 2, enemy ? WHITE : BLUE, .3f);
        kit.side({{-8, 0}, {6, 0}, {1, 14}, {-6, 15}}, -38, sign * 21, 13, 1.4f, skin, .5f);
        // Engines 17 apart leave 1 unit between propeller discs of radius 8.
        for (const float y : {17, 34}) {
            kit.bar({18, sign * y, 15}, {-3, sign * y, 15}, 3.6f, skin(0x8fa0a6), .6f);
            propeller(kit, {19, sign * y, 15}, 8);
        }
    }
}

}  // namespace ovri::art
