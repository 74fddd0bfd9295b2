#include "ovri/module/fightModule/fightEffects.h"

#include <numbers>

#include "engine/format.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/FightManager.h"

namespace ovri {
namespace {

constexpr double DEGREE = std::numbers::pi / 180;

}  // namespace

void shakeMap(double amplitude) {
    dispatchEvent(MAP_SHAKE, amplitude);
}

void playFightSound(int id) {
    if (!the<FightManager>().isStopFightSound()) playAudio(id);
}

Ref<Picture> playOnce(Borrowed<Node> parent, std::string_view frames, Point at, double z, FrameOptions options) {
    // The first frame shows at once: an explosion must cover the wreck from its first moment.
    auto picture = put<Picture>(parent, {.file = join("#", frames, "_1.png"), .x = at.x, .y = at.y, .z = z});
    options.removeAtEnd = true;
    playFrames(picture, frames, options);
    return picture;
}

double bearing(Point from, Point to) {
    return std::atan2(to.x - from.x, to.y - from.y) / DEGREE;
}

Point heading(double degrees) {
    return {std::sin(degrees * DEGREE), std::cos(degrees * DEGREE)};
}

}  // namespace ovri
