#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Activity.h"

namespace ovri {

struct ActivityState {
    std::vector<ActState> states;
};

/// Which activities are running, and what waits to be claimed in them.
class ActivityManager : public Manager<ActivityState> {
public:
    void reqActStateListReq();

    const std::vector<ActState>& states() const { return _state.states; }

private:
    void registerAll() override;
};

}  // namespace ovri
