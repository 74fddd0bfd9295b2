/*
 * Keeps a tile's look in step with its latest record and turns taps into windows or tutorial
 * steps. setData stores the record, then refreshes flag, avatar, plate, shield and smoke; a team
 * change redraws the plate from the stored copy. The island is a picture in the scene's container,
 * not a child, so tinting, fading and disposal each handle it separately. showFire leads to burn,
 * which can take the object out of the scene.
 */
#include "ovri/world/obj/WildBuilding.h"

#include "engine/animation.h"
#include "engine/format.h"
#include "ovri/data/WorldTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/FullMaskManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/buildModule/BuildCircleData.h"
#include "ovri/module/screens.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/manager/SceneTouchManager.h"
#include "ovri/world/manager/SeaWarEffectManager.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr int TOP_LOOK = 25;  // the last level of prosperity that has a look of its own
constexpr int PROTECTED = 1;
constexpr Colour LEGION_GOLD = rgb(0xffd249);
constexpr double UNDER_ALL_OBJECTS = -1'000'000, EFFECT_DEPTH = 1;

/// Frames that go round for as long as something holds.
struct Loop {
    std::string_view frames;
    double interval = 0.125;
    Point at;
    double scale = 1;
    bool additive = false;
};

constexpr Loop FLAG{.frames = "self_flag"};
constexpr Loop SHIELD{.frames = "protect_ef", .interval = 0.1, .at = {0, 20}, .scale = 2, .additive = true};
constexpr Loop SMOKE{.frames = "guide_fire3", .at = {0, 65}, .scale = 0.8};
constexpr Loop FIRE{.frames = "guide_fire3", .at = {0, 80}, .scale = 0.8};

// The picture doubles as the state: a repeated wish changes nothing, so each new record leaves
// running frames undisturbed. The reference is nulled when the picture goes, which lets the effect
// be made again later.
void showWhile(bool wanted, Ref<Picture>& picture, Node& parent, const Loop& loop) {
    if (wanted == (picture != nullptr)) return;
    if (!wanted) return std::exchange(picture, nullptr)->remove();
    picture = put<Picture>(parent, {.scale = loop.scale, .x = loop.at.x, .y = loop.at.y, .z = EFFECT_DEPTH});
    playFrames(picture, loop.frames, {.interval = loop.interval, .loop = true, .additive = loop.additive});
}

bool isOwn(const MapViewData& base) {
    return base.playerId == the<RoleManager>().getRoleId();
}

bool isRuin(const MapViewData& base) {
    // Less than a tenth is left: 99 of 1000 is a ruin, 100 of 1000 is not. With a maximum of 0 and
    // nothing left it is no ruin either.
    return base.fanRong * 10 < base.fanRongMax;
}

Colour colourOf(const MapViewData& base) {
    if (isOwn(base)) return COLOR_2;
    // Id 0 is ruled out first, or a player whose group id is 0 would see bases without a legion in
    // gold.
    return base.junTuanId != 0 && base.junTuanId == the<RoleManager>().getGroupId() ? LEGION_GOLD : WHITE;
}

}  // namespace

WildBuilding::WildBuilding() {
    _delayOpen = true;
    addEvent(EventName::TEAM_CHANGE, [this] { showHolder(); });
}

void WildBuilding::showHolder() {
    // Objects that never received a base record have nothing to redraw here.
    if (_record) showName(*_record);
}

void WildBuilding::setData(const MapViewData& record, const BaseScript& script) {
    _record = record;
    _script = script;
    // Set before setAvatar, whose needBase asks whether this tile is land.
    _pos = static_cast<int>(record.pos);

    // The flag must exist before the look is read, since the look gives its position.
    showWhile(isOwn(record), _flag, *this, FLAG);
    // Levels above 25 share the last row: level 30 uses row 25.
    if (const auto* look = the<WorldManager>().getJiDiAvatarCfg(std::min<int>(record.fanRongLv, TOP_LOOK))) {
        // Has to precede setAvatar, which may build the island's file name from it.
        _islandId = look->base;
        // A ruin outranks the scripted model, and that outranks the look of the level.
        setAvatar(isRuin(record) ? look->feixu_id : script.model != 0 ? script.model : look->waixing_id);
        if (_flag) _flag->setPosition(look->flag_pos);
    }
    showName(record);
    updateProtectState(record.status);
    showRuin(isRuin(record));
}

void WildBuilding::showRuin(bool isRuin) {
    showWhile(isRuin, _smoke, *this, SMOKE);
}

void WildBuilding::showName(const MapViewData& record) {
    const bool honoured = record.corpsHonorRank == 1;
    // _honoured starts empty, which differs from both true and false, so the first record always
    // builds a plate before updateName writes on it. Later the plate is rebuilt only when the
    // honour changes.
    if (std::exchange(_honoured, honoured) != honoured) {
        honoured ? initUI({.nameBackground = "image/wildWorld/name_bg3.png", .levelBackground = ""}) : initUI();
    }
    PlateText text{.name = record.playerName, .level = record.lv, .colour = colourOf(record)};
    if (record.corpsLogo != 0) text.legion = Emblem{record.corpsLogo, record.corpsLogoFrame, record.corpsHonorRank};
    updateName(text);
}

