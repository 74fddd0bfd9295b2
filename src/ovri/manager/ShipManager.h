#pragma once

#include <set>
#include <span>

#include "ovri/data/AttributeValue.h"
#include "ovri/data/Bonuses.h"
#include "ovri/data/ShipTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Ship.h"

namespace ovri {

struct BagChangeNotify;

/// Which carriers a fight may take. A march keeps its carrier away until it is back; other fights only borrow one.
enum class ShipAttackType { FreeOnly = 1, Any };

struct ShipState {
    std::vector<ShipData> ships;
    std::map<ShipAttackType, int> selected;  // berths; 0 for none
    std::set<Int64> canBuy;
    bool canBuyIsStale = true;
};

/// The player's carriers.
class ShipManager : public Manager<ShipState> {
public:
    using Equipment = std::span<const UInt32>;

    enum class Purchase : UInt16 { Buy, Change };

    static constexpr UInt16 FREE = 0, BUSY = 1;  // a carrier's status
    static constexpr int MOST_EQUIPMENT = 10;
    static constexpr int ALL_SHOP_TYPES = 0;

    void reqShipInfo();
    // With these three, a second tap while the answer is awaited spends nothing.
    void reqUpgradeShip(int index);
    void reqBuyShip(int index, Int64 shipId, Purchase buyType);
    void reqAddShipWeapon(int index, Int64 weaponId);

    const std::vector<ShipData>& getShipDatas() const { return _state.ships; }
    std::pair<int, int> getFreeAndTotalNum() const;

    const HangMuCfg* getShipCfgById(Int64 shipId) const { return row<HangMuCfg>(shipId); }
    const HangMuSkillCfg* getShipSkillCfg(Int64 itemId) const { return row<HangMuSkillCfg>(itemId); }
    const HMgaijinCfg* getUpgradeCfg(int level) const { return row<HMgaijinCfg>(level); }
    const HMshangchengCfg* getShipShopCfgById(Int64 shipId) const { return row<HMshangchengCfg>(shipId); }
    String getShipName(const HangMuCfg& type) const;
    /// The row of the level after this one; empty at the top.
    const HMgaijinCfg* nextLevel(const HangMuCfg& type, int level) const;
    /// The equipment in the bag, each piece once, the best quality first.
    IdAmounts spareEquipment() const;

    // The shop

    /// By the level that they ask for.
    std::vector<HMshangchengCfg> getShipShopCfgByType(int shopType) const;
    /// Works out what the player can buy, if his level or his blueprints have changed since the last time.
    void setCanBuyInfos();
    static bool changesBlueprints(const BagChangeNotify& push);
    /// Whether that type can be bought, and is above that quality.
    bool isBetterShip(Int64 shipId, int quality) const;
    int getBetterCountByType(int shopType, int quality) const;
    int getBetterShipCount(int quality) const { return getBetterCountByType(ALL_SHOP_TYPES, quality); }

    // The carrier for a fight, by its berth; 0 is none.

    void setSelectedIndex(int index, ShipAttackType atkType = ShipAttackType::FreeOnly);
    int getSelectedIndex(ShipAttackType atkType = ShipAttackType::FreeOnly) const;
    /// The chosen one, even if it has left since. Without a choice the most powerful is chosen.
    int getFightShipIndex(ShipAttackType atkType = ShipAttackType::FreeOnly);
    /// That one if it is free, else the one chosen for marches.
    int getFreeShip(int index = 0);
    int getMaxPowerShipIndex(bool checkFree = false) const;
    /// The one that adds most to the load, free or not.
    int getMaxRateShipIndex() const;
    /// The percent that the carrier for marches adds to their speed.
    double getShipSudu();
    /// The share that a carrier's skill adds to the army's load.
    double getShipRate(const ShipData& ship) const;
    double getFightShipRate(ShipAttackType atkType = ShipAttackType::FreeOnly);
    /// In the order in which they are offered: those that may go, then by power.
    std::vector<ShipData> fightCandidates(ShipAttackType atkType) const;

    // A type, level or piece of equipment without a row counts as nothing: the links of the chat may name any.
    double getShipPower(Int64 shipId, int level, Equipment weaponList) const;
    double getShipPower(const ShipData& ship) const { return getShipPower(ship.id, ship.level, ship.weaponList); }
    /// What the carrier gives the army, and the lengths of the bars.
    std::vector<AttributeValue> getKeysAndValues(int level, const HangMuCfg& type, Equipment weaponList) const;
    HangMuCfg::BarLengths getHeights(int level, const HangMuCfg& type) const;
    /// The same for its own fleet.
    std::vector<AttributeValue> getFleetKeysAndValues(int level, const HangMuCfg& type, Equipment weaponList) const;
    HangMuCfg::BarLengths getFleetHeights(int level, const HangMuCfg& type) const;

    /// What the player's most powerful carrier adds to units.
    Bonuses getMaxShipAttObj() const;
    /// Empty while that berth is.
    const ShipData* getShipDataByIndex(int berth) const;
    /// How many berths the player's level and VIP level give.
    int getTotalShipNum() const;
    /// The first VIP level that would give one more.
    std::optional<int> getNextVipOpen() const;

private:
    void registerAll() override;
    void store(const ShipData& ship);
    void rspBuyShip(const ShipBuyRsp& reply);
    void rspAddShipWeapon(const ShipAddWeaponRsp& reply);
};

}  // namespace ovri
