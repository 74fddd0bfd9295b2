#pragma once

// Rankings and their leaders.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// One way to raise power.
struct PowerPromoteInfo {
    UInt16 id = 0;        // way of raising power (its texts are keyed by it)
    UInt32 curValue = 0;  // current progress
    UInt32 maxValue = 0;  // full progress
    UInt32 value1 = 0;    // amount owned, shown in the way's text
    UInt32 value2 = 0;    // not read
    FIELDS(id, curValue, maxValue, value1, value2)
};

/// The leader of a ranking.
struct TopPlayerInfo {
    UInt16 rankType = 0;  // 1 merit, 2 arena
    Int64 roleId = 0;     // not read
    String name;          // name of the first-placed player
    FIELDS(rankType, roleId, name)
};

/// Asks for a page of 20 rows of a ranking.
struct RankInfoReq {
    UInt16 type = 0;      // 1 power, 2 stages, 3 legions, 4 merit, 6 arena, 7 legion honour
    UInt16 page = 0;      // from 1
    UInt32 sortTime = 0;  // that of the last reply of this type; 0 at first
    MESSAGE(12000, type, page, sortTime)
};

struct RankInfoRsp {
    UInt16 type = 0;
    UInt16 page = 0;  // 0 replaces the rows held, any other is appended
    UInt32 sortTime = 0;
    RankData selfRank;  // the player's row, or that of the player's legion
    std::vector<RankData> rankList;
    MESSAGE(12001, type, page, sortTime, selfRank, rankList)
};

/// Asks for the ways to raise power.
struct PowerPromoteReq {
    MESSAGE(12020)
};

struct PowerPromoteRsp {
    std::vector<PowerPromoteInfo> infoList;
    UInt32 powerRank = 0;  // place in the power ranking; 0 unranked
    MESSAGE(12021, infoList, powerRank)
};

/// Asks who leads the merit and arena rankings.
struct TopPlayerInfoReq {
    MESSAGE(12032)
};

struct TopPlayerInfoRsp {
    std::vector<TopPlayerInfo> infoList;
    MESSAGE(12033, infoList)
};

/// A ranking has a new leader.
struct TopPlayerInfoNotify {
    TopPlayerInfo info;
    MESSAGE(12034, info)
};

/// Asks for the most powerful players.
struct PowerTopPlayerIdsReq {
    MESSAGE(12068)
};

struct PowerTopPlayerIdsRsp {
    std::vector<Int64> powerTopIds;
    MESSAGE(12069, powerTopIds)
};

}  // namespace ovri
