/*
 * Keeps what the server tells about the war for the cities and answers the screens' questions from
 * it. The req methods send and return at once; the replies arrive in the handlers of registerAll,
 * which write them to the state that the getters read. What can be done at a place on the map is
 * worked out from the WorldManager's data instead, not from the city list kept here. The handlers
 * for the offices are added by registerOffices.
 */
#include "ovri/manager/CityWarManager.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/ActivityTables.h"
#include "ovri/data/WorldTables.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/language.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/sortBy.h"

namespace ovri {

void CityWarManager::registerAll() {
    addEvent<CityStateListRsp>([this](CityStateListRsp& reply) { takeStates(reply.infoList); });
    addEvent<CityReportRsp>([this](CityReportRsp& reply) { _state.reports = reply.infoList; });
    // A pushed report is added at the end, and the next full reply replaces the list together with
    // it.
    addEvent<CityReportNotify>([this](CityReportNotify& push) { _state.reports.push_back(push.info); });
    addEvent<CityOwnBonusRsp>([this](CityOwnBonusRsp& reply) { _state.bonus = reply; });
    // A result other than 0 means that the dividend was paid, so the kept one is emptied; 0 only
    // tells the player that there was none.
    addEvent<CityTaxRsp>(
        [this](CityTaxRsp& reply) { reply.result != 0 ? emptyBonus() : showKey("cityBattle_noDividend"); });
    addEvent<CityMeritListRsp>([this](CityMeritListRsp& reply) {
        // Both lists share this one page number. After a reply with page 2 the next request asks
        // for page 3, whichever list it is for.
        _state.meritPage = reply.page;
        (reply.type == OWN_LEGION ? _state.legionMerit : _state.allMerit) = reply.list;
    });
    addEvent<CityLastMeritListRsp>([this](CityLastMeritListRsp& reply) { _state.topThree = reply.infoList; });
    registerOffices();
}

std::vector<Int64> CityWarManager::getCenterCityIdList() const {
    std::vector<Int64> ids;
    for (const ZhuChengShuXingCfg& city : getCityListCfg()) ids.push_back(city.id);
    sortCityListInfo(ids);
    return ids;
}

// Sorts by group, then by status, then by id. With 21 held, 11 free at status 0 and 31 free at
// status 10 the order is 21, 31, 11. Cities without a record come last.
void CityWarManager::sortCityListInfo(std::vector<Int64>& centreIds) const {
    enum Group { HELD, FREE, UNKNOWN };
    constexpr int QUIET = 1 << 16;  // after every other status
    sortBy(centreIds, [this](Int64 id) -> std::tuple<Group, int, Int64> {
        const CityState* city = getWarCityInfo(id);
        if (!city) return {UNKNOWN, 0, id};
        if (city->corpsId != 0) return {HELD, 0, id};
        return {FREE, city->status == 0 ? QUIET : city->status, id};
    });
}

bool CityWarManager::isOwnLegion(Int64 legionId) {
    // A city that nobody holds has legion 0, which must not count as the own one for a player
    // without a legion.
    return legionId != 0 && legionId == the<RoleManager>().getGroupId();
}

// A stronghold is judged by the state of its centre: 37 belongs to 37 / 10 * 10 + 1 = 31. The
// order of the tests matters, as each relies on what those before it have ruled out.
std::optional<CityAction> CityWarManager::getActionAt(int position) const {
    using enum CityAction;
    const auto& world = the<WorldManager>();
    const ChengShiCfg* place = world.getPosInfo(position).city;
    const ChengShiCfg* centre = place ? world.getCityCfg(centreOf(place->id)) : nullptr;
    if (!centre || centre->zuobiao.size() != 2) return std::nullopt;
    const CityMapInfo* city = world.getCityInfoByPos(WorldUtil::tileToNum({centre->zuobiao[0], centre->zuobiao[1]}));
    if (!city) return std::nullopt;

    const bool atWar = city->isAct != 0;
    // This comes before the question of who holds the city, so during a recovering or open war
    // even the own legion's city and its strongholds are contested.
    if (atWar && (city->status == RECOVERING || city->status == OPEN)) return Contest;
    if (city->corpsId == 0) return atWar ? Contest : Wait;
    // From here on the city has a holder. A place that is not the centre's own row is one of its
    // strongholds.
    if (place != centre) return Leave;
    if (isOwnLegion(city->corpsId)) return Garrison;
    if (city->status == PROTECTED) return Spare;
    return atWar ? Contest : Raid;
}

String CityWarManager::getHelpCfg(Int64 number) const {
    const auto* help = row<BangZhuXinXiCfg>(number);
    return help ? help->bangzhu : "";
}

/// A city that the list leaves out keeps its record, but is no longer known as the legion's.
void CityWarManager::takeStates(const std::vector<CityState>& states) {
    _state.cities.merge(states);
    // The emplace makes a fresh list, so a legion without cities gets an empty one, which differs
    // from not having been told.
    std::ranges::copy_if(states, std::back_inserter(_state.legionCities.emplace()),
                         [](const CityState& city) { return isOwnLegion(city.corpsId); });
}

std::vector<CityReport> CityWarManager::getWarReportInfo(int index) const {
    std::vector<CityReport> reports = _state.reports;
    if (index == ALL_REPORTS) return reports;
    // Each index but ALL_REPORTS keeps the reports in which the player attacked or defended. The
    // list is a copy, so erasing leaves the state whole.
    const Int64 self = the<RoleManager>().getRoleId().value_or(0);
    std::erase_if(reports, [self](const CityReport& each) { return each.atkId != self && each.defId != self; });
    return reports;
}

void CityWarManager::resetAllInfo() {
    _state.cities = {};
    // Reset and not cleared, so that the list again reads as not yet told.
    _state.legionCities.reset();
    _state.reports.clear();
}

// With the hours 12 and 20, a time of 13:30 gives 20 and 21:00 gives 12, the first hour of the
// next day. During hour 12 the result is empty, as it is without a schedule. The search needs the
// hours in rising order.
std::optional<int> CityWarManager::nextTaxHour(double time) {
    constexpr int CITY_WAR = 1;
    const auto* schedule = row<HuoDongShiJianCfg>(CITY_WAR);
    const auto hour = static_cast<int>((time - getZeroTime(time)) / HOUR);
    if (!schedule || schedule->fenhong.empty() || std::ranges::count(schedule->fenhong, hour) > 0) return std::nullopt;
    const auto next = std::ranges::upper_bound(schedule->fenhong, hour);
    return next == schedule->fenhong.end() ? schedule->fenhong.front() : *next;
}

/// The bonuses hold beyond the dividend that they have raised.
void CityWarManager::emptyBonus() {
    const CityOwnBonusRsp collected = _state.bonus.value_or(CityOwnBonusRsp{});
    // All but the two rates falls back to its default value.
    _state.bonus = CityOwnBonusRsp{.rate1 = collected.rate1, .rate2 = collected.rate2};
}

void CityWarManager::resetCurPage() {
    _state.allMerit.clear();
    _state.meritPage = 0;
}

void CityWarManager::reqCityScoutReq(int position) {
    request(CityScoutReq{static_cast<UInt32>(position)});
}

void CityWarManager::reqCityStateListReq() {
    request(CityStateListReq{});
}

void CityWarManager::reqCityReportReq() {
    request(CityReportReq{});
}

void CityWarManager::reqCityOwnBonusRep() {
    request(CityOwnBonusRep{});
}

void CityWarManager::reqCityTaxReq() {
    requestOnce<CityTaxRsp>(CityTaxReq{});
}

void CityWarManager::reqCityMeritListReq(MeritList type) {
    // The page starts at 0, so the first request asks for page 1.
    request(CityMeritListReq{.page = static_cast<UInt16>(_state.meritPage + 1), .type = type});
}

void CityWarManager::reqCityLastMeritListReq() {
    request(CityLastMeritListReq{});
}

MANAGER(CityWarManager)

}  // namespace ovri
