#pragma once

#include "ovri/core/PendingRequest.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/Formation.h"

namespace ovri {

struct WorldBossState {
    Formation formation;
};

/// The world boss and the attacks on it.
class WorldBossManager : public Manager<WorldBossState> {
public:
    void reqWorldBossFormationSetReq(const WeaponFormation& formation);
    /// Ends the player's march or wait, for gold.
    void reqWorldBossAccReq();
    /// Empty until the server has sent it.
    const Formation& getFormationInfo() const { return _state.formation; }

    /// To the world map beside the boss, with its window open.
    void gotoWorldBoss();

private:
    void registerAll() override;

    PendingRequest _speedUp;
};

}  // namespace ovri
