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

void tracks(Kit& kit, Vec3 size, float y, int rollers, const Material& hub) {
    const float end = size.x / 2, top = size.z, radius = std::min(top * .45f, (size.x - 16) / (rollers - 1) * .49f);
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
            const auto roller = kit.at(7 - end + i * (size.x - 16) / (rollers - 1), sign * (y + size.y / 2),
                                       radius + .6f, 0, 0, -sign * 90);
            kit.pillar(0, 0, -.6f, radius, 1.6f, hub, .75f);
            kit.pillar(0, 0, .8f, top * .12f, .8f, IRON);
        }
    }
}

enum class Turret { ROUND, WELDED, SQUARE, DRUM };
enum class Hull { LOW, BOXY, SLOPED };
enum class Extra { NONE, SKIRTS, SCREENS, FUEL, ROOF_GUN };

struct Tank {
    float length, width;
    Hull hull;
    float storey;  // height of the hull above the tracks
    int rollers;
    Turret turret;
    float turretAt, turretSize, gunLength, calibre;
    bool muzzleBrake;
    Extra extra;

    float trackHeight() const { return length * .185f; }
    float deck() const { return trackHeight() + storey; }
    float turretScale() const { return turretSize * width / 41; }
};

constexpr float GUN_HEIGHT = 6.2f, GUN_RISE = 4;  // in the turret

constexpr Tank TANKS[WEAPON_GRADES] = {
    {44, 30, Hull::BOXY, 8, 4, Turret::DRUM, 0, .8f, 17, 1.1f, false, Extra::ROOF_GUN},
    {54, 34, Hull::LOW, 4, 6, Turret::WELDED, 0, .9f, 22, 1.3f, false, Extra::NONE},
    {60, 35, Hull::LOW, 3, 5, Turret::SQUARE, 2, 1, 27, 1.5f, false, Extra::NONE},
    {58, 36, Hull::BOXY, 5, 8, Turret::WELDED, 0, .9f, 35, 1.5f, true, Extra::SCREENS},
    {58, 36, Hull::SLOPED, 11, 6, Turret::ROUND, 0, .95f, 25, 1.7f, false, Extra::ROOF_GUN},
    {62, 39, Hull::SLOPED, 6, 5, Turret::WELDED, 6, .85f, 32, 1.7f, false, Extra::FUEL},
    {68, 42, Hull::SLOPED, 8, 8, Turret::WELDED, -3, .9f, 46, 1.5f, true, Extra::SKIRTS},
    {66, 45, Hull::BOXY, 7, 7, Turret::DRUM, 0, 1, 38, 1.9f, true, Extra::NONE},
    {68, 44, Hull::LOW, 4, 6, Turret::ROUND, 4, 1.1f, 34, 1.9f, true, Extra::ROOF_GUN},
    {70, 42, Hull::SLOPED, 5, 6, Turret::ROUND, 9, 1.05f, 38, 2.2f, true, Extra::FUEL},
    {74, 47, Hull::SLOPED, 9, 9, Turret::WELDED, -2, 1.12f, 41, 1.9f, true, Extra::SKIRTS},
};

