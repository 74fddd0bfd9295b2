/*
 * Shoots the picture of each building in the table, at the path and centre that the client's
 * avatar table gives, and then the frames of the parts that move on buildings. The same table
 * answers lotOf, which tells the planner of the home base how much ground a building type takes. A
 * building's shift goes into both, so the picture and its lot move together. A new building
 * therefore needs one entry here, with an avatar that the client's tables know.
 */
#include <stdexcept>

#include "models/models.h"
#include "shots/shots.h"

namespace ovri::art {
namespace {

// Several entries share this value, so it cannot serve as a key: lotOf needs a real type.
constexpr int NO_TYPE = 0;

struct Building {
    int avatar;
    Model model;
    Size picture;  // fixed, since the avatar's effects count from its lower left corner
    int type = NO_TYPE;
    // The ground it stands on, in units, while picture is in pixels. It stays empty for buildings
    // without a lot.
    Size plate;
    Vec3 shift;  // from the slot's position, where that would put it on a road
};

// lotOf takes the first entry with a given type, so real types must not repeat. The picture size
// of 160 is written again in shootBuildings for the open silo and has to stay equal to this one.
const Building BUILDINGS[] = {
    {101, command, {396, 256}, 1, {188, 188}},
    {102, grandCommand, {422, 308}},
    {103, refit, {334, 226}, 3, {146, 142}},
    {104, laboratory, {290, 166}, 4, {124, 124}, {-46, 0}},
    {105, store, {226, 140}, 6, {102, 102}},
    {107, powerPlant, {238, 138}, 8, {96, 96}},
    {109, crystalMine, {214, 120}, 10, {96, 96}},
    {111, academy, {274, 160}, 12, {116, 118}, {-46, 0}},
    {112, legionHall, {338, 218}, 13, {132, 160}},
    {113, arena, {392, 202}, 14, {186, 160}},
    {114, emptyLot, {208, 114}, 15, {96, 96}},
    {115, partsFactory, {310, 228}, 16, {132, 140}},
    {116, manufacturingPlant, {330, 224}, 17, {128, 156}},
    {117, airport, {474, 238}, 18, {260, 168}},
    {118, carrierHq, {324, 234}, 19, {146, 146}},
    {119, prison, {288, 192}, 21, {126, 126}},
    {121, prosperityEmblem, {196, 134}, MONUMENT_TYPE, {130, 232}, {-49, 24}},
    {123, tankFactory, {330, 196}, 2, {156, 128}, {0, 61}},
    {124, meritHall, {286, 192}, 22, {126, 116}},
    {125, ironMine, {224, 126}, 7, {96, 96}},
    {126, oilField, {220, 170}, 9, {96, 96}},
    {127, siliconWorks, {210, 166}, 11, {96, 96}},
    {128, barracks, {334, 160}, 24, {146, 142}, {0, 14}},
    {129, heliport, {338, 186}, 25, {146, 146}},
    {130, repairWorks, {302, 180}, 20, {128, 128}},
    {156, missileFactory, {294, 216}, 26, {128, 140}},
    {157, garage, {324, 186}, 27, {112, 172}},
    {158, warCentre, {376, 242}, 28, {166, 166}},
    {159, port, {316, 190}, 29, {120, 150}},
    {160, silo, {248, 192}},
    {161, harbourCrane, {208, 150}, NO_TYPE, {}, {-6, -26}},
    {162, waterTower, {146, 118}},
};

/// Something that moves on a building. Its frames are centred on the model's origin.
struct MovingPart {
    const char* name;
    Model model;
    int frames;
};

const MovingPart MOVING_PARTS[] = {
    {"building/dish", turningDish, 24},
    {"building/winding_wheel", windingWheel, 4},
    {"building/pump", pumpBeam, 16},

};

void filmMovingPart(const Studio& studio, const MovingPart& part) {
    constexpr Vec3 ALOFT{0, 0, 50};  // clear of the dirt and darkness near the ground
    // The view is centred on the pixel of ALOFT, so lifting the part does not move it within its
    // frame.
    const View view{.centre = Camera().pixelOf(ALOFT), .shadow = Shadow::NONE};
    for (int frame = 0; frame < part.frames; frame++) {
        Kit kit;
        // The cast keeps this from being a division of whole numbers, which would give 0 for each
        // frame. Four frames get the moments 0, .25, .5 and .75; 1 is left out, since a looping
        // part would be back at its start.
        kit.place(part.model, ALOFT, {.moment = static_cast<float>(frame) / part.frames});
        studio.shoot(part.name + ("_" + std::to_string(frame + 1)) + ".png", Scene(kit.takeParts()), view);
    }
}

}  // namespace

// The lot is relative to the slot, whose position the caller adds, with a margin of 4 on each
// side. Type 4 has a plate of 124 and a shift of -46, so its lot runs from x = -112 to 20 and from
// y = -66 to 66.
Area lotOf(int buildingType) {
    const auto building = std::ranges::find(BUILDINGS, buildingType, &Building::type);
    if (building == std::end(BUILDINGS))
        throw std::runtime_error("no model for building type " + std::to_string(buildingType));
    return Area::around(building->shift, building->plate.width + 8, building->plate.height + 8);
}

void shootBuildings(const Studio& studio, const Tables& tables) {
    for (const Building& building : BUILDINGS) {
        const auto& [path, centre] = tables.avatars.at(building.avatar);
        // Moving the centre back by the shift moves the building forward by it within a picture of
        // unchanged size, so the client can go on placing the picture by its slot.
        const Point shift = Camera().pixelOf(building.shift);
        studio.shoot(path, building.model, {},
                     {.size = building.picture, .centre = {centre.x - shift.x, centre.y - shift.y}});
    }
    for (const MovingPart& part : MOVING_PARTS) filmMovingPart(studio, part);
    // The silo's rocket starts in the tutorial.
    const auto& [siloPath, siloCentre] = tables.avatars.at(160);
    studio.shoot("map/building/silo_open.png", openSilo, {}, {.size = {248, 192}, .centre = {siloCentre.x, siloCentre.y}});
    studio.shoot("map/moveWeapon/super_missile.png", superMissile, {}, {.size = {72, 168}, .centre = {0, 60}, .shadow = Shadow::NONE});
    studio.film("building/prosperity_flag", 6, standard, {}, {.centre = {0, 47}, .shadow = Shadow::NONE});
}

}  // namespace ovri::art
