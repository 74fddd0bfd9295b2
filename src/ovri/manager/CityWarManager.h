#pragma once

#include "ovri/data/Bonuses.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/CityWar.h"

namespace ovri {

struct CityWarState {
    KeyedStore<CityWarOffice, &CityWarOffice::officeId> offices;
    KeyedStore<CityState, &CityState::cityId> cities;
    int noticesLeft = 0;
};

/// The cities of the world map: who holds them and their offices.
class CityWarManager : public Manager<CityWarState> {
public:
    /// The cities themselves, without the strongholds around them.
    std::vector<Int64> getCenterCityIdList() const;
    const CityState* getWarCityInfo(Int64 cityId) const { return _state.cities.find(cityId); }

    void reqCityAllOfficeListReq();
    /// The president's notice to all players.
    void reqCityNationMailReq(const String& text);
    int getNoticeNum() const { return _state.noticesLeft; }

    /// Of all the offices that the player holds.
    Bonuses getMyFenHong() const;
    /// Whether the player holds an office of that level; 1 is the president.
    bool holdsOfficeOfLevel(int level) const;

private:
    void registerAll() override;
};

}  // namespace ovri
