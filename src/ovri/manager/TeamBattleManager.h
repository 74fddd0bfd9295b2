#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/manager/Formation.h"
#include "ovri/manager/PagedList.h"
#include "ovri/net/Proto/CorpsWar.h"

namespace ovri {

/// The lists of battles; the numbers are those of the messages.
enum class WarReports : Int16 { Legion = 1, Own, All };

/// What the server tells of the own legion's sign-up and of the others'.
struct LegionSignUp {
    enum State : Int16 { NOT_SIGNED_UP, SIGNED_UP, DEPLOYING, CLOSED };

    Int16 state = NOT_SIGNED_UP;
    std::vector<SignUpCorpsInfo> signUpCorpsList;  // the strongest first
    Formation lineUp;
};

struct TeamBattleState {
    static constexpr std::size_t REPORTS_A_PAGE = 20, RANKS_A_PAGE = 10;

    bool isOutside = false;  // the player has left his legion, of which all the rest is told
    LegionSignUp signUp;
    std::vector<CorpsMemberSignUpInfo> members;
    std::map<int, int> technologies;  // the level that the legion has learnt of each
    std::map<WarReports, PagedList<CorpsWarBattlePair>> reports{
        {WarReports::Legion, PagedList<CorpsWarBattlePair>(REPORTS_A_PAGE)},
        {WarReports::Own, PagedList<CorpsWarBattlePair>(REPORTS_A_PAGE)},
        {WarReports::All, PagedList<CorpsWarBattlePair>(REPORTS_A_PAGE, REPORTS_A_PAGE)},  // only the latest
    };
    PagedList<CorpsWarMemberRank> memberRanks{RANKS_A_PAGE};
};

/// The war between legions: who takes part and with what, what the legion has learnt for it, how the battles went, and
/// who ranks where. Its screens hear the server's messages, and then ask here.
class TeamBattleManager : public Manager<TeamBattleState> {
public:
    enum MemberState : Int16 { ABSENT, READY, FIGHTING };
    enum ReportType : Int16 { BATTLE = 1, PLACING };
    enum BattleResult : Int16 { WON = 1, LOST };

    const LegionSignUp& getSignUpCropsInfo() const { return _state.signUp; }
    /// Those who are ready first, then by power.
    const std::vector<CorpsMemberSignUpInfo>& getMemberSignUpInfo() const { return _state.members; }
    /// Whether the activity runs: without it nobody can sign up.
    bool isOpen() const;
    /// The seconds until the sign-up ends, or until the battle begins once it has; only within the last half hour.
    std::optional<double> timeToNextStage() const;

    // Each refuses a second tap while it waits.
    void signUp();
    void cancelSignUp();

    /// The player's line-up: as it was saved, and later what the battles have left of it.
    const Formation& getMyArmTable() const { return _state.signUp.lineUp; }
    /// Asks to save it, if the legion has signed up.
    void setMyArmTable(const Formation& lineUp);

    /// 0 before the first.
    int getTechLevel(int technology) const;
    /// Asks for the level after that, unless it is the last.
    void learnNextLevel(int technology);

    /// What tells reports apart: a battle by its id, a placing by the rest.
    static auto identityOf(const CorpsWarBattlePair& report) {
        return std::tuple(report.type, report.battleId, report.time, report.atkCorpsId, report.atkId, report.defId);
    }
    /// The newest first.
    const std::vector<CorpsWarBattlePair>& getTeamReportArray(WarReports list) const;
    /// Forgets the list and asks for its first page.
    void restartReports(WarReports list);
    /// The next page, unless there is none or it is on its way.
    void reqMoreReports(WarReports list);

    const std::vector<CorpsWarMemberRank>& getMemberRanks() const { return _state.memberRanks.entries(); }
    /// As for the reports.
    void restartMemberRanks();
    void reqMoreMemberRanks();

private:
    void registerAll() override;
    void listenToSignUp();
    void onCancelled();
    void learnt(Int32 levelKey);
    void addReport(const CorpsWarBattlePair& report);
    void prepend(WarReports list, const CorpsWarBattlePair& report);
};

}  // namespace ovri
