// The island of the home base, and the open sea.
#include "land/sea.h"
#include "models/models.h"
#include "render/parallel.h"
#include "shots/shots.h"

namespace ovri::art {

namespace {

// The tiles make up a picture of 2816 by 2304 pixels.
constexpr int TILE = 256, COLUMNS = 11, ROWS = 9;

/// The ground under a pixel of the home base. The origin of the units is its upper left corner.
Vec3 groundOf(Point pixel) {
    // Taking off 2304 makes the rows run from -2304 at the top to 0 at the bottom, the same span
    // that shootHomeBase uses for the centres of its tiles.
    return Camera().groundAt({pixel.x, pixel.y - ROWS * TILE});
}

/// In pixels of the home base.
constexpr Point COAST[] = {{150, 1664},  {250, 1874},  {430, 2004},  {680, 2042},  {930, 1974},  {1120, 1864},
                           {1330, 1704}, {1560, 1524}, {1700, 1439}, {2050, 1264}, {2405, 1087}, {2520, 964},
                           {2490, 784},  {2300, 604},  {2080, 454},  {1800, 334},  {1500, 244},  {1200, 194},
                           {900, 234},   {600, 344},   {330, 514},   {120, 694},   {10, 864},    {10, 1034},
                           {90, 1214},   {60, 1424}};

constexpr Point ANCHORAGE{790, 2128};  // of the warship that guards the base

/// Roads end inside each other, where their kerbs give way.
constexpr Area ROADS[] = {
    {908, -720, 952, 10},     {1100, -830, 1142, -20},  {1480, -1290, 1524, -100}, {1765, -824, 1809, -40},
    {2120, -1290, 2164, -40}, {640, -410, 2440, -368},  {1100, -660, 1524, -620},  {1480, -738, 1809, -696},
    {1765, -640, 2440, -598}, {1480, -898, 1624, -856}, {2120, -885, 2630, -843},  {1480, -1290, 2560, -1248},
};
constexpr Area PARADE_GROUND{1610, -1230, 1990, -810}, LORRY_PARK{952, -368, 1100, -230}, QUAY{1540, -72, 2440, -14, 1};

/// The marked places on the parade ground where the player's weapons stand, one row for each kind.
struct BayRow {
    // The bays of a row lie between x0 and x1 and follow one another from firstY towards smaller
    // y.
    float x0, x1, firstY;
    int count;
};
// The rows have to end inside PARADE_GROUND, which reaches y = -1230. The first ends at -821 - 8 *
// 47 = -1197.
constexpr BayRow BAY_ROWS[] = {
    {1907, 1972, -821, 8}, {1845, 1907, -821, 8}, {1783, 1845, -821, 8}, {1675, 1733, -971, 5}, {1622, 1675, -1053, 3}};

struct Fixture {
    Model model;
    Vec3 position;
    float turn, clearing;
};
const Fixture FIXTURES[] = {
    {camp, {1215, -770}, 0, 130},   {camp, {1700, -1380}, 0, 130},    {camp, {2560, -480}, 0, 130},
    {battery, {742, -62}, 100, 70}, {battery, {800, 6}, 80, 70},      {battery, {866, 40}, 70, 70},
    {battery, {2740, -780}, 0, 70}, {battery, {2740, -880}, -10, 70},
};

/// The distance from the shore, worked out once on a coarse grid.
class Shore {
public:
    // The smooth outline is finished before the rows are shared out, and each row writes its own
    // stretch of the grid, so no lock is needed. The minus sign makes land positive and sea
    // negative, as Plan::inland expects.
    Shore() {
        const std::vector<Point> line = smoothCoast();
        parallel(SIDE, [&](int row) {
            for (int column = 0; column < SIDE; column++)
                _inland[row * SIDE + column] =
                    -distanceToOutline(line, {CORNER.x + column * STEP, CORNER.y + row * STEP});
        });
    }

