/*
 * Drives the tutorial: it runs one Guide at a time, starts its successor when it ends, and plays
 * the scenes that are asked for by event. The GuideManager keeps the saved progress, while _curId
 * tells what runs here. A staged fight goes from guideFight(), by way of a voyage if need be, to
 * sendFight(), then with the server's result to showFight(), and to fightClosed() when the fight
 * screen unloads. Input blocks, scenes and fight data are members, so that endScenes() can end
 * them at any point.
 */
#include "ovri/module/guideModule/GuideModule.h"

#include "engine/picture.h"
#include "ovri/core/requestOnce.h"
#include "ovri/data/BuildTables.h"
#include "ovri/data/WorldTables.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/FullMaskManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/fightModule/FightData.h"
#include "ovri/module/guideModule/GuideEvents.h"
#include "ovri/module/guideModule/NewWinData.h"
#include "ovri/module/guideModule/view/Guide.h"
#include "ovri/module/guideModule/view/GuideBubble.h"
#include "ovri/module/guideModule/view/GuideCopter.h"
#include "ovri/module/guideModule/view/GuideFirstShow.h"
#include "ovri/module/guideModule/view/GuideIntro.h"
#include "ovri/module/guideModule/view/GuideShowWeapon.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/MainEventData.h"
#include "ovri/module/mainModule/MainModule.h"
#include "ovri/net/Proto/Build.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/world/SceneEvents.h"
#include "ovri/world/manager/LineManager.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/obj/WildBuilding.h"
#include "ovri/world/view/WildFleet.h"

