#pragma once

// The world boss.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/ArmyRecords.h"
#include "ovri/net/Proto/CommonRecords.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// A march to the world boss.
struct WorldBossTroop {
    Int64 playerId = 0;     // role id of the marching player
    UInt32 startPos = 0;    // start position
    UInt32 targetPos = 0;   // target position
    UInt16 totalTime = 0;   // whole march time in seconds; 0 in a WorldBossTroopNotify ends that player's march
    UInt16 remainTime = 0;  // seconds left when the record was sent
    Int64 junTuanId = 0;    // the player's legion id, not read
    FIELDS(playerId, startPos, targetPos, totalTime, remainTime, junTuanId)
};

/// A hit on the world boss.
struct WorldBossHurt {
    Int64 id = 0;    // role id of the player who dealt the damage
    Int64 hp = 0;    // the boss's hit points after the damage
    Int64 hurt = 0;  // the damage
    FIELDS(id, hp, hurt)
};

/// Asks for the player's standing.
struct WorldBossInfoReq {
    MESSAGE(12900)
};

struct WorldBossInfoRsp {
    std::vector<RankData> topList;  // the first three; `value1` is the damage
    UInt16 myRank = 0;
    Int64 myHurt = 0;
    Int16 autoFight = 0;  // 0 off
    UInt16 time = 0;      // seconds until the next attack
    Int64 btId = 0;       // the player's last battle
    MESSAGE(12901, topList, myRank, myHurt, autoFight, time, btId)
};

/// Switches automatic attack.
struct WorldBossAutoFightReq {
    Int16 state = 0;  // 1 on, 0 off
    MESSAGE(12902, state)
};

struct WorldBossAutoFightRsp {
    Int16 state = 0;
    MESSAGE(12903, state)
};

/// Ends the wait or the march, for gold.
struct WorldBossAccReq {
    MESSAGE(12904)
};

struct WorldBossAccRsp {
    MESSAGE(12905)
};

/// Attacks with the saved formation. WorldBossFightNotify answers.
struct WorldBossFightReq {
    MESSAGE(12906)
};

/// The player has attacked.
struct WorldBossFightNotify {
    UInt16 time = 0;  // seconds until the next attack
    Int64 btId = 0;   // the new battle
    MESSAGE(12907, time, btId)
};

/// Asks for the boss technologies.
struct WorldBossTechInfoReq {
    MESSAGE(12908)
};

struct WorldBossTechInfoRsp {
    std::vector<KeyInt32> techList;  // technology and level
    MESSAGE(12909, techList)
};

/// Tries to raise a technology.
struct WorldBossTechLvReq {
    Int32 id = 0;
    MESSAGE(12910, id)
};

struct WorldBossTechLvRsp {
    Int32 id = 0;
    Int32 lv = 0;
    Int16 result = 0;  // 1 success
    MESSAGE(12911, id, lv, result)
};

/// Asks for the damage ranking.
struct WorldBossRankReq {
    MESSAGE(12912)
};

struct WorldBossRankRsp {
    std::vector<RankData> rankList;
    RankData selfInfo;  // not read
    MESSAGE(12913, rankList, selfInfo)
};

/// Asks for the boss formation.
struct WorldBossFormationReq {
    MESSAGE(12914)
};

struct WorldBossFormationRsp {
    WeaponFormation formationInfo;
    MESSAGE(12915, formationInfo)
};

/// Saves the boss formation.
struct WorldBossFormationSetReq {
    WeaponFormation formationInfo;
    MESSAGE(12916, formationInfo)
};

struct WorldBossFormationSetRsp {
    WeaponFormation formationInfo;
    MESSAGE(12917, formationInfo)
};

/// Rows of the damage ranking have changed.
struct WorldBossRankNotity {
    std::vector<RankData> rankList;
    MESSAGE(12918, rankList)
};

/// The boss window has closed. No reply.
struct WorldBossCloseModReq {
    MESSAGE(12919)
};

/// Asks for the marches to the boss.
struct WorldBossTroopReq {
    MESSAGE(12920)
};

struct WorldBossTroopRsp {
    std::vector<WorldBossTroop> troopList;
    MESSAGE(12921, troopList)
};

/// Marches to the boss have changed; an empty list ends them all.
struct WorldBossTroopNotify {
    std::vector<WorldBossTroop> troopList;
    MESSAGE(12922, troopList)
};

/// The boss as the world map shows it.
struct WorldBossMapInfoNotify {
    Int64 curHp = 0;
    Int64 maxHp = 0;
    UInt32 remainTime = 0;  // seconds
    Int16 state1 = 0;       // the six parts, the second being the boss itself; 0 no fire
    Int16 state2 = 0;
    Int16 state3 = 0;
    Int16 state4 = 0;
    Int16 state5 = 0;
    Int16 state6 = 0;
    Int16 actState = 0;  // 0 hidden, 1 shown, 2 shown with the sea battle
    MESSAGE(12923, curHp, maxHp, remainTime, state1, state2, state3, state4, state5, state6, actState)
};

/// One part of the boss has a new state.
struct WorldBossMapStateNotify {
    Int16 index = 0;  // 1 to 6
    Int16 state = 0;
    MESSAGE(12924, index, state)
};

/// Hits on the boss, in order.
struct WorldBossHurtNotify {
    std::vector<WorldBossHurt> hurtList;
    MESSAGE(12925, hurtList)
};

}  // namespace ovri
