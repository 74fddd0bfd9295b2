#pragma once

#include "engine/picture.h"
#include "ovri/module/smallGameModule/CampUnit.h"

namespace ovri {

/// The picture of one who fights in the training camp.
class CampActor : public Node {
public:
    struct Options {
        Ref<CampUnit> unit;
        PLACE
    };

    explicit CampActor(const Options& options);

    const CampUnit& unit() const { return *_unit; }
    /// Takes the unit's place, and shows the commander's health.
    void follow();
    /// The jolt of a shot that is fired, or of one that strikes.
    void recoil(Point way);
    void flash();

private:
    void putWake(double scale);
    void putPlate();
    void showHealth();

    Ref<CampUnit> _unit;
    Ref<Picture> _face, _health;
};

}  // namespace ovri