namespace ovri {
namespace {

constexpr std::string_view FIGHT_TIMER = "GuideModule:guideFight", FOLLOW_FLEET = "followFleet";
constexpr std::string_view BUILDING_GUIDE = "buildingGuide";
constexpr std::string_view FIGHT_SCREEN = "FightMod", TALK_SCREEN = "GuideTalkMod";
// Serves both as the length of the fleet's march and as the delay before the fight is requested,
// so that the two end together.
constexpr int VOYAGE_TIME = 9;
constexpr Int64 BURNT_BASE = 221;  // a model

SceneManager& scene() {
    return the<SceneManager>();
}

WildBuilding* ownBase() {
    return scene().getObj<WildBuilding>(GameDef::NEW_SELF_POS);
}

/// No window lies over the home base.
bool isBaseInView() {
    const auto isEmpty = [](LAYER id) { return std::ranges::none_of(layer(id).children(), &Node::shown); };
    return scene().getSceneId() == SceneId::Home && isEmpty(LAYER::FRAME_LAYER) && isEmpty(LAYER::ALERT_LAYER);
}

/// All that the headquarters has opened meanwhile.
void announceBuildings() {
    const auto& buildings = the<BuildManager>();
    // Each level's row names at most one building type, so all levels up to the present one are
    // gone through. Types that already have a level above 0 are left out.
    for (int level = 1; level <= buildings.getControlCenterLv(); ++level) {
        const BuildLevelCfg* row = buildings.getBuildCostCfg(BUILD_TYPE_CONTROL, level);
        if (row && row->jiesuo_type != 0 && buildings.levelOf(row->jiesuo_type) == 0)
            the<GuideManager>().toOpenNewBuilding(row->jiesuo_type);
    }
}

/// A black screen that opens again by itself. `dark` is called while nothing can be seen.
void drawCurtain(double delay, double closing, double dark, double opening, Callback action = {}) {
    const auto curtain = put<ColourLayer>(layer(LAYER::PLOT_LAYER), {.opacity = 0, .z = Order::TOUCH_MASK});
    curtain->setTouchEnabled(true);
    // The action runs when the screen is fully black, so what it changes isn't seen. With the
    // values of startFly(), 1, 1.2, 0.2 and 0.5, the screen is black after 2.2, begins to open at
    // 2.4 and is clear at 2.9.
    curtain->run(
        sequence({wait(delay), fadeIn(closing), call(std::move(action)), wait(dark), fadeOut(opening), leave()}));
}

}  // namespace

GuideModule::GuideModule() = default;
GuideModule::~GuideModule() = default;

Ref<GuideBubble> GuideModule::getBubble() {
    // Made at first use and then kept; endScenes() leaves it alone.
    if (!_bubble) _bubble = make<GuideBubble>();
    return _bubble;
}

void GuideModule::registerAll() {
    addEvent(EventName::ADD_GUIDE, [this](const GuideStart& wanted) { addGuide(wanted); });
    addEvent(EventName::CLEAR_GUIDE, [this] { clearGuide(); });
    addEvent(Guide::COMPLETE, [this](Int32 id) { guideComplete(id); });
    // A setback repeats the manager's current step, while a lost or refused fight goes back to
    // step 1.
    addEvent(GuideOperate::SETBACK,
             [this] { beginAgain(the<GuideManager>().getCurGuideId(), the<GuideManager>().getCurIndex()); });

    addEvent<BuildUpgrateRes>([this](const BuildUpgrateRes& reply) {
        if (reply.result == 1) buildingBegins(reply.buildData);
    });
    addEvent<BuildUpgrateNotify>([this](const BuildUpgrateNotify& push) {
        // Lifted before the reason is looked at, so that a push of another kind frees the player
        // too.
        _buildBlock.reset();
        if (BuildChange::isUpgrade(push.reason)) buildingsChange(push.buildDatas);
    });
    registerScenes();
}

void GuideModule::registerScenes() {
    addEvent(EventName::GUIDE_FLY_TO_BASE, [this] { showAnimation(); });
    addEvent(
        EventName::GUIDE_START_FLY, [this] { startFly(); }, EventLevel::MIN_LEVEL);
    addEvent(GuideFight::EVENT, [this](const GuideFight& fight) { guideFight(fight); });
    addEvent<FightResV2>([this](const FightResV2& result) {
        // Noted for every fight, staged or not. screenClosed() reads it once the fight screen is
        // gone.
        _lost = result.result != 1;
        showFight(result);
    });
    // The handler doesn't ask which request has failed. The timer rules out the voyage, and
    // fightRefused() acts only while a staged fight is awaited.
    addEvent({EventKey{.opcode = ErrCodeNotify::opcode}, REQUEST_UNANSWERED}, [this] {
        if (!hasTimer(FIGHT_TIMER)) fightRefused();  // on the way there, nothing has been asked for yet
    });
    addEvent(Modulable::UNLOADED, [this](const String& screen) { screenClosed(screen); });
    addEvent(EventName::GAIN_HOLD_ENDED, [this] {
        // During a fight the stage guide is put off; screenClosed() tries again when the fight
        // screen goes.
        if (!the<FightManager>().isFighting()) startStageGuide();
    });

    addEvent(EventName::GUIDE_SHOW_INTRO, [this] {
        if (_guideIntro) _guideIntro->dispose();
        _guideIntro = make<GuideIntro>();
        _guideIntro->start();
    });
    addEvent(EventName::GUIDE_SUPER_WEAPON_COMPLETE, [this] {
        if (_guideIntro) std::exchange(_guideIntro, nullptr)->dispose();
        if (_copter) std::exchange(_copter, nullptr)->dispose();
    });
    addEvent(EventName::GUIDE_ADD_SELF, [this] {
        if (_firstShow) _firstShow->dispose();
        _firstShow = make<GuideFirstShow>();
        if (WildBuilding* base = ownBase()) base->setState(WildBuilding::GuideState::Fight);
        _firstShow->start(bind([] { dispatchEvent(EventName::GUIDE_SAIL_COMPLETE); }));
    });
    addEvent(EventName::GUIDE_FIGHT_SUCCESS, [] {
        if (WildBuilding* base = ownBase()) base->setState(WildBuilding::GuideState::Fly);
        dispatchEvent(EventName::GUIDE_FIRST_FIGHT_COMPLETE);
    });
    addEvent(GuideEvent::SHOW_WEAPON, [this](const Spot& at) { showWeapon(at); });
    addEvent(EventName::GUIDE_REMOVE_WEAPON, [this] {
        if (_showWeapon) std::exchange(_showWeapon, nullptr)->remove();
    });
    addEvent(EventName::GUIDE_AUTO_CLICK_ISLAND, [] {
        const Tile tile = WorldUtil::numToTile(GameDef::NEW_SELF_POS);
        const Point centre = the<WorldUtil>().tileToPix(tile);
        dispatchEvent(EventName::CLICKED_MAP, {centre.x, centre.y, tile.x, tile.y});
    });
    addEvent(EventName::GUIDE_RESOURCE_BAR_BRIGHT, [this] {
        // Remembered so that screenClosed() takes the glow away when the talk ends.
        _barGlows = true;
        dispatchEvent(EventName::RESOURCE_PLAY_FILTER, {.isBreath = true, .dValue = 0.1});
    });
}

// Which guide runs

void GuideModule::doLoad(const LoadData& /*data*/) {
    auto& guides = the<GuideManager>();
    guides.toOpenNewBuilding();
    if (guides.getCurGuideId() == GuideManager::NO_GUIDE || !guides.getGuideCfg(guides.getCurGuideId())) return;
    // A saved index of 0 is raised to 1, so the guide resumes at step 1.
    startGuide(guides.getCurGuideId(), std::max(guides.getCurIndex(), 1));
    // startGuide() has just set _curId. The flight and the hidden building names belong to the
    // first guide alone.
    if (_curId != GuideManager::FIRST_GUIDE) return;
    if (!the<RoleManager>().isNewPlayer()) showAnimation();
    scene().setBuildingNameVisible({.visible = false});
}

void GuideModule::doUnLoad(const LoadData& /*data*/, Unload /*reason*/) {
    // Timers go first: the building timer reads _buildingGuide and the voyage timer leads to
    // _fightData, both of which endScenes() empties.
    cancelAllTimers();
    endScenes();
}

void GuideModule::dispose() {
    endScenes();
    Modulable::dispose();
}

// Runs at unloading and at disposal, so it must work when there is nothing left to end. Resetting
// the blocks gives the input back, even if a flight or fight was cut short.
void GuideModule::endScenes() {
    if (_guide) std::exchange(_guide, nullptr)->dispose();
    if (_guideIntro) std::exchange(_guideIntro, nullptr)->dispose();
    if (_firstShow) std::exchange(_firstShow, nullptr)->dispose();
    if (_showWeapon) std::exchange(_showWeapon, nullptr)->remove();
    if (_copter) std::exchange(_copter, nullptr)->dispose();
    _curId = GuideManager::NO_GUIDE;
    _buildingGuide.reset();
    _fightData.reset();
    _fightMsg.reset();
    _showFight = _lost = _barGlows = false;
    _block.reset();
    _voyage.reset();
    _buildBlock.reset();
}

void GuideModule::startGuide(int id, int index) {
    if (_guide) std::exchange(_guide, nullptr)->dispose();
    _curId = id;
    // The local Ref keeps the guide alive during start(), even if that leads to its completion and
    // _guide is emptied. _curId is set beforehand, so that guideComplete() would recognise the id.
    const auto guide = _guide = make<Guide>();
    guide->start(id, index);
    close("GatherCompleteMod");
}

/// An unknown guide must not seem to run.
void GuideModule::addGuide(const GuideStart& wanted) {
    // Guides up to LAST_OF_COURSE form the tutorial proper and can't be pushed aside, except for
    // FINALE. Later guides give way to any known one.
    const bool isProtected = _curId != GuideManager::NO_GUIDE && _curId <= GuideManager::LAST_OF_COURSE;
    if (isProtected && _curId != GuideManager::FINALE) return;
    if (!the<GuideManager>().getGuideCfg(wanted.id)) return;
    startGuide(wanted.id, wanted.index);
}

// Unlike guideComplete(), this starts no successor and doesn't end the course. NO_GUIDE is saved,
// so that the guide doesn't come back.
void GuideModule::clearGuide() {
    if (_guide) std::exchange(_guide, nullptr)->dispose();
    _curId = GuideManager::NO_GUIDE;
    the<GuideManager>().reqSaveGuide(GuideManager::NO_GUIDE, 0, 0);
}

void GuideModule::guideComplete(int id) {
    // A late report from a guide that has been replaced must not dispose its successor.
    if (id != _curId) return;
    const YinDaozongCfg* ended = the<GuideManager>().getGuideCfg(id);
    const int next = ended ? ended->next_id : GuideManager::NO_GUIDE;
    if (_guide) std::exchange(_guide, nullptr)->dispose();
    // The setbacks are counted for each guide anew.
    _setbacks = 0;
    if (const auto task = the<TaskManager>().getTaskCompleteId()) open("TaskCompleteMod", *task);

    _curId = next;
    // Saved before the next guide starts, so an interruption at this point resumes with the
    // successor.
    the<GuideManager>().reqSaveGuide(next, 0, 0);
    if (next != GuideManager::NO_GUIDE) return startGuide(next, 0);
    // The chain has ended here and _curId is already NO_GUIDE, so the guide that has just ended
    // decides whether this was the course.
    if (id <= GuideManager::LAST_OF_COURSE) endCourse();
    the<GuideManager>().toOpenNewBuilding();
    if (auto* main = getModule<MainModule>("MainMod")) main->checkOutVipExpire();
}

/// Whoever was let off a step on the tutorial's map is still there.
void GuideModule::endCourse() {
    if (_firstShow) std::exchange(_firstShow, nullptr)->dispose();
    if (scene().getSceneId() == SceneId::Novice) the<WorldManager>().changeScene(SceneId::Home);
    announceBuildings();
}

// Buildings that bring a guide with them

/// For a moment the player waits for it; nobody waits for minutes.
void GuideModule::buildingBegins(const BuildData& building) {
    constexpr int MOMENT = 10;
    const bool bringsGuide =
        the<GuideManager>().getYinDaoFuncCfg(GuideTrigger::BuildingFinished, building.id).has_value();
    // Level 0 means a first construction, not an upgrade. With 5 seconds left the input is blocked
    // until BuildUpgrateNotify comes; with 60 the player goes on freely.
    if (building.lv == 0 && bringsGuide && building.leftTime <= MOMENT)
        _buildBlock.emplace().show("a guide comes with this building");
}

void GuideModule::buildingsChange(const std::vector<BuildData>& buildings) {
    for (const BuildData& building : buildings) {
        const auto guide = the<GuideManager>().getYinDaoFuncCfg(GuideTrigger::BuildingFinished, building.id);
        // Level 1 marks a building that has just been finished. The first one with a guide wins,
        // and the rest of the push isn't looked at.
        if (building.lv != 1 || !guide) continue;
        _buildingGuide = guide;
        return startBuildingGuide();
    }
}

/// The player may be at sea, in a battle or in any window when the building is ready.
void GuideModule::startBuildingGuide() {
    const bool inCourse = _curId != GuideManager::NO_GUIDE && _curId <= GuideManager::LAST_OF_COURSE;
    // The wanted guide stays in _buildingGuide, and the check is repeated every half second until
    // the course is over and the home base lies open.
    if (inCourse || !isBaseInView()) return rearm(BUILDING_GUIDE, 0.5, [this] { startBuildingGuide(); });
    dispatchEvent(EventName::ADD_GUIDE, {.id = *std::exchange(_buildingGuide, std::nullopt)});
}

// The flights

void GuideModule::showAnimation() {
    the<WorldManager>().preLoadResource();
    the<GuideManager>().removeSelfXingJun(GameDef::NEW_SELF_POS);
    the<GuideManager>().addEnemyXingJun(false);
    dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Home, .focus = Spot(GameDef::START_POINT)});
    scene().stopBreath();
    // At least 0.8, but more if the map would not fill the screen: a filling scale of 0.95 gives
    // 0.95.
    scene().setScale(std::max(0.8, scene().fillingScale()), {.forced = true});

    _block.emplace().show("GuideModule:showAnimation");
    if (_copter) _copter->dispose();
    _copter = make<GuideCopter>();
    // Input stays blocked until the copter arrives. The block goes before the event, so whatever
    // the event starts finds the input free.
    _copter->flyToBase(bind([this] {
        _block.reset();
        dispatchEvent(EventName::GUIDE_ANIMATION_COMPLETE);
    }));
}

