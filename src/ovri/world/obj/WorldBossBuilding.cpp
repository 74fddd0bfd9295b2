/*
 * Runs the tiles of the world boss, with nearly all the work in the middle one. setData() tells by
 * the position which tile it is and builds the body, forts, front node and bar for the middle
 * alone, so update() and endEvent(), which use the bar unchecked, are for that tile after
 * setData(). update() marks the event as known, and from then until endEvent() updateHurt() queues
 * hits that a timer shows one by one.
 */
#include "ovri/world/obj/WorldBossBuilding.h"

#include "engine/action.h"
#include "engine/animation.h"
#include "engine/loop.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/DigitRow.h"
#include "ovri/module/screens.h"
#include "ovri/util/WorldUtil.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/obj/BossBar.h"

namespace ovri {
namespace {

constexpr int BODY = 2;  // among the parts

struct Fort {
    int part;
    Point at;
};

constexpr Fort FORTS[] = {{1, {-400, -20}}, {3, {0, -220}}, {4, {0, 180}}, {6, {400, -20}}};
constexpr double OVER_BATTLES = 2000, BAR_Y = 165;
constexpr const char* HITS = "hits";
constexpr double HIT_INTERVAL = 0.2;

}  // namespace

WorldBossBuilding::WorldBossBuilding() {
    _delayOpen = false;
}

void WorldBossBuilding::setData(int pos) {
    _pos = pos;
    // Tiles of the ring stop here with nothing to show. So does a second call for the middle one,
    // which keeps its forts and bar from being made twice.
    if (!isMain() || _avatar) return;
    setAvatar(FORTRESS);
    for (const auto& [part, at] : FORTS) {
        // The lower a fort stands, the further in front it is drawn: the one at y -220 gets z 220,
        // the one at 180 gets -180.
        _forts[part] = put<Picture>(*this, {.file = "map/building/island_306.png", .x = at.x, .y = at.y, .z = -at.y});
    }
    // This node hangs beside the tile and not under it, so that its z counts among the scene's
    // objects. It copies x() and y() now, so the tile must already be in its place.
    _front = put<Node>(the<SceneManager>().getObjContainer(), {.x = x(), .y = y(), .z = OVER_BATTLES});
    _bar = put<BossBar>(_front, {.y = BAR_Y});
    _bar->setVisible(false);
}

bool WorldBossBuilding::isMain() const {
    return _pos == GameDef::WORLD_BOSS_POS;
}

/// Each corner goes with one of its sides, all four the same way round.
BossAssault WorldBossBuilding::getEffectPos() const {
    const Tile centre = WorldUtil::numToTile(GameDef::WORLD_BOSS_POS);
    Tile start = WorldUtil::numToTile(_pos);
    const int across = start.x - centre.x, up = start.y - centre.y;
    // Seen from the centre, the side (1, 0) is reached from (2, 0) and the corner (1, 1) from (2,
    // 1). At the corner (1, -1) `up` equals `-across`, so its battle comes from (1, -2).
    if (across != 0 && up != -across) {
        start.x += across;
    } else {
        start.y += up;
    }
    return {WorldUtil::tileToNum(start), _pos};
}

void WorldBossBuilding::update(const WorldBossMapInfoNotify& info) {
    _isKnown = true;
    _bar->setVisible(info.actState != 0);
    _bar->show(info);
    const Int16 states[] = {info.state1, info.state2, info.state3, info.state4, info.state5, info.state6};
    // The number goes up before the call, so state1 belongs to part 1 and state2 to the body. The
    // fifth state is passed on too, and comes to nothing because part() gives null for it.
    for (int number = 0; const Int16 state : states) updateState(++number, state);
}

void WorldBossBuilding::endEvent() {
    _isKnown = false;
    _bar->setVisible(false);
}

Node* WorldBossBuilding::part(int number) const {
    if (number == BODY) return _avatar.get();
    const auto fort = _forts.find(number);
    return fort == _forts.end() ? nullptr : fort->second.get();
}

void WorldBossBuilding::updateState(int number, int state) {
    Node* burning = part(number);
    if (!burning) return;
    Ref<Picture>& smoke = _smoke[number];
    if (state == 0) {
        if (smoke) std::exchange(smoke, nullptr)->dispose();
        return;
    }
    // Any state but 0 smokes. A part that smokes already keeps its picture, so repeated notices
    // neither pile up smoke nor restart it.
    if (smoke) return;
    const bool isBody = number == BODY;
    const Point middle = burning->size().centre();
    smoke = put<Picture>(*burning, {.scale = isBody ? 4.0 : 2.0,
                                    .x = middle.x + (isBody ? -15 : 15),
                                    .y = middle.y - (isBody ? 50 : 15),
                                    .anchor = BOTTOM_CENTER});
    playFrames(smoke, "effect/atk_comm_dead_yan", {.loop = true});
}

void WorldBossBuilding::updateHurt(std::span<const WorldBossHurt> hits) {
    if (!_isKnown || hits.empty()) return;
    // The bar goes straight to the hit points of the last hit in the batch, while the numbers
    // follow at five a second.
    _bar->showHitPoints(hits.back().hp);
    _hits.insert(_hits.end(), hits.begin(), hits.end());
    every(HITS, HIT_INTERVAL, [this] { showNextHit(); });
}

void WorldBossBuilding::showNextHit() {
    constexpr int SPREAD = 150;
    // The timer ends itself on the first turn that finds the queue empty, and the next
    // updateHurt() starts it again.
    if (_hits.empty()) return cancel(HITS);
    const WorldBossHurt hit = _hits.front();
    _hits.pop_front();
    const bool isOwn = hit.id == the<RoleManager>().getRoleId();
    const auto number = put<DigitRow>(_front, {.text = join("-", hit.hurt),
                                               .type = isOwn ? NumType::PowerAdd : NumType::PowerSub,
                                               .gap = {-4, 0},
                                               .x = static_cast<double>(loop().random(-SPREAD, SPREAD)),
                                               .y = static_cast<double>(loop().random(-SPREAD, SPREAD)),
                                               .height = 24,
                                               .z = 1});
    // A number swells for 0.05 seconds, then shrinks and fades for 1, and removes itself. With a
    // new one every 0.2 seconds about five overlap, and their random places keep them apart.
    number->run(sequence({scaleTo(0.05, 2), together({scaleTo(1, 0.5), fadeOut(1)}), leave()}));
}

bool WorldBossBuilding::checkInRect(const Rect& area) const {
    // The forts stand up to 400 pixels from the middle, so the middle tile is tested against a
    // wider area. Otherwise it could count as out of view while a fort still showed.
    return WildBuilding::checkInRect(isMain() ? area.grown(GameDef::WORLD_TILE_WIDTH) : area);
}

void WorldBossBuilding::toOpen() {
    open("WorldBossMod");
}

void WorldBossBuilding::dispose() {
    if (_front) _front->dispose();
    WildBuilding::dispose();
}

}  // namespace ovri
