#pragma once

// Captured units.

#include "ovri/net/Message.h"

namespace ovri {

/// A group of captured units.
struct PrisonerInfo {
    Int64 id = 0;           // prisoner group id, named by the kill, release and conversion requests
    Int64 weaponId = 0;     // unit type id of the captured units
    Int64 amount = 0;       // number of captured units
    Int64 roleId = 0;       // not read
    String roleName;        // the player they were taken from
    String battleName;      // name of the battle, shown beside `roleName`
    Int64 captureTime = 0;  // the time at which the group's timer runs out; the prison counts down to it
    FIELDS(id, weaponId, amount, roleId, roleName, battleName, captureTime)
};

/// An entry of the capitulation queue.
struct CapitulateInfo {
    Int64 id = 0;         // conversion entry id, named by PrisonerSpeedReq
    Int64 weaponId = 0;   // unit type id
    Int64 amount = 0;     // number of units being converted
    Int64 startTime = 0;  // time at which the conversion began
    Int64 endTime = 0;    // time at which it ends
    FIELDS(id, weaponId, amount, startTime, endTime)
};

/// Asks for the captured units and the capitulation queue.
struct PrisonerInfoReq {
    MESSAGE(12400)
};

struct PrisonerInfoRsp {
    std::vector<PrisonerInfo> prinsonerList;
    std::vector<CapitulateInfo> capiList;
    MESSAGE(12401, prinsonerList, capiList)
};

/// Makes units of a group capitulate. The queue entry comes as PrisonerNotify.
struct PrisonerCapitulateReq {
    Int64 id = 0;
    Int64 amount = 0;
    MESSAGE(12402, id, amount)
};

struct PrisonerCapitulateRsp {
    Int64 id = 0;
    Int64 amountCost = 0;  // prisoners taken from the group
    Int64 amountAdd = 0;   // not read
    MESSAGE(12403, id, amountCost, amountAdd)
};

/// Kills a whole group.
struct PrisonerKillReq {
    Int64 id = 0;
    MESSAGE(12404, id)
};

struct PrisonerKillRsp {
    Int64 id = 0;
    MESSAGE(12405, id)
};

/// Releases a whole group.
struct PrisonerReleaseReq {
    Int64 id = 0;
    MESSAGE(12406, id)
};

struct PrisonerReleaseRsp {
    Int64 id = 0;
    MESSAGE(12407, id)
};

/// A capitulation has begun or is done.
struct PrisonerNotify {
    CapitulateInfo info;
    UInt16 type = 0;  // 1 begun, else done
    MESSAGE(12409, info, type)
};

/// Finishes a capitulation at once, for gold.
struct PrisonerSpeedReq {
    Int64 id = 0;
    MESSAGE(12410, id)
};

struct PrisonerSpeedRsp {
    MESSAGE(12411)
};

/// Groups of prisoners have come or gone.
struct PrisonerInfoNotify {
    std::vector<PrisonerInfo> list;
    UInt16 type = 0;  // 0 come, else gone
    MESSAGE(12413, list, type)
};

}  // namespace ovri
