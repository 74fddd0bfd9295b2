// The three battlefields and the beachhead. All have one layout, which the client's slots and paths decide: the armies
// roll along y between x = -130 and 140 and stop on either side of y = 25, and the warship sails along x = 350.
#include "land/battleground.h"
#include "models/models.h"
#include "render/noise.h"
#include "shots/battle.h"
#include "shots/shots.h"

namespace ovri::art {
namespace {

// With 1386 rows, the field of 1136 leaves (1386 - 1136) / 2 = 125 rows above it and as many
// below.
constexpr Size CANVAS_SIZE{640, 1386};  // the field of 1136 in its middle, and more for the tallest screens
// The shoreline swings by 10 to either side of this x, from 212 to 232, because shootBattlefield
// adds a sine to it. Winter's floes near the coast count from 14 beyond it, which is past the
// largest swing.
constexpr float SHORE_X = 222;
constexpr Area ARMIES{-190, -900, 185, 900}, OWN_BEACH{185, -900, 205, -230};  // a tree there would seem to be run over

/// A model in the style of its field.
struct Prop {
    Model model;
    // Just x and y: the height is read from the land when the prop is placed, so a prop follows
    // the relief.
    Point at;
    float turn = 0, scale = 1;
    // Scale does not change this side, so a model placed larger needs its room widened by hand. At
    // 0 the prop gets no clearing, as with the ice floes.
    float room = 50;  // the side of the square in which nothing grows
};

// What sets one field apart. The plan is unfinished here: shootBattlefield adds the coast and the
// clearings that the fields have in common, and keeps those already listed.
struct Battlefield {
    Plan plan;
    std::vector<Prop> props;
    // Farmland. It is used twice: as clearings, so that no tree stands in it, and in the Scars
    // handed to the Battleground.
    std::vector<Area> fields;
    Light light = BATTLE_LIGHT;
    Size size = CANVAS_SIZE;
    Point centre;
};

// A Prop has no place for a length, so the length is part of the function itself: hedgerow<150.f>
// and hedgerow<130.f> are two models.
template <float LENGTH>
void hedgerow(Kit& kit) {
    kit.hedge(0, 0, 0, LENGTH, 0, 9);
}

template <float LENGTH>
void paling(Kit& kit) {
    kit.fence(0, 0, 0, LENGTH);
}

void palms(Kit& kit) {
    // The y offsets are -15, 0 and 15, which keeps the group centred on its origin and its trunks
    // apart, while x strays by up to 16. The kit is seeded anew for each prop, so groves differ
    // from one another but come out the same on the next run.
    for (int i = 0; i < 3; i++) kit.palm(kit.random(-16, 16), i * 15 - 15, 0, kit.random(38, 56));
}

void firs(Kit& kit) {
    for (int i = 0; i < 3; i++) kit.fir(kit.random(-16, 16), i * 20 - 20, 0, kit.random(44, 66), SNOW);
}

void supplies(Kit& kit) {
    for (int i = 0; i < 3; i++) kit.crate(i * 3.f, i * 11 - 11, 0, 9.5f, kit.random(-14, 14));
    // It starts at 9.5, the size of the crates below, and so rests on them. At y = -5 it lies over
    // the joint between the crates at -11 and 0.
    kit.crate(2, -5, 9.5f, 8, 20);
    // i % 2 * 6 sets the barrels in a zigzag, at x = 13 and 19 by turns, 4 apart in y. The third
    // is the red one.
    for (int i = 0; i < 4; i++) kit.barrel(13 + i % 2 * 6, i * 4 - 12, 0, i == 2 ? RED : ARMY);
}

void breastwork(Kit& kit) {
    kit.sandbags(0, 0, 0, 46);
    // The wings mirror each other and join the straight part. A wing of 20 turned by 45 degrees
    // reaches about 7 to each side of its centre at (29, 7), so its inner end is near (22, 0),
    // just inside the middle's end at 23.
    for (const float sign : SIDES) kit.sandbags(sign * 29, 7, 0, 20, 3, sign * 45);
}

void millChimney(Kit& kit) {
    // The plinth is 18 high, which is where the chimney starts. Change both numbers together.
    kit.box(0, 0, 0, 22, 22, 18, BRICK(0x94553e));
    kit.chimney(0, 0, 18, 8, 84, BRICK(0x94553e));
}

/// A village behind a landing beach.
Battlefield village() {
    // The lorry at x = -310 stands on the trail, which spans -322 to -302, so the two have to move
    // together. The landing craft at x = 236 and 230 sit at the waterline and depend on SHORE_X in
    // the same way.
    return {.plan = {.openness = -.05f, .trails = {{-322, -900, -302, 900}}},
            .props = {{church, {-400, 266}, 0, 1, 110},
                      {cottage, {-378, 132}, 90, 1, 80},
                      {cottage, {-378, 400}, 90, 1, 80},
                      {ruin, {-245, 130}, 0, .95f, 80},
                      {ruin, {-250, 290}, 0, .85f, 80},
                      {cottage, {-470, 420}, 0, .9f, 70},
                      {cottage, {-385, 500}, 0, .9f, 70},
                      {hedgerow<150.f>, {-345, 450}, 90},
                      {reef, {530, -310}},
                      {buoy, {440, -170}},
                      {buoy, {440, -420}},
                      {hedgerow<130.f>, {-445, 150}, 90},
                      {paling<70.f>, {-345, 70}, 90},
                      {haystack, {-470, 236}},
                      {haystack, {-497, 252}, 0, .8f},
                      {lorry, {-310, 60}, 90, .85f},
                      {bunker, {-228, 410}, -90},
                      {breastwork, {-215, 10}, 180},
                      {supplies, {-232, -32}},
                      {deadTree, {-205, 70}},
                      {deadTree, {-212, 228}},
                      {barbedWire, {-190, 350}},
                      {landingCraft, {236, -250}, 172},
                      {landingCraft, {230, -120}, 188},
                      {supplies, {178, -180}},
                      {obstacles, {190, -10}},
                      {barbedWire, {160, 76}},
                      {obstacles, {196, 120}},
                      {breastwork, {188, -320}, -90}},
            .fields = {{-600, 60, -456, 220}, {-640, 236, -520, 380}, {-620, 400, -520, 560}, {-720, 580, -540, 720}}};
}

/// A fort and its oasis.
Battlefield oasis() {
    // The fuel lorry at x = -306 is in the middle of the trail from -312 to -300. There is no
    // farmland here, so the scars get an empty list of fields.
    return {.plan = {.climate = Climate::DESERT, .openness = .12f, .trails = {{-312, -900, -300, 900}}},
            .props = {{desertFort, {-420, 290}, 0, 1.1f, 150},
                      {clayHouse, {-372, 130}, 0, 1, 70},
                      {clayHouse, {-440, 160}, 90, .9f, 70},
                      {clayHouse, {-246, 232}, 0, .9f, 70},
                      {clayHouse, {-370, 430}, 0, 1, 70},
                      {ruin, {-238, 110}, 0, .85f, 80},
                      {palms, {-350, 66}},
                      {palms, {-246, 300}},
                      {palms, {-510, 215}},
                      {palms, {-530, 330}},
                      {mountain, {-640, 320}, 0, 1.3f},
                      {mountain, {-560, 450}, 70, 1.1f},
                      {mountain, {-640, 640}, 150, 1.4f},
                      {palms, {-440, 520}},
                      {fuelLorry, {-306, 190}, -90, .85f},
                      {watchtower, {-225, 380}},
                      {barbedWire, {-192, 330}},
                      {camp, {-250, -10}, 0, .7f, 90},
                      {sunkenShip, {510, -330}, 55},
                      {buoy, {450, -150}},
                      {supplies, {-215, 440}},
                      {breastwork, {-200, 180}, 180},
                      {landingCraft, {234, -200}, 166},
                      {obstacles, {194, -320}},
                      {supplies, {176, -130}},
                      {barbedWire, {172, -20}},
                      {obstacles, {198, 60}}}};
}

/// A railway and a shelled mill.
Battlefield winterFront() {
    // The clearing takes in the railway at x = -300 and ends at -190, where ARMIES begins, so
    // nothing grows between the track and the troops. The firs at x = -225 still stand there,
    // because they are props. The light keeps the direction of the battle sun and gives it a
    // warmer colour.
    Battlefield field{.plan = {.climate = Climate::WINTER, .openness = -.08f, .clearings = {{-335, -900, -190, 900}}},
                      .props = {{railway, {-300, 190}},
                                {ruin, {-385, 250}, 0, 1.3f, 110},
                                {millChimney, {-440, 320}},
                                {cottage, {-375, 385}, 90, 1, 80},
                                {cottage, {-370, 120}, 90, .9f, 80},
                                {watchtower, {-238, 400}},
                                {ruin, {-226, 60}, 0, .75f},
                                {supplies, {-250, 200}},
                                {barbedWire, {-200, 290}},
                                {obstacles, {-205, 190}},
                                {deadTree, {-230, -20}},
                                {deadTree, {-240, 130}},
                                {firs, {-225, -80}},
                                {bunker, {187, -50}, -60, .85f},
                                {barbedWire, {168, 50}},
                                {obstacles, {187, -170}},
                                {supplies, {182, -290}}},
                      .light = {.sun = BATTLE_LIGHT.sun, .sunColour = Vec3{1, .86f, .7f} * 2.9f}};
    for (int i = 0; i < 70; i++) {  // the warship's channel stays open
        // Odd floes lie near the coast, from x = 236 to about 280, and even ones beyond 450. The
        // ship at x = 350 passes between them. y climbs by 11 a floe, from -620 to 139, so either
        // side gets one every 22.
        const float x = i % 2 ? SHORE_X + 14 + hash(i, 1) * 44 : 450 + hash(i, 1) * 230;
        field.props.push_back({iceFloe, {x, i * 11.f - 620}, 0, .4f + hash(i, 2) * (i % 2 ? .7f : 1.3f), 0});
    }
    return field;
}

/// Where troops are lined up. The client's slots fill the lanes, the enemy's the clearing, and its pier stands on the
/// beach at y = -40.
Battlefield beachhead() {
    // The camera is moved to (-44, 22) and the picture is 26 rows shorter than the others. The
    // clearing ends at y = 326, and the ruin at y = 390 stays beyond it.
    return {.plan = {.openness = -.1f, .trails = {{-312, -900, -300, 900}}, .clearings = {{-304, 90, 10, 326}}},
            .props = {{camp, {-262, -150}, 0, .75f, 100},
                      {supplies, {-226, -60}},
                      {lorry, {-306, 60}, 90, .85f},
                      {ruin, {-256, 390}, 0, .85f, 80},
                      {cottage, {-380, 240}, 90, 1, 80},
                      {barbedWire, {-196, 420}},
                      {supplies, {150, -330}},
                      {breastwork, {170, -400}, -90},
                      {obstacles, {194, -260}},
                      {obstacles, {196, 130}},
                      {landingCraft, {236, -330}, 176},
                      {buoy, {440, -260}}},
            .size = {640, 1360},
            .centre = {-44, 22}};
}

/// Most shells fell between the armies.
Scars scarsOf(const Battlefield& field, int id) {
    // The hashes below depend on the index and the id alone, so a field gets the same holes on
    // each run, and another id gives another pattern. The third argument gives each quantity a
    // draw of its own.
    Scars scars{.lanes = {-88, -4, 84}, .fields = field.fields};
    // The y of these holes runs from -30 to 80, which is centred on the 25 where the armies stop.
    // Their x advances by 58 from -180, so the seven spread over the whole front.
    for (int i = 0; i < 7; i++)
        scars.holes.push_back({{i * 58 - 180 + hash(i, id) * 30, hash(i, id, 1) * 110 - 30}, 6 + hash(i, id, 2) * 11});
    // The other holes lie along the flanks, odd ones from x = 135 and even ones from -200, each up
    // to 50 further. On a flank they are 120 apart in y: -360 to 240 on the odd side, -200 to 400
    // on the even one.
    for (int i = 0; i < 12; i++) {
        const float x = (i % 2 ? 135 : -200) + hash(i, id, 3) * 50;
        scars.holes.push_back({{x, i * 60 - (i % 2 ? 420.f : 200.f)}, 5 + hash(i, id, 4) * 9});
    }
    return scars;
}

// Takes the field by value, because it completes the plan in place. The order matters: first the
// plan, then the land made from it, then the props, which need the land's heights, and last the
// growth, which needs the clearings.
void shootBattlefield(const Studio& studio, const std::string& name, int seed, Battlefield field) {
    Plan& plan = field.plan;
    // Positive on land and negative in the water: about 222 at x = 0, and about -128 on the ship's
    // course at x = 350.
    plan.inland = [](Point at) { return SHORE_X - at.x + 10 * std::sin(at.y * .017f); };
    plan.clearings.push_back(ARMIES);
    plan.clearings.push_back(OWN_BEACH);
    plan.clearings.insert(plan.clearings.end(), field.fields.begin(), field.fields.end());
    for (const Prop& prop : field.props)
        if (prop.room > 0) plan.clearings.push_back(Area::around({prop.at.x, prop.at.y}, prop.room, prop.room));
    const Landscape land(plan);
    const Battleground ground(land, plan.climate, scarsOf(field, seed));
    // The view holds a pointer to the ground, so the ground has to live until the picture is shot.
    const View view{.size = field.size,
                    .centre = field.centre,
                    .light = field.light,
                    .quality = LANDSCAPE_QUALITY,
                    .ground = &ground};

    Kit kit;
    // The names bind by position. A member added to Prop has to be added here too, in the same
    // place.
    for (const auto& [model, at, turn, scale, room] : field.props) {
        // The seed comes from the position, not from the place in the list, so adding or
        // reordering props leaves the random details of the others as they were. Moving a prop
        // changes its own.
        kit.seed(whole(at.x * 31 + at.y));
        // The climate is passed on as the look, by its number, so the order of Climate's values
        // matters to the models that read it.
        kit.place(model, {at.x, at.y, land.height(at)}, {.turn = turn, .look = static_cast<int>(plan.climate)}, scale);
    }
    // Growth goes into the same kit as the props, and has to do so before takeParts hands the
    // parts to the scene.
    land.furnish(kit, view);
    studio.shoot(name, Scene(kit.takeParts()), view);
}

}  // namespace

// The second number picks the pattern of shell holes and nothing else.
void shootBattlefields(const Studio& studio) {
    shootBattlefield(studio, "map/3001.jpg", 3001, village());
    shootBattlefield(studio, "map/3002.jpg", 3002, oasis());
    shootBattlefield(studio, "map/3003.jpg", 3003, winterFront());
    shootBattlefield(studio, "image/budui/ground.jpg", 1, beachhead());
}

}  // namespace ovri::art
