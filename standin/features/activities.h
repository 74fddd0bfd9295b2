#pragma once

#include "ovri/data/GameDef.h"
#include "ovri/net/Proto/Activity.h"
#include "standin/Worlds.h"

namespace ovri {

/// How far an account is in one activity.
struct Activity {
    bool runs = true;
    bool isFirstRound = true;
    ActState state;
    ActInfoRsp details;
};

/// The server's rules of one activity. What is left empty, the activity doesn't have.
struct ActivityRules {
    GameDef::ActivityId id;
    /// Where the account stands at the beginning of a round. Ids, a running status and the times are filled in already.
    std::function<void(Activity&, World&)> begin;
    /// For what changes by itself, such as a wait or a place in a ranking: before each look at the activity. In a
    /// contest, until that is over.
    std::function<void(Activity&, World&)> refresh;
    /// Only a contest has it: for the prizes, which can be claimed from the end of the contest to that of the activity,
    /// and then come by mail.
    std::function<void(Activity&, World&)> close;
    /// What a claim gives, or a Refusal. That the step is ready has been seen to, and it is marked as taken after.
    std::function<IdAmounts(const ActRewardDrawReq&, World&)> rewards;
    /// For what is no list of steps, such as a sale: does it all, and returns the new step. The prizes of a contest
    /// need `rewards` nevertheless.
    std::function<ActDetail(const ActRewardDrawReq&, Activity&, World&)> claim;
    std::function<ActLotteryRsp(const ActLotteryReq&, Activity&, World&)> draw;
};

/// A veteran has done something in the first round before he is first seen.
bool hasTakenPart(const Activity& activity, const World& world);

/// Each feature adds its own, in its serveName().
///
///     addActivity(worlds, {.id = GameDef::YYHD_ROLE_LEVEL_ID, .begin = reachLevels, .rewards = levelRewards});
void addActivity(Worlds& worlds, ActivityRules rules);

/// For an activity with one or more rankings.
using TopRanking = std::function<ActTopRankRsp(const ActTopRankReq&, World&)>;
void addRanking(Worlds& worlds, GameDef::ActivityId id, TopRanking ranking);

/// Refuses unless it runs.
Activity& activityOf(World& world, Int64 id);
/// Empty unless it runs.
Activity* runningActivity(World& world, Int64 id);
/// After a change of the state, such as the count of waiting rewards. Does nothing while the account is too new for it.
void pushState(World& world, const Activity& activity);
/// Also for the wars, which are activities to the client.
void startActivity(World& world, Int64 id);
void endActivity(World& world, Int64 id);

/// Steps numbered from 1, each with the status that `statusOf` gives for its number. The ready ones are counted.
void setSteps(Activity& activity, int count, const std::function<UInt16(int)>& statusOf);

/// The account among its neighbours, of whom the first has `best` points and each next one a tenth less.
ActTopRankRsp rankByPoints(World& world, Int64 ownPoints, Int64 best, std::size_t places = 10);

}  // namespace ovri
