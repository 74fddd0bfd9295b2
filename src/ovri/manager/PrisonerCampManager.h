#pragma once

#include "ovri/data/ProductionTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Prison.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

struct PrisonerCampState {
    std::vector<PrisonerInfo> prisoners;
    std::vector<CapitulateInfo> capitulations;
};

/// The captured units, and those that are being won over.
class PrisonerCampManager : public Manager<PrisonerCampState> {
public:
    /// The `type` of a PrisonerNotify whose entry has just begun.
    static constexpr UInt16 CAPITULATION_BEGUN = 1;

    void reqPrisonerInfoReq();
    void reqPrisionerCapitulateReq(Int64 groupId, Int64 count);
    void reqPrisonerKillReq(Int64 groupId);
    void reqPrisonerReleaseReq(Int64 groupId);
    void reqPrisonerSpeedReq(Int64 entryId);

    /// Those with the most time left first.
    const std::vector<PrisonerInfo>& getPrisonerList() const { return _state.prisoners; }
    const std::vector<CapitulateInfo>& getCapitulateList() const { return _state.capitulations; }

    const ZHYquanhuaCfg* getCapitulateCfg(Int64 unitId) const { return row<ZHYquanhuaCfg>(unitId); }
    const ZFYkaiqiCfg* getKaiQiCfg(ZFYkaiqiCfg::Action action) const { return row<ZFYkaiqiCfg>(action); }
    // At the prison's level: how many of the released come home, and how many are won over.
    double survivalPercent() const;
    double capitulationPercent() const;

    bool offers(ZFYkaiqiCfg::Action action) const;
    /// The level that the player lacks for winning such units over, as a tip; empty when he has all.
    String unmetCondition(const ZHYquanhuaCfg& recipe) const;
    /// How many of the group his stock pays for.
    Int64 mostToCapitulate(const PrisonerInfo& group) const;

    static TimeLeft timeLeft(const CapitulateInfo& entry);
    /// In gold, as of now.
    static Int64 speedUpPrice(const CapitulateInfo& entry);

private:
    void registerAll() override;
    void onGroups(const PrisonerInfoNotify& push);
    void onCapitulated(const PrisonerCapitulateRsp& reply);
    void onQueue(const PrisonerNotify& push);
    void removePrisonerById(Int64 groupId);
    void sortPrisoner();
};

}  // namespace ovri
