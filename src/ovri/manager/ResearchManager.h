#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Research.h"

namespace ovri {

struct ResearchState {
    ResearchListRsp research;
};

/// Technologies, scientists and agents.
class ResearchManager : public Manager<ResearchState> {
public:
    void reqResearchList();

    const ResearchListRsp& research() const { return _state.research; }

private:
    void registerAll() override;
};

}  // namespace ovri
