/*
 * Places a big ship on the slot with two small escorts, and gives each escort a gun that shells
 * the target at a fixed interval. Points are counted from the target, which is this node's origin,
 * and the tables are mirrored in x by the slot's scaleX. With _needRun an escort fades in at its
 * start, sails to its place, and only then opens fire.
 */
#include "ovri/world/effect/ShipMovie.h"

#include "engine/loop.h"
#include "ovri/util/Angles.h"
#include "ovri/world/effect/SeaWarBullet.h"
#include "ovri/world/effect/guns.h"

namespace ovri {
namespace {

/// From the centre of a slot whose ships are not mirrored.
struct Bearing {
    double angle, distance;
};
struct Station {
    Bearing start, place;
};
constexpr Station STATIONS[] = {{{-160, 230}, {155, 35}}, {{-140, 200}, {-45, 25}}};

struct Escort {
    double delay;
    double shellTime, bend, interval;
};
constexpr Escort ESCORTS[] = {{0, 0.2, 3, 0.8}, {0.5, 0.3, 10, 0.5}};

struct Battery {
    Point muzzle;
    double flashRotation;
};
constexpr Battery BATTERIES[] = {{{-18, 18}, -80}, {{18, 18}, 10}, {{13, -3}, 70}, {{-13, 0}, -120}};
constexpr Point SCATTER[] = {{-15, -10}, {0, 0}, {30, 10}};

Point mirroredFor(BattleSlot slot, Point point) {
    return {point.x * slot.scaleX(), point.y};
}

Point pointAt(BattleSlot slot, Bearing bearing) {
    return slot.centre() + mirroredFor(slot, getPointByDistanceAndAngle({}, bearing.angle, bearing.distance));
}

}  // namespace

void ShipMovie::show() {
    if (!_ships.empty()) return;
    createShip(Hull::Big, _slot.centre());
    addEscort(0);
    addEscort(1);
}

// The order of calls fixes the order in _ships: the big ship, escort 0, escort 1. openFire relies
// on it when it finds the first escort by index.
Node& ShipMovie::createShip(Hull hull, Point at) {
    return *_ships.emplace_back(
        putWarship(*this, {.hull = hull, .heading = _slot.scaleX() > 0 ? 30.0 : 150.0, .at = at}));
}

void ShipMovie::addEscort(int escort) {
    const Escort& kind = ESCORTS[escort];
    const Station& station = STATIONS[_slot.dir() == 1 ? escort : 1 - escort];
    const Point place = pointAt(_slot, station.place);
    Node& ship = createShip(Hull::Small, _needRun ? pointAt(_slot, station.start) : place);

    const Battery& battery = _slot.of(BATTERIES);
    // Counted from the final place, not from the ship, since the gun is a child of this node and
    // does not sail along.
    const Point muzzle = place + battery.muzzle;
    FireObj shot{.flash = guns::cannonFlash(battery.flashRotation),
                 .shell = guns::navalShell(kind.shellTime, kind.bend * _slot.scaleX())};
    // The shell's target counts from the gun: a muzzle at (82, 58) aims at (-82, -58), which is
    // this node's origin.
    shot.shell->targetPt = -muzzle;
    SeaWarBullet& gun = *put<SeaWarBullet>(*this, {.fireObj = shot, .x = muzzle.x, .y = muzzle.y, .z = 1});

    if (!_needRun) return openFire(escort, gun);
    ship.setOpacity(0);
    // Escort 1 waits 0.5 seconds and sails for 2, so its gun starts after 2.5, half a second
    // behind that of escort 0.
    ship.run(sequence({wait(kind.delay), together({fadeIn(0.3), moveTo(2, place)}),
                       call([this, escort, &gun] { openFire(escort, gun); })}));
}

void ShipMovie::openFire(int escort, SeaWarBullet& gun) {
    if (escort == 1) _ships[1]->setZ(-1);  // the first escort lies behind the big ship
    gun.every("moveEnd", ESCORTS[escort].interval, {.delay = 0},
              [&gun, slot = _slot] { gun.fire(mirroredFor(slot, SCATTER[loop().random(0, std::size(SCATTER) - 1)])); });
}

}  // namespace ovri
