#pragma once

#include <set>

#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

struct ActivityState {
    KeyedStore<ActState, &ActState::id> states;
    std::set<UInt32> menu;  // the entries of the activity window
    KeyedStore<ActInfoRsp, &ActInfoRsp::id> details;
    std::map<Int64, double> waitingSince;  // by activity: the server time from which its `param` counts down
    ActTresWeaponDrawRsp treasure;
    int treasureTab = 1;
};

/// A hunt for treasure is paid in coins, and who lacks them buys them for gold.
struct HuntPrice {
    Int64 gold = 0;
    Int64 coins = 0;
};

/// Which activities are running, how far the player is in each, and what waits to be claimed. It sends every request
/// of theirs; the draws of wheels and reels go straight to the panel that turns them.
class ActivityManager : public Manager<ActivityState> {
public:
    enum StepStatus { STEP_OPEN, STEP_READY, STEP_TAKEN };
    enum RewardType : Int16 { STEP_REWARD, RANK_REWARD };

    void reqActStateListReq();
    void reqActInfoReq(UInt32 id);
    /// Claims a reward or buys a good. `subIndex` is the tier within a step.
    bool reqActRewardDrawReq(UInt32 id, UInt32 index = 1, UInt16 subIndex = 0, RewardType type = STEP_REWARD);
    bool reqActLotteryReq(UInt32 id, UInt32 count);
    void reqActTopRankReq(UInt32 id, UInt16 index = 0);
    void reqActCorpLvRankReq();
    void reqActPmtpBuyReq();
    void reqActBlessRewardInfoReq();
    void reqActBlessRewardDrawReq(std::vector<UInt32> indexes);
    void reqActDayLoginLoteryReq();
    bool reqActTresWeaponDrawReq(UInt16 drawType, UInt16 box);
    void reqActTresWeaponStatusReq();

    /// Empty unless the activity runs.
    const ActState* getActIconInfo(Int64 id) const { return _state.states.find(id); }
    /// Empty until they have been asked for.
    const ActInfoRsp* getActivityDetailInfo(Int64 id) const { return _state.details.find(id); }
    /// What the activity window offers, by id.
    std::vector<ActState> getOpeningActInfo() const;

    /// The rewards that can be claimed in an activity now.
    Int64 rewardsWaiting(Int64 id) const;
    /// The same in all that the activity window offers.
    Int64 getOperateRewardsNum() const;
    /// Until the next online or supply gift is due.
    TimeLeft timeToGift(Int64 id) const;

    // The treasure hunt

    /// The last draw.
    const ActTresWeaponDrawRsp& getTresWeaponDrawInfo() const { return _state.treasure; }
    /// Whether the reward for a new level of the hunt is ready.
    bool getLevelUpBool() const;
    /// The free hunts that are left, on the ordinary board only.
    Int64 updataCount() const;
    // Board 1 is the ordinary one, 2 the advanced one. Of any other, as of a tier without a row, nothing is known.
    std::vector<Int64> getRewardByDayAndIndex(int board) const;
    /// The rare prizes.
    std::vector<Int64> getShowEffectByIndex(int board) const;
    HuntPrice getMycostByPT(int board) const;
    /// In gold.
    Int64 priceOfTenHunts(int board) const;
    void saveLoadDataIndex(int tab) { _state.treasureTab = tab; }
    int getLoadDataIndex() const { return _state.treasureTab; }

private:
    void registerAll() override;
    void listenForTreasure();
    void setStates(const ActStateListRsp& reply);
    void onStatePushed(const ActState& state);
    void onClaimed(const ActRewardDrawRsp& reply);
    void onPlanBought();
    void onDrawn(const ActLotteryRsp& reply);
    void setState(const ActState& state);
};

}  // namespace ovri
