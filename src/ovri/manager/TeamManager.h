#pragma once

#include <set>

#include "ovri/data/Bonuses.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/manager/PagedList.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

struct TeamState {
    // Membership
    std::optional<CorpsInfoRsp> legion;  // the own one, once the server has told it
    std::vector<CorpsMember> members;
    std::vector<CorpsApplyMember> applicants;
    PagedList<CorpsBrief> legions;
    std::set<Int64> appliedTo;
    TimeLeft recruitPause;
    bool opensCopies = false;
    bool copiesAreRefreshing = false;

    // Development
    KeyedStore<IdLvValue, &IdLvValue::id> technologies;
    std::vector<KeyUInt16> donationsToday;  // to technologies: kind and count
    std::vector<TeamHelpInfo> callsForHelp;
    CorpsWelfareInfoRsp welfare;
    bool hasFuli = false;
    Int64 copyRewards = 0;
};

/// The player's legion.
class TeamManager : public Manager<TeamState> {
public:
    enum HelpType : UInt16 { HELP_BUILDING = 1, HELP_RESEARCH };
    enum JoinType : UInt16 { JOIN_AT_ONCE = 1, JOIN_BY_APPLICATION };
    enum Verdict : Int64 { ACCEPT = 1, REFUSE };
    static constexpr int MAX_DEPUTIES = 2;

    // Finding a legion: TeamManagerMembers.cpp

    /// Asks for the next page, unless one is on its way or the list is complete.
    void reqCorpsListReq();
    void cleanTeamListInfo();
    const PagedList<CorpsBrief>& getTeamListArray() const { return _state.legions; }
    bool hasAppliedTo(Int64 corpsId) const { return _state.appliedTo.contains(corpsId); }
    /// The answers to these two open the legion's details.
    void reqCorpsDetailReq(Int64 corpsId);
    void reqCorpsSearchReq(const String& name);
    /// What a link to a legion does.
    void checkOpenTeamMod(Int64 corpsId);
    void reqCorpsApplyJoinReq(Int64 corpsId);

    // The own legion and its members: TeamManagerMembers.cpp

    void reqCorpsInfoReq();
    void reqCorpsMemberListReq();
    void reqCorpsApplyListReq();
    void reqCorpsQuitReq(Int64 corpsId);
    /// Role id 0 refuses all.
    void reqCorpsProcessApplyReq(Int64 roleId, Verdict verdict);
    void reqCorpsKickoutReq(Int64 roleId);
    void reqCorpsAppointReq(Int64 roleId, int post);
    void reqCorpsDemiseChiefReq(Int64 roleId);
    void reqCorpsLeaderMigrateReq();
    void reqCorpsAlarmReq();

    /// Empty before the first answer; a blank record after leaving.
    const CorpsInfoRsp* getMyTeamInfo() const { return _state.legion ? &*_state.legion : nullptr; }
    int getTeamLevel() const { return _state.legion ? _state.legion->corpsLv : 0; }
    /// The player's; 0 outside a legion.
    int post() const;
    /// Whether he is chief or deputy.
    bool isLeader() const;
    /// The same, and tells him if he is not.
    bool isLegionLeader() const;
    /// In the server's order.
    const std::vector<CorpsMember>& getMemberList() const { return _state.members; }
    std::vector<CorpsMember> getWeekGongXianList() const;
    Int64 getMemberNum() const { return std::ssize(_state.members); }
    Int64 getFuTuanNum() const;
    const std::vector<CorpsApplyMember>& getApplyList() const { return _state.applicants; }
    /// Tells the legion window's tab how many applications wait.
    void updateApplyJoinList() const;
    static void sortByGongXian(std::vector<CorpsMember>& members);
    static void sortByPower(std::vector<CorpsMember>& members);

    /// The seconds until the next recruiting post.
    Int64 getCdTime() const;
    /// Starts that pause, unless it runs.
    void checkCdTime();
    /// From now on the list of the legion's copies opens their window, unless the new day has brought it.
    void openCopiesOnReply() { _state.opensCopies = true; }

    // Development, help and welfare

    void reqCorpsHelpInfo();
    void reqCorpselfareInfoReq();
    /// Asks the legion to shorten the upgrade of a slot, or the research of a technology.
    void reqCorpsHelp(UInt32 buildId, HelpType helpType);
    void reqCorpsCopyRewardListReq();
    void reqCorpsTechInfoReq();
    /// Helps all members who have asked for it.
    void reqCorpsHelpOther();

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
    void onTimeTrigger(int hour);
    /// The player has left the legion.
    void resetAllInfo();

    void hearBrowsing();
    void hearMembers();
    void hearApplications();
    void enterLegion(Int64 corpsId, const char* tip);
    void forgetMembership();
    void leaveTeamCloseMod();

    void setHasFuli(bool waiting);
};

}  // namespace ovri
