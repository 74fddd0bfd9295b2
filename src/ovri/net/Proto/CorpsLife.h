#pragma once

// Life in a legion: honour, copies, welfare, emblems and help.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/ArmyRecords.h"
#include "ovri/net/Proto/CommonRecords.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// A stage of the legion copies.
struct CorpsCopy {
    Int64 id = 0;                      // the copy's stage id, a row of ZhanYiCfg
    Int16 state = 0;                   // 1 standing, 2 beaten with its reward waiting, 3 claimed
    std::vector<WeaponUnit> unitList;  // the defenders left; empty on a standing copy: all of them
    Int16 hisState = 0;                // 1 when it was ever passed, which opens the next
    FIELDS(id, state, unitList, hisState)
};

/// A chapter of the legion copies.
struct CorpsChapterInfo {
    UInt16 chapterId = 0;             // legion campaign chapter id, a row of ZhangJieCfg
    std::vector<CorpsCopy> copyList;  // the chapter's copies
    Int16 isPass = 0;                 // 1 when the chapter is passed
    FIELDS(chapterId, copyList, isPass)
};

/// A member's request for help; `playerId`, `type` and `buildId` together are its key.
struct TeamHelpInfo {
    Int64 playerId = 0;   // role id of the member who asks for help
    UInt32 buildId = 0;   // the building, or the technology
    UInt16 buildLv = 0;   // the level being reached
    UInt16 count = 0;     // helps received
    UInt32 headId = 0;    // asker's avatar id
    String playerName;    // asker's name
    UInt16 type = 0;      // 1 building upgrade, 2 research
    UInt16 maxCount = 0;  // most helps the request can receive
    FIELDS(playerId, buildId, buildLv, count, headId, playerName, type, maxCount)
};

/// One of the three legions with the most honour.
struct CorpsHonorChampion {
    UInt16 rank = 0;     // not read
    Int64 corpsId = 0;   // not read
    String name;         // legion name
    Int64 frameId = 0;   // the legion's emblem frame id
    Int64 emblemId = 0;  // the legion's emblem id
    FIELDS(rank, corpsId, name, frameId, emblemId)
};

/// Asks for the honour page of the own legion.
struct CorpsHonorInfoReq {
    MESSAGE(11953)
};

struct CorpsHonorInfoRsp {
    Int64 corpsId = 0;
    String corpsName;
    Int32 rank = 0;                             // 0 or less: unranked
    std::vector<CorpsHonorChampion> champions;  // places 1 to 3
    RoleInfo rankFirstInfo;                     // the role with the most honour; role id 0: nobody
    Int32 rankFirstHonor = 0;
    Int32 honorGainToday = 0;
    Int32 honorLoseToday = 0;
    Int32 honorTtl = 0;  // may be negative
    MESSAGE(11954, corpsId, corpsName, rank, champions, rankFirstInfo, rankFirstHonor, honorGainToday, honorLoseToday,
            honorTtl)
};

/// Asks for the members with their honour.
struct CorpsMemberHonorRankReq {
    MESSAGE(11955)
};

struct CorpsMemberHonorRankRsp {
    std::vector<CorpsMember> rankList;  // `gongXian` is the honour here
    MESSAGE(11956, rankList)
};

/// Asks which copy rewards wait. CorpsCopyRewardNotify answers.
struct CorpsCopyRewardListReq {
    MESSAGE(11957)
};

/// The stages of legion copies whose rewards wait to be taken.
struct CorpsCopyRewardNotify {
    std::vector<Int32> idList;
    MESSAGE(11958, idList)
};

/// Asks for the player's legion welfare.
struct CorpsWelfareInfoReq {
    MESSAGE(11960)
};

struct CorpsWelfareInfoRsp {
    UInt16 level = 0;           // of the welfare house
    UInt16 dWelfareStatus = 0;  // 0 today's welfare has not been taken
    UInt32 liveness = 0;        // the legion's activity points
    UInt16 act1 = 0;            // activity gained today by donations
    UInt16 act2 = 0;            // by legion copies
    UInt16 act3 = 0;            // on the world map
    UInt16 act4 = 0;            // in the legion store
    UInt32 canRec1 = 0;         // ready to collect: gems, iron, oil, copper, silicon
    UInt32 canRec2 = 0;
    UInt32 canRec3 = 0;
    UInt32 canRec4 = 0;
    UInt32 canRec5 = 0;
    UInt32 hadRec1 = 0;  // collected today, in the same order
    UInt32 hadRec2 = 0;
    UInt32 hadRec3 = 0;
    UInt32 hadRec4 = 0;
    UInt32 hadRec5 = 0;
    UInt32 donate = 0;                    // the player's contribution
    UInt32 conTtl = 0;                    // construction points
    std::vector<KeyInt32> warRewardList;  // item id and the amount left to allot
    MESSAGE(11961, level, dWelfareStatus, liveness, act1, act2, act3, act4, canRec1, canRec2, canRec3, canRec4, canRec5,
            hadRec1, hadRec2, hadRec3, hadRec4, hadRec5, donate, conTtl, warRewardList)
};

/// Takes welfare.
struct CorpsWelfareReceiveReq {
    Int16 welType = 0;  // 0 today's welfare, 1 the activity resources
    MESSAGE(11962, welType)
};

