#include "ovri/world/manager/SeaWarEffectManager.h"

#include <algorithm>
#include <cmath>

#include "ovri/manager/AudioManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/world/effect/BombContainer.h"
#include "ovri/world/effect/SeaWarMovie.h"
#include "ovri/world/manager/LineManager.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/obj/WorldBossBuilding.h"

namespace ovri {
namespace {

using SeaWarUtil::Side;

constexpr std::string_view CHECK = "checkXingJunTime";
constexpr double STAGED_WAR_TIME = 3;  // for the marches that the tutorial makes
constexpr std::size_t SIDES = 4;
constexpr Int64 BATTLE_SOUND = 3083;
constexpr double BOMBS_Z = 1000;
constexpr Int64 BOSS_ATTACKER = 0;  // his teams are the tiles of the ring

bool endsInBattle(const WorldMarch& march) {
    constexpr int PEACEFUL[] = {GameDef::TROOP_GATHER, GameDef::TROOP_GUARD, GameDef::TROOP_RETURN,
                                GameDef::TROOP_WORLD_BOSS};
    return std::ranges::count(PEACEFUL, march.type) == 0;
}

bool attacks(const WorldMarch& march, int pos) {
    return endsInBattle(march) && std::cmp_equal(march.targetPos, pos);
}

bool isInBattle(const WorldMarch& march, double left) {
    if (left <= 0) return false;
    return march.isFake ? !march.pause && left < STAGED_WAR_TIME : left < GameDef::SEA_WAR_TIME;
}

int stepsBetween(Side one, Side other) {
    const int steps = std::abs(static_cast<int>(one) - static_cast<int>(other));
    return steps == 3 ? 1 : steps;
}

WildBuilding* objectOn(int pos) {
    return the<SceneManager>().getObj<WildBuilding>(pos);
}

bool isBossOpen() {
    return the<WorldManager>().getBossActState() == WorldManager::BOSS_FIGHT_OPEN;
}

}  // namespace

void SeaWarEffectManager::registerAll() {
    addEvent<MapPirateInfoNotify>([this](const MapPirateInfoNotify& news) { showPirateAttackers(news.pirateList); });
    addEvent(EventName::DELETE_XING_JUN, [this](const EndedMarches& ended) {
        for (const WorldMarch& march : ended.marches) removeEffect(march.playerId, march.teamId);
    });

    addEvent(EventName::SEA_WAR_BOMB, [this](const SeaHit& hit) {
        if (auto* bombs = findBombs(hit.pos)) bombs->addBomb(hit);
    });
    addEvent(EventName::SEA_RANDOM_WAR_BOMB, [this](const SeaBurst& burst) {
        if (auto* bombs = findBombs(burst.pos)) bombs->addRandomBomb(burst.count);
    });
    addEvent(EventName::SEA_RANDOM_WAR_JUMP, [this](const SeaDrop& drop) {
        if (auto* bombs = findBombs(drop.pos)) bombs->addRandomJump(drop.callBack, drop.count);
    });
    addEvent(EventName::SEA_SPEED_BOMB, [this](Int64 pos) {
        if (objectOn(static_cast<int>(pos))) bombsAt(static_cast<int>(pos)).showSpeedBomb();
    });

    addEvent(EventName::WORLD_BOSS_EFFECT, [this](const BossAssault& assault) { assaultBoss(assault); });
    addEvent(EventName::WORLD_BOSS_ACT_CHANGE, [this] { checkWorldBoss(); });
    // After the WorldManager, which forgets the boss's state at this event.
    addEvent(
        EventName::WORLD_BOSS_OVER, [this] { checkWorldBoss(); }, EventLevel::LOW_LEVEL);
}

void SeaWarEffectManager::start() {
    every(CHECK, 1, [this] { checkXingJun(); });
}

void SeaWarEffectManager::stop() {
    cancel(CHECK);
    while (!_state.movies.empty()) {
        const auto [playerId, teamId] = _state.movies.begin()->first;
        removeEffect(playerId, teamId);
    }
    for (const auto& [pos, bombs] : std::exchange(_state.bombs, {})) bombs->dispose();
    _state.pirateAttackers.clear();
}

void SeaWarEffectManager::checkXingJun() {
    for (const auto& [key, march] : the<WorldManager>().getWorldXingJun()) {
        // After a sleep a march may be found bound for home or elsewhere, without a word of its attack's end.
        const SeaWarMovie* running = getMovie(march.playerId, march.teamId);
        if (running && !attacks(march, running->assault().pos) && !_state.pirateAttackers.contains(key)) {
            removeEffect(march.playerId, march.teamId);
        }
        const double left = march.remainTime - (now() - march.time);
        // The tutorial's battles go on until it ends them.
        if (auto* movie = getMovie(march.playerId, march.teamId); movie && march.isFake && left <= 0)
            movie->updateTime(0);
        if (!endsInBattle(march) || !isInBattle(march, left)) continue;
        const Assault assault{.startPos = static_cast<int>(march.startPos),
                              .pos = static_cast<int>(march.targetPos),
                              .playerId = march.playerId,
                              .teamId = march.teamId,
                              .needRun = march.isFake,
                              .delayTime = march.delayTime};
        if (auto* movie = ensureBattle(assault, march.fightUnitList)) movie->updateTime(left);
    }
}

SeaWarMovie* SeaWarEffectManager::getMovie(Int64 playerId, Int64 teamId) const {
    const auto found = _state.movies.find({playerId, teamId});
    return found == _state.movies.end() ? nullptr : found->second.get();
}

/// The attacker's battle: the one that runs at that target, or a new one, in which on land his units stand ready.
SeaWarMovie* SeaWarEffectManager::ensureBattle(const Assault& assault, std::span<const WeaponUnit> units) {
    auto* running = getMovie(assault.playerId, assault.teamId);
    if (running && running->assault().pos == assault.pos) return running;
    auto* movie = addEffect(assault);
    if (movie && the<WorldManager>().isLand(assault.pos)) {
        the<LineManager>().createLandArmy({assault.playerId, assault.teamId}, units, movie->getIndex(), *movie);
    }
    return movie;
}

SeaWarMovie* SeaWarEffectManager::addEffect(const Assault& assault) {
    removeEffect(assault.playerId, assault.teamId);
    WildBuilding* target = objectOn(assault.pos);
    const auto side = chooseSide(assault);
    if (!target || !side) return nullptr;

    playAudio(BATTLE_SOUND);
    bombsAt(assault.pos);
    target->setSeaWar(assault.playerId, assault.teamId);
    const auto movie =
        put<SeaWarMovie>(the<SceneManager>().getObjContainer(), {.assault = assault,
                                                                 .slot = {*side},
                                                                 .onLand = the<WorldManager>().isLand(assault.pos),
                                                                 .x = target->x(),
                                                                 .y = target->y()});
    _state.movies[{assault.playerId, assault.teamId}] = movie;
    movie->start();
    return movie.get();
}

void SeaWarEffectManager::removeEffect(Int64 playerId, Int64 teamId) {
    const auto entry = _state.movies.extract({playerId, teamId});
    if (!entry) return;
    const int pos = entry.mapped()->assault().pos;
    // An army that marches with a fleet is already that of the way home.
    const WildFleet* fleet = the<LineManager>().getFleet(entry.key());
    if (!fleet || !fleet->getLandArmy()) the<LineManager>().removeLandArmy(entry.key());
    entry.mapped()->dispose();
    if (auto* target = objectOn(pos)) target->removeSeaWarMovie(playerId, teamId);

    // A march that was sped up ends in a barrage, which goes on without it.
    const BombContainer* bombs = findBombs(pos);
    if (bombs && freeSides(pos).size() == SIDES && !bombs->showsSpeedBomb())
        _state.bombs.extract(pos).mapped()->dispose();
    if (_state.movies.empty()) the<AudioManager>().stopAudio(BATTLE_SOUND);
}

std::vector<Side> SeaWarEffectManager::freeSides(int pos) const {
    std::vector sides{Side::LowerRight, Side::LowerLeft, Side::UpperLeft, Side::UpperRight};
    for (const auto& [key, movie] : _state.movies) {
        if (movie->assault().pos == pos) std::erase(sides, movie->getIndex());
    }
    return sides;
}

/// The side from which he comes, or the free one next to it.
std::optional<Side> SeaWarEffectManager::chooseSide(const Assault& assault) const {
    const auto sides = freeSides(assault.pos);
    if (sides.empty()) return {};
    const WorldUtil& map = the<WorldUtil>();
    const Side nearest = SeaWarUtil::getNearestIndex(map.numToPix(assault.startPos) - map.numToPix(assault.pos));
    return std::ranges::min(sides, {}, [=](Side side) { return stepsBetween(side, nearest); });
}

/// Each message lists all pirates that are under attack.
void SeaWarEffectManager::showPirateAttackers(std::span<const PirateInfo> pirates) {
    auto leavers = std::exchange(_state.pirateAttackers, {});
    for (const PirateInfo& pirate : pirates) {
        if (pirate.hpSpeed == 0) continue;
        for (const PirateAttakerInfo& attacker : pirate.attackerInfoList) {
            const MarchKey key{attacker.playerId, attacker.teamId};
            leavers.erase(key);
            _state.pirateAttackers.insert(key);
            ensureBattle({.startPos = static_cast<int>(attacker.pos),
                          .pos = static_cast<int>(pirate.pos),
                          .playerId = attacker.playerId,
                          .teamId = attacker.teamId},
                         attacker.fightUnitList);
        }
    }
    for (const auto& [playerId, teamId] : leavers) removeEffect(playerId, teamId);
}

void SeaWarEffectManager::assaultBoss(const BossAssault& assault) {
    if (!isBossOpen()) return;
    addEffect({.startPos = assault.startPos,
               .pos = assault.targetPos,
               .playerId = BOSS_ATTACKER,
               .teamId = assault.targetPos});
}

void SeaWarEffectManager::checkWorldBoss() {
    if (the<SceneManager>().getSceneId() != SceneId::World) return;
    const Tile centre = WorldUtil::numToTile(GameDef::WORLD_BOSS_POS);
    for (int x = centre.x - 1; x <= centre.x + 1; ++x) {
        for (int y = centre.y - 1; y <= centre.y + 1; ++y) {
            const int pos = WorldUtil::tileToNum({x, y});
            removeEffect(BOSS_ATTACKER, pos);
            const auto* tile = the<SceneManager>().getObj<WorldBossBuilding>(pos);
            if (tile && !tile->isMain()) assaultBoss(tile->getEffectPos());
        }
    }
}

BombContainer* SeaWarEffectManager::findBombs(int pos) const {
    const auto found = _state.bombs.find(pos);
    return found == _state.bombs.end() ? nullptr : found->second.get();
}

BombContainer& SeaWarEffectManager::bombsAt(int pos) {
    auto& bombs = _state.bombs[pos];
    const Point at = the<WorldUtil>().numToPix(pos);
    if (!bombs) bombs = put<BombContainer>(the<SceneManager>().getObjContainer(), {.x = at.x, .y = at.y, .z = BOMBS_Z});
    return *bombs;
}

MANAGER(SeaWarEffectManager)

}  // namespace ovri