void GuideModule::startFly() {
    _block.emplace().show("GuideModule:startFly");
    drawCurtain(1, 1.2, 0.2, 0.5);
    if (_copter) _copter->dispose();
    _copter = make<GuideCopter>();
    _copter->flyToIsland(bind([this] {
        _copter.reset();
        the<FullMaskManager>().hideMask("GuideModule:startFly");
        dispatchEvent(EventName::GUIDE_FLY_TO_ISLAND_END);
        if (_firstShow) std::exchange(_firstShow, nullptr)->dispose();
    }));
}

// The first fights

void GuideModule::guideFight(const GuideFight& fight) {
    // Checked before anything is stored or blocked, so that this way out leaves nothing to undo.
    if (the<RoleManager>().record().nengLiang <= 0) return the<CommanderManager>().checkBuyEnergy();
    _fightData = fight;
    _showFight = true;
    _block.emplace().show("GuideModule:guideFight");
    _voyage.emplace();
    // Whoever fights on his own island is there already.
    const bool isThere = _curId == GuideManager::FIRST_GUIDE || fight.pos == GameDef::NEW_SELF_POS ||
                         scene().getSceneId() == SceneId::Home;
    // Both ways read _fightData, which is set above. Only the voyage puts FIGHT_TIMER between here
    // and the request.
    isThere ? sendFight() : sailToFight();
}

