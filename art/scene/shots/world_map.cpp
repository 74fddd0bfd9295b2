// All that stands on the world map, and the islands and stretches of land under it.
#include "models/models.h"
#include "models/strongholds.h"
#include "models/world.h"
#include "render/noise.h"
#include "shots/shots.h"

namespace ovri::art {
namespace {

// Land is described at twice its size, so that its trees and beaches suit the small buildings of the map.
constexpr Camera FROM_AFAR{.zoom = .5f};
constexpr float TILE = 400;
constexpr float SHALLOWS = 84;  // from the shore to where the open sea shows alone

/// A mine is that of the home base, a little smaller.
struct Mine {
    int avatar;
    Model model;
    Size picture;  // fixed, since the avatar's effects count from its lower left corner
};

const Mine MINES[] = {
    {134, crystalMine, {172, 96}}, {135, ironMine, {180, 100}},     {136, oilField, {176, 136}},
    {137, powerPlant, {190, 110}}, {138, siliconWorks, {168, 132}},
};

void shootCoast(const Studio& studio, const std::string& name, const Plan& plan, Kit& kit, Size size, Point centre) {
    if (!studio.wants(name)) return;
    const Landscape land(plan);
    const View view{.size = size, .centre = centre, .camera = FROM_AFAR, .quality = LANDSCAPE_QUALITY, .ground = &land};
    land.furnish(kit, view);
    studio.cutOut(name, Scene(kit.takeParts()), view, [&](Point at) {
        constexpr float SUNKEN = 11;  // the water lies lower than the land, and so shows this much further back
        return std::pow(smooth(-SHALLOWS, -10, plan.inland({at.x - SUNKEN, at.y + SUNKEN})), 1.6f);
    });
}

/// Bays and capes: how far the shore lies beyond its plain outline.
float indented(Point at, float depth, float variant) {
    return depth * (2 * noise({at.x * .006f + 9, at.y * .006f + 9, variant}) - 1);
}

/// What a base or a mine stands on at sea.
void shootIslet(const Studio& studio, int id, float radius) {
    const Plan plan{.inland = [=](Point at) { return radius - length(at.x, at.y) + indented(at, 20, id); },
                    .clearings = {{-radius * .62f, -radius * .8f, radius * .8f, radius * .62f, 80}}};
    Kit kit;
    for (const float turn : {62, 78, 108, 126, 150, 166, 196, 214}) {
        const auto around = kit.at(0, 0, 0, turn);
        kit.palm(radius - kit.random(26, 44), 0, 0, kit.random(40, 54));
    }
    const int half = static_cast<int>((radius + SHALLOWS + 20) * .354f);
    shootCoast(studio, "map/building/island_" + std::to_string(id) + ".png", plan, kit, {4 * half, 2 * half + 16}, {});
}

/// A block of tiles, around the middle of its first.
Area groundOf(int alongX, int alongY, float round) {
    return {-TILE / 2, -TILE / 2, (alongX - .5f) * TILE, (alongY - .5f) * TILE, round};
}

Size pictureOf(int alongX, int alongY) {
    return {(alongX + alongY) * 200 + 40, (alongX + alongY) * 100 + 48};
}

/// Wooded hills on which nothing can stand.
void shootIsle(const Studio& studio, const Tables::Avatar& avatar, int tiles) {
    const Area ground = groundOf(tiles, 1, 190);
    const Plan plan{.inland = [=](Point at) { return indented(at, 42, tiles) - ground.distance(at) - 30; },
                    .openness = -.2f};
    Kit kit;
    kit.place(mountain, {-20, 20, -8}, {}, 1.15f);
    if (tiles > 1) {
        kit.place(mountain, {130, 30, -8}, {.turn = 70}, 1.45f);
        kit.place(mountain, {270, 40, -8}, {.turn = 200}, .9f);
        kit.place(reef, {520, 40, -6}, {}, 1.3f);
        kit.place(sunkenShip, {250, -222, -8}, {.turn = 12}, .8f);
    }
    shootCoast(studio, avatar.path, plan, kit, pictureOf(tiles, 1), avatar.centre);
}

/// Something may stand on any of its tiles, so their middles are open meadow. Woods, hills and hamlets lie between.
void shootLand(const Studio& studio, const Tables::Avatar& avatar, int alongX, int alongY) {
    const Area ground = groundOf(alongX, alongY, 210);
    Plan plan{.inland = [=](Point at) { return indented(at, 44, alongX + alongY) - ground.distance(at) + 18; },
              .openness = .02f};
    Kit kit;
    for (int x = 0; x < alongX; x++) {
        for (int y = 0; y < alongY; y++) {
            plan.clearings.push_back({x * TILE - 95, y * TILE - 95, x * TILE + 95, y * TILE + 95, 70});
            if (x == 0 || y == 0) continue;
            const Vec3 corner{(x - .5f) * TILE, (y - .5f) * TILE, 0};
            const int kind = (x + 3 * y + alongY) % 4;
            if (kind == 0 || kind == 3) kit.place(mountain, corner, {.turn = x * 80.f + y * 50}, 1.1f);
            if (kind != 1) continue;
            kit.place(hamlet, corner, {.turn = x % 2 * 90.f}, .85f);
            plan.trails.push_back({corner.x - 45, corner.y - 40, corner.x + 45, corner.y + 50, 30});
        }
    }
    shootCoast(studio, avatar.path, plan, kit, pictureOf(alongX, alongY), avatar.centre);
}

}  // namespace

void shootWorldMap(const Studio& studio, const Tables& tables) {
    const auto shoot = [&](int avatar, Model model, const Pose& pose = {}) {
        const auto& [path, centre] = tables.avatars.at(avatar);
        studio.shoot(path, model, pose, {.centre = centre});
    };
    for (int look = 0; look < 10; look++) shoot(201 + look, worldBase, {.look = look});
    for (int avatar = 221; const int look : {1, 4, 8}) shoot(avatar++, worldBase, {.look = look, .wreck = true});
    studio.film("self_flag", 8, ownFlag, {}, {.size = {64, 56}, .centre = {0, 25}, .shadow = Shadow::NONE});

    for (const auto& [avatar, model, picture] : MINES) {
        const auto& [path, centre] = tables.avatars.at(avatar);
        studio.shoot(path, model, {}, {.size = picture, .centre = {centre.x, centre.y - 4}, .camera = {.zoom = .8f}});
    }
    for (int look = 0; look < 6; look++) shoot(301 + look, pirates, {.look = look});
    for (int look = 0; look < 5; look++) shoot(307 + look, city, {.look = look});
    shoot(312, bossFortress);
    shoot(313, cityLine);
    shoot(314, cityDistrict);
    studio.shoot("map/building/island_306.png", bossFort, {}, {});

    shootIslet(studio, 401, 196);
    shootIslet(studio, 402, 166);
    shootIsle(studio, tables.avatars.at(500), 1);
    shootIsle(studio, tables.avatars.at(501), 2);
    shootLand(studio, tables.avatars.at(502), 3, 2);
    shootLand(studio, tables.avatars.at(503), 3, 3);
    shootLand(studio, tables.avatars.at(504), 4, 4);
}

}  // namespace ovri::art
