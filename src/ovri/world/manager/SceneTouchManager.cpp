#include "ovri/world/manager/SceneTouchManager.h"

#include "engine/app.h"
#include "engine/hittest.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/language.h"
#include "ovri/util/OvriUtil.h"
#include "ovri/world/manager/Glide.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/obj/BaseBuilding.h"

namespace ovri {
namespace {

constexpr std::string_view GLIDE = "twiningScroll";
constexpr Glide::Rule HOME_GLIDE{.least = 0, .most = 30, .slowDown = 0.5};
constexpr Glide::Rule MAP_GLIDE{.least = 3, .most = 50, .slowDown = 1};
/// A finger that has stood still this long before it lifts has put the scene down, not thrown it.
constexpr double REST_TIME = 0.15;

constexpr std::string_view CLICK = "clickBuilding";

constexpr double ZOOM_BY_SPREAD = 0.05 / 10000;
constexpr double ZOOM_BY_NOTCH = 1.08;
constexpr Point RELOAD_DISTANCE{348, 174};

constexpr std::string_view IDLE = "startCheckTouchScreen";
constexpr int IDLE_GUIDE = 9004;
constexpr int LAST_HINTED_LEVEL = 10;
constexpr double FIRST_IDLE_TIME = 10, IDLE_TIME = 15;

SceneManager& scene() {
    return the<SceneManager>();
}

bool atHome() {
    return scene().getSceneId() == SceneId::Home;
}

enum class Drag { UnderWay, Over };

void showNames(Drag drag) {
    scene().setBuildingNameVisible({drag == Drag::UnderWay, the<InstallManager>().isOn(GameOption::BuildingNames)});
}

/// On a tall screen the player cannot zoom out so far that the ground would end above its lower edge.
void zoomTo(double zoom) {
    scene().stopBreath();
    scene().setScale(std::max(zoom, scene().fillingScale()));
}

void reportTap(Point at) {
    const auto& map = the<WorldUtil>();
    if (!map.isInIso(at)) return;
    const Tile tile = map.pixToTile(at);
    const Point centre = map.tileToPix(tile);
    dispatchEvent(EventName::CLICKED_MAP, {centre.x, centre.y, tile.x, tile.y});
}

bool needsHints() {
    return the<RoleManager>().getLevel() <= LAST_HINTED_LEVEL;
}

}  // namespace

void SceneTouchManager::registerAll() {
    addEvent(WHEEL_TURNED, [this](double turn) { onWheel(turn); });
}

void SceneTouchManager::tearDown() {
    if (_state.idleCatcher) _state.idleCatcher->remove();
}

void SceneTouchManager::setTouchRoot(Node& ground) {
    if (const auto before = _state.root.lock()) before->setTouchEnabled(false);
    _state.root = refTo(ground);
    ground.onTouches([follow = bind([this](const Fingers& all) { onFingers(all); })](const Fingers& fingers) mutable {
        follow(fingers);
        return true;
    });
}

void SceneTouchManager::onFingers(const Fingers& fingers) {
    switch (fingers.phase) {
        case Phase::Began: return onBegan(fingers.first);
        case Phase::Moved: return onMoved(fingers);
        case Phase::Ended:
        case Phase::Cancelled: return onOver(fingers.first);
    }
}

void SceneTouchManager::onBegan(const Touch& touch) {
    cancel(GLIDE);
    _state.edgeTold = false;
    _state.gesture = {.start = scene().getSceneContainer().toLocal(touch.at)};
    dispatchEvent(EventName::IS_TOUCH_MAP_SUCCESS);
}

void SceneTouchManager::onMoved(const Fingers& fingers) {
    auto& gesture = _state.gesture;
    const Touch& first = fingers.first;
    if (!std::exchange(gesture.moved, true)) showNames(Drag::UnderWay);

    // A mouse or a fast screen reports many moves in one frame, and a glide goes by the frame.
    if (std::exchange(gesture.lastMoveFrame, loop().frame()) != loop().frame()) gesture.speed = {};
    gesture.speed -= first.delta();
    gesture.lastMoveTime = first.held;

    if (fingers.second) return pinch(first, *fingers.second);
    gesture.pinch.reset();  // a finger that comes back starts from the zoom of that moment
    if (!withinTapLimit(first.at - first.start)) gesture.dragging = true;
    if (gesture.dragging) moveCamera(-first.delta());
}

void SceneTouchManager::onOver(const Touch& touch) {
    const bool lifted = touch.phase == Phase::Ended;
    const Point at = scene().getSceneContainer().toLocal(touch.at);
    const auto& gesture = _state.gesture;
    const bool tapped = lifted && !gesture.dragging && !touch.scrolled() && withinTapLimit(touch.at - touch.start) &&
                        withinTapLimit(at - gesture.start);

    if (!lifted || !startGlide(touch)) stopScroll();
    _state.gesture = {};
    if (tapped) {
        spendTap();  // or a double tap would close the ring of keys that it opens, or move on to a neighbour's
        reportTap(at);
    }
    showNames(Drag::Over);
}

void SceneTouchManager::pinch(const Touch& one, const Touch& other) {
    // Neither finger taps what it stands on, though only one has moved.
    if (!withinTapLimit(one.at - one.start) || !withinTapLimit(other.at - other.start)) {
        one.markScrolled();
        other.markScrolled();
    }
    if (!atHome()) return;
    const double spread = OvriUtil::calcuDistance2X(one.at, other.at);
    auto& start = _state.gesture.pinch;
    if (start) return zoomTo(start->zoom + (spread - start->spread) * ZOOM_BY_SPREAD);
    start = {spread, scene().getScale()};
}

void SceneTouchManager::onWheel(double turn) {
    if (atHome() && !windowCoversScene()) zoomTo(scene().getScale() * std::pow(ZOOM_BY_NOTCH, turn));
}

/// The wheel passes through no layers, so it is asked here what would stop a finger in the middle of the screen.
bool SceneTouchManager::windowCoversScene() const {
    bool covered = false;
    for (const LAYER id : CREATED_LAYERS) {
        if (id < LAYER::SCENE_LAYER) continue;
        layer(id).forTree([&](Node& node) {
            if (!node.touchEnabled() || !node.shown() || &node == _state.idleCatcher.get()) return;
            covered = covered || node.worldBox().contains(screenSize().centre());
        });
    }
    return covered;
}

bool SceneTouchManager::moveCamera(Point way) {
    if (!scene().getSceneId() || the<WorldManager>().isLock()) return false;
    const Point goal = scene().getFocusPoint() + way;
    _state.dragDistance += way;
    if (!atHome() && !the<WorldUtil>().isInIso(goal / scene().getScale())) {
        if (!std::exchange(_state.edgeTold, true)) showKey("world_is_edge");
        return false;
    }
    scene().stopBreath();
    dispatchEvent(EventName::RENDER_SCENE, {.pt = goal, .notStrength = true});
    return true;
}

bool SceneTouchManager::startGlide(const Touch& lifted) {
    if (lifted.held - _state.gesture.lastMoveTime > REST_TIME) return false;
    const auto glide = Glide::after(_state.gesture.speed, atHome() ? HOME_GLIDE : MAP_GLIDE);
    if (!glide) return false;
    every(GLIDE, 0, [this, rest = std::make_shared<Glide>(*glide)] {
        if (!moveCamera(rest->step()) || rest->over()) stopScroll();
    });
    return true;
}

void SceneTouchManager::glideBy(Point way) {
    constexpr int FRAMES = 6;
    cancel(GLIDE);
    every(GLIDE, 0, {.count = FRAMES}, [this, step = way / FRAMES](const Tick& tick) {
        if (!moveCamera(step) || tick.count == FRAMES) stopScroll();
    });
}

void SceneTouchManager::stopScroll(LoadAround load) {
    cancel(GLIDE);
    scene().renderObjs();  // the last steps may have skipped their cull
    if (load == LoadAround::Yes) toLoadWildInfo();
}

void SceneTouchManager::toLoadWildInfo() {
    const Point way = _state.dragDistance;
    if (atHome() || (std::abs(way.x) <= RELOAD_DISTANCE.x && std::abs(way.y) <= RELOAD_DISTANCE.y)) return;
    clearMoveDistance();
    const Spot focus = scene().getFocusPoint() / scene().getScale();
    dispatchEvent(EventName::TO_VIEW_PLAYERS, focus);
    dispatchEvent(EventName::SHOW_EXTERNAL_OBJ, focus);
    logLine(join("SceneTouchManager:toLoadWildInfo() ", focus.x, " ", focus.y));
}

void SceneTouchManager::clickBuilding(BaseBuilding& object, Hit hit) {
    if (hasTimer(CLICK) && hit <= _state.chosenHit) return;
    _state.chosenHit = hit;
    cancel(CLICK);
    nextFrame(CLICK, Callback(object.bind([&object] {
                  resumeTap();
                  object.showTouchEffect();
              })));
}

void SceneTouchManager::startCheckTouchScreen() {
    if (!needsHints()) return;
    if (_state.idleCatcher) _state.idleCatcher->remove();
    _state.idleCatcher = put<Node>(layer(LAYER::PLOT_LAYER), {.z = Order::IDLE_CATCHER});
    _state.idleCatcher->setSize(screenSize());
    _state.idleCatcher->setSwallow(false);
    _state.idleCatcher->onTouch([this](const Touch&) {
        onAnyTouch();
        return false;
    });
    rearm(IDLE, FIRST_IDLE_TIME, [this] { showIdleHint(); });
}

void SceneTouchManager::onAnyTouch() {
    cancel(IDLE);
    if (the<GuideManager>().getCurGuideId() == IDLE_GUIDE) dispatchEvent(EventName::CLEAR_GUIDE);
    if (needsHints()) after(IDLE, IDLE_TIME, [this] { showIdleHint(); });
}

/// Who reads in a window is not idle, and the hand would point at what lies beneath.
void SceneTouchManager::showIdleHint() {
    if (windowCoversScene()) return rearm(IDLE, IDLE_TIME, [this] { showIdleHint(); });
    auto& guides = the<GuideManager>();
    if (guides.getCurGuideId() != GuideManager::NO_GUIDE) return;
    guides.setLayer(IDLE_GUIDE, LAYER::MAIN_LAYER);
    dispatchEvent(EventName::ADD_GUIDE, {.id = IDLE_GUIDE});
}

MANAGER(SceneTouchManager)

}  // namespace ovri
