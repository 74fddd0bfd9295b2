#include "standin/features/sea.h"

#include <cmath>

#include "ovri/data/GameDef.h"
#include "ovri/data/StoreTables.h"
#include "ovri/data/worldMap.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"
#include "standin/features/bag.h"
#include "standin/features/features.h"
#include "standin/features/friends.h"
#include "standin/features/legion.h"

namespace ovri {
namespace {

constexpr double SIGHT = 12;  // tiles
constexpr UInt32 BAD_POSITION = 10107;
constexpr UInt16 RELOCATED_BY_ITEM = 1;
constexpr const char* SIGNATURES[] = {"人不犯我，我不犯人。", "", "矿是我的，海也是我的。", "军团长期招人，活跃的来！",
                                      "晚上八点以后在线。"};

struct March : XingJunInfo {
    UInt32 arrival = 0;
};

struct Sea {
    explicit Sea(Worlds&) {}

    std::map<std::pair<Int64, Int64>, March> marches;  // by owner and number
    std::map<UInt32, std::vector<Int64>> gatherers;
};

struct Lookout {
    bool isWatching = false;
};

double tilesBetween(UInt32 from, UInt32 to) {
    constexpr int LINE = 1000;
    const auto one = std::div(static_cast<int>(from), LINE), other = std::div(static_cast<int>(to), LINE);
    return std::hypot(one.quot - other.quot, one.rem - other.rem);
}

Int64 legionIdOf(Worlds& worlds, Int64 roleId) {
    const Legion* legion = legionOf(worlds, roleId);
    return legion ? legion->id : 0;
}

MapMineData mineAt(Worlds& worlds, UInt32 position) {
    const std::vector<Int64> ids = gatherersAt(worlds, position);
    return {position, static_cast<UInt16>(ids.size()), ids.empty() ? 0 : legionIdOf(worlds, ids.front()), ids};
}

/// The nearest first.
std::vector<Neighbour> playersAround(World& viewer, UInt32 position) {
    std::vector<Neighbour> players = viewer.worlds.players();
    std::erase_if(players, [&](const Neighbour& player) {
        return player.position == viewer.role.zuoBiao && player.roleId != viewer.roleId;
    });
    sortBy(players, [&](const Neighbour& player) { return tilesBetween(position, player.position); });
    return players;
}

/// Marches and mines are so few that all of them are told.
MapViewPlayerRsp viewAround(World& world, UInt32 position) {
    MapViewPlayerRsp view;
    for (const Neighbour& player : playersAround(world, position)) {
        if (tilesBetween(position, player.position) <= SIGHT)
            view.mapViewDataList.push_back(baseOf(world.worlds, player));
    }
    const Sea& sea = world.worlds.shared<Sea>();
    for (const auto& [key, march] : sea.marches) {
        if (march.arrival > wholeSeconds())
            view.xingJunList.emplace_back(march).remainTime = march.arrival - wholeSeconds();
    }
    for (const auto& [mine, ids] : sea.gatherers) view.mapMineDataList.push_back(mineAt(world.worlds, mine));
    return view;
}

void look(const MapViewPlayerReq& request, World& world) {
    const bool isOnMap = world.state<Lookout>().isWatching = isInWorld(request.pos);
    world.push(isOnMap ? viewAround(world, request.pos) : MapViewPlayerRsp{});
    if (isOnMap) world.report({Deed::Kind::ReachMap});
}

FriendsInfo placeOf(MapObjectKind kind, const auto& object, int position) {
    return {.name = object.name,
            .level = static_cast<UInt16>(object.lvl),
            .pos = static_cast<UInt32>(position),
            .head = static_cast<UInt32>(object.waixing_id),
            .type = kind};
}

/// Bases, mines, pirates and cities, the nearest first.
MapSearchRsp search(const MapSearchReq& request, World& world) {
    constexpr std::size_t FOUND = 12;
    constexpr int REACH = 6;
    std::vector<FriendsInfo> places;
    for (const Neighbour& player : playersAround(world, request.pos)) {
        if (player.roleId != world.roleId && tilesBetween(request.pos, player.position) <= SIGHT)
            places.push_back(contactOf(world.worlds, player));
    }
    for (int x = -REACH; x <= REACH; ++x) {
        for (int y = -REACH; y <= REACH; ++y) {
            const int position = static_cast<int>(request.pos) + x * 1000 + y;
            const PosInfo object = objectAt(position);
            if (object.mine) places.push_back(placeOf(MAP_MINE, *object.mine, position));
            if (object.pirate) places.push_back(placeOf(MAP_PIRATE, *object.pirate, position));
            if (object.city) places.push_back(placeOf(MAP_CITY, *object.city, position));
        }
    }
    sortBy(places, [&](const FriendsInfo& place) { return tilesBetween(request.pos, place.pos); });
    places.resize(std::min(places.size(), FOUND));
    return {places};
}

bool isFree(World& world, UInt32 position) {
    return isInWorld(position) && objectIdAt(position) == 0 && !isUnderIsland(position) && !playerAt(world, position);
}

/// Refuses where all is taken.
UInt32 freeTileBeside(World& world, UInt32 centre) {
    constexpr int REACH = 8, LINE = 1000;
    UInt32 nearest = 0;
    for (int x = -REACH; x <= REACH; ++x) {
        for (int y = -REACH; y <= REACH; ++y) {
            const UInt32 position = centre + x * LINE + y;
            const bool isNearer = nearest == 0 || tilesBetween(centre, position) < tilesBetween(centre, nearest);
            if (isNearer && isFree(world, position)) nearest = position;
        }
    }
    require(nearest != 0, BAD_POSITION);
    return nearest;
}

/// All accounts begin on one tile: where one has left, another may still live.
void tellMove(Worlds& worlds, UInt32 from, const Neighbour& player) {
    for (World* world : worlds.all()) {
        if (!isWatching(*world)) continue;
        const auto other = playerAt(*world, from);
        world->push(MapViewPlayerNotify{
            {other ? baseOf(worlds, *other) : MapViewData{.pos = from, .type = MAP_GONE}, baseOf(worlds, player)}});
    }
}

void moveBase(World& world, UInt32 position) {
    const UInt32 left = std::exchange(world.role.zuoBiao, position);
    tellMove(world.worlds, left, world.asOthersSeeIt());
}

BaseRelocateRsp relocate(const BaseRelocateReq& request, World& world) {
    require(isFree(world, request.pos), BAD_POSITION);
    request.useType == RELOCATED_BY_ITEM
        ? world.pay(GameDef::ITEM_MIGRATE, 1)
        : world.pay(GameDef::ITEM_GOLD, found(row<ShopCfg>(GameDef::ITEM_MIGRATE)).price);
    moveBase(world, request.pos);
    return {request.pos, request.useType};
}

}  // namespace

void moveToChief(World& world) {
    const auto chief = world.worlds.player(ownLegion(world).chiefId());
    require(chief && chief->roleId != world.roleId, Refusal::CONDITION_UNMET);
    moveBase(world, freeTileBeside(world, chief->position));
    world.push(BaseRelocateRsp{static_cast<UInt32>(world.role.zuoBiao), RELOCATED_BY_ITEM});
}

void moveBeside(World& world, Int64 neighbourId) {
    Neighbour& neighbour = found(findBy(world.worlds.neighbours, &Neighbour::roleId, neighbourId));
    const UInt32 tile = freeTileBeside(world, world.role.zuoBiao);
    tellMove(world.worlds, std::exchange(neighbour.position, tile), neighbour);
}

UInt32 sailingSeconds(UInt32 from, UInt32 to, double bonus) {
    constexpr double STEPS_A_TILE = 2, STEPS_A_SECOND = 0.2;
    return static_cast<UInt32>(std::floor(STEPS_A_TILE * tilesBetween(from, to)) / (STEPS_A_SECOND * (1 + bonus)));
}

std::optional<Neighbour> playerAt(World& viewer, UInt32 position) {
    const Neighbour nearest = playersAround(viewer, position).front();
    return nearest.position == position ? std::optional(nearest) : std::nullopt;
}

MapViewData baseOf(Worlds& worlds, const Neighbour& player) {
    constexpr int PROSPERITY_A_LEVEL = 58, ONE_PROTECTED_IN = 9, ONE_RUINED_IN = 11;
    const auto prosperity = static_cast<UInt16>(player.level * PROSPERITY_A_LEVEL);
    MapViewData base{.playerName = player.name,
                     .pos = player.position,
                     .lv = player.level,
                     .fanRong = static_cast<UInt16>(player.level % ONE_RUINED_IN == 0 ? prosperity / 20 : prosperity),
                     .head = static_cast<UInt16>(player.head),
                     .fanRongMax = prosperity,
                     .status = player.level % ONE_PROTECTED_IN == 0,
                     .playerId = player.roleId,
                     .type = MAP_PLAYER,
                     .power = player.power,
                     .junXian = static_cast<UInt16>(1 + player.level / 6),
                     .sign = SIGNATURES[player.level % std::size(SIGNATURES)],
                     .vip = player.vip,
                     .fanRongLv = static_cast<UInt16>(player.level / 2 - 3)};
    if (World* world = worlds.worldOf(player.roleId)) {
        const PlayerData& role = world->role;
        base.fanRong = role.fanRong;
        base.fanRongMax = role.fanRongMax;
        base.fanRongLv = role.fanRongLv;
        base.status = isProtected(*world);
        base.junXian = static_cast<UInt16>(role.junXian);
        base.sign = role.qianMing;
        base.maoZi = role.maoZi;
        base.yanJing = role.yanJing;
        base.touBianKuang = role.touBianKuang;
    }
    if (const Legion* legion = legionOf(worlds, player.roleId)) {
        base.junTuanId = legion->id;
        base.junTuan = legion->name;
        base.corpsLogo = legion->emblem;
        base.corpsLogoFrame = legion->frame;
        base.corpsHonorRank = honourRankOf(worlds, *legion);
    }
    return base;
}

bool areAllies(Worlds& worlds, Int64 one, Int64 other) {
    return one == other || (legionOf(worlds, one) && legionOf(worlds, one) == legionOf(worlds, other));
}

void showMarch(Worlds& worlds, XingJunInfo march) {
    hideMarch(worlds, march.playerId, march.teamId);
    march.junTuanId = legionIdOf(worlds, march.playerId);
    worlds.shared<Sea>().marches[{march.playerId, march.teamId}] = {march, wholeSeconds() + march.remainTime};
    tellWatchers(worlds, XingJunNotify{{march}});
}

void hideMarch(Worlds& worlds, Int64 playerId, Int64 teamId) {
    if (auto ended = worlds.shared<Sea>().marches.extract({playerId, teamId})) {
        ended.mapped().remainTime = 0;
        tellWatchers(worlds, XingJunNotify{{ended.mapped()}});
    }
}

std::vector<Int64> gatherersAt(Worlds& worlds, UInt32 mine) {
    const auto* ids = findIn(worlds.shared<Sea>().gatherers, mine);
    return ids ? *ids : std::vector<Int64>();
}

void setGatherers(Worlds& worlds, UInt32 mine, std::vector<Int64> roleIds) {
    worlds.shared<Sea>().gatherers[mine] = std::move(roleIds);
    tellWatchers(worlds, MapViewMineNotify{{mineAt(worlds, mine)}});
}

void joinGatherers(Worlds& worlds, UInt32 mine, Int64 roleId) {
    std::vector<Int64> ids = gatherersAt(worlds, mine);
    if (std::ranges::count(ids, roleId) == 0) ids.push_back(roleId);
    setGatherers(worlds, mine, std::move(ids));
}

void leaveGatherers(Worlds& worlds, UInt32 mine, Int64 roleId) {
    std::vector<Int64> ids = gatherersAt(worlds, mine);
    if (std::erase(ids, roleId) > 0) setGatherers(worlds, mine, std::move(ids));
}

bool isWatching(World& world) {
    return world.state<Lookout>().isWatching;
}

void serveSea(Worlds& worlds) {
    worlds.onLogin([](World& world) { world.state<Lookout>() = {}; });
    worlds.answer<MapViewPlayerReq>(look);
    worlds.answer<MapSearchReq>(search);
    worlds.answer<BaseRelocateReq>(relocate);
    worlds.answer<MapPlayerDetailReq>([](const MapPlayerDetailReq& request, World& world) {
        const auto player = world.worlds.player(request.playerId);
        require(player.has_value(), Refusal::NO_SUCH_PLAYER);
        return MapPlayerDetailRsp{baseOf(world.worlds, *player)};
    });
}

}  // namespace ovri
