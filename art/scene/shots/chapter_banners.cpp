// The banner of each chapter of the campaign.
#include "models/models.h"
#include "models/strongholds.h"
#include "shots/shots.h"
#include "shots/vista.h"

namespace ovri::art {
namespace {

// Numbers run on through the three lists: 21 to 36 for the main line, 37 to 39 for the
// explorations and 40 to 44 for the legion.
constexpr int FIRST_BANNER = 21;
// Used to turn pixels into ground, ground back into pixels, and to take the picture. All three
// have to agree, or models would miss their pixels and the coast would shift.
constexpr Camera CAMERA{24, 1};

/// A model so many pixels from the middle of the banner. What lands in the water swims.
struct Extra {
    Model model;
    Point pixel;
    Pose pose;
    float scale = 1;
    // Raises the model above the ground point of its pixel, so it appears higher in the picture
    // than the pixel says.
    float altitude = 0;
};

// The lists below fill this by position, so the order of the members matters. The ones most often
// left at their defaults come last.
struct Banner {
    Climate climate;
    std::vector<Extra> extras;
    // How far inland a pixel of the banner lies: positive on land, negative in the water. Without
    // a coast it is 999, land everywhere.
    float (*land)(Point pixel) = [](Point) { return 999.f; };
    Light light;
    // Deserts get .12 on top of this in shoot.
    float openness = 0;
};

// Leaves before any work when the picture is not wanted. Otherwise it builds the plan and the cast
// from pixels and hands both to shootVista.
void shoot(const Studio& studio, int number, const Banner& banner) {
    const std::string name = "map/banner/" + std::to_string(number) + ".jpg";
    if (!studio.wants(name)) return;
    // The plan asks about points on the ground, while a banner's coast is drawn in pixels, so each
    // question goes through the camera first. The lambda refers to the banner, which has to
    // outlive the plan.
    Plan plan{.inland =
                  [&](Point at) {
                      return banner.land(CAMERA.pixelOf({at.x, at.y, 0}));
                  },
              .climate = banner.climate,
              .openness = banner.openness + (banner.climate == Climate::DESERT ? .12f : 0)};
    Cast cast;
    // The sign of the coast at the model's own pixel decides whether it is afloat. In the first
    // banner the cruiser at (-180, -5) gives -144 - 5 + 20 = -129 and is in the water; the tank at
    // (50, -10) gives 50 and stands on land.
    for (const auto& [model, pixel, pose, scale, altitude] : banner.extras) {
        addActor(cast, {model, CAMERA.groundAt(pixel) + ABOVE * altitude, pose, scale}, banner.land(pixel) < 0);
    }
    shootVista(
        studio, name, plan, cast,
        {.size = {600, 176}, .camera = CAMERA, .light = banner.light, .quality = {.grid = 3, .suns = 1, .skies = 1}});
}

// Equals the default of Banner::land. The lists name it where a light or an openness follows,
// since members are given by position and none can be skipped.
float inland(Point) {
    return 999;
}
float openSea(Point) {
    return -500;
}
// The shore is the slanting line .8x + y = -20, which crosses the middle row at x = -25.
float seaToTheLeft(Point at) {
    return at.x * .8f + at.y + 20;
}
// A slanting band of water around x + 1.2y = 0. On the middle row it reaches from x = -71 to 71,
// where 71 * .7 is about 50, and it is deepest in the middle, at -50.
float stream(Point at) {
    return std::fabs(at.x + at.y * 1.2f) * .7f - 50;
}
// An island around x = 120, 130 pixels to either side. Stretching y by 2.2 flattens it to about 59
// up and down, as the low camera would show a round one.
float atoll(Point at) {
    return 130 - length(at.x - 120, at.y * 2.2f);
}

Extra ours(Point pixel, int grade, float scale = 1) {
    return {tank, pixel, {.turn = 60, .look = grade}, scale};
}
// Turned by 225 against the 60 of our own tanks, so that the two sides roughly face each other.
Extra theirs(Point pixel, int grade, float scale = 1) {
    return {tank, pixel, {.turn = 225, .look = grade}, scale};
}
Extra wreck(Point pixel) {
    return {tank, pixel, {.turn = -50, .turret = 40, .look = 1, .wreck = true}, .9f};
}
// The default height suits a burning tank. On a building the caller gives the height of the
// flames, such as 25 for the tank factory.
Extra fire(Point pixel, float altitude = 8) {
    return {blaze, pixel, {}, .8f, altitude};
}
Extra troops(Point pixel, int grade) {
    return {squad, pixel, {.turn = 60, .look = grade}};
}
// It sets no look. The one helicopter that needs a grade is therefore written out in full in its
// banner, with the same altitude of 50.
Extra flying(Model model, Point pixel, float scale = 1) {
    return {model, pixel, {.turn = 60}, scale, 50};
}
Extra sailing(Model model, Point pixel, float scale = 1, int look = 0) {
    return {model, pixel, {.turn = 55, .look = look}, scale};
}

using enum Climate;

// The place in this list decides the file number, so a banner put in the middle renumbers those
// after it, in the two later lists as well.
std::vector<Banner> mainLine() {
    const Pose snowy{.look = SNOWY_ROOFS};
    return {
        {TROPICAL,
         {sailing(cruiser, {-180, -5}, .9f),
          ours({50, -10}, 0),
          troops({120, -25}, 0),
          {obstacles, {10, 50}},
          {outpost, {200, 15}}},
         seaToTheLeft},
        {TROPICAL,
         {troops({-120, -20}, 0), troops({-60, -10}, 1), {jeep, {-190, -15}, {.turn = 50}}, {camp, {90, 10}}},
         inland,
         {},
         -.06f},
        {DESERT,
         {ours({-150, -20}, 1),
          ours({-40, 5}, 2),
          {lorry, {70, -20}, {.turn = 60}},
          {mesa, {210, 30}},
          {mesa, {-270, 50}, {}, .7f}},
         inland,
         {},
         .1f},
        {TROPICAL,
         {sailing(cruiser, {-170, -15}),
          flying(fighter, {-60, -20}, .8f),
          {battery, {70, 15}, {.turn = 220}, 1.3f},
          {fortress, {190, -5}}},
         seaToTheLeft,
         EVENING},
        {WINTER, {ours({-150, -20}, 3), {obstacles, {-20, 0}}, {outpost, {80, 0}}, {snowyMountain, {230, 10}}}},
        {TROPICAL,
         {ours({-210, -15}, 3), ours({-130, 25}, 4), ours({-90, -30}, 4), wreck({30, 0}), fire({30, 0}),
          theirs({140, 20}, 5), theirs({200, -20}, 5)},
         inland,
         {},
         .2f},
        {WINTER,
         {{hamlet, {-170, 0}, snowy},
          {tankFactory, {130, 0}, {.wreck = true}, .8f},
          fire({130, 0}, 25),
          ours({-20, -25}, 4, .9f)},
         inland,
         DUSK},
        {TROPICAL, {sailing(carrier, {-170, -10}, .8f, 2), flying(fighter, {-20, -30}, .7f), {depot, {120, 0}}}, atoll},
        {TROPICAL,
         {{mountain, {40, 30}},
          {mountain, {250, 10}},
          {fortress, {140, -20}},
          {missileCar, {-140, -20}, {.turn = 60, .look = 4}},
          troops({-50, -25}, 4)}},
        {TROPICAL,
         {{hamlet, {170, 0}}, flying(bomber, {-150, -35}, 1.1f), flying(helicopter, {-10, -40}, .9f)},
         stream},
        {WINTER,
         {ours({-110, -20}, 6), ours({-10, 5}, 6), troops({70, -25}, 5), {camp, {190, 5}}},
         inland,
         EVENING,
         -.1f},
        {TROPICAL,
         {{lorry, {-150, -25}, {.turn = 55}},
          {fuelLorry, {-70, -12}, {.turn = 55}},
          {lorry, {10, 0}, {.turn = 55}},
          {mountain, {-230, 45}},
          {mountain, {220, 0}},
          flying(bomber, {100, -20}, .8f)},
         inland,
         {},
         -.08f},
        {DESERT,
         {{mesa, {130, 0}, {}, 1.4f},
          fire({130, 0}, 60),
          fire({170, -10}, 40),
          ours({-130, -20}, 7),
          troops({-40, -25}, 7),
          {standard, {-220, 0}, {}, .7f}},
         inland,
         DUSK,
         .2f},
        {TROPICAL,
         {ours({-190, -10}, 8),
          {missileCar, {-210, 35}, {.turn = 60, .look = 8}, .8f},
          {fortress, {170, -10}},
          fire({190, -10}, 30),
          {helicopter, {-20, -35}, {.turn = 60, .look = 8}, .9f, 50}},
         stream},
        {TROPICAL,
         {{grandCommand, {100, -15}, {}, .75f},
          fire({150, -15}, 40),
          ours({-120, -25}, 9),
          ours({-210, 0}, 9),
          wreck({-90, 45})},
         inland,
         EVENING,
         .15f},
        {TROPICAL,
         {sailing(carrier, {-170, -20}, .8f, 8),
          sailing(cruiser, {-190, 55}, .7f),
          {fortress, {130, -5}, {}, 1.2f},
          fire({160, -5}, 30)},
         atoll,
         EVENING},
    };
}

std::vector<Banner> explorations() {
    return {
        {TROPICAL,
         {{academy, {90, -10}}, troops({-90, -20}, 2), troops({-160, -5}, 2), {standard, {-230, 0}, {}, .7f}}},
        {DESERT, {{partsFactory, {90, -15}, {}, .85f}, wreck({-110, -20}), {goods, {-210, 10}}, {goods, {240, -25}}}},
        {TROPICAL,
         {sailing(carrier, {10, -10}, 1.4f, 5), sailing(cruiser, {-200, 35}, .7f), sailing(cruiser, {230, 45}, .5f)},
         openSea},
    };
}

std::vector<Banner> legionChapters() {
    return {
        {TROPICAL,
         {sailing(cruiser, {-190, -10}), {battery, {60, 5}, {.turn = 220}, 1.3f}, {fortress, {190, -10}, {}, 1.2f}},
         seaToTheLeft},
        {DESERT, {{outpost, {-160, 0}}, {fortress, {0, -10}, {}, 1.3f}, {outpost, {160, 0}}, {mesa, {280, 40}}}},
        {WINTER,
         {{snowyMountain, {-190, 10}}, {fortress, {0, -10}, {}, 1.3f}, {snowyMountain, {200, 20}, {}, 1.2f}},
         inland,
         EVENING},
        {DESERT,
         {{manufacturingPlant, {-130, -10}, {}, .8f}, {missileFactory, {140, 0}, {}, .8f}, theirs({10, -30}, 9)},
         inland,
         DUSK},
        {TROPICAL,
         {sailing(carrier, {120, -10}, 1.1f, 8), sailing(cruiser, {-200, -25}, .8f, 1),
          sailing(cruiser, {-130, 50}, .7f, 1)},
         openSea,
         EVENING},
    };
}

}  // namespace

void shootChapterBanners(const Studio& studio) {
    int number = FIRST_BANNER;
    // The number goes up for banners that shoot skips too, so shooting a few of them still gives
    // each its proper name.
    for (const auto& banners : {mainLine(), explorations(), legionChapters()}) {
        for (const Banner& banner : banners) shoot(studio, number++, banner);
    }
}

}  // namespace ovri::art
