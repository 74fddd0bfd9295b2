/*
 * Holds the scene on show: tiles on the ground, a viewport as camera, and registries of objects
 * that join the node tree when they come near the view. toViewWorld() either enters a scene, which
 * clears the old one and builds the new, or moves the camera. Camera changes end in renderScene(),
 * which draws the ground, aligns the object node with it and then culls through renderObjs().
 * setUp() must have made the nodes before init() hands the ground to the touch manager, and init()
 * must come before an entry that is to zoom out slowly.
 */
#include "ovri/world/manager/SceneManager.h"

#include <algorithm>

#include "engine/format.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "ovri/data/Layer.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/world/manager/SceneTouchManager.h"
#include "ovri/world/scene/TileScene.h"

namespace ovri {
namespace {

constexpr double DEFAULT_ZOOM = 1, MIN_ZOOM = 0.45, MAX_ZOOM = 1.3;
constexpr Point DEFAULT_FOCUS{620, 1650};

constexpr std::string_view BREATH = "toBreath";
constexpr double BREATH_DEPTH = 0.1, BREATH_STEP = 0.01, BREATH_INTERVAL = 0.03;

constexpr double CULL_MARGIN = 256;
constexpr double CULL_INTERVAL = 0.1;

constexpr int HOME_SOUND = 1001, SEA_SOUND = 1002;

/// Stops the one of the two that does not belong to the scene, and plays the other.
void playFor(SceneId scene, int atHome, int atSea) {
    const bool home = scene == SceneId::Home;
    the<AudioManager>().stopAudio(home ? atSea : atHome);
    playAudio(home ? atHome : atSea);
}

/// Objects may add and remove others whenever they are called, so loops go over a copy.
template <class Filter>
void collect(const SceneState::Registry& registry, std::vector<Ref<SceneObject>>& found, Filter wanted) {
    for (const auto& [id, object] : registry) {
        if (!object->isDisposed() && wanted(*object)) found.push_back(object);
    }
}

}  // namespace

void SceneManager::registerAll() {
    addEvent(
        EventName::RENDER_SCENE, [this](const SceneRedraw& redraw) { renderScene(redraw); }, EventLevel::NORMAL_LEVEL);
}

void SceneManager::setUp() {
    _state.ground = make<TileScene>();
    layer(LAYER::GROUND_LAYER).add(_state.ground);
    _state.effects = put<Node>(layer(LAYER::EFFECT_LAYER));
    _state.objects = put<Node>(layer(LAYER::OBJECT_LAYER));
    _state.clouds = put<Node>(layer(LAYER::CLOUD_LAYER));
}

void SceneManager::tearDown() {
    // Culled objects have no parent, so disposing the containers would not reach them; the
    // registries must go first.
    removeAllObjs();
    _state.ground->dispose();
    for (const auto& container : {_state.effects, _state.objects, _state.clouds}) container->dispose();
}

void SceneManager::init() {
    // Forgetting the id makes the next toViewWorld() enter afresh, even for the scene that was on
    // show.
    _state.sceneId.reset();
    _state.scene = nullptr;
    _state.breathArmed = true;
    the<SceneTouchManager>().setTouchRoot(*_state.ground);
    the<SceneTouchManager>().startCheckTouchScreen();
}

void SceneManager::toViewWorld(SceneId id, std::optional<Point> focus, std::optional<double> zoom) {
    // On the scene already shown a zoom is ignored, and without a focus nothing happens.
    if (id != _state.sceneId) return enter(id, focus.value_or(DEFAULT_FOCUS), zoom.value_or(DEFAULT_ZOOM));
    if (!focus) return;
    stopBreath();
    focusToPt(*focus * getScale());
}

void SceneManager::enter(SceneId id, Point focus, double zoom) {
    stopBreath();
    clearAll();
    _state.sceneId = id;
    _state.lastThrottledCull.reset();
    _state.scene = the<WorldManager>().getSceneCfg(id);
    // Without a configuration the id stays set but scene is null, and setScale(), renderScene()
    // and renderObjs() then return early.
    if (!_state.scene) return logLine(join("enterScene error when id is ", static_cast<int>(id)));

    // The first entry uses up the slow zoom even if its scene cannot scale.
    const bool breathes = std::exchange(_state.breathArmed, false) && _state.scene->canScale == 1;
    _state.ground->setCfg(*_state.scene);
    _state.viewport.setViewRect({0, 0, screenSize().width, screenSize().height});
    applyScale(breathes ? zoom + BREATH_DEPTH : zoom, Focus::Stays);
    // The focus counts in scaled pixels, so it comes after the scale: DEFAULT_FOCUS at zoom 1.1
    // becomes 682, 1815.
    _state.viewport.setFocusPoint(focus * getScale());
    initObjs();
    renderScene();

    if (breathes) every(BREATH, BREATH_INTERVAL, [this] { toBreath(); });
    playFor(id, HOME_SOUND, SEA_SOUND);
    playFor(id, GameDef::MAIN_CITY_BACKMUSIC, GameDef::THE_WORLD_BACKMUSIC);
}

void SceneManager::clearAll() {
    removeAllObjs();
    _state.ground->removeAllTile();
    // What was put among the objects without being one, such as a rising number, belongs to the old scene too.
    for (const auto& container : {_state.effects, _state.objects, _state.clouds}) container->removeChildren();
}

/// The tick that finds the default zoom reached still takes its step, so the zoom comes to rest just below it.
void SceneManager::toBreath() {
    // Half a step of slack absorbs rounding. From 1.1 ten ticks lead to about 1, and the eleventh,
    // finding less than 1.005, stops the timer and sets 0.99.
    const bool last = getScale() < DEFAULT_ZOOM + BREATH_STEP / 2;
    if (last) stopBreath();
    setScale((last ? DEFAULT_ZOOM : getScale()) - BREATH_STEP);
    focusToPt(DEFAULT_FOCUS * getScale());
}

void SceneManager::stopBreath() {
    cancel(BREATH);
}

void SceneManager::setScale(double zoom, const ZoomOptions& options) {
    if (!_state.scene) return;
    if (!options.forced) zoom = std::clamp(zoom, MIN_ZOOM, _state.scene->canScale == 1 ? MAX_ZOOM : DEFAULT_ZOOM);
    // Only a forced zoom can be zero or negative here. Written as !(zoom > 0), the test turns NaN
    // away too.
    if (zoom == getScale() || !(zoom > 0)) return;
    applyScale(zoom, options.focus);
    renderScene();
}

void SceneManager::applyScale(double zoom, Focus focus) {
    _state.viewport.setMaxRect({0, 0, _state.scene->width * zoom, _state.scene->height * zoom});
    _state.viewport.setScale(zoom, focus);
}

double SceneManager::fillingScale() const {
    if (!_state.scene) return DEFAULT_ZOOM;
    // The greater ratio covers both axes: a 1000 by 600 screen over a 2000 by 1000 scene gives 0.5
    // and 0.6, and at 0.6 the ground is 1200 by 600.
    return std::max(screenSize().width / _state.scene->width, screenSize().height / _state.scene->height);
}

void SceneManager::renderScene(const SceneRedraw& redraw) {
    if (!_state.scene) return;
    if (redraw.pt) _state.viewport.setFocusPoint(*redraw.pt);
    _state.ground->render(_state.viewport);
    _state.objects->setScale(getScale());
    // The ground must be rendered first, as this copies its position.
    _state.objects->setPosition(_state.ground->position());
    renderObjs(redraw.notStrength ? Cull::Throttled : Cull::Always);
}

bool SceneManager::cullIsDue() {
    auto& last = _state.lastThrottledCull;
    // A refusal leaves the time as it is, so a steady run of drag steps still culls once the
    // interval has passed.
    if (last && loop().elapsed() - *last + TIME_TOLERANCE < CULL_INTERVAL) return false;
    last = loop().elapsed();
    return true;
}

void SceneManager::renderObjs(Cull cull) {
    if (!_state.scene || (cull == Cull::Throttled && !cullIsDue())) return;
    const Rect near = _state.viewport.sceneRect().grown(CULL_MARGIN);
    std::vector<Ref<SceneObject>> misplaced;
    for (auto& registry : _state.registries) {
        std::erase_if(registry, [](const auto& entry) { return entry.second->isDisposed(); });
        // Picks those whose place in the tree disagrees with the view: near without a parent, or
        // far with one.
        collect(registry, misplaced,
                [&](const SceneObject& object) { return object.checkInRect(near) != (object.parent() != nullptr); });
    }
    for (const auto& object : misplaced) {
        if (object->isDisposed()) continue;
        object->parent() ? object->detach() : _state.objects->add(object, object->getLayerIndex());
    }
}

SceneObject& SceneManager::createObj(const NewObject& wanted) {
    const auto object = God::getObj(wanted.type);
    object->setPosition(wanted.at);
    removeObj(wanted.id, wanted.layer);
    registryOf(wanted.layer)[wanted.id.text] = object;
    // The cull waits a frame because addObj() calls setData() after this method returns, and the
    // object should not show without its data.
    nextFrame("showNew", [this] { renderObjs(); });
    return *object;
}

void SceneManager::storeObj(const ObjectId& id, Ref<SceneObject> object) {
    registryOf(ObjectLayer::Objects)[id.text] = std::move(object);
}

SceneObject* SceneManager::findObj(const ObjectId& id, ObjectLayer layer) {
    const auto& registry = registryOf(layer);
    const auto found = registry.find(id.text);
    return found == registry.end() || found->second->isDisposed() ? nullptr : found->second.get();
}

void SceneManager::removeObj(const ObjectId& id, ObjectLayer layer) {
    const auto entry = registryOf(layer).extract(id.text);
    if (entry && !entry.mapped()->isDisposed()) entry.mapped()->dispose();
}

void SceneManager::removeAllObjs() {
    // The registries are emptied before the loop, so an object that removes others as it goes
    // cannot disturb the iteration, and the check skips those already disposed.
    for (const auto& registry : std::exchange(_state.registries, {})) {
        for (const auto& [id, object] : registry) {
            if (!object->isDisposed()) object->dispose();
        }
    }
}

void SceneManager::setBuildingNameVisible(NameShowing showing) {
    if (_state.sceneId != SceneId::Home) return;
    std::vector<Ref<SceneObject>> objects;
    collect(registryOf(ObjectLayer::Objects), objects, [](const SceneObject&) { return true; });
    for (const auto& object : objects) object->setNameVisible(showing);
}

Node& SceneManager::getSceneContainer() const {
    return *_state.ground;
}

MANAGER(SceneManager)

}  // namespace ovri
