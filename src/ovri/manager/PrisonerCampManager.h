#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Prison.h"

namespace ovri {

struct PrisonerCampState {
    std::vector<PrisonerInfo> prisoners;
};

/// The captured units, and those that are being won over.
class PrisonerCampManager : public Manager<PrisonerCampState> {
public:
    void reqPrisonerInfoReq();
    const std::vector<PrisonerInfo>& getPrisonerList() const { return _state.prisoners; }

private:
    void registerAll() override;
};

}  // namespace ovri
