// All that rolls: tanks and missile cars in their grades, and the traffic of the base.
#include "models/models.h"

namespace ovri::art {

namespace {

/// On both sides.
void wheels(Kit& kit, std::initializer_list<float> axles, float y, float radius, const Material& hub) {
    for (const float sign : SIDES)
        for (const float x : axles) {
            const auto wheel = kit.at(x, sign * y, radius, 0, 0, -sign * 90);
            kit.pillar(0, 0, -2.5f, radius, 5, RUBBER, 1, 1);
            kit.pillar(0, 0, 2, radius * .6f, 1, hub, .7f);
        }
}

void tracks(Kit& kit, Vec3 size, float y, const Material& hub) {
    const float end = size.x / 2, top = size.z;
    const int rollers = whole(size.x / (top * .8f));
    for (const float sign : SIDES) {
        kit.side({{3 - end, 0},
                  {end - 7, 0},
                  {end, top * .5f},
                  {end, top * .8f},
                  {end - 3, top},
                  {2 - end, top},
                  {-end, top * .7f},
                  {-end, top * .4f}},
                 0, sign * y, 0, size.y, TRACKS, 1);
        for (int i = 0; i < rollers; i++) {
            const auto roller = kit.at(7 - end + i * (size.x - 16) / (rollers - 1), sign * (y + size.y / 2), top * .42f,
                                       0, 0, -sign * 90);
            kit.pillar(0, 0, -.6f, top * .36f, 1.6f, hub, .75f);
            kit.pillar(0, 0, .8f, top * .12f, .8f, IRON);
        }
    }
}

enum class Turret { ROUND, WELDED, SQUARE, FIXED };

struct Tank {
    float length, width;
    Turret turret;
    float gunLength, calibre;
    int guns;
    bool skirts;
};

constexpr Tank TANKS[WEAPON_GRADES] = {
    {46, 31, Turret::ROUND, 17, 1.2f, 1, false},  {54, 34, Turret::WELDED, 24, 1.4f, 1, false},
    {57, 36, Turret::ROUND, 27, 1.6f, 1, false},  {58, 37, Turret::FIXED, 30, 1.9f, 1, true},
    {62, 40, Turret::SQUARE, 32, 1.8f, 1, false}, {65, 41, Turret::WELDED, 35, 2, 1, true},
    {66, 42, Turret::ROUND, 35, 2.3f, 1, true},   {68, 43, Turret::WELDED, 33, 1.8f, 2, true},
    {70, 44, Turret::FIXED, 38, 3, 1, true},      {71, 45, Turret::SQUARE, 35, 2.2f, 2, true},
    {72, 46, Turret::WELDED, 36, 1.9f, 3, true},
};

/// Returns the height of its deck.
float tankHull(Kit& kit, const Tank& form, const Livery& livery) {
    const float end = form.length / 2, track = form.width * .21f, out = (form.width - track) / 2,
                high = form.length * .195f, deck = high * 1.33f;
    tracks(kit, {form.length, track, high}, out, livery.plain);
    kit.side({{1 - end, 5}, {2 - end, deck - 2}, {6 - end, deck}, {end * .48f, deck}, {end, deck * .6f}, {end - 3, 4}},
             0, 0, 0, form.width - 2 * track + 2, livery.coat, 1);
    for (const float sign : SIDES) {
        kit.box(-1, sign * out, high - .3f, form.length - 2, track + 1, 1.8f, livery.coat, .6f);
        kit.box(11 - end, sign * form.width * .13f, deck - .4f, 9, form.width * .2f, 1.2f, DARK, .4f);
        kit.box(7 - end, sign * out, high + 1, 9, track * .7f, 4, CANVAS, 1.4f);
        kit.box(end - 6, sign * out, high + 1.4f, 2.4f, 3, 2.4f, LAMP(0xe8d8a8));
        kit.box(end * .45f, sign * out, high - .2f, 4, track + 1.2f, 1.9f, livery.trim, .3f);
        if (form.skirts)
            for (int i = 0; i < 4; i++)
                kit.box((i - 1.5f) * form.length * .23f - 1, sign * (form.width / 2 + 1), high * .5f,
                        form.length * .22f, 1.5f, high * .62f, livery.coat, .5f);
    }
    return deck;
}

/// Built for a tank 40 units wide.
void turretHousing(Kit& kit, Turret turret, const Livery& livery) {
    switch (turret) {
        case Turret::ROUND:
            kit.pillar(0, 0, 0, 13, 5, livery.coat);
            kit.ball(0, 0, 5, 14, livery.coat, .52f, .92f);
            break;
        case Turret::WELDED:
            kit.prism(mirrored({{-17, 8}, {-12, 13}, {6, 12}, {14, 6}}), 0, 0, 0, 12, livery.coat, 1.5f, .8f);
            break;
        case Turret::SQUARE: kit.box(-1, 0, 0, 29, 25, 12, livery.coat, 2, .94f); break;
        case Turret::FIXED: kit.box(-1, 0, -2, 40, 33, 14, livery.coat, 1.2f, .62f); break;
    }
    kit.box(-16, 0, 3, 8, 16, 7, livery.plain, 1.2f);
    kit.pillar(-4, 4.5f, 10.5f, 4.4f, 3.4f, livery.plain, .88f);
    kit.pillar(-4, -5, 10.5f, 3.2f, 2, livery.trim);
    kit.bar({-11, -7, 10}, {-15, -8, 27}, .4f, DARK);
    for (const float sign : SIDES) {
        const auto cheek = kit.onWall(-2, sign * 12.6f, 5.5f, sign > 0 ? 180 : 0);
        kit.star(0, 0, -1.5f, 3.6f, livery.trim, 2.2f);
    }
}

enum class Launcher { RAILS, TUBES, BOXES, MISSILES };

struct MissileCar {
    float length;
    bool tracked;
    Launcher launcher;
    int across, layers;
};

constexpr MissileCar MISSILE_CARS[WEAPON_GRADES] = {
    {54, false, Launcher::RAILS, 4, 1},   {58, false, Launcher::RAILS, 5, 2},    {62, false, Launcher::TUBES, 3, 2},
    {60, true, Launcher::TUBES, 5, 3},    {66, false, Launcher::MISSILES, 2, 1}, {64, true, Launcher::BOXES, 2, 1},
    {66, true, Launcher::MISSILES, 3, 1}, {72, false, Launcher::BOXES, 2, 2},    {74, false, Launcher::MISSILES, 1, 1},
    {72, true, Launcher::TUBES, 4, 3},    {74, true, Launcher::MISSILES, 2, 2},
};

void missile(Kit& kit, float length, float radius, const Material& body, const Material& tip) {
    const float neck = length / 2 - radius * 2.4f;
    kit.bar({-length / 2, 0, 0}, {neck, 0, 0}, radius, body);
    kit.bar({neck, 0, 0}, {length / 2 + radius, 0, 0}, radius, tip, .08f);
    kit.bar({neck - 6, 0, 0}, {neck - 4, 0, 0}, radius * 1.05f, tip);
    for (int i = 0; i < 4; i++) {
        const auto fin = kit.at(-length / 2, 0, 0, 0, 0, 45 + i * 90);
        kit.side({{0, 0}, {0, radius * 2}, {radius, radius * 2}, {radius * 3, 0}}, 0, 0, 0, .8f, tip, .2f);
    }
}

/// One of the launcher's charges, in a square cell of that side.
void charge(Kit& kit, Launcher launcher, float length, float cell, const Livery& livery) {
    const float end = length / 2;
    switch (launcher) {
        case Launcher::RAILS:
            kit.box(0, 0, -cell * .5f, length, 1.2f, 1.4f, IRON, .2f);
            missile(kit, length * .8f, 1.5f, STEEL(0xb9c2c0), RED);
            break;
        case Launcher::MISSILES: missile(kit, length * 1.2f, std::min(cell * .34f, 6.f), WHITE, RED); break;
        case Launcher::TUBES:
            kit.bar({-end, 0, 0}, {end, 0, 0}, cell * .48f, livery.coat);
            kit.bar({end - 3, 0, 0}, {end + .4f, 0, 0}, cell * .51f, DARK);
            kit.bar({end, 0, 0}, {end + 4, 0, 0}, cell * .32f, RED, .3f);
            break;
        case Launcher::BOXES:
            kit.box(0, 0, -cell * .46f, length, cell * .92f, cell * .92f, livery.coat);
            kit.box(end - 6, 0, -cell * .48f, 3, cell * .96f, cell * .96f, livery.trim);
            for (const float sign : SIDES)
                for (const float z : SIDES) kit.ball(end, sign * cell * .22f, z * cell * .22f, cell * .17f, RED);
            break;
    }
}

/// Wheels or tracks, a bed and a cab.
void chassis(Kit& kit, float length, bool tracked, const Livery& livery) {
    const float end = length / 2;
    if (tracked)
        tracks(kit, {length - 2, 7, 10}, 11, livery.plain);
    else if (length < 64)
        wheels(kit, {8 - end, 20 - end, end - 11}, 11.5f, 5, livery.plain);
    else
        wheels(kit, {8 - end, 20 - end, end - 23, end - 11}, 11.5f, 5.4f, livery.plain);
    kit.box(0, 0, 5, length, 15, 4, DARK);
    kit.box(-10, 0, 9.5f, length - 20, 26, 2.5f, livery.coat);
    const auto cab = kit.at(end - 10, 0);
    kit.box(0, 0, 8, 19, 25, 8, livery.coat, 1.5f);
    kit.side({{-9, 0}, {-9, 8}, {3, 8}, {7, 0}}, -.5f, 0, 15.5f, 23, livery.coat, 1);
    kit.side({{-1, 0}, {-1, 5}, {3.9f, 5}, {6.5f, 0}}, 0, 0, 17, 19, PANE, .3f);
    kit.box(-3, 0, 17.5f, 8, 23.6f, 4.4f, PANE, .3f);
    kit.box(9.4f, 0, 9.5f, 1, 10, 4.5f, DARK, .2f);
    kit.box(10, 0, 6, 2, 26, 2.4f, IRON);
    kit.box(-3, 0, 12, 6, 25.6f, 2.4f, livery.trim, .2f);
    for (const float sign : SIDES) kit.box(9.4f, sign * 8.5f, 11, 1, 3.5f, 2.5f, LAMP);
}

}  // namespace

void tank(Kit& kit) {
    const Tank& form = TANKS[kit.pose.look];
    const Livery livery = liveryOf(kit.pose.look);
    const float deck = tankHull(kit, form, livery);
    const auto turret =
        kit.at(-1, 0, deck - .5f, form.turret == Turret::FIXED ? 0 : kit.pose.turret, 0, 0, form.width / 41);
    turretHousing(kit, form.turret, livery);
    kit.box(12.5f, 0, 2.5f, 6, form.guns * form.calibre * 3 + 4, 7.5f, livery.plain, 1.8f);
    for (int i = 0; i < form.guns; i++) {
        const auto gun = kit.at(12, (i - (form.guns - 1) / 2.f) * form.calibre * 3.2f, 6.2f, 0, 4);
        kit.bar({}, {form.gunLength, 0, 0}, form.calibre, livery.plain);
        kit.bar({}, {form.gunLength * .3f, 0, 0}, form.calibre * 1.45f, livery.coat);
        kit.bar({form.gunLength - 4, 0, 0}, {form.gunLength + 1, 0, 0}, form.calibre * 1.45f, DARK);
    }
}

void missileCar(Kit& kit) {
    const MissileCar& form = MISSILE_CARS[kit.pose.look];
    const Livery livery = liveryOf(kit.pose.look);
    chassis(kit, form.length, form.tracked, livery);
    kit.pillar(-13, 0, 11, 8, 7, livery.plain);
    const auto rack = kit.at(-11, 0, 21, kit.pose.turret, 22);
    const float length = form.length * .62f, cell = std::min(23.f / form.across, 18.f);
    kit.box(-2, 0, -2.5f, length * .7f, 20, 2.5f, livery.plain);
    for (int layer = 0; layer < form.layers; layer++)
        for (int i = 0; i < form.across; i++) {
            const auto slot = kit.at(0, (i - (form.across - 1) / 2.f) * cell, (layer + .45f) * cell);
            charge(kit, form.launcher, length, cell, livery);
        }
}

void lorry(Kit& kit) {
    chassis(kit, 60, false, liveryOf(0));
    kit.box(-10, 0, 12, 39, 26, 5, WOOD(0x6f6a3c));
    kit.box(-10, 0, 14, 38, 25, 16, CANVAS(0xa39a68), 4);
    for (int i = 0; i < 3; i++) kit.box(-22 + i * 12, 0, 14, 1.2f, 25.6f, 16.4f, CANVAS(0x7a7448), .5f);
}

void fuelLorry(Kit& kit) {
    chassis(kit, 60, false, {YELLOW, IRON, RED});
    kit.bar({-28, 0, 21}, {8, 0, 21}, 10, STEEL(0xd5d8d4));
    kit.bar({-13, 0, 21}, {-7, 0, 21}, 10.3f, RED);
    kit.pillar(-20, 0, 30, 3, 2.5f, IRON);
}

void jeep(Kit& kit) {
    const Material body = ARMY(0x66733c);
    wheels(kit, {-12, 13}, 9.5f, 4.8f, body);
    kit.box(0, 0, 4.5f, 40, 18, 6.5f, body, 1.2f);
    kit.box(12, 0, 10, 15, 15, 3, body, 1.2f);
    kit.box(-7, 0, 10.6f, 21, 14, .8f, DARK);
    kit.box(4, 0, 12, 1.4f, 17, 7.5f, body, .4f);
    kit.box(4, 0, 13.5f, 1.8f, 14, 4.6f, PANE, .2f);
    kit.star(12, 0, 12.8f, 4.4f, WHITE, .5f);
    kit.box(20, 0, 6.5f, 1, 8, 5, DARK, .2f);
    for (const float sign : SIDES) {
        kit.box(20, sign * 6, 9, 1, 2.6f, 2.6f, LAMP);
        kit.box(-7, sign * 4, 10, 2.5f, 6, 6, CANVAS, 1);
        kit.box(13, sign * 9.5f, 9.6f, 12, 5, 1.2f, body);
    }
    kit.box(-3.5f, 4, 10, 4.5f, 6.5f, 6.5f, body, 1.6f);
    kit.ball(-3, 4, 18.4f, 2.6f, WOOD(0xd9a577));
    kit.ball(-3.4f, 4, 19.6f, 3.3f, ARMY(0x4d5e33), .72f);
    kit.bar({-20, 0, 10}, {-23, 0, 10}, 4.4f, RUBBER);
}

}  // namespace ovri::art
