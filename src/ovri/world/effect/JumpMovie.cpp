/*
 * Flies a transport over the target and, once the last paratrooper is down, sets up a tank and a
 * soldier. Control passes by callbacks: from take-off to attack(), from the crossing to the jump
 * event, from the last landing to showWeapon().
 */
#include "ovri/world/effect/JumpMovie.h"

#include "engine/animation.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/world/effect/SeaWarBullet.h"
#include "ovri/world/effect/SeaWarEvents.h"
#include "ovri/world/effect/guns.h"

namespace ovri {
namespace {

constexpr Int64 TRANSPORT_SOUND = 3081;
constexpr double ALTITUDE = 200;
constexpr int PARATROOPERS = 5;

}  // namespace

JumpMovie::JumpMovie(const Options& options)
    : AircraftMovie(options), _plane(makeAircraft("map/moveWeapon/plane_2.png")) {}

void JumpMovie::show(From from) {
    from == From::Air ? attack() : takeOff(_plane, 0, [this] { attack(); });
}

void JumpMovie::attack() {
    playAudio(TRANSPORT_SOUND);
    // The shadow's middle is (0, 200) less an altitude of 200, so it crosses the target itself.
    cross(_plane, {0, ALTITUDE}, ALTITUDE, [this] {
        // The paratroopers belong to the tile: while others attack it, they land even after this battle is over.
        dispatchEvent(EventName::SEA_RANDOM_WAR_JUMP,
                      {.pos = pos(), .count = PARATROOPERS, .callBack = bind([this] { showWeapon(); })});
    });
}

void JumpMovie::showWeapon() {
    // A later drop finds the flag set and adds no second pair.
    if (std::exchange(_isShowWeapon, true)) return;
    put<Picture>(*this, {.file = "#seaWar/tank1.png", .flipX = true, .x = -70});
    // A flash without a shell, so each shot removes itself when its frames end.
    put<SeaWarBullet>(*this, {.fireObj = {.flash = guns::cannonFlash(10, 0.2)}, .x = -60, .y = 10})->autoFire(0, 1);

    playFrames(put<Picture>(*this, {.flipX = true, .x = -50, .y = -5}), "seaWar/soldier1_stand", {.loop = true});
    put<SeaWarBullet>(*this, {.fireObj = guns::rifle(60), .x = -15, .y = 20})->fire();
}

}  // namespace ovri
