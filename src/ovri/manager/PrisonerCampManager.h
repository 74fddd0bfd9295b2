#pragma once

#include "ovri/data/ProductionTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Prison.h"

namespace ovri {

struct BuildLevelCfg;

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
    const PrisonerInfo* findGroup(Int64 groupId) const;
    const std::vector<CapitulateInfo>& getCapitulateList() const { return _state.capitulations; }

    const ZHYquanhuaCfg* getCapitulateCfg(Int64 unitId) const { return row<ZHYquanhuaCfg>(unitId); }
    const ZFYkaiqiCfg* getKaiQiCfg(ZFYkaiqiCfg::Action action) const { return row<ZFYkaiqiCfg>(action); }
    /// The row of the prison as it stands, with its rates.
    const BuildLevelCfg* prisonLevel() const;

    bool offers(ZFYkaiqiCfg::Action action) const;
    /// The level that the player lacks for winning such units over, as a tip; empty when he has all.
    String unmetCondition(const ZHYquanhuaCfg& recipe) const;
    /// How many of the group his stock pays for.
    Int64 mostToCapitulate(const PrisonerInfo& group) const;

private:
    void registerAll() override;
    void onGroups(const PrisonerInfoNotify& push);
    void onCapitulated(const PrisonerCapitulateRsp& reply);
    void onQueue(const PrisonerNotify& push);
    void removePrisonerById(Int64 groupId);
    void sortPrisoner();
};

}  // namespace ovri
