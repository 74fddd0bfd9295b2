#pragma once

#include "ovri/data/VipTables.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

/// Serves the privileges of the VIP levels. The player's own level is an attribute of the role.
class VipManager : public BaseManager {
public:
    const VIPdengjiCfg* getVipCfg(int level) const { return row<VIPdengjiCfg>(level); }
    /// One privilege of the player's level: `privilege(&VIPdengjiCfg::Gongneng_3)`. 0 for a level without a row.
    Int32 privilege(Int32 VIPdengjiCfg::*column) const;

    int getMaxLv() const { return largest(&VIPdengjiCfg::id); }
    bool isMyVipMax() const;
    /// How many building queues the most privileged player may buy.
    int getMaxBuyBuildNum() const { return largest(&VIPdengjiCfg::Gongneng_3); }
};

enum class Work { Building = 1, Production, Refit };

/// The seconds that a piece of work takes with the player's bonuses and `extraRate` (in 1/10000), counted up.
Int64 getRealNeedTime(double seconds, Work work, Int64 extraRate = 0);

}  // namespace ovri
