// The units in battle, their wrecks and traces, and the carriers' strikes. The client lays each picture's middle on
// the unit's position and starts flashes and shots at fixed offsets from there, so the middles are chosen to fit.
#include "land/battleground.h"
#include "models/models.h"
#include "shots/battle.h"
#include "shots/shots.h"
#include "shots/units.h"

namespace ovri::art {
namespace {

using std::to_string;

struct Side {
    int number;
    float turn;
    Point flashLine;  // a point on the line along which a tank's flash and shell leave
    Point carCentre;  // puts a launcher where the missiles start
    Point fallen[3];  // where the men of a squad stand, from the picture of the fallen

    bool isOwn() const { return number == 1; }
    Pose poseOf(int look) const { return {.turn = turn, .look = look, .hostile = !isOwn()}; }
};
constexpr Side BATTLE_SIDES[] = {{1, UPPER_RIGHT, {14, -5}, {8, 32}, {{25, 5}, {-30, -10}, {0, -25}}},
                                 {2, LOWER_LEFT, {4, 2}, {-10, 24}, {{-22, -14}, {2, 18}, {38, -8}}}};

/// On the screen, from the left of the own side's field of fire to its right.
constexpr float TURRET_HEADINGS[] = {70, 52, 39, 26.565f, 17, 9, 1};
constexpr int TURRET_FRAMES = std::size(TURRET_HEADINGS), LAUNCH_FRAMES = 5, FIRING_FRAMES = 5, ROTOR_FRAMES = 3;
constexpr int FIRST_SINGLE_MISSILE = 8;  // the grade from which a launcher is seen empty

const View FIGURE_VIEW = unitView(FIGURE_ZOOM, FIGURE_CENTRE), FLYING_VIEW = unitView(1.05f, {0, 20}, Shadow::NONE);

View battleView(float zoom, Point centre, Shadow shadow = Shadow::CAST) {
    return {.centre = centre, .camera = {.zoom = zoom}, .light = BATTLE_LIGHT, .shadow = shadow};
}

std::string nameOf(const Weapon& weapon, const Side& side) {
    return "unit/" + to_string(weapon.id()) + "_" + to_string(side.number);
}

/// Men and helicopters also face the player at home, under these names. So the enemy's have others.
std::string uniformedNameOf(const Weapon& weapon, const Side& side) {
    return side.isOwn() ? nameOf(weapon, side) : "unit/" + to_string(weapon.id()) + "_foe_" + to_string(side.number);
}

/// How far the client moves the flash of this tank: its `DoubleTankTubeCfg`.
Point flashShiftOf(const Weapon& weapon, const Side& side) {
    switch (weapon.id()) {
        case 11020002: return side.isOwn() ? Point{0, 5} : Point{-5, 10};
        case 11050001:
        case 11050002: return side.isOwn() ? Point{} : Point{-5, 5};
        case 11050003: return side.isOwn() ? Point{-5, 0} : Point{0, 20};
        default: return {};
    }
}

void shootTank(const Studio& studio, int grade, const Side& side) {
    const Weapon weapon{1, grade};
    const Vec3 gun = gunPivotOf(grade);
    const Point pivot = Camera{.zoom = VEHICLE_ZOOM}.pixelOf({0, side.isOwn() ? gun.x : -gun.x, gun.z}),
                shift = flashShiftOf(weapon, side);
    const View view =
        battleView(VEHICLE_ZOOM, {pivot.x - side.flashLine.x - shift.x, pivot.y - side.flashLine.y - shift.y});
    Pose pose = side.poseOf(grade);
    for (int frame = 1; frame <= TURRET_FRAMES; frame++) {
        const float heading = TURRET_HEADINGS[side.isOwn() ? frame - 1 : TURRET_FRAMES - frame];
        pose.turret = turnTowards(heading) - UPPER_RIGHT;
        studio.shoot(nameOf(weapon, side) + "_" + to_string(frame) + ".png", tank, pose, view);
    }
}

void filmSoldiers(const Studio& studio, int grade, const Side& side) {
    const std::string name = uniformedNameOf({2, grade}, side);
    const Pose pose = side.poseOf(grade);
    Pose walking = pose;
    walking.walking = true;
    studio.film(name + "_1", STEP_FRAMES, trooper, walking, FIGURE_VIEW);
    studio.film(name + "_2", STEP_FRAMES, trooper, pose, FIGURE_VIEW);
    studio.film(name + "_3", FIRING_FRAMES, firingTrooper, pose, FIGURE_VIEW);
    if (grade == 0 && side.isOwn()) studio.film(name + "_4", STEP_FRAMES, trooper, pose, FIGURE_VIEW);  // at home

    Kit kit;
    if (fightsAlone(grade)) {
        kit.place(fallenTrooper, FIGURE_VIEW.camera.groundAt({10, 15}), pose);
    } else {
        Pose fallen = pose;
        fallen.turn -= 25;
        for (const Point at : side.fallen) {
            fallen.turn += 14;
            kit.place(fallenTrooper, FIGURE_VIEW.camera.groundAt(at), fallen);
        }
    }
    studio.shoot(name + ".png", Scene(kit.takeParts()), FIGURE_VIEW);
}

void filmHelicopter(const Studio& studio, int grade, const Side& side) {
    studio.film(uniformedNameOf({3, grade}, side), ROTOR_FRAMES, helicopter, side.poseOf(grade), FLYING_VIEW);
}

/// There they face the player. From behind, the frames of the battle serve.
void filmAtHome(const Studio& studio, int grade) {
    const Side& front = BATTLE_SIDES[1];
    const Pose pose{.turn = front.turn, .look = grade};
    studio.film(nameOf({2, grade}, front) + "_2", STEP_FRAMES, trooper, pose, FIGURE_VIEW);
    studio.film(nameOf({3, grade}, front), ROTOR_FRAMES, helicopter, pose, FLYING_VIEW);
}

void filmMissileCar(const Studio& studio, int grade, const Side& side) {
    const std::string name = nameOf({4, grade}, side);
    const View view = battleView(VEHICLE_ZOOM, side.carCentre);
    Pose pose = side.poseOf(grade);
    for (int frame = 0; frame < LAUNCH_FRAMES; frame++) {
        pose.moment = frame / (LAUNCH_FRAMES - 1.f);
        studio.shoot(name + "_" + to_string(frame + 1) + ".png", missileCar, pose, view);
    }
    pose.spent = true;
    if (grade >= FIRST_SINGLE_MISSILE) studio.shoot(name + ".png", missileCar, pose, view);
}

/// Each lies where its unit stood, though the client lays the pictures off the units' positions.
void shootWrecks(const Studio& studio, const Side& side) {
    const auto wreck = [&](const std::string& kind, Model model, Point centre) {
        studio.shoot("unit/die_" + kind + "_" + to_string(side.number) + ".png", model, side.poseOf(0),
                     battleView(VEHICLE_ZOOM, centre));
    };
    wreck("tank", tankWreck, side.isOwn() ? Point{-22, 30} : Point{-12, 22});
    wreck("fly", helicopterWreck, {-8, 14});
    wreck("car", missileCarWreck, {side.carCentre.x - (side.isOwn() ? 15 : 0), side.carCentre.y - 15});
}

void shootStrikers(const Studio& studio, const Side& side) {
    const std::string number = to_string(side.number);
    const int colours = side.isOwn() ? 0 : 1;
    const float turn = turnTowards(side.isOwn() ? 30 : 210);
    studio.shoot("skillRes/hangmu_" + number + ".png", carrier,
                 {.turn = turn, .look = side.isOwn() ? 7 : 5, .hostile = !side.isOwn()},
                 battleView(1.15f, side.isOwn() ? Point{-22, -8} : Point{34, 26}));
    studio.shoot("skillRes/fly_" + number + "_1.png", bomber, {.turn = turn, .look = colours},
                 battleView(1.7f, {0, 28}, Shadow::NONE));
    studio.shoot("skillRes/zhanjian_" + number + ".png", cruiser, {.turn = turn, .look = colours},
                 side.isOwn() ? battleView(1.7f, {0, 26}) : battleView(.95f, {0, 16}));
}

/// A shell hole in scorched earth.
class Crater : public Ground {
public:
    float height(Point) const override { return 0; }
    Surface surface(Point at) const override { return shelled({rgb(0x2e2822)}, at, 21, rgb(0x4e4234)); }
};

void shootTraces(const Studio& studio) {
    const Crater crater;
    studio.shoot("fight/fight_keng.png", Scene({}),
                 {.size = {124, 62}, .light = BATTLE_LIGHT, .fade = .5f, .ground = &crater});
    studio.shoot("fight/car_wheel.png", trackMarks, {.turn = turnTowards(30)}, battleView(1, {}, Shadow::NONE));
}

}  // namespace

void shootBattleUnits(const Studio& studio) {
    for (const Side& side : BATTLE_SIDES) {
        for (int grade = 0; grade < WEAPON_GRADES; grade++) {
            shootTank(studio, grade, side);
            filmSoldiers(studio, grade, side);
            filmHelicopter(studio, grade, side);
            filmMissileCar(studio, grade, side);
        }
        shootWrecks(studio, side);
        shootStrikers(studio, side);
    }
    for (int grade = 0; grade < WEAPON_GRADES; grade++) filmAtHome(studio, grade);
    shootTraces(studio);
}

}  // namespace ovri::art