/// Returns the height of its deck.
float tankHull(Kit& kit, const Tank& form, const Livery& livery) {
    const float end = form.length / 2, track = form.width * .21f, out = (form.width - track) / 2,
                high = form.trackHeight(), deck = form.deck();
    tracks(kit, {form.length, track, high}, out, form.rollers, livery.plain);
    kit.side({{1 - end, 5}, {2 - end, high + 1}, {end - 6, high + 1}, {end, high * .7f}, {end - 3, 4}}, 0, 0, 0,
             form.width - 2 * track + 2, livery.coat, 1);
    if (form.hull == Hull::SLOPED)
        kit.box(-1, 0, high, form.length - 2, form.width, form.storey, livery.coat, .8f, .72f);
    else
        kit.box(-5, 0, high, form.length - 15, form.width * (form.hull == Hull::BOXY ? .94f : .62f), form.storey,
                livery.coat);
    const float bow = form.hull == Hull::SLOPED ? end * .82f : end - 12.5f, visor = high + form.storey * .6f;
    kit.box(bow, 5, visor - .8f, 1.6f, 6, 1.6f, DARK);
    kit.bar({bow - 2, -5, visor}, {bow + 5, -5, visor}, .8f, DARK);
    for (const float sign : SIDES) {
        kit.box(-1, sign * out, high - .3f, form.length - 2, track + 1, 1.4f, livery.coat, .6f);
        kit.box(end * -.6f, sign * form.width * .13f, deck - .4f, 8, form.width * .2f, 1.2f, DARK, .4f);
        kit.box(end - 4, sign * out, high + 1, 2.4f, 3, 2.4f, LAMP(0xe8d8a8));
        if (form.hull == Hull::LOW) kit.box(12 - end, sign * out, high + 1, 14, track * .7f, 4, CANVAS, 1.4f);
        if (form.extra == Extra::FUEL)
            for (const float x : {3, 16})
                kit.bar({x - end, sign * out, deck + 1}, {x + 11 - end, sign * out, deck + 1}, 3.4f, livery.plain);
        if (form.extra == Extra::SKIRTS || form.extra == Extra::SCREENS)
            for (int i = 0; i < 5; i++)
                kit.box((i - 2) * form.length * .17f - 1, sign * (form.width / 2 + 1.5f), high * .66f,
                        form.length * .163f, 1, high * (form.extra == Extra::SCREENS ? 1 : .42f), livery.coat, .3f);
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
        case Turret::DRUM: kit.pillar(0, 0, 0, 13.2f, 11.5f, livery.coat); break;
    }
    kit.box(-16, 0, 3, 8, 16, 7, livery.plain, 1.2f);
    kit.pillar(-4, 4.5f, 10.5f, 4.4f, 3.4f, livery.plain, .88f);
    kit.pillar(-4, -5, 10.5f, 3.2f, 2, livery.trim);
    kit.bar({-11, -7, 10}, {-15, -8, 27}, .4f, DARK);
    enemyFlag(kit, {-13, -7.5f, 10}, 18);
    for (const float sign : SIDES) {
        const auto cheek = kit.onWall(-2, sign * 12.6f, 5.5f, sign > 0 ? 180 : 0);
        kit.star(0, 0, -1.5f, 3.6f, livery.trim, 2.2f);
    }
}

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

/// A block of launchers along x: `one` is called in the middle of each square cell.
void rack(Kit& kit, int across, int layers, float cell, const auto& one) {
    for (int layer = 0; layer < layers; layer++)
        for (int i = 0; i < across; i++) {
            const auto slot = kit.at(0, (i - (across - 1) / 2.f) * cell, (layer + .5f) * cell);
            one();
        }
}

void tubes(Kit& kit, int across, int layers, float length, float cell, const Livery& livery) {
    rack(kit, across, layers, cell, [&] {
        kit.bar({-length / 2, 0, 0}, {length / 2, 0, 0}, cell * .48f, livery.plain);
        kit.bar({0, 0, 0}, {length / 2 + .2f, 0, 0}, cell * .35f, DARK);
    });
    for (const float sign : SIDES)
        kit.box(sign * length * .3f, 0, -.3f, 1.6f, across * cell + .6f, layers * cell + .6f, IRON);
}

void rails(Kit& kit, int across, int layers, float length) {
    rack(kit, across, layers, 4, [&] {
        kit.box(0, 0, -2.4f, length, 1.2f, 1.6f, IRON, .2f);
        missile(kit, length * .6f, 1.3f, STEEL(0xb9c2c0), RED);
    });
    for (const float sign : SIDES) kit.box(sign * length * .25f, 0, -1.5f, 2, across * 4, 1.6f, IRON);
}

/// A rocket with a swollen head in an open frame, 8 units square.
void cratedRocket(Kit& kit, const Material& frame) {
    kit.bar({-9, 0, 0}, {4, 0, 0}, 1.8f, IRON);
    kit.ball(6, 0, 0, 6.5f, RED(0x9c3a2c), .5f, .5f);
    for (const float sign : SIDES) {
        for (const float z : {-3.8f, 2.8f}) kit.box(0, sign * 3.3f, z, 19, 1, 1, frame);
        for (const float x : {-9, 0, 9}) kit.box(x, sign * 3.4f, -3.8f, 1.2f, 1, 7.6f, frame);
    }
}

