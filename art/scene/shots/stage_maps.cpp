// The maps on which the stages of a chapter stand, and the stages themselves.
#include "models/models.h"
#include "models/strongholds.h"
#include "render/noise.h"
#include "shots/shots.h"
#include "shots/vista.h"

namespace ovri::art {
namespace {

// A map is cut into strips for the client: 2109 pixels give three of 640 and a last one of 189.
constexpr int WIDTH = 2109, STRIP = 640, HEIGHT = 1400;
// One camera serves for planning, for the road and for shooting. Stages and landmarks are given in
// pixels, so they only meet the ground drawn under them while all three agree.
constexpr Camera CAMERA{.zoom = .62f};
constexpr float STRONGHOLD_RISE = 90;  // of its foot above the stage's place

/// A model at a pixel of the map. What lands in the water swims.
struct Landmark {
    Model model;
    // In pixels of the whole map, with y growing upwards; shootMap turns it into a place on the
    // ground.
    Point pixel;
    float scale = 1;
    Pose pose;
    // Height in the units of the world, not in pixels. Anything above the ground gets no clearing
    // beneath it.
    float altitude = 0;
};

struct StageMap {
    // Both the key of the route in the tables and the start of the file names.
    int number;
    Climate climate;
    float openness;
    // A plain function pointer, so the lambdas of the maps can't capture anything. The smaller of
    // two values keeps the water of both, the larger keeps the land of both, and a negated isle is
    // a lake.
    float (*land)(Point pixel);  // pixels to the shore, negative at sea
    std::vector<Landmark> landmarks;
    Light light;
    int width = WIDTH;
};

float toPath(const std::vector<Point>& path, Point pixel) {
    float nearest = FAR;
    for (size_t i = 1; i < path.size(); i++) {
        const Vec3 way{path[i].x - path[i - 1].x, path[i].y - path[i - 1].y},
            off{pixel.x - path[i - 1].x, pixel.y - path[i - 1].y};
        nearest = std::min(nearest, length(off - way * clamp(dot(off, way) / dot(way, way))));
    }
    // A path of fewer than two points has no stretches and stays FAR from everything.
    return nearest;
}

/// A round island as the camera sees it.
float isle(Point pixel, float x, float y, float radius) {
    // The factor flattens the circle: a radius of 240 reaches 240 pixels sideways but only 160 up
    // and down.
    return radius - length(pixel.x - x, (pixel.y - y) * 1.5f);
}

/// A river from the lower edge to the upper.
float river(Point pixel, float x, float slant, float halfWidth) {
    // Negative in the water. Because of the .8, a half width of 24 gives 30 pixels of water on
    // either side of the winding middle line.
    return std::fabs(pixel.x - x - slant * (pixel.y - 400) - 46 * std::sin(pixel.y / 95)) * .8f - halfWidth;
}

// Land lies below the wave and sea above it. The length is not that of a whole wave, which is 2 pi
// times as long: 130 repeats after about 817 pixels.
float shore(Point pixel, float y, float swing, float length) {
    return y + swing * std::sin(pixel.x / length) - pixel.y;
}

/// A landscape with the road of the stages on it. In winter its waters are frozen.
class Theatre : public Landscape {
public:
    Theatre(const Plan& plan, std::vector<Point> road)
        : Landscape(plan), _road(std::move(road)), _winter(plan.climate == Climate::WINTER) {}

