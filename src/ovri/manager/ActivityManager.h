#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

struct ActivityState {
    KeyedStore<ActState, &ActState::id> states;
    KeyedStore<ActInfoRsp, &ActInfoRsp::id> details;
    std::map<Int64, double> waitingSince;  // by activity: the server time from which its `param` counts down
};

/// Which activities are running, and what waits to be claimed in them.
class ActivityManager : public Manager<ActivityState> {
public:
    enum StepStatus { STEP_OPEN, STEP_READY, STEP_TAKEN };

    void reqActStateListReq();
    void reqActInfoReq(UInt32 id);

    const std::vector<ActState>& states() const { return _state.states.all(); }
    /// Empty unless the activity runs.
    const ActState* getActIconInfo(Int64 id) const { return _state.states.find(id); }
    /// Empty until they have been asked for.
    const ActInfoRsp* getActivityDetailInfo(Int64 id) const { return _state.details.find(id); }

    /// The rewards that can be claimed in an activity now.
    Int64 rewardsWaiting(Int64 id) const;
    /// The same in all that the operator schedules, but for the first charge.
    Int64 getOperateRewardsNum() const;
    /// Until the next online or supply gift is due.
    TimeLeft timeToGift(Int64 id) const;

private:
    void registerAll() override;
    void setState(const ActState& state);
    void onClaimed(const ActRewardDrawRsp& reply);
};

}  // namespace ovri
