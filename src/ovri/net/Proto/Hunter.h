#pragma once

// The training camp, a game that the client plays by itself and reports.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {

/// Asks for the state of the training camp.
struct HunterInfoReq {
    MESSAGE(12600)
};

struct HunterInfoRsp {
    UInt16 lv = 0;
    Int64 exp = 0;                     // spent on skills and talents
    UInt16 few = 0;                    // the stage, 1 to 80
    UInt16 wave = 0;                   // within the stage
    std::vector<KeyUInt16> skillList;  // skill and level
    std::vector<UInt16> talentList;
    std::vector<ItemInfo> itemList;
    MESSAGE(12601, lv, exp, few, wave, skillList, talentList, itemList)
};

/// A wave has ended.
struct HunterWaveEndReq {
    UInt16 few = 0;
    UInt16 wave = 0;
    Int16 result = 0;  // 1 all monsters are dead, 0 the commander is
    MESSAGE(12602, few, wave, result)
};

struct HunterWaveEndRsp {
    UInt16 few = 0;  // the stage to play now
    UInt16 wave = 0;
    UInt16 lv = 0;
    UInt32 addExp = 0;
    MESSAGE(12603, few, wave, lv, addExp)
};

/// Reports the adjutant's shots since the last report.
struct HunterAsstAttackReq {
    UInt16 attTime = 0;
    MESSAGE(12604, attTime)
};

struct HunterAsstAttackRsp {
    MESSAGE(12605)
};

/// Moves on to the next stage.
struct HunterChallengeReq {
    MESSAGE(12606)
};

struct HunterChallengeRsp {
    UInt16 few = 0;
    UInt16 wave = 0;
    MESSAGE(12607, few, wave)
};

/// Raises a skill by one level.
struct HunterSkillUpReq {
    UInt32 id = 0;
    MESSAGE(12608, id)
};

struct HunterSkillUpRsp {
    UInt32 id = 0;
    UInt16 lv = 0;
    Int64 subExp = 0;  // experience spent
    MESSAGE(12609, id, lv, subExp)
};

/// Learns a talent.
struct HunterTalentActReq {
    UInt32 id = 0;
    MESSAGE(12610, id)
};

struct HunterTalentActRsp {
    UInt32 id = 0;
    Int64 subExp = 0;  // experience spent
    MESSAGE(12611, id, subExp)
};

/// A monster has been killed.
struct HunterKillMonsterReq {
    UInt32 monsterId = 0;
    MESSAGE(12612, monsterId)
};

struct HunterKillMonsterRsp {
    UInt32 monsterId = 0;
    UInt32 addExp = 0;
    std::vector<ItemInfo> itemList;  // what it dropped
    MESSAGE(12613, monsterId, addExp, itemList)
};

/// Collects the stored items.
struct HunterPanelReq {
    MESSAGE(12614)
};

struct HunterPanelRsp {
    MESSAGE(12615)
};

/// Asks how many items the camp has stored.
struct HunterItemReq {
    MESSAGE(12616)
};

struct HunterItemRsp {
    Int32 count = 0;
    MESSAGE(12617, count)
};

}  // namespace ovri
