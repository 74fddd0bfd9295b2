// Whole pictures with their own landscape: backgrounds, banners and the introduction.
#include "land/sea.h"
#include "models/models.h"
#include "shots/shots.h"
#include "shots/vista.h"

namespace ovri::art {

namespace {

void shootBanners(const Studio& studio) {
    // Size, centre and quality are the same for all banners, so a banner differs only by what is
    // passed here. The number becomes the file's name.
    const auto banner = [&](int number, const Plan& plan, const Cast& cast, float zoom, const Light& light) {
        const View view{.size = {600, 176}, .centre = {0, 26}, .camera = {24, zoom}, .light = light, .quality = SMOKY};
        shootVista(studio, "map/banner/" + std::to_string(number) + ".jpg", plan, cast, view);
    };
    // Used as a trail, this makes the middle of the picture one broad worn field instead of a
    // path.
    const Area field{-170, -170, 170, 170, 100};
    banner(1, {.trails = {{-40, -400, 40, 400}}},
           {{tank, {0, 40}, {.turn = 90, .look = 2}},
            {tank, {-4, -50}, {.turn = 90, .look = 1}},
            {squad, {62, 56}, {.turn = 90}},
            {squad, {-66, -70}, {.turn = 90}},
            {helicopter, {130, 20, 60}, {.turn = 90, .look = 2}, .8f}},
           1.3f, {});
    // The two sides face each other: turns of 55 and 40 against 235 and 215, which is about half a
    // circle more. The blaze shares its place with the first crater, so the fire burns in the
    // hole.
    banner(6, {.trails = {field}, .craters = {crater(0, 6, 22), crater(60, 10, 10)}},
           {{tank, {-44, -76}, {.turn = 55, .look = 7}},
            {tank, {-130, -50}, {.turn = 40, .look = 7}},
            {tank, {50, 84}, {.turn = 235, .look = 8}},
            {tank, {120, 56}, {.turn = 215, .look = 9}},
            {blaze, {0, 6}},
            {standard, {-70, -10}, {}, .7f}},
           1.15f, EVENING);
    banner(9, {.climate = Climate::DESERT, .clearings = {{-110, -100, 110, 100}}},
           {{arena, {}}, {tank, {-96, -120}, {.turn = 30, .look = 5}}, {tank, {126, 96}, {.turn = 240, .look = 4}}},
           1.05f, {});
    // Both roads are 42 wide, with their middles at y = -121 and x = 121. The two tanks stand on
    // those lines, so a road that moves must take its tank along.
    banner(10, {.roads = {{-500, -142, 500, -100}, {100, -500, 142, 500}}, .clearings = {{-250, -250, 250, 250}}},
           {{grandCommand, {}, {}, .75f},
            {academy, {204, 70}},
            {store, {-30, -200}},
            {legionHall, {-170, -10}},
            {store, {40, 160}},
            {blaze, {46, 24, 40}, {}, .8f},
            {tank, {-130, -121}, {.look = 8}, .8f},
            {tank, {121, 30}, {.turn = -90, .look = 9}, .8f}},
           .74f, EVENING);
    // The land is a disc of radius 90 around (90, 150), positive inside. The battery at (76, 136)
    // is about 20 from the middle and so 70 inland; the cruiser at (0, -24) is 196 away, which
    // gives -106, open water. The ships are given at sea level themselves, with their wakes one
    // unit higher, because nothing here lowers them.
    banner(11, {.inland = [](Point at) { return 90 - length(at.x - 90, at.y - 150); }},
           {{cruiser, {0, -24, -9}, {.turn = 205, .look = 1}},
            {wake, {0, -24, -8}, {.turn = 205}},
            {cruiser, {-130, -50, -9}, {.turn = 205, .look = 1}, .6f},
            {battery, {76, 136}, {.turn = -90}}},
           1.25f, {});
    // The near tank has three times the scale of the others, 2.1 against .7, which makes them look
    // far away. It also gets a wider clearing, 105 against 35. The blaze floats 10 above the wreck
    // that shares its place.
    banner(12, {.climate = Climate::WINTER, .trails = {field}, .craters = {crater(-70, -90, 16)}},
           {{tank, {30, 16}, {.turn = 235, .look = 9}, 2.1f},
            {tank, {-110, -110}, {.turn = 50, .look = 2}, .7f},
            {tank, {-150, -50}, {.turn = 25, .look = 1, .wreck = true}, .7f},
            {blaze, {-150, -50, 10}, {}, .7f}},
           1.05f, EVENING);
}

/// The base under attack, and the fleet that comes to take it back.
void shootIntroduction(const Studio& studio) {
    constexpr int HEIGHT = 695;
    // The shore is the line where y is about 271 more than x, and the base lies on the side of
    // smaller y. As .7 and -.7 make a direction of nearly unit length, the value is close to the
    // distance from the shore: 190 at the origin, and 190 - 70 = 120 at the battery.
    const Plan base{
        .inland = [](Point at) { return 190 + at.x * .7f - at.y * .7f; },
        .roads = {{-260, -142, 600, -100}, {100, -600, 142, 200}},
        .craters = {crater(120, -120, 30), crater(40, -170, 24), crater(190, 20, 34), crater(-30, -120, 18)},
        .clearings = {{-100, -320, 320, 110}}};
    // Fires are placed apart from what burns: those at (240, 0), (20, -210) and (124, -116) belong
    // to the wrecked factory, store and tank beside them, and have to move with them. The wrecked
    // tank lies in the middle of the first crater.
    const Cast raid = {
        {grandCommand, {}},
        {tankFactory, {236, -10}, {.wreck = true}},
        {store, {30, -214}, {.wreck = true}},
        {emptyLot, {204, -204}, {.wreck = true}},
        {blaze, {56, 10, 56}, {}, 1.2f},
        {blaze, {240, 0, 36}, {}, 1.4f},
        {blaze, {20, -210, 22}},
        {blaze, {124, -116, 10}, {}, .7f},
        {tank, {120, -120}, {.turn = -30, .turret = 50, .look = 1, .wreck = true}, .8f},
        {tank, {-70, -121}, {.turret = 60, .look = 2}, .8f},
        {battery, {-150, -50}, {.turn = 110}},
        {bomber, {-70, -50, 170}, {.turn = -90, .look = 1}, 1.1f},
        {bomber, {10, 150, 150}, {.turn = -90, .look = 1}, .9f},
    };
    shootVista(studio, "image/guide/new_bg1.jpg", base, raid,
               {.size = {640, HEIGHT}, .centre = {20, 10}, .camera = {28, 1.2f}, .light = DUSK, .quality = SMOKY});

    // Again nearly a distance from the shore, since .35 and .94 make a unit direction. The first
    // tank, at (190, 110), comes to 66.5 + 103.4 - 60, about 110 inland; the carrier, at (-130,
    // -190), to about -284, well out at sea.
    const Plan beach{.inland = [](Point at) { return at.x * .35f + at.y * .94f - 60; },
                     .trails = {{130, 110, 250, 600}},
                     .clearings = {{60, 0, 330, 330}}};
    // Not constant, unlike the raid, because the ships are added below together with their wakes.
    Cast landing = {
        {tank, {190, 110}, {.turn = 80, .look = 5}, .9f},
        {tank, {120, 130}, {.turn = 85, .look = 2}, .9f},
        {tank, {186, 220}, {.turn = 90, .look = 7}, .9f},
        {missileCar, {270, 60}, {.turn = 80, .look = 2}, .9f},
        {squad, {250, 150}, {.turn = 80}},
        {squad, {120, 210}, {.turn = 80, .look = 2}},
        {standard, {250, 210}},
        {helicopter, {40, -10, 100}, {.turn = 80, .look = 5}},
        {helicopter, {240, -130, 70}, {.turn = 80, .look = 3}, .9f},
        {fighter, {-230, -80, 120}, {.turn = 80}, .8f},
        {fighter, {-260, -170, 120}, {.turn = 80}, .8f},
        {bomber, {-130, 10, 130}, {.turn = 80}},
    };
    for (const Actor& ship : Cast{{carrier, {-130, -190, -9}, {.turn = 80, .look = 7}, 1.35f},
                                  {cruiser, {60, -190, -9}, {.turn = 80}},
                                  {cruiser, {-330, -90, -9}, {.turn = 80}}}) {
        // The ships stand at -9 already, so each wake goes to -8, with the turn and scale of its
        // ship.
        landing.insert(landing.end(), {ship, {wake, ship.position + Vec3{0, 0, 1}, ship.pose, ship.scale}});
    }
    shootVista(studio, "image/guide/new_bg2.jpg", beach, landing,
               {.size = {1236, HEIGHT},
                .centre = {0, 20},
                .camera = {28, 1.15f},
                .light = EVENING,
                .quality = {.grid = 4, .suns = 1, .skies = 1}});
}

}  // namespace

void shootVistas(const Studio& studio) {
    shootBanners(studio);
    shootIntroduction(studio);
    // The scene has no parts, so the sea itself is the whole picture. It must outlive the call, as
    // the view holds only its address.
    const OpenSea sea;
    studio.shoot("image/ship/ship_bg.png", Scene({}),
                 {.size = {520, 260}, .quality = LANDSCAPE_QUALITY, .fade = .45f, .ground = &sea});
}

}  // namespace ovri::art