void GuideModule::sailToFight() {
    const int target = _fightData->pos;
    the<GuideManager>().addSelfXingJun({.targetPos = target, .passed = 0, .total = VOYAGE_TIME});
    const MarchKey own{the<RoleManager>().getRoleId().value_or(0), 1};
    // The camera follows the fleet 20 times a second, and ticks without a fleet are skipped. The
    // position is unscaled, so at scale 0.8 an x of 1000 becomes 800.
    every(FOLLOW_FLEET, 0.05, [own] {
        const WildFleet* fleet = the<LineManager>().getFleet(own);
        if (!fleet) return;
        scene().focusToPt(fleet->position() * scene().getScale());
        dispatchEvent(EventName::SHOW_EXTERNAL_OBJ, Spot(fleet->position()));
    });
    // While this timer exists, the error handler in registerScenes() ignores failures, as the
    // fight hasn't been requested yet.
    after(FIGHT_TIMER, VOYAGE_TIME, [this, target] {
        cancel(FOLLOW_FLEET);
        the<GuideManager>().removeSelfXingJun(target);
        sendFight();
    });
}

// Returns at once. The result comes in as FightResV2 and goes to showFight(); a failure goes to
// fightRefused().
void GuideModule::sendFight() {
    the<FightManager>().reqScriptedFight(_fightData->battleId, Formation::of(_fightData->data));
}

