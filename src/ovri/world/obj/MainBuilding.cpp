/*
 * Turns a slot id and the player's record of it into all that is seen and tapped on one slot of
 * the home base. setData() is the centre: it settles type and config, picks the model and then
 * brings every sign up to date. Signs under _pictures are made anew each time, while the site, the
 * progress display and the badge stay as long as they still apply. The refresh methods update
 * single signs between two setData() calls. A tap ends in toOpen(), which decides by lock, level
 * and time left.
 */
#include "ovri/world/obj/MainBuilding.h"

#include "ovri/data/GameDef.h"
#include "ovri/data/GeneralTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/PrisonerCampManager.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/warSchedule.h"
#include "ovri/module/buildModule/BuildModData.h"
#include "ovri/module/common/manager/ModuleOpenCheckManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/movie/BlendMovie.h"
#include "ovri/util/NodeUtil.h"
#include "ovri/util/findBy.h"
#include "ovri/world/view/BuildingProgress.h"
#include "ovri/world/view/UpgradeSite.h"
#include "widgets/UIRichText.h"
#include "widgets/display.h"

namespace ovri {
namespace {

// Below and above the model's head
constexpr double LOCK_DROP = 60, HAMMER_DROP = 80, BADGE_DROP = 55, PROGRESS_DROP = 50, FIRST_NAME_DROP = 42;
// These distances go through overHead(), where y grows upwards: a lift is passed as it is, a drop
// negated.
constexpr double FACE_LIFT = 40, GENERAL_LIFT = 35, WAR_ICON_LIFT = 45;

constexpr int WAR_CENTRE_SLOT = 121, NEVER_OPEN_SLOT = 122;
// Compared with the openId of the building type's config, or opened in its place.
constexpr int ARMY_WINDOW = 24, FOUND_LEGION_WINDOW = 38, LEGION_WINDOW = 48, RING_MENU = 68;
constexpr int REPAIR_TAB = 3;

/// What a building tells the screen that it opens.
struct Opening {
    Int64 id = 0;
    std::vector<Int32> types;
    std::optional<int> tabId;
    FIELDS(id, types, tabId)
};

/// One that has led him to a locked building can go no further, and its mask would lie over the reason.
void endOptionalGuide() {
    const auto& guides = the<GuideManager>();
    if (guides.getCurGuideId() != GuideManager::NO_GUIDE && !guides.isForced()) dispatchEvent(EventName::CLEAR_GUIDE);
}

// Only window 24 gets a tab; for the others it stays empty. A player without a legion is sent to
// window 38 instead of 48, with the same slot id and types.
void openWindow(int window, const JianZhuCfg& slot) {
    Opening opening{.id = slot.id, .types = slot.change};
    if (window == ARMY_WINDOW) opening.tabId = REPAIR_TAB;
    if (window == LEGION_WINDOW && !the<RoleManager>().isInGroup()) window = FOUND_LEGION_WINDOW;
    // As JSON, since each screen reads it into a struct of its own.
    open(window, LoadData::fromJson(toJson(opening)));
}

// Level 0 alone does not tell, since a slot under construction is at level 0 too but has time
// left.
bool awaitsBuilders(const BuildData& record) {
    return record.lv == 0 && record.leftTime == 0;
}

// The turns cancel out, 20 - 40 + 30 - 20 + 10 = 0, so the picture is upright before each pause
// and does not creep round over many rounds. One round is 0.33 s of motion and 1.5 s of rest.
Action swing() {
    return forever(sequence({rotateBy(0.1, 20), rotateBy(0.1, -40), rotateBy(0.05, 30), rotateBy(0.05, -20),
                             rotateBy(0.03, 10), wait(1.5)}));
}

// Slots without a case here never get a badge. A new reason needs a case, and a call of
// updateTanHao() whenever its answer changes.
bool callsThePlayer(Int64 slot) {
    switch (slot) {
        case GameDef::BUILDING_RESEARCH: return the<ResearchManager>().hasAgentBack();
        case GameDef::BUILDING_CONMMANDER: return the<CommanderListManager>().getCanRecruitInfo();
        case GameDef::BUILDING_PRISONER: return !the<PrisonerCampManager>().getPrisonerList().empty();
        case GameDef::BUILDING_EQUIP: return the<EquipManager>().getBetterNum() > 0;
        case GameDef::BUILDING_PROSPERITY: return the<BuildManager>().checkProsperityInfo(BuildManager::Announce::No);
        default: return false;
    }
}

/// Empty in peace.
String iconOfRunningWar() {
    constexpr std::pair<War, const char*> ICONS[] = {{War::Legion, "#main/btn_teamWar.png"},
                                                     {War::City, "#main/btn_cityWar.png"},
                                                     {War::Boss, "#main/btn_worldBoss.png"},
                                                     {War::Pirates, "image/build/pirates.png"}};
    // The order is the priority: while City and Boss both run, the icon of City is returned.
    for (const auto& [war, icon] : ICONS) {
        if (isRunning(war)) return icon;
    }
    return {};
}

// The reference is emptied before the node is disposed of, so whatever runs during dispose()
// already finds it null. A null node is left alone, so callers need not ask first.
template <class T>
void drop(Ref<T>& node) {
    if (node) std::exchange(node, nullptr)->dispose();
}

}  // namespace

MainBuilding::MainBuilding(const NamePlate::Options& plate) {
    initUI(plate);
    _nameContainer->setScale(1);
    _nameContainer->setVisible(the<InstallManager>().isOn(GameOption::BuildingNames));
}

void MainBuilding::setData(Int64 slot, const BuildData* record) {
    BaseBuilding::setData(slot, record);
    if (!_cfg) return;
    const Int64 oldType = std::exchange(_buildType, record ? record->type : _cfg->type);
    // Both were made for the old type, and showProgress() and refreshTime() reuse what exists, so
    // they would go on showing it.
    if (_buildType != oldType) {
        drop(_site);
        drop(_buildingProgress);
    }
    _typeCfg = the<BuildManager>().getBuildingTypeCfg(_buildType);
    // The steps below, modelId() and showProgress() among them, read _typeCfg without a check.
    if (!_typeCfg) return _nameContainer->setVisible(false);

    const bool isLot = _buildType == BUILD_TYPE_EMPTY_LOT;
    _delayOpen = _typeCfg->openId != RING_MENU;
    // Grey are a slot without a record and one at level 0 with no work going on. A slot under
    // construction keeps its colours, as does an empty lot.
    _isRuin = !isLot && (!record || awaitsBuilders(*record));
    setAvatar(modelId());
    if (_avatar) setGray(_avatar, _isRuin, {.disable = false});

    PlateText plate{.name = isMine() ? _typeCfg->name : _cfg->name};
    // An absent level hides the tag, whereas level 0 would show a tag that reads 0.
    if (_typeCfg->showLevel == 1) plate.level = record ? record->lv : 0;
    updateName(plate);
    // Only a change to or from an empty lot touches this, so a refresh of any other building
    // leaves its name shown or hidden as it was.
    if (isLot || oldType == BUILD_TYPE_EMPTY_LOT) setNameVisible({});

    showPictures();
    showProgress();
    updateTanHao();
    refreshTime();
}

/// The control centre grows grander with the base's prosperity.
Int64 MainBuilding::modelId() const {
    const auto* prosperity = the<CommanderManager>().currentProsperityCfg();
    return _buildId == GameDef::BUILDING_CONTROL && prosperity ? prosperity->waixing1 : _typeCfg->model_id;
}

// Lasts until the next setData(), which goes back to modelId().
void MainBuilding::updateBuildingAvatar(Int64 modelId) {
    if (isBuilt()) setAvatar(modelId);
}

// With a head at (0, 100), overHead(-LOCK_DROP) gives (0, 40).
Point MainBuilding::overHead(double height) const {
    return (_avatarCfg ? _avatarCfg->headPos : Spot()) + Point{0, height};
}

void MainBuilding::showPictures() {
    drop(_pictures);
    removeFacePic();
    // These three were children of _pictures and went with it, so only the references are left to
    // clear.
    _general = nullptr;
    _firstName = nullptr;
    _emblem = nullptr;
    _pictures = put<Node>(*this, {.z = 1});
    if (!isBuilt()) return showSign();

    showGeneral();
    if (isMine()) showYield();
    if (_buildId == GameDef::BUILDING_JUNGONG) showMerit();
    if (_buildId == GameDef::BUILDING_TEAM) addTeamPic();
    if (_buildId == WAR_CENTRE_SLOT) {
        put<Picture>(_pictures, {.file = iconOfRunningWar(), .scale = 0.8})->setPosition(overHead(WAR_ICON_LIFT));
    }
}

// Work in progress gets no sign here, as refreshTime() puts up the site. A mine that awaits
// builders gets none either, only its grey look.
void MainBuilding::showSign() {
    if (!_buildData) {
        put<Picture>(_pictures, {.file = "#common/img_lock.png"})->setPosition(overHead(-LOCK_DROP));
    } else if (awaitsBuilders(*_buildData) && !isMine()) {
        const auto hammer = put<Picture>(_pictures, {.file = "#common/img_hammer.png"});
        hammer->setPosition(overHead(-HAMMER_DROP));
        hammer->run(swing());
    }
}

// The label starts without text, so the name has to be given to setFirstNameString() again after
// each setData().
void MainBuilding::showMerit() {
    createFacePic(overHead(FACE_LIFT));
    _firstName = put<UIRichText>(_pictures, {.anchor = CENTER});
    _firstName->setPosition(overHead(-FIRST_NAME_DROP));
    _firstName->setSkew(0, -27);  // along the wall
}

void MainBuilding::setFirstNameString(const String& name) {
    constexpr double WIDEST = 110;
    if (!_firstName) return;
    // Measured at size 20: a name 120 wide exceeds 110 and drops to 16, one of exactly 110 keeps
    // 20.
    const double size = textWidth(name, 20) > WIDEST ? 16 : 20;
    _firstName->setTable({RichTextRun{.text = name, .size = size, .colour = LABEL_COLOR_1, .outline = Outline{}}});
}

void MainBuilding::showGeneral() {
    // The status of an appointed general equals the id of his slot.
    const GeneralInfo* appointed = findBy(the<CommanderListManager>().generals(), &GeneralInfo::status, _buildId);
    const auto* general = appointed ? row<JunguanCfg>(appointed->id) : nullptr;
    if (!general) return;
    _general = put<Picture>(_pictures, {.file = "image/build/general_ring.png", .scale = 0.5});
    _general->setPosition(overHead(GENERAL_LIFT));
    centreInParent(put<Picture>(_general, {.file = general->headPath()}));
}

void MainBuilding::removeCommanderPic() {
    drop(_general);
}

/// The emblem is kept current, but the hall has no wall for it: it stays hidden.
void MainBuilding::addTeamPic() {
    // Dropped before the checks, so that a player who has left his legion loses the old emblem,
    // and repeated calls do not pile up several.
    drop(_emblem);
    if (!isBuilt() || !_pictures || !the<RoleManager>().isInGroup()) return;
    _emblem = put<LegionEmblem>(_pictures, {.emblem = ownEmblem(), .scale = 0.3});
    _emblem->setPosition(overHead(0) - Point{50, 0});
    _emblem->setVisible(false);
}

void MainBuilding::showYield() {
    constexpr int ICONS[] = {2, 4, 3, 1, 5};  // of the resource bar, by the type of mine
    constexpr Point RISE{0, 30};
    // The index counts from BUILD_TYPE_IRON, so the next type has index 1 and shows
    // resource_icon_4. It stays in range only if isMine() holds and the table has an entry for
    // each type of mine.
    const String file = join("#main/resource_icon_", ICONS[_buildType - GameDef::BUILD_TYPE_IRON], ".png");
    const auto icon = put<Picture>(_pictures, {.file = file, .scale = 0.7, .y = 20});
    icon->setOpacity(0);
    // The icon is hidden for 1 s, appears at once and rises from y 20 to 50 in 1 s, fading during
    // the second half. It returns unseen and in no time, so each round starts at 20.
    const Action floatUp = together({moveBy(1, RISE), sequence({wait(0.5), fadeOut(0.5)})});
    icon->run(forever(sequence({wait(1), fadeIn(0), floatUp, moveBy(0, -RISE)})));
}

void MainBuilding::showProgress() {
    if (_typeCfg->showProgress != 1 || !isBuilt()) return drop(_buildingProgress);
    if (!_buildingProgress) {
        _buildingProgress = put<BuildingProgress>(*this, {.buildType = _buildType, .slot = _buildId, .z = 2});
        _buildingProgress->setPosition(overHead(-PROGRESS_DROP));
    }
    _buildingProgress->refresh();
}

void MainBuilding::updateBuildingProgress() {
    if (_buildingProgress) _buildingProgress->refresh();
}

// The badge hangs on the building and not under _pictures, so it outlives a rebuild and its swing
// does not start over.
void MainBuilding::updateTanHao() {
    if (!isBuilt() || !callsThePlayer(_buildId)) return drop(_badge);
    if (!_badge) createTanHaoTips();
}

void MainBuilding::createTanHaoTips() {
    _badge = put<Picture>(*this, {.file = "image/build/badge.png", .z = 3});
    _badge->setPosition(overHead(-BADGE_DROP));
    const auto mark = put<Picture>(_badge, {.file = "image/build/badge_mark.png"});
    centreInParent(mark);
    mark->run(swing());
    addAvatarListener(*_badge);
}

void MainBuilding::refreshTime() {
    // This is also how the site goes away: once no seconds are left, the next call drops it.
    if (!_buildData || !_typeCfg || !_avatarCfg || the<BuildManager>().secondsLeft(_buildId) <= 0) return drop(_site);
    if (!_site) {
        _site = make<UpgradeSite>(*_cfg, *_typeCfg, *_avatarCfg);
        add(_site, 1);
    }
    _site->refreshTime();
}

void MainBuilding::refreshBuildState() {
    if (_site) _site->refreshBuildState();
}

void MainBuilding::showCompleteEffect() {
    put<BlendMovie>(*this, {.frames = "upgradeLevelEffect",
                            .interval = 0.1,
                            .count = 1,
                            .removeWhenFinished = true,
                            .blend = Blend::Add,
                            .scale = 3,
                            .z = 9})
        ->play();
}

/// A ruin does not flash.
void MainBuilding::showTouchEffect() {
    _isRuin ? toOpen() : BaseBuilding::showTouchEffect();
    if (_typeCfg) playAudio(_typeCfg->audioId);
}

// The order matters: the lock is ruled out before the level is read through _buildData. At level 0
// the time left decides: with 30 s to go BuildMod opens, with none the construction is requested.
// From level 1 on, the type's config names the window.
void MainBuilding::toOpen() {
    if (!_cfg) return;
    if (_buildId == NEVER_OPEN_SLOT) return showKey("common_not_open");
    if (!_buildData) {
        endOptionalGuide();
        return tellWhyLocked(*_cfg, "armory_centerLv");
    }
    if (_buildData->lv == 0 && the<BuildManager>().secondsLeft(_buildId) > 0)
        return open("BuildMod", BuildModData{static_cast<Int32>(_buildId)});
    if (_buildData->lv == 0) return void(the<BuildManager>().reqBuildUpgrade(_cfg->id, _cfg->type));
    if (!_typeCfg) return;
    // An openId of 0 means that there is no window, so the tap only brings a message.
    _typeCfg->openId != 0 ? openWindow(_typeCfg->openId, *_cfg) : showKey("ship_port");
}

/// There are so many mines that their names show only during a drag.
void MainBuilding::setNameVisible(NameShowing showing) {
    // For a mine alwaysShow counts for nothing, only visible does. Locked slots and empty lots
    // stay nameless whatever is asked.
    const bool wanted = showing.visible || (showing.alwaysShow && !isMine());
    _nameContainer->setVisible(wanted && _buildData && _buildType != BUILD_TYPE_EMPTY_LOT);
}

// Holds only while the ids of all mines lie together, from BUILD_TYPE_IRON to BUILD_TYPE_GUI.
bool MainBuilding::isMine() const {
    return _buildType >= GameDef::BUILD_TYPE_IRON && _buildType <= GameDef::BUILD_TYPE_GUI;
}

}  // namespace ovri
