/*
 * Shoots the pictures and films of single units: weapons of each kind and grade, carriers, the
 * traffic of the map and the refugee. The weapons and the carriers' large pictures take their path
 * and centre from the table of avatars, while the other names are put together here from an id or
 * a word and a suffix for the direction. Small helpers run through a table of directions, so that
 * a model is shot once for each suffix. Portraits for lists and cards start from the common view
 * of a unit and change its camera and canvas.
 */
#include "shots/units.h"

#include "models/models.h"
#include "shots/shots.h"

namespace ovri::art {
namespace {

using std::to_string;

/// The two skins of a moving group: going down the screen, and going up.
struct Direction {
    const char* suffix;
    float turn;
};
constexpr Direction GROUP_DIRECTIONS[] = {{"_1", LOWER_LEFT}, {"_2", UPPER_RIGHT}};
// Aircraft fly along the other diagonal than the groups on the ground, also down first and then
// up.
constexpr Direction PLANE_DIRECTIONS[] = {{"_1", LOWER_RIGHT}, {"_2", UPPER_LEFT}};
// The other way round: here the first goes up and the second down, both to the right.
constexpr Direction REFUGEE_DIRECTIONS[] = {{"_1", UPPER_RIGHT}, {"_2", LOWER_RIGHT}};

constexpr float CARRIER_ZOOM = 1.3f;

/// From lower down, filling the canvas: for lists and cards.
View portrait(Size size, float fill, Shadow shadow) {
    View view = unitView(1, {}, shadow);
    view.size = size;
    view.fill = fill;
    view.camera.elevation = 24;
    // The card, 400 wide, makes do with a coarser grid than the icon of 80.
    view.quality.grid = size.width > 200 ? 3 : 4;
    return view;
}

void shootVehicle(const Studio& studio, const std::string& name, Model model, int look) {
    for (const auto& [suffix, turn] : GROUP_DIRECTIONS) {
        studio.shoot("map/moveWeapon/" + name + suffix + ".png", model, {.turn = turn, .look = look},
                     unitView(VEHICLE_ZOOM, {0, 6}));
    }
}

void filmSoldier(const Studio& studio, const std::string& name, int look) {
    for (const auto& [suffix, turn] : GROUP_DIRECTIONS) {
        studio.film("unit/" + name + suffix, STEP_FRAMES, trooper, {.turn = turn, .look = look, .walking = true},
                    unitView(FIGURE_ZOOM, FIGURE_CENTRE));
    }
}

void shootOnTheMove(const Studio& studio, const Weapon& weapon, Model model) {
    const std::string id = to_string(weapon.id());
    // The squad only stands for soldiers on foot; on the move a single trooper is filmed, step by
    // step.
    if (model == squad) {
        filmSoldier(studio, id + "_run", weapon.grade);
    } else if (model != helicopter) {  // which flies in the frames of the battle
        shootVehicle(studio, id, model, weapon.grade);
    }
}

void shootWeapon(const Studio& studio, const Tables& tables, const Weapon& weapon) {
    constexpr Model KINDS[] = {tank, squad, helicopter, missileCar};
    // Kinds count from 1, so 3 is the helicopter. Anything outside 1 to 4 would read past the
    // array.
    const Model model = KINDS[weapon.kind - 1];
    const Shadow shadow = model == helicopter ? Shadow::NONE : Shadow::CAST;
    // The table must have an entry for each weapon, since at() doesn't make one.
    const auto& [path, centre] = tables.avatars.at(weapon.id());
    studio.shoot(path, model, {.turn = LOWER_LEFT, .look = weapon.grade},
                 unitView(model == squad ? FIGURE_ZOOM : VEHICLE_ZOOM, centre, shadow));

    const std::string file = to_string(weapon.id()) + ".png";
    const Pose shown{.turn = -102, .look = weapon.grade};
    const bool onFoot = model == squad;
    // A single fighter takes the place of the squad, so that the portrait shows one man large.
    const Model sitter = onFoot ? fightingTrooper : model;
    View icon = portrait({80, 80}, onFoot || model == helicopter ? 1 : .95f, shadow),
         card = portrait({400, 300}, onFoot ? .94f : .88f, shadow);
    if (onFoot) icon.camera.elevation = card.camera.elevation = 12;  // low enough to see under the helmet
    studio.shoot("icon/wuqi/" + file, sitter, shown, icon);
    studio.shoot("icon/wuqi/max_" + file, sitter, shown, card);
    shootOnTheMove(studio, weapon, model);
}

void shootShips(const Studio& studio, const Tables& tables) {
    constexpr int FIRST_CARRIER = 51'000'001;
    constexpr int ICON_CLASSES[] = {0, 1, 3, 7};
    for (int look = 0; look < CARRIER_CLASSES; look++) {
        const auto& [path, centre] = tables.avatars.at(FIRST_CARRIER + look);
        studio.shoot(path, carrier, {.turn = UPPER_RIGHT, .look = look}, unitView(CARRIER_ZOOM, centre));
    }
    // The ids run on without gaps but the looks do not: the third icon shows class 3 and the
    // fourth class 7. Here an id is therefore not FIRST_CARRIER plus the look, as it is in the
    // loop above.
    for (int id = FIRST_CARRIER; const int look : ICON_CLASSES) {
        studio.shoot("icon/wuqi/" + to_string(id++) + ".png", carrier, {.turn = -70, .look = look},
                     portrait({80, 80}, .96f, Shadow::NONE));
    }
    // A fleet's pictures head right on the screen, then up (2 to 10) or down (12 to 20) in steps of 10 degrees.
    for (int number = 1; number <= 20; number++) {
        if (number == 11) continue;
        // Number 1 gives 0 degrees, 10 gives 90, 12 gives -10 and 20 gives -90. 11 would be 0
        // again, which is why it is skipped.
        const float turn = turnTowards((number < 11 ? number - 1 : 11 - number) * 10);
        studio.shoot("seaWar/ship_big_" + to_string(number) + ".png", carrier, {.turn = turn, .look = 4},
                     unitView(.43f, {0, 6}));
    }
}

void shootTraffic(const Studio& studio) {
    filmSoldier(studio, "patrol_man", 0);
    shootVehicle(studio, "jeep", jeep, 0);
    shootVehicle(studio, "lorry", lorry, 0);
    shootVehicle(studio, "fuel_lorry", fuelLorry, 0);
    for (const auto& [suffix, turn] : PLANE_DIRECTIONS) {
        studio.shoot("map/moveWeapon/plane" + std::string(suffix) + ".png", bomber, {.turn = turn},
                     unitView(1.6f, {0, 26}, Shadow::NONE));
        studio.shoot("map/moveWeapon/battle_plane" + std::string(suffix) + ".png", fighter, {.turn = turn},
                     unitView(1.2f, {0, 16}, Shadow::NONE));
    }
}

void filmRefugee(const Studio& studio) {
    const View view = unitView(1.85f, {0, 22});  // larger than a soldier, since he is there to be tapped
    for (const auto& [suffix, turn] : REFUGEE_DIRECTIONS) {
        // The first figure in the name is the direction, the second the action: nanmin_2_1 walks
        // down to the right, nanmin_2_2 stands there.
        const std::string name = "unit/nanmin" + std::string(suffix);
        studio.film(name + "_1", STEP_FRAMES, refugee, {.turn = turn, .walking = true}, view);
        studio.film(name + "_2", 6, refugee, {.turn = turn}, view);
    }
    // One direction is enough here, so the name has no figures.
    studio.film("unit/nanmin_die", 14, refugee, {.turn = -30, .look = 1}, view);
}

}  // namespace

void shootUnits(const Studio& studio, const Tables& tables) {
    // Kinds start at 1 and grades at 0, as shootWeapon expects them.
    for (int kind = 1; kind <= 4; kind++) {
        for (int grade = 0; grade < WEAPON_GRADES; grade++) shootWeapon(studio, tables, {kind, grade});
    }
    shootShips(studio, tables);
    shootTraffic(studio);
    filmRefugee(studio);
}

}  // namespace ovri::art
