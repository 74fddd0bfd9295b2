/*
 * Puts two passing effects on a parent node: an explosion movie, and a shell that flies straight
 * to its hit and reports it as an event. Both remove themselves when done.
 */
#include "ovri/world/effect/explosion.h"

#include <algorithm>

#include "engine/animation.h"
#include "ovri/util/Angles.h"

namespace ovri {

void putExplosion(Node& parent, const MapExplosion& explosion) {
    constexpr std::string_view MOVIES[] = {"effect/soldier_atk_hurt", "effect/tank_atk_hurt_1", "effect/fly_atk_hurt",
                                           "effect/car_atk_hurt"};
    // Clamping keeps the index inside MOVIES: a kind of 0 plays the first entry, a kind of 99 the
    // last.
    playFrames(put<Picture>(parent, {.scale = explosion.scale, .x = explosion.at.x, .y = explosion.at.y}),
               MOVIES[std::clamp<int>(explosion.kind, SeaHit::SOLDIER, SeaHit::VEHICLE) - 1],
               {.interval = explosion.interval, .delay = explosion.delay, .removeAtEnd = true, .done = explosion.done});
}

void putShell(Node& parent, const StraightShell& shell) {
    const Point to{shell.hit.x, shell.hit.y};
    const auto sprite =
        put<Picture>(parent, {.file = shell.file, .x = shell.from.x, .y = shell.from.y, .anchor = TOP_CENTER});
    // The picture points up, so a flight to the right, at angle 0, needs a turn of 90.
    sprite->setRotation(90 - getAngleOrRadian(shell.from, to));
    sprite->setVisible(false);
    // The action outlives this call, so it holds its own copy of shell. landed runs before the
    // event goes out.
    sprite->run(sequence({wait(shell.delay), show(), moveTo(0.3, to), call([shell] {
                              if (shell.landed) shell.landed();
                              dispatchEvent(EventName::SEA_WAR_BOMB, shell.hit);
                          }),
                          leave()}));
}

}  // namespace ovri