void halfTrack(Kit& kit, const Livery& livery) {
    wheels(kit, {21}, 10.5f, 5, livery.plain);
    {
        const auto rear = kit.at(-8, 0);
        tracks(kit, {42, 6, 9}, 10, 5, livery.plain);
    }
    kit.prism(mirrored({{-30, 9}, {-24, 13}, {8, 13}, {30, 7}}), 0, 0, 7, 8, livery.coat, .8f, .95f);
    kit.box(-9, 0, 14, 41, 25, 8, livery.coat, .8f, .78f);
    enemyFlag(kit, {11, -10, 20}, 20);
    for (const float sign : SIDES) {
        kit.box(9, sign * 4.5f, 18, 1.6f, 6, 1.6f, DARK);
        kit.box(21, sign * 10.5f, 10.4f, 13, 6, 1, livery.plain);
        kit.ball(27, sign * 10, 13, 1.5f, LAMP);
    }
}

/// Wheels, a bed, a cab and a bonnet.
void chassis(Kit& kit, float length, const Livery& livery) {
    const float end = length / 2;
    wheels(kit, {8 - end, end - 8}, 11.5f, 5, livery.plain);
    if (length > 56) wheels(kit, {19 - end}, 11.5f, 5, livery.plain);
    if (length > 70) wheels(kit, {30 - end}, 11.5f, 5, livery.plain);
    kit.box(0, 0, 5, length, 15, 4, DARK);
    kit.box(-13, 0, 9.5f, length - 26, 26, 2.5f, livery.coat);
    const auto cab = kit.at(end - 19, 0);
    enemyFlag(kit, {-7, -10, 10}, 30);
    kit.box(0, 0, 8, 13, 22, 16, livery.coat, 2);
    kit.box(0, 0, 17.5f, 8, 22.4f, 4.4f, PANE, .3f);
    kit.box(0, 0, 12, 6, 22.4f, 2.4f, livery.trim, .2f);
    kit.box(11, 0, 8, 15, 14, 9, livery.coat, 2);
    kit.box(20, 0, 6, 2, 26, 2.4f, IRON);
    for (int i = -2; i <= 2; i++) kit.box(18.4f, i * 2, 9.5f, .8f, 1.1f, 6, DARK);
    for (const float sign : SIDES) {
        kit.box(6.2f, sign * 4.6f, 17.6f, 1, 8.2f, 4.4f, PANE, .3f);
        kit.side({{4, 6}, {6, 12}, {17, 12}, {18, 9.5f}, {16, 10.5f}, {7, 10.5f}}, 0, sign * 10.5f, 0, 7, livery.plain,
                 .4f);
        kit.ball(16.5f, sign * 9, 13.4f, 1.6f, LAMP);
    }
}

void armedTank(Kit& kit, const Tank& form, const Livery& livery) {
    const float deck = tankHull(kit, form, livery);
    const auto turret = kit.at(form.turretAt, 0, deck - .5f, kit.pose.turret, 0, 0, form.turretScale());
    turretHousing(kit, form.turret, livery);
    kit.box(12.5f, 0, 2.5f, 6, form.calibre * 5 + 4, 7.5f, livery.plain, 1.8f);
    if (form.extra == Extra::ROOF_GUN) {
        kit.pillar(-4, 4.5f, 13, .8f, 5, DARK);
        kit.box(-4, 4.5f, 17, 7, 2, 2.4f, DARK);
        kit.bar({-4, 4.5f, 18}, {11, 4.5f, 20}, .6f, DARK);
    }
    const auto gun = kit.at(12, 0, GUN_HEIGHT, 0, GUN_RISE);
    kit.bar({}, {form.gunLength, 0, 0}, form.calibre, livery.plain);
    kit.bar({}, {form.gunLength * .3f, 0, 0}, form.calibre * 1.45f, livery.coat);
    kit.bar({form.gunLength - 4, 0, 0}, {form.gunLength + .3f, 0, 0}, form.calibre * (form.muzzleBrake ? 1.55f : .7f),
            DARK);
}

