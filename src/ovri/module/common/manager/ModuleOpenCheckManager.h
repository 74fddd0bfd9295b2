#pragma once

#include "ovri/core/Service.h"

namespace ovri {

struct JianZhuCfg;
struct ModuleRow;

/// Some screens open only once their building stands, and those of the legion only for its members. A refusal tells the
/// player why.
class ModuleOpenCheckManager : public Service {
public:
    static constexpr int TEAM_MOD = 48;

    /// Asked by the registry at every opening.
    bool checkModOpen(const ModuleRow& screen) const;
    /// Whether the building of that slot stands.
    bool checkModOpenStatus(int slot) const;
    /// For the legion's buttons: a member gets that screen on that tab, anybody else the one to join or found a legion.
    /// True for a member.
    bool checkTeamMod(int modId = TEAM_MOD, int index = 1) const;

private:
    bool legionHouseStands() const;
    bool mayEnterLegion() const;
};

/// Tells the player what a slot of the home base still waits for: his own level, that of the control centre, or the
/// day.
void tellWhyLocked(const JianZhuCfg& slot, std::string_view centreTip);

}  // namespace ovri