    // Blends the four grid points around the place. At x = -40 the column is 20 / 8 = 2.5, halfway
    // between columns 2 and 3. The clamp stops at SIDE - 2 so that the neighbour at + 1 still
    // exists; places off the grid get the value at its edge.
    float operator()(Point at) const {
        const float x = clamp((at.x - CORNER.x) / STEP, 0, SIDE - 2), y = clamp((at.y - CORNER.y) / STEP, 0, SIDE - 2);
        const auto along = [&](int row) {
            return mix(_inland[row * SIDE + whole(x)], _inland[row * SIDE + whole(x) + 1], fract(x));
        };
        return mix(along(whole(y)), along(whole(y) + 1), fract(y));
    }

private:
    static constexpr int SIDE = 480;
    static constexpr float STEP = 8;
    // From here the grid covers 479 steps of 8, up to x = 3772 and y = 1452. A larger island would
    // need a larger SIDE.
    static constexpr Point CORNER{-60, -2380};

    static std::vector<Point> smoothCoast() {
        // The index wraps round, so the last stretches use the first points again and the outline
        // closes.
        const auto given = [](size_t index) { return groundOf(COAST[index % std::size(COAST)]); };
        std::vector<Point> line;
        for (size_t i = 0; i < std::size(COAST); i++) {
            const Vec3 before = given(i), from = given(i + 1), to = given(i + 2), after = given(i + 3);
            for (const float share : {0.f, .2f, .4f, .6f, .8f}) {
                // A Catmull-Rom curve, which passes through the given points. Share 0 gives from
                // and share 1 would give to; 1 is left out because the next stretch starts there,
                // and a doubled point would add an edge of no length.
                const Vec3 bend = before * 2 - from * 5 + to * 4 - after + ((from - to) * 3 + after - before) * share;
                const Vec3 point = from + (to - before + bend * share) * (share / 2);
                line.push_back({point.x, point.y});
            }
        }
        return line;
    }

