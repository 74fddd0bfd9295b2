/*
 * Keeps a line and a fleet on the map for marches under way, both filed by march key, and adds or
 * removes them as network messages and game events come in. Pushes and map views go through
 * showMarch(), world boss troops straight to draw(), which replaces whatever shows an outdated
 * way. A repeating timer calls move(), which advances lines and fleets and clears away those whose
 * line is used up. When a march arrives, handOver() passes its ship or land army to a battle. The
 * timer doubles as the started flag: without it, showMarch() and checkWorldBoss() do nothing.
 */
#include "ovri/world/manager/LineManager.h"

#include "engine/format.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "ovri/world/effect/SeaWarLandArmy.h"
#include "ovri/world/effect/SeaWarMovie.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/manager/SeaWarEffectManager.h"

namespace ovri {
namespace {

constexpr std::string_view TICK = "move";

template <class T>
using ByMarch = std::map<MarchKey, Ref<T>>;

template <class T>
T* find(const ByMarch<T>& all, MarchKey key) {
    const auto found = all.find(key);
    return found == all.end() ? nullptr : found->second.get();
}

template <class T>
void remove(ByMarch<T>& all, MarchKey key) {
    // The entry leaves the map before dispose() runs, so whatever that sets off no longer finds
    // the object under its key. An unknown key gives an empty handle, and nothing happens.
    if (const auto entry = all.extract(key)) entry.mapped()->dispose();
}

template <class T>
void removeAll(ByMarch<T>& all) {
    for (const auto& [key, one] : std::exchange(all, {})) one->dispose();
}

bool hasWayLeft(const WorldMarch& march) {
    if (the<SceneManager>().getSceneId() == SceneId::Novice && !march.isFake) return false;
    // What remains must exceed the battle's share: with a battle time of 5, a march with 5 left is
    // no longer drawn and one with 6 is.
    return std::cmp_greater(march.remainTime, MarchCourse::battleTime(march));
}

}  // namespace

void LineManager::registerAll() {
    addEvent<XingJunNotify>([this](XingJunNotify& push) { showMarches(push.xingJunList); });
    addEvent(EventName::MARCHES_STAGED, [this](const std::vector<XingJunInfo>& staged) { showMarches(staged); });
    addEvent<MapViewPlayerRsp>([this](MapViewPlayerRsp& view) { showView(view.xingJunList); });
    addEvent(EventName::DELETE_XING_JUN, [this](const EndedMarches& ended) { removeMarches(ended.marches); });

    addEvent<WorldBossTroopRsp>([this] { checkWorldBoss(); });
    addEvent<WorldBossTroopNotify>([this] { checkWorldBoss(); });
    addEvent(EventName::WORLD_BOSS_DELETE_XING_JUN,
             [this](const EndedBossMarches& ended) { removeMarches(ended.marches); });

    addEvent(EventName::XING_JUN_ARRIVED, [this](const MarchArrival& arrival) { handOver(arrival); });
    addEvent(EventName::CREATE_LAND_ARMY, [this](const LandArmyOrder& order) {
        // The order holds its fleet weakly; if that has gone, there is nothing to carry the army
        // and none is made.
        const auto fleet = order.root.lock();
        if (!fleet) return;
        const auto army = newLandArmy(order.info.key(), *fleet);
        army->createWeapons(order.info.fightUnitList, order.angle);
        fleet->setLandArmy(army);
    });
}

void LineManager::start() {
    // The timer must exist before the check, because checkWorldBoss() returns at once while
    // isStarted() is false.
    every(TICK, TIME_INTERVAL, [this] { move(); });
    checkWorldBoss();
}

void LineManager::stop() {
    cancel(TICK);
    removeAll(_state.lines);
    removeAll(_state.landArmies);
    removeAll(_state.fleets);
    _state.lastDrawn.clear();
}

bool LineManager::isStarted() const {
    return hasTimer(TICK);
}

/// The WorldManager has heard of them first, and noted when.
void LineManager::showMarches(std::span<const XingJunInfo> listed) {
    const auto& known = the<WorldManager>().getWorldXingJun();
    for (const XingJunInfo& info : listed) {
        if (const auto march = known.find({info.playerId, info.teamId}); march != known.end()) showMarch(march->second);
    }
}

void LineManager::showMarch(const WorldMarch& march) {
    if (!isStarted() || !hasWayLeft(march)) return;
    _state.lastDrawn.insert(march.key());
    draw(march);
}

void LineManager::showView(std::span<const XingJunInfo> listed) {
    // showMarches() refills the emptied set, so what stands in the old set alone has left the
    // view. If A, B and C were drawn, the view lists A, still under way, and B is fake, then A and
    // B stay and C goes.
    const auto before = std::exchange(_state.lastDrawn, {});
    showMarches(listed);
    for (const auto& [key, march] : the<WorldManager>().getWorldXingJun()) {
        if (march.isFake && before.contains(key)) _state.lastDrawn.insert(key);
    }
    for (const MarchKey& key : before) {
        if (_state.lastDrawn.contains(key)) continue;
        removeLine(key);
        removeFleet(key);
        // An army that fights goes with its battle, not with a drag of the map.
        if (!the<SeaWarEffectManager>().getMovie(key.first, key.second)) removeLandArmy(key);
    }
}

void LineManager::checkWorldBoss() {
    if (!isStarted() || the<SceneManager>().getSceneId() != SceneId::World) return;
    auto& world = the<WorldManager>();
    if (!world.getWorldBossXingJun()) return world.reqWorldBossTroop();
    // These skip lastDrawn, so a new view does not take them for marches that have left it.
    for (const auto& [playerId, march] : world.getUsedWorldBossXingJun()) draw(march);
}

void LineManager::draw(const WorldMarch& march) {
    if (!isInWorld(march.startPos) || !isInWorld(march.targetPos)) return;
    const MarchKey key = march.key();
    // A troop that has turned round or set out anew keeps its key, and the end of its old way may never be told.
    if (const WildFleet* drawn = getFleet(key); drawn && !drawn->hasWayOf(march)) {
        removeLine(key);
        removeLandArmy(key);
        removeFleet(key);
    }
    if (!getLine(key)) _state.lines[key] = make<WildLine>(march);
    if (getFleet(key)) return;
    // Not yet listed: a fleet that begins on its target has nothing to hand over.
    const auto fleet = make<WildFleet>(march);
    fleet->update();
    _state.fleets[key] = fleet;
}

void LineManager::removeMarches(std::span<const WorldMarch> marches) {
    for (const WorldMarch& march : marches) {
        removeLine(march.key());
        removeLandArmy(march.key());
        removeFleet(march.key());
        _state.lastDrawn.erase(march.key());
    }
}

void LineManager::move() {
    const Rect area = the<SceneManager>().getViewRect().grown(WildLine::LINE_W);
    std::vector<MarchKey> usedUp;
    for (const auto& [key, line] : _state.lines) {
        // Removal waits until the loops are done, since erasing here would invalidate the
        // iteration, and the fleets get their move first.
        if (!line->move(area)) usedUp.push_back(key);
    }

    // Whoever hears of a fleet's move may remove marches.
    std::vector<WildFleet*> fleets;
    fleets.reserve(_state.fleets.size());
    for (const auto& [key, fleet] : _state.fleets) fleets.push_back(fleet.get());
    for (WildFleet* fleet : fleets) {
        if (!fleet->isDisposed()) fleet->move(area);
    }

    // The land army stays, as handOver() may just have passed it to a battle.
    for (const MarchKey& key : usedUp) {
        removeLine(key);
        removeFleet(key);
    }
}

// A ship leaves the fleet for the battle, while a land army is moved into the battle's node but
// stays in landArmies, so removeLandArmy() still reaches it. An unpaused march with time 100 and
// remainTime 30 is turned away from now() 130 on.
void LineManager::handOver(const MarchArrival& arrival) {
    const WorldMarch& march = arrival.info;
    WildFleet* fleet = getFleet(march.key());
    if (!fleet || march.type == GameDef::TROOP_WORLD_BOSS) return;
    // After a sleep, its battle has long been fought.
    if (!march.pause && now() - march.time >= march.remainTime) return;

    const bool afloat = arrival.showType == WildFleet::SHIP;
    auto& battles = the<SeaWarEffectManager>();
    SeaWarMovie* battle = battles.getMovie(march.playerId, march.teamId);
    if (!battle) {
        battle = battles.addEffect({.startPos = static_cast<int>(march.startPos),
                                    .pos = static_cast<int>(march.targetPos),
                                    .playerId = march.playerId,
                                    .teamId = march.teamId,
                                    .needRun = true,
                                    .notAutoStart = afloat});
    }
    if (!battle) return;

    if (afloat) {
        if (const auto ship = fleet->removeShip()) battle->setFleet(ship);
    } else if (const auto army = fleet->getLandArmy()) {
        army->setContainer(battle->getRoot());
        army->startMoveToTarget(battle->getIndex());
        fleet->setLandArmy({});
    }
}

Ref<SeaWarLandArmy> LineManager::newLandArmy(MarchKey key, Node& root) {
    // Overwriting the map entry would drop the old army without dispose(), so it is removed first.
    removeLandArmy(key);
    const auto army = _state.landArmies[key] = make<SeaWarLandArmy>();
    army->setContainer(root);
    return army;
}

void LineManager::createLandArmy(MarchKey key, std::span<const WeaponUnit> units, SeaWarUtil::Side side, Node& root) {
    newLandArmy(key, root)->createWeapons(units, side);
}

WildLine* LineManager::getLine(MarchKey key) const {
    return find(_state.lines, key);
}

WildFleet* LineManager::getFleet(MarchKey key) const {
    return find(_state.fleets, key);
}

void LineManager::removeLine(MarchKey key) {
    remove(_state.lines, key);
}

void LineManager::removeFleet(MarchKey key) {
    remove(_state.fleets, key);
}

void LineManager::removeLandArmy(MarchKey key) {
    remove(_state.landArmies, key);
}

Ref<Picture> LineManager::getLineImg(LineType type) {
    const int number = static_cast<int>(type);
    // Line types count from 1 and the pools from 0, so type 3 takes line3.png and pool 2. With
    // four pools, the type must lie between 1 and 4.
    auto& pool = _state.dashPools[number - 1];
    if (pool.empty())
        return placed<Picture>({.file = join("image/wildWorld/line", number, ".png"), .anchor = CENTER_LEFT});
    auto dash = std::move(pool.back());
    pool.pop_back();
    return dash;
}

void LineManager::returnLineImg(Ref<Picture> dash, LineType type) {
    // A dash must be out of the tree before it is pooled, because getLineImg() hands it on as it
    // is.
    dash->detach();
    _state.dashPools[static_cast<int>(type) - 1].push_back(std::move(dash));
}

MANAGER(LineManager)

}  // namespace ovri
