// The small island on which a level of prosperity marks the buildings that it asks for.
#include "models/models.h"
#include "shots/shots.h"

namespace ovri::art {

namespace {

constexpr Size PICTURE{640, 740};  // a short phone shows only the lower 540
constexpr Camera CAMERA{.zoom = .6f};

/// In pixels of the picture, as `zuobiao` of FanRongDuLvLCfg has them. The client sets the buildings on them.
constexpr Point SITES[] = {{142, 444}, {303, 268}, {352, 402}, {104, 300}, {480, 280}};
constexpr Point MINES[] = {{421, 149}, {391, 98}, {383, 60}};

constexpr Area ROADS[] = {{-700, 760, 150, 798}, {-320, 470, -282, 1040}, {-4, 400, 34, 798}, {-320, 470, 34, 508}};

struct Fixture {
    Model model;
    Point pixel;
    float turn = 0, scale = 1;
    float clearing = 0;  // 0 for what stands on a road or lies in the water
    float z = 0;
};
const Fixture FIXTURES[] = {
    {camp, {560, 186}, 0, .9f, 130},     {waterTower, {252, 452}, 0, .8f, 60}, {standard, {214, 372}, 0, .8f, 40},
    {battery, {500, 78}, -20, .9f, 70},  {battery, {140, 180}, -110, .9f, 70}, {goods, {292, 108}, 0, 1, 50},
    {lorry, {250, 342}, 0, .7f},         {tank, {400, 187}, 90, .6f},          {jeep, {200, 291}, -90, .7f},
    {cruiser, {104, 66}, 0, .8f, 0, -9},
};

/// An oval from the upper left to the lower right.
float inland(Point at) {
    const Point pixel = CAMERA.pixelOf({at.x, at.y, 0});
    const float x = pixel.x - 305, y = pixel.y - 290;
    return (1 - length((x * .8f - y * .6f) / 375, (x * .6f + y * .8f) / 240)) * 520;
}

}  // namespace

void shootBasePlan(const Studio& studio) {
    Plan plan{.inland = inland, .roads = {std::begin(ROADS), std::end(ROADS)}};
    for (const Point site : SITES) plan.lots.push_back(Area::around(CAMERA.groundAt(site), 112, 112));
    for (const Point mine : MINES) plan.lots.push_back(Area::around(CAMERA.groundAt(mine), 62, 62));
    Kit kit;
    for (const Fixture& fixture : FIXTURES) {
        const Vec3 at = CAMERA.groundAt(fixture.pixel) + Vec3{0, 0, fixture.z};
        kit.place(fixture.model, at, {.turn = fixture.turn}, fixture.scale);
        if (fixture.clearing > 0) plan.clearings.push_back(Area::around(at, fixture.clearing, fixture.clearing));
    }
    const Landscape island(std::move(plan));
    const View view{.size = PICTURE,
                    .centre = {PICTURE.width / 2, PICTURE.height / 2},
                    .camera = CAMERA,
                    .quality = LANDSCAPE_QUALITY,
                    .ground = &island};
    island.furnish(kit, view);
    studio.shoot("image/player/detailBg.jpg", Scene(kit.takeParts()), view);
}

}  // namespace ovri::art
