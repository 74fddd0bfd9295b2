/*
 * Keeps who holds the offices of the city war and works out what the player's own offices give
 * him. There are two lists: one with the holders of all offices, where a vacant office has no
 * record, and one for the legion, where it has. An appointment or dismissal changes both in
 * takeOffice, without asking for the lists again. The bonuses and the level check are computed
 * from the first list at each call, so they follow it at once.
 */
#include "ovri/core/requestOnce.h"
#include "ovri/data/Rate.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/language.h"
#include "ovri/util/sortBy.h"

namespace ovri {

void CityWarManager::registerOffices() {
    addEvent<CityAllOfficeListRsp>([this](CityAllOfficeListRsp& reply) { _state.offices.replace(reply.infoList); });
    addEvent<CityTeamOfficeListRsp>([this](CityTeamOfficeListRsp& reply) { _state.legionOffices = reply.infoList; });
    addEvent<CitySetOffcieRsp>([this](CitySetOffcieRsp& reply) { takeOffice(reply); });
    // Who leaves his legion loses his offices, and with them what they add to his units.
    addEvent(EventName::TEAM_CHANGE, [this] { reqCityAllOfficeListReq(); });
    addEvent<CityNationMailNumRsp>([this](CityNationMailNumRsp& reply) { _state.noticesLeft = reply.num; });
    // Sending a notice is answered with the new number left, so it need not be asked for again.
    addEvent<CityNationMailRsp>([this](CityNationMailRsp& reply) { _state.noticesLeft = reply.num; });
}

void CityWarManager::takeOffice(const CitySetOffcieRsp& reply) {
    const CityWarOffice& office = reply.info;
    // A dismissal removes the record, because getOfficeInfo finding nothing is what marks an
    // office as vacant.
    reply.type == APPOINT ? _state.offices.put(office) : _state.offices.remove(office.officeId);
    // The legion's list keeps its length and order: the record is overwritten in place, and an
    // office that is not in it is not added.
    std::ranges::replace_if(
        _state.legionOffices, [&](const CityWarOffice& held) { return held.officeId == office.officeId; }, office);
    showKey("commander_result_success_text");
}

Int64 CityWarManager::getPresidentId() const {
    const auto offices = rows<ChengShiGuanZhiCfg>();
    // The president's office is the row with the lowest id; an empty table gives 0.
    return offices.empty() ? 0 : std::ranges::min(offices, {}, &ChengShiGuanZhiCfg::id).id;
}

std::vector<Int64> CityWarManager::getAllOfficeListCfg() const {
    std::vector<Int64> ids;
    for (const ChengShiGuanZhiCfg& office : rows<ChengShiGuanZhiCfg>()) {
        if (office.id != getPresidentId()) ids.push_back(office.id);
    }
    sortOfficeInfo(ids);
    return ids;
}

void CityWarManager::sortOfficeInfo(std::vector<Int64>& officeIds) const {
    // False sorts before true, so offices with a holder come first, each part by id. With only 3
    // held, the offices 2, 3, 4 become 3, 2, 4.
    sortBy(officeIds, [this](Int64 id) { return std::pair(getOfficeInfo(id) == nullptr, id); });
}

std::vector<const ChengShiGuanZhiCfg*> CityWarManager::ownOffices() const {
    std::vector<const ChengShiGuanZhiCfg*> offices;
    for (const CityWarOffice& held : _state.offices.all()) {
        const auto* office = getOfficeCfg(held.officeId);
        // While the player's id is unknown the comparison fails for each holder, so the list stays
        // empty.
        if (office && held.id == the<RoleManager>().getRoleId()) offices.push_back(office);
    }
    return offices;
}

Bonuses CityWarManager::getMyFenHong() const {
    Bonuses sums;
    for (const ChengShiGuanZhiCfg* office : ownOffices()) {
        for (const auto [effect, value] : office->gongji) {
            // An effect without a key or without a positive value is left out. The same effect
            // from two offices adds up under one key.
            const std::string_view key = attributeKeyOf(effect);
            if (!key.empty() && value > 0) sums[String(key)] += rateToPercent(static_cast<double>(value));
        }
    }
    return sums;
}

bool CityWarManager::holdsOfficeOfLevel(int level) const {
    return std::ranges::any_of(ownOffices(), [level](const auto* office) { return office->level == level; });
}

void CityWarManager::reqCityAllOfficeListReq() {
    request(CityAllOfficeListReq{});
}

void CityWarManager::reqCityTeamOfficeListReq() {
    request(CityTeamOfficeListReq{});
}

void CityWarManager::reqCitySetOffcieReq(UInt32 officeId, Int64 roleId, Appointment type) {
    requestOnce<CitySetOffcieRsp>(CitySetOffcieReq{.officeId = officeId, .id = roleId, .type = type});
}

void CityWarManager::reqCityNationMailReq(const String& text) {
    requestOnce<CityNationMailRsp>(CityNationMailReq{text});
}

void CityWarManager::reqCityNationMailNumReq() {
    request(CityNationMailNumReq{});
}

}  // namespace ovri