void GuideModule::fightRefused() {
    if (!_showFight) return;
    // Everything is released before the guide starts again, or the replay would begin behind a
    // block. Outside the course the player is merely set free.
    stopWaiting();
    if (the<GuideManager>().isInCourse()) beginAgain(_curId, 1);
}

// Takes back what guideFight() has set up, for a fight that won't be shown on the fight screen.
void GuideModule::stopWaiting() {
    _showFight = false;
    the<FightManager>().setFighting(false);
    _fightData.reset();
    _block.reset();
    _voyage.reset();
}

void GuideModule::showFight(const FightResV2& result) {
    // Results of ordinary fights arrive here as well, and only a staged one is awaited.
    if (!_showFight) return;
    // A win is recorded before the return below, so it counts on the home base too, where no fight
    // screen is opened from here.
    if (result.result == 1)
        the<ChapterManager>().updateBattle(1, _fightData->chapterId, _fightData->battleId, result.result,
                                           result.fightReward.star);
    if (scene().getSceneId() == SceneId::Home) return stopWaiting();
    // From here on an error no longer counts as a refusal. _fightData and _fightMsg stay, since
    // fightClosed() needs them.
    _showFight = false;
    _fightMsg = result;
    if (_firstShow) _fightMsg->beatkerInfo.name = getLang("guide_32");  // the stage is named after an outpost
    drawCurtain(0, 0.5, 0, 0, bind([this] {
                    // endScenes() may have emptied both while the screen was darkening.
                    if (!_fightData || !_fightMsg) return;
                    the<GuideManager>().changePosToSelf();
                    open(FIGHT_SCREEN,
                         FightData{.data = *_fightMsg, .zhanyiId = static_cast<int>(_fightData->battleId)});
                    // The blocks are held until the fight screen has been opened, so no touch gets
                    // in between.
                    _block.reset();
                    _voyage.reset();
                    if (_firstShow) _firstShow->removeAtkers();
                }));
}

