// All that flies. Rotors and propellers turn with the moment of the pose.
#include "models/models.h"

namespace ovri::art {

namespace {

enum class Cabin { BUBBLE, ROOMY, NARROW };
enum class Rotors { SINGLE, TANDEM, STACKED };

struct Helicopter {
    Cabin cabin;
    Rotors rotors;
    float girth;  // of the body, 1 for a middling one
    int blades, pods;
};

constexpr Helicopter HELICOPTERS[WEAPON_GRADES] = {
    {Cabin::BUBBLE, Rotors::SINGLE, .8f, 2, 0},    {Cabin::BUBBLE, Rotors::SINGLE, .9f, 3, 1},
    {Cabin::ROOMY, Rotors::SINGLE, 1, 2, 1},       {Cabin::NARROW, Rotors::SINGLE, .9f, 4, 1},
    {Cabin::ROOMY, Rotors::TANDEM, 1.05f, 3, 1},   {Cabin::NARROW, Rotors::SINGLE, 1, 4, 2},
    {Cabin::ROOMY, Rotors::SINGLE, 1.15f, 5, 2},   {Cabin::NARROW, Rotors::STACKED, 1.1f, 3, 2},
    {Cabin::ROOMY, Rotors::TANDEM, 1.2f, 4, 2},    {Cabin::NARROW, Rotors::SINGLE, 1.2f, 5, 3},
    {Cabin::NARROW, Rotors::STACKED, 1.25f, 4, 3},
};

void rotor(Kit& kit, Vec3 hub, float radius, int blades, float phase) {
    kit.bar(hub - Vec3{0, 0, 7}, hub, 1.3f, IRON);
    kit.pillar(hub.x, hub.y, hub.z - .5f, 2.8f, 2, IRON);
    kit.pillar(hub.x, hub.y, hub.z - .4f, radius, .4f, WHIRL);
    for (int i = 0; i < blades; i++) {
        const auto blade = kit.at(hub.x, hub.y, hub.z, (i + kit.pose.moment) * 360 / blades + phase, -2);
        kit.box(radius / 2, 0, 0, radius, 2.6f, .7f, DARK(0x3b3d3c), .2f);
        kit.box(radius - 2, 0, 0, 3, 2.8f, .9f, YELLOW, .2f);
    }
}

void cabin(Kit& kit, const Helicopter& form, const Livery& livery) {
    const auto body = kit.at(2, 0, 14, 0, 0, 0, form.girth);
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
    kit.box(-4, 0, 4.5f, 17, 8, 6, livery.coat, 2.2f);
    for (const float sign : SIDES) kit.bar({-13, sign * 5.5f, 6}, {0, sign * 5.5f, 6}, 2.4f, livery.plain);
}

void tailBoom(Kit& kit, const Livery& livery) {
    kit.bar({-8, 0, 15.5f}, {-45, 0, 18}, 4.2f, livery.coat, .4f);
    kit.bar({-28, 0, 16.8f}, {-32, 0, 17.1f}, 3.1f, livery.trim, .92f);
    kit.side({{-48, 15}, {-41, 16}, {-45, 30}, {-50, 30}}, 0, 0, 0, 1.6f, livery.coat, .6f);
    kit.box(-38, 0, 17, 5, 18, 1, livery.plain, .4f);
    const auto tail = kit.at(-47, -2, 26, 0, kit.pose.moment * 180, 90);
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
    const Livery livery = liveryOf(kit.pose.look);
    const auto centred = kit.at(8, 0);
    cabin(kit, form, livery);
    for (const float sign : SIDES) {
        kit.bar({-12, sign * 8, 1}, {17, sign * 8, 1}, .9f, IRON);
        for (const float x : {-6, 10}) kit.bar({x, sign * 8, 1}, {x, sign * 4, 9}, .7f, IRON);
        if (form.pods) kit.box(0, sign * (8 + form.pods * 2.5f), 12.5f, 7, 6 + form.pods * 5, 1.4f, livery.plain, .5f);
        for (int pod = 0; pod < form.pods; pod++) {
            const float y = sign * (13 + pod * 5.4f);
            kit.bar({-6, y, 10}, {6, y, 10}, 2.4f, livery.plain);
            kit.bar({6, y, 10}, {10, y, 10}, 2.1f, RED, .3f);
        }
    }
    if (form.rotors == Rotors::TANDEM) {
        kit.box(-20, 0, 7, 36, 16 * form.girth, 15, livery.coat, 5);
        kit.box(-31, 0, 18, 13, 6, 12, livery.coat, 2);
        kit.box(-22, 0, 6.8f, 4, 16.4f * form.girth, 15.4f, livery.trim, 2);
        rotor(kit, {8, 0, 30}, 26, form.blades, 20);
        rotor(kit, {-31, 0, 34}, 26, form.blades, 70);
        return;
    }
    tailBoom(kit, livery);
    rotor(kit, {1, 0, 20 + 10 * form.girth}, 34, form.blades, 20);
    if (form.rotors == Rotors::STACKED) rotor(kit, {1, 0, 25 + 10 * form.girth}, 34, form.blades, 75);
}

/// Look 1 flies for the enemy.
void fighter(Kit& kit) {
    const bool enemy = kit.pose.look == 1;
    const Material skin{.colour = rgb(enemy ? 0x55585a : 0x5f7f9c), .gloss = .35f, .wear = .7f},
        marks = enemy ? RED : YELLOW;
    kit.bar({2, 0, 12}, {-34, 0, 12}, 6.6f, skin, .35f);
    kit.bar({2, 0, 12}, {24, 0, 12}, 6.6f, skin, .9f);
    kit.bar({23, 0, 12}, {26, 0, 12}, 6, marks, .85f);
    propeller(kit, {27, 0, 12}, 13);
    kit.ball(1, 0, 17.5f, 9, PANE, .5f, .38f);
    kit.box(-30, 0, 12, 9, 26, 1.3f, skin, .5f);
    kit.side({{-6, 0}, {5, 0}, {0, 13}, {-5, 13}}, -30, 0, 13, 1.4f, skin, .5f);
    kit.prism(mirrored({{-7, 3}, {-3, 35}, {2, 37}, {6, 34}, {10, 3}}), 6, 0, 8.5f, 2, skin, .6f);
    for (const float sign : SIDES) {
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
        for (const float y : {17, 34}) {
            kit.bar({18, sign * y, 15}, {-3, sign * y, 15}, 3.6f, skin(0x8fa0a6), .6f);
            propeller(kit, {19, sign * y, 15}, 8);
        }
    }
}

}  // namespace ovri::art
