#pragma once

#include "ovri/data/VipTables.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

/// Serves the privileges of the VIP levels and sells gold. The player's own level is an attribute of the role.
class VipManager : public BaseManager {
public:
    const VIPdengjiCfg* getVipCfg(int level) const { return row<VIPdengjiCfg>(level); }
    /// One privilege of the player's level: `privilege(&VIPdengjiCfg::Gongneng_3)`. 0 for a level without a row.
    Int32 privilege(Int32 VIPdengjiCfg::*column) const;

    int getMaxLv() const { return largest(&VIPdengjiCfg::id); }
    bool isMyVipMax() const;
    /// How many building queues the most privileged player may buy.
    int getMaxBuyBuildNum() const { return largest(&VIPdengjiCfg::Gongneng_3); }
    /// The level above the player's; at the top, the highest.
    int nextLevel() const;
    /// The VIP experience that reaches a level.
    Int64 expOf(int level) const;
    Int64 nextLevelExp() const { return expOf(nextLevel()); }
    /// The server time at which the player's trial of a VIP level ends, if he has one.
    std::optional<double> trialEnd() const;

    std::span<const ChongZhiCfg> getRechargeCfg() const { return rows<ChongZhiCfg>(); }
    /// Pays through the channel, or without one asks the game server for the gold. It comes as pushed attributes.
    void recharge(const ChongZhiCfg& offer);
};

enum class Work { Building = 1, Production, Refit };

/// The seconds that a piece of work takes with the player's bonuses and `extraRate` (in 1/10000), counted up.
Int64 getRealNeedTime(double seconds, Work work, Int64 extraRate = 0);

}  // namespace ovri