    // Works in layers: the ground of the plan, then ice over the water, then the road over both,
    // so that a road across a frozen river stays visible.
    Surface surface(Point at) const override {
        Surface ground = Landscape::surface(at);
        // Outside winter the depth is 0 and the branch is skipped; in winter it is how far the
        // ground lies below zero.
        if (const float depth = _winter ? -height(at) : 0; depth > 0) {
            const Vec3 ice = mix(rgb(0x7fa6c4), rgb(0xa9c8dc), clouds({at.x * .02f, at.y * .02f, 8}));
            // Replaces the whole surface, not only its colour, so nothing of the water remains.
            // Down to a depth of 3 it is the pale rim, from 9 on the full ice.
            ground = {mix(rgb(0xc4cfdc), ice, smooth(3, 9, depth))};
        }
        // Projected at height 0, as in planOf, so that hills don't push the road away from the
        // stages.
        const float aside = toPath(_road, CAMERA.pixelOf({at.x, at.y, 0}));
        // Only saves work. With grit between 0 and 1 the edge below shifts by at most 9 pixels, so
        // the earth ends by 28 at the latest.
        if (aside > 30) return ground;
        const float grit = clouds({at.x * .08f, at.y * .08f, 3});
        const Vec3 earth = rgb(_winter ? 0x8d8a8c : 0x9c8560) * (.8f + .4f * grit);
        // The limits are reversed, so the earth is strongest within 11 pixels and gone beyond 19.
        // At .85 some of the ground still shows through.
        ground.colour = mix(ground.colour, earth, .85f * smooth(19, 11, aside + (grit - .5f) * 18));
        return ground;
    }

private:
    // In pixels of the map, not in units of the world.
    std::vector<Point> _road;
    bool _winter;
};

// Only the middle is converted from pixels; the radius is already in units of the world.
Area clearing(Point pixel, float radius) {
    const Vec3 at = CAMERA.groundAt(pixel);
    return crater(at.x, at.y, radius);
}

/// Every stage stands on dry and open ground, whatever the map says.
Plan planOf(const StageMap& map, const Tables::Route& route) {
    // Stages beside the road need dry ground as well, but only those on it are joined by clearings
    // further down.
    std::vector<Point> stages = route.road;
    stages.insert(stages.end(), route.asides.begin(), route.asides.end());
    Plan plan{.climate = map.climate, .openness = map.openness};
    // Captures the function and the stages by value, because the plan is returned and outlives
    // this call.
    plan.inland = [land = map.land, stages](Point at) {
        const Point pixel = CAMERA.pixelOf({at.x, at.y, 0});
        // The noise roughens the smooth curves of the map, moving the shore by up to 35 pixels
        // where clouds stays between 0 and 1.
        float inland = land(pixel) + (clouds({at.x * .003f, at.y * .003f, 4}, 2) - .5f) * 70;
        for (const Point stage : stages) {
            const float x = pixel.x - stage.x;
            // Raises an island 48 pixels above the stage, to hold both the stage and the foot of
            // its stronghold at 90: they get at least about 48 and 53. It comes after the noise,
            // which therefore can't flood them. Beyond 400 pixels sideways it could only lift what
            // lies deeper than -308.
            if (std::fabs(x) < 400) inland = std::max(inland, 92 - length(x, (pixel.y - stage.y - 48) * .92f));
        }
        // A positive factor changes the steepness of the land but leaves the shoreline where it
        // is.
        return inland * 1.9f;
    };
    // Two clearings for each stage, one at the foot of the stronghold and one at the stage's own
    // place.
    for (const Point stage : stages) {
        plan.clearings.push_back(clearing({stage.x, stage.y + STRONGHOLD_RISE}, 72));
        plan.clearings.push_back(clearing(stage, 66));
    }
    for (size_t i = 1; i < route.road.size(); i++) {
        const Point from = route.road[i - 1], to = route.road[i];
        // Gives the shares .2, .35, .5, .65 and .8; the ends have the clearings of their stages.
        // The limit lies well between .8 and the next step, .95, so rounding can't change the
        // number of steps.
        for (float share = .2f; share < .9f; share += .15f)
            plan.clearings.push_back(clearing({mix(from.x, to.x, share), mix(from.y, to.y, share)}, 30));
    }
    return plan;
}

// The order matters: the landmarks add clearings to the plan, so the cast has to be complete
// before the landscape is made from it.
void shootMap(const Studio& studio, const StageMap& map, const Tables::Route& route) {
    const std::string name = "map/battle/" + std::to_string(map.number) + "_";
    // Asked with the common start of the names, before the costly scene is built.
    if (!studio.wants(name)) return;
    Plan plan = planOf(map, route);
    Cast cast;
    for (const auto& [model, pixel, scale, pose, altitude] : map.landmarks) {
        // Whether it swims is judged by the bare function of the map, without the noise and the
        // islands under the stages. Keep landmarks well away from the shore.
        addActor(cast, {model, CAMERA.groundAt(pixel) + ABOVE * altitude, pose, scale}, map.land(pixel) < 0);
        // Only what stands on the ground still has a height of exactly 0; swimmers and aircraft
        // need no clearing.
        if (cast.back().position.z == 0) plan.clearings.push_back(clearing(pixel, 72 * scale));
    }
    // The view holds its address, so it must live until the last strip is shot.
    const Theatre land(plan, route.road);
    View view{.size = {map.width, HEIGHT},
              .centre = {map.width / 2.f, HEIGHT / 2.f},
              .camera = CAMERA,
              .light = map.light,
              .quality = {.grid = 2, .suns = 1, .skies = 1},
              .ground = &land};
    // Staged once, while the view still covers the whole map; the strips then share one scene and
    // fit together at their edges.
    const Scene scene = staged(land, cast, view);
    for (int left = 0; left < map.width; left += STRIP) {
        // The last strip of 2109 pixels begins at 1920, is 189 wide, has its centre at 2014.5 and
        // gets the number 4.
        view.size.width = std::min(STRIP, map.width - left);
        view.centre.x = left + view.size.width / 2.f;
        studio.shoot(name + std::to_string(left / STRIP + 1) + ".jpg", scene, view);
    }
}

const Pose WRECK{.turn = -40, .turret = 50, .look = 1, .wreck = true};

/// A landing: the fleet lies off the beach, and the road leads to the hills.
StageMap coast() {
    return {1000,
            Climate::TROPICAL,
            .03f,
            [](Point at) {
                // Water wins wherever one of the four is negative: beyond the slanting beach,
                // along the lower edge, at the left or in the river. The carrier at (200, 1040)
                // gets about -318 from the beach alone, so it swims.
                return std::min({shore(at, 600 + at.x * .36f, 50, 130), at.y - 120 + 40 * std::sin(at.x / 170),
                                 at.x + 10, river(at, 1110, -.25f, 26)});
            },
            {{carrier, {200, 1040}, 1.5f, {.turn = -20, .look = 4}},
             {cruiser, {130, 790}, 1, {.turn = -20}},
             {cruiser, {480, 1200}, 1, {.turn = -10}},
             {cruiser, {820, 1120}, 1, {.turn = 20, .look = 1}},
             {fighter, {430, 880}, .8f, {.turn = 30}, 110},
             {fighter, {350, 850}, .8f, {.turn = 30}, 110},
             {camp, {240, 230}, .7f},
             {obstacles, {130, 540}, 1, {.turn = -40}},
             {battery, {620, 690}, 1.2f, {.turn = 150}},
             {tank, {640, 260}, .7f, WRECK},
             {hamlet, {800, 300}},
             {airport, {1350, 880}, .9f},
             {mountain, {1770, 820}, 1.5f},
             {mountain, {1930, 930}, 2.1f},
             {mountain, {2060, 800}, 1.3f},
             {mountain, {1700, 1040}, 1.3f},
             {hamlet, {1600, 270}},
             {waterTower, {1440, 230}, .8f}}};
}

StageMap desert() {
    return {1001,
            Climate::DESERT,
            .22f,
            [](Point at) {
                // Sea along the top and two lakes, the wider one around (800, 700).
                return std::min({shore(at, 1210, 60, 240), -isle(at, 800, 700, 95), -isle(at, 1610, 590, 62)});
            },
            {{mesa, {110, 250}, 1.5f},
             {mesa, {260, 190}},
             {mesa, {240, 880}, 1.8f},
             {mesa, {420, 960}, 1.2f},
             {camp, {630, 740}, .9f},
             {hamlet, {970, 790}, 1.1f, {.look = FLAT_ROOFS}},
             {hamlet, {820, 900}, 1, {.look = FLAT_ROOFS}},
             {tank, {1010, 220}, .7f, WRECK},
             {blaze, {1010, 216}, .7f},
             {obstacles, {620, 220}},
             {oilField, {1420, 880}},
             {oilField, {1560, 940}},
             {oilField, {1570, 820}},
             {silo, {1700, 900}},
             {fuelLorry, {1450, 790}, .8f},
             {blaze, {1560, 940}, 1.3f},
             {mesa, {2030, 880}, 2},
             {mesa, {1200, 1020}, 1.3f},
             {mesa, {1430, 190}},
             {bomber, {700, 1040}, 1, {.turn = 40}, 130},
             {cruiser, {1150, 1310}, 1, {.turn = 45}}}};
}

// The climate also makes Theatre freeze the river and the lake.
StageMap tundra() {
    return {1002,
            Climate::WINTER,
            .07f,
            [](Point at) { return std::min(river(at, 1385, -.2f, 24), -isle(at, 520, 1010, 210)); },
            {{snowyMountain, {90, 760}, 1.8f},
             {snowyMountain, {240, 690}, 1.2f},
             {snowyMountain, {170, 1160}, 2.2f},
             {snowyMountain, {900, 1130}, 2.3f},
             {snowyMountain, {1050, 1000}, 1.4f},
             {snowyMountain, {620, 1280}, 1.6f},
             {hamlet, {610, 830}, 1, {.look = SNOWY_ROOFS}},
             {hamlet, {1170, 250}, 1.1f, {.look = SNOWY_ROOFS}},
             {tank, {660, 250}, .7f, WRECK},
             {obstacles, {800, 300}},
             {camp, {1010, 840}},
             {tankFactory, {1660, 880}, .9f},
             {ironMine, {1820, 980}},
             {powerPlant, {1850, 880}},
             {snowyMountain, {2040, 1120}, 2.2f},
             {snowyMountain, {1600, 1220}, 1.8f},
             {battery, {1790, 230}, 1.2f}}};
}

StageMap archipelago() {
    return {1003,
            Climate::TROPICAL,
            -.02f,
            [](Point at) {
                // The largest value counts, so a pixel is land if it lies on any one island. The
                // carrier at (1000, 1000) is nearest to the last of them and still gets about
                // -242.
                return std::max({isle(at, 260, 590, 250), isle(at, 720, 300, 230), isle(at, 1200, 640, 240),
                                 isle(at, 1540, 310, 200), isle(at, 1950, 600, 270), isle(at, 520, 1130, 230),
                                 isle(at, 1500, 1100, 280)});
            },
            {{mountain, {500, 1130}, 1.9f},
             {airport, {1490, 1100}, .9f},
             {mountain, {2060, 700}},
             {hamlet, {240, 480}, .7f},
             {battery, {1330, 720}, 1.2f, {.turn = 120}},
             {cruiser, {250, 240}, 1, {.turn = 50}},
             {carrier, {1000, 1000}, 1.5f, {.turn = 35, .look = 7}},
             {cruiser, {730, 880}, 1, {.turn = 35}},
             {cruiser, {1050, 1240}, 1, {.turn = 35}},
             {cruiser, {1950, 240}, 1, {.turn = 215, .look = 1}},
             {cruiser, {1930, 1020}, 1, {.turn = 235, .look = 1}},
             {bomber, {170, 880}, 1, {.turn = 40}, 130},
             {fighter, {1420, 720}, .8f, {.turn = 40}, 100}}};
}

/// The enemy's heartland in the evening.
StageMap capital() {
    // Taking 50 from the distance to the wave turns a shore into a channel, with 50 pixels of
    // water on each side of the line and land above and below.
    return {1004,
            Climate::TROPICAL,
            .05f,
            [](Point at) { return std::min(river(at, 690, .25f, 30), std::fabs(shore(at, 1120, 70, 260)) - 50); },
            {{hamlet, {130, 680}},
             {hamlet, {250, 850}, 1.1f},
             {mountain, {500, 900}, 1.4f},
             {tank, {290, 210}, .7f, WRECK},
             {hamlet, {930, 640}},
             {tankFactory, {1000, 860}, .8f},
             {blaze, {1000, 860}, 1.2f, {}, 30},
             {store, {1330, 760}, .9f},
             {partsFactory, {1380, 880}, .8f},
             {hamlet, {1440, 240}},
             {obstacles, {1050, 220}},
             {grandCommand, {1930, 720}, .95f},
             {academy, {1770, 860}, .8f},
             {hamlet, {1600, 900}},
             {legionHall, {2040, 900}, .8f},
             {battery, {1830, 220}, 1.2f},
             {hamlet, {1200, 1280}},
             {hamlet, {1850, 1320}},
             {mountain, {160, 1310}, 1.5f},
             {bomber, {700, 1180}, 1, {.turn = 30}, 130}},
            EVENING};
}

StageMap jungle() {
    return {1005,
            Climate::TROPICAL,
            -.05f,
            [](Point at) {
                // Two rivers leaning opposite ways, and a lake between them.
                return std::min({river(at, 290, -.3f, 22), river(at, 1500, .3f, 28), -isle(at, 860, 1010, 150)});
            },
            {{camp, {130, 290}, .9f},
             {hamlet, {790, 730}, .9f},
             {mountain, {520, 1020}, 1.9f},
             {mountain, {660, 1180}, 2.2f},
             {mountain, {1170, 1080}, 1.8f},
             {mountain, {1330, 950}, 1.2f},
             {tank, {930, 230}, .7f, WRECK},
             {ironMine, {1330, 280}},
             {heliport, {1850, 820}, .9f},
             {mountain, {2010, 1100}, 2},
             {helicopter, {1700, 680}, .8f, {.turn = 220}, 80},
             {battery, {1990, 260}, 1.2f}}};
}

/// The legion's map does not scroll.
StageMap citadel() {
    // The land runs from x 10 to 630 and starts at y 70, with the sea above about 1080. The empty
    // light is there only to reach the width, which makes the map a single strip.
    return {
        2000,
        Climate::TROPICAL,
        .02f,
        [](Point at) { return std::min(310 - std::fabs(at.x - 320), std::min(at.y - 70, shore(at, 1080, 40, 90))); },
        {{grandCommand, {330, 930}, .9f},
         {battery, {110, 720}, 1.2f, {.turn = 200}},
         {mountain, {540, 800}, 1.1f},
         {obstacles, {520, 200}},
         {cruiser, {170, 1230}, 1, {.turn = 30, .look = 1}},
         {cruiser, {480, 1290}, 1, {.turn = 30, .look = 1}}},
        {},
        STRIP};
}

void shootStrongholds(const Studio& studio) {
    const View view{.size = {168, 144}, .centre = {0, 20}};
    studio.shoot("image/battle/battle_fighting.png", outpost, {}, view);
    studio.shoot("image/battle/battle_boss_fighting.png", fortress, {}, {.size = {200, 160}, .centre = {0, 18}});
    // The same depot twice; only its look tells an open stage from one that is passed.
    studio.shoot("image/battle/battle_zhixian_unpass.png", depot, {}, view);
    studio.shoot("image/battle/battle_zhixian_pass.png", depot, {.look = 1}, view);
}

}  // namespace

void shootStageMaps(const Studio& studio, const Tables& tables) {
    // The route is looked up before shootMap asks whether the map is wanted, so the tables need
    // one for each of the seven numbers in any case.
    for (const StageMap& map : {coast(), desert(), tundra(), archipelago(), capital(), jungle(), citadel()})
        shootMap(studio, map, tables.routes.at(map.number));
    shootStrongholds(studio);
}

}  // namespace ovri::art
