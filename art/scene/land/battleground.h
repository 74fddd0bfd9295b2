#pragma once

#include "land/landscape.h"

namespace ovri::art {

/// What war and work have done to a landscape.
struct Scars {
    struct Hole {
        Point at;
        float radius;
    };
    std::vector<Hole> holes;
    std::vector<float> lanes;  // the x along which columns have rolled, rising; at least one
    std::vector<Area> fields;
};

/// Digs a shell hole into a surface that lies at `offset` from the hole's middle.
Surface shelled(Surface surface, Point offset, float radius, Vec3 earth);

/// A landscape seen from nearer: with ruts, shell holes and furrows, dunes in the desert and ice in winter.
class Battleground : public Ground {
public:
    Battleground(const Landscape& land, Climate climate, Scars scars)
        : _land(land), _climate(climate), _scars(std::move(scars)) {}

    float height(Point at) const override { return _land.height(at); }
    Surface surface(Point at) const override;

private:
    Vec3 earth() const;
    Surface drifted(Surface surface, Point at) const;
    Surface rutted(Surface surface, Point at) const;

    const Landscape& _land;
    Climate _climate;
    Scars _scars;
};

}  // namespace ovri::art
