/*
 * Switches between the home base and the maps and flies the camera, both on request through
 * events. changeScene shows the base itself, or leaves a map to enterMap, which also opens the map
 * screen; going home closes that screen again. focusTo splits a flight into timed steps. The two
 * meet in _panSteers: a change of scene can take the camera away from a running flight, which then
 * ends in its time without moving anything.
 */
#include "ovri/module/worldModule/WorldModule.h"

#include "engine/loop.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/worldModule/homeBase.h"
#include "ovri/world/manager/AirEffectManager.h"
#include "ovri/world/manager/MoveManager.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/manager/SceneTouchManager.h"

namespace ovri {
namespace {

constexpr std::string_view PAN = "focusTo";
constexpr std::string_view OPEN_GUIDE = "openGuide";
constexpr std::string_view MAP_SCREEN = "WildWorldMod";
constexpr double FIRST_GUIDE_ZOOM = 0.8;
// Distances and differences in zoom below this count as none, which absorbs the rounding of the
// divisions in focusTo.
constexpr double NO_WAY = 1e-7;

SceneManager& scene() {
    return the<SceneManager>();
}

// The first case that fits decides: the position in the request, the player's own on the novice
// map, the place last looked at if isOut holds, and otherwise the player's own again, followed by
// reqOut.
void chooseLastPos(const SceneChange& change) {
    auto& world = the<WorldManager>();
    if (change.pos) return world.setLastPos(WorldUtil::tileToNum(*change.pos));
    if (change.id == SceneId::Novice) return world.setLastPos(world.getSelfPos());
    if (the<GuideManager>().isOut()) return;
    world.setLastPos(world.getSelfPos());
    the<GuideManager>().reqOut();
}

void enterMap(const SceneChange& change) {
    the<WorldUtil>().setSceneId(change.id);
    chooseLastPos(change);
    // The position must have been chosen by now. The screen opens last because it reads the scene
    // and that position as it starts, and it reloads if it is already open, so that a jump within
    // the map takes effect too.
    scene().toViewWorld(change.id, the<WorldUtil>().numToPix(the<WorldManager>().getLastPos()));
    open(MAP_SCREEN, {}, IfOpen::Reload);
}

/// The fields of a tutorial step: the event's name, then the scene.
void followGuide(const std::vector<String>& fields) {
    if (fields.size() < 2) return;
    const auto wanted = SceneId(std::atoi(fields[1].c_str()));
    // The cast accepts any number, so the scene table decides whether there is such a scene. The
    // one on show is not entered again.
    if (the<WorldManager>().getSceneCfg(wanted) && wanted != scene().getSceneId()) {
        the<WorldManager>().changeScene(wanted);
    }
}

void finishPan(const Callback& callBack) {
    if (callBack) callBack();
    dispatchEvent(EventName::SCENE_MOVE_COMPLETE);
}

}  // namespace

void WorldModule::registerAll() {
    addEvent(EventName::CHANGE_SCENE, [this](const SceneChange& change) { changeScene(change); });
    addEvent(EventName::GUIDE_CHANGE_SCENE, followGuide);
    addEvent(EventName::SCENE_FOCUS_AND_SCALE_TO, [this](const ScenePan& pan) { focusTo(pan); });
    // Leaves out the scale, so this kind of pan keeps the zoom even if the event carries one.
    addEvent(EventName::SCENE_FOCUS_TO, [this](const ScenePan& pan) {
        focusTo({.target = pan.target, .time = pan.time, .callBack = pan.callBack});
    });

    keepHomeBaseCurrent(*this);
}

void WorldModule::doLoad(const LoadData& /*data*/) {
    the<WorldManager>().preLoadMap();
    scene().init();
    the<AirEffectManager>().startAutoRain();
    the<MoveManager>().setCurFanRongLv(the<RoleManager>().getProsperityLv());
    if (the<GuideManager>().getCurGuideId() == GuideManager::FIRST_GUIDE) {
        scene().toViewWorld(SceneId::Home, GameDef::START_POINT, FIRST_GUIDE_ZOOM);
    } else {
        scene().toViewWorld(SceneId::Home);
    }
    the<WorldManager>().preLoadResource();
    // Named so that doUnLoad can still cancel it if the screen goes before the next frame.
    nextFrame(OPEN_GUIDE, [] { open("GuideMod"); });
    updateRankFirstInfo();
}

void WorldModule::doUnLoad(const LoadData& /*data*/, Unload /*reason*/) {
    cancel(OPEN_GUIDE);
    cancel(PAN);
}

void WorldModule::changeScene(const SceneChange& change) {
    // Must be asked before toViewWorld, which changes the scene that it compares with.
    const bool leaves = change.id != scene().getSceneId();
    if (leaves) the<SceneTouchManager>().clearMoveDistance();
    // A pan must not pull the camera back to its goal. It still ends in its time, since somebody may wait for that.
    if (leaves || change.id != SceneId::Home || change.focus) _panSteers = false;
    if (change.id == SceneId::Home) {
        scene().toViewWorld(SceneId::Home, change.focus);
        updateRankFirstInfo();
        close(MAP_SCREEN);
    } else {
        enterMap(change);
    }
    dispatchEvent(EventName::REFRESH_WORLD_ICON, change.id);
    the<SceneTouchManager>().stopScroll(LoadAround::No);
}

void WorldModule::focusTo(const ScenePan& pan) {
    // One hand on the camera at a time.
    cancel(PAN);
    scene().stopBreath();
    the<SceneTouchManager>().stopScroll(LoadAround::No);

    const double startZoom = scene().getScale(), endZoom = pan.scale.value_or(startZoom);
    // The focus point is in zoomed pixels and the target is not. A focus at (800, 600) under a
    // zoom of 0.8 is the place (1000, 750), and flyTo multiplies by the zoom again.
    const Point start = scene().getFocusPoint() / startZoom, way = pan.target - start;
    if (way.length() < NO_WAY && std::abs(endZoom - startZoom) < NO_WAY) return finishPan(pan.callBack);

    _panSteers = true;
    // Copies the pan and the start values, because the steps run after focusTo has returned.
    // _panSteers is read through this at each step, so that changeScene can switch it off midway.
    const auto flyTo = [=, this](double fraction) {
        if (_panSteers) {
            // The zoom is set before the focus, which is worked out with the zoom of this same
            // step.
            if (pan.scale) scene().setScale(std::lerp(startZoom, endZoom, fraction), {.forced = true});
            scene().focusToPt((start + way * fraction) * scene().getScale());
        }
        if (fraction == 1) finishPan(pan.callBack);
    };
    // Turns the time into whole frames, rounding up. At 60 frames a second, 0.5 gives 30 steps,
    // and the tolerance keeps a product a hair above 30 from giving 31.
    const auto steps = static_cast<int>(std::ceil(pan.time * GAME_FRAME_RATE - TIME_TOLERANCE));
    // Without time there are no steps, so the camera goes to the goal and the pan ends at once.
    if (steps <= 0) return flyTo(1);
    // The last step divides steps by itself and gives exactly 1, which flyTo relies on to end the
    // pan.
    every(PAN, 0, {.count = steps}, [flyTo, steps](const Tick& tick) { flyTo(1.0 * tick.count / steps); });
}

SCREEN(WorldModule)

}  // namespace ovri
