/*
 * Runs a raid of three aircraft in two stages: they take off one by one, then cross the target
 * together. In both, only the last one carries the callback, so the attack and the bombs each
 * start once. From the air the first stage is skipped.
 */
#include "ovri/world/effect/BattlePlaneMovie.h"

#include "ovri/manager/AudioManager.h"
#include "ovri/world/effect/SeaWarEvents.h"

namespace ovri {
namespace {

constexpr Int64 BOMBER_SOUND = 3082;
constexpr Point FORMATION[] = {{-100, 100}, {-100, 50}, {0, 100}};
constexpr std::size_t LAST = std::size(FORMATION) - 1;  // it reports for all
constexpr double ALTITUDE = 100, TAKE_OFF_GAP = 0.5;
constexpr int BOMBS = 5;

}  // namespace

BattlePlaneMovie::BattlePlaneMovie(const Options& options) : AircraftMovie(options) {
    for (Aircraft& plane : _planes) plane = makeAircraft("map/moveWeapon/battle_plane_2.png");
}

void BattlePlaneMovie::show(From from) {
    if (from == From::Air) return attack();
    for (std::size_t i = 0; i <= LAST; ++i) {
        // The delays are 0.5, 1 and 1.5 seconds, so attack() comes 4.5 seconds after the call.
        takeOff(_planes[i], (i + 1) * TAKE_OFF_GAP, i == LAST ? [this] { attack(); } : Callback());
    }
}

void BattlePlaneMovie::attack() {
    playAudio(BOMBER_SOUND);
    const Callback release = [this] { dispatchEvent(EventName::SEA_RANDOM_WAR_BOMB, {.pos = pos(), .count = BOMBS}); };
    for (std::size_t i = 0; i <= LAST; ++i) cross(_planes[i], FORMATION[i], ALTITUDE, i == LAST ? release : Callback());
}

}  // namespace ovri
