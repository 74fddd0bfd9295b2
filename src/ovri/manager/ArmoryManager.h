#pragma once

#include "ovri/data/AttributeValue.h"
#include "ovri/data/ProductionTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/manager/ProductionQueue.h"
#include "ovri/net/Proto/Weapon.h"

namespace ovri {

struct Formation;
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

enum class RepairPayment : UInt16 { Gems = 1, Gold };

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
    /// What the device remembers of a role's injured units, under injuryFlagKey().
    enum InjuryFlag { NEVER_INJURED, INJURED, REPAIR_EXPLAINED };
    /// How the units that stand in a line-up count beside the owned ones.
    enum class LinedUp {
        StillOwned,  // the arena's are copies: the larger number counts
        Away,        // those of the legion war have left the stock: they are added
    };

    static constexpr UInt32 ALL_INJURED = 0;

    struct SeriesEntry {
        const WuQiCfg* unit = nullptr;
        std::optional<Int64> hasNum;  // empty for a type that was never owned
    };
    using SeriesRow = std::array<SeriesEntry, 4>;

    // Steps of the initial load
    void reqWeaponInfo();
    void reqWeaponPowerList();
    void reqWeaponFormation();
    void reqDefenceInfo();
    void reqProduceList();
    void reqProducerActiveInfo();

    /// False while the last order has not been answered.
    bool reqProduceWeapon(UInt16 buildId, Int64 unitId, Int64 count);
    void reqCancelProduceList(UInt16 buildId, UInt32 index);
    void reqSpeedUpProduce(UInt16 buildId, UInt32 index);
    /// For the refit factory too.
    bool reqProducerActiveReq(Int16 buildId, Int64 unitId);
    /// Of one type, or ALL_INJURED.
    void reqFixInjured(UInt32 unitId, RepairPayment payment);
    void reqSetDefence(const Formation& defence);

    void setWeaponDatas(std::span<const WeaponInfo> units) { _state.units.replace(units); }
    /// A type of which the last one was lost stays, with an amount of 0.
    const std::vector<WeaponInfo>& getWeaponData() const { return _state.units.all(); }
    /// What is there for changing a line-up that stands already.
    std::vector<WeaponInfo> getWeaponData(const Formation& lineUp, LinedUp units) const;
    /// By falling quality, category and amount.
    std::vector<WeaponInfo> getWeaponList() const;
    static void sortUnits(std::vector<WeaponInfo>& list);
    /// Series 1 and 2 are the first and second types of each tier, 3 the rest; by rising quality.
    std::vector<const WuQiCfg*> getWeaponArrByOrder(int series) const;
    /// Only the rows that are full.
    std::vector<SeriesRow> getWeaponDataByOrder(int series) const;
    const WeaponInfo* getWeaponDataById(Int64 unitId) const;
    Int64 owned(Int64 unitId) const;
    /// Of one unit: what the server has said, or else what the table says.
    Int64 getWeaponPower(UInt32 unitId) const;

    const std::vector<WeaponInfo>& getInjureWeaponData() const { return _state.injured.all(); }
    bool hasInjuredWeapon() const { return !getInjureWeaponData().empty(); }
    std::size_t getInjureWeaponDataSize() const { return getInjureWeaponData().size(); }
    // The price of repairing them all, and some of one type
    Int64 getInjureCostGold() const;
    Int64 getInjureCostBaoshi() const;
    Int64 repairGold(UInt32 unitId, UInt32 count) const;
    Int64 repairGems(UInt32 unitId, UInt32 count) const;
    String injuryFlagKey() const;

    /// As much of an army as the owned units still fill, the earlier slots first.
    std::vector<WeaponUnit> getSweepUnitList(std::span<const WeaponUnit> army) const;
    bool hasSweepUnits(std::span<const WeaponUnit> army) const { return !getSweepUnitList(army).empty(); }
    /// Whether losing such a unit stops a sweep.
    bool isHighWeapon(Int64 unitId) const;

    /// A saved formation.
    const WeaponFormation* getFangAn(UInt16 presetId) const { return _state.presets.find(presetId); }
    const WeaponDefInfoRsp& getDefenceInfo() const { return _state.defence; }

    /// In the order in which the factory works on them.
    std::vector<ProductionQueue::Entry> getProduceUnitsByBuildId(Int64 buildId) const;
    /// The unit types that each factory may make.
    const std::vector<ProducerActiveInfo>& getWeaponJiHuoInfo() const { return _state.activated; }
    /// The position at which a factory's page opens: the highest activated, or the next if that can be activated.
    int getMaxWeaponIndex(int category, Int32 buildId) const;
    /// The role's own queue places and the VIP's.
    int getListMax() const;

    UnitRecipes getWeaponCfgByLeiXingAndSort(int category) const { return productionRecipes(category); }
    const UnitRecipe* getWeaponProduceCfgById(Int64 unitId) const { return productionRecipe(unitId); }
    /// The attributes that the unit has, for its bars.
    std::vector<AttributeValue> getKeysAndValues(const WuQiCfg& unit) const;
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
    void onActivated(const ProducerActiveRsp& reply);
    void onInjured(const WeaponInjuredNotify& push);
    void onRepaired(const FixInjuredRsp& reply);
    void onDefenceSet(const SetDefWeaponRsp& reply);
    void storeScoutReports() const;
};

}  // namespace ovri
