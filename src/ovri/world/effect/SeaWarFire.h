#pragma once

#include "engine/picture.h"
#include "ovri/world/effect/FireObj.h"

namespace ovri {

/// One shot of a SeaWarBullet: flash, shell with its trail, burst. It removes itself when all has played; gunfire
/// stays as long as its gun.
class SeaWarFire : public Node {
public:
    struct Options {
        Ref<const FireObj> fireObj;
        PLACE
    };

    explicit SeaWarFire(const Options& options) : _fireObj(options.fireObj) {}

    void fire();

private:
    void showGunfire(const FireObj::Gunfire& gunfire);
    void showFlash(const FireObj::Flash& flash);
    void launch(const FireObj::Shell& shell);
    void leavePuff(const FireObj::Shell& shell, Point at);
    void land();
    Ref<Picture> show(const ShotPicture& look);

    Ref<const FireObj> _fireObj;
};

}  // namespace ovri
