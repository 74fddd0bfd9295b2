#pragma once

// Generals and their draw.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {

/// A recruited general.
struct GeneralInfo {
    UInt32 id = 0;  // general id, a row of JunguanCfg
    UInt16 lv = 0;
    UInt16 qual = 0;               // quality
    UInt32 status = 0;             // 0 idle; a military general: 1 or 2 away; a civil one: his building
    std::vector<KeyUInt16> skill;  // slot (1 to 3, 4 the strategy skill) and level
    FIELDS(id, lv, qual, status, skill)
};

/// Asks for the recruited generals.
struct GeneralInfoReq {
    MESSAGE(12500)
};

struct GeneralInfoRsp {
    std::vector<GeneralInfo> infoList;
    MESSAGE(12501, infoList)
};

/// Recruits a general, at level 1 and quality 1.
struct GeneralRecruitReq {
    UInt32 id = 0;  // row of JunguanCfg
    MESSAGE(12502, id)
};

struct GeneralRecruitRsp {
    UInt32 id = 0;
    MESSAGE(12503, id)
};

/// Raises a general's level.
struct GeneralUpgradeReq {
    UInt32 id = 0;
    MESSAGE(12504, id)
};

struct GeneralUpgradeRsp {
    UInt32 id = 0;
    UInt16 lv = 0;
    MESSAGE(12505, id, lv)
};

/// Raises a general's quality.
struct GeneralUpQualReq {
    UInt32 id = 0;
    MESSAGE(12506, id)
};

struct GeneralUpQualRsp {
    UInt32 id = 0;
    UInt16 qual = 0;
    MESSAGE(12507, id, qual)
};

/// Activates or raises a general's skill.
struct GeneralUpSkillReq {
    UInt32 id = 0;
    UInt32 skillId = 0;  // the slot, 1 to 4, in spite of the name
    MESSAGE(12508, id, skillId)
};

struct GeneralUpSkillRsp {
    UInt32 id = 0;
    UInt32 skillId = 0;
    UInt16 skillLv = 0;
    MESSAGE(12509, id, skillId, skillLv)
};

/// Appoints a civil general to a building, or recalls him.
struct GeneralAppointReq {
    UInt32 id = 0;
    UInt32 buildId = 0;
    Int16 apType = 0;  // 0 appoint, 1 recall
    MESSAGE(12510, id, buildId, apType)
};

struct GeneralAppointRsp {
    UInt32 id = 0;
    UInt32 buildId = 0;
    Int16 apType = 0;
    MESSAGE(12511, id, buildId, apType)
};

/// A general has a new status.
struct GeneralStatusNotify {
    UInt32 status = 0;  // as in GeneralInfo
    UInt32 id = 0;
    MESSAGE(12513, status, id)
};

/// Asks for the state of the draw.
struct GeneralDrawPrizesReq {
    MESSAGE(12514)
};

struct GeneralDrawPrizesRsp {
    std::vector<Int32> prizeIdList;  // rows of JunguanCJCfg; 0 an empty cell
    Int16 resetTimes = 0;            // resets of the pool so far
    Int32 baoshiDrawTimes = 0;       // gem draws made
    Int32 jinbiDrawTimes = 0;        // gold draws made
    Int16 jinbiFreeTimes = 0;        // free gold draws left
    Int16 baoshiCrit = 0;            // the count shown under the gem draw
    Int16 jinbiCrit = 0;             // the count shown under the gold draws
    MESSAGE(12515, prizeIdList, resetTimes, baoshiDrawTimes, jinbiDrawTimes, jinbiFreeTimes, baoshiCrit, jinbiCrit)
};

/// Draws.
struct GeneralDrawReq {
    Int64 drawType = 0;  // 1 once for gems, 2 once for gold, 3 five times for gold
    MESSAGE(12516, drawType)
};

struct GeneralDrawRsp {
    Int64 drawType = 0;
    std::vector<KeyInt32> prizes;  // row of JunguanCJCfg and the amount won
    Int32 baoshiDrawTimes = 0;
    Int32 jinbiDrawTimes = 0;
    Int16 jinbiFreeTimes = 0;
    Int16 baoshiCrit = 0;
    Int16 jinbiCrit = 0;
    MESSAGE(12517, drawType, prizes, baoshiDrawTimes, jinbiDrawTimes, jinbiFreeTimes, baoshiCrit, jinbiCrit)
};

/// Fills the prize pool anew.
struct GeneralDrawResetReq {
    MESSAGE(12518)
};

struct GeneralDrawResetRsp {
    std::vector<Int32> prizeIdList;
    Int16 resetTimes = 0;
    MESSAGE(12519, prizeIdList, resetTimes)
};

}  // namespace ovri
