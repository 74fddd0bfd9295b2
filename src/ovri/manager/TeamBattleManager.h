#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/manager/Formation.h"

namespace ovri {

struct TeamBattleState {
    Int16 state = 0;  // of the sign-up; 0 is not signed up
    Formation lineUp;
};

/// The war between legions.
class TeamBattleManager : public Manager<TeamBattleState> {
public:
    /// The player's line-up, without its carrier: as it was saved, and later what the battles have left of it.
    const Formation& getMyArmTable() const { return _state.lineUp; }
    /// Asks to save it, if the legion has signed up.
    void setMyArmTable(const Formation& lineUp);

private:
    void registerAll() override;
};

}  // namespace ovri
