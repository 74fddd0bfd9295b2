#pragma once

#include "ovri/world/effect/FireObj.h"

namespace ovri {

/// The muzzle of a gun on the map. Its shots are its children, and end with it.
class SeaWarBullet : public Node {
public:
    struct Options {
        FireObj fireObj;
        PLACE
    };

    explicit SeaWarBullet(const Options& options) : _fireObj(std::make_shared<FireObj>(options.fireObj)) {}

    void fire(Point from = {});
    /// Fires after `delay` seconds, and then again and again. A second call changes nothing.
    void autoFire(double delay = 0, double interval = 0);
    /// For taking new aim between shots.
    FireObj& getFireObj() { return *_fireObj; }

private:
    Ref<FireObj> _fireObj;
};

}  // namespace ovri
