#pragma once

#include "ovri/data/Bonuses.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/CorpsLife.h"

namespace ovri {

struct TeamState {
    KeyedStore<IdLvValue, &IdLvValue::id> technologies;
    std::vector<KeyUInt16> donationsToday;  // to technologies: kind and count
    CorpsInfoRsp legion;
    std::vector<CorpsMember> members;
    std::vector<CorpsApplyMember> applicants;
    std::vector<TeamHelpInfo> callsForHelp;
    CorpsWelfareInfoRsp welfare;
    bool hasFuli = false;
    Int64 copyRewards = 0;
};

/// The player's legion.
class TeamManager : public Manager<TeamState> {
public:
    enum HelpType : UInt16 { HELP_BUILDING = 1, HELP_RESEARCH };

    void reqCorpsInfoReq();
    void reqCorpsMemberListReq();
    void reqCorpsApplyListReq();
    void reqCorpsHelpInfo();
    void reqCorpselfareInfoReq();
    /// Asks the legion to shorten the upgrade of a slot, or the research of a technology.
    void reqCorpsHelp(UInt32 buildId, HelpType helpType);
    void reqCorpsAlarmReq();
    void reqCorpsCopyRewardListReq();
    void reqCorpsTechInfoReq();
    /// Helps all members who have asked for it.
    void reqCorpsHelpOther();

    const CorpsInfoRsp& legion() const { return _state.legion; }
    const std::vector<CorpsMember>& getMemberList() const { return _state.members; }
    const std::vector<CorpsApplyMember>& applicants() const { return _state.applicants; }
    const std::vector<TeamHelpInfo>& getHelpList() const { return _state.callsForHelp; }
    const CorpsWelfareInfoRsp& welfare() const { return _state.welfare; }
    /// The calls for help that are not the player's own.
    Int64 othersToHelp() const;
    /// Forgets these.
    void removeHelpByIndex();

    // What waits for the player, as the badges count it

    Int64 getApplyNum() const { return std::ssize(_state.applicants); }
    int getHasFuli() const { return _state.hasFuli ? 1 : 0; }
    Int64 getTeamCopyRed() const { return _state.copyRewards; }
    /// The challenges left in the legion's campaign or, with none left, its rewards.
    Int64 copyRed() const;
    /// These two also tell the tabs of the legion's windows.
    int checkCityWarRed() const;
    void checkTeamTotalRed() const;

    /// What the legion's technologies add to the units of its members.
    Bonuses getTechJiaCheng() const;
    /// What they add to the load of a march, as a fraction.
    double getTechnologyZZDS() const;
    /// How often the player has donated to them today.
    Int64 getTodayDonateNum() const;

private:
    void registerAll() override;
    /// The player has left the legion.
    void resetAllInfo();
    void setHasFuli(bool waiting);
};

}  // namespace ovri
