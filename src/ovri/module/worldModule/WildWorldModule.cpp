/*
 * Ties the map on show to the camera, the server's messages and the player's taps. Camera moves go
 * to _population, which decides what stands on the map, while detailed records go straight to the
 * object at their position. A tap either reaches an object or starts the marker, and the end of
 * that effect opens the menu for the tile kept in _tapped. The scene and the last position must be
 * set before this screen opens, because registerAll picks its subscriptions by the scene and
 * doLoad starts from that position.
 */
#include "ovri/module/worldModule/WildWorldModule.h"

#include "engine/loop.h"
#include "ovri/core/addEvents.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/buildModule/BuildCircleData.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "ovri/world/manager/LineManager.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/manager/SceneTouchManager.h"
#include "ovri/world/manager/SeaWarEffectManager.h"
#include "ovri/world/obj/CityBuilding.h"
#include "ovri/world/obj/PirateBuilding.h"
#include "ovri/world/obj/WildResBuilding.h"
#include "ovri/world/obj/WorldBossBuilding.h"

namespace ovri {
namespace {

constexpr std::string_view AMBIENCE = "delayToPlayAudio";
constexpr double FIRST_AMBIENCE = 60, AMBIENCE_INTERVAL = 300;
constexpr int FIRST_AMBIENT_SOUND = 3045, LAST_AMBIENT_SOUND = 3047;
constexpr int FIRST_GUIDE_WITH_PANELS = 3;

bool onNoviceMap() {
    return the<SceneManager>().getSceneId() == SceneId::Novice;
}

/// Hands each record to the object of that kind at its position. Without one it is dropped.
template <class Object>
void updateObjects(const auto& records) {
    for (const auto& record : records) {
        if (auto* object = the<SceneManager>().getObj<Object>(record.pos)) object->update(record);
    }
}

/// Empty while it is out of view.
WorldBossBuilding* worldBoss() {
    return the<SceneManager>().getObj<WorldBossBuilding>(GameDef::WORLD_BOSS_POS);
}

// Draws nothing for a troop on its way back or for a task that the WorldManager does not know. The
// event carries the troop's goal and not where the troop is now.
void showSpeedUpBombs(const TaskTroopSpeedUpRsp& reply) {
    const TaskTroopInfo* troop = the<WorldManager>().getTaskTroop(reply.id);
    if (troop && troop->type != GameDef::TROOP_RETURN) dispatchEvent(EventName::SEA_SPEED_BOMB, troop->targetPos);
}

}  // namespace

void WildWorldModule::registerAll() {
    // After the scene, which moves the camera.
    addEvent(
        EventName::RENDER_SCENE,
        [this](const SceneRedraw& redraw) {
            // A redraw without a point says nothing about the camera, so the label and the window
            // stay as they are.
            if (!redraw.pt) return;
            const Tile camera = the<WorldUtil>().pixToTile(*redraw.pt);
            _info->updatePos(camera);
            _population.follow(camera);
        },
        EventLevel::LOW_LEVEL);
    addEvent(EventName::SHOW_EXTERNAL_OBJ,
             [this](const Spot& focus) { _population.showAround(the<WorldUtil>().pixToTile(focus)); });
    addEvent(EventName::TO_VIEW_WILD_POS, [this](int position) { viewWildPos(position); });
    addEvent(EventName::PAN_TO_WILD_POS, [this](const WildPan& pan) { panToWildPos(pan); });
    addEvent(EventName::CLICKED_MAP, [this](const MapTap& tap) { onClickMap(tap); });
    addEvent(EventName::NOVICE_BASE_CHANGE, [this](int position) { _population.showNoviceBase(position); });
    // Only the switch to off is handled here, since the timer is started in doLoad alone.
    addEvent(EventName::WORLD_RANDOM_AUDIO_CHANGE, [this](bool plays) {
        if (!plays) cancel(AMBIENCE);
    });
    addEvent<MapViewPlayerNotify>([this](MapViewPlayerNotify& push) {
        for (const MapViewData& record : push.mapViewDataList) _population.apply(record);
        // Once for the whole push, after the last record has been applied.
        the<SceneManager>().renderObjs();
    });
    addEvent<TaskTroopNotify>([this] { _troops->updateData(); });
    addEvent<TaskTroopSpeedUpRsp>(showSpeedUpBombs);
    if (!onNoviceMap()) registerWorldMap();
}

void WildWorldModule::registerWorldMap() {
    addEvent<MapViewPlayerRsp>([this](MapViewPlayerRsp& reply) {
        // showView takes the bases and pirates from the WorldManager and not from this reply, so
        // the manager must have stored them before this handler runs.
        _population.showView();
        updateObjects<WildResBuilding>(reply.mapMineDataList);
    });
    addEvent<MapViewMineNotify>([](MapViewMineNotify& push) { updateObjects<WildResBuilding>(push.mapMineDataList); });
    addEvent<MapCityInfoNotify>([](MapCityInfoNotify& push) { updateObjects<CityBuilding>(push.infoList); });
    addEvent<MapPirateInfoNotify>([](MapPirateInfoNotify& push) { updateObjects<PirateBuilding>(push.pirateList); });
    addEvents<WorldBossTroopRsp, WorldBossTroopNotify, WorldBossFightNotify>(*this, [this] { _troops->updateData(); });
    addEvent<WorldBossMapInfoNotify>([](WorldBossMapInfoNotify& push) {
        if (auto* boss = worldBoss()) boss->update(push);
    });
    addEvent<WorldBossMapStateNotify>([](WorldBossMapStateNotify& push) {
        if (auto* boss = worldBoss()) boss->updateState(push.index, push.state);
    });
    addEvent<WorldBossHurtNotify>([](WorldBossHurtNotify& push) {
        if (auto* boss = worldBoss()) boss->updateHurt(push.hurtList);
    });
    addEvent(EventName::WORLD_BOSS_OVER, [this] {
        if (auto* boss = worldBoss()) boss->endEvent();
        _troops->updateData();
    });
    // Subscribed for the world map only. On the novice map a tap on an empty tile still shows the
    // marker, but no menu follows from here.
    addEvent(EventName::CLICK_EFFECT_END, [this] { openEmptyTile(); });
}

void WildWorldModule::doLoad(const LoadData& /*data*/) {
    _root->setZ(1);
    const int position = the<WorldManager>().getLastPos();
    _info->updatePos(WorldUtil::numToTile(position));
    _troops->updateData();
    the<WorldManager>().reqMapViewPlayer(position);
    // Does not wait for the reply to the request above: the objects of the tables can stand at
    // once, and those in the server's view join them when it arrives.
    _population.showAround(WorldUtil::numToTile(position));
    the<LineManager>().start();
    the<SeaWarEffectManager>().start();

    const int guide = the<GuideManager>().getCurGuideId();
    // While a guide runs, the panels stay hidden until its id reaches 3: at 2 they are hidden, at
    // 3 they show. Without a guide they show at once.
    _root->setVisible(guide == GuideManager::NO_GUIDE || guide >= FIRST_GUIDE_WITH_PANELS);
    if (onNoviceMap() && guide != GuideManager::FIRST_GUIDE) the<GuideManager>().changePosToSelf();
    close("AssistantTipMod");
    // The timer has a name so that doUnLoad and the sound option can cancel it.
    every(AMBIENCE, AMBIENCE_INTERVAL, {.delay = FIRST_AMBIENCE},
          [] { playAudio(loop().random(FIRST_AMBIENT_SOUND, LAST_AMBIENT_SOUND)); });
}

void WildWorldModule::doUnLoad(const LoadData& /*data*/, Unload reason) {
    cancel(AMBIENCE);
    the<WorldManager>().reqMapViewPlayer(WorldManager::NOWHERE);
    the<LineManager>().stop();
    the<SeaWarEffectManager>().stop();
    the<WorldManager>().clearAllXingJun();
    _troops->stopAll();
    // At a close the objects have gone with their scene, and their ids may be those of buildings by now.
    if (reason == Unload::Reload) return _population.clear();
    // An empty population forgets the positions without touching the scene, whereas clear would
    // take objects off it.
    _population = {};
    // The counterpart of the close in doLoad. A reload has returned above, so the tips do not open
    // in between.
    if (the<InstallManager>().isOn(GameOption::AssistantTips)) open("AssistantTipMod");
}

// Jumps to a position without a flight. Scrolling has to end before the camera is placed, or it
// would carry the camera on from there. It ends with LoadAround::No because showAround fills the
// map around the new position anyway. Positions outside the world are ignored.
void WildWorldModule::viewWildPos(int position) {
    if (!isInWorld(position)) return;
    if (!onNoviceMap()) the<WorldManager>().reqMapViewPlayer(position);
    the<WorldManager>().setLastPos(position);
    the<SceneTouchManager>().stopScroll(LoadAround::No);
    the<SceneTouchManager>().clearMoveDistance();
    the<SceneManager>().focusToPt(the<WorldUtil>().numToPix(position));
    _population.showAround(WorldUtil::numToTile(position));
    _info->updatePos(WorldUtil::numToTile(position));
}

// Flies to a position. The label names the goal at once, but during the flight the RENDER_SCENE
// handler overwrites it with the tiles passed, so showGoal runs again at the end. It keeps its own
// copy of the goal, as the event's data need not last that long. _population follows the camera by
// the same redraws.
void WildWorldModule::panToWildPos(const WildPan& pan) {
    if (!isInWorld(pan.pos)) return;
    if (!onNoviceMap()) the<WorldManager>().reqMapViewPlayer(pan.pos);
    const auto showGoal = [this, goal = WorldUtil::numToTile(pan.pos)] { _info->updatePos(goal); };
    showGoal();
    dispatchEvent(EventName::SCENE_FOCUS_TO,
                  {.target = the<WorldUtil>().numToPix(pan.pos), .time = pan.moveTime, .callBack = bind(showGoal)});
}

void WildWorldModule::onClickMap(const MapTap& tap) {
    const int position = WorldUtil::tileToNum({tap.tx, tap.ty});
    // The boss covers more than its own position, while its object is filed under that one alone,
    // so a tap on any tile it occupies is sent there.
    const int owner = the<WorldManager>().isBossOccupied(position) ? GameDef::WORLD_BOSS_POS : position;
    if (auto* object = the<SceneManager>().getObj<WildBuilding>(owner)) return object->doClick();
    // Kept until the effect ends. Another tap on an empty tile before then replaces it.
    _tapped = position;
    _marker.showAt({tap.px, tap.py});
}

void WildWorldModule::openEmptyTile() const {
    // Asked now and not at the tap, since a push may have filled the tile while the effect ran.
    if (!isInWorld(_tapped) || the<WorldManager>().isPosOccupied(_tapped)) return;
    open("BuildCircleMod", BuildCircleData{.type = BuildCircleData::MAP_OBJECT, .pos = _tapped});
}

SCREEN(WildWorldModule)

}  // namespace ovri
