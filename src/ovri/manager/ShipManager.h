#pragma once

#include <span>

#include "ovri/data/AttributeValue.h"
#include "ovri/data/Bonuses.h"
#include "ovri/data/ShipTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Ship.h"

namespace ovri {

struct ShipState {
    std::vector<ShipData> ships;
};

/// The player's carriers.
class ShipManager : public Manager<ShipState> {
public:
    using Equipment = std::span<const UInt32>;

    void reqShipInfo();

    const std::vector<ShipData>& ships() const { return _state.ships; }

    const HangMuCfg* getShipCfgById(Int64 shipId) const { return row<HangMuCfg>(shipId); }
    const HangMuSkillCfg* getShipSkillCfg(Int64 itemId) const { return row<HangMuSkillCfg>(itemId); }
    String getShipName(const HangMuCfg& type) const;

    // A type, level or piece of equipment without a row counts as nothing: the links of the chat may name any.
    double getShipPower(Int64 shipId, int level, Equipment weaponList) const;
    /// What the carrier gives the army, and the lengths of the bars.
    std::vector<AttributeValue> getKeysAndValues(int level, const HangMuCfg& type, Equipment weaponList) const;
    HangMuCfg::BarLengths getHeights(int level, const HangMuCfg& type) const;
    /// The same for its own fleet.
    std::vector<AttributeValue> getFleetKeysAndValues(int level, const HangMuCfg& type, Equipment weaponList) const;
    HangMuCfg::BarLengths getFleetHeights(int level, const HangMuCfg& type) const;

    /// What the player's most powerful carrier adds to units.
    Bonuses getMaxShipAttObj() const;
    /// Empty while that berth is.
    const ShipData* shipIn(int berth) const;
    /// How many berths the player's level and VIP level give.
    int getTotalShipNum() const;
    /// The first VIP level that would give one more.
    std::optional<int> getNextVipOpen() const;

private:
    void registerAll() override;
};

}  // namespace ovri
