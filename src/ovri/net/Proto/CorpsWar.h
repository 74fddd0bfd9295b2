#pragma once

// The legion war.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/ArmyRecords.h"

namespace ovri {

/// A legion that has signed up for the war.
struct SignUpCorpsInfo {
    Int64 corpsId = 0;       // legion id
    String name;             // legion name
    Int16 lv = 0;            // legion level
    Int32 memberAmount = 0;  // number of members
    Int64 powerTtl = 0;      // the legion's total power
    FIELDS(corpsId, name, lv, memberAmount, powerTtl)
};

/// Whether a member has signed up for the war.
struct CorpsMemberSignUpInfo {
    Int64 roleId = 0;  // not read
    String name;       // member's name
    Int64 power = 0;   // member's power
    Int16 state = 0;   // the member's sign-up state, 1 signed up
    Int16 lv = 0;      // member's level
    FIELDS(roleId, name, power, state, lv)
};

/// A battle of the legion war, or a legion's final place.
struct CorpsWarBattlePair {
    Int64 atkId = 0;       // attacker's role id, not read
    String atkName;        // attacker's name
    Int64 defId = 0;       // defender's role id, not read
    String defName;        // defender's name
    String atkJTName;      // attacker's legion name, or the placed legion's name for `type` 2
    String defJTName;      // defender's legion name
    Int16 result = 0;      // a battle: 1 the attacker won, 2 lost; a placing: the place
    Int64 battleId = 0;    // id of the fight report, fetched with FightReportReq
    Int32 time = 0;        // server time in seconds of the battle
    Int64 atkCorpsId = 0;  // attacker's legion id
    Int64 defCorpsId = 0;  // defender's legion id
    Int32 idx = 0;         // order number of the entry
    Int16 type = 0;        // 1 a battle between two players, 2 a legion's final placing
    FIELDS(atkId, atkName, defId, defName, atkJTName, defJTName, result, battleId, time, atkCorpsId, defCorpsId, idx,
           type)
};

/// A legion in the ranking of the war.
struct CorpsWarRank {
    Int64 corpsId = 0;        // not read
    String corpsName;         // legion name
    Int32 rank = 0;           // place
    UInt16 memberAmount = 0;  // number of members
    Int64 power = 0;
    FIELDS(corpsId, corpsName, rank, memberAmount, power)
};

/// A player in the merit ranking of the war.
struct CorpsWarMemberRank {
    Int64 roleId = 0;  // not read
    String name;       // member's name
    Int32 rank = 0;    // place
    Int32 score = 0;
    Int64 power = 0;
    FIELDS(roleId, name, rank, score, power)
};

/// A number under a 64-bit key.
struct Key64Int32 {
    Int64 key = 0;
    Int32 value = 0;
    FIELDS(key, value)
};

/// Asks for the state of the sign-up.
struct CorpsWarSignUpInfoReq {
    MESSAGE(12700)
};

struct CorpsWarSignUpInfoRsp {
    Int16 state = 0;  // 0 not signed up, 1 signed up, 2 time to deploy, 3 closed
    std::vector<SignUpCorpsInfo> signUpCorpsList;
    std::vector<WeaponUnit> unitList;  // the player's line-up
    std::vector<GeneralUnit> generalList;
    MESSAGE(12701, state, signUpCorpsList, unitList, generalList)
};

/// Signs up.
struct CorpsWarSignUpReq {
    MESSAGE(12702)
};

struct CropsWarSignUpRsp {
    Int16 state = 0;  // not read
    MESSAGE(12703, state)
};

/// Asks which members have signed up.
struct CorpsMemberSignUpInfoReq {
    MESSAGE(12704)
};

struct CorpsMemberSignUpInfoRsp {
    std::vector<CorpsMemberSignUpInfo> memberList;
    MESSAGE(12705, memberList)
};

/// Asks for the war technologies.
struct CorpsWarTechInfoReq {
    MESSAGE(12707)
};

struct CorpsWarTechInfoRsp {
    std::vector<Int32> techIdList;  // technology x 1000 + level
    MESSAGE(12708, techIdList)
};

/// Learns the next level of a war technology.
struct CorpsWarTechLearningReq {
    Int32 id = 0;  // technology x 1000 + level
    MESSAGE(12709, id)
};

struct CorpsWarTechLearningRsp {
    Int32 id = 0;
    MESSAGE(12710, id)
};

/// Saves the player's line-up.
struct CorpsWarSettingReq {
    std::vector<WeaponUnit> unitList;
    std::vector<GeneralUnit> generalList;
    Int32 shipIndex = 0;  // 0 none
    MESSAGE(12711, unitList, generalList, shipIndex)
};

struct CorpsWarSettingRsp {
    std::vector<WeaponUnit> unitList;
    std::vector<GeneralUnit> generalList;
    Int32 shipIndex = 0;
    MESSAGE(12712, unitList, generalList, shipIndex)
};

/// The battles are about to begin. The client does not listen.
struct CorpsWarBattleReadyNotify {
    MESSAGE(12713)
};

/// A battle has been fought.
struct CorpsWarBattleResultNotify {
    std::vector<CorpsWarBattlePair> battlePairList;  // the first is the newest
    std::vector<Key64Int32> aliveMap;                // not read
    MESSAGE(12714, battlePairList, aliveMap)
};

/// The ranking of the legions.
struct CorpsRankNotify {
    std::vector<CorpsWarRank> rankList;
    MESSAGE(12715, rankList)
};

/// Asks for a page of 20 battles.
struct corpsReportReq {
    Int16 reportType = 0;  // 1 the own legion's, 2 the player's, 3 all
    Int16 page = 0;        // from 1
    MESSAGE(12716, reportType, page)
};

struct corpsReportRsp {
    Int16 reportType = 0;
    Int16 page = 0;
    std::vector<CorpsWarBattlePair> reportList;
    MESSAGE(12717, reportType, page, reportList)
};

/// Asks for the player's line-up.
struct CorpsWarSettingInfoReq {
    MESSAGE(12718)
};

struct CorpsWarSettingInfoRsp {
    std::vector<WeaponUnit> unitList;
    std::vector<GeneralUnit> generalList;
    Int32 shipIndex = 0;
    MESSAGE(12719, unitList, generalList, shipIndex)
};

/// Asks for a page of 10 players by merit.
struct CorpsWarMemberRankReq {
    UInt32 page = 0;  // from 1
    MESSAGE(12720, page)
};

struct CorpsWarMemberRankRsp {
    std::vector<CorpsWarMemberRank> rankList;
    UInt32 page = 0;
    MESSAGE(12721, rankList, page)
};

/// The war window has opened. No reply.
struct CorpsWarEnterReq {
    MESSAGE(12722)
};

/// The war window has closed. No reply.
struct CorpsWarLeaveReq {
    MESSAGE(12723)
};

/// Asks for the ranking of the legions. CorpsRankNotify answers.
struct CorpsWarRankReq {
    MESSAGE(12724)
};

/// Withdraws the sign-up.
struct CorpsWarSignUpCancelReq {
    MESSAGE(12725)
};

struct CorpsWarSignUpCancelRsp {
    MESSAGE(12726)
};

/// The sign-up has a new state.
struct CorpsWarStateNotify {
    Int16 state = 0;  // as in CorpsWarSignUpInfoRsp
    MESSAGE(12727, state)
};

}  // namespace ovri
