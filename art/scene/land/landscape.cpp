/*
 * Answers, for one ground point at a time, what colour, slope and height the land has there, and
 * sets lamps, trees, bushes and rocks on it. The signed distance to the shore comes first and
 * decides between sea and land. On land the distance to the nearest paved area decides between the
 * paving painter and the soil painter, and crater scorch goes over either. Distances to areas are
 * negative inside them. Noise is looked up by position, so separate calls agree with nothing
 * shared but the plan.
 */
#include "land/landscape.h"

#include "land/sea.h"
#include "render/noise.h"

namespace ovri::art {
namespace {

struct Soil {
    uint32_t common, dry, lush, pale, earth;
    float tufts;  // share of the grass that stands in tufts
};

/// By climate.
constexpr Soil SOILS[] = {
    {0x657f38, 0x88934b, 0x4f7029, 0xa79c5c, 0xa88e62, 1},
    {0xc4a470, 0xd2b682, 0xb08e5c, 0xdcc694, 0xa07c50, .12f},
    {0xbcc8d8, 0xccd5e0, 0xa9b9cf, 0xd6dde6, 0x8f8a86, 0},
};

struct Nearest {
    float distance = FAR, second = FAR;
    const Area* area = nullptr;
};

// One pass keeps the two smallest distances: 5, 3, 4 give {5, FAR}, then {3, 5}, then {3, 4}. Of
// two equally near areas the earlier in the list wins. An empty list leaves the area null, so
// follow it only after a test such as distance < 0.
Nearest nearest(const std::vector<Area>& areas, Point at) {
    Nearest found;
    for (const Area& area : areas) {
        const float distance = area.distance(at);
        if (distance < found.distance)
            found = {distance, found.distance, &area};
        else
            found.second = std::min(found.second, distance);
    }
    return found;
}

// The layer is the third noise coordinate. Equal layers and frequencies give equal patterns:
// paving and grass both read tone from layer 2 and grit from layer 5, so their patches run on
// across the border.
float patches(Point at, float frequency, float layer, int octaves = 3) {
    return clouds({at.x * frequency, at.y * frequency, layer}, octaves);
}

/// Single tufts and flowers on the grass. They are drawn in pixels of the picture, to stand upright.
Vec3 withTufts(Point at, Vec3 grass, float density) {
    // Two grids of cells, 11 by 7 and 7 by 5 pixels, lie over each other, and a hit in the coarser
    // one hides the finer. x + y runs across the picture and x - y down it, at half scale.
    for (int layer = 0; layer < 2; layer++) {
        const float width = 11 - 4 * layer, height = 7 - 2 * layer;
        const float column = (at.x + at.y) / width + layer * .5f,
                    row = (at.x - at.y) / 2 / height + hash(whole(column), 3, layer);
        const int i = whole(column), j = whole(row);
        // One draw decides the whole cell: at or above the density it stays bare, and the lowest
        // 1.2 % of the density become flowers. Winter's soil gives a density of 0 and so no tufts.
        const float kind = hash(i, j, 31 + layer);
        if (kind >= density) continue;
        // Sideways distance from the stem in pixels, and height above the cell's foot. The factor
        // 1.15 lets up pass 1 near the top, where nothing is drawn, so tips stay clear of the cell
        // above.
        const float x = (fract(column) - .3f - .4f * hash(i, j, 41)) * width, up = (1 - fract(row)) * 1.15f;
        if (kind < .012f * density) {
            if (std::fabs(x) < 1 && std::fabs(up - .5f) < .16f) return rgb(hash(i, j, 5) < .5f ? 0xf3ecd0 : 0xe9c04a);
            continue;
        }
        for (const float blade : {-1, 0, 1}) {
            if (std::fabs(x - blade * (.5f + 1.9f * up)) < .75f - .5f * up && up < 1) return grass * (.72f + .85f * up);
        }
    }
    return grass;
}

/// The kinds of paving at one point, with their stains and cracks.
class Paving {
public:
    explicit Paving(Point at)
        : _at(at),
          _tone(patches(at, .035f, 2)),
          _grit(patches(at, .22f, 5, 2)),
          _stain(smooth(.58f, .8f, patches(at, .02f, 9))) {
        const float crack = smooth(.009f, 0, std::fabs(patches(at, .03f, 11, 4) - .5f)) * smooth(.5f, .62f, _tone);
        _worn = (.87f + .25f * _grit) * (1 - .15f * _stain) * (1 - .4f * crack);
    }

