#include "ovri/world/effect/warship.h"

#include "engine/animation.h"
#include "engine/format.h"
#include "ovri/util/Angles.h"
#include "ovri/util/SeaWarUtil.h"

namespace ovri {
Ref<Picture> putWarship(Node& parent, const Warship& ship) {
    const bool big = ship.hull == Hull::Big;
    const auto [image, scaleX] = SeaWarUtil::getFleetIndex(ship.heading);
    const auto picture = put<Picture>(
        parent,
        {.file = join("#seaWar/ship_", big ? "big_" : "small_", image, ".png"), .x = ship.at.x, .y = ship.at.y});
    picture->setCascade(true);
    picture->setScale(scaleX, 1);

    const double heading = scaleX > 0 ? ship.heading : 180 - ship.heading;  // before it is mirrored
    // The frames are those of the battle replay, drawn for ships of twice this length.
    const Point astern = getPointByDistanceAndAngle(picture->size().centre(), heading + 180, big ? 25 : 15);
    const auto wake = put<Picture>(picture, {.scale = big ? 1.0 : 0.5, .x = astern.x, .y = astern.y, .z = -1});
    wake->setRotation(-heading);
    playFrames(wake, "tuowei", {.interval = 0.125, .loop = true});
    return picture;
}

}  // namespace ovri
