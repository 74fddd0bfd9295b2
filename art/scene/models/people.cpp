// Soldiers in their grades, and refugees. Limbs and guns are thicker than real: details under 2 pixels vanish.
#include "models/models.h"

namespace ovri::art {

namespace {

const Material SKIN{.colour = rgb(0xd9a577), .gloss = .1f, .wear = 0, .dirt = 0};
const Material LEATHER{.colour = rgb(0x5a3f28), .gloss = .15f};

enum class Arm { RIFLE, CARBINE, MACHINE_GUN, SNIPER, ROCKET, FLAME, CANNON };
enum class Hat { HELMET, BERET, VISOR };

struct Soldier {
    Arm arm;
    Hat hat;
    bool armoured;
    float size;  // the upper grades fight alone and fill the place of three
};

constexpr Soldier SOLDIERS[WEAPON_GRADES] = {
    {Arm::RIFLE, Hat::HELMET, false, 1},       {Arm::CARBINE, Hat::BERET, false, 1},
    {Arm::MACHINE_GUN, Hat::HELMET, false, 1}, {Arm::SNIPER, Hat::BERET, false, 1},
    {Arm::ROCKET, Hat::HELMET, false, 1},      {Arm::FLAME, Hat::VISOR, false, 1},
    {Arm::CANNON, Hat::HELMET, true, 1.45f},   {Arm::ROCKET, Hat::VISOR, true, 1.45f},
    {Arm::FLAME, Hat::VISOR, true, 1.55f},     {Arm::MACHINE_GUN, Hat::VISOR, true, 1.55f},
    {Arm::CANNON, Hat::VISOR, true, 1.6f},
};

void limb(Kit& kit, Vec3 root, Vec3 joint, Vec3 end, float radius, const Material& material) {
    kit.ball(root.x, root.y, root.z, radius * 1.1f, material);
    kit.bar(root, joint, radius * 1.08f, material, .9f);
    kit.ball(joint.x, joint.y, joint.z, radius, material);
    kit.bar(joint, end, radius, material, .82f);
}

void legs(Kit& kit, const Material& cloth, const Material& boots) {
    for (const float sign : SIDES) {
        const float phase = kit.pose.moment * 2 * PI + sign * PI / 2;
        const float stride = kit.pose.walking ? std::sin(phase) * 4.4f : -sign * 1.6f,
                    lift = kit.pose.walking ? std::max(std::cos(phase), 0.f) * 2.2f : 0;
        const float y = sign * (kit.pose.walking ? 2 : 2.8f);
        limb(kit, {0, sign * 1.9f, 12}, {stride * .55f + .6f + lift, y, 7 + lift * .5f}, {stride, y, 2 + lift}, 1.85f,
             cloth);
        kit.pillar(stride, y, 1 + lift, 1.8f, 3.2f, boots);
        kit.box(stride + .9f, y, lift, 5.2f, 3.1f, 2.2f, boots, 1);
    }
}

void face(Kit& kit) {
    kit.bar({0, 0, 19}, {.2f, 0, 22}, 1.4f, SKIN);
    kit.ball(.4f, 0, 23, 2.9f, SKIN, 1.05f, .92f);
    kit.ball(3.2f, 0, 22.6f, .6f, SKIN);
    for (const float sign : SIDES) kit.ball(2.9f, sign * 1.1f, 23.3f, .38f, DARK);
}

void headgear(Kit& kit, Hat hat, const Livery& livery) {
    if (hat == Hat::BERET) {
        kit.ball(-.4f, 0, 23.8f, 2.9f, LEATHER, .8f);
        const auto tilted = kit.at(0, -.4f, 25.3f, 0, 0, 14);
        kit.ball(0, 0, 0, 3.7f, CANVAS(0x9c2c26), .42f);
        return;
    }
    kit.ball(-.1f, 0, 24.8f, 3.6f, livery.plain, .74f);
    kit.pillar(0, 0, 24, 4.1f, .8f, livery.plain, .9f);
    if (hat == Hat::VISOR) {
        kit.box(1.9f, 0, 22.7f, 3.4f, 5, 1.4f, LAMP(0xff9a3c), .6f);
        kit.box(1.6f, 0, 20.4f, 4, 4.4f, 2.4f, IRON, 1);
        kit.ball(-.6f, 0, 23, 3.2f, livery.plain);
    }
}

/// Along x, with its grip at the origin.
void weapon(Kit& kit, Arm arm) {
    const auto tube = [&](float from, float to, float radius, const Material& material) {
        kit.bar({from, 0, 1}, {to, 0, 1}, radius, material);
    };
    switch (arm) {
        case Arm::RIFLE:
            tube(-5, 8, 1, WOOD(0x7b4f2a));
            tube(0, 14, .6f, DARK);
            break;
        case Arm::CARBINE:
            tube(-4, 6, 1.1f, IRON);
            tube(0, 10, .6f, DARK);
            kit.box(3, 0, -3.5f, 1.4f, 1, 4, DARK, .3f);
            break;
        case Arm::MACHINE_GUN:
            tube(-5, 10, 1.3f, IRON);
            tube(0, 15, .7f, DARK);
            kit.bar({3, -1.4f, -1.4f}, {3, 1.4f, -1.4f}, 2.2f, GOLD);
            break;
        case Arm::SNIPER:
            tube(-5, 7, 1, CANVAS);
            tube(0, 18, .55f, DARK);
            kit.bar({0, 0, 2.8f}, {5, 0, 2.8f}, .8f, DARK, 1.3f);
            break;
        case Arm::ROCKET:
            tube(-9, 10, 1.7f, ARMY);
            tube(9, 12, 2.3f, DARK);
            kit.bar({12, 0, 1}, {17, 0, 1}, 2.1f, RED, .15f);
            break;
        case Arm::FLAME:
            tube(-3, 10, .9f, IRON);
            tube(8, 12, 1.5f, RED);
            kit.ball(13.4f, 0, 1.2f, 1.3f, LAMP(0xff8a2a));
            break;
        case Arm::CANNON:
            tube(-4, 5, 2.3f, IRON);
            tube(13, 14, 2, GOLD);
            for (int i = 0; i < 4; i++) {
                const auto turned = kit.at(0, 0, 1, 0, 0, i * 90);
                kit.bar({5, 1.1f, 0}, {16, 1.1f, 0}, .65f, DARK);
            }
            break;
    }
}

void torso(Kit& kit, const Soldier& form, const Livery& livery) {
    kit.box(0, 0, 11, 4.8f, 7, 9, livery.plain, 1.8f, 1.2f);
    kit.box(0, 0, 11.8f, 5.5f, 7.7f, 1.4f, LEATHER, .6f);
    for (const float sign : SIDES) {
        kit.box(2.7f, sign * 2, 11.4f, 1.6f, 2.2f, 2.6f, CANVAS, .5f);
        kit.box(0, sign * 2, 13, 5.9f, 1, 7.3f, LEATHER, .4f);
        if (form.arm == Arm::FLAME) {
            kit.pillar(-4.4f, sign * 2, 11.5f, 2, 8.5f, RED);
            kit.ball(-4.4f, sign * 2, 20, 2, RED);
        }
        if (form.armoured) kit.ball(0, sign * 5, 19.4f, 2.9f, livery.trim, .72f);
    }
    if (form.armoured) {
        kit.box(.8f, 0, 14, 6, 7.6f, 6, livery.coat, 1.4f);
        const auto chest = kit.onWall(3.8f, 0, 17.4f, 90);
        kit.star(0, 0, 0, 2, livery.trim, .5f);
    }
    if (form.arm != Arm::FLAME) {
        kit.box(-4, 0, 13, 3.6f, 6.2f, 6.4f, CANVAS, 1.2f);
        kit.bar({-4, -3.6f, 20.4f}, {-4, 3.6f, 20.4f}, 1.3f, livery.coat);
    }
}

}  // namespace

/// Standing, he raises his weapon and looks about once in the course of the moment.
void soldier(Kit& kit) {
    const Soldier& form = SOLDIERS[kit.pose.look];
    const Livery livery = liveryOf(kit.pose.look);
    const float alert = kit.pose.walking ? 0 : std::pow(std::sin(kit.pose.moment * PI), 2.f);
    const auto sized = kit.at(0, 0, 0, 0, 0, 0, form.size);
    legs(kit, livery.coat, form.armoured ? IRON : LEATHER(0x33281e));
    const auto waist = kit.at(0, 0, 0, alert * 24);
    torso(kit, form, livery);
    face(kit);
    headgear(kit, form.hat, livery);
    const bool shouldered = form.arm == Arm::ROCKET;
    const Vec3 grip{3.6f, shouldered ? -4.8f : -2.6f, shouldered ? 20 : 14.4f + alert * 3},
        fore = grip + Vec3{4, shouldered ? 0 : 1.6f, shouldered ? -1 : .6f};
    limb(kit, {0, -4.4f, 18.6f}, {-.2f, -5.4f, 14.4f}, grip, 1.45f, livery.plain);
    limb(kit, {0, 4.4f, 18.6f}, {3.4f, 3.8f, 15.2f}, fore, 1.45f, livery.plain);
    for (const Vec3 hand : {grip, fore}) kit.ball(hand.x, hand.y, hand.z, 1.3f, SKIN);
    const auto held = kit.at(grip.x, grip.y, grip.z, shouldered ? 0 : 20, 10 - alert * 6);
    weapon(kit, form.arm);
}

/// As the grade is shown in lists: three men, or one of the large ones.
void squad(Kit& kit) {
    if (SOLDIERS[kit.pose.look].size > 1) return soldier(kit);
    for (const Vec3 position : {Vec3{5, 3, 0}, Vec3{-11, 7, 0}, Vec3{6, -12, 0}})
        kit.place(soldier, position, {.look = kit.pose.look});
}

/// Walks with his bundle, or stands and waves. Look 1 is rescued and jumps for joy.
void refugee(Kit& kit) {
    const bool rescued = kit.pose.look == 1;
    const Material shirt = CANVAS(0xe6dcc4), straw = CANVAS(0xd8b45e);
    const float swing = std::sin(kit.pose.moment * 2 * PI);
    const auto jumping = kit.at(0, 0, rescued ? std::fabs(swing) * 4 : 0);
    legs(kit, CANVAS(0x41608a), LEATHER);
    kit.box(0, 0, 11, 4.8f, 7, 9, shirt, 1.8f, 1.15f);
    kit.box(-.4f, 0, 12.5f, 5.2f, 7.9f, 7.2f, CANVAS(0xb5482f), 1.4f);
    face(kit);
    kit.pillar(0, 0, 24.6f, 5.2f, .7f, straw);
    kit.ball(0, 0, 25, 2.9f, straw, .8f);
    kit.ball(-5, 0, 17, 3.8f, CANVAS(0x4f8a78));
    for (const float sign : SIDES) {
        const bool raised = rescued || (!kit.pose.walking && sign > 0);
        const Vec3 hand = raised ? Vec3{1, sign * (8 + swing * 2), 27}
                                 : Vec3{kit.pose.walking ? -sign * swing * 4 : 1, sign * 5, 11.5f};
        limb(kit, {0, sign * 4.2f, 18.6f}, {hand.x * .3f, sign * (raised ? 7.4f : 5.2f), raised ? 22.f : 15.f}, hand,
             1.35f, shirt);
        kit.ball(hand.x, hand.y, hand.z, 1.3f, SKIN);
    }
}

}  // namespace ovri::art
