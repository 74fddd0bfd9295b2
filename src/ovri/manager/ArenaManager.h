#pragma once

#include "ovri/data/ArenaTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/Formation.h"
#include "ovri/manager/ReportStore.h"
#include "ovri/net/Proto/Arena.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

struct ArenaState {
    std::optional<ArenaInfoRsp> info;
    std::optional<Formation> formation;
    Int64 initial = 0;
    ReportStore<ArenaReportBrief, &ArenaReportBrief::readStatus, ArenaReportDetail>
        reports;  // the details of both lists
    std::vector<ArenaReportBrief> topTenReports;
    TimeLeft cooldown;
    std::optional<RoleInfo> theFirst;
    std::optional<Int32> roleIndex;
};

/// The arena: ladder, attempts, reports and exchange. It knows nothing until one of its screens asks.
class ArenaManager : public Manager<ArenaState> {
public:
    static constexpr Int64 ALL_REPORTS = 0;
    /// The computer's opponents have ids up to this one.
    static constexpr Int64 LAST_ROBOT = 1000;
    enum RankReward { CLAIMABLE, CLAIMED };  // with any other number there is none

    struct ReportCount {
        Int64 total = 0, unread = 0;
    };

    // The ladder

    void reqArenaInfoReq();
    void reqArenaTheFirstReq();
    void reqArenaBuyTimesReq();
    void reqArenaRankRewardReq();
    /// FightResV2 answers.
    void reqArenaChallengeReq(Int32 rank);
    /// Pays for the rest of the cooldown; the answer challenges that rank.
    void reqArenaCleanCdTimeReq(Int32 rank);
    /// A press of an opponent's key. What stands in the way (the formation, the attempts, the cooldown) is put to the
    /// player instead.
    void challenge(Int32 rank);
    /// Asks the question of that key, with the price, unless the player's VIP level allows no more today.
    void offerAttempt(std::string_view question);

    const ArenaInfoRsp* getArenaInfo() const { return _state.info ? &*_state.info : nullptr; }
    /// The place of yesterday, or that there was none.
    String lastRankText() const;
    const RoleInfo* getTheFirstInfo() const { return _state.theFirst ? &*_state.theFirst : nullptr; }
    TimeLeft getCdTime() const { return _state.cooldown; }
    const JJCTongYongCfg& getTongYongCfg() const { return rows<JJCTongYongCfg>().front(); }
    std::span<const JJCJiangLiCfg> getRankRewardsCfg() const { return rows<JJCJiangLiCfg>(); }

    // The formation

    void reqArenaFormationReq();
    void reqArenaFormationSettingReq(const WeaponFormation& formation);
    /// Empty until the server has sent it.
    Formation getFormationInfo() const { return _state.formation.value_or(Formation{}); }
    /// 0 while the player has never looked after his formation.
    Int64 getInitial() const { return _state.initial; }

    // The exchange

    void reqArenaExchangeReq(Int64 goodId);
    /// The goods of a tab, by their ids.
    std::vector<JJCDuiHuanCfg> getExchangeCfg(int type) const;

    // Reports

    void reqArenaReportReq();
    /// The answer opens the report. ALL_REPORTS marks the player's own as read.
    void reqArenaReadReportReq(Int64 id);
    void reqArenaDelReportReq(Int64 id);
    /// The answer opens the report.
    void reqArenaShareReportReq(Int64 sharerId, Int64 reportId);
    /// Shows a report that has been fetched, and else asks for it.
    void openReport(Int64 id, int openType);

    const std::vector<ArenaReportBrief>& getPersonalReportList() const { return _state.reports.all(); }
    const std::vector<ArenaReportBrief>& getTopTenReportList() const { return _state.topTenReports; }
    ReportCount getPersonalReportNum() const { return {std::ssize(_state.reports.all()), _state.reports.unread()}; }
    Int64 getTopTenReportNum() const { return std::ssize(_state.topTenReports); }
    const ArenaReportDetail* getReportDetail(Int64 id) const { return _state.reports.detail<ArenaReportDetail>(id); }

private:
    void registerAll() override;
    void registerReports();
    void challengeWithFormation(Int32 rank);
    void onCooldownCleared();
    void onReportRead(const ArenaReadReportRsp& reply);
};

}  // namespace ovri
