/*
 * Builds two helicopters, each with a black shadow that runs its own timed steps, and one gun that
 * both share. A copter rises from the slot, moves sideways to its hover point, then sways and
 * fires a pair every second. One table gives the points for each slot, the other the rhythm of
 * each copter.
 */
#include "ovri/world/effect/CopterMovie.h"

#include "engine/animation.h"
#include "engine/format.h"
#include "ovri/world/effect/SeaWarBullet.h"
#include "ovri/world/effect/guns.h"

namespace ovri {
namespace {

constexpr double SCALE = 0.4, ALTITUDE = 50;

struct Flight {
    Point hoverPoints[2];  // from the centre of the slot
    Point muzzles[2];
    double fireRotation;
};
constexpr Flight FLIGHTS[] = {{{{-10, 50}, {-50, 40}}, {{10, 0}, {-5, -8}}, -60},
                              {{{10, 50}, {50, 40}}, {{-10, 0}, {5, -8}}, 60},
                              {{{-50, 30}, {-10, 50}}, {{-5, -15}, {10, -8}}, 120},
                              {{{50, 30}, {10, 50}}, {{5, -15}, {-10, -8}}, -120}};

struct Pilot {
    double delay;
    Point sway;
    double swayTime;
};
constexpr Pilot PILOTS[] = {{0, {10, 0}, 1}, {0.8, {10, 10}, 1.2}};

}  // namespace

void CopterMovie::show() {
    // z -1 puts the rockets under the copters at 0 and over the shadows at -2.
    _gun = put<SeaWarBullet>(*this, {.fireObj = guns::rocket(_slot.of(FLIGHTS).fireRotation), .z = -1});
    launch(0);
    launch(1);
}

Node& CopterMovie::addFigure(double z) {
    const auto figure = put<Picture>(*this, {.x = _slot.centre().x, .y = _slot.centre().y, .z = z});
    figure->setOpacity(0);
    playFrames(figure, join("unit/13040001_", _slot.dir()), {.interval = 0.1, .loop = true});
    return *figure;
}

void CopterMovie::launch(int number) {
    const Pilot& pilot = PILOTS[number];
    const Point hover = _slot.centre() + _slot.of(FLIGHTS).hoverPoints[number];
    const Action sway = forever(sequence({moveBy(pilot.swayTime, pilot.sway), moveBy(pilot.swayTime, -pilot.sway)}));
    const double scaleX = -SCALE * _slot.scaleX();

    Node& copter = addFigure(0);
    // Reads the position anew at each shot, as the sway keeps moving it.
    const Action shooting = forever(sequence({wait(1), call([this, &copter] { firePair(copter.position()); })}));
    copter.setScale(0);
    copter.run(sequence({wait(pilot.delay),
                         together({moveTo(1, {_slot.centre().x, hover.y}), fadeIn(0.5), scaleTo(0.5, scaleX, SCALE)}),
                         moveTo(1, hover), together({sway, shooting})}));

    Node& shadow = addFigure(-2);
    shadow.setColour(BLACK);
    shadow.setScale(scaleX, SCALE);
    // After 0.8 + 0.2 seconds the copter has risen and the shadow sets out, so both finish their
    // moves two seconds after the delay and sway in step.
    shadow.run(sequence({wait(pilot.delay + 0.8), fadeTo(0.2, 150), moveTo(1, hover - Point{0, ALTITUDE}), sway}));
}

/// The two fly side by side, and land as far apart as they started.
void CopterMovie::firePair(Point from) {
    // The target counts from the shot, and the node's origin is the target: from + muzzle - from
    // leaves muzzle, so in slot 1 the rockets land at (10, 0) and (-5, -8). It is set before each
    // pair because the copters share the gun.
    _gun->getFireObj().shell->targetPt = -from;
    for (const Point muzzle : _slot.of(FLIGHTS).muzzles) _gun->fire(from + muzzle);
}

}  // namespace ovri
