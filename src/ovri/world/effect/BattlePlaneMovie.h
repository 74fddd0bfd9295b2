#pragma once

#include <array>

#include "ovri/world/effect/AircraftMovie.h"

namespace ovri {

/// A bombing run: three aircraft cross the target in formation, and a string of bombs falls on it.
class BattlePlaneMovie : public AircraftMovie {
public:
    explicit BattlePlaneMovie(const Options& options);

    void show(From from = From::Carrier);

private:
    void attack();

    std::array<Aircraft, 3> _planes;
};

}  // namespace ovri
