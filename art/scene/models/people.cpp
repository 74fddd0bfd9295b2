// The small people: soldiers that stand about buildings, and refugees. Limbs and guns are thicker than real: details
// under 2 pixels vanish.
#include "models/models.h"

namespace ovri::art {

namespace {

const Material SKIN{.colour = rgb(0xd9a577), .gloss = .1f, .wear = 0, .dirt = 0};
const Material LEATHER{.colour = rgb(0x5a3f28), .gloss = .15f};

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

void torso(Kit& kit, const Livery& livery) {
    kit.box(0, 0, 11, 4.8f, 7, 9, livery.plain, 1.8f, 1.2f);
    kit.box(0, 0, 11.8f, 5.5f, 7.7f, 1.4f, LEATHER, .6f);
    for (const float sign : SIDES) {
        kit.box(2.7f, sign * 2, 11.4f, 1.6f, 2.2f, 2.6f, CANVAS, .5f);
        kit.box(0, sign * 2, 13, 5.9f, 1, 7.3f, LEATHER, .4f);
    }
    kit.box(-4, 0, 13, 3.6f, 6.2f, 6.4f, CANVAS, 1.2f);
    kit.bar({-4, -3.6f, 20.4f}, {-4, 3.6f, 20.4f}, 1.3f, livery.coat);
}

}  // namespace

void soldier(Kit& kit) {
    const Livery livery = liveryOf(0);
    legs(kit, livery.coat, LEATHER(0x33281e));
    torso(kit, livery);
    face(kit);
    kit.ball(-.1f, 0, 24.8f, 3.6f, livery.plain, .74f);
    kit.pillar(0, 0, 24, 4.1f, .8f, livery.plain, .9f);
    const Vec3 grip{3.6f, -2.6f, 14.4f}, fore = grip + Vec3{4, 1.6f, .6f};
    limb(kit, {0, -4.4f, 18.6f}, {-.2f, -5.4f, 14.4f}, grip, 1.45f, livery.plain);
    limb(kit, {0, 4.4f, 18.6f}, {3.4f, 3.8f, 15.2f}, fore, 1.45f, livery.plain);
    for (const Vec3 hand : {grip, fore}) kit.ball(hand.x, hand.y, hand.z, 1.3f, SKIN);
    const auto held = kit.at(grip.x, grip.y, grip.z, 20, 10);
    kit.bar({-5, 0, 1}, {8, 0, 1}, 1, WOOD(0x7b4f2a));
    kit.bar({0, 0, 1}, {14, 0, 1}, .6f, DARK);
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
