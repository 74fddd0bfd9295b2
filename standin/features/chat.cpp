#include "standin/features/chat.h"

#include "engine/format.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"
#include "standin/features/legion.h"

namespace ovri {
namespace {

constexpr std::size_t KEPT_CLIPS = 100, KEPT_FOR_THE_ABSENT = 30;
constexpr const char* ANSWERS[] = {"收到！正在海上，回头细说<e>1</e>", "好啊，算我一个<e>31</e>",
                                   "等我把坦克修好就来。", "哈哈，还是你有办法<e>2</e>"};

struct Clips {
    explicit Clips(Worlds&) {}

    std::map<UInt32, String> byId;
    UInt32 lastId = 1'000'000;  // far from those that clients give their own
};

struct Missed {
    ChatOfflineNotify words{.channel = PRIVATE_CHAT};
};

void keep(auto& list, auto entry) {
    if (list.size() == KEPT_FOR_THE_ABSENT) list.erase(list.begin());
    list.push_back(std::move(entry));
}

void keepFor(World& absent, const ChatNotify& said) {
    keep(absent.state<Missed>().words.messageList,
         OfflineChatMessage{said.noticeType, said.senderInfo, said.contentInfo});
}

void keepFor(World& absent, const ChatVoiceNotify& said) {
    keep(absent.state<Missed>().words.voiceMessageList, OfflineChatVoiceMessage{0, said.senderInfo, said.contentInfo});
}

template <class Said>
void pass(Worlds& worlds, const Said& said) {
    if (said.channel == WORLD_CHAT) return worlds.chat.push(said);
    const String frame = encodeFrame(Said::opcode, &said).value_or("");
    for (World* world : worlds.all()) {
        if (said.channel == PRIVATE_CHAT && world->roleId == said.toId) {
            if (!worlds.chat.sendTo(world->account, frame)) keepFor(*world, said);
        } else if (said.channel == LEGION_CHAT && world->role.junTuanId != 0) {
            if (std::cmp_equal(world->role.junTuanId, said.senderInfo.groupInfo.groupId))
                worlds.chat.sendTo(world->account, frame);
        }
    }
}

void enrol(Worlds& worlds, const ChatRegisterReq& request, Session& session) {
    session.send(ChatRegisterRsp{});
    World* world = worlds.worldOf(request.playerInfo.playerId);
    if (!world) return;
    session.account = world->account;
    ChatOfflineNotify missed = std::exchange(world->state<Missed>(), {}).words;
    missed.toId = world->roleId;
    if (!missed.messageList.empty() || !missed.voiceMessageList.empty()) session.send(missed);
}

/// A neighbour is always there, and has a word for everything.
void answerInPrivate(Worlds& worlds, Int64 writerId, Int64 readerId) {
    World* writer = worlds.worldOf(writerId);
    if (!writer || !findBy(worlds.neighbours, &Neighbour::roleId, readerId)) return;
    struct Answers {
        std::size_t given = 0;
    };
    writer->after(join("chat with ", readerId), 2, [&worlds, writer, readerId] {
        relay(worlds, ChatNotify{.channel = PRIVATE_CHAT,
                                 .senderInfo = chatCardOf(worlds, readerId),
                                 .contentInfo = {ANSWERS[writer->state<Answers>().given++ % std::size(ANSWERS)],
                                                 wholeSeconds()},
                                 .toId = writer->roleId});
    });
}

}  // namespace

ChatPlayerInfo chatCardOf(Worlds& worlds, Int64 roleId) {
    const auto player = worlds.player(roleId);
    if (!player) return {};
    ChatPlayerInfo card{.playerId = roleId,
                        .level = player->level,
                        .vipLevel = player->vip,
                        .name = player->name,
                        .junxian = static_cast<UInt16>(1 + player->level / 6),
                        .headerId = player->head};
    if (World* world = worlds.worldOf(roleId)) card.junxian = world->role.junXian;
    if (Legion* legion = legionOf(worlds, roleId)) {
        const LegionMember* member = legion->member(roleId);
        card.groupInfo = {static_cast<UInt64>(legion->id), legion->name,
                          static_cast<UInt16>(member ? member->post : 0)};
    }
    return card;
}

void relay(Worlds& worlds, const ChatNotify& said) {
    pass(worlds, said);
}

void relay(Worlds& worlds, ChatVoiceNotify said) {
    auto& clips = worlds.shared<Clips>();
    said.contentInfo.voiceId = ++clips.lastId;
    clips.byId[clips.lastId] = std::exchange(said.contentInfo.voiceData, {});
    if (clips.byId.size() > KEPT_CLIPS) clips.byId.erase(clips.byId.begin());
    pass(worlds, said);
}

void announceInChat(Worlds& worlds, const String& fields) {
    pass(worlds, ChatNotify{.channel = WORLD_CHAT, .contentInfo = {join("<g>", fields, "</g>"), wholeSeconds()}});
}

void blowHorn(Worlds& worlds, Int64 roleId, const String& words) {
    pass(worlds, ChatNotify{.channel = WORLD_CHAT,
                            .noticeType = 1,
                            .senderInfo = chatCardOf(worlds, roleId),
                            .contentInfo = {join("<g>99#0#", words, "</g>"), wholeSeconds()}});
}

void serveChat(Worlds& worlds) {
    worlds.chat.on<ChatRegisterReq>(
        [&](const ChatRegisterReq& request, Session& session) { enrol(worlds, request, session); });
    worlds.chat.on<ChatReq>([&](const ChatReq& said, Session&) {
        relay(worlds, ChatNotify{said.channel, 0, said.senderInfo, said.contentInfo, said.toId});
        if (said.channel == PRIVATE_CHAT) answerInPrivate(worlds, said.senderInfo.playerId, said.toId);
    });
    worlds.chat.on<ChatVoiceReq>([&](const ChatVoiceReq& said, Session&) {
        relay(worlds, ChatVoiceNotify{said.channel, said.senderInfo, said.contentInfo, said.toId});
        if (said.channel == PRIVATE_CHAT) answerInPrivate(worlds, said.senderInfo.playerId, said.toId);
    });
    worlds.chat.on<ChatVoiceDataReq>([&](const ChatVoiceDataReq& request, Session& session) {
        const String* clip = findIn(worlds.shared<Clips>().byId, request.voiceId);
        if (!clip) return session.send(ChatVoiceDataRsp{.voiceId = request.voiceId, .result = 1});
        session.send(ChatVoiceDataRsp{request.voiceId, *clip, static_cast<UInt32>(clip->size())});
    });
}

}  // namespace ovri
