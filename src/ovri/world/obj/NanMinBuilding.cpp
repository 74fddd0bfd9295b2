/*
 * Walks a figure between two points for ever, until it is helped or made to run back. setData()
 * must come first, as it makes the model that the other methods animate. Each new movement stops
 * the one before, and _leaving, once set, is not taken back.
 */
#include "ovri/world/obj/NanMinBuilding.h"

#include "engine/animation.h"
#include "engine/format.h"
#include "ovri/data/SceneryTables.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/WorldManager.h"

namespace ovri {
namespace {

constexpr double SCALE = 0.6;
constexpr double SPEED = 50;
constexpr double REST = 10;
constexpr double WALK_RATE = 8, WAVE_RATE = 6;
constexpr double FAREWELL_TIME = 1, FADE_TIME = 0.5;
constexpr int FAREWELL_SOUNDS[] = {3067, 3044};

}  // namespace

void NanMinBuilding::setData(const NanMinCfg& refugee) {
    _buildId = refugee.id;
    setScale(SCALE);
    if (!_avatar) toCreateAvatar("unit/nanmin_1_1", {}, WALK_RATE, Tappable::Yes, 1);
    stopAll();
    setPosition(refugee.start_pos);
    const Point start = refugee.start_pos, end = refugee.end_pos;
    // The pace is fixed, so the distance sets the time: 300 units take 6 s, and a full round with
    // both rests takes 32 s.
    const double seconds = (end - start).length() / SPEED;
    run(forever(sequence({walk(start, end, seconds), walk(end, start, seconds)})));
}

void NanMinBuilding::toOpen() {
    if (!_leaving) the<WorldManager>().reqRefugeeReward(static_cast<UInt32>(_buildId));
}

void NanMinBuilding::showBubble() {
    // A second call would restart the farewell; the same flag keeps toOpen() from asking for the
    // reward again.
    if (std::exchange(_leaving, true)) return;
    stopAll();
    for (const int sound : FAREWELL_SOUNDS) playAudio(sound);
    // Undoes the mirroring that walk() may have left.
    _avatar->setScale(1);
    playFrames(_avatar, "unit/nanmin_die");
    _avatar->run(sequence({wait(FAREWELL_TIME), fadeOut(FADE_TIME)}));
    // By a timer, since actions rest while he is out of view.
    after("leave", FAREWELL_TIME + FADE_TIME, [this] { dispose(); });
}

void NanMinBuilding::runAway(Point from) {
    constexpr double FLIGHT_TIME = 3;
    const auto* refugee = the<WorldManager>().getNanMinById(_buildId);
    if (!refugee) return;
    stopAll();
    setPosition(from);
    // Takes 3 s whatever the distance, and happens once: he then stays at his start, waving.
    run(walk(from, refugee->start_pos, FLIGHT_TIME));
}

Action NanMinBuilding::walk(Point from, Point to, double seconds) {
    const String frames = join("unit/nanmin_", to.y > from.y ? 1 : 2);
    const auto setOut = [this, frames, facing = to.x > from.x ? 1 : -1] {
        _avatar->setScale(facing, 1);
        showLook(_avatar, frames + "_1", WALK_RATE);
    };
    // The depth is renewed on arrival only, not along the way.
    const auto arrive = [this, frames] {
        setZ(getLayerIndex());
        showLook(_avatar, frames + "_2", WAVE_RATE);
    };
    return sequence({call(setOut), moveTo(seconds, to), call(arrive), wait(REST)});
}

}  // namespace ovri
