/*
 * Moves the figure of one march along its course. move() reads the place from the clock, takes the
 * node out of the scene or puts it back, and in view goes on to update(), which chooses ship or
 * army by the tile below and reports the arrival once. The ship is made here, while an army is
 * only ordered by an event and is then held weakly.
 */
#include "ovri/world/view/WildFleet.h"

#include "ovri/manager/WorldManager.h"
#include "ovri/world/effect/SeaWarLandArmy.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {
namespace {

constexpr double FADED = 150;

bool endsInBattle(const WorldMarch& march) {
    return march.type != GameDef::TROOP_RETURN && march.type != GameDef::TROOP_GUARD;
}

/// Where no ship could sail.
bool isObstacle(int tile) {
    const auto& world = the<WorldManager>();
    // Outside the world scene nothing counts as an obstacle, so ships there do not fade.
    return the<SceneManager>().getSceneId() == SceneId::World && (world.isLand(tile) || world.isPosOccupied(tile));
}

}  // namespace

WildFleet::WildFleet(const WorldMarch& march) : _march(march), _course(march) {
    setPosition(_course.pointAt(_course.travelled()));
}

void WildFleet::move(const Rect& area) {
    setPosition(_course.pointAt(_course.travelled()));
    if (!area.contains(position())) {
        if (parent()) detach();
        return;
    }
    if (!parent()) the<SceneManager>().getObjContainer().add(refTo(*this));
    update();
    // The call goes through a copy, so a callback that replaces _moved does not destroy the
    // function that is running.
    if (const auto moved = _moved) moved(position());
}

void WildFleet::update() {
    const int tile = WorldUtil::tileToNum(the<WorldUtil>().pixToTile(position()));
    setShowType(showTypeOn(tile));
    setFaded(isObstacle(tile));
    // The exchange stands last, so _arrived is set only on the target's tile and only for a march
    // that ends in battle. Later calls then stop here.
    if (std::cmp_not_equal(tile, _march.targetPos) || !endsInBattle(_march) || std::exchange(_arrived, true)) return;
    dispatchEvent(EventName::XING_JUN_ARRIVED, MarchArrival{_march, _showType});
}

WildFleet::ShowType WildFleet::showTypeOn(int tile) const {
    const auto& world = the<WorldManager>();
    const auto land = world.getLandBelongs(tile);
    // The test for no land has to come first: on open sea the comparison below would match a march
    // whose start or target has no land either.
    if (!land || _march.type == GameDef::TROOP_WORLD_BOSS) return SHIP;
    const bool atAnEnd =
        land == world.getLandBelongs(_march.startPos) || land == world.getLandBelongs(_march.targetPos);
    return atAnEnd ? LAND_ARMY : SHIP;
}

void WildFleet::setShowType(ShowType type) {
    // _showType begins as UNSET, so the first call always gets through. After that, a ship is made
    // or an army ordered only when the shape changes.
    if (std::exchange(_showType, type) == type) return;
    if (type == LAND_ARMY) {
        if (_ship) std::exchange(_ship, nullptr)->dispose();
        return dispatchEvent(EventName::CREATE_LAND_ARMY,
                             LandArmyOrder{.info = _march, .angle = _course.heading(), .root = refTo(*this)});
    }
    _ship = put<SeaWarMoveObj>(*this, {.kind = SeaWarMoveObj::Kind::Ship, .z = 1});
    _ship->setAction(_course.heading());
    // The army is held weakly and may be gone by now.
    if (const auto army = _army.lock()) army->removeAll();
}

void WildFleet::setFaded(bool faded) {
    if (_ship) _ship->setOpacity(faded ? FADED : OPAQUE);
}

Ref<SeaWarMoveObj> WildFleet::removeShip() {
    // The ship is handed over at full opacity. _showType stays SHIP, so update() does not make a
    // second one while the fleet remains at sea.
    setFaded(false);
    return std::exchange(_ship, nullptr);
}

}  // namespace ovri
