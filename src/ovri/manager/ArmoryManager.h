#pragma once

#include "ovri/data/UnitTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/manager/ProductionQueue.h"
#include "ovri/net/Proto/Weapon.h"

namespace ovri {

struct MoXingCfg;
struct ReportScoutInfo;

/// The troops that scouts have seen at a place of the world map.
struct ScoutRecord {
    UInt32 targetXY = 0;
    UInt32 sendTime = 0;
    UInt16 type = 0;
    String name;
    std::vector<GeneralUnit> generalList;
    Int64 targetPower = 0;
    std::vector<WeaponUnit> unitList;
    FIELDS(targetXY, sendTime, type, name, generalList, targetPower, unitList)
};

struct ArmoryState {
    KeyedStore<WeaponInfo, &WeaponInfo::id> units;
    KeyedStore<WeaponInfo, &WeaponInfo::id> injured;
    KeyedStore<WeaponBaseInfo, &WeaponBaseInfo::id> strengths;
    KeyedStore<WeaponFormation, &WeaponFormation::id> presets;
    WeaponDefInfoRsp defence;
    ProductionQueue production;
    std::vector<ProducerActiveInfo> activated;
    std::map<UInt32, ScoutRecord> scouted;
};

/// The player's troops, their formations and their production, and what scouts have lately seen of the enemy's.
class ArmoryManager : public Manager<ArmoryState> {
public:
    // Steps of the initial load
    void reqWeaponInfo();
    void reqWeaponPowerList();
    void reqWeaponFormation();
    void reqDefenceInfo();
    void reqProduceList();
    void reqProducerActiveInfo();

    void setWeaponDatas(std::span<const WeaponInfo> units) { _state.units.replace(units); }
    /// A type of which the last one was lost stays, with an amount of 0.
    const std::vector<WeaponInfo>& getWeaponData() const { return _state.units.all(); }
    const WeaponInfo* getWeaponDataById(Int64 unitId) const;
    Int64 owned(Int64 unitId) const;
    const std::vector<WeaponInfo>& getInjureWeaponData() const { return _state.injured.all(); }
    /// Of one unit: what the server has said, or else what the table says.
    Int64 getWeaponPower(UInt32 unitId) const;

    /// A saved formation.
    const WeaponFormation* getFangAn(UInt16 presetId) const { return _state.presets.find(presetId); }
    const WeaponDefInfoRsp& getDefenceInfo() const { return _state.defence; }

    /// In the order in which the factory works on them.
    std::vector<ProductionQueue::Entry> getProduceUnitsByBuildId(Int64 buildId) const;
    /// The unit types that each factory may make.
    const std::vector<ProducerActiveInfo>& getWeaponJiHuoInfo() const { return _state.activated; }

    const WuQiCfg* getWeaponCfgById(Int64 unitId) const { return row<WuQiCfg>(unitId); }
    const WuQZLCfg* getWeaponDetailCfgById(Int64 unitId) const { return row<WuQZLCfg>(unitId); }
    /// The unit's model, whose `path` is its picture. Empty when the unit or its model is unknown.
    const MoXingCfg* getWeaponIconPath(Int64 unitId) const;

    /// Scout reports stay on the device, so that they outlive a restart.
    void saveScoutReportInfo(const ReportScoutInfo& report);
    /// Drops those that have grown stale or were made for another role; call it once the server time is known.
    void loadScoutReportInfo();
    const ScoutRecord* getScoutReportInfo(UInt32 position) const;

private:
    void registerAll() override;
    void onProduceNotify(const ProduceNotify& push);
    void storeScoutReports() const;
};

}  // namespace ovri
