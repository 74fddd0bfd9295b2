#include "ovri/manager/ArmoryManager.h"

#include <utility>

#include "engine/serialize.h"
#include "engine/storage.h"
#include "ovri/core/request.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/net/Proto/Mail.h"
#include "ovri/net/Proto/Production.h"
#include "ovri/net/Proto/Weapon.h"
#include "ovri/util/Avatar.h"

namespace ovri {
namespace {

constexpr std::string_view SCOUT_REPORTS_KEY = "ScoutReports";
constexpr double SCOUT_REPORT_LIFE = 600;

}  // namespace

void ArmoryManager::registerAll() {
    addEvent<WeaponInfoRsp>([this](WeaponInfoRsp& reply) { setWeaponDatas(reply.weaponList); });
    addEvent<WeaponInfoNotify>([this](WeaponInfoNotify& push) { _state.units.merge(push.weaponList); });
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
    return std::in_range<UInt32>(unitId) ? _state.units.find(static_cast<UInt32>(unitId)) : nullptr;
}

Int64 ArmoryManager::owned(Int64 unitId) const {
    auto* units = getWeaponDataById(unitId);
    return units ? units->amount : 0;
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
    _state.scouted = std::move(*stored);
    std::erase_if(_state.scouted,
                  [](const auto& entry) { return serverTime() - entry.second.sendTime > SCOUT_REPORT_LIFE; });
    storeScoutReports();
}

const ScoutRecord* ArmoryManager::getScoutReportInfo(UInt32 position) const {
    const auto found = _state.scouted.find(position);
    return found != _state.scouted.end() ? &found->second : nullptr;
}

void ArmoryManager::storeScoutReports() const {
    storage().setText(SCOUT_REPORTS_KEY, sz_T2S(_state.scouted));
}

MANAGER(ArmoryManager)

}  // namespace ovri