/// The pitch of a launcher that travels at `pitch`.
float elevated(const Kit& kit, float pitch) {
    return pitch + kit.pose.moment * std::min(22.f, 86 - pitch);
}

/// While it lives, things are described on a turntable at `x`, raised by `pitch`.
Kit::Place mount(Kit& kit, float x, float z, float pitch, const Livery& livery) {
    kit.pillar(x, 0, 11, 7, z - 11, livery.plain, .6f);
    return kit.at(x, 0, z, kit.pose.turret, elevated(kit, pitch));
}

void lightRails(Kit& kit, const Livery& livery) {
    chassis(kit, 52, livery);
    const auto raised = mount(kit, -14, 21, 28, livery);
    rails(kit, 5, 2, 24);
}

void sideFrames(Kit& kit, const Livery& livery) {
    halfTrack(kit, livery);
    kit.box(-10, 0, 21.6f, 26, 15, .6f, DARK);
    for (const float sign : SIDES)
        for (const float x : {-23, -10, 3}) {
            const auto hung = kit.at(x, sign * 16.5f, 18, 0, elevated(kit, 42));
            cratedRocket(kit, WOOD(0xb8945c));
        }
}

void longRails(Kit& kit, const Livery& livery) {
    chassis(kit, 62, livery);
    for (const float sign : SIDES) kit.bar({0, sign * 10, 11}, {4, sign * 10, 29 + kit.pose.moment * 7}, .9f, IRON);
    const auto raised = mount(kit, -10, 25, 20, livery);
    rails(kit, 7, 1, 54);
}

void tenTubes(Kit& kit, const Livery& livery) {
    halfTrack(kit, livery);
    const auto raised = mount(kit, -14, 26, 26, livery);
    tubes(kit, 5, 2, 22, 4.8f, livery);
}

void organPipes(Kit& kit, const Livery& livery) {
    armedTank(kit, TANKS[4], livery);
    for (const float sign : SIDES) kit.bar({0, sign * 10, 25}, {0, sign * 12, 39}, 1.2f, IRON);
    const auto raised = kit.at(0, 0, 38, 0, elevated(kit, 14));
    tubes(kit, 11, 3, 38, 2.8f, livery);
}

void heavyFrames(Kit& kit, const Livery& livery) {
    chassis(kit, 64, livery);
    const auto raised = mount(kit, -15, 20, 26, livery);
    const auto enlarged = kit.at(0, 0, 0, 0, 0, 0, 1.25f);
    rack(kit, 4, 2, 7, [&] { cratedRocket(kit, livery.plain); });
}

void siegeMortar(Kit& kit, const Livery& livery) {
    const float deck = tankHull(kit, TANKS[7], livery);
    kit.box(5, 0, deck - 3, 42, 42, 18, livery.coat, 1, .66f);
    kit.pillar(2, 5, deck + 15, 5, 1.4f, livery.trim);
    kit.bar({-16, 14, deck}, {-16, 14, deck + 22}, .9f, IRON);
    kit.bar({-16, 14, deck + 22}, {-30, 14, deck + 26}, .9f, IRON);
    enemyFlag(kit, {-8, -12, deck + 10}, 24);
    const auto barrel = kit.at(19, 0, deck + 6, 0, elevated(kit, 20));
    kit.ball(0, 0, 0, 8.5f, livery.plain);
    kit.bar({}, {17, 0, 0}, 5.8f, livery.plain);
    kit.bar({}, {17.2f, 0, 0}, 4.4f, DARK);
}

void stagedRocket(Kit& kit, const Livery& livery) {
    chassis(kit, 72, livery);
    const auto raised = mount(kit, -16, 23, 24, livery);
    kit.box(6, 0, -2, 50, 4, 2.4f, IRON);
    for (int stage = 0; stage < 4; stage++) {
        const auto next = kit.at(stage * 16 - 9, 0, 4.5f);
        missile(kit, 24, 3.2f - stage * .5f, WHITE, livery.plain);
    }
}

