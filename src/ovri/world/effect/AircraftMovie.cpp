/*
 * Flies an aircraft and its shadow as two sprites that run the same steps at the same time. Each
 * flight first resets both sprites, so one pair can take off and then cross. The callback goes to
 * the plane alone; the shadow gets an empty one, or it would be called twice.
 */
#include "ovri/world/effect/AircraftMovie.h"

#include "ovri/util/Angles.h"

namespace ovri {
namespace {

constexpr double SHADOW_OPACITY = 100, CLIMB = 80;

// Stops whatever the sprite still runs, so that steps of an earlier flight can't move or fade it
// during the next.
void startAt(Node& sprite, Point at, double scale, int scaleX) {
    sprite.stopAll();
    sprite.setVisible(true);
    sprite.setOpacity(0);
    sprite.setPosition(at);
    sprite.setScale(scale * scaleX, scale);
}

Action maybeCall(const Callback& function) {
    return function ? call(function) : wait(0);
}

}  // namespace

AircraftMovie::Aircraft AircraftMovie::makeAircraft(const String& file) {
    const Aircraft aircraft{put<Picture>(*this, {.file = file}), put<Picture>(*this, {.file = file, .z = -1})};
    aircraft.shadow->setColour(BLACK);
    aircraft.plane->setVisible(false);
    aircraft.shadow->setVisible(false);
    return aircraft;
}

void AircraftMovie::takeOff(const Aircraft& aircraft, double delay, const Callback& done) {
    // Mirrored about the vertical: with scaleX() -1 a heading of 40 becomes 140.
    const auto ahead = [this](double heading, double distance) {
        return getPointByDistanceAndAngle(_slot.centre(), _slot.scaleX() > 0 ? heading : 180 - heading, distance);
    };
    const auto fly = [&](Node& sprite, double opacity, Point end, const Callback& gone) {
        startAt(sprite, _slot.centre(), 0.2, -_slot.scaleX());
        sprite.run(
            sequence({wait(delay), together({moveTo(1, ahead(40, 100)), fadeTo(0.2, opacity)}),
                      together({moveTo(1, end), sequence({wait(0.8), fadeOut(0.2)})}), wait(1), maybeCall(gone)}));
    };
    fly(*aircraft.plane, OPAQUE, ahead(45, 400), done);
    fly(*aircraft.shadow, SHADOW_OPACITY, ahead(45, 400) - Point{0, CLIMB}, {});
}

void AircraftMovie::cross(const Aircraft& aircraft, Point over, double altitude, const Callback& reached) {
    // With scaleX() 1 the way runs from (300, -200) to (-300, 200) about the middle.
    const Point halfway{-300.0 * _slot.scaleX(), 200};
    const auto fly = [&](Node& sprite, double opacity, Point middle, const Callback& there) {
        startAt(sprite, middle - halfway, 0.5, _slot.scaleX());
        sprite.run(sequence({moveTo(1, middle), maybeCall(there), moveTo(1, middle + halfway), hide()}));
        // 0.2 + 1.3 + 0.5 makes two seconds, as long as the two moves.
        sprite.run(sequence({fadeTo(0.2, opacity), wait(1.3), fadeOut(0.5)}));
    };
    fly(*aircraft.plane, OPAQUE, over, reached);
    fly(*aircraft.shadow, SHADOW_OPACITY, over - Point{0, altitude}, {});
}

}  // namespace ovri
