#include "ovri/world/effect/explosion.h"

#include <algorithm>

#include "engine/animation.h"

namespace ovri {

void putExplosion(Node& parent, const MapExplosion& explosion) {
    constexpr std::string_view MOVIES[] = {"effect/soldier_atk_hurt", "effect/tank_atk_hurt_1", "effect/fly_atk_hurt",
                                           "effect/car_atk_hurt"};
    playFrames(put<Picture>(parent, {.scale = explosion.scale, .x = explosion.at.x, .y = explosion.at.y}),
               MOVIES[std::clamp<int>(explosion.kind, SeaHit::SOLDIER, SeaHit::VEHICLE) - 1],
               {.interval = explosion.interval, .delay = explosion.delay, .removeAtEnd = true, .done = explosion.done});
}

}  // namespace ovri
