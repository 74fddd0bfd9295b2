#pragma once

// Timed activities.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/CommonRecords.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// The state of an activity.
struct ActState {
    UInt32 id = 0;      // activity id
    UInt16 status = 0;  // 0 the activity is over, 1 running
    UInt32 num = 0;     // rewards ready to be taken, shown as a count on the activity's icon
    Int32 param = 0;    // depends on the activity; for timed gifts, seconds until the next
    UInt32 time1 = 0;   // start
    UInt32 time2 = 0;   // end of the first phase of a two-phase activity
    UInt32 time3 = 0;   // end of the activity
    FIELDS(id, status, num, param, time1, time2, time3)
};

/// A reward step or a rank row of an activity.
struct ActDetail {
    UInt32 index = 0;   // number of the step or rank row within the activity, the key by which updates replace it
    UInt16 status = 0;  // 0 not yet earned, 1 ready to be taken, 2 taken
    Int64 value = 0;    // the step's value (progress or amount)
    std::vector<UInt16> subStatus;  // the same three states for each part of a step with several rewards
    String value1;                  // a text of the row (a player's name in some rankings, empty for none)
    FIELDS(index, status, value, subStatus, value1)
};

/// A gift that a player has shared.
struct ActBlessReward {
    UInt32 index = 0;             // the entry's number, sent back to collect it
    Int64 id = 0;                 // not read
    String name;                  // name of the player who shared the gift
    UInt32 time = 0;              // server time in seconds at which the entry expires
    std::vector<ItemInfo> items;  // the gift's items, of which the list shows the first
    FIELDS(index, id, name, time, items)
};

/// Asks which activities run.
struct ActStateListReq {
    MESSAGE(12200)
};

struct ActStateListRsp {
    std::vector<ActState> infoList;
    MESSAGE(12201, infoList)
};

/// An activity has a new state.
struct ActStateNotify {
    ActState info;
    MESSAGE(12202, info)
};

/// The list of activities has changed and must be asked for again.
struct ActStateListNotify {
    MESSAGE(12203)
};

/// Asks for the details of an activity.
struct ActInfoReq {
    UInt32 id = 0;
    MESSAGE(12204, id)
};

struct ActInfoRsp {
    std::vector<ActDetail> detailList;  // the reward steps
    UInt32 id = 0;
    Int32 param1 = 0;  // four counters, whose meaning depends on the activity
    Int32 param2 = 0;
    Int32 param3 = 0;
    Int32 param4 = 0;
    std::vector<ActDetail> rankDetailList;  // the rank rewards
    MESSAGE(12205, detailList, id, param1, param2, param3, param4, rankDetailList)
};

/// Claims a reward of an activity.
struct ActRewardDrawReq {
    UInt32 id = 0;
    UInt32 index = 0;     // the step; 1 where there is a single reward
    UInt16 subIndex = 0;  // the tier of a step, else 0
    Int16 type = 0;       // 0 a step, 1 a rank reward
    MESSAGE(12210, id, index, subIndex, type)
};

struct ActRewardDrawRsp {
    UInt32 id = 0;
    UInt32 index = 0;
    UInt16 rewardStatus = 0;  // not read
    ActDetail info;           // the step after the claim
    UInt16 subIndex = 0;
    Int16 type = 0;
    MESSAGE(12211, id, index, rewardStatus, info, subIndex, type)
};

/// Pulls the daily slot machine.
struct ActDayLoginLoteryReq {
    MESSAGE(12212)
};

struct ActDayLoginLoteryRsp {
    UInt16 rewardKey = 0;  // not read
    UInt16 index1 = 0;     // where the three reels stop
    UInt16 index2 = 0;
    UInt16 index3 = 0;
    MESSAGE(12213, rewardKey, index1, index2, index3)
};

/// Draws in the treasure hunt.
struct ActTresWeaponDrawReq {
    UInt16 drawType = 0;  // 0 one ordinary, 1 one advanced, 2 ten ordinary, 3 ten advanced
    UInt16 index = 0;     // the box opened, 1 to 9
    MESSAGE(12216, drawType, index)
};

struct ActTresWeaponDrawRsp {
    UInt16 drawType = 0;
    UInt16 index = 0;
    std::vector<ItemInfo> itemList;  // the contents of all nine boxes, or the ten rewards
    UInt16 freeTimes = 0;            // free ordinary draws left
    MESSAGE(12217, drawType, index, itemList, freeTimes)
};

/// Takes the level-up reward of the treasure hunt.
struct ActTresWeaponStatusReq {
    MESSAGE(12218)
};

struct ActTresWeaponStatusRsp {
    Int16 status = 0;  // the hunt's new state
    MESSAGE(12219, status)
};

/// Buys the growth plan.
struct ActPmtpBuyReq {
    MESSAGE(12220)
};

struct ActPmtpBuyRsp {
    MESSAGE(12221)
};

/// Asks for the top legions by level.
struct ActCorpLvRankReq {
    MESSAGE(12222)
};

struct ActCorpLvRankRsp {
    std::vector<RankData> rankList;
    MESSAGE(12223, rankList)
};

/// Draws in a lottery.
struct ActLotteryReq {
    UInt32 id = 0;
    UInt32 num = 0;  // 1 or 10
    MESSAGE(12224, id, num)
};

struct ActLotteryRsp {
    UInt32 id = 0;
    UInt32 num = 0;
    Int32 index = 0;  // where the wheel stops; for reels, one decimal digit each
    std::vector<ItemInfo> itemList;
    Int32 param1 = 0;  // two counters, whose meaning depends on the activity
    Int32 param2 = 0;
    MESSAGE(12225, id, num, index, itemList, param1, param2)
};

/// Grabs a red envelope from a link in chat.
struct ActRedEnvelopeReq {
    Int64 id = 0;
    Int32 index = 0;
    MESSAGE(12226, id, index)
};

struct ActRedEnvelopeRsp {
    Int64 id = 0;
    Int32 index = 0;
    UInt32 redValue = 0;
    MESSAGE(12227, id, index, redValue)
};

/// Asks for the gifts that others have shared.
struct ActBlessRewardInfoReq {
    MESSAGE(12228)
};

struct ActBlessRewardInfoRsp {
    std::vector<ActBlessReward> rewardList;
    MESSAGE(12229, rewardList)
};

/// Takes shared gifts.
struct ActBlessRewardDrawReq {
    std::vector<UInt32> indexList;
    MESSAGE(12230, indexList)
};

struct ActBlessRewardDrawRsp {
    MESSAGE(12231)
};

/// Asks for the ranking of an activity.
struct ActTopRankReq {
    UInt32 id = 0;
    UInt16 index = 0;  // which ranking, where there are several; else 0
    MESSAGE(12232, id, index)
};

struct ActTopRankRsp {
    UInt32 id = 0;
    std::vector<RankData> rankList;
    RankData selfRank;
    Int16 index = 0;
    MESSAGE(12233, id, rankList, selfRank, index)
};

}  // namespace ovri