    Vec3 quay(const Area& area) const {
        if (_at.y < area.y1 - 7) return slabs(0xa9a293, 0x97907f, 22);
        return rgb(fract((_at.x + _at.y) / 14) < .5f ? 0xd9a93a : 0x4b4a47) * (.8f + .3f * _grit);
    }

    Vec3 road(const Nearest& road) const {
        const Area& area = *road.area;
        const float along = area.runsAlongX() ? _at.x : _at.y;
        const float aside =
            std::fabs(area.runsAlongX() ? _at.y - (area.y0 + area.y1) / 2 : _at.x - (area.x0 + area.x1) / 2);
        const float wheelTrack = smooth(4, 1, std::fabs(aside - 9));
        const Vec3 tar = mix(rgb(0x7c7a72), rgb(0x6f6d67), _tone) * _worn * (1 - .12f * wheelTrack);
        // A dash covers 14.3 of every 26 units. It stops within 8 units of a second road, which
        // keeps crossings free of lines.
        const bool line = aside < 1.1f && fract(along / 26) < .55f && road.second > 8;
        return kerbed(line ? marked(tar, 0xe2d6ac) : tar, road.distance);
    }

    Vec3 yard(float toEdge, float toBay) const {
        const Vec3 concrete = slabs(0xaca38e, 0x9f9682, 20);
        return kerbed(std::fabs(toBay) < .9f ? marked(concrete, 0xe0b23c) : concrete, toEdge);
    }

    Vec3 lot(float toEdge) const {
        return kerbed(mix(rgb(0xa18c66), rgb(0x8a7653), _tone) * (.75f + .5f * _grit), toEdge);
    }

private:
    Vec3 marked(Vec3 colour, uint32_t paint) const { return mix(colour, rgb(paint), .75f - .45f * _stain); }

    Vec3 slabs(uint32_t light, uint32_t dark, float side) const {
        const float u = fract(_at.x / side) * side, v = fract(_at.y / side) * side,
                    toJoint = std::min({u, side - u, v, side - v});
        const float own = .9f + .16f * hash(whole(_at.x / side), whole(_at.y / side), 7);
        return mix(rgb(light), rgb(dark), _tone) * _worn * own * (1 - .32f * smooth(1.1f, .3f, toJoint));
    }

    Vec3 kerbed(Vec3 colour, float toEdge) const {
        // toEdge is negative on the area: the outermost 4.5 units become kerb, the last of them
        // darker, and the surface is shaded from 9 units inside up to the kerb.
        if (toEdge < -4.5f) return colour * (1 - .25f * smooth(-9, -4.5f, toEdge));
        return rgb(0xc4baa2) * (.85f + .25f * _grit) * (toEdge > -1 ? .75f : 1);
    }

