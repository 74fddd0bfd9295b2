/*
 * Keeps the scene filled with what stands around the camera and takes away what is left behind.
 * Two sources meet here: the tables, searched tile by tile in showAround(), and the server's
 * records, drawn by showView() and apply(). _objects and _decorations remember the positions
 * filled from the tables, _view those of the records, so that moving the window does not take away
 * what a record still holds. follow() starts a new search only when the camera has strayed too far
 * from _centre, and clear() takes everything down.
 */
#include "ovri/module/worldModule/MapPopulation.h"

#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/world/effect/SeaWarEvents.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/obj/CityBuilding.h"
#include "ovri/world/obj/PirateBuilding.h"
#include "ovri/world/obj/WildDecorateBuilding.h"
#include "ovri/world/obj/WildResBuilding.h"
#include "ovri/world/obj/WorldBossBuilding.h"

namespace ovri {
namespace {

constexpr int STRAY = 1;              // how many tiles the camera may leave the middle of the window
constexpr int DECORATION_REACH = 10;  // tiles to each side

/// Tiles to each side that hold all that the screen may show, wherever the camera has strayed. The farthest along the
/// axes of the map is a corner: a step up goes twice as far as one across.
int objectReach() {
    constexpr double HALF_A_TILE = 0.5, SIZE_OF_OBJECT = 1;
    const double corner = (screenSize().width / 2 + screenSize().height) / GameDef::WORLD_TILE_WIDTH;
    // If tiles were 200 wide, a screen of 640 by 960 would give (320 + 960) / 200 = 6.4; with the
    // 1.5 added that is 7.9, cut to 7, and STRAY makes it 8.
    return static_cast<int>(corner + HALF_A_TILE + SIZE_OF_OBJECT) + STRAY;
}

SceneManager& scene() {
    return the<SceneManager>();
}

bool onNoviceMap() {
    return scene().getSceneId() == SceneId::Novice;
}

template <class Object, class... Data>
Object& addAt(int position, God::Type type, const Data&... data) {
    // Decorations have a layer of their own, so one can share its tile with an object and neither
    // replaces the other.
    const auto layer = type == God::WILD_DECORATE_BUILDING ? ObjectLayer::Decorations : ObjectLayer::Objects;
    return scene().addObj<Object>({type, position, the<WorldUtil>().numToPix(position), layer}, data...);
}

WildBuilding* baseAt(int position) {
    auto* object = scene().getObj<WildBuilding>(position);
    // Null also for a WildBuilding that is not the base of a player.
    return object && object->isPlayerBase() ? object : nullptr;
}

// These two refresh an object of their kind, and replace one of another.

void showBase(const MapViewData& record, const BaseScript& script = {}) {
    const auto position = static_cast<int>(record.pos);
    if (auto* base = baseAt(position)) return base->setData(record, script);
    addAt<WildBuilding>(position, God::WILD_BUILDING, record, script);
}

void showPirates(const HaiDaoCfg& pirates, int position) {
    if (auto* shown = scene().getObj<PirateBuilding>(position)) return shown->setData(pirates, position);
    addAt<PirateBuilding>(position, God::PIRATE_BUILDING, pirates, position);
}

void showScripted(const XSCaiwanjiaCfg& base) {
    showBase(base, {base.model, base.zhangjie_id, base.zhanyi_id});
}

void showRecord(const MapViewData& record) {
    if (!isInWorld(record.pos)) return;
    if (record.type == MAP_PLAYER) return showBase(record);
    // In a record of pirates the field playerId holds the id of their table entry, not that of a
    // player. Records of other types draw nothing here.
    const auto* pirates = record.type == MAP_PIRATE ? the<WorldManager>().getHaiDaoById(record.playerId) : nullptr;
    if (pirates) showPirates(*pirates, static_cast<int>(record.pos));
}

void showBoss(int position) {
    const auto& piece = addAt<WorldBossBuilding>(position, God::WORLD_BOSS_BUILDING, position);
    // The boss is put together from pieces on several positions. The main one sends no effect;
    // each of the others sends one with its own start and target when it is made.
    if (piece.isMain()) return;
    const auto [startPos, targetPos] = piece.getEffectPos();
    dispatchEvent(EventName::WORLD_BOSS_EFFECT, {startPos, targetPos});
}

bool isBeaten(const XSCaiwanjiaCfg& base) {
    // Only a hostile base can be beaten, and never the one at the player's own position. A beaten
    // base counts as nothing at its position, so the next showAround() drops it and does not make
    // it again.
    return base.junTuanID == XSCaiwanjiaCfg::HOSTILE && base.pos != GameDef::NEW_SELF_POS &&
           the<ChapterManager>().isBattlePass(base.zhangjie_id, base.zhanyi_id);
}

// These three make what the tables have at a position, unless something stands there. False if they have nothing.

bool ensureNoviceBase(int position) {
    const XSCaiwanjiaCfg* base = the<WorldManager>().getXSCPosInfo(position);
    if (!base || isBeaten(*base)) return false;
    if (!scene().getObj(position)) showScripted(*base);
    return true;
}

bool ensureObject(int position) {
    const PosInfo info = the<WorldManager>().getPosInfo(position);
    if (!info.mine && !info.city && !info.pirate && info.id != GameDef::WORLD_BOSS_ID) return false;
    // Also true when the object came from a record, such as a player's base. The position must
    // still count as filled from the tables, so that showView() can put the table's object back
    // once the base has gone.
    if (scene().getObj(position)) return true;
    if (info.mine) {
        addAt<WildResBuilding>(position, God::WILD_RES_BUILDING, *info.mine, position);
    } else if (info.city) {
        addAt<CityBuilding>(position, God::CITY_BUILDING, *info.city, position);
    } else if (info.pirate) {
        showPirates(*info.pirate, position);
    } else {
        // The test at the top leaves only the boss for this branch; a new kind needs a place in
        // both.
        showBoss(position);
    }
    return true;
}

bool ensureDecoration(int position) {
    const ZhuangShiWuCfg* decoration = onNoviceMap() ? nullptr : the<WorldManager>().getWildDecorateInfo(position);
    // Looks only into the layer of decorations, so an object on the same tile does not keep the
    // decoration away.
    if (decoration && !scene().getObj(position, ObjectLayer::Decorations)) {
        addAt<WildDecorateBuilding>(position, God::WILD_DECORATE_BUILDING, *decoration, position);
    }
    return decoration;
}

/// The positions of the square at which `ensure` has something.
std::set<int> fillSquare(Tile centre, int reach, bool (*ensure)(int)) {
    constexpr int LAST = GameDef::WORLD_MAX_TILE - 1;
    std::set<int> filled;
    // The square is cut off at the edges of the map: around x = 3 with a reach of 8, it runs from
    // 0 to 11.
    for (int x = std::max(centre.x - reach, 0); x <= std::min(centre.x + reach, LAST); ++x) {
        for (int y = std::max(centre.y - reach, 0); y <= std::min(centre.y + reach, LAST); ++y) {
            if (const int position = WorldUtil::tileToNum({x, y}); ensure(position)) filled.insert(position);
        }
    }
    return filled;
}

}  // namespace

void MapPopulation::follow(Tile camera) {
    // A camera one tile off in either direction changes nothing, two tiles off start a new search.
    // objectReach() has STRAY added, so the screen stays covered in between.
    if (std::max(std::abs(camera.x - _centre.x), std::abs(camera.y - _centre.y)) > STRAY) showAround(camera);
}

void MapPopulation::showAround(Tile centre) {
    _centre = centre;
    const auto ensure = onNoviceMap() ? ensureNoviceBase : ensureObject;
    // The new square is filled first, then the loop runs over the old positions. One goes only if
    // it is neither in the new square nor held by a record in _view.
    for (const int left : std::exchange(_objects, fillSquare(centre, objectReach(), ensure))) {
        if (!_objects.contains(left) && !_view.contains(left)) scene().removeObj(left);
    }
    for (const int left : std::exchange(_decorations, fillSquare(centre, DECORATION_REACH, ensureDecoration))) {
        // Records have no part in this layer, so the new square alone decides.
        if (!_decorations.contains(left)) scene().removeObj(left, ObjectLayer::Decorations);
    }
    scene().renderObjs();
}

void MapPopulation::showView() {
    const std::set<int> before = std::exchange(_view, {});
    for (const auto& [position, record] : the<WorldManager>().getViewPlayers()) {
        show(record);
        _view.insert(position);
    }
    for (const int left : before) {
        if (_view.contains(left)) continue;
        // Where the tables have nothing, whatever stands there goes. Where they have something,
        // only a player's base is removed, and the next line puts the table's object back in its
        // place.
        if (!_objects.contains(left) || baseAt(left)) scene().removeObj(left);
        if (_objects.contains(left)) ensureObject(left);
    }
    scene().renderObjs();
}

void MapPopulation::apply(const MapViewData& record) {
    record.type == MAP_GONE ? scene().removeObj(record.pos) : show(record);
}

/// Nobody has two bases: the server need not say that one has left a place out of view.
void MapPopulation::show(const MapViewData& record) {
    showRecord(record);
    if (record.type != MAP_PLAYER) return;
    // The new place is stored and the old one taken in one step. A player seen for the first time
    // has 0 as his old place, which the check of the id below makes harmless.
    const int left = std::exchange(_bases[record.playerId], static_cast<int>(record.pos));
    const auto* base = std::cmp_equal(left, record.pos) ? nullptr : baseAt(left);
    // Someone else may have settled at the old place in the meantime. If player 7 moves from 100
    // to 250, the base at 100 goes only if it still belongs to 7.
    if (base && base->playerId() == record.playerId) scene().removeObj(left);
}

void MapPopulation::showNoviceBase(int position) {
    // Unlike ensureNoviceBase(), this also refreshes a base that already stands and does not ask
    // whether it is beaten.
    if (const auto* base = the<WorldManager>().getXSCPosInfo(position); base && onNoviceMap()) showScripted(*base);
}

void MapPopulation::clear() {
    // Merged first, so that a position known from both the tables and the records is removed only
    // once. The members are reset at the end, after the loops have used them.
    _objects.merge(_view);
    for (const int position : _objects) scene().removeObj(position);
    for (const int position : _decorations) scene().removeObj(position, ObjectLayer::Decorations);
    *this = {};
}

}  // namespace ovri
