// The small figures of the marches and battles on the world map.
#include "models/models.h"
#include "shots/shots.h"
#include "shots/units.h"

namespace ovri::art {
namespace {

using std::to_string;

/// From up to down; the client mirrors them for the left. The slanted two lie near the edges of a tile.
constexpr float HEADINGS[] = {90, 32, 0, -32, -90};
constexpr int GRADE = 3;  // of the vehicles; the soldiers are riflemen
constexpr int ROTOR_FRAMES = 3, IDLE_FRAMES = 4;

struct Scales {
    float vehicle, soldier, helicopter;
};
constexpr Scales ARMY{.62f, .95f, .55f}, LANDING_PARTY{.42f, .7f, .38f};

View soldierView(float zoom) {
    return unitView(zoom, {0, 12 * zoom});
}

/// It hangs above its shadow.
void hoveringHelicopter(Kit& kit) {
    kit.place(helicopter, {0, 0, 34}, {.moment = kit.pose.moment, .look = kit.pose.look});
}

void shootArmy(const Studio& studio) {
    for (int number = 0; const float heading : HEADINGS) {
        const std::string way = to_string(++number);
        const Pose pose{.turn = turnTowards(heading), .look = GRADE};
        studio.shoot("seaWar/tank_" + way + ".png", tank, pose, unitView(ARMY.vehicle, {0, 4}));
        studio.shoot("seaWar/car_" + way + ".png", missileCar, {.turn = pose.turn, .moment = .6f, .look = GRADE},
                     unitView(ARMY.vehicle, {0, 8}));
        studio.film("seaWar/soldier_run_" + way, STEP_FRAMES, trooper, {.turn = pose.turn, .walking = true},
                    soldierView(ARMY.soldier));
        studio.film("seaWar/soldier_stand_" + way, IDLE_FRAMES, firingTrooper, {.turn = pose.turn},
                    soldierView(ARMY.soldier));
        studio.film("seaWar/plane_run_" + way, ROTOR_FRAMES, hoveringHelicopter, pose,
                    unitView(ARMY.helicopter, {0, 24}));
    }
}

/// What has come ashore on an island: 1 is seen from behind, 2 from the front.
void shootLandingParty(const Studio& studio) {
    for (int number = 0; const float turn : {UPPER_LEFT, LOWER_RIGHT}) {
        const std::string way = to_string(++number);
        const Pose pose{.turn = turn, .look = GRADE};
        studio.shoot("seaWar/tank" + way + ".png", tank, pose, unitView(LANDING_PARTY.vehicle, {0, 4}));
        studio.shoot("seaWar/car" + way + ".png", missileCar, pose, unitView(LANDING_PARTY.vehicle, {0, 4}));
        studio.film("seaWar/soldier" + way + "_run", STEP_FRAMES, trooper, {.turn = turn, .walking = true},
                    soldierView(LANDING_PARTY.soldier));
        studio.film("seaWar/soldier" + way + "_stand", IDLE_FRAMES, firingTrooper, {.turn = pose.turn},
                    soldierView(LANDING_PARTY.soldier));
        studio.film("seaWar/plane" + way + "_run", ROTOR_FRAMES, hoveringHelicopter, pose,
                    unitView(LANDING_PARTY.helicopter, {0, 16}));
    }
}

/// A dome of gores in two colours, and the man on its lines.
void paratrooper(Kit& kit) {
    constexpr int GORES = 10;
    constexpr float RIM = 17, RIM_HEIGHT = 54;
    const Material stripe = kit.pose.look == 0 ? WHITE(0xd8452e) : WHITE(0x6f8a48);
    kit.place(trooper, {});
    for (int gore = 0; gore < GORES; gore++) {
        const auto turned = kit.at(0, 0, 0, gore * 360.f / GORES);
        kit.ball(RIM * .5f, 0, RIM_HEIGHT + 2, RIM * .66f, gore % 2 ? stripe : WHITE, .78f, .62f);
        kit.bar({1.5f, 0, 20}, {RIM, 0, RIM_HEIGHT}, .28f, WHITE);
    }
}

void shootAirborne(const Studio& studio) {
    for (const int look : {0, 1}) {
        View view = unitView(1.3f, {0, 40}, Shadow::NONE);
        view.camera.elevation = 18;
        studio.shoot("seaWar/jump_" + to_string(look + 1) + ".png", paratrooper,
                     {.turn = -30 - 50.f * look, .look = look}, view);
    }
    View above = unitView(.55f, {}, Shadow::NONE);  // the client turns it
    above.camera.elevation = 89;
    studio.shoot("fight/seaWar/plane.png", fighter, {.turn = turnTowards(0)}, above);
}

}  // namespace

void shootMapBattles(const Studio& studio) {
    shootArmy(studio);
    shootLandingParty(studio);
    shootAirborne(studio);
    // Numbered as the big ships: along the edges of the tiles, and down.
    for (const auto& [number, heading] : {std::pair{4, 30}, {14, -30}, {20, -90}}) {
        studio.shoot("seaWar/ship_small_" + to_string(number) + ".png", cruiser, {.turn = turnTowards(heading)},
                     unitView(.33f, {0, 4}));
    }
}

}  // namespace ovri::art
