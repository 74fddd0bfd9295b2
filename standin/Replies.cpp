/*
 * Finds the reply to a request in a table of exceptions first, and otherwise at the opcode that
 * follows, provided the names of both end as a request and a reply do.
 */
#include "standin/Replies.h"

namespace ovri {
namespace {

struct Exchange {
    std::string_view request;
    std::string_view reply;
};

/// Every other request is answered by the reply at the next opcode, if there is one.
constexpr Exchange IRREGULAR[] = {
    {"AddTaskTroopReq", "TaskTroopNotify"},
    {"ArenaChallengeReq", "FightResV2"},
    {"ChapterStarRewardReq", "ChapterStarRewardRsp"},
    {"ChatOfflineReq", "ChatOfflineNotify"},
    {"CorpsAlarmReq", "CorpsAlarmNotify"},
    {"CorpsCopyRewardListReq", "CorpsCopyRewardNotify"},
    {"CorpsWarRankReq", "CorpsRankNotify"},
    {"FightReq", "FightResV2"},
    {"ModuleRewardsReq", "ModuleRewardsAddNotify"},
    {"RepatriateGarrisonReq", "GarrisonStateNotify"},
    {"ResearchTechCancelReq", "ResearchListNotify"},
    {"ResearchTechReq", "ResearchListNotify"},
    {"ResearchTechSpeedReq", "ResearchListNotify"},
    {"SetGarrisonStateReq", "GarrisonStateNotify"},
    {"WorldBossFightReq", "WorldBossFightNotify"},
};

bool isRequest(const MessageType& type) {
    return type.name.ends_with("Req") || type.name.ends_with("Rep");
}

// Leaves out names in Notify, and FightResV2 too, so such an answer needs an entry in the table
// above.
bool isReply(const MessageType& type) {
    return type.name.ends_with("Rsp") || type.name.ends_with("Res");
}

}  // namespace

const MessageType* replyTo(const MessageType& request) {
    for (const Exchange& exchange : IRREGULAR) {
        if (exchange.request == request.name) return ProtoFactory::find(exchange.reply);
    }
    const MessageType* next = ProtoFactory::find(static_cast<UInt16>(request.opcode + 1));
    // Both names are checked, since the next opcode may belong to another request or to a push;
    // then there is no reply.
    return isRequest(request) && next && isReply(*next) ? next : nullptr;
}

}  // namespace ovri
