#pragma once

// Research, agents, scientists, manufacturing and the shop.

#include "ovri/net/Message.h"

namespace ovri {

/// An entry of the manufacturing queue. Its status reads the other way round than that of ProduceUnit.
struct DiyProduction {
    UInt32 itemId = 0;   // item manufactured
    UInt32 count = 0;    // number of items
    UInt32 ttlTime = 0;  // total seconds
    UInt32 time = 0;     // server time at which production started
    UInt16 status = 0;   // 0 in production, 1 waiting
    UInt32 index = 0;    // queue entry number, the key by which updates replace entries
    FIELDS(itemId, count, ttlTime, time, status, index)
};

/// A technology or a laboratory agent.
struct ResearchListInfo {
    UInt32 id = 0;         // technology id (type 1) or laboratory agent id (other types)
    UInt32 totalTime = 0;  // total seconds
    UInt32 beginTime = 0;  // server time of the start
    UInt16 type = 0;       // 1 technology, otherwise agent
    UInt16 lv = 0;
    UInt16 status = 0;    // 0 idle, 1 waiting in the queue, 2 running, 3 the agent is back
    UInt16 isHelped = 0;  // 1 once legion help was asked
    FIELDS(id, totalTime, beginTime, type, lv, status, isHelped)
};

/// Asks for technologies, agents and scientists.
struct ResearchListReq {
    MESSAGE(11400)
};

struct ResearchListRsp {
    std::vector<ResearchListInfo> researchList;
    std::vector<UInt16> scientistList;  // the activated scientists
    Int16 agentRemainNum = 0;           // how often an agent can still be sent today
    MESSAGE(11401, researchList, scientistList, agentRemainNum)
};

/// Technologies or agents have changed; each replaces the entry of its id and type.
struct ResearchListNotify {
    std::vector<ResearchListInfo> researchList;
    MESSAGE(11403, researchList)
};

/// Researches the next level of a technology. ResearchListNotify answers.
struct ResearchTechReq {
    UInt32 skillId = 0;
    MESSAGE(11404, skillId)
};

/// Finishes a research at once, for gold. ResearchListNotify answers.
struct ResearchTechSpeedReq {
    UInt32 id = 0;
    MESSAGE(11406, id)
};

/// Cancels a running or waiting research. ResearchListNotify answers.
struct ResearchTechCancelReq {
    UInt32 id = 0;
    MESSAGE(11408, id)
};

/// Sends an agent out.
struct ResearchAgentReq {
    UInt16 id = 0;
    MESSAGE(11410, id)
};

struct ResearchAgentRsp {
    UInt16 id = 0;
    Int16 agentRemainNum = 0;  // sends left today
    Int16 result = 0;          // not read
    MESSAGE(11411, id, agentRemainNum, result)
};

/// Receives an agent who is back.
struct ResearchReceiveReq {
    UInt16 id = 0;
    MESSAGE(11412, id)
};

struct ResearchReceiveRsp {
    UInt16 id = 0;
    UInt32 rewardId = 0;  // the special offer that the agent brings; 0 none
    MESSAGE(11413, id, rewardId)
};

/// Answers an agent's special offer.
struct ResearchRewardReq {
    UInt16 id = 0;  // the agent
    UInt32 rewardId = 0;
    UInt16 type = 0;  // 1 accept, 2 decline; 3 yes and 4 no to the question after a failed acceptance
    MESSAGE(11414, id, rewardId, type)
};

struct ResearchRewardRsp {
    UInt16 result = 0;  // 1 success
    UInt16 id = 0;
    MESSAGE(11415, result, id)
};

/// Activates a scientist.
struct ActiveScientistReq {
    UInt16 id = 0;
    Int16 useType = 0;  // 0 pay with skill books, 1 buy the missing ones with gold
    MESSAGE(11416, id, useType)
};

struct ActiveScientistRsp {
    UInt16 id = 0;
    MESSAGE(11417, id)
};

/// Asks for the manufacturing queue.
struct DiyProductionInfoReq {
    MESSAGE(11420)
};

struct DiyProductionInfoRsp {
    std::vector<DiyProduction> infoList;
    MESSAGE(11421, infoList)
};

/// Starts to manufacture items.
struct DiyProductionMakeReq {
    UInt32 itemId = 0;
    UInt32 count = 0;
    MESSAGE(11422, itemId, count)
};

struct DiyProductionMakeRsp {
    MESSAGE(11423)
};

/// An entry of the manufacturing queue has changed.
struct DiyProductionNotify {
    DiyProduction info;
    UInt16 reason = 0;  // 0 added, 1 changed, 3 sped up, 4 cancelled; all but 0 and 1 remove the entry
    MESSAGE(11425, info, reason)
};

/// Finishes a queue entry at once, for gold.
struct DiyProductionSpeedReq {
    UInt32 index = 0;
    MESSAGE(11426, index)
};

struct DiyProductionSpeedRsp {
    MESSAGE(11427)
};

/// Cancels a queue entry.
struct DiyProductionCancelReq {
    UInt32 index = 0;
    MESSAGE(11428, index)
};

struct DiyProductionCancelRsp {
    MESSAGE(11429)
};

/// Buys goods in the shop.
struct MallBuyItemReq {
    UInt32 id = 0;  // item id
    UInt32 count = 0;
    UInt16 buyAndUse = 0;  // 1 use them at once
    MESSAGE(11440, id, count, buyAndUse)
};

struct MallBuyItemRsp {
    UInt16 result = 0;  // 1 bought
    MESSAGE(11441, result)
};

}  // namespace ovri
