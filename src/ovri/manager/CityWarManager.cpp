#include "ovri/manager/CityWarManager.h"

#include "ovri/core/request.h"
#include "ovri/data/CityTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/WorldTables.h"
#include "ovri/manager/RoleManager.h"

namespace ovri {

std::vector<Int64> CityWarManager::getCenterCityIdList() const {
    std::vector<Int64> ids;
    for (const ChengShiCfg& city : rows<ChengShiCfg>()) {
        if (city.leix == ChengShiCfg::CENTRE) ids.push_back(city.id);
    }
    return ids;
}

void CityWarManager::registerAll() {
    addEvent<CityStateListRsp>([this](CityStateListRsp& reply) { _state.cities.replace(reply.infoList); });
    addEvent<CityAllOfficeListRsp>([this](CityAllOfficeListRsp& reply) { _state.offices.replace(reply.infoList); });
    addEvent<CityNationMailNumRsp>([this](CityNationMailNumRsp& reply) { _state.noticesLeft = reply.num; });
    addEvent<CityNationMailRsp>([this](CityNationMailRsp& reply) { _state.noticesLeft = reply.num; });
    addEvent<CitySetOffcieRsp>([this](CitySetOffcieRsp& reply) {
        const bool appointed = reply.type == 0;
        appointed ? _state.offices.put(reply.info) : _state.offices.remove(reply.info.officeId);
    });
}

void CityWarManager::reqCityNationMailReq(const String& text) {
    request(CityNationMailReq{text});
}

Bonuses CityWarManager::getMyFenHong() const {
    Bonuses sums;
    for (const CityWarOffice& held : _state.offices.all()) {
        auto* office = row<ChengShiGuanZhiCfg>(held.officeId);
        if (!office || held.id != the<RoleManager>().getRoleId()) continue;
        for (const auto [effect, value] : office->gongji) {
            const std::string_view key = attributeKeyOf(effect);
            if (!key.empty() && value > 0) sums[String(key)] += rateToPercent(value);
        }
    }
    return sums;
}

bool CityWarManager::holdsOfficeOfLevel(int level) const {
    return std::ranges::any_of(_state.offices.all(), [level](const CityWarOffice& held) {
        auto* office = row<ChengShiGuanZhiCfg>(held.officeId);
        return office && office->level == level && held.id == the<RoleManager>().getRoleId();
    });
}

void CityWarManager::reqCityAllOfficeListReq() {
    request(CityAllOfficeListReq{});
}

MANAGER(CityWarManager)

}  // namespace ovri