    Point _at;
    float _tone, _grit, _stain, _worn;
};

}  // namespace

Area Area::around(Vec3 middle, float width, float depth) {
    return {middle.x - width / 2, middle.y - depth / 2, middle.x + width / 2, middle.y + depth / 2};
}

float Area::distance(Point at) const {
    // Shrinks the rectangle by round, measures to that core and takes round off again. For x 0 to
    // 100, y 0 to 40 and round 5, the point (110, 20) has x = 15 and y = -15, so 15 + 0 - 5 = 10.
    // The bare corner (100, 40) gives 7.1 - 5 = 2.1 and lies outside.
    const float x = std::fabs(at.x - (x0 + x1) / 2) - (x1 - x0) / 2 + round;
    const float y = std::fabs(at.y - (y0 + y1) / 2) - (y1 - y0) / 2 + round;
    return length(std::max(x, 0.f), std::max(y, 0.f)) + std::min(std::max(x, y), 0.f) - round;
}

float Landscape::inland(Point at) const {
    float distance = _plan.inland(at) + 8;
    // Noise moves the shore by up to about 30 units, fully where the shore is within 60 and not at
    // all from 200 on.
    if (std::fabs(distance) < 200)
        distance += (patches(at, .011f, 3, 4) - .5f) * 60 * smooth(200, 60, std::fabs(distance));
    for (const Area& quay : _plan.quays) {  // firm ground on it, deep water before it
        const float away = quay.distance(at);
        if (away < 0) return std::max(distance, 100.f);
        // Beside a quay the distance is pulled towards -40, most at its edge and on the +y side,
        // and not at all from 130 units away. At 65 units off towards +y, a distance of 60 is
        // mixed half-way to 10. The minimum below keeps a point that is deeper already as it is.
        const float untouched = std::max(smooth(0, 130, away), smooth(quay.y1 + 10, quay.y0 - 40, at.y));
        distance = std::min(distance, mix(-40.f, distance, untouched));
    }
    return distance;
}

float Landscape::toPaved(Point at) const {
    return std::min({nearest(_plan.roads, at).distance, nearest(_plan.yards, at).distance,
                     nearest(_plan.lots, at).distance, nearest(_plan.quays, at).distance});
}

// Level at 0 from 60 units inland on, falling to -9 at the shore line and out at sea.
float Landscape::height(Point at) const {
    return -9 * smooth(60, 0, inland(at));
}

Surface Landscape::surface(Point at) const {
    const float fromShore = inland(at);
    if (fromShore < 0) return coastalSea(at, -fromShore);
    const float fromPaved = toPaved(at);
    Surface surface = fromPaved > 0 ? nature(at, fromShore, fromPaved) : Surface{paving(at)};
    if (const float toCrater = nearest(_plan.craters, at).distance; toCrater < 50) {
        surface.colour =
            mix(surface.colour, rgb(0x3a3028), .85f * smooth(18, -14, toCrater + (patches(at, .09f, 6, 4) - .5f) * 46));
    }
    return surface;
}

Surface Landscape::nature(Point at, float fromShore, float fromPaved) const {
    // The rows of SOILS must stand in the order of Climate.
    const Soil& soil = SOILS[static_cast<int>(_plan.climate)];
    const float tone = patches(at, .035f, 2), grit = patches(at, .22f, 5, 2),
                fringe = (tone - .5f) * 45 + (grit - .5f) * 15;
    Vec3 colour = mix(rgb(soil.common), rgb(soil.dry), smooth(.38f, .62f, patches(at, .006f, 1)));
    colour = mix(colour, rgb(soil.lush), smooth(.5f, .7f, tone) * .7f);
    colour = mix(colour, rgb(soil.pale), smooth(.38f, .2f, tone) * .4f);
    colour = withTufts(at, colour * (.84f + .32f * grit), (.25f + .6f * tone) * soil.tufts);

    const Vec3 sand = mix(rgb(0xdcc594) * (.86f + .28f * grit), rgb(0xa08a5e), smooth(12, 2, fromShore));
    colour = mix(sand, colour, smooth(38, 52, fromShore + fringe));

    const float fromTrail = nearest(_plan.trails, at).distance;
    const float rut = fromTrail < 0 ? smooth(.62f, .8f, noise({at.x * .2f + tone * 2, at.y * .006f, 8})) : 0;
    const Vec3 earth = rgb(soil.earth) * mix(1, .68f, tone) * (.8f + .4f * grit) * (1 - .22f * rut);
    colour = mix(colour, earth, smooth(24, 2, std::min(fromPaved + fringe, fromTrail * .5f + fringe)) * .9f);
    return {colour * (1 - .3f * smooth(5, 0, fromPaved)), unit({(grit - .5f) * -.3f, (tone - .5f) * .5f, 1})};
}

Vec3 Landscape::paving(Point at) const {
    const Paving paving(at);
    // The order settles overlaps: quay over road over yard over lot. A point exactly on an edge,
    // at distance 0, fails the three tests and ends in lot, which gives it kerb colour without
    // needing an area.
    if (const Nearest quay = nearest(_plan.quays, at); quay.distance < 0) return paving.quay(*quay.area);
    if (const Nearest road = nearest(_plan.roads, at); road.distance < 0) return paving.road(road);
    if (const Nearest yard = nearest(_plan.yards, at); yard.distance < 0)
        return paving.yard(yard.distance, nearest(_plan.bays, at).distance);
    return paving.lot(nearest(_plan.lots, at).distance);
}

void Landscape::furnish(Kit& kit, const View& view) const {
    constexpr float SPACING = 26, BEYOND_VIEW = 70;
    for (const Area& road : _plan.roads) lightRoad(kit, road);

    const Point half{view.size.width / 2 + BEYOND_VIEW * view.camera.zoom,
                     view.size.height / 2 + BEYOND_VIEW * view.camera.zoom};
    const Area seen{view.centre.x - half.x, view.centre.y - half.y, view.centre.x + half.x, view.centre.y + half.y};
    Bounds ground;
    // The view's corners map to a slanted figure on the ground. Its bounding box also holds places
    // out of view, which the test on seen drops.
    for (const float x : {seen.x0, seen.x1}) {
        for (const float y : {seen.y0, seen.y1}) ground.include(view.camera.groundAt({x, y}));
    }
    for (int row = whole(ground.low.y / SPACING); row * SPACING < ground.high.y; row++) {
        for (int column = whole(ground.low.x / SPACING); column * SPACING < ground.high.x; column++) {
            // Each place has its own chance, so that a change of the plan moves no tree elsewhere.
            kit.seed(whole(hash(column, row, 13) * 1e6f));
            const Point at{column * SPACING + kit.random(-12, 12), row * SPACING + kit.random(-12, 12)};
            if (seen.distance(view.camera.pixelOf({at.x, at.y, 0})) < 0) plant(kit, at);
        }
    }
}

void Landscape::lightRoad(Kit& kit, const Area& road) const {
    for (float along = 40; along < std::max(road.x1 - road.x0, road.y1 - road.y0) - 20; along += 86) {
        const Point at = road.runsAlongX() ? Point{road.x0 + along, road.y1 + 4} : Point{road.x1 + 4, road.y0 + along};
        if (toPaved(at) > 1 && inland(at) > 45) kit.lamp(at.x, at.y, 0, 25);
    }
}

void Landscape::plant(Kit& kit, Point at) const {
    const auto room = [this](Point spot) {
        return std::min({toPaved(spot), nearest(_plan.clearings, spot).distance, nearest(_plan.trails, spot).distance,
                         nearest(_plan.craters, spot).distance});
    };
    const float fromShore = inland(at), roll = kit.random();
    if (fromShore < -6 || room(at) < 12) return;
    bool tall = true;  // nothing lies behind it that a crown would cover
    for (const float behind : {13, 26, 39, 52}) tall = tall && room({at.x - behind, at.y + behind}) > 10;

    // In a wood the chance of a tree climbs from .28 at a value of .5 to nearly 1 at .6, and rolls
    // under .12 ask for a palm. A single roll serves the whole chain below, so the order of its
    // branches matters.
    const float wood = patches(at, .008f, 21) - _plan.openness;
    const bool green = _plan.climate == Climate::TROPICAL;
    if (fromShore < 34) {
        if (roll < .1f)
            kit.rock(at.x, at.y, height(at), kit.random(5, 14), CLIFF);
        else if (roll < .2f && fromShore > 16 && tall)
            plantTree(kit, at, true);
    } else if (tall && wood > .5f && roll < (wood - .46f) * 7) {
        plantTree(kit, at, roll < .12f);
    } else if (roll < (green ? .09f : 0)) {
        kit.bush(at.x, at.y, 0, kit.random(4, 8));
    } else if (roll > (green ? .975f : .92f)) {
        kit.rock(at.x, at.y, 0, kit.random(4, green ? 9 : 20),
                 _plan.climate == Climate::WINTER ? CLIFF(0x8d9099) : CLIFF, .7f);
    }
}

void Landscape::plantTree(Kit& kit, Point at, bool palm) const {
    // Winter is asked first, so a palm wished for on a beach becomes a fir there.
    if (_plan.climate == Climate::WINTER)
        kit.fir(at.x, at.y, 0, kit.random(44, 68), SNOW);
    else if (palm || _plan.climate == Climate::DESERT)
        kit.palm(at.x, at.y, 0, kit.random(30, 44));
    else
        kit.tree(at.x, at.y, 0, kit.random(34, 50));
}

}  // namespace ovri::art
