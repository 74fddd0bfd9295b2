#pragma once

// The arena.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/ArmyRecords.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// An opponent in the arena.
struct ArenaRank {
    Int64 roleId = 0;  // opponent's role id
    Int32 rank = 0;    // arena place
    String name;
    Int32 lv = 0;
    Int64 power = 0;
    FIELDS(roleId, rank, name, lv, power)
};

/// An arena report as the list shows it.
struct ArenaReportBrief {
    Int64 id = 0;  // report id
    Int16 type = 0;
    String atkerName;  // challenger's name, empty when the player was the challenger
    String defName;    // the challenged player's name
    Int32 challengeTime = 0;
    Int16 result = 0;      // 1 the challenger won
    Int16 readStatus = 0;  // 0 unread, 1 read
    FIELDS(id, type, atkerName, defName, challengeTime, result, readStatus)
};

/// A whole arena report.
struct ArenaReportDetail {
    Int64 id = 0;       // report id
    Int64 atkerId = 0;  // challenger's role id
    String atkerName;
    Int32 atkerHeadId = 0;  // challenger's avatar id
    Int32 atkerLv = 0;
    String atkerJTName;                        // challenger's legion
    std::vector<FightLoseUnit> atkerLoseList;  // challenger's losses
    Int64 defId = 0;                           // defender's id (1000 or less: no player)
    String defName;
    Int32 defHeadId = 0;
    Int32 defLv = 0;
    String defJTName;
    std::vector<FightLoseUnit> defLoseList;  // defender's losses
    Int16 result = 0;                        // 1 the challenger won
    std::vector<ItemReward> itemList;        // items won
    Int32 challengeTime = 0;
    Int16 fistShot = 0;          // not read
    Int64 battleId = 0;          // id of the stored fight, asked for to replay it
    Int64 powerTtl = 0;          // total power, quoted when the report is shared
    Int64 atkerCommanderId = 0;  // not read
    Int64 defCommanderId = 0;    // not read
    Int16 type = 0;  // 1 a report of the player's own, otherwise a report opened from the public list or a share
    std::vector<WeaponUnit> atkList;  // challenger's units
    std::vector<WeaponUnit> defList;  // defender's units (empty: no replay)
    Int16 atkVipLv = 0;
    Int16 defVipLv = 0;
    Int16 reportType = 0;  // 0 the player challenged, otherwise the player was challenged
    std::vector<GeneralUnit> atkGeneral;
    std::vector<GeneralUnit> defGeneral;
    FIELDS(id, atkerId, atkerName, atkerHeadId, atkerLv, atkerJTName, atkerLoseList, defId, defName, defHeadId, defLv,
           defJTName, defLoseList, result, itemList, challengeTime, fistShot, battleId, powerTtl, atkerCommanderId,
           defCommanderId, type, atkList, defList, atkVipLv, defVipLv, reportType, atkGeneral, defGeneral)
};

/// Asks for the state of the arena.
struct ArenaInfoReq {
    MESSAGE(12300)
};

struct ArenaInfoRsp {
    Int16 times = 0;                   // challenges left today
    Int16 ttlTimes = 0;                // today's challenges in all, free and bought
    Int64 cdTime = 0;                  // seconds of cool-down left
    Int32 lastRank = 0;                // the place for which the reward is given; 0 none
    Int32 streak = 0;                  // wins in a row
    Int64 score = 0;                   // points for the exchange
    Int16 rankReward = 0;              // 0 can be claimed, 1 claimed, else there is none
    std::vector<ArenaRank> arenaRank;  // the opponents on offer
    MESSAGE(12301, times, ttlTimes, cdTime, lastRank, streak, score, rankReward, arenaRank)
};

/// Asks for the defence formation.
struct ArenaFormationReq {
    MESSAGE(12302)
};

struct ArenaFormationRsp {
    WeaponFormation formationInfo;
    Int64 initial = 0;  // 0 while the player has not looked after it
    MESSAGE(12303, formationInfo, initial)
};

/// Saves the defence formation.
struct ArenaFormationSettingReq {
    WeaponFormation formationInfo;
    MESSAGE(12304, formationInfo)
};

struct ArenaFormationSettingRsp {
    WeaponFormation formationInfo;
    Int64 initial = 0;
    MESSAGE(12305, formationInfo, initial)
};

/// Challenges the holder of a place. FightResV2 answers.
struct ArenaChallengeReq {
    Int32 rank = 0;
    MESSAGE(12306, rank)
};

/// Reads a report.
struct ArenaReadReportReq {
    Int64 reportId = 0;  // 0 marks all own reports as read
    MESSAGE(12308, reportId)
};

struct ArenaReadReportRsp {
    Int64 id = 0;
    std::vector<ArenaReportDetail> reportDetail;  // the first is the report asked for
    MESSAGE(12309, id, reportDetail)
};

/// Deletes a report.
struct ArenaDelReportReq {
    Int64 id = 0;  // 0 all own reports
    MESSAGE(12310, id)
};

struct ArenaDelReportRsp {
    Int64 id = 0;
    MESSAGE(12311, id)
};

/// Claims the daily rank reward.
struct ArenaRankRewardReq {
    MESSAGE(12312)
};

struct ArenaRankRewardRsp {
    MESSAGE(12313)
};

/// Exchanges points for items.
struct ArenaExchangeReq {
    Int64 itemId = 0;  // row of JJCDuiHuanCfg, in spite of the name
    MESSAGE(12314, itemId)
};

struct ArenaExchangeRsp {
    Int32 score = 0;  // points left
    MESSAGE(12315, score)
};

/// Buys a challenge.
struct ArenaBuyTimesReq {
    MESSAGE(12316)
};

struct ArenaBuyTimesRsp {
    Int16 totalTimes = 0;  // today's new total
    MESSAGE(12317, totalTimes)
};

/// Asks for the lists of reports.
struct ArenaReportReq {
    MESSAGE(12318)
};

struct ArenaReportRsp {
    std::vector<ArenaReportBrief> privateReportBriefList;
    std::vector<ArenaReportBrief> publicReportBriefList;  // the reports of the top ten
    MESSAGE(12319, privateReportBriefList, publicReportBriefList)
};

/// Asks for a report shared in chat.
struct ArenaShareReportReq {
    Int64 roleId = 0;  // who shared it
    Int64 reportId = 0;
    MESSAGE(12320, roleId, reportId)
};

struct ArenaShareReportRsp {
    ArenaReportDetail info;
    MESSAGE(12321, info)
};

/// Asks who holds the first place.
struct ArenaTheFirstReq {
    MESSAGE(12322)
};

struct ArenaTheFirstRsp {
    RoleInfo info;
    MESSAGE(12323, info)
};

/// Ends the cool-down, for gold.
struct ArenaCleanCdTimeReq {
    MESSAGE(12324)
};

struct ArenaCleanCdTimeRsp {
    MESSAGE(12325)
};

}  // namespace ovri
