#include "ovri/manager/ArmoryManager.h"

#include <algorithm>
#include <utility>

#include "engine/format.h"
#include "engine/serialize.h"
#include "engine/storage.h"
#include "ovri/core/request.h"
#include "ovri/data/ModelTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/net/Proto/Mail.h"
#include "ovri/platform/SDKManager.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

constexpr std::string_view SCOUT_REPORTS_KEY = "ScoutReports";
constexpr std::string_view SCOUT_REPORTS_OWNER_KEY = "ScoutReportsOwner";
constexpr double SCOUT_REPORT_LIFE = 600;

/// On another server other troops stand at the same place, and another role has not paid for the look.
String scoutReportsOwner() {
    return join(the<SDKManager>().getServerId(), "/", the<RoleManager>().getRoleId().value_or(0));
}

}  // namespace

void ArmoryManager::registerAll() {
    addEvent<WeaponInfoRsp>([this](WeaponInfoRsp& reply) {
        setWeaponDatas(reply.weaponList);
        _state.injured.merge(reply.injuredList);
    });
    addEvent<WeaponInfoNotify>([this](WeaponInfoNotify& push) { _state.units.merge(push.weaponList); });
    addEvent<WeaponInjuredNotify>([this](WeaponInjuredNotify& push) { _state.injured.merge(push.injuredList); });
    addEvent<WeaponPowerListRsp>([this](WeaponPowerListRsp& reply) { _state.strengths.merge(reply.weaponPowerList); });
    addEvent<WeaponFormationRsp>([this](WeaponFormationRsp& reply) { _state.presets.merge(reply.formationList); });
    addEvent<WeaponDefInfoRsp>([this](WeaponDefInfoRsp& reply) { _state.defence = reply; });
    addEvent<DefWeaponNotify>([this](DefWeaponNotify& push) {
        _state.defence = {push.unitList, push.commanderId, push.generalUnitList, push.shipIndex};
    });
    addEvent<ProducerInfoRsp>([this](ProducerInfoRsp& reply) { _state.production.replace(reply.unitArray); });
    addEvent<ProduceNotify>([this](ProduceNotify& push) { onProduceNotify(push); });
    addEvent<ProducerActiveInfoRsp>([this](ProducerActiveInfoRsp& reply) { _state.activated = reply.activeList; });
}

void ArmoryManager::onProduceNotify(const ProduceNotify& push) {
    if (!_state.production.apply(push.updateUnit, push.type)) return;
    dispatchEvent(EventName::ARMORY_PRODUCE_COMPLETE, push.updateUnit);
    showMadeTip("armory_1001_Tips", push.updateUnit);
}

void ArmoryManager::reqWeaponInfo() {
    request(WeaponInfoReq{});
}

void ArmoryManager::reqWeaponPowerList() {
    request(WeaponPowerListReq{});
}

void ArmoryManager::reqWeaponFormation() {
    request(WeaponFormationReq{});
}

void ArmoryManager::reqDefenceInfo() {
    request(WeaponDefInfoReq{});
}

void ArmoryManager::reqProduceList() {
    request(ProducerInfoReq{});
}

void ArmoryManager::reqProducerActiveInfo() {
    request(ProducerActiveInfoReq{});
}

const WeaponInfo* ArmoryManager::getWeaponDataById(Int64 unitId) const {
    return _state.units.find(unitId);
}

Int64 ArmoryManager::owned(Int64 unitId) const {
    auto* units = getWeaponDataById(unitId);
    return units ? units->amount : 0;
}

Int64 ArmoryManager::getWeaponPower(UInt32 unitId) const {
    if (const auto* told = _state.strengths.find(unitId)) return told->power;
    const auto* unit = getWeaponCfgById(unitId);
    return unit ? unit->zhanli : 0;
}

std::vector<ProductionQueue::Entry> ArmoryManager::getProduceUnitsByBuildId(Int64 buildId) const {
    auto entries = _state.production.all();
    std::erase_if(entries, [buildId](const auto& entry) { return entry.unit.buildId != buildId; });
    std::ranges::stable_sort(entries, {}, [](const auto& entry) { return entry.unit.index; });
    return entries;
}

const MoXingCfg* ArmoryManager::getWeaponIconPath(Int64 unitId) const {
    auto* unit = getWeaponCfgById(unitId);
    return unit ? row<MoXingCfg>(unit->moxing) : nullptr;
}

void ArmoryManager::saveScoutReportInfo(const ReportScoutInfo& report) {
    _state.scouted[report.pos] = {.targetXY = report.pos,
                                  .sendTime = report.sendTime,
                                  .type = report.type,
                                  .name = report.name,
                                  .generalList = report.generalList,
                                  .targetPower = report.targetPower,
                                  .unitList = report.unitList};
    storeScoutReports();
}

void ArmoryManager::loadScoutReportInfo() {
    auto stored = unsz_S2T<decltype(_state.scouted)>(storage().getText(SCOUT_REPORTS_KEY));
    if (!stored) return;
    if (storage().getText(SCOUT_REPORTS_OWNER_KEY, scoutReportsOwner()) != scoutReportsOwner()) stored->clear();
    _state.scouted = std::move(*stored);
    std::erase_if(_state.scouted,
                  [](const auto& entry) { return serverTime() - entry.second.sendTime > SCOUT_REPORT_LIFE; });
    storeScoutReports();
}

const ScoutRecord* ArmoryManager::getScoutReportInfo(UInt32 position) const {
    return findIn(_state.scouted, position);
}

void ArmoryManager::storeScoutReports() const {
    storage().setText(SCOUT_REPORTS_KEY, sz_T2S(_state.scouted));
    storage().setText(SCOUT_REPORTS_OWNER_KEY, scoutReportsOwner());
}

MANAGER(ArmoryManager)

}  // namespace ovri