struct CorpsWelfareReceiveRsp {
    Int16 welType = 0;
    MESSAGE(11963, welType)
};

/// Asks for the chapters of the legion copies.
struct CorpsChapterInfoReq {
    MESSAGE(11964)
};

struct CorpsChapterInfoRsp {
    std::vector<CorpsChapterInfo> chapterList;
    MESSAGE(11965, chapterList)
};

/// A stage of a legion copy has a new state.
struct CorpsCopyNotify {
    CorpsCopy corpscopy;
    MESSAGE(11967, corpscopy)
};

/// Takes the reward of a stage.
struct CorpsCopyRewardReq {
    Int64 id = 0;
    MESSAGE(11968, id)
};

struct CorpsCopyRewardRsp {
    Int64 id = 0;
    MESSAGE(11969, id)
};

/// A chapter of the legion copies has been cleared.
struct CorpsChapterNotify {
    UInt32 chapterId = 0;
    MESSAGE(11970, chapterId)
};

/// Asks for today's attempts at legion copies.
struct CorpsCopyCounterReq {
    MESSAGE(11971)
};

struct CorpsCopyCounterRsp {
    UInt16 curCount = 0;    // attempts left
    UInt16 totalCount = 0;  // attempts a day
    UInt32 donate = 0;      // not read
    MESSAGE(11972, curCount, totalCount, donate)
};

/// Asks whether there is a legion alarm. CorpsAlarmNotify answers.
struct CorpsAlarmReq {
    MESSAGE(11973)
};

/// The state of the legion alarm.
struct CorpsAlarmNotify {
    Int16 state = 0;  // 0 none
    MESSAGE(11974, state)
};

/// Buys an emblem or a border.
struct CorpsBuyEmblemReq {
    Int32 emblemId = 0;  // row of TeamLogoCfg
    MESSAGE(11975, emblemId)
};

struct CorpsBuyEmblemRsp {
    Int32 emblemId = 0;
    MESSAGE(11976, emblemId)
};

/// Puts an emblem or a border in use.
struct CorpsActiveEmblemReq {
    Int16 emblemType = 0;  // 1 emblem, 2 border
    Int32 emblemId = 0;
    MESSAGE(11977, emblemType, emblemId)
};

struct CorpsActiveEmblemRsp {
    Int16 emblemType = 0;
    Int32 emblemId = 0;
    MESSAGE(11978, emblemType, emblemId)
};

/// The chief's call to migrate. No screen offers it.
struct CorpsLeaderMigrateReq {
    MESSAGE(11979)
};

struct CorpsLeaderMigrateRsp {
    MESSAGE(11980)
};

/// Asks for the open requests for help.
struct CorpsHelpInfoReq {
    MESSAGE(11981)
};

struct CorpsHelpInfoRsp {
    std::vector<TeamHelpInfo> helpList;
    MESSAGE(11982, helpList)
};

/// Helps one member, or all. No reply.
struct CorpsHelpOtherReq {
    Int64 playerId = 0;
    UInt32 buildId = 0;
    UInt16 isOneKey = 0;  // 1 all; then the ids are 0 and `type` is 1
    UInt16 type = 0;      // 1 building, 2 research
    MESSAGE(11983, playerId, buildId, isOneKey, type)
};

/// A request for help is new or has changed.
struct CorpsAddHelpNotify {
    TeamHelpInfo helpInfo;
    MESSAGE(11984, helpInfo)
};

/// Asks the legion for help.
struct CorpsHelpReq {
    UInt32 buildId = 0;  // the building or the technology
    UInt16 type = 0;     // 1 building, 2 research
    MESSAGE(11985, buildId, type)
};

struct CorpsHelpRsp {
    UInt32 buildId = 0;
    UInt16 type = 0;
    MESSAGE(11986, buildId, type)
};

/// A member has helped the player.
struct CorpsHelpNotify {
    UInt32 buildId = 0;
    UInt16 type = 0;  // 1 building, 2 research
    String helpName;
    UInt32 time = 0;  // building: seconds still needed; research: its new start time
    MESSAGE(11987, buildId, type, helpName, time)
};

/// Allots war rewards to a member.
struct CorpsRewardAssignReq {
    Int64 roleId = 0;
    Int32 itemId = 0;
    Int32 amount = 0;
    MESSAGE(11988, roleId, itemId, amount)
};

struct CorpsRewardAssignRsp {
    Int64 roleId = 0;
    Int32 itemId = 0;
    Int32 amount = 0;
    MESSAGE(11989, roleId, itemId, amount)
};

/// Buys a call-up message.
struct CorpsBuyCallupReq {
    String context;  // at most 30 characters
    MESSAGE(11990, context)
};

struct CorpsBuyCallupRsp {
    MESSAGE(11991)
};

/// Takes all waiting rewards of the legion copies.
struct CorpsCopyGetAllRewardReq {
    MESSAGE(11992)
};

struct CorpsCopyGetAllRewardRsp {
    MESSAGE(11993)
};

/// Impeaches a chief who has been away for three days.
struct CorpsImpeachChiefReq {
    MESSAGE(11994)
};

struct CorpsImpeachChiefRsp {
    MESSAGE(11995)
};

}  // namespace ovri