void WildBuilding::initUI(const NamePlate::Options& look) {
    BaseBuilding::initUI(look);
    _nameContainer->setScale(1);
}

/// The island is made once: it stays when the base on it grows or falls. It lies in the scene, not in the object: the
/// shallows of one would else wash over the names and emblems of those behind it.
void WildBuilding::setAvatar(Int64 modelId, Tappable tappable) {
    BaseBuilding::setAvatar(modelId, tappable);
    if (_island || !needBase()) return;
    // Takes the object's position once, so the object must be placed before its first avatar is
    // set. Subtracting y draws lower islands in front: y 100 gives -1000100, above -1000300 for y
    // 300.
    _island = put<Picture>(the<SceneManager>().getObjContainer(),
                           {.file = getBasePath(), .x = x(), .y = y(), .z = UNDER_ALL_OBJECTS - y()});
}

bool WildBuilding::needBase() const {
    return !the<WorldManager>().isLand(_pos);
}

String WildBuilding::getBasePath() const {
    return join("map/building/island_", _islandId, ".png");
}

const MoXingCfg& WildBuilding::model() const {
    static const MoXingCfg NONE;
    // The shared row of zeros spares callers such as platePlace a null check before an avatar is
    // set.
    return _avatarCfg ? *_avatarCfg : NONE;
}

void WildBuilding::updateProtectState(int status) {
    showWhile(status == PROTECTED, _shield, *this, SHIELD);
}

void WildBuilding::showFire(double removeTime) {
    // The blast removes itself at its end and then hands over to burn, so removeTime counts from
    // there.
    playFrames(put<Picture>(*this, {.scale = 2, .y = 50, .z = EFFECT_DEPTH}), "effect/atk_comm_dead",
               {.removeAtEnd = true, .done = bind([this, removeTime] { burn(removeTime); })});
}

void WildBuilding::burn(double removeTime) {
    // A base that already burns keeps its fire, and no further timer is set.
    if (_fire) return;
    showWhile(true, _fire, *this, FIRE);
    if (removeTime <= 0) return;
    // With a removeTime of 3 the fade starts 3 after the blast, and the object leaves at 3.5.
    after("fade", removeTime, [this] {
        constexpr double FADE_TIME = 0.5;
        run(fadeOut(FADE_TIME));
        if (_island) _island->run(fadeOut(FADE_TIME));
        // By a timer, since actions stand still out of view.
        after("leave", FADE_TIME, [this] { the<SceneManager>().removeObj(_pos); });
    });
}

void WildBuilding::doClick() {
    the<SceneTouchManager>().clickBuilding(*this, Hit::Model);
}

void WildBuilding::setAvatarFilter(double brightness) {
    BaseBuilding::setAvatarFilter(brightness);
    // The island is no child of this object, so the base class's tint does not cover it.
    if (_island) setTint(_island, brightness);
}

void WildBuilding::toOpen() {
    if (!_record) return;
    switch (_guideState) {
        case GuideState::None:
            // No server knows of the enemies on the novice map.
            if (_script.zhanyi_id != 0 && !isOwn(*_record)) return openStage();
            return openRing(MapObjectInfo::of(*_record));
        case GuideState::Fight: return openStage();
        case GuideState::Fly:
            // Changed before the event goes out, so that further taps end in Done and cannot start
            // the flight twice.
            _guideState = GuideState::Done;
            the<FullMaskManager>().showMask("WildBuilding:toOpen");
            return dispatchEvent(EventName::GUIDE_START_FLY);
        case GuideState::Done: return;
    }
}

void WildBuilding::openStage() const {
    open("ArmyMod", ArmyData{.enemyType = EnemyType::Stage,
                             .battleId = _script.zhanyi_id,
                             .chapterId = _script.zhangjie_id,
                             .newPlayer = true,
                             .pos = _pos});
}

void WildBuilding::openRing(const MapObjectInfo& info) const {
    open("BuildCircleMod", BuildCircleData{.type = BuildCircleData::MAP_OBJECT, .pos = _pos, .info = info});
}

bool WildBuilding::checkInRect(const Rect& area) const {
    constexpr double WIDTH = GameDef::WORLD_TILE_WIDTH, HEIGHT = WIDTH / 2;
    // Tests the whole tile, twice as wide as high and centred on the position, so the object stays
    // in view while a part of its tile does, even with its centre outside.
    return area.intersects({x() - WIDTH / 2, y() - HEIGHT / 2, WIDTH, HEIGHT});
}

void WildBuilding::dispose() {
    // The set is emptied first and a temporary is walked, so a removeSeaWarMovie during the loop
    // cannot upset the iteration.
    for (const auto& [playerId, teamId] : std::exchange(_battles, {})) {
        the<SeaWarEffectManager>().removeEffect(playerId, teamId);
    }
    // The scene's container holds the island, so it would stay behind if it were not disposed of
    // here.
    if (_island) _island->dispose();
    BaseBuilding::dispose();
}

}  // namespace ovri
