/*
 * Draws a marching unit or a ship, moves it along a path and lets units shoot. runPath stores the
 * points and starts runOn, which takes one point, faces it, moves there and is called again when
 * the move ends. With no points left, a unit turns by its slot and opens fire. setAction keeps the
 * facing in _look, from which startFire picks the muzzle, so a look must be set before a shot.
 */
#include "ovri/world/obj/SeaWarMoveObj.h"

#include "engine/animation.h"
#include "engine/format.h"
#include "ovri/util/Angles.h"
#include "ovri/world/effect/SeaWarBullet.h"
#include "ovri/world/effect/guns.h"

namespace ovri {
namespace {

using SeaWarUtil::Facing;

constexpr double SPEED = 60;
constexpr double HEADINGS_TO_TARGET[] = {135, 45, -45, -135};

struct Muzzle {
    Point at;
    double rotation = 0;
};

// For each of the five pictures: as drawn, and mirrored.
constexpr Muzzle TANK_MUZZLES[5][2] = {{{{-12, 39}, -28}, {{-12, 39}, -28}},
                                       {{{20, 29}, 25}, {{-23, 26}, -85}},
                                       {{{38, 9}, 65}, {{-33, 9}, -115}},
                                       {{{25, -10}, 92}, {{-22, -10}, -148}},
                                       {{{-12, -24}, 152}, {{-12, -24}, 152}}};
constexpr Muzzle HELICOPTER_MUZZLES[5][2] = {{{{0, 20}, 180}, {{0, 20}, 180}},
                                             {{{22, 10}, -120}, {{-22, 10}, 120}},
                                             {{{30, -8}, -90}, {{-30, -8}, 90}},
                                             {{{21, -22}, -60}, {{-21, -22}, 60}},
                                             {{{0, -28}, 0}, {{0, -28}, 0}}};

struct Gun {
    FireObj fireObj;
    Point at;
    double interval = 0;  // none: it is fired once, and never stops
};

/// Of a unit that stands at `place`.
Gun gunOf(SeaWarMoveObj::Kind kind, Facing facing, Point place) {
    // Pictures count from 1, rows from 0; the second column is for a facing with negative scale.
    const auto muzzleOf = [=](const Muzzle(&table)[5][2]) { return table[facing.image - 1][facing.scaleX < 0]; };
    switch (kind) {
        case SeaWarMoveObj::Kind::Tank: {
            const Muzzle muzzle = muzzleOf(TANK_MUZZLES);
            return {{.flash = guns::cannonFlash(muzzle.rotation), .shell = guns::lightShell()}, muzzle.at, 1.5};
        }
        case SeaWarMoveObj::Kind::Helicopter: {
            const Muzzle muzzle = muzzleOf(HELICOPTER_MUZZLES);
            return {guns::rocket(muzzle.rotation), muzzle.at, 1};
        }
        case SeaWarMoveObj::Kind::MissileVehicle: {
            const Point rack = facing.image == 2 ? Point{-10.0 * facing.scaleX, 0} : Point{-15.0 * facing.scaleX, 15};
            return {guns::missile(facing.scaleX), rack, 2.5};
        }
        // Turns a heading towards the origin into a rotation: heading 0 gives 90, heading 90 gives
        // 0. The interval stays 0, so startFire calls fire once.
        default: return {guns::rifle(90 - getAngleOrRadian(place, {}), BOTTOM_CENTER)};
    }
}

}  // namespace

SeaWarMoveObj::SeaWarMoveObj(const Options& options) : _kind(options.kind), _avatar(put<Picture>(*this)) {
    setCascade(true);
}

void SeaWarMoveObj::setAction(double angle, Stance stance) {
    const Facing facing = _kind == Kind::Ship ? SeaWarUtil::getFleetIndex(angle) : SeaWarUtil::getWeaponIndex(angle);
    // Headings that fall into the same facing leave the picture alone; otherwise each small turn
    // would start the running frames afresh.
    if (_look == std::pair(facing, stance)) return;
    _look = {facing, stance};

    const auto still = [&](std::string_view name) {
        _avatar->setPicture(join("#seaWar/", name, facing.image, ".png"));
    };
    const auto moving = [&](std::string_view name) {
        playFrames(_avatar, join("seaWar/", name, facing.image), {.loop = true});
    };
    _avatar->setScale(facing.scaleX, 1);
    switch (_kind) {
        case Kind::Tank: return still("tank_");
        case Kind::Soldier: return moving(stance == Stance::Standing ? "soldier_stand_" : "soldier_run_");
        case Kind::Helicopter: return moving("plane_run_");
        case Kind::MissileVehicle: return still("car_");
        case Kind::Ship: return still("ship_big_");
    }
}

void SeaWarMoveObj::runPath(const std::vector<Point>& path, Callback callBack) {
    // The old step would still end in runOn and take points from the new path.
    stop(_step);
    _path.assign(path.begin(), path.end());
    _callBack = std::move(callBack);
    // Depth follows y, which changes throughout the move, so it is taken anew on each update until
    // the path ends.
    onUpdate([this](double) { takeDepth(); });
    runOn();
}

void SeaWarMoveObj::runOn() {
    if (_path.empty()) {
        onUpdate({});
        if (_kind != Kind::Ship) {
            turnToOrigin();
            startFire();
        }
        // Emptied before it is called, so that a callback which starts another path can leave a
        // new callback here. An empty path gets here at once, within runPath itself.
        if (_callBack) std::exchange(_callBack, {})();
        return;
    }
    const Point next = _path.front();
    _path.pop_front();
    // A point equal to the present position gives no heading, so the facing is kept.
    if (next != position()) setAction(getAngleOrRadian(position(), next));
    // Dividing by SPEED keeps the pace even over long and short legs: 120 units get a duration of
    // 2.
    _step = run(sequence({moveTo((next - position()).length() / SPEED, next), call([this] { runOn(); })}));
}

void SeaWarMoveObj::turnToOrigin() {
    // The heading comes from the slot, so setTargetIndex has to come first for the right side.
    setAction(_slot.of(HEADINGS_TO_TARGET), Stance::Standing);
    takeDepth();
}

void SeaWarMoveObj::startFire() {
    if (_kind == Kind::Ship || !_look) return;
    Gun gun = gunOf(_kind, _look->first, position());
    // The shell flies in the muzzle's own space, so the parent's origin is expressed from there: a
    // figure at (100, 50) with its muzzle at (-12, 39) aims at (-88, -89).
    if (gun.fireObj.shell) gun.fireObj.shell->targetPt = -(position() + gun.at);

    // Without this, a second call would leave two guns firing from one figure.
    if (_gun) _gun->dispose();
    const auto muzzle = put<SeaWarBullet>(*this, {.fireObj = gun.fireObj, .x = gun.at.x, .y = gun.at.y, .z = 1});
    gun.interval > 0 ? muzzle->autoFire(gun.interval, gun.interval) : muzzle->fire();
    _gun = muzzle;
}

}  // namespace ovri