void uprightRocket(Kit& kit, const Livery& livery) {
    chassis(kit, 68, livery);
    kit.bar({2, 0, 11}, {-15, 0, 30}, 1.4f, IRON);
    const auto raised = mount(kit, -21, 15, 76, livery);
    if (kit.pose.spent) return kit.box(18, 0, -1.5f, 36, 4, 3, IRON);
    const auto middle = kit.at(22, 0);
    missile(kit, 42, 4.2f, WHITE, livery.trim);
    for (int i = 0; i < 4; i++) {
        const auto wing = kit.at(0, 0, 0, 0, 0, 45 + i * 90);
        kit.side({{-6, 0}, {-5, 10}, {-1, 10}, {7, 0}}, 0, 0, 0, .8f, livery.plain, .2f);
    }
}

void flyingBomb(Kit& kit, const Livery& livery) {
    const Material skin = STEEL(0xa8b4ac);
    chassis(kit, 72, livery);
    const auto raised = mount(kit, -10, 24, 15, livery);
    kit.box(4, 0, -2, 60, 5, 3, IRON);
    if (kit.pose.spent) return;
    kit.ball(0, 0, 5.5f, 27, skin, .17f, .17f);
    kit.bar({19, 0, 5.5f}, {29, 0, 5.5f}, 3.3f, livery.trim, .1f);
    kit.box(3, 0, 5, 10, 50, 1.2f, skin);
    kit.box(-22, 0, 5.5f, 6, 19, 1, skin);
    for (const float x : {-22, -9}) kit.box(x, 0, 6, 5, 1, 8, skin);
    kit.bar({-5, 0, 14}, {-32, 0, 14}, 2.9f, IRON, .6f);
    for (const float sign : SIDES) kit.box(3, sign * 20, 4.9f, 10.2f, 4, 1.4f, livery.trim);
}

void greatRocket(Kit& kit, const Livery& livery) {
    chassis(kit, 76, livery);
    const auto raised = mount(kit, -14, 23, 27, livery);
    kit.box(4, 0, -2, 44, 8, 3, livery.plain);
    if (kit.pose.spent) return;
    kit.ball(12, 0, 7, 37, WHITE, .19f, .19f);
    kit.bar({38, 0, 7}, {54, 0, 7}, 5, DARK, .04f);
    for (const float x : {2, 17}) kit.bar({x, 0, 7}, {x + 5, 0, 7}, 7.1f, x < 10 ? DARK : livery.trim);
    for (int i = 0; i < 4; i++) {
        const auto fin = kit.at(-25, 0, 7, 0, 0, 45 + i * 90);
        kit.side({{0, 0}, {-2, 12}, {7, 12}, {22, 4}}, 0, 0, 0, 1, i % 2 ? DARK : WHITE, .2f);
    }
}

}  // namespace

void tank(Kit& kit) {
    armedTank(kit, TANKS[kit.pose.look], liveryOf(kit.pose));
}

Vec3 gunPivotOf(int grade) {
    const Tank& form = TANKS[grade];
    return {form.turretAt, 0,
            form.deck() + (GUN_HEIGHT + form.gunLength * std::sin(GUN_RISE * DEGREE)) * form.turretScale()};
}

void missileCar(Kit& kit) {
    constexpr void (*GRADES[WEAPON_GRADES])(Kit&, const Livery&) = {
        lightRails,  sideFrames,   longRails,     tenTubes,   organPipes, heavyFrames,
        siegeMortar, stagedRocket, uprightRocket, flyingBomb, greatRocket};
    GRADES[kit.pose.look](kit, liveryOf(kit.pose));
}

void lorry(Kit& kit) {
    chassis(kit, 60, liveryOf(0));
    kit.box(-13, 0, 12, 34, 26, 5, WOOD(0x6f6a3c));
    kit.box(-13, 0, 14, 33, 25, 16, CANVAS(0xa39a68), 4);
    for (int i = 0; i < 3; i++) kit.box(-23 + i * 10, 0, 14, 1.2f, 25.6f, 16.4f, CANVAS(0x7a7448), .5f);
}

void fuelLorry(Kit& kit) {
    chassis(kit, 60, {YELLOW, IRON, RED});
    kit.bar({-28, 0, 21}, {3, 0, 21}, 10, STEEL(0xd5d8d4));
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
