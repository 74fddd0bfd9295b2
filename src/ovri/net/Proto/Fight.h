#pragma once

// Fights and their replays.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/ArmyRecords.h"

namespace ovri {

/// One hit.
struct BeAtk {
    UInt16 beAtkLoc = 0;  // slot of the unit hit
    UInt16 atkType = 0;   // 1 miss, 2 ordinary hit, 3 critical hit
    Int64 hpChanged = 0;  // hit points taken off
    UInt16 isDead = 0;    // 1 when the stack is destroyed by this hit
    UInt32 amount = 0;    // units left in the stack after the hit
    FIELDS(beAtkLoc, atkType, hpChanged, isDead, amount)
};

/// The older form of a round.
struct FightRound {
    UInt16 round = 0;               // round number
    UInt16 atkLoc = 0;              // slot of the attacker
    std::vector<BeAtk> beAtkArray;  // the hits of the round
    FIELDS(round, atkLoc, beAtkArray)
};

/// A buff in a round. Not read.
struct SkillBuffData {
    Int32 id = 0;  // buff id
    UInt16 effectIdx = 0;
    UInt16 effectType = 0;
    FIELDS(id, effectIdx, effectType)
};

/// One attack of a fight, with all its hits.
struct FightRoundV2 {
    UInt16 round = 0;               // round number
    UInt32 atkerValue = 0;          // the attacker's slot when `atkerType` is 0, else the carrier skill id
    std::vector<BeAtk> beAtkArray;  // the hits of the round
    UInt16 atkerType = 0;           // 0 a unit, 1 a carrier skill of slots 1 to 6, 2 one of slots 7 to 12
    std::vector<SkillBuffData> buffs;
    FIELDS(round, atkerValue, beAtkArray, atkerType, buffs)
};

/// The commander before a fight.
struct LvExpPair {
    UInt32 level = 0;    // commander level before the fight (0 when none is sent)
    UInt64 exp = 0;      // experience within that level before the fight
    Int64 totalExp = 0;  // total experience, not read
    FIELDS(level, exp, totalExp)
};

/// What a fight has earned.
struct FightReward {
    UInt16 star = 0;                   // stars earned, 0 to 3
    std::vector<ItemReward> itemList;  // reward items
    LvExpPair oldLvExp;                // the commander's level and experience before the fight
    Int64 addExp = 0;                  // experience gained
    FIELDS(star, itemList, oldLvExp, addExp)
};

/// One side of a fight.
struct FightPlayerInfo {
    UInt16 level = 0;                   // player level
    String name;                        // player name
    std::vector<GeneralUnit> generals;  // the side's generals with slot, id and quality
    UInt32 commanderScore = 0;          // commander score shown at the top of the fight
    Int64 xianshou = 0;                 // initiative value
    Int32 avatarId = 0;
    std::vector<Int32> skills;  // the carrier skill ids of the side
    FIELDS(level, name, generals, commanderScore, xianshou, avatarId, skills)
};

/// Starts a fight of the campaign. FightResV2 answers it, or FightSweepRsp in a sweep.
struct FightReq {
    UInt16 type = 0;                   // 1 a stage, 2 one fight of a sweep, 4 a stage of a legion chapter
    Int64 id = 0;                      // the stage's battle id
    std::vector<FightUnit> fightUnit;  // one for each filled slot; `hp` carries the number of units, `amount` stays 0
    std::vector<GeneralUnit> generalUnitList;  // one for each slot that holds a general
    Int16 shipIndex = 0;                       // the carrier slot that goes with the army, 0 for none
    MESSAGE(10200, type, id, fightUnit, generalUnitList, shipIndex)
};

/// A fight result with the older form of rounds. The client does not listen.
struct FightRes {
    Int64 id = 0;
    UInt16 type = 0;
    Int16 result = 0;
    Int64 atkId = 0;
    Int64 beAtkId = 0;
    FightPlayerInfo atkerInfo;
    FightPlayerInfo beatkerInfo;
    std::vector<FightUnit> fightUnit;
    std::vector<FightRound> fightRound;
    FightReward fightReward;
    std::vector<FightLoseUnit> atkerLoseUnit;
    std::vector<FightLoseUnit> beatkerLoseUnit;
    std::vector<UInt16> powerUpgradeList;
    MESSAGE(10201, id, type, result, atkId, beAtkId, atkerInfo, beatkerInfo, fightUnit, fightRound, fightReward,
            atkerLoseUnit, beatkerLoseUnit, powerUpgradeList)
};

/// The result of a stage fight or an arena challenge, which the client replays.
struct FightResV2 {
    Int64 id = 0;       // not read
    UInt16 type = 0;    // not read
    Int16 result = 0;   // 1 the attacker won
    Int64 atkId = 0;    // role id of the attacker
    Int64 beAtkId = 0;
    FightPlayerInfo atkerInfo;
    FightPlayerInfo beatkerInfo;
    std::vector<FightUnit> fightUnit;      // slots 1 to 6 are the attacker's, 7 to 12 the defender's
    std::vector<FightRoundV2> fightRound;  // in the order of the replay
    FightReward fightReward;               // the attacker's
    std::vector<FightLoseUnit> atkerLoseUnit;
    std::vector<FightLoseUnit> beatkerLoseUnit;
    std::vector<UInt16> powerUpgradeList;  // ways to raise power, offered after a defeat
    MESSAGE(10202, id, type, result, atkId, beAtkId, atkerInfo, beatkerInfo, fightUnit, fightRound, fightReward,
            atkerLoseUnit, beatkerLoseUnit, powerUpgradeList)
};

/// The result of one fight of a sweep; there is nothing to replay.
struct FightSweepRsp {
    Int16 result = 0;  // 1 won, 2 lost
    Int64 atkId = 0;
    Int64 beAtkId = 0;
    std::vector<FightUnit> fightUnit;
    FightReward fightReward;
    std::vector<FightLoseUnit> atkerLoseUnit;
    std::vector<FightLoseUnit> beatkerLoseUnit;
    MESSAGE(10203, result, atkId, beAtkId, fightUnit, fightReward, atkerLoseUnit, beatkerLoseUnit)
};

/// Asks for the replay of a stored fight.
struct FightReportReq {
    Int64 id = 0;  // the battle id of a stored fight
    MESSAGE(10204, id)
};

struct FightReportRsp {
    Int16 result = 0;  // 1 the attacker won
    Int64 atkId = 0;
    Int64 beAtkId = 0;
    FightPlayerInfo atkerInfo;
    FightPlayerInfo beatkerInfo;
    std::vector<FightUnit> fightUnit;
    std::vector<FightRoundV2> fightRound;
    FightReward fightReward;
    std::vector<FightLoseUnit> atkerLoseUnit;
    std::vector<FightLoseUnit> beatkerLoseUnit;
    MESSAGE(10205, result, atkId, beAtkId, atkerInfo, beatkerInfo, fightUnit, fightRound, fightReward, atkerLoseUnit,
            beatkerLoseUnit)
};

}  // namespace ovri
