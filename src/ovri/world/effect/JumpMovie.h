#pragma once

#include "ovri/world/effect/AircraftMovie.h"

namespace ovri {

/// A transport drops paratroopers on the target. After the first drop a tank and a soldier stand there and fire.
class JumpMovie : public AircraftMovie {
public:
    explicit JumpMovie(const Options& options);

    void show(From from = From::Carrier);

private:
    void attack();
    void showWeapon();

    Aircraft _plane;
    bool _isShowWeapon = false;
};

}  // namespace ovri
