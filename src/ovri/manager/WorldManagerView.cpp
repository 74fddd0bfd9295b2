/*
 * Holds what the server shows around the place where the player looks. A TO_VIEW_PLAYERS event,
 * sent by jumpToTile() among others, leads to toViewPlayers(), which notes the position and asks
 * the server; the reply then fills the stores by position. Bases and pirates are replaced with
 * each such reply, while mines and cities only accumulate. The getters read these stores and never
 * ask the server.
 */
#include "ovri/core/request.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {
namespace {

template <class Placed>
void storeByPos(std::map<int, Placed>& store, const std::vector<Placed>& records) {
    // A record overwrites the one at its position and leaves all others alone.
    for (const Placed& record : records) store[static_cast<int>(record.pos)] = record;
}

template <class Placed>
const Placed* findAt(const std::map<int, Placed>& store, int position) {
    const auto found = store.find(position);
    // The pointer leads into the map, so it must not be kept: the next view reply clears the bases
    // and pirates.
    return found == store.end() ? nullptr : &found->second;
}

}  // namespace

void WorldManager::registerView() {
    addEvent(EventName::TO_VIEW_PLAYERS, [this](const std::optional<Spot>& focus) { toViewPlayers(focus); });
    addEvent<MapViewPlayerRsp>(
        [this](MapViewPlayerRsp& reply) {
            _state.viewPlayers.clear();
            storeByPos(_state.viewPlayers, reply.mapViewDataList);
            // This may send DELETE_XING_JUN, whose listeners see the new bases but still the old
            // mines.
            setWorldXingJun(asMarches(reply.xingJunList), Marches::All);
            storeByPos(_state.mines, reply.mapMineDataList);
        },
        EventLevel::MAX_LEVEL);
    addEvent<MapViewPlayerNotify>([this](MapViewPlayerNotify& push) {
        for (const MapViewData& record : push.mapViewDataList) {
            // MAP_GONE clears the position; such a record must not be stored, or the getters would
            // still find something there.
            if (record.type == MAP_GONE) {
                _state.viewPlayers.erase(static_cast<int>(record.pos));
            } else {
                _state.viewPlayers[static_cast<int>(record.pos)] = record;
            }
        }
    });
    addEvent<MapPlayerDetailRsp>([this](MapPlayerDetailRsp& reply) {
        _state.viewPlayers[static_cast<int>(reply.mapViewData.pos)] = reply.mapViewData;
    });
    addEvent<MapViewMineNotify>([this](MapViewMineNotify& push) { storeByPos(_state.mines, push.mapMineDataList); });
    addEvent<MapCityInfoNotify>([this](MapCityInfoNotify& push) { storeByPos(_state.cities, push.infoList); });
    addEvent<MapSearchRsp>([this](MapSearchRsp& reply) { _state.nearList = reply.infoList; });
}

void WorldManager::reqMapViewPlayer(int position) {
    // The last viewed position is not touched, so asking for NOWHERE does not lose the place where
    // the map opens.
    request(MapViewPlayerReq{.pos = position});
}

void WorldManager::reqPlayerDetail(Int64 playerId) {
    request(MapPlayerDetailReq{playerId});
}

void WorldManager::reqSearchMap(std::optional<int> position) {
    request(MapSearchReq{.pos = static_cast<UInt32>(position.value_or(getLastPos()))});
}

void WorldManager::jumpToTile(Tile tile) {
    // All three events carry the same centre in pixels; the second one comes back to
    // toViewPlayers(), which turns it into a position again.
    const Spot centre = the<WorldUtil>().tileToPix(tile);
    dispatchEvent(EventName::RENDER_SCENE, {.pt = centre});
    dispatchEvent(EventName::TO_VIEW_PLAYERS, centre);
    dispatchEvent(EventName::SHOW_EXTERNAL_OBJ, centre);
}

void WorldManager::toViewPlayers(const std::optional<Spot>& focus) {
    // In other scenes neither the last position nor the server's view may change.
    if (the<SceneManager>().getSceneId() != SceneId::World) return;
    // Without a focus the view returns to the player's base.
    setLastPos(focus ? WorldUtil::tileToNum(the<WorldUtil>().pixToTile(*focus)) : getSelfPos());
    reqMapViewPlayer(getLastPos());
}

const MapViewData* WorldManager::getViewPlayer(int position) const {
    return findAt(_state.viewPlayers, position);
}

const MapMineData* WorldManager::getMineData(int position) const {
    return findAt(_state.mines, position);
}

const CityMapInfo* WorldManager::getCityInfoByPos(int position) const {
    return findAt(_state.cities, position);
}

bool WorldManager::isMyMine(int position) const {
    const MapMineData* mine = getMineData(position);
    // A mine that has not been heard of counts as not the player's.
    return mine && std::ranges::count(mine->idList, the<RoleManager>().getRoleId()) > 0;
}

int WorldManager::getSelfPos() const {
    return static_cast<int>(the<RoleManager>().record().zuoBiao);
}

}  // namespace ovri
