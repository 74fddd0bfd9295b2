// The places to which windows belong. A tall phone shows them above the content of the window.
#include "models/world.h"
#include "shots/shots.h"
#include "shots/vista.h"

namespace ovri::art {

// Two lambdas do the work: place shoots the tall pictures at one fixed size, inset the small ones
// at a size of their own. Areas and actors share one set of coordinates, so a building that moves
// needs its clearing moved with it.
void shootPlaces(const Studio& studio) {
    // The plan comes by value because each call builds a new one and gives it away. Centre, zoom
    // and light are positional, so a place with its own light, such as parade, must spell out the
    // other two as well.
    const auto place = [&](const std::string& name, Plan plan, const Cast& cast, Point centre = {0, 40},
                           float zoom = 1.6f, const Light& light = {}) {
        const View view{
            .size = {640, 780}, .centre = centre, .camera = {30, zoom}, .light = light, .quality = LANDSCAPE_QUALITY};
        shootVista(studio, "image/place/" + name + ".jpg", std::move(plan), cast, view);
    };
    // Both strips are 42 wide, and vehicles on them keep to the middle lines, y -109 and x 115.
    // The crossing ends at y -100, inside the road's -130 to -88, so that the two join.
    const Area road{-600, -130, 600, -88}, crossing{94, -600, 136, -100};
    const Area grounds{-75, -75, 75, 75};

    // The side clearings are centred on their buildings: -230 to -90 by -60 to 80 has its middle
    // at (-160, 10), where siliconWorks stands.
    place("laboratory", {.roads = {road, crossing}, .clearings = {grounds, {-230, -60, -90, 80}, {-70, 90, 70, 230}}},
          {{laboratory, {}},
           {siliconWorks, {-160, 10}},
           {powerPlant, {0, 160}},
           {jeep, {-30, -109}},
           {lorry, {115, -180}, {.turn = -90}, .8f},
           {squad, {96, -40}, {.turn = -90}}});
    place("academy", {.roads = {road, crossing}, .clearings = {grounds, {80, -80, 240, 120}, {-230, -60, -90, 80}}},
          {{academy, {}},
           {barracks, {-170, 20}},
           {squad, {104, -56}, {.turn = 180, .look = 1}},
           {squad, {104, -8}, {.turn = 180, .look = 1}},
           {squad, {104, 40}, {.turn = 180, .look = 2}},
           {standard, {84, 80}},
           {jeep, {-60, -109}, {.look = 1}}});
    place("arena", {.climate = Climate::DESERT, .clearings = {{-110, -100, 110, 100}}},
          {{arena, {}},
           {tank, {-96, -120}, {.turn = 30, .look = 5}},
           {tank, {126, 96}, {.turn = 240, .look = 4}},
           {squad, {20, -140}, {.turn = 90, .look = 2}},
           {standard, {-130, 20}}});
    // The middle clearing stops at y -85, just short of the road's edge at -88.
    place("legion",
          {.roads = {road, crossing}, .clearings = {{-100, -85, 85, 100}, {-240, -60, -100, 80}, {-70, 110, 80, 240}}},
          {{legionHall, {0, 10}},
           {store, {-170, 10}},
           {store, {10, 170}},
           {squad, {100, -50}, {.turn = 180, .look = 2}},
           {squad, {100, 0}, {.turn = 180, .look = 3}},
           {lorry, {-60, -109}, {}, .9f},
           {jeep, {115, -170}, {.turn = -90}}});
    place("storehouse",
          {.roads = {road, crossing}, .clearings = {{-100, -85, 85, 100}, {-240, -60, -100, 80}, {-70, 110, 80, 240}}},
          {{store, {}, {}, 1.35f},
           {store, {-175, 10}},
           {store, {10, 175}},
           {goods, {-70, -76}},
           {goods, {92, 20}, {.turn = -90}},
           {lorry, {10, -109}, {}, .9f},
           {lorry, {115, -190}, {.turn = -90}, .9f},
           {fuelLorry, {-150, -109}, {}, .9f}});
    place("works",
          {.roads = {road, crossing}, .clearings = {{-100, -85, 85, 100}, {-240, -60, -100, 80}, {-70, 110, 80, 240}}},
          {{tankFactory, {}},
           {partsFactory, {-180, 10}},
           {powerPlant, {0, 170}},
           {tank, {-60, -109}, {.look = 3}, .8f},
           {tank, {20, -109}, {.look = 4}, .8f},
           {tank, {115, -190}, {.turn = -90, .look = 5}, .8f},
           {lorry, {105, -20}, {.turn = -90}, .9f}});
    // Negative is sea. The cruiser at (-52, -74) gets about -86, the landing craft at (86, -62)
    // about -25, close to the beach, and the squad at (70, 6) about 41, on land. A wake repeats
    // its ship's place, turn and scale, one unit above the water.
    place("beach", {.inland = [](Point at) { return at.x * .35f + at.y * 1.05f + 10; }},
          {{cruiser, {-52, -74, SEA_LEVEL}, {.turn = 205}, .65f},
           {wake, {-52, -74, SEA_LEVEL + 1}, {.turn = 205}, .65f},
           {landingCraft, {86, -62, SEA_LEVEL}, {.turn = 90}, 1.2f},
           {squad, {70, 6}, {.turn = 90}},
           {goods, {20, 50}},
           {camp, {-30, 120}},
           {standard, {60, 60}}});
    // A constant far below zero leaves no land at all, so the fortress and the ships stand at
    // SEA_LEVEL.
    place("fortress", {.inland = [](Point) { return -1000.f; }},
          {{bossFortress, {0, 0, SEA_LEVEL}},
           {cruiser, {110, -290, SEA_LEVEL}, {.turn = 60}, .8f},
           {wake, {110, -290, SEA_LEVEL + 1}, {.turn = 60}, .8f},
           {cruiser, {250, -190, SEA_LEVEL}, {.turn = 70}, .8f},
           {wake, {250, -190, SEA_LEVEL + 1}, {.turn = 70}, .8f},
           {bomber, {-290, 20, 130}, {.turn = -20}, .8f},
           {bomber, {-170, 190, 130}, {.turn = -20}, .8f}},
          {0, 10}, .9f);
    place("parade", {.yards = {{-260, -260, 150, -60}}, .clearings = {{-110, -110, 110, 110}}},
          {{grandCommand, {0, 30}, {}, .9f},
           {squad, {-40, -100}, {.turn = 90, .look = 3}},
           {squad, {4, -100}, {.turn = 90, .look = 3}},
           {squad, {48, -100}, {.turn = 90, .look = 3}},
           {tank, {-110, -120}, {.turn = 90, .look = 7}, .9f},
           {tank, {110, -120}, {.turn = 90, .look = 7}, .9f},
           {standard, {-80, -84}},
           {standard, {80, -84}}},
          {-30, 10}, 1.4f, EVENING);

    // Small ones, which the windows themselves show in a frame.
    const auto inset = [&](const std::string& name, Size size, Plan plan, const Cast& cast, Point centre, float zoom) {
        // These pictures are at most 236 by 176, so they can afford a much finer grid than the
        // landscapes.
        const Quality fine{.grid = 8, .suns = 1, .skies = 1};
        shootVista(studio, "image/" + name + ".jpg", std::move(plan), cast,
                   {.size = size, .centre = centre, .camera = {30, zoom}, .quality = fine});
    };
    inset("team/welfareHouse", {236, 176}, {.clearings = {grounds}}, {{welfareHouse, {}}}, {0, 16}, .98f);
    // The city stands at 130, well inland; straight below it the shore comes at about y -124.
    inset("cityBattle/cityLogo", {200, 112}, {.inland = [](Point at) { return 130 + at.x * .35f + at.y * 1.05f; }},
          {{city, {}, {.look = 1}}}, {-8, 12}, .5f);
    inset("cityBattle/reportLogo", {80, 80}, {},
          {{city, {}, {.look = 4}}, {blaze, {30, -10, 18}, {}, .6f}, {tank, {24, -100}, {.turn = 80, .look = 7}, .8f}},
          {-16, 2}, .5f);
}

}  // namespace ovri::art