    std::vector<float> _inland = std::vector<float>(SIDE * SIDE);
};

Area lotAt(const Tables::Slot& slot) {
    const Area lot = lotOf(slot.type);
    const Vec3 at = groundOf(slot.position);
    return {lot.x0 + at.x, lot.y0 + at.y, lot.x1 + at.x, lot.y1 + at.y};
}

// Gathers what the land has to leave room for. Lots follow the client's slots, so a slot whose
// type has no building makes lotOf throw and stops the whole picture.
Plan islandPlan(const Tables& tables) {
    constexpr float BAY_WIDTH = 47;
    Plan plan{.inland = Shore(),
              .roads = {std::begin(ROADS), std::end(ROADS)},
              .yards = {PARADE_GROUND, LORRY_PARK},
              .quays = {QUAY}};
    for (const Tables::Slot& slot : tables.slots) plan.lots.push_back(lotAt(slot));
    // Bay i of a row reaches from firstY - (i + 1) * 47 to firstY - i * 47. The first bay of the
    // first row lies between y = -868 and -821.
    for (const BayRow& row : BAY_ROWS)
        for (int i = 0; i < row.count; i++)
            plan.bays.push_back({row.x0, row.firstY - (i + 1) * BAY_WIDTH, row.x1, row.firstY - i * BAY_WIDTH, 0});
    for (const Fixture& fixture : FIXTURES)
        plan.clearings.push_back(Area::around(fixture.position, fixture.clearing, fixture.clearing));
    for (const Point decoration : tables.decorations)
        plan.clearings.push_back(Area::around(groundOf(decoration), 110, 110));
    // The refugees' path is kept open at its start, middle and end, with a square of 50 at each.
    for (const auto& [from, to] : tables.refugees) {
        for (const float share : {0.f, .5f, 1.f})
            plan.clearings.push_back(Area::around(mix(groundOf(from), groundOf(to), share), 50, 50));
    }
    return plan;
}

/// Bollards, end walls, and a pier with goods between every two berths.
void furnishHarbour(Kit& kit, const std::vector<Point>& berths) {
    constexpr float CRANE_X = 2200;  // it needs its room
    for (float x = QUAY.x0 + 12; x < QUAY.x1; x += 26) kit.pillar(x, QUAY.y1 - 9, 0, 2, 4, DARK, 1.3f);
    // The walls stand from -9 up to -9 + 13 = 4 and are 4 longer than the quay is wide.
    for (const float end : {QUAY.x0, QUAY.x1})
        kit.box(end, (QUAY.y0 + QUAY.y1) / 2, -9, 7, QUAY.y1 - QUAY.y0 + 4, 13, CONCRETE);
    // An imagined berth 104 before the first puts the first pier 52 to its left, and the last pier
    // stands 54 beyond the last berth. There has to be at least one berth, and they have to come
    // in order along the quay for the piers to fall between them.
    float previous = groundOf(berths.front()).x - 104;
    for (const Point berth : berths) {
        const float middle = groundOf(berth).x, between = (previous + middle) / 2;
        kit.place(pier, {between, QUAY.y1});
        // No goods at a berth whose middle lies within 60 of the crane, between x = 2140 and 2260.
        if (std::fabs(middle - CRANE_X) > 60) kit.place(goods, {middle - 14, QUAY.y0 + 20});
        previous = middle;
    }
    kit.place(pier, {previous + 54, QUAY.y1});
}

Scene islandScene(const Landscape& island, const Tables& tables) {
    Kit kit;
    furnishHarbour(kit, tables.berths);
    for (const Fixture& fixture : FIXTURES) kit.place(fixture.model, fixture.position, {.turn = fixture.turn});
    // The vehicles stand at x = 986, 1024 and 1062, within the park's 952 to 1100.
    for (float x = LORRY_PARK.x0 + 34; const Model model : {lorry, lorry, fuelLorry}) {
        kit.place(model, {x, LORRY_PARK.y1 - 46}, {.turn = -90}, .7f);
        x += 38;
    }
    kit.place(cruiser, groundOf(ANCHORAGE) + Vec3{0, 0, -9}, {}, 1.1f);
    // The client draws only the monument's flags.
    const Area plaza = lotAt(*std::ranges::find(tables.slots, MONUMENT_TYPE, &Tables::Slot::type));
    // The lot already carries the building's shift, so its middle is where the monument belongs.
    // The slots have to contain one of MONUMENT_TYPE.
    kit.place(monument, {(plaza.x0 + plaza.x1) / 2, (plaza.y0 + plaza.y1) / 2});
    // Growth is set out once for the whole picture, centred at (1408, -1152), not tile by tile, so
    // a tree on a border continues in the next tile.
    island.furnish(kit, {.size = {COLUMNS * TILE, ROWS * TILE}, .centre = {COLUMNS * TILE / 2, -ROWS * TILE / 2}});
    return Scene(kit.takeParts());
}

}  // namespace

// The land and the scene are made once and shared by the 99 tiles, which differ in nothing but the
// centre of the view. That makes their edges fit together.
void shootHomeBase(const Studio& studio, const Tables& tables) {
    const Landscape island(islandPlan(tables));
    const Scene scene = islandScene(island, tables);
    for (int row = 0; row < ROWS; row++)
        for (int column = 0; column < COLUMNS; column++) {
            // The tile at row 0 and column 0 has its centre at (128, -2176), and the bottom row
            // has its centres at y = -128.
            const Point centre{(column + .5f) * TILE, (row + .5f - ROWS) * TILE};
            studio.shoot("map/1001/1001_" + std::to_string(row) + "_" + std::to_string(column) + ".jpg", scene,
                         {.size = {TILE, TILE}, .centre = centre, .quality = LANDSCAPE_QUALITY, .ground = &island});
        }
    const OpenSea sea;
    studio.shoot("map/single_map.jpg", Scene({}), {.size = {SEA_TILE, SEA_TILE}, .ground = &sea});
}

}  // namespace ovri::art
