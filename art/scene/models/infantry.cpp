// The eleven grades of infantry: jointed figures, measured in centimetres. A stance says where hips, feet and weapon
// are; knees and elbows follow. The chest is turned to +y, the side from which the portraits see it.
#include "models/models.h"

namespace ovri::art {

namespace {

const Material SKIN{.colour = rgb(0xb48a6c), .gloss = .12f, .wear = 0, .dirt = 0};
const Material HAIR{.colour = rgb(0x35261b), .gloss = 0, .wear = 0, .dirt = 0};
const Material LEATHER{.colour = rgb(0x3c2e24), .gloss = .1f, .wear = .3f};
const Material WEBBING{.colour = rgb(0x94865a), .gloss = 0, .wear = .3f};
const Material STOCK{.colour = rgb(0x6e4222), .gloss = .25f, .wear = .3f};
const Material BLUED{.colour = rgb(0x2c3034), .gloss = .4f, .wear = .5f};

// A height of 180 becomes 29.7 on the map and 81 in a portrait.
constexpr float MAP_SCALE = .165f, PORTRAIT_SCALE = .45f;

enum class Arm { BAYONET, SUBMACHINE, BELT_FED, GRENADE, SCOPED, ROCKET, CARBINE, FLAME, AUTOMATIC, TOP_FED, DRUM };
enum class Hat { DISH, SIDE_CAP, POT, FLARED, FIELD_CAP, GOGGLED, NETTED, BERET, FUR };
enum class Load { BLANKET, SATCHEL, BELTS, RUCKSACK, ROCKETS, PARACHUTE, TANKS, RADIO, ROPE, BANNER };

// An ankle at z = 10 puts the sole on the ground, since leg() draws the sole 10 below it. A higher
// ankle means a raised heel, and leg() tips the foot to match.
struct Legs {
    Vec3 hips, front, rear;  // the last two are ankles
};
constexpr Legs BRACED{{0, 0, 90}, {30, -14, 10}, {-32, 18, 10}}, LUNGING{{4, 0, 79}, {46, -12, 10}, {-50, 14, 14}},
    RUNNING{{0, 0, 87}, {38, -9, 10}, {-56, 10, 42}}, KNEELING{{-6, 0, 50}, {38, -14, 10}, {-36, 20, 18}};

struct Stance {
    Legs legs;
    float lean;        // of the trunk, forwards
    // Added to the hips as it stands, without the lean or twist of the trunk. Changing the lean
    // alone therefore leaves the weapon in place and bends the arms differently.
    Vec3 grip;         // from the hips
    float turn, rise;  // of the weapon
};

struct Trooper {
    Arm arm;
    Hat hat;
    Load load;
    uint32_t tunic, blotches, trousers, helmet;  // no blotches: plain cloth
    Stance stance;
    // Anything above 1 also makes fightsAlone() true, so this number decides both how large a man
    // is drawn and whether squad() shows one or three.
    float size = 1;  // on the map the upper grades fight alone and fill the place of three
};

// The index is the grade, which arrives as pose.look. A missing last row would still compile, but
// give a black figure with its hips and ankles at zero.
constexpr Trooper TROOPERS[WEAPON_GRADES] = {
    {Arm::BAYONET, Hat::DISH, Load::BLANKET, 0x5c5e42, 0, 0x56533e, 0x4b5433, {LUNGING, 16, {22, 17, 13}, -10, 14}},
    {Arm::SUBMACHINE,
     Hat::SIDE_CAP,
     Load::SATCHEL,
     0x7c6e44,
     0,
     0x4c5433,
     0x625c38,
     {RUNNING, 20, {31, 13, 24}, -8, 4}},
    {Arm::BELT_FED, Hat::POT, Load::BELTS, 0x44523e, 0, 0x46503a, 0x3a4a30, {BRACED, -3, {12, 21, 12}, -14, 5}},
    {Arm::GRENADE, Hat::FLARED, Load::SATCHEL, 0x988868, 0, 0x70664e, 0x8c7a50, {LUNGING, -9, {-42, 26, 76}, 0, 115}},
    {Arm::SCOPED, Hat::FIELD_CAP, Load::RUCKSACK, 0x69747c, 0, 0x4c555c, 0x58636a, {KNEELING, 12, {31, 10, 49}, -5, 3}},
    {Arm::ROCKET, Hat::POT, Load::ROCKETS, 0x857848, 0x55603a, 0x625c3c, 0x55603a, {KNEELING, 4, {20, 18, 40}, 0, 2}},
    {Arm::CARBINE,
     Hat::GOGGLED,
     Load::PARACHUTE,
     0xb8bcb4,
     0x858f8c,
     0x9aa09a,
     0x8e9690,
     {RUNNING, 12, {27, 17, 26}, -20, 36},
     1.45f},
    {Arm::FLAME,
     Hat::POT,
     Load::TANKS,
     0x405a72,
     0x5c768a,
     0x384c60,
     0x3a4e60,
     {LUNGING, 10, {18, 19, 12}, -10, 10},
     1.45f},
    {Arm::AUTOMATIC,
     Hat::NETTED,
     Load::RADIO,
     0x6c4434,
     0x483a30,
     0x54442f,
     0x4a4a30,
     {BRACED, 9, {29, 10, 48}, -5, 2},
     1.55f},
    {Arm::TOP_FED,
     Hat::BERET,
     Load::ROPE,
     0x454c54,
     0x626b72,
     0x3c4148,
     0x2c5a3a,
     {LUNGING, 20, {30, 16, 21}, -10, -3},
     1.55f},
    {Arm::DRUM, Hat::FUR, Load::BANNER, 0x3e4046, 0, 0x32363e, 0x77736c, {BRACED, 2, {20, 18, 20}, -14, 16}, 1.6f},
};

// Returns a copy, so the table stays as it is. A hostile man keeps weapon, hat, load, stance and
// size and changes colours alone. His blotches are not 0, so even the grades in plain cloth get a
// patterned tunic.
Trooper trooperOf(const Pose& pose) {
    Trooper form = TROOPERS[pose.look];
    if (!pose.hostile) return form;
    form.tunic = 0x3c3634;
    form.blotches = 0x8c2a20;
    form.trousers = 0x34302f;
    form.helmet = 0xb8281c;
    return form;
}

// A blotch colour of 0 stands for none, so black blotches cannot be asked for.
Material cloth(uint32_t colour, uint32_t blotches = 0) {
    return {rgb(colour), blotches ? Pattern::CAMO : Pattern::PLAIN, 11, rgb(blotches), 0, .15f, .7f};
}

/// Where a point of `Kit::at(0, 0, 0, turn, pitch)` lies.
Vec3 turned(Vec3 point, float turn, float pitch) {
    const float forward = point.x * std::cos(pitch * DEGREE) - point.z * std::sin(pitch * DEGREE),
                up = point.x * std::sin(pitch * DEGREE) + point.z * std::cos(pitch * DEGREE),
                cos = std::cos(turn * DEGREE), sin = std::sin(turn * DEGREE);
    return {forward * cos - point.y * sin, forward * sin + point.y * cos, up};
}

/// The knee or elbow between two bones of that length.
Vec3 jointOf(Vec3 root, Vec3 end, float bone, Vec3 bend) {
    const Vec3 way = unit(end - root);
    const float half = length(end - root) / 2;
    // Of `bend` only the part at right angles to the limb counts, so it must not run parallel to
    // it. When the ends are further apart than two bones, the max keeps the root real: the joint
    // stays 1 off the line and the limb is drawn stretched.
    return mix(root, end, .5f) +
           unit(bend - way * dot(bend, way)) * std::sqrt(std::max(bone * bone - half * half, 1.f));
}

void knob(Kit& kit, Vec3 at, float radius, const Material& material) {
    kit.ball(at.x, at.y, at.z, radius, material);
}

void cord(Kit& kit, std::initializer_list<Vec3> points, float radius, const Material& material) {
    // Starts at the second point and looks back by one, so a list of one point draws nothing. The
    // ball at each point closes the gap that two bars leave at a bend.
    for (const Vec3* point = points.begin() + 1; point < points.end(); point++) {
        kit.bar(point[-1], *point, radius, material);
        knob(kit, *point, radius, material);
    }
}

/// A piece of sleeve or trouser leg, with slanting folds that gather at its lower end.
void sleeve(Kit& kit, Vec3 from, Vec3 to, float upper, float lower, const Material& material) {
    knob(kit, from, upper, material);
    kit.bar(from, to, upper, material, lower / upper);
    const Vec3 way = unit(to - from);
    // The shares move closer together towards 1, which crowds the folds at the knee, elbow or
    // cuff.
    for (const float share : {.3f, .55f, .72f, .84f, .94f}) {
        const Vec3 at = mix(from, to, share);
        // The 90 degrees taken off make the frame's z run along the sleeve, so that the flat ball
        // below lies across it. For a level sleeve the pitch is -90, which turns z from upwards to
        // forwards.
        const auto fold = kit.at(at.x, at.y, at.z, std::atan2(way.y, way.x) / DEGREE, std::asin(way.z) / DEGREE - 90);
        const auto slant = kit.at(0, 0, 0, kit.random(0, 360), kit.random(14, 32));
        // The disc is 1.2 times as wide as the cloth at that place, so its rim shows as a ridge.
        // Halfway down a sleeve from 10 to 7.4 the cloth measures 8.7 and the disc 10.4.
        kit.ball(.5f, 0, 0, mix(upper, lower, share) * 1.2f, material, .3f, .88f);
    }
}

void leg(Kit& kit, Vec3 hip, Vec3 ankle, float splay, const Material& trousers, const Material& gaiters) {
    // The knee bends forwards and slightly to the side of the splay: 24 gives a sideways share of
    // .29, -4 one of -.05.
    const Vec3 knee = jointOf(hip, ankle, 44, {1, splay * .012f, 0}), calf = mix(knee, ankle, .55f),
               pocket = mix(hip, knee, .45f);
    sleeve(kit, hip, knee, 10, 7.4f, trousers);
    sleeve(kit, knee, calf, 7.4f, 6.8f, trousers);
    // The sign of the splay also tells which leg this is, so the pocket goes to the outside: y - 7
    // for the front leg, y + 7 for the rear one.
    kit.box(pocket.x, pocket.y + std::copysign(7.f, splay), pocket.z - 7, 12, 6, 14, trousers, 2);
    kit.bar(calf, ankle, 6, gaiters, .8f);
    for (const float share : {.25f, .7f})
        kit.bar(mix(calf, ankle, share), mix(calf, ankle, share + .08f), 6.3f - share, LEATHER);
    // The toe dips 6 degrees for each unit the ankle is above 10, up to 75. An ankle at 14 gives
    // 24 degrees and one at 42 reaches the limit. Below 10, as in fallenTrooper(), the toe points
    // up instead.
    const auto foot = kit.at(ankle.x, ankle.y, ankle.z, splay, -std::min((ankle.z - 10) * 6, 75.f));
    kit.box(-.5f, 0, -8, 12, 9.5f, 12, LEATHER, 4, .85f);
    kit.ball(9, 0, -5.5f, 12, LEATHER, .38f, .42f);
    kit.box(7, 0, -10, 27, 10, 2.4f, RUBBER, 1.1f);
}

void arm(Kit& kit, Vec3 shoulder, Vec3 hand, Vec3 bend, const Material& tunic) {
    // The tunic ends at 74 hundredths of the forearm and bare skin goes on from there to the hand.
    const Vec3 elbow = jointOf(shoulder, hand, 30, bend), cuff = mix(elbow, hand, .74f);
    sleeve(kit, shoulder, elbow, 7, 5.6f, tunic);
    sleeve(kit, elbow, cuff, 5.6f, 4.4f, tunic);
    kit.bar(cuff, hand, 3, SKIN);
    kit.ball(hand.x, hand.y, hand.z, 4.6f, SKIN, .85f, .85f);
    // The fingers are set off along the figure's axes, not the forearm's, so they sit on the same
    // side of the hand however the arm points.
    for (int finger = 0; finger < 4; finger++)
        kit.ball(hand.x - 3 + finger * 2.1f, hand.y + 2.4f, hand.z + 1.4f, 1.2f, SKIN, 2.4f, 1.6f);
}

/// Around the middle of the skull, looking along x.
void face(Kit& kit) {
    kit.bar({-3, 0, -18}, {-1, 0, -4}, 5.4f, SKIN);
    kit.ball(0, 0, 1, 9.6f, SKIN, 1.05f, .82f);
    // Set back by 2.4, the hair comes through the skull behind (-11.2 against -9.6) and at the
    // sides, while its front at 6.4 stays hidden below the skin. Moving either ball can push hair
    // through the face.
    kit.ball(-2.4f, 0, 1.6f, 8.8f, HAIR, 1, .94f);
    kit.ball(2.2f, 0, -2.6f, 7.2f, SKIN, 1.32f, .95f);
    kit.ball(6.4f, 0, -9.6f, 2.7f, SKIN(0xa88064), .85f, 1.2f);
    kit.side({{0, 0}, {3.2f, .6f}, {.6f, 5.4f}, {0, 5.4f}}, 8.7f, 0, -3.6f, 2.4f, SKIN, .6f);
    kit.box(8.8f, 0, -6.5f, 1.2f, 4.6f, .8f, SKIN(0x683628), .3f);
    for (const float sign : SIDES) {
        kit.ball(8.1f, sign * 3.3f, .7f, 1, SKIN(0xd8d0c0), .7f, 1.7f);
        kit.ball(8.7f, sign * 3.1f, .7f, .75f, HAIR);
        kit.bar({9.3f, sign * 1.3f, 1.9f}, {7.6f, sign * 5.3f, 2.9f}, .65f, HAIR);
        kit.ball(-.4f, sign * 7.9f, -1, 1.7f, SKIN, 1.6f, .6f);
    }
}

void helmet(Kit& kit, const Material& paint) {
    kit.ball(-.5f, 0, 3, 12, paint, .78f, .9f);
    kit.ball(0, 0, .2f, 13.6f, paint, .13f, .88f);
    for (const float sign : SIDES) cord(kit, {{0, sign * 9, 0}, {2, sign * 6.6f, -11}, {3.5f, 0, -17}}, .6f, LEATHER);
}

void headgear(Kit& kit, Hat hat, uint32_t colour) {
    const Material felt = cloth(colour), paint = IRON(colour);
    // All the hats are built in this frame, tipped 12 degrees, so z = 0 in them is the line of the
    // brow and not the middle of the skull.
    const auto brow = kit.at(-.4f, 0, 4.6f, 0, 12);
    switch (hat) {
        case Hat::DISH:
            kit.ball(0, 0, 2, 10.6f, paint, .75f, .92f);
            kit.pillar(0, 0, 0, 16.5f, 2.6f, paint, .6f);
            break;
        case Hat::SIDE_CAP:
            kit.ball(0, 0, 3, 10.6f, felt, .5f, .74f);
            kit.side({{-11, 0}, {11, 0}, {10, 9}, {0, 8}, {-10, 10}}, 0, 0, 1, 5, felt, 2);
            knob(kit, {10.6f, 0, 5}, 1.5f, RED);
            break;
        case Hat::POT: helmet(kit, paint); break;
        case Hat::FLARED:
            helmet(kit, paint);
            kit.pillar(-4, 0, -6, 12, 8, paint, .8f);
            break;
        case Hat::FIELD_CAP:
            kit.pillar(0, 0, 0, 9.8f, 9, felt, .9f, 2);
            kit.ball(10, 0, .6f, 8.5f, felt, .12f, .9f);
            knob(kit, {2, 9, 4.5f}, 1.8f, WHITE);
            break;
        case Hat::GOGGLED:
            helmet(kit, paint);
            kit.ball(-.5f, 0, 4.4f, 12.5f, LEATHER, .2f, .9f);
            for (const float sign : SIDES) {
                kit.bar({8, sign * 3.6f, 5}, {12, sign * 4.2f, 6}, 3.5f, LEATHER);
                kit.ball(11.2f, sign * 4.2f, 6, 2.6f, PANE);
            }
            break;
        case Hat::NETTED:
            helmet(kit, paint);
            for (int i = 0; i < 16; i++) {
                // Steps of 137 degrees scatter the tufts: 0, 137, 274, then 51, so neighbours in
                // the count never sit side by side. The pitch of 15 to 70 keeps them on the upper
                // part of the helmet.
                const Vec3 tuft = turned({10.4f, 0, 0}, i * 137.f, kit.random(15, 70));
                kit.rock(tuft.x, tuft.y, tuft.z + 2, 2.8f, cloth(i % 2 ? 0x66733c : 0x8a7c4a), .6f);
            }
            break;
        // The braces are needed, since a switch may not jump past the initialisation of `pulled`
        // to a later label. They also end the tilted frame before the case is left.
        case Hat::BERET: {
            kit.pillar(0, 0, 0, 9.4f, 2, LEATHER);
            knob(kit, {9.4f, 3.6f, 4}, 1.9f, GOLD);
            const auto pulled = kit.at(0, -1.5f, 4.4f, 0, 0, 16);
            kit.ball(0, 0, 0, 11.6f, felt, .42f);
            break;
        }
        case Hat::FUR: {
            kit.pillar(0, 0, 0, 11, 11, felt, .95f, 3);
            for (const float sign : SIDES) kit.clump(-2, sign * 8.5f, 3, 5.5f, felt, 1.2f, .3f);
            const auto front = kit.onWall(10.6f, 0, 5.5f, 90);
            kit.star(0, 0, 0, 4, RED);
            break;
        }
    }
}

/// From the hips up.
void trunk(Kit& kit, const Material& tunic, const Material& straps) {
    kit.box(0, 0, -13, 27, 38, 24, tunic, 9, .82f);
    kit.box(0, 0, 4, 21, 30, 46, tunic, 9, 1.25f);
    kit.ball(-1, 0, 47, 10, tunic, .75f, 2.1f);
    kit.ring(0, 0, 53, 6.4f, 2.2f, tunic);
    kit.box(0, 0, 6, 25, 34.5f, 5.5f, straps, 2.7f);
    kit.box(12.4f, 0, 6.2f, 1.5f, 5.5f, 5, GOLD(0xa88c48), .4f);
    // The chest widens upwards, so the buttons move out with their height: x is 11.55, 12 and
    // 12.45. With one x for all, the upper ones would sink into the cloth.
    for (const float z : {19, 28, 37}) knob(kit, {10.6f + z * .05f, 0, z}, 1, GOLD(0xa88c48));
    for (const float sign : SIDES) {
        kit.box(12, sign * 7.5f, 28, 3.4f, 9.5f, 11, tunic, 1.2f);
        kit.box(13.4f, sign * 10, 1, 6, 9, 12, straps, 1.5f);
        kit.box(13.8f, sign * 10, 8.5f, 6.4f, 9.6f, 5, straps, 1.2f);
        for (const float y : {9.f, 11.f})
            cord(kit,
                 {{11.5f, sign * y, 10},
                  {13, sign * y, 41},
                  {6, sign * y, 51.5f},
                  {-5, sign * y, 52.5f},
                  {-13, sign * y, 40}},
                 1.3f, straps);
        kit.bar({9, sign * 11, 14}, {2, sign * 16, 26}, 1.8f, tunic, .4f);
    }
    kit.ball(-4, 21, -3, 6.5f, WEBBING(0x5e5c3c), 1.35f, .7f);
    kit.pillar(-4, 21, 5, 1.8f, 3.5f, BLUED);
}

void cartridges(Kit& kit, Vec3 from, Vec3 to, Vec3 half) {
    // About one cartridge for every 2.8 of length, with one at each end, which makes count + 1.
    // The belt must be long enough for a count of at least 1, because 0 would divide zero by zero
    // below.
    const int count = whole(length(to - from) / 2.8f);
    kit.bar(from, to, 1.6f, LEATHER);
    for (int i = 0; i <= count; i++) {
        const Vec3 at = mix(from, to, 1.f * i / count);
        kit.bar(at - half, at + half, 1.3f, GOLD(0xc09a3c), .5f);
    }
}

// The top stays at 46 and `height` grows downwards: 28 begins at z = 18, while 52 reaches 6 below
// the hips.
void pack(Kit& kit, float height, const Material& material) {
    kit.box(-20, 0, 46 - height, 18, 31, height, material, 5);
    kit.box(-20.5f, 0, 37, 20, 32, 11, material, 4);
    for (const float sign : SIDES) kit.box(-20, sign * 16.5f, 48 - height, 11, 6, 14, material, 2);
}

void banner(Kit& kit) {
    kit.bar({-16, 0, 0}, {-22, 0, 92}, 1.4f, STOCK);
    kit.bar({-22, 0, 92}, {-22.5f, 0, 101}, 2.6f, GOLD, .1f);
    Vec3 edge{-22, 0, 52};
    for (int i = 0; i < 14; i++) {
        // The cloth is a row of upright strips whose direction swings between 81 and 149 degrees,
        // which makes the waves.
        const float turn = 115 + 34 * std::sin(i * .8f);
        const auto strip = kit.at(edge.x, edge.y, edge.z, turn);
        kit.box(2.5f, 0, 0, 5.8f, 1, 38, cloth(kit.pose.hostile ? 0x8c2620 : 0x2a5f8f), .3f);
        kit.box(2.5f, 0, -2, 5.6f, 1.2f, 2.5f, GOLD, .3f);
        // Each strip starts where the last one ended, 5 further on and .8 lower, so the flag sags
        // by 11.2 over its length. The strips are 5.8 long and overlap, which hides the seams at
        // the bends.
        edge = edge + turned({5, 0, -.8f}, turn, 0);
    }
}

void load(Kit& kit, Load load) {
    switch (load) {
        case Load::BLANKET:
            pack(kit, 28, WEBBING);
            cord(kit, {{-20, 21, 26}, {-20, 18, 49}, {-20, -18, 49}, {-20, -21, 26}}, 5.5f, cloth(0x6a5a48));
            break;
        case Load::SATCHEL:
            kit.box(-17, 8, -8, 11, 24, 20, WEBBING, 4);
            for (const float y : {-3, 5}) {
                kit.bar({15, y, -4}, {15, y + 2, 18}, 1.5f, STOCK(0xa8824c));
                kit.bar({15, y + 2, 18}, {15, y + 3, 27}, 3.2f, IRON(0x4b5433));
            }
            break;
        case Load::BELTS:
            // Each belt starts at one shoulder and ends at the other side of the waist, so the two
            // cross on the chest.
            for (const float sign : SIDES)
                cartridges(kit, {14, sign * 15, 48}, {15.5f, -sign * 14, 15}, {0, sign * 3, -3});
            pack(kit, 24, WEBBING);
            break;
        case Load::RUCKSACK:
            pack(kit, 44, WEBBING(0x6c6448));
            cord(kit, {{-28, 19, 8}, {-30, 17, 72}}, 1.5f, STOCK(0xa8824c));
            kit.bar({-22, 17, 73}, {-48, 17, 68}, 2.2f, STEEL, .2f);
            break;
        case Load::ROCKETS:
            pack(kit, 36, WEBBING);
            for (const float y : {-9, 1, 11}) {
                kit.bar({-31, y, 8}, {-36, y, 46}, 3.6f, IRON(0x4b5433));
                kit.bar({-36, y, 46}, {-37.5f, y, 58}, 4.2f, YELLOW, .2f);
            }
            break;
        case Load::PARACHUTE:
            pack(kit, 52, WEBBING(0x626844));
            kit.box(19, 0, -2, 15, 30, 17, WEBBING(0x626844), 6);
            kit.box(26.6f, 0, 5, 1.5f, 9, 2.5f, RED);
            break;
        case Load::TANKS:
            for (const float sign : SIDES) {
                kit.pillar(-21, sign * 10, 4, 9.5f, 46, IRON(0x8c3226));
                knob(kit, {-21, sign * 10, 50}, 9.5f, IRON(0x8c3226));
                for (const float z : {12, 40}) kit.pillar(-21, sign * 10, z, 10, 3, STEEL);
            }
            cord(kit, {{-21, 12, 5}, {-16, 25, -12}, {0, 28, -17}, {14, 20, -6}, {20, 9, 10}}, 2, RUBBER);
            break;
        case Load::RADIO:
            kit.box(-21, 0, 10, 18, 30, 44, IRON(0x4b5433), 2);
            for (const float z : {34, 45}) kit.bar({-21, 14, z}, {-21, 16.5f, z}, 3, BLUED);
            cord(kit, {{-24, 10, 54}, {-29, 10, 74}, {-48, 10, 88}}, .7f, BLUED);
            break;
        case Load::ROPE:
            pack(kit, 30, WEBBING(0x4a4c40));
            for (int i = 0; i < 3; i++) {
                const auto coil = kit.at(-2, 0, 29 + i * 3.f, 0, 0, -48);
                kit.ring(0, 0, 0, 21, 1.6f, WEBBING(0xb59c6b));
            }
            break;
        case Load::BANNER:
            kit.box(8, 0, 15, 15, 29, 33, STEEL(0x70767c), 5, 1.15f);
            kit.box(-1, 0, -42, 38, 50, 48, cloth(0x3e4046), 12, .62f);
            for (const float sign : SIDES) kit.box(0, sign * 18, 52, 7, 13, 2.4f, GOLD);
            banner(kit);
            break;
    }
}

/// Along x, with its grip at the origin.
void weapon(Kit& kit, Arm arm, bool firing) {
    // Unless told otherwise, tubes lie 6 above the grip. fire() uses the same 6, so a barrel at
    // another height would need its flames moved too.
    const auto tube = [&](float from, float to, float radius, const Material& material, float z = 6) {
        kit.bar({from, 0, z}, {to, 0, z}, radius, material);
    };
    const auto gun = [&](float wood, float muzzle, const Material& body) {
        kit.side({{-29, -6}, {-29, 6}, {-8, 5}, {wood, 6}, {wood, 2}, {4, 0}, {-8, -1}}, 0, 0, 0, 4.6f, body, 1.2f);
        tube(-4, 20, 2.5f, BLUED);
        tube(20, muzzle, 1.3f, BLUED);
        kit.box(muzzle - 3, 0, 6, 1.6f, 1, 4.4f, BLUED);
    };
    const auto magazine = [&](float x, float z, float height) { kit.box(x, 0, z, 6, 3.4f, height, BLUED); };
    const auto bipod = [&](float x) {
        for (const float sign : SIDES) kit.bar({x, 0, 5}, {x + 5, sign * 9, -21}, 1, BLUED);
    };
    const auto fire = [&](float x, int reach) {
        // The count grows with the square of the reach: 3 gives 10 tongues, 4 gives 14 and 18
        // gives 168. When not firing, the loop ends at once and draws no random numbers.
        for (int i = 0; firing && i < reach * reach / 2 + 6; i++) {
            // Sideways scatter, size and redness all grow with `out`, which makes a cone, narrow
            // and yellow at the muzzle. With a reach of 18 the farthest tongues lie about 62
            // beyond it.
            const float out = kit.random(0, reach);
            const auto tongue = kit.at(x + 4 + out * 3.2f, kit.random(-.4f, .4f) * out,
                                       6 + kit.random(-.45f, .6f) * out, 0, kit.random(-24, 34));
            Material flame = LAMP;
            flame.colour = mix(rgb(0xffd070), rgb(0xc83808), kit.random(.4f, 1) * std::min(out / 7, 1.f));
            flame.veil = .25f;
            kit.ball(0, 0, 0, 6 + out * .25f, flame, .2f, .2f);
        }
    };
    switch (arm) {
        case Arm::BAYONET:
            gun(62, 76, STOCK);
            kit.side({{0, 0}, {26, 0}, {34, 2.4f}, {0, 3.4f}}, 73, 0, 1.5f, 1, STEEL(0xd0d6da), .2f);
            cord(kit, {{-20, 0, -4}, {8, 0, -15}, {34, 0, -12}, {54, 0, 2}}, .9f, LEATHER);
            break;
        case Arm::SUBMACHINE:
            gun(28, 46, BLUED);
            magazine(18, -21, 25);
            fire(46, 3);
            break;
        case Arm::BELT_FED:
            gun(30, 88, BLUED);
            tube(24, 72, 3.6f, IRON);
            for (int i = 0; i < 7; i++) knob(kit, {32 + i * 6.f, 2.4f, 7}, 1.6f, DARK);
            cartridges(kit, {12, 4, 6}, {8, 11, -34}, {4.5f, 0, 0});
            bipod(68);
            fire(88, 4);
            break;
        case Arm::GRENADE:
            tube(-7, 22, 1.8f, STOCK(0xa8824c), 0);
            tube(20, 33, 4.4f, IRON(0x4b5433), 0);
            break;
        case Arm::SCOPED:
            gun(58, 92, STOCK);
            tube(0, 28, 2, BLUED, 12);
            tube(24, 32, 3, BLUED, 12);
            tube(44, 56, 3.6f, cloth(0xc8c8bc), 5);
            break;
        case Arm::ROCKET:
            tube(-68, 72, 5.2f, IRON(0x4b5433), 13);
            for (const float x : {-72, 68}) tube(x, x + 6, 7, BLUED, 13);
            tube(50, 54, 5.5f, YELLOW, 13);
            kit.bar({74, 0, 13}, {90, 0, 13}, 5, IRON(0x8c3226), .15f);
            for (const float x : {0, 24}) magazine(x, -4, 13);
            break;
        case Arm::CARBINE:
            gun(42, 62, STOCK(0x8c5a2c));
            magazine(13, -10, 12);
            break;
        case Arm::FLAME:
            tube(-10, 52, 2.2f, BLUED);
            tube(42, 58, 4, STEEL);
            for (const float x : {0, 24}) magazine(x, -5, 11);
            fire(58, 18);
            break;
        case Arm::AUTOMATIC:
            gun(46, 80, STOCK);
            magazine(14, -13, 16);
            tube(74, 82, 2.3f, BLUED);
            fire(82, 3);
            break;
        case Arm::TOP_FED:
            gun(34, 74, STOCK);
            tube(20, 56, 2.2f, BLUED, 3);
            kit.side({{0, 0}, {8, 0}, {10, 11}, {16, 20}, {9, 24}, {2, 13}}, 14, 0, 8, 3.4f, BLUED);
            kit.bar({72, 0, 6}, {82, 0, 6}, 1.5f, BLUED, 2.2f);
            bipod(56);
            break;
        case Arm::DRUM:
            gun(22, 58, STOCK);
            tube(18, 56, 2.7f, IRON);
            kit.bar({14, -4, -6}, {14, 4, -6}, 9, IRON);
            fire(58, 3);
            break;
    }
}

/// A shot as it is seen from afar.
void muzzleFlash(Kit& kit, Arm arm, float size) {
    // Has to be called in the frame of the held weapon. One distance serves the two short guns and
    // another the rest, so the flash sits near each muzzle rather than exactly on it.
    const auto muzzle = kit.at(arm == Arm::SUBMACHINE || arm == Arm::DRUM ? 52 : 76, 0, 7, 0, 0, 0, size);
    const Material core{.colour = rgb(0xffe9a0), .wear = 0, .dirt = 0, .glow = 9},
        flame{.colour = rgb(0xff8a1c), .wear = 0, .dirt = 0, .glow = 5, .veil = .3f};
    kit.ball(20, 0, 0, 24, core, .36f, .36f);
    kit.bar({24, 0, 0}, {78, 0, 0}, 9, flame, .05f);
    for (int i = 0; i < 5; i++) {
        const auto around = kit.at(0, 0, 0, 0, 0, i * 72);
        // Five tongues, 72 degrees apart around the barrel, slant forwards and outwards into a
        // star.
        kit.bar({6, 0, 0}, {36, 0, 28}, 6, flame, .05f);
    }
}

/// `gaze` turns the head.
void figure(Kit& kit, const Trooper& form, const Stance& stance, float gaze, bool firing) {
    constexpr float TWIST = 32;
    const Material tunic = cloth(form.tunic, form.blotches), straps = kit.pose.look % 2 ? LEATHER : WEBBING;
    const Vec3 hips = stance.legs.hips, grip = hips + stance.grip;
    // Twist first, then lean, just as the nested frames around trunk() do below. If one order
    // changes without the other, arms, legs and head come off the body. The minus makes a positive
    // lean go forwards: 16 degrees carry a point 45 above the hips 12.4 ahead.
    const auto onTrunk = [&](Vec3 point) { return hips + turned(turned(point, TWIST, 0), 0, -stance.lean); };
    // Restarting the random numbers for each figure keeps the folds in place from one moment to
    // the next. An additional draw in leg() or arm() would shift those that follow, down to the
    // tufts and flames.
    kit.seed(kit.pose.look);
    leg(kit, onTrunk({0, -8.5f, -2}), stance.legs.front, -4, cloth(form.trousers), straps);
    leg(kit, onTrunk({0, 8.5f, -2}), stance.legs.rear, 24, cloth(form.trousers), straps);

    // The second hand lies 25 ahead of the grip along the weapon, by the same turn and rise as the
    // frame `held`, so it stays on the barrel in any stance. The grenadier stretches his free arm
    // out from the trunk instead.
    const Vec3 fore =
        form.arm == Arm::GRENADE ? onTrunk({30, -62, 44}) : grip + turned({25, 0, -1}, stance.turn, stance.rise);
    arm(kit, onTrunk({0, 19, 45}), grip, {-.6f, .8f, -.7f}, tunic);
    arm(kit, onTrunk({0, -19, 45}), fore, {0, -.4f, -1}, tunic);
    {
        const auto bent = kit.at(hips.x, hips.y, hips.z, 0, -stance.lean);
        const auto twisted = kit.at(0, 0, 0, TWIST);
        trunk(kit, tunic, straps);
        load(kit, form.load);
    }
    {
        // The neck follows the trunk, but the head is turned by `gaze` alone and so stays level
        // however far he leans.
        const Vec3 skull = onTrunk({3, 0, 67});
        const auto head = kit.at(skull.x, skull.y, skull.z, gaze, 0, 0, 1.06f);
        face(kit);
        headgear(kit, form.hat, form.helmet);
    }
    const auto held = kit.at(grip.x, grip.y, grip.z, stance.turn, stance.rise);
    weapon(kit, form.arm, firing);
}

// One moment from 0 to 1 is a full cycle of two steps, and both ends give the same pose, so it can
// repeat.
Legs marching(float moment) {
    const auto ankle = [moment](float sign) {
        // The feet are half a cycle apart. At .25 one ankle passes the middle raised to 26 while
        // the other stands at 10. A foot is lifted just while it moves forwards and slides back
        // along the ground.
        const float phase = moment * 2 * PI + sign * PI / 2;
        return Vec3{std::sin(phase) * 32, sign * 10, 10 + std::max(std::cos(phase), 0.f) * 16};
    };
    // The hips bob twice in a cycle, from 88 with the feet apart to 94 as they pass each other.
    return {{0, 0, 91 - 3 * std::cos(moment * 4 * PI)}, ankle(-1), ankle(1)};
}

Stance atEase(const Trooper& form) {
    // The stance in the table is left aside here, so those who fight kneeling also stand upright.
    // The rocket launcher keeps its own grip, as it rests on the shoulder.
    return {BRACED, 3, form.arm == Arm::ROCKET ? form.stance.grip : Vec3{22, 17, 18}, -10, 12};
}

/// High, since the shots fly in an arc.
Stance aiming(const Trooper& form) {
    // Kneeling is recognised by the hip height of 50. The exact comparison works because the table
    // copies the constant; another stance with hips at 50 would count as kneeling too.
    const bool kneels = form.stance.legs.hips.z == KNEELING.hips.z;
    if (form.arm == Arm::GRENADE) return {LUNGING, 22, {62, 14, 58}, 0, 50};
    return {kneels ? KNEELING : LUNGING, -4, form.arm == Arm::ROCKET ? form.stance.grip : Vec3{24, 10, 50}, -5, 24};
}

// Share 0 gives `from` and 1 gives `to`. A field added to Stance has to be added here as well, or
// it would not be blended.
Stance between(const Stance& from, const Stance& to, float share) {
    return {{mix(from.legs.hips, to.legs.hips, share), mix(from.legs.front, to.legs.front, share),
             mix(from.legs.rear, to.legs.rear, share)},
            mix(from.lean, to.lean, share),
            mix(from.grip, to.grip, share),
            mix(from.turn, to.turn, share),
            mix(from.rise, to.rise, share)};
}

}  // namespace

bool fightsAlone(int grade) {
    return TROOPERS[grade].size > 1;
}

/// On the map. Standing, he raises his weapon and looks about once in the course of the moment.
void trooper(Kit& kit) {
    const Trooper form = trooperOf(kit.pose);
    // The squared sine is 0 at both ends of the moment and 1 in the middle, and starts and stops
    // gently, so the movement repeats without a jerk.
    const float alert = kit.pose.walking ? 0 : std::pow(std::sin(kit.pose.moment * PI), 2.f);
    Stance stance = atEase(form);
    if (kit.pose.walking) {
        stance.legs = marching(kit.pose.moment);
        stance.lean = 10;
    }
    if (form.arm != Arm::ROCKET) stance.grip.z += alert * 14;
    stance.rise -= alert * 8;
    // The body turns by 20 degrees and the head by another 20 on top of it, so at the height of
    // the movement he looks 40 degrees aside.
    const auto sized = kit.at(0, 0, 0, alert * 20, 0, 0, form.size * MAP_SCALE);
    figure(kit, form, stance, alert * 20, false);
}

/// Takes aim, fires and is thrown back by the shot; the grenadier swings and throws.
void firingTrooper(Kit& kit) {
    const Trooper form = trooperOf(kit.pose);
    const bool throws = form.arm == Arm::GRENADE;
    // The kick is the product of a rise until .4 and a fall until .85, so it is strongest at .4,
    // when the aim has long been reached.
    const float moment = kit.pose.moment, kick = throws ? 0 : smooth(.1f, .4f, moment) * smooth(.85f, .4f, moment),
                flash = throws || moment < .1f ? 0 : smooth(.6f, .2f, moment);
    Stance stance = throws ? between(form.stance, aiming(form), smooth(.1f, .7f, moment))
                           : between(atEase(form), aiming(form), smooth(-.25f, .2f, moment));
    stance.lean -= kick * 9;
    stance.grip.x -= kick * 9;
    stance.rise += kick * 7;
    const auto sized = kit.at(0, 0, 0, 0, 0, 0, form.size * MAP_SCALE);
    // The flamethrower alone sprays its own fire here. The other arms show the shot through
    // muzzleFlash(), so passing true for them would draw flames twice.
    figure(kit, form, stance, 0, form.arm == Arm::FLAME && flash > 0);
    // Without this return a flash of strength 0 would still be drawn at half size.
    if (flash == 0) return;
    const Vec3 grip = stance.legs.hips + stance.grip;
    // Repeats the grip and frame that figure() used, from the stance after the kick, so the flash
    // recoils with the weapon. `sized` is still in force and scales it like the man.
    const auto held = kit.at(grip.x, grip.y, grip.z, stance.turn, stance.rise);
    muzzleFlash(kit, form.arm, .5f + flash * .6f);
}

/// On his side, the head towards -x.
void fallenTrooper(Kit& kit) {
    const Trooper form = trooperOf(kit.pose);
    const auto sized = kit.at(0, 0, 0, 0, 0, 0, form.size * MAP_SCALE);
    // The shift of 85 makes up for the hips being 86 above the feet, so once he is tipped over
    // they lie close to the origin and he covers his place on the map evenly.
    const auto lying = kit.at(85, 0, 17, 90, 0, -90);
    figure(kit, form, {{{0, 0, 86}, {26, 8, 22}, {-14, 10, 6}}, 14, {44, 12, 30}, 0, 70}, 50, false);
}

/// Three men, or one of the large ones.
void squad(Kit& kit) {
    // Looks 0 to 5 give three men, 6 to 10 a single large one at the origin.
    if (fightsAlone(kit.pose.look)) return trooper(kit);
    for (const Vec3 position : {Vec3{5, 3, 0}, Vec3{-11, 7, 0}, Vec3{6, -12, 0}})
        kit.place(trooper, position, {.look = kit.pose.look});
}

/// For lists and cards: one man in the stance of his trade.
void fightingTrooper(Kit& kit) {
    const Trooper form = trooperOf(kit.pose);
    // The size of the grade is left out, so in portraits all grades are drawn to the same scale.
    const auto sized = kit.at(0, 0, 0, 0, 0, 0, PORTRAIT_SCALE);
    figure(kit, form, form.stance, 16, true);
}

}  // namespace ovri::art
