#pragma once

#include "ovri/data/Bonuses.h"
#include "ovri/data/Table.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/CorpsLife.h"

namespace ovri {

/// A level of a legion's technology.
struct KeJiCfg {
    static constexpr Int64 keyOf(Int64 technology, int level) { return technology * 1000 + level; }

    Int64 key = 0;
    Int32 id = 0;
    Int32 lvl = 0;
    String name;
    Int32 shuxing_id = 0;  // the attribute that it raises
    Int32 shuzhi = 0;      // by how much at this level, in 1/10000
    TABLE("KeJiCfg", key, id, lvl, name, shuxing_id, shuzhi)
};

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
    void reqCorpsInfoReq();
    void reqCorpsApplyListReq();
    void reqCorpsHelpInfo();
    void reqCorpselfareInfoReq();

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
