#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/manager/Formation.h"

namespace ovri {

struct ArenaState {
    Formation formation;
};

/// The arena: ladder, attempts, reports and exchange.
class ArenaManager : public Manager<ArenaState> {
public:
    void reqArenaFormationSettingReq(const WeaponFormation& formation);
    /// The answer opens the report.
    void reqArenaShareReportReq(Int64 sharerId, Int64 reportId);
    /// Empty until the server has sent it.
    const Formation& getFormationInfo() const { return _state.formation; }

private:
    void registerAll() override;
};

}  // namespace ovri
