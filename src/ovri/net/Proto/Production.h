#pragma once

// Production and refit of units.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {

/// An entry of a production or refit queue.
struct ProduceUnit {
    UInt16 buildId = 0;    // factory building id
    UInt32 weaponId = 0;   // weapon produced or refitted
    UInt16 amount = 0;     // number of units
    UInt16 status = 0;     // 0 waiting in the queue, 1 in production, any other value finished or removed
    UInt32 ttlTime = 0;    // total seconds
    UInt32 leftTime = 0;   // seconds left at receipt
    UInt32 index = 0;      // queue entry number, the key by which updates replace entries
    UInt32 startTime = 0;  // server time of the start
    FIELDS(buildId, weaponId, amount, status, ttlTime, leftTime, index, startTime)
};

/// The unit types activated in one factory.
struct ProducerActiveInfo {
    UInt16 id = 0;                  // factory building id
    std::vector<Int64> activeList;  // ids of the unit types activated for production in that building
    FIELDS(id, activeList)
};

/// Asks for every production queue entry.
struct ProducerInfoReq {
    MESSAGE(10600)
};

struct ProducerInfoRsp {
    std::vector<ProduceUnit> unitArray;  // all entries of all factory queues
    MESSAGE(10601, unitArray)
};

/// Starts a production. The new entry comes as ProduceNotify.
struct ProduceReq {
    UInt16 id = 0;          // factory building id
    KeyInt32 producerData;  // `key` the unit type (weapon) id, `value` the number of units
    MESSAGE(10602, id, producerData)
};

/// Cancels a queue entry.
struct DeproduceReq {
    UInt16 buildId = 0;  // factory building id
    UInt32 index = 0;    // `index` of the queue entry
    MESSAGE(10604, buildId, index)
};

struct DeproduceRsp {
    MESSAGE(10605)
};

/// Finishes a queue entry at once, for gold.
struct ProduceSpeedUpReq {
    UInt16 buildId = 0;  // factory building id
    UInt32 index = 0;    // `index` of the queue entry
    MESSAGE(10606, buildId, index)
};

struct ProduceSpeedUpRsp {
    MESSAGE(10607)
};

/// An entry of a production queue was added, has changed or has ended.
struct ProduceNotify {
    ProduceUnit updateUnit;  // the queue entry that changed
    Int64 type = 0;          // why it changed; 2: its units were made
    MESSAGE(10609, updateUnit, type)
};

/// Asks for the refit queue.
struct ReformInfoReq {
    MESSAGE(10610)
};

struct ReformInfoRsp {
    std::vector<ProduceUnit> unitArray;  // all entries of the refit queue
    MESSAGE(10611, unitArray)
};

/// Starts a refit. The new entry comes as ReformNotify.
struct ReformReq {
    UInt16 id = 0;          // refit building id
    KeyInt32 producerData;  // `key` the unit type id to refit into, `value` the number of units
    MESSAGE(10612, id, producerData)
};

/// An entry of the refit queue was added, has changed or has ended.
struct ReformNotify {
    ProduceUnit updateUnit;  // the refit entry that changed
    Int64 type = 0;          // why it changed; 2: its units were made
    MESSAGE(10613, updateUnit, type)
};

/// Cancels a refit entry.
struct DereformReq {
    UInt16 buildId = 0;  // refit building id
    UInt32 index = 0;    // `index` of the refit entry
    MESSAGE(10614, buildId, index)
};

struct DereformRsp {
    MESSAGE(10615)
};

/// Finishes a refit entry at once, for gold.
struct ReformSpeedUpReq {
    UInt16 buildId = 0;  // refit building id
    UInt32 index = 0;    // `index` of the refit entry
    MESSAGE(10616, buildId, index)
};

struct ReformSpeedUpRsp {
    MESSAGE(10617)
};

/// Asks which unit types are activated in each factory.
struct ProducerActiveInfoReq {
    MESSAGE(10618)
};

struct ProducerActiveInfoRsp {
    std::vector<ProducerActiveInfo> activeList;  // per factory building id, the activated unit type ids
    MESSAGE(10619, activeList)
};

/// Activates one unit type in one factory.
struct ProducerActiveReq {
    Int16 id = 0;        // factory building id
    Int64 weaponId = 0;  // the unit type id to activate
    MESSAGE(10620, id, weaponId)
};

struct ProducerActiveRsp {
    Int16 id = 0;        // factory building id
    Int64 weaponId = 0;  // the activated unit type id
    MESSAGE(10621, id, weaponId)
};

}  // namespace ovri
