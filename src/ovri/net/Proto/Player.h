#pragma once

// Login, the role and its attributes, the heartbeat.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/ArmyRecords.h"
#include "ovri/net/Proto/Build.h"
#include "ovri/net/Proto/CommonRecords.h"
#include "ovri/net/Proto/PlayerData.h"

namespace ovri {

/// A role of an account.
struct PlayerSimpleData {
    Int64 roleId = 0;
    String roleName;
    Int16 newCreate = 0;  // 1 when the role was created by this request, else 0
    FIELDS(roleId, roleName, newCreate)
};

/// A 64-bit number under a key.
struct KeyInt64 {
    Int32 key = 0;
    Int64 value = 0;
    FIELDS(key, value)
};

/// The server has refused a request, of whatever family.
struct ErrCodeNotify {
    UInt32 code = 0;  // see gameErrstr()
    MESSAGE(10000, code)
};

/// The server ends this session.
struct KickOutNotify {
    UInt32 reason = 0;  // 1 maintenance, 2 logged in elsewhere, 3 see `desc`, 4 and 5 ended, else lost
    String desc;        // the text shown for reason 3
    MESSAGE(10001, reason, desc)
};

/// Asks for the roles of an account; the first message of a login.
struct FetchRoleListReq {
    String account;  // the account name of the login
    DeviceInfo deviceInfo;
    MESSAGE(10100, account, deviceInfo)
};

struct FetchRoleListRes {
    std::vector<PlayerSimpleData> roleList;  // the account's roles
    MESSAGE(10101, roleList)
};

/// Logs one role in.
struct PlayerLoginReq {
    Int64 roleId = 0;  // the role that logs in
    DeviceInfo deviceInfo;
    MESSAGE(10102, roleId, deviceInfo)
};

/// All that the home base needs at once.
struct PlayerLoginRes {
    Int64 roleId = 0;  // not read
    PlayerData playerData;
    std::vector<BuildData> buildData;    // the buildings of the base
    std::vector<WeaponInfo> weaponData;  // the units owned
    UInt32 viewPos = 0;                  // the tile at which the world map opens
    UInt32 serverTime = 0;               // seconds
    Int32 guideId = 0;                   // the tutorial guide to resume; 0 stands for 1
    UInt32 guideIndex = 0;               // the step reached in that guide
    UInt16 isOut = 0;                    // 1 when the base has left the starting village
    UInt16 isOutSea = 0;                 // not read
    std::vector<Int64> powerTopIds;      // role ids of the three most powerful players
    MESSAGE(10103, roleId, playerData, buildData, weaponData, viewPos, serverTime, guideId, guideIndex, isOut, isOutSea,
            powerTopIds)
};

/// A command for the server from the developer console. No reply.
struct CheatReq {
    String content;  // a console command line, words separated by single blanks
    MESSAGE(10104, content)
};

/// Attributes of the role have changed; the keys are rows of ShuXingBiaoCfg.
struct PlayerAttrNotify {
    UInt32 reason = 0;                   // not read
    std::vector<KeyInt64> attrList;      // attribute id and new number
    std::vector<KeyString> attrStrList;  // attribute id and new text
    MESSAGE(10106, reason, attrList, attrStrList)
};

/// Awards a decoration, for prestige.
struct PlayerDecorateReq {
    Int16 type = 0;  // the row of ShouXunCfg to award
    MESSAGE(10108, type)
};

struct PlayerDecorateRsp {
    Int16 result = 0;  // 1 success
    Int16 type = 0;    // the decoration row
    MESSAGE(10109, result, type)
};

/// Buys energy.
struct PlayerBuyEnergyReq {
    Int16 type = 0;  // always 0 from this client
    MESSAGE(10110, type)
};

struct PlayerBuyEnergyRsp {
    Int16 result = 0;  // 1 success, 0 failure
    MESSAGE(10111, result)
};

/// Tells the server that the client is about to show the home base.
struct PlayerEnterMainReq {
    MESSAGE(10112)
};

struct PlayerEnterMainRsp {
    MESSAGE(10113)
};

/// Units of the player. The client does not listen.
struct PlayerWeaponNotify {
    std::vector<WeaponInfo> weaponInfo;
    MESSAGE(10114, weaponInfo)
};

/// Items gained and lost. The client does not listen.
struct PlayerGainLossNotify {
    std::vector<ItemInfo> gainItemList;
    std::vector<ItemInfo> lossItemList;
    MESSAGE(10116, gainItemList, lossItemList)
};

/// The heartbeat.
struct FetchServerTimeReq {
    MESSAGE(10117)
};

struct FetchServerTimeRsp {
    UInt32 serverTime = 0;  // the server's time in seconds
    MESSAGE(10118, serverTime)
};

/// Asks for the gains that have not been announced yet.
struct PlayerGainTipsReq {
    MESSAGE(10119)
};

struct PlayerGainTipsRsp {
    std::vector<ItemInfo> itemList;  // items just gained, `itemId` and `count`
    MESSAGE(10120, itemList)
};

/// A full hour has been reached.
struct TimeTriggerNotify {
    UInt16 hours = 0;  // the hour of the day just reached, 0 being the daily reset
    MESSAGE(10121, hours)
};

/// Asks for a proposal for the name of a new role.
struct RandomNameReq {
    UInt16 gender = 0;  // 0 man, 1 woman
    MESSAGE(10122, gender)
};

struct RandomNameRsp {
    String name;  // a proposed role name
    MESSAGE(10123, name)
};

/// Names a new role.
struct NamingReq {
    String name;        // the new role's name
    UInt16 gender = 0;  // 0 man, 1 woman
    MESSAGE(10124, name, gender)
};

struct NamingRsp {
    String name;  // the name given
    UInt16 gender = 0;
    MESSAGE(10125, name, gender)
};

/// Tells the server where push notifications reach this device. No reply.
struct PushBindInfoReq {
    String userId;  // the push service's user id
    String channelId;
    MESSAGE(10126, userId, channelId)
};

/// The app goes to the background or comes back. No reply.
struct AppEventReq {
    Int16 status = 0;  // 1 the app went to the background, 0 it came back
    MESSAGE(10127, status)
};

/// Changes the name of the role.
struct RenameReq {
    String newName;      // the new role name
    Int16 cardType = 0;  // 1 pay with a rename card, 2 pay with gold
    MESSAGE(10128, newName, cardType)
};

struct RenameRsp {
    String newName;
    Int16 cardType = 0;
    MESSAGE(10129, newName, cardType)
};

}  // namespace ovri
