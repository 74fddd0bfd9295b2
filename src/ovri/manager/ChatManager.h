#pragma once

#include <deque>
#include <map>
#include <set>

#include "ovri/manager/BaseManager.h"
#include "ovri/manager/ChatRecord.h"
#include "ovri/net/NetSocket.h"

namespace ovri {

class Picture;
struct ChatOfflineNotify;
struct ChatVoiceContentInfo;
struct ChatVoiceDataRsp;

/// The oldest first.
using ChatRecords = std::vector<ChatRecord>;

enum class ChatInputType { Keyboard = 1, Voice };

/// The newest word of a private talk.
struct PrivateTalk {
    ChatRecord chatData;
    Int64 unread = 0;
};

struct ChatState {
    std::unique_ptr<NetSocket> chatNet;

    std::deque<ChatRecord> incoming;
    std::map<ChatChannel, ChatRecords> channels;
    std::optional<ChatRecord> last;
    UInt64 lastSerial = 0;

    std::map<Int64, ChatRecords> talks;  // by partner
    std::map<Int64, ChatPlayerInfo> partners;
    String historyKey;

    std::map<Int64, Int64> unread;  // by public channel, or by partner
    Int64 beingRead = 0;

    String lastWorldMsg;
    double lastWorldMsgTime = 0;
    String draft;
    ChatInputType inputType = ChatInputType::Keyboard;

    std::set<UInt32> playedVoices, loadingVoices;
    Weak<Picture> speakingIcon;
};

/// The connection to the chat server, and all that has been said on it. The game goes on without that connection.
/// How a text is shown stands in chatText.h.
class ChatManager : public Manager<ChatState> {
public:
    /// Listen to `.of(channel)`.
    static constexpr Event<ChatRecord> ADDED{"Chat_AddToList_"};
    static constexpr Event<int> UNREAD_CHANGED{"Chat_Update_Unread"};
    static constexpr std::size_t KEPT_RECORDS = 30;  // of each channel and each partner

    /// The answer opens the connection.
    void reqChatServerInfo();
    void disconnect();

    // Saying. False, with a tip, when nothing was sent. Only a private message has a receiver.

    bool sendWordMsg(ChatChannel channel, const String& message, Int64 toId = 0, const String& toName = {},
                     UInt16 noticeType = 0);
    bool sendVoiceMsg(ChatChannel channel, ChatVoiceContentInfo clip, Int64 toId, const String& toName);
    /// Brings the chat window to the talk with that player.
    void PrivateChat(Int64 roleId, const String& roleName);

    /// Does what a tapped tag stands for. The piece is the name of its run.
    void chatInfoLinkto(std::string_view piece);

    // What has been said. The lists change with every record: ask again, keep nothing.

    const ChatRecords& getChatList(ChatChannel channel) const;
    const ChatRecords& getSiLiao(Int64 partnerId) const;
    /// The most unread first, then the newest.
    std::vector<PrivateTalk> getSiLiaoList() const;
    /// Known once that player has written in private.
    const ChatPlayerInfo* getPlayerInfo(Int64 roleId) const;
    /// The partner of a private record.
    Int64 getReceiverPlayerId(const ChatRecord& record) const;
    const std::optional<ChatRecord>& getLoginLastChat() const { return _state.last; }

    // Unread counts. A key is a channel's number or a partner's id; the private channel counts all partners.

    Int64 getUnRead(Int64 key) const;
    Int64 getUnRead(ChatChannel channel) const { return getUnRead(static_cast<Int64>(channel)); }
    /// The player is reading there, so nothing counts as unread; 0 is nowhere.
    void stopUnRead(Int64 key);

    // What the chat window remembers

    void setLastWorldChatMsg(String text) { _state.lastWorldMsg = std::move(text); }
    bool isSameWorldChatMsg(std::string_view text) const { return !text.empty() && text == _state.lastWorldMsg; }
    void setLastWorldMsgTime();
    double getLastWorldMsgInterval() const;
    void setCacheWorldMsg(String text) { _state.draft = std::move(text); }
    const String& getCacheWorldMsg() const { return _state.draft; }
    void setInputType(ChatInputType type) { _state.inputType = type; }
    ChatInputType getInputType() const { return _state.inputType; }

    // Voice clips

    /// The answer plays it.
    void reqChatVoiceData(UInt32 voiceId);
    bool isVoiceLoading(UInt32 voiceId) const { return _state.loadingVoices.contains(voiceId); }
    void setReadedVoiceId(UInt32 voiceId) { _state.playedVoices.insert(voiceId); }
    bool isVoiceReaded(UInt32 voiceId) const { return _state.playedVoices.contains(voiceId); }
    /// One speaker icon moves at a time. When its time is over, the music comes back.
    void playVoiceAnm(const Ref<Picture>& icon, double seconds);
    void stopPlayVoiceAnm();

private:
    enum class Registration { Again, First };
    enum class Announce { No, Yes };

    void registerAll() override;
    void tearDown() override;

    bool isConnected() const { return _state.chatNet && _state.chatNet->isConnected(); }
    void initChatNet(const String& host, int port);
    void onLost(std::string_view how);
    void registerPlayer(Registration kind);
    template <class Request>
    bool send(const Request& message);

    void onHeard(ChatRecord record);
    void onChatOfflineNotify(const ChatOfflineNotify& batch);
    void rspChatVoiceData(const ChatVoiceDataRsp& reply);
    void addUnRead(Int64 key);
    void enqueue(ChatRecord record);
    void addNext(Announce announce);
    void addChatData(ChatRecord record, Announce announce);

    void saveSiliaoToClient(ChatRecord& record);
    void dumpSiliao();
    void loadSiliao();
};

}  // namespace ovri
