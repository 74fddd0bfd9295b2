#pragma once

// From a game server to its log service. The client only decodes these.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {

/// A movement of items or money.
struct DbItemStream {
    Int64 roleId = 0;
    UInt32 id = 0;
    UInt32 type = 0;
    Int64 num = 0;
    Int64 remainNum = 0;
    UInt32 time = 0;
    UInt32 buyItemId = 0;
    UInt32 buyCount = 0;
    FIELDS(roleId, id, type, num, remainNum, time, buyItemId, buyCount)
};

/// Tests the way to the log service.
struct LogTestFlow {
    MESSAGE(65400)
};

/// Logs a payment.
struct SaveChargeStreamReq {
    Int64 roleId = 0;         // role id of the payer
    Int16 first = 0;          // first-charge marker
    String orderNum;          // pay order number
    Int64 money = 0;          // amount paid
    Int64 gold = 0;           // gold credited
    String ip;                // payer's address, as text
    UInt16 level = 0;         // payer's level
    Int32 payType = 0;        // kind of payment
    UInt32 completeTime = 0;  // time the payment completed, in seconds
    UInt32 time = 0;          // time of the record, in seconds
    MESSAGE(65419, roleId, first, orderNum, money, gold, ip, level, payType, completeTime, time)
};

/// Logs a stage fight.
struct ChapterStream {
    Int64 roleId = 0;
    Int32 chapterId = 0;
    Int32 btlId = 0;  // id of the battle within the chapter
    Int32 time = 0;   // time, in seconds
    MESSAGE(65500, roleId, chapterId, btlId, time)
};

/// Logs a step in an activity.
struct ActivityStream {
    Int64 roleId = 0;
    Int32 id = 0;      // activity id
    Int16 status = 0;  // the activity's state for the role
    UInt32 time = 0;   // time, in seconds
    MESSAGE(65501, roleId, id, status, time)
};

/// Logs experience gained.
struct ExpStream {
    Int64 roleId = 0;
    Int16 type = 0;  // kind of experience
    Int32 level = 0;
    Int64 curExp = 0;  // current experience
    Int32 getExp = 0;  // experience gained
    String ext1;       // first extra text
    String ext2;       // second extra text
    Int32 time = 0;    // time, in seconds
    Int64 extraId = 0;
    MESSAGE(65502, roleId, type, level, curExp, getExp, ext1, ext2, time, extraId)
};

/// Logs a step in a task.
struct TaskStream {
    Int64 roleId = 0;
    Int32 taskId = 0;
    Int16 status = 0;  // the task's state
    Int32 time = 0;    // time, in seconds
    MESSAGE(65503, roleId, taskId, status, time)
};

/// Logs a session.
struct LogInOutStream {
    Int64 roleId = 0;
    UInt16 level = 0;       // role level
    String ip;              // address, as text
    Int32 loginTime = 0;    // login time, in seconds
    Int32 logoutTime = 0;   // logout time, in seconds
    DeviceInfo deviceInfo;  // the device record
    MESSAGE(65504, roleId, level, ip, loginTime, logoutTime, deviceInfo)
};

/// Logs a step of a registration.
struct RegisterStream {
    String accountName;
    String ip;              // address, as text
    Int32 time = 0;         // time, in seconds
    Int16 step = 0;         // step of the registration reached
    DeviceInfo deviceInfo;  // the device record
    MESSAGE(65505, accountName, ip, time, step, deviceInfo)
};

/// Logs a battle.
struct BattleStream {
    Int64 roleId = 0;
    Int16 battleType = 0;  // kind of battle
    Int64 opId = 0;
    Int32 time = 0;  // time, in seconds
    MESSAGE(65506, roleId, battleType, opId, time)
};

/// Logs movements of items.
struct ItemStreamReq {
    std::vector<DbItemStream> infoList;  // item movements
    MESSAGE(65507, infoList)
};

/// Logs movements of money.
struct MoneyStreamReq {
    std::vector<DbItemStream> infoList;  // money movements, in the same record as items
    MESSAGE(65508, infoList)
};

/// Logs a new level.
struct LevelStreamReq {
    Int64 roleId = 0;
    UInt16 lv = 0;
    UInt16 upLv = 0;
    UInt32 time = 0;  // time, in seconds
    MESSAGE(65509, roleId, lv, upLv, time)
};

/// Logs a trace.
struct TraceLogReq {
    UInt32 platformId = 0;
    UInt32 channelId = 0;
    UInt32 serverId = 0;
    Int64 roleId = 0;
    String traceMsg;  // the trace text
    MESSAGE(65530, platformId, channelId, serverId, roleId, traceMsg)
};

}  // namespace ovri
