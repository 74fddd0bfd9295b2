#include "standin/features/ranks.h"

#include "ovri/net/Proto/Rank.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"
#include "standin/features/arena.h"
#include "standin/features/chapter.h"
#include "standin/features/features.h"
#include "standin/features/legion.h"

namespace ovri {
namespace {

enum : UInt16 { POWER = 1, STAGES, LEGION_POWER, MERIT, ARENA = 6, LEGION_HONOUR };
constexpr std::size_t PAGE = 20;

/// A neighbour's stars and merit go by his level, but not so closely that all rankings look alike.
Int64 scoreOf(Worlds& worlds, const Neighbour& player, UInt16 type) {
    World* world = worlds.worldOf(player.roleId);
    const Int64 level = player.level + player.roleId * 7 % 5;
    if (type == STAGES) return world ? totalStars(*world) : level * 11 - player.roleId % 9;
    if (type == MERIT) return world ? static_cast<Int64>(world->role.junGong) : level * level * 29 + player.roleId % 97;
    return player.power;
}

std::vector<RankData> playersBy(Worlds& worlds, UInt16 type) {
    std::vector<RankData> rows;
    for (const Neighbour& player : worlds.players())
        rows.push_back({player.roleId, player.name, player.level, scoreOf(worlds, player, type)});
    sortBy(rows, descending(&RankData::value));
    if (type != ARENA) return rows;

    std::vector<RankData> climbers;
    for (const Int64 id : arenaLadder(worlds)) {
        if (const RankData* player = findBy(rows, &RankData::id, id)) climbers.push_back(*player);
    }
    return climbers;
}

std::vector<RankData> legionsBy(Worlds& worlds, UInt16 type) {
    std::vector<RankData> rows;
    for (const Legion* legion : legionsByPower(worlds)) {
        const Int64 power = powerOf(worlds, *legion);
        if (type == LEGION_POWER) {
            rows.push_back({.id = legion->id,
                            .name = legion->name,
                            .level = legion->level,
                            .value = power,
                            .value1 = std::ssize(legion->members)});
        } else if (legion->honour() > 0) {
            rows.push_back({legion->id, legion->name, power, legion->honour()});
        }
    }
    sortBy(rows, descending(&RankData::value));
    return rows;
}

std::vector<RankData> ranking(Worlds& worlds, UInt16 type) {
    const bool ofLegions = type == LEGION_POWER || type == LEGION_HONOUR;
    std::vector<RankData> rows = ofLegions ? legionsBy(worlds, type) : playersBy(worlds, type);
    for (UInt32 rank = 0; RankData & each : rows) each.rank = ++rank;
    return rows;
}

RankData ownRow(World& world, const std::vector<RankData>& rows, UInt16 type) {
    const bool ofLegions = type == LEGION_POWER || type == LEGION_HONOUR;
    if (const RankData* own = findBy(rows, &RankData::id, ofLegions ? world.role.junTuanId : world.roleId)) return *own;
    if (ofLegions) return {.name = world.role.junTuan};
    return {world.roleId, world.role.jueSeMing, world.role.dengJi, scoreOf(world.worlds, world.asOthersSeeIt(), type)};
}

RankInfoRsp tellPage(const RankInfoReq& request, World& world) {
    require(request.page >= 1);
    if (request.type == ARENA) seatVeteran(world);
    const std::vector<RankData> rows = ranking(world.worlds, request.type);
    const auto at = [&](std::size_t page) { return rows.begin() + std::min(page * PAGE, rows.size()); };
    return {request.type,
            request.page,
            wholeSeconds(),
            ownRow(world, rows, request.type),
            {at(request.page - 1), at(request.page)}};
}

TopPlayerInfoRsp tellLeaders(const TopPlayerInfoReq&, World& world) {
    TopPlayerInfoRsp reply;
    for (const UInt16 type : {MERIT, ARENA}) {
        const RankData first = ranking(world.worlds, type).at(0);
        reply.infoList.push_back({static_cast<UInt16>(reply.infoList.size() + 1), first.id, first.name});
    }
    return reply;
}

Int32 placeBy(UInt16 type, World& world) {
    const std::vector<RankData> rows = ranking(world.worlds, type);
    return static_cast<Int32>(found(findBy(rows, &RankData::id, world.roleId)).rank);
}

}  // namespace

Int32 placeByPower(World& world) {
    return placeBy(POWER, world);
}

Int32 placeByStars(World& world) {
    return placeBy(STAGES, world);
}

void serveRanks(Worlds& worlds) {
    worlds.answer<RankInfoReq>(tellPage);
    worlds.answer<TopPlayerInfoReq>(tellLeaders);
    worlds.answer<PowerTopPlayerIdsReq>([](auto&, World& world) {
        const std::vector<Neighbour> players = world.worlds.players();
        return PowerTopPlayerIdsRsp{{players[0].roleId, players[1].roleId, players[2].roleId}};
    });
}

}  // namespace ovri
