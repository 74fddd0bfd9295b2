#pragma once

#include "ovri/data/UnitTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/ArmyRecords.h"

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
    std::map<UInt32, ScoutRecord> scouted;
};

/// The player's troops, and what scouts have lately seen of the enemy's.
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

    const WuQiCfg* getWeaponCfgById(Int64 unitId) const { return row<WuQiCfg>(unitId); }
    const WuQZLCfg* getWeaponDetailCfgById(Int64 unitId) const { return row<WuQZLCfg>(unitId); }
    /// The unit's model, whose `path` is its picture. Empty when the unit or its model is unknown.
    const MoXingCfg* getWeaponIconPath(Int64 unitId) const;

    /// Scout reports stay on the device, so that they outlive a restart.
    void saveScoutReportInfo(const ReportScoutInfo& report);
    /// Drops those that have grown stale; call it once the server time is known.
    void loadScoutReportInfo();
    const ScoutRecord* getScoutReportInfo(UInt32 position) const;

private:
    void registerAll() override;
    void storeScoutReports() const;
};

}  // namespace ovri
