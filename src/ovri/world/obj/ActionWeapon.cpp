#include "ovri/world/obj/ActionWeapon.h"

#include "engine/animation.h"
#include "engine/format.h"
#include "engine/loop.h"

namespace ovri {

void ActionWeapon::setAvatar(Ref<Picture> picture, Int64 weaponId) {
    _picture = std::move(picture);
    _weaponId = weaponId;
}

void ActionWeapon::start() {
    if (!_picture) return;
    _running = true;
    const auto rest = [this] {
        if (_running) after("rest", loop().random(1, 5), [this] { start(); });
    };
    playFrames(_picture, join("unit/", _weaponId, "_1_4"), {.interval = 1.0 / 6, .done = bind(rest)});
}

void ActionWeapon::stop(Avatar avatar) {
    _running = false;
    cancel("rest");
    if (avatar == Avatar::Goes && _picture) std::exchange(_picture, nullptr)->remove();
}

void ActionWeapon::setFilter(double brightness) {
    if (_picture) setTint(_picture, brightness);
}

}  // namespace ovri