void GuideModule::fightClosed() {
    // screenClosed() has made sure that both are set. They are emptied before anything is opened
    // or sent, so that the same fight can't be settled twice.
    const GuideFight fight = *std::exchange(_fightData, std::nullopt);
    const FightResV2 result = std::exchange(_fightMsg, std::nullopt).value_or(FightResV2{});
    // A fight on the player's own island changes only the look of the base; ENEMY_COMPLETE isn't
    // sent for it.
    if (fight.pos == GameDef::NEW_SELF_POS) {
        if (WildBuilding* base = ownBase(); base && base->isPlayerBase()) {
            base->showFire();
            base->setAvatar(BURNT_BASE);
        }
        return;
    }
    const XSCaiwanjiaCfg* enemy = the<WorldManager>().getXSCPosInfo(fight.pos);
    constexpr int ENEMY_BASE = 4;
    // Only a win over a hostile base opens the win window. The event below goes out after a defeat
    // as well.
    if (result.result == 1 && enemy && enemy->type == ENEMY_BASE && enemy->junTuanID == XSCaiwanjiaCfg::HOSTILE)
        open("NewWinMod", NewWinData{fight.pos, result});
    dispatchEvent(GuideEvent::ENEMY_COMPLETE, fight.pos);
}

void GuideModule::startStageGuide() {
    if (const auto guide = the<GuideManager>().takeStageGuide()) dispatchEvent(EventName::ADD_GUIDE, {.id = *guide});
}

/// As after a login at that step. Whoever gets no further is let off the lesson.
void GuideModule::beginAgain(int id, int step) {
    constexpr int MOST_SETBACKS = 2;
    // The first and second setbacks replay the guide. The third makes the count 3, and the guide
    // ends as if completed, which also sets the count back to 0.
    if (++_setbacks > MOST_SETBACKS) return guideComplete(_curId);
    auto& guides = the<GuideManager>();
    guides.setGuideId(id, step, guides.isOut());
    // The id is read back from the manager, so that the guide setGuideId() has settled on is the
    // one that starts.
    startGuide(guides.getCurGuideId(), 1);
}

// Smaller scenes

void GuideModule::showWeapon(const Spot& at) {
    // A second request replaces the weapon on show, so there is never more than one.
    if (_showWeapon) _showWeapon->remove();
    _showWeapon = make<GuideShowWeapon>();
    _showWeapon->setPosition(at + Point{-150, 75});
    scene().getObjContainer().add(_showWeapon);
    _showWeapon->start();
}

void GuideModule::screenClosed(const String& screen) {
    if (screen == TALK_SCREEN && std::exchange(_barGlows, false))
        dispatchEvent(EventName::RESOURCE_PLAY_FILTER, {.isRemove = true});
    if (screen != FIGHT_SCREEN) return;
    // Without both parts the closed screen belonged to a fight that wasn't staged here.
    if (_fightData && _fightMsg) fightClosed();
    // The flag is cleared even outside the course, so that an old defeat can't set back a later
    // guide.
    if (std::exchange(_lost, false) && the<GuideManager>().isInCourse()) {
        showKey("guide_33");
        beginAgain(_curId, 1);  // nobody is praised for a defeat
    }
    startStageGuide();  // unless the stage map has taken it, to show the win first
}

SCREEN(GuideModule)

}  // namespace ovri
