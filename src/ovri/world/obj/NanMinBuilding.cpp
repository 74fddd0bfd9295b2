#include "ovri/world/obj/NanMinBuilding.h"

#include "engine/format.h"
#include "ovri/data/SceneryTables.h"

namespace ovri {
namespace {

constexpr double SCALE = 0.6;
constexpr double SPEED = 50;
constexpr double REST = 10;
constexpr double WALK_RATE = 8, WAVE_RATE = 6;

}  // namespace

void NanMinBuilding::setData(const NanMinCfg& refugee) {
    _buildId = refugee.id;
    setScale(SCALE);
    if (!_avatar) toCreateAvatar("unit/nanmin_1_1", {}, WALK_RATE, Tappable::Yes, 1);
    stopAll();
    setPosition(refugee.start_pos);
    run(forever(sequence({walk(refugee.start_pos, refugee.end_pos), walk(refugee.end_pos, refugee.start_pos)})));
}

Action NanMinBuilding::walk(Point from, Point to) {
    const String frames = join("unit/nanmin_", to.y > from.y ? 1 : 2);
    const auto setOut = [this, frames, facing = to.x > from.x ? 1 : -1] {
        _avatar->setScale(facing, 1);
        showLook(_avatar, frames + "_1", WALK_RATE);
    };
    const auto arrive = [this, frames] {
        setZ(getLayerIndex());
        showLook(_avatar, frames + "_2", WAVE_RATE);
    };
    return sequence({call(setOut), moveTo((to - from).length() / SPEED, to), call(arrive), wait(REST)});
}

}  // namespace ovri
