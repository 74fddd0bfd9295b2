/*
 * Shows one unit of a landing group as a picture or looped frames, chosen by type and slot.
 * startEffect then adds the weapon: nothing for soldiers, a missile loop for launchers, steady
 * gunfire for the others. The missile is not drawn here; the callback, if there is one, gets this
 * node's position and does the rest.
 */
#include "ovri/world/effect/WeaponContainer.h"

#include "engine/animation.h"
#include "engine/format.h"
#include "ovri/data/UnitTables.h"

namespace ovri {

WeaponContainer::WeaponContainer(const Options& options)
    : _weaponType(options.weaponType), _slot(options.slot), _missile(options.missile), _body(put<Picture>(*this)) {
    // Lets a fade of the group reach the pictures inside.
    setCascade(true);
    _body->setScale(_slot.scaleX(), 1);
    if (_weaponType == WuQiCfg::SPECIAL_FORCES) {
        playFrames(_body, join("seaWar/soldier", _slot.dir(), "_run"), {.loop = true});
    } else if (_weaponType == WuQiCfg::HELICOPTER) {
        playFrames(_body, join("seaWar/plane", _slot.dir(), "_run"), {.loop = true});
    } else {
        _body->setPicture(join("#seaWar/", _weaponType == WuQiCfg::TANK ? "tank" : "car", _slot.dir(), ".png"));
    }
}

void WeaponContainer::startEffect() {
    constexpr double GUN_ROTATIONS[] = {-55, 55, 135, -135};
    if (_weaponType == WuQiCfg::SPECIAL_FORCES) return;
    if (_weaponType == WuQiCfg::MISSILE_VEHICLE) return loadMissile();
    const auto gunfire = put<Picture>(*this, {.anchor = BOTTOM_CENTER});
    gunfire->setRotation(_slot.of(GUN_ROTATIONS));
    playFrames(gunfire, "seaWar/fire", {.interval = 0.125, .loop = true});
}

void WeaponContainer::loadMissile() {
    // Each round is 1.5 seconds of waiting and then the smoke, whose end starts the next; the
    // missile leaves as the smoke begins.
    run(sequence({wait(1.5), call([this] {
                      playFrames(put<Picture>(*this), "seaWar/missile_smoke",
                                 {.interval = 0.1, .removeAtEnd = true, .done = [this] { loadMissile(); }});
                      if (_missile) _missile(position());
                  })}));
}

void WeaponContainer::soliderStand() {
    if (_weaponType != WuQiCfg::SPECIAL_FORCES) return;
    playFrames(_body, join("seaWar/soldier", _slot.dir(), "_stand"), {.loop = true});
}

}  // namespace ovri
