#pragma once

#include <functional>

#include "kit/kit.h"
#include "render/view.h"

namespace ovri::art {

/// A rectangle on the ground, in units.
struct Area {
    float x0, y0, x1, y1;
    float round = 5;

    static Area around(Vec3 middle, float width, float depth);
    bool runsAlongX() const { return x1 - x0 > y1 - y0; }
    /// Negative inside.
    float distance(Point at) const;
};

enum class Climate { TROPICAL, DESERT, WINTER };

/// What a stretch of land consists of.
struct Plan {
    std::function<float(Point)> inland = [](Point) { return 1000.f; };  // distance from the shore, negative at sea
    Climate climate = Climate::TROPICAL;
    float openness = 0;  // 0.1 leaves only scattered groves
    std::vector<Area> roads, yards, lots;
    std::vector<Area> quays;   // their water lies towards +y
    std::vector<Area> bays;    // marked on the yards
    std::vector<Area> trails;  // trodden earth
    std::vector<Area> craters;
    std::vector<Area> clearings;  // nothing grows here
};

/// Paints sea, beach, grass and all that is paved by a plan, and plants what is left.
class Landscape : public Ground {
public:
    explicit Landscape(Plan plan) : _plan(std::move(plan)) {}

    float height(Point at) const override;
    Surface surface(Point at) const override;

    /// Lamps along the roads, and trees, bushes and rocks wherever the view has room for them.
    void furnish(Kit& kit, const View& view) const;

private:
    float inland(Point at) const;
    float toPaved(Point at) const;
    Surface nature(Point at, float fromShore, float fromPaved) const;
    Vec3 paving(Point at) const;
    void lightRoad(Kit& kit, const Area& road) const;
    void plant(Kit& kit, Point at) const;
    void plantTree(Kit& kit, Point at, bool palm) const;

    Plan _plan;
};

}  // namespace ovri::art
