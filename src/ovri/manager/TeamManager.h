#pragma once

#include "ovri/data/Bonuses.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/CorpsLife.h"

namespace ovri {

struct TeamState {
    KeyedStore<IdLvValue, &IdLvValue::id> technologies;
    CorpsInfoRsp legion;
    std::vector<CorpsApplyMember> applicants;
    std::vector<TeamHelpInfo> callsForHelp;
    CorpsWelfareInfoRsp welfare;
};

/// The player's legion.
class TeamManager : public Manager<TeamState> {
public:
    enum HelpType : UInt16 { HELP_BUILDING = 1, HELP_RESEARCH };

    void reqCorpsInfoReq();
    void reqCorpsApplyListReq();
    void reqCorpsHelpInfo();
    void reqCorpselfareInfoReq();
    /// Asks the legion to shorten the upgrade of a slot, or the research of a technology.
    void reqCorpsHelp(UInt32 buildId, HelpType helpType);

    const CorpsInfoRsp& legion() const { return _state.legion; }
    const std::vector<CorpsApplyMember>& applicants() const { return _state.applicants; }
    const std::vector<TeamHelpInfo>& callsForHelp() const { return _state.callsForHelp; }
    const CorpsWelfareInfoRsp& welfare() const { return _state.welfare; }
    /// What the legion's technologies add to the units of its members.
    Bonuses getTechJiaCheng() const;

private:
    void registerAll() override;
};

}  // namespace ovri
