/*
 * Flies a helicopter through the scene as two figures, a body and its shadow on the ground, which
 * run separate actions of matching length. In flyToBase the shadow's action leads on to land(),
 * and the body's sinking to letOut(), which calls `end` 1.8 seconds later. flyToIsland removes
 * both figures before it calls `end`. Both flights begin with appear(), as it sets the _body and
 * _shade that the actions run on.
 */
#include "ovri/module/guideModule/view/GuideCopter.h"

#include "engine/animation.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/util/WorldUtil.h"
#include "ovri/world/SceneEvents.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {
namespace {

constexpr Point LANDING{670, 1700};
constexpr double ABOVE_ALL = 999'999;
constexpr double FLIGHT_TIME = 4, SINK_TIME = 2;
constexpr Int64 FLIGHT_SOUND = 3035, START_SOUND = 3069, LANDING_SOUND = 3070;
constexpr Int64 HEAVY_COPTER = 13020001, LIGHT_COPTER = 13050001;

Node& ground() {
    return the<SceneManager>().getObjContainer();
}

}  // namespace

// `from` is the place on the ground: the shadow stands there, and the body `height` above it. Both
// flights then move the two by equal ways, so the gap holds until the landing.
void GuideCopter::appear(Point from, double height, const Look& look) {
    const auto figure = [&](UnitFigure::Shade shade, Point at) {
        const auto made = put<UnitFigure>(ground(), {.unit = look.unit,
                                                     .shade = shade,
                                                     .away = look.away,
                                                     .mirrored = true,
                                                     .x = at.x,
                                                     .y = at.y,
                                                     .z = ABOVE_ALL});
        made->setScale(-look.scale, look.scale);
        return made;
    };
    _shade = figure(UnitFigure::Shade::Only, from);
    _shade->setOpacity(look.shade);
    _body = figure(UnitFigure::Shade::None, from + Point{0, height});
}

void GuideCopter::flyToBase(const Callback& end) {
    constexpr double HEIGHT = 160;
    appear(GameDef::START_POINT, HEIGHT, {.unit = HEAVY_COPTER, .shade = 100, .away = true});
    put<Picture>(_body, {.file = "image/guide/copter_arrow.png", .y = 110});
    playAudio(FLIGHT_SOUND);
    _body->run(moveTo(FLIGHT_TIME, LANDING + Point{0, HEIGHT}));
    _shade->run(sequence({moveTo(FLIGHT_TIME, LANDING), call(bind([this, end] { land(end); }))}));
    // The camera keeps to the shadow, not to the body. The position is multiplied by the scene's
    // scale, which is read anew on each update.
    _shade->onUpdate([shade = _shade.get()](double) {
        auto& scene = the<SceneManager>();
        scene.focusToPt(shade->position() * scene.getScale());
    });
}

void GuideCopter::land(const Callback& end) {
    // The following has to stop first; otherwise each update would pull the camera back while the
    // scene glides and scales to LANDING.
    _shade->onUpdate({});
    dispatchEvent(EventName::SCENE_FOCUS_AND_SCALE_TO, {.target = LANDING, .time = SINK_TIME, .scale = 1});
    the<AudioManager>().stopAudio(FLIGHT_SOUND);
    playAudio(LANDING_SOUND);
    // From 160 down by 150: the body comes to rest 10 above its shadow.
    _body->run(sequence({moveBy(SINK_TIME, {0, -150}), call(bind([this, end] { letOut(end); }))}));
}

/// The player runs to his headquarters.
void GuideCopter::letOut(const Callback& end) {
    // Body and shadow drop from the top of the drawing order to the bottom, so that the player is
    // drawn over the helicopter he leaves.
    _body->setZ(-ABOVE_ALL);
    _shade->setZ(-ABOVE_ALL);
    const auto player =
        put<Picture>(ground(), {.scale = 0.5, .flipX = true, .x = LANDING.x, .y = LANDING.y, .z = ABOVE_ALL});
    playFrames(player, "unit/12010001_1_1", {.interval = 0.0625, .loop = true});
    player->run(
        sequence({moveTo(0.3, {650, 1660}), moveTo(1, {560, 1700}), hide(), wait(0.5), call(bind(end)), leave()}));
}

void GuideCopter::flyToIsland(const Callback& end) {
    constexpr double HEIGHT = 100, TIME = 1.5;
    const auto& map = the<WorldUtil>();
    const Point goal = map.numToPix(GameDef::NEW_SELF_POS);
    appear(map.tileToPix({6, 7}) + Point{-130, 70}, 0, {.unit = LIGHT_COPTER, .scale = 0.6, .shade = 150});
    playAudio(START_SOUND);
    _shade->run(sequence({wait(0.7), moveTo(TIME, goal)}));
    // The rise of 0.5 and the wait of 0.2 make up the shadow's wait of 0.7, so both set off
    // together and arrive after 2.2 seconds.
    _body->run(sequence({moveBy(0.5, {0, HEIGHT}), call([] { playAudio(FLIGHT_SOUND); }), wait(0.2),
                         moveTo(TIME, goal + Point{0, HEIGHT}), call(bind([this, end] {
                             dispose();
                             end();
                         }))}));
}

void GuideCopter::dispose() {
    // Emptied before the removal, so that a second dispose(), as after flyToIsland, finds nothing
    // left to remove.
    if (_body) std::exchange(_body, nullptr)->remove();
    if (_shade) std::exchange(_shade, nullptr)->remove();
    Owner::dispose();
}

}  // namespace ovri
