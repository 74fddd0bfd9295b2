/*
 * Keeps the marches to the world boss in two collections: the full list, sorted by length, and the
 * selection that is drawn, by player. A full list rebuilds both, and later pushes are merged into
 * them. While bossMarches is empty as an optional, no list has come yet, so the first push counts
 * as a full one. The end of the boss event returns everything to that state.
 */
#include "ovri/core/request.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/net/Proto/WorldBoss.h"

namespace ovri {
namespace {

WorldMarch asBossMarch(const WorldBossTroop& troop) {
    return {{.startPos = troop.startPos,
             .targetPos = troop.targetPos,
             .type = GameDef::TROOP_WORLD_BOSS,
             .remainTime = troop.remainTime,
             .totalTime = troop.totalTime,
             .playerId = troop.playerId,
             .junTuanId = troop.junTuanId},
            now()};
}

// The square root is left out, as it would not change the order: from x 100, y 100 to x 103, y 104
// gives 9 + 16 = 25.
double squaredLength(const WorldMarch& march) {
    const Tile from = WorldUtil::numToTile(static_cast<int>(march.startPos));
    const Tile to = WorldUtil::numToTile(static_cast<int>(march.targetPos));
    return std::pow(to.x - from.x, 2) + std::pow(to.y - from.y, 2);
}

bool isOwn(const WorldMarch& march) {
    return march.playerId == the<RoleManager>().getRoleId();
}

}  // namespace

void WorldManager::registerBossMarches() {
    addEvent<WorldBossTroopRsp>([this](WorldBossTroopRsp& reply) { setBossMarches(reply.troopList); },
                                EventLevel::MAX_LEVEL);
    addEvent<WorldBossTroopNotify>(
        [this](WorldBossTroopNotify& push) {
            _state.bossMarches ? mergeBossMarches(push.troopList) : setBossMarches(push.troopList);
        },
        EventLevel::MAX_LEVEL);
    addEvent<WorldBossMapInfoNotify>([this](WorldBossMapInfoNotify& push) {
        // The state is stored before the event goes out, so listeners read the new one. The first
        // push always differs from the unset optional and is announced too.
        if (std::exchange(_state.bossActState, push.actState) != push.actState) {
            dispatchEvent(EventName::WORLD_BOSS_ACT_CHANGE);
        }
    });
    addEvent(EventName::WORLD_BOSS_OVER, [this] {
        endBossMarches();
        _state.bossActState.reset();
    });
}

void WorldManager::reqWorldBossTroop() {
    request(WorldBossTroopReq{});
}

void WorldManager::setBossMarches(std::span<const WorldBossTroop> troops) {
    auto& all = _state.bossMarches.emplace();
    _state.drawnBossMarches.clear();
    std::ranges::transform(troops, std::back_inserter(all), asBossMarch);
    std::ranges::stable_sort(all, {}, squaredLength);
    // The last line is kept for the player's own march.
    for (std::size_t place = 1; const WorldMarch& march : all) {
        // Places 1 to 19 are drawn whoever owns them; from place 20 on only the player's own march
        // is.
        if (place++ < BOSS_LINE_COUNT || isOwn(march)) _state.drawnBossMarches[march.playerId] = march;
    }
}

// Needs bossMarches to be set, which the caller checks. An empty push ends all marches.
void WorldManager::mergeBossMarches(std::span<const WorldBossTroop> troops) {
    if (troops.empty()) return endBossMarches();
    auto& all = *_state.bossMarches;
    EndedBossMarches ended;
    // Going backwards lets the first record win if a player is listed twice, since each record
    // removes what is held of that player.
    for (auto troop = troops.rbegin(); troop != troops.rend(); ++troop) {
        const auto isHis = [&](const WorldMarch& held) { return held.playerId == troop->playerId; };
        std::ranges::copy_if(all, std::back_inserter(ended.marches), isHis);
        std::erase_if(all, isHis);
        _state.drawnBossMarches.erase(troop->playerId);
        // A total time of 0 means that the march is over, so it is removed without a successor.
        if (troop->totalTime != 0) all.push_back(asBossMarch(*troop));
    }
    std::ranges::stable_sort(all, {}, squaredLength);
    auto& drawn = _state.drawnBossMarches;
    // The own march goes in before the free lines are filled, or shorter ones could take its
    // place.
    if (const auto own = std::ranges::find_if(all, isOwn); own != all.end()) drawn.try_emplace(own->playerId, *own);
    for (const WorldMarch& march : all) {
        if (drawn.size() < BOSS_LINE_COUNT) drawn.try_emplace(march.playerId, march);
    }
    // The old record of a march that was merely updated is listed too. Both collections are
    // already up to date here.
    dispatchEvent(EventName::WORLD_BOSS_DELETE_XING_JUN, ended);
}

void WorldManager::endBossMarches() {
    // The state is emptied before the event, so listeners find no marches; the local copy supplies
    // what the event carries.
    const auto held = std::exchange(_state.bossMarches, std::nullopt);
    _state.drawnBossMarches.clear();
    dispatchEvent(EventName::WORLD_BOSS_DELETE_XING_JUN, {held.value_or(std::vector<WorldMarch>{})});
}

}  // namespace ovri
