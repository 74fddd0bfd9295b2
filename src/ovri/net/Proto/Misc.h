#pragma once

// Small features: refugees, reminders, reward marks, the quiz against bots, the offline report.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {

/// The enemy behind one figure of the offline report.
struct OfflineEnemy {
    Int16 valType = 0;  // attacks 1 on the base, 2 at mines, 3 at pirates; 4 units lost, 5 merit, 6 resources lost
    String name;        // the other player's name
    String corpsName;   // that player's legion name
    Int64 roleId = 0;   // that player's role id, not read
    Int32 headId = 0;   // that player's avatar id
    Int64 value = 0;    // that player's figure for the statistic
    FIELDS(valType, name, corpsName, roleId, headId, value)
};

/// Asks for the refugees who walk through the home base.
struct RefugeeListReq {
    MESSAGE(12026)
};

struct RefugeeListRsp {
    std::vector<UInt32> refugeeList;
    MESSAGE(12027, refugeeList)
};

/// Takes the gift of a refugee.
struct RefugeeRewardReq {
    UInt32 id = 0;
    MESSAGE(12028, id)
};

struct RefugeeRewardRsp {
    UInt16 result = 0;  // not read
    UInt32 id = 0;
    MESSAGE(12029, result, id)
};

/// Asks which rewards wait to be claimed.
struct RewardReminderInfoReq {
    MESSAGE(12040)
};

struct RewardReminderInfoRsp {
    std::vector<KeyInt32> rewardInfoList;  // reward id and state; 2001 is the reward of the military rank
    MESSAGE(12041, rewardInfoList)
};

/// Claims a waiting reward.
struct RewardReminderDrawReq {
    Int32 id = 0;
    MESSAGE(12042, id)
};

struct RewardReminderDrawRsp {
    Int32 id = 0;
    MESSAGE(12043, id)
};

/// Refugees have appeared.
struct RefugeeBornNotify {
    std::vector<UInt32> idList;
    MESSAGE(12064, idList)
};

/// The outcome of the quiz against bots. No reply.
struct AntiCheatReq {
    Int16 isVerify = 0;  // 1 answered correctly
    MESSAGE(12066, isVerify)
};

/// The VIP trial has ended.
struct VipTasteExpireNotify {
    MESSAGE(12067)
};

/// Asks which screens carry a reward mark. ModuleRewardsAddNotify answers.
struct ModuleRewardsReq {
    MESSAGE(12074)
};

/// Screens gain a reward mark.
struct ModuleRewardsAddNotify {
    std::vector<UInt32> idList;  // screen ids
    MESSAGE(12075, idList)
};

/// Screens lose their reward mark.
struct ModuleRewardsDelNotify {
    std::vector<UInt32> idList;  // screen ids
    MESSAGE(12076, idList)
};

/// Asks what has happened while the player was offline.
struct OfflineStatDataReq {
    MESSAGE(12077)
};

struct OfflineStatDataRsp {
    Int64 baoShi = 0;  // gained: gems, iron, copper, oil, silicon
    Int64 tie = 0;
    Int64 tong = 0;
    Int64 you = 0;
    Int64 gui = 0;
    UInt16 fullMinedNum = 0;
    Int32 baseBeAtkTimes = 0;    // attacks on the base
    Int32 mineBeAtkTimes = 0;    // attacks at mines
    Int32 pirateBeAtkTimes = 0;  // attacks at pirates
    Int64 weaponLostAmount = 0;
    Int64 resourceLostAmount = 0;
    Int64 junGongAdd = 0;  // merit gained
    std::vector<OfflineEnemy> enemys;
    MESSAGE(12078, baoShi, tie, tong, you, gui, fullMinedNum, baseBeAtkTimes, mineBeAtkTimes, pirateBeAtkTimes,
            weaponLostAmount, resourceLostAmount, junGongAdd, enemys)
};

}  // namespace ovri
