#pragma once

// The commander: command level, skills, buffs, chips and auras.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {

/// An unsigned number under an unsigned key.
struct KeyUInt32 {
    UInt32 key = 0;
    UInt32 value = 0;
    FIELDS(key, value)
};

/// A buff on the player.
struct BuffInfo {
    UInt32 id = 0;         // buff id
    UInt16 type = 0;       // not read
    UInt32 time = 0;       // server time at which the buff ends (0 for a buff that counts uses instead)
    UInt16 count = 0;      // uses left
    UInt32 totalTime = 0;  // total seconds of the buff
    FIELDS(id, type, time, count, totalTime)
};

/// A chip skill of the commander.
struct ChipSkill {
    UInt32 id = 0;  // chip skill id, a row of XinPianSkillCfg
    UInt16 lv = 0;
    Int16 p1 = 0;  // 1 when that piece is activated
    Int16 p2 = 0;
    Int16 p3 = 0;
    Int16 p4 = 0;
    FIELDS(id, lv, p1, p2, p3, p4)
};

/// Raises the command level.
struct CaptainUpgradeReq {
    Int16 type = 0;  // 1 pay with the command item, 0 with gold
    MESSAGE(11200, type)
};

struct CaptainUpgradeRsp {
    Int16 type = 0;
    Int16 result = 0;      // 1 success, 2 refused
    UInt16 tongShuai = 0;  // not read: the role attribute is shown
    MESSAGE(11201, type, result, tongShuai)
};

/// Asks for the commander's active skills.
struct PlayerSkillInfoReq {
    MESSAGE(11600)
};

struct PlayerSkillInfoRsp {
    std::vector<KeyUInt16> dataList;  // skill id and level
    std::vector<KeyUInt32> cdList;    // not read
    MESSAGE(11601, dataList, cdList)
};

/// Upgrades an active skill.
struct PlayerSkillUpgradeReq {
    Int32 id = 0;
    Int16 useType = 0;
    MESSAGE(11602, id, useType)
};

struct PlayerSkillUpgradeRsp {
    Int32 id = 0;
    Int16 useType = 0;
    UInt16 level = 0;
    Int16 result = 0;  // 1 success
    MESSAGE(11603, id, useType, level, result)
};

/// Resets all chip skills and cool-downs, for gold.
struct PlayerSkillResetReq {
    MESSAGE(11604)
};

struct PlayerSkillResetRsp {
    MESSAGE(11605)
};

/// Uses an active skill.
struct PlayerSkillUseReq {
    Int32 id = 0;
    MESSAGE(11606, id)
};

struct PlayerSkillUseRsp {
    Int32 id = 0;
    UInt32 time = 0;  // server time at which it can be used again
    MESSAGE(11607, id, time)
};

/// Asks for the buffs on the player.
struct PlayerBuffInfoReq {
    MESSAGE(11608)
};

struct PlayerBuffInfoRsp {
    std::vector<BuffInfo> buffList;
    MESSAGE(11609, buffList)
};

/// A buff has begun.
struct PlayerBuffAddNotify {
    BuffInfo info;
    MESSAGE(11611, info)
};

/// A buff has ended.
struct PlayerBuffRemoveNotify {
    UInt32 id = 0;
    MESSAGE(11613, id)
};

/// A buff has changed.
struct PlayerBuffChangeNotify {
    BuffInfo info;
    MESSAGE(11615, info)
};

/// Asks for chip skills, auras and cool-downs.
struct ChipSkillInfoReq {
    MESSAGE(11630)
};

struct ChipSkillInfoRsp {
    std::vector<ChipSkill> skillInfoList;
    std::vector<UInt32> auraIdList;  // the activated auras
    std::vector<KeyUInt32> cdList;   // skill id and the server time at which it is ready again
    MESSAGE(11631, skillInfoList, auraIdList, cdList)
};

/// Activates one piece of a chip.
struct ChipSkillActivateReq {
    UInt32 id = 0;
    Int16 pos = 0;  // the piece, 1 to 4
    MESSAGE(11632, id, pos)
};

struct ChipSkillActivateRsp {
    UInt32 id = 0;
    Int16 pos = 0;
    MESSAGE(11633, id, pos)
};

/// Activates an aura.
struct ChipAuraActivateReq {
    UInt32 id = 0;
    MESSAGE(11634, id)
};

struct ChipAuraActivateRsp {
    UInt32 id = 0;
    MESSAGE(11635, id)
};

/// Upgrades a chip skill.
struct ChipSkillUpgradeReq {
    UInt32 id = 0;
    Int16 useType = 0;  // 0 pay with skill books, 1 buy the missing ones with gold
    MESSAGE(11636, id, useType)
};

struct ChipSkillUpgradeRsp {
    UInt32 id = 0;
    UInt16 lv = 0;
    MESSAGE(11637, id, lv)
};

}  // namespace ovri
