#pragma once

// Between servers, and from the back office. The client only decodes these.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/CommonRecords.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// Keeps a connection between servers alive.
struct HeartbeatReq {
    MESSAGE(65000)
};

/// A server says what it is.
struct ServerTypeInnerSync {
    UInt16 srvType = 0;  // type of the sending server
    MESSAGE(65001, srvType)
};

/// Relays an announcement.
struct AnnounceInnerSync {
    ChatContentInfo chatContentInfo;  // the announcement's text and send time
    Int64 arg1 = 0;                   // first numeric argument
    Int64 arg2 = 0;                   // second numeric argument
    MESSAGE(65002, chatContentInfo, arg1, arg2)
};

/// A command of an administrator.
struct AdminReq {
    String content;  // an administration command as text
    MESSAGE(65003, content)
};

struct AdminRsp {
    String content;  // the text of the answer
    MESSAGE(65004, content)
};

/// Relays a horn message.
struct AnnounceHornSync {
    ChatContentInfo contentInfo;  // a horn (loudspeaker) chat message: text and send time
    ChatPlayerInfo senderInfo;
    MESSAGE(65005, contentInfo, senderInfo)
};

/// Orders a push notification.
struct PushReq {
    String pushChannelId;  // the device's push channel id
    String title;          // title of the push notification
    String desc;           // its text
    Int16 deviceType = 0;  // kind of device
    MESSAGE(65006, pushChannelId, title, desc, deviceType)
};

/// The game server has finished starting.
struct GameEndStartNotify {
    MESSAGE(65007)
};

/// A payment has been completed.
struct ChargeReq {
    Int64 playerId = 0;      // role id of the payer
    Int16 first = 0;         // first-charge marker
    String orderNum;         // pay order number
    Int64 money = 0;         // amount paid
    Int32 gold = 0;          // gold credited
    Int32 completeTime = 0;  // time the payment completed, in seconds
    MESSAGE(65100, playerId, first, orderNum, money, gold, completeTime)
};

/// The back office has changed the activities.
struct PhpActivityNotify {
    MESSAGE(65110)
};

/// The back office closes activities.
struct PhpCloseActNotify {
    std::vector<UInt32> idList;  // ids of the activities to close
    MESSAGE(65111, idList)
};

/// The back office mails players.
struct SendPHPMailReq {
    String title;                    // mail title
    String content;                  // mail text
    std::vector<Int64> recvList;     // role ids of the receivers
    std::vector<KeyInt32> itemList;  // attached items as key and value pairs
    Int16 factor = 0;
    Int16 lvMax = 0;                  // highest receiver level
    Int16 lvMin = 0;                  // lowest receiver level
    std::vector<String> channelList;  // receivers' channels
    MESSAGE(65112, title, content, recvList, itemList, factor, lvMax, lvMin, channelList)
};

/// The back office disconnects players.
struct KickOutPlayerReq {
    std::vector<Int64> roleIdList;  // role ids to disconnect
    MESSAGE(65113, roleIdList)
};

/// The back office makes an announcement.
struct SendAnnoucementReq {
    String content;  // announcement text
    MESSAGE(65114, content)
};

/// The back office bans roles or addresses.
struct BanPlayer {
    Int16 opType = 0;               // kind of operation
    std::vector<Int64> roleIdList;  // role ids concerned
    std::vector<String> ipList;     // addresses concerned, as text
    Int32 expiration = 0;           // end time of the ban, in seconds
    String reason;                  // reason text
    MESSAGE(65115, opType, roleIdList, ipList, expiration, reason)
};

}  // namespace ovri
