// Players' bases on the world map, and the islets they stand on.
#include "models/models.h"
#include "render/noise.h"

namespace ovri::art {

namespace {

std::vector<Point> shoreline(float radius) {
    std::vector<Point> line;
    for (int i = 0; i < 48; i++) {
        const Point way{std::cos(i * PI / 24), std::sin(i * PI / 24)};
        const float out = radius * (.88f + .26f * noise({way.x * 1.6f + 5, way.y * 1.6f + 5, 3}));
        line.push_back({out * way.x, out * way.y});
    }
    return line;
}

/// A small copy of a building, which a base has from some look on.
struct Quarter {
    Model model;
    Vec3 position;
    float scale;
    int firstLook;
};

constexpr Quarter QUARTERS[] = {
    {store, {50, -2}, .3f, 1},         {barracks, {-22, -52}, .25f, 2},   {oilField, {48, 30}, .3f, 3},
    {tankFactory, {22, -50}, .27f, 4}, {laboratory, {-54, -18}, .26f, 5}, {battery, {54, -32}, .4f, 7},
    {silo, {16, 58}, .34f, 8},         {warCentre, {-54, 24}, .24f, 9},
};

}  // namespace

/// Look 0 is the small one, look 1 the large.
void islet(Kit& kit) {
    const float radius = kit.pose.look ? 92 : 76;
    kit.prism(shoreline(radius + 16), 0, 0, 0, .4f, FOAM(0x45c4c4));
    kit.prism(shoreline(radius + 5), 0, 0, 0, .8f, FOAM);
    kit.prism(shoreline(radius), 0, 0, 0, 2, EARTH(0xd9c08a), 1, .98f);
    kit.prism(shoreline(radius - 9), 0, 0, 1, 2.4f, EARTH(0x7d9446), 1, .98f);
    for (int i = 0; i < 9; i++) {
        const auto around = kit.at(0, 0, 0, 115 + i * 40);
        kit.rock(radius - 4, 0, 0, kit.random(4, 8), CLIFF);
    }
    for (const float turn : {55, 100, 130, 165, 205, 232}) {
        const auto around = kit.at(0, 0, 0, turn);
        kit.palm(radius - 14, 0, 3, kit.random(20, 27), 5);
    }
}

/// Grows with its look, from 0 to 9.
void worldBase(Kit& kit) {
    constexpr int FIRST_GRAND_LOOK = 6;
    kit.place(kit.pose.look < FIRST_GRAND_LOOK ? command : grandCommand, {-4, 4}, {}, .38f);
    for (const Quarter& quarter : QUARTERS)
        if (kit.pose.look >= quarter.firstLook) kit.place(quarter.model, quarter.position, {}, quarter.scale);
}

}  // namespace ovri::art
