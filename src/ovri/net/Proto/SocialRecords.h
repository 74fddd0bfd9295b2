#pragma once

// Records of other players that several families carry.

#include "engine/fields.h"

namespace ovri {

/// A base on the world map.
struct MapViewData {
    String playerName;          // owner's name
    UInt32 pos = 0;             // tile position, the key of the base
    UInt16 lv = 0;              // owner's level
    UInt16 fanRong = 0;         // prosperity
    UInt16 head = 0;            // avatar id
    UInt16 fanRongMax = 0;      // prosperity limit
    UInt16 status = 0;          // 1 while the base is protected
    Int64 playerId = 0;         // owner's role id (for a pirate base the pirate id)
    UInt16 type = 0;            // in a notification 1 the base left the tile, 4 a player's base, 10 a pirate base
    Int64 power = 0;            // combat power
    UInt16 junXian = 0;         // military rank
    String junTuan;             // legion name
    String sign;                // signature
    Int64 junTuanId = 0;        // legion id (0 none)
    UInt16 vip = 0;             // VIP level
    UInt16 fanRongLv = 0;       // prosperity level
    UInt32 corpsLogo = 0;       // legion emblem id
    UInt32 corpsLogoFrame = 0;  // legion emblem frame id
    UInt32 corpsHonorRank = 0;  // legion honour rank
    UInt32 maoZi = 0;           // cap ornament id
    UInt32 yanJing = 0;         // glasses ornament id
    UInt32 touBianKuang = 0;    // avatar frame id
    FIELDS(playerName, pos, lv, fanRong, head, fanRongMax, status, playerId, type, power, junXian, junTuan, sign,
           junTuanId, vip, fanRongLv, corpsLogo, corpsLogoFrame, corpsHonorRank, maoZi, yanJing, touBianKuang)
};

/// A row of a ranking.
struct RankData {
    Int64 id = 0;  // id of the ranked player or legion
    String name;
    Int64 level = 0;   // its level (a legion's level in legion rankings)
    Int64 value = 0;   // the ranking value, may be negative
    UInt32 rank = 0;   // place, from 1
    Int64 value1 = 0;  // a second value: members, damage or score
    FIELDS(id, name, level, value, rank, value1)
};

/// A friend, a blessing, a bookmark or a player nearby.
struct FriendsInfo {
    Int64 id = 0;  // role id
    String name;
    UInt16 level = 0;
    UInt16 wishStatus = 0;     // 1 blessed, or taken; of a bookmark three decimal digits: enemy, resource, friend
    UInt32 pos = 0;            // tile of the base or of the favourite
    UInt32 head = 0;           // avatar id
    UInt32 time = 0;           // a time by which the friend lists are sorted, earliest first
    UInt16 type = 0;           // 4 a player's base, otherwise another map object
    Int64 groupId = 0;         // legion id
    String groupName;          // legion name
    UInt16 groupPosition = 0;  // legion post
    UInt16 vipLevel = 0;
    Int64 power = 0;
    UInt32 guaJian = 0;       // pendant id
    UInt32 maoZi = 0;         // cap id
    UInt32 yanJing = 0;       // glasses id
    UInt32 touBianKuang = 0;  // avatar frame id
    FIELDS(id, name, level, wishStatus, pos, head, time, type, groupId, groupName, groupPosition, vipLevel, power,
           guaJian, maoZi, yanJing, touBianKuang)
};

/// The legion of a chat sender.
struct ChatGroupInfo {
    UInt64 groupId = 0;        // sender's legion id (0 none)
    String groupName;          // legion name
    UInt16 groupPosition = 0;  // sender's legion post
    FIELDS(groupId, groupName, groupPosition)
};

/// The sender of a chat message.
struct ChatPlayerInfo {
    Int64 playerId = 0;  // sender's role id
    UInt32 level = 0;
    UInt32 vipLevel = 0;
    String name;
    ChatGroupInfo groupInfo;  // sender's legion
    UInt16 junxian = 0;       // military rank
    Int32 headerId = 0;       // avatar id
    Int32 guajianId = 0;      // pendant id
    Int32 maoziId = 0;        // cap id
    Int32 yanjingId = 0;      // glasses id
    Int32 biankuangId = 0;    // avatar frame id
    FIELDS(playerId, level, vipLevel, name, groupInfo, junxian, headerId, guajianId, maoziId, yanjingId, biankuangId)
};

/// A chat text.
struct ChatContentInfo {
    String msg;           // with chat tags
    UInt32 sendTime = 0;  // send time in whole seconds of the sender's clock
    FIELDS(msg, sendTime)
};

/// A member of the own legion.
struct CorpsMember {
    Int64 roleId = 0;
    String name;
    Int16 corpsPost = 0;  // 1 chief, 2 deputy, 3 member
    UInt16 rank = 0;      // shown as a number in the member's details
    Int16 lv = 0;
    Int64 power = 0;
    Int32 gongXian = 0;  // contribution, may be negative
    UInt16 online = 0;   // 1 online, 0 offline
    UInt32 head = 0;     // avatar id
    UInt16 vip = 0;
    Int32 personalGX = 0;   // personal contribution
    Int32 offlineTime = 0;  // seconds since the member went offline
    FIELDS(roleId, name, corpsPost, rank, lv, power, gongXian, online, head, vip, personalGX, offlineTime)
};

/// The outline of a role.
struct RoleInfo {
    Int64 roleId = 0;  // 0 nobody
    String name;       // role name
    Int64 lv = 0;      // role level
    Int64 power = 0;
    Int64 head = 0;  // avatar id
    FIELDS(roleId, name, lv, power, head)
};

}  // namespace ovri
