#pragma once

// Buildings and prosperity.

#include "ovri/net/Message.h"

namespace ovri {

/// A building of the home base.
struct BuildData {
    UInt16 id = 0;    // building slot id, the key of the building model
    UInt32 type = 0;  // building type (1 is the control centre)
    UInt32 lv = 0;
    UInt32 leftTime = 0;   // seconds left of the running upgrade
    UInt32 totalTime = 0;  // total seconds of the running upgrade
    UInt16 isHelped = 0;   // 1 once legion help was asked for the running upgrade, 0 while it can still be asked
    FIELDS(id, type, lv, leftTime, totalTime, isHelped)
};

/// Starts to build or upgrade a building. The end comes as BuildUpgrateNotify.
struct BuildUpgrateReq {
    UInt16 id = 0;      // the building slot
    Int16 type = 0;     // the building type (on an empty plot, the type of mine chosen: 7 to 11)
    Int16 useGold = 0;  // 1 to make up the missing resources with gold, else 0
    MESSAGE(10400, id, type, useGold)
};

struct BuildUpgrateRes {
    Int16 result = 0;     // 1 the upgrade started
    BuildData buildData;  // the building's record after the start
    MESSAGE(10401, result, buildData)
};

/// Buildings have changed.
struct BuildUpgrateNotify {
    std::vector<BuildData> buildDatas;  // the changed buildings
    UInt16 reason = 0;                  // 1 finished, 2 cancelled, 3 finished for gold, 4 dismantled
    MESSAGE(10403, buildDatas, reason)
};

/// Cancels a running upgrade. The change comes as BuildUpgrateNotify.
struct BuildCancelUpgrateReq {
    UInt16 id = 0;  // the building slot
    MESSAGE(10404, id)
};

struct BuildCancelUpgrateRsp {
    UInt16 id = 0;
    Int16 result = 0;
    MESSAGE(10405, id, result)
};

/// Finishes a running upgrade at once, free or for gold. The change comes as BuildUpgrateNotify.
struct BuildAccUpgrateReq {
    UInt16 id = 0;  // the building slot
    MESSAGE(10406, id)
};

struct BuildAccUpgrateRsp {
    UInt16 id = 0;
    Int16 result = 0;
    MESSAGE(10407, id, result)
};

/// Dismantles a building. The change comes as BuildUpgrateNotify.
struct BuildDismantleReq {
    UInt16 id = 0;  // the building slot
    MESSAGE(10408, id)
};

struct BuildDismantleRsp {
    UInt16 id = 0;
    Int16 type = 0;
    Int16 result = 0;
    MESSAGE(10409, id, type, result)
};

/// Buys one more build queue.
struct BuildAddQueueReq {
    MESSAGE(10410)
};

struct BuildAddQueueRsp {
    Int16 result = 0;  // 1 bought
    MESSAGE(10411, result)
};

/// Asks for the state of automatic building.
struct BuildAutoInfoReq {
    MESSAGE(10412)
};

struct BuildAutoInfoRsp {
    UInt32 remainTime = 0;  // seconds of automatic building left
    Int16 status = 0;       // 0 off, any other value on
    MESSAGE(10413, remainTime, status)
};

/// Switches automatic building on or off.
struct BuildAutoSetReq {
    Int16 status = 0;  // the wanted state, 1 on, 0 off
    MESSAGE(10414, status)
};

struct BuildAutoSetRsp {
    Int16 status = 0;       // the new state, 0 off
    UInt32 remainTime = 0;  // seconds left
    MESSAGE(10415, status, remainTime)
};

/// Buys time for automatic building.
struct BuildAutoBuyReq {
    MESSAGE(10416)
};

struct BuildAutoBuyRsp {
    Int16 status = 0;
    UInt32 remainTime = 0;  // seconds left
    MESSAGE(10417, status, remainTime)
};

/// Restores the prosperity of the base.
struct ProsperRecoverReq {
    Int16 type = 0;  // 0 pay with ore, 1 with gold
    MESSAGE(10500, type)
};

struct ProsperRecoverRsp {
    Int16 result = 0;  // 1 success, 0 failure
    MESSAGE(10501, result)
};

/// Activates a prosperity level.
struct ProsperActivateReq {
    UInt16 lv = 0;  // the prosperity level to activate
    MESSAGE(10502, lv)
};

struct ProsperActivateRsp {
    UInt16 lv = 0;  // the level activated
    MESSAGE(10503, lv)
};

}  // namespace ovri
