/*
 * Keeps a socket to the chat server, sends texts and voice clips over it, and files what is said
 * by channel and by private partner. The port is asked for first; its answer opens the socket, and
 * the player is registered once that connects. Live messages pass through enqueue(), which counts
 * them as unread, and a timer then hands them one at a time to addChatData(), which numbers, files
 * and announces them. Offline batches go there directly. Private talks are also written to local
 * storage after a short delay and read back once the role id is known.
 */
#include "ovri/manager/ChatManager.h"

#include "engine/animation.h"
#include "engine/digest.h"
#include "engine/hittest.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "engine/serialize.h"
#include "engine/storage.h"
#include "ovri/core/request.h"
#include "ovri/data/ChatTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RecorderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/chatModule/ChatModData.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/net/Proto/Chat.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/platform/SDKManager.h"
#include "ovri/util/ChatTag.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

constexpr const char* ADD_TIMER = "Chat_Update_Add_List";
constexpr std::string_view DRAFT = "Draft";  // ends the key of the message that was being written
constexpr const char* SAVE_TIMER = "ADD_SILIAO_CHAT";
constexpr const char* VOICE_TIMER = "PlayerVoiceAnm";
constexpr const char* RETURN_TIMER = "Chat_Return";

constexpr double ADD_INTERVAL = 0.1;
constexpr int SOONEST_RETURN = 10, LATEST_RETURN = 30;  // seconds: a server that restarts is not stormed by all at once
constexpr std::size_t LONGEST_BACKLOG = 100;            // ten seconds behind
// Limits only what is stored; the talks in memory may be with more partners.
constexpr std::size_t STORED_PARTNERS = 10;
// Unread counts use channel numbers and player ids as keys of one map. A key above this number is
// taken for a partner, so player ids have to be higher.
constexpr Int64 LAST_CHANNEL = static_cast<Int64>(ChatChannel::Legion);

// Handed out by reference where a list doesn't exist, so it has to outlive every caller.
const ChatRecords NO_RECORDS;

ChatContent contentOf(const ChatContentInfo& text) {
    return {.msg = text.msg, .sendTime = text.sendTime};
}

ChatContent contentOf(const ChatVoiceContentInfo& clip) {
    return {.sendTime = clip.sendTime, .voiceId = clip.voiceId, .voiceData = clip.voiceData, .duration = clip.duration};
}

/// Of any message that carries a text or a clip.
ChatRecord recordOf(const auto& said, UInt16 channel, Int64 toId) {
    ChatRecord record{
        .channel = channel, .senderInfo = said.senderInfo, .contentInfo = contentOf(said.contentInfo), .toId = toId};
    // Decided at compile time: a message type without this field still compiles and leaves the
    // record's default.
    if constexpr (requires { said.noticeType; }) record.noticeType = said.noticeType;
    return record;
}

// Live messages name their own channel and receiver; in an offline batch these stand once for all,
// so the other overload takes them separately.
ChatRecord recordOf(const auto& said) {
    return recordOf(said, said.channel, said.toId);
}

ChatRecord ownRecordOf(const auto& said, const String& toName) {
    ChatRecord record = recordOf(said);
    record.toRoleName = toName;
    return record;
}

UInt32 timeOf(const ChatRecord& record) {
    return record.contentInfo.sendTime;
}

// Until the role id is known it equals no player id, so nobody counts as the player.
bool isOwn(const ChatPlayerInfo& sender) {
    return sender.playerId == the<RoleManager>().getRoleId();
}

// Drops the oldest record once the list is full. Testing for equality is enough because records
// are added one at a time and only through here.
void append(ChatRecords& records, const ChatRecord& record) {
    if (records.size() == ChatManager::KEPT_RECORDS) records.erase(records.begin());
    records.push_back(record);
}

/// The id of the notice that is the text's first tag.
std::optional<Int64> noticeIdOf(std::string_view text) {
    // Only the first tag counts: a text that opens with another kind of tag gives no id, even if a
    // 'g' tag follows.
    const auto pieces = chatPieces(text);
    const auto first = std::ranges::find_if(pieces, &ChatPiece::isElement);
    const auto tag = first == pieces.end() ? std::nullopt : ChatTag::parse(first->text);
    return tag && tag->kind == 'g' ? tag->number(0, 1, INT32_MAX) : std::nullopt;
}

void raiseNotice(const ChatRecord& record) {
    const auto id = noticeIdOf(record.contentInfo.msg);
    auto* notice = id ? row<GongGaoCfg>(*id) : nullptr;
    // Free text needs no table row; any other notice needs one whose show is 1. An empty id passes
    // neither test, so it is not dereferenced.
    if (id == GongGaoCfg::FREE_TEXT || (notice && notice->show == 1))
        dispatchEvent(EventName::CHAT_SHOW_NOTICE, {.id = *id, .chatData = record});
}

}  // namespace

void ChatManager::registerAll() {
    addEvent<ChatServerInfoRsp>([this](ChatServerInfoRsp& reply) {
        // The chat server runs on the host of the game server, whatever address the reply names.
        if (const auto& server = the<SDKManager>().CurServer) initChatNet(server->server, static_cast<int>(reply.port));
    });
    // The legion's name and the player's post may come later in the push that changes its id.
    addEvent(EventName::TEAM_CHANGE,
             [this] { nextFrame("register", [this] { registerPlayer(Registration::Again); }); });
    // The storage key contains the role id, so nothing can be loaded before this.
    addEvent(EventName::ROLE_ID_INIT, [this] { loadSiliao(); });

    addEvent<ChatNotify>([this](ChatNotify& said) { onHeard(recordOf(said)); });
    addEvent<ChatVoiceNotify>([this](ChatVoiceNotify& said) {
        if (!isOwn(said.senderInfo)) onHeard(recordOf(said));  // the own was listed as it left
    });
    addEvent<ChatOfflineNotify>([this](ChatOfflineNotify& batch) { onChatOfflineNotify(batch); });
    addEvent<ChatVoiceDataRsp>([this](ChatVoiceDataRsp& reply) { rspChatVoiceData(reply); });
    addEvent<ActRedEnvelopeRsp>([](ActRedEnvelopeRsp& reply) { showKey("chat_red_envelope", reply.redValue); });

    // Clears the queue along with the list; a legion message still waiting there would otherwise
    // bring the list back when its turn came.
    const auto forgetLegion = [this] {
        _state.channels.erase(ChatChannel::Legion);
        std::erase_if(_state.incoming, [](const ChatRecord& record) { return record.isOn(ChatChannel::Legion); });
        _state.unread.erase(static_cast<Int64>(ChatChannel::Legion));
        dispatchEvent(UNREAD_CHANGED, static_cast<int>(ChatChannel::Legion));
    };
    addEvent<CorpsQuitRsp>(forgetLegion);
    addEvent<CorpsKickoutNotify>(forgetLegion);
}

void ChatManager::tearDown() {
    // A pending timer means that the latest private messages are not stored yet, so they are
    // written now.
    if (hasTimer(SAVE_TIMER)) dumpSiliao();
    if (!_state.historyKey.empty()) storage().setText(join(_state.historyKey, DRAFT), _state.draft);
}

// The connection

void ChatManager::reqChatServerInfo() {
    request(ChatServerInfoReq{});
}

// Stops the retry timer along with the socket. Clips still awaited from the old connection are no
// longer marked as loading, as their answers can't arrive on a new one.
void ChatManager::disconnect() {
    cancel(RETURN_TIMER);
    _state.chatNet.reset();
    _state.loadingVoices.clear();
}

void ChatManager::initChatNet(const String& host, int port) {
    // Drops the old socket and the retry timer first, so that there is only one connection and no
    // later retry replaces it.
    disconnect();
    auto& net = _state.chatNet = std::make_unique<NetSocket>("ChatNet");
    net->addEventListener(NetEvent::NET_CONNECT_OK, [this] { registerPlayer(Registration::First); });
    net->addEventListener(NetEvent::NET_CONNECT_ERROR, [this] { onLost("ChatManager:onChatConnError"); });
    net->addEventListener(NetEvent::NET_CONNECT_CLOSED, [this] { onLost("ChatManager:onChatConnClosed"); });
    // Connecting comes last, when all listeners are in place and no result can be missed.
    net->doConnect(host, port);
}

/// Asks for the port again until there is a new connection.
void ChatManager::onLost(std::string_view how) {
    logLine(how);
    _state.loadingVoices.clear();
    // The timer asks only for the port. The answer leads through initChatNet() to disconnect(),
    // which ends the timer; if the new attempt fails as well, this starts it again.
    every(RETURN_TIMER, loop().random(SOONEST_RETURN, LATEST_RETURN), [this] { reqChatServerInfo(); });
}

void ChatManager::registerPlayer(Registration kind) {
    // Without a connection the change is not lost: the next connection registers the player with
    // the data of that moment.
    if (!isConnected()) return;
    _state.chatNet->send(ChatRegisterReq{the<RoleManager>().createChatPlayerInfo(), kind == Registration::First});
}

// Returns false both without a connection and when the socket refuses the message; a refusal while
// connected is reported to the player as a text that is too long.
template <class Request>
bool ChatManager::send(const Request& message) {
    spendTap();  // or a double tap would say it twice
    if (isConnected() && _state.chatNet->send(message)) return true;
    showKey(isConnected() ? "chat_too_long" : "chat_not_connected");
    return false;
}

// Saying

bool ChatManager::sendWordMsg(ChatChannel channel, const String& message, Int64 toId, const String& toName,
                              UInt16 noticeType) {
    if (message.empty()) {
        showWord("请输入聊天内容");
        return false;
    }
    const ChatReq said{.channel = static_cast<UInt16>(channel),
                       .noticeType = noticeType,
                       .senderInfo = the<RoleManager>().createChatPlayerInfo(),
                       .contentInfo = {.msg = message, .sendTime = static_cast<UInt32>(now())},
                       .toId = toId};
    // Nothing is listed for a message that did not go out.
    if (!send(said)) return false;
    // The public channels bring a text back to its sender.
    if (channel == ChatChannel::Private) enqueue(ownRecordOf(said, toName));
    return true;
}

bool ChatManager::sendVoiceMsg(ChatChannel channel, ChatVoiceContentInfo clip, Int64 toId, const String& toName) {
    clip.sendTime = static_cast<UInt32>(now());
    // The clip moves into the request, which is read again below for the record. The receiver is 0
    // on public channels, whatever the caller passed.
    const ChatVoiceReq said{.channel = static_cast<UInt16>(channel),
                            .senderInfo = the<RoleManager>().createChatPlayerInfo(),
                            .contentInfo = std::move(clip),
                            .toId = channel == ChatChannel::Private ? toId : 0};
    if (!send(said)) return false;
    // Unlike a text, a clip is listed here on every channel, because the listener for voice
    // messages ignores the player's own.
    enqueue(ownRecordOf(said, toName));
    return true;
}

void ChatManager::PrivateChat(Int64 roleId, const String& roleName) {
    const ChatModData talk{.tabId = ChatTab::TALK, .playerId = roleId, .playerName = roleName};
    if (isOpen("ChatMod")) dispatchEvent(CHAT_SHOW_TAB, talk);
    open("ChatMod", talk);  // it may lie under the window from which the player comes
}

void ChatManager::setLastWorldMsgTime() {
    _state.lastWorldMsgTime = now();
}

double ChatManager::getLastWorldMsgInterval() const {
    // Only measures the time since the last world message; holding back the next one is up to the
    // caller.
    return now() - _state.lastWorldMsgTime;
}

// Hearing

void ChatManager::onHeard(ChatRecord record) {
    // Has to be read before the record is moved away. The event follows enqueue() so that
    // listeners find the new count.
    const bool isPrivate = record.isOn(ChatChannel::Private);
    enqueue(std::move(record));
    if (isPrivate) dispatchEvent(UNREAD_CHANGED, static_cast<int>(ChatChannel::Private));
}

/// Records are counted at once but listed one by one, so that a burst does not build many cells in one frame.
void ChatManager::enqueue(ChatRecord record) {
    // A private message is counted under its partner's id, the other two kinds under the number of
    // their channel.
    if (record.isOn(ChatChannel::Private)) addUnRead(getReceiverPlayerId(record));
    if (record.isOn(ChatChannel::World) || record.isOn(ChatChannel::Legion)) addUnRead(record.channel);

    auto& incoming = _state.incoming;
    incoming.push_back(std::move(record));
    every(ADD_TIMER, ADD_INTERVAL, [this] { addNext(Announce::Yes); });
    if (incoming.size() <= LONGEST_BACKLOG) return;
    // More is said than can ever be shown. The world's talk gives way first; the rest is at least kept.
    const auto chatter = std::ranges::find_if(incoming, [](auto& each) { return each.isOn(ChatChannel::World); });
    // With no world message to drop, the oldest record is listed at once without an announcement,
    // which brings the queue from 101 back to 100.
    if (chatter == incoming.end()) return addNext(Announce::No);
    incoming.erase(chatter);
}

void ChatManager::addNext(Announce announce) {
    auto& incoming = _state.incoming;
    // The timer ends with the last record taken. The queue may also be empty here, since leaving
    // the legion removes records from it.
    if (incoming.size() <= 1) cancel(ADD_TIMER);
    if (incoming.empty()) return;
    ChatRecord record = std::move(incoming.front());
    // The record leaves the queue before it is announced, so a listener that adds another finds
    // the queue in order.
    incoming.pop_front();
    addChatData(std::move(record), announce);
}

void ChatManager::onChatOfflineNotify(const ChatOfflineNotify& batch) {
    ChatRecords missed;
    for (const auto& text : batch.messageList) missed.push_back(recordOf(text, batch.channel, batch.toId));
    for (const auto& clip : batch.voiceMessageList) missed.push_back(recordOf(clip, batch.channel, batch.toId));
    // Texts and clips arrive as two separate lists; sorting by time restores the order in which
    // they were said.
    sortBy(missed, timeOf);
    // Announces only the last record, so a long batch causes one update instead of many. The last
    // is recognised by its address, so the loop must go by reference. An empty batch does nothing.
    for (const ChatRecord& record : missed)
        addChatData(record, &record == &missed.back() ? Announce::Yes : Announce::No);
}

void ChatManager::addChatData(ChatRecord record, Announce announce) {
    // Numbers follow the order of listing, not of sending, and go on across channels and loaded
    // talks.
    record.serial = ++_state.lastSerial;
    // Comes before the channel's list is filled, because it may add the receiver's name to the
    // record and both lists should have it.
    if (record.isOn(ChatChannel::Private)) saveSiliaoToClient(record);
    if (record.channel >= 1 && record.channel <= LAST_CHANNEL)
        append(_state.channels[ChatChannel(record.channel)], record);
    // A record on a channel outside the known range is put in no channel list, but it still
    // becomes the latest one and is announced.
    _state.last = record;
    if (announce == Announce::Yes) dispatchEvent(ADDED.of(record.channel), record);
    raiseNotice(record);
}

const ChatRecords& ChatManager::getChatList(ChatChannel channel) const {
    auto* records = findIn(_state.channels, channel);
    return records ? *records : NO_RECORDS;
}

// Unread counts

void ChatManager::addUnRead(Int64 key) {
    // What the player is reading at the moment doesn't count as unread.
    if (key != _state.beingRead) ++_state.unread[key];
}

Int64 ChatManager::getUnRead(Int64 key) const {
    // The private channel has no count of its own and stands for the sum over all partners. With 2
    // unread from one partner, 3 from another and 4 on the world channel, it gives 5.
    const bool allPartners = key == static_cast<Int64>(ChatChannel::Private);
    Int64 sum = 0;
    for (const auto& [each, count] : _state.unread) {
        if (allPartners ? each > LAST_CHANNEL : each == key) sum += count;
    }
    return sum;
}

// Clears the count and keeps it at nothing while the key is being read. Only one key is read at a
// time, so the next call makes the former one count again.
void ChatManager::stopUnRead(Int64 key) {
    _state.unread.erase(key);
    _state.beingRead = key;
}

// Private talks

Int64 ChatManager::getReceiverPlayerId(const ChatRecord& record) const {
    // The partner is whoever is not the player: the receiver of an own message, the sender of any
    // other.
    return isOwn(record.senderInfo) ? record.toId : record.senderInfo.playerId;
}

const ChatRecords& ChatManager::getSiLiao(Int64 partnerId) const {
    auto* records = findIn(_state.talks, partnerId);
    return records ? *records : NO_RECORDS;
}

const ChatPlayerInfo* ChatManager::getPlayerInfo(Int64 roleId) const {
    return findIn(_state.partners, roleId);
}

std::vector<PrivateTalk> ChatManager::getSiLiaoList() const {
    std::vector<PrivateTalk> list;
    for (const auto& [partner, records] : _state.talks) {
        auto* unread = findIn(_state.unread, partner);
        // Taking the last record needs a talk that is not empty. That holds because a talk is
        // created only together with its first record.
        list.push_back({records.back(), unread ? *unread : 0});
    }
    // Talks with more unread messages come first and the latest message decides between equals, so
    // an old talk with 2 unread stands before a newer one with none.
    sortBy(list, descending(&PrivateTalk::unread), descending([](auto& talk) { return timeOf(talk.chatData); }));
    return list;
}

void ChatManager::saveSiliaoToClient(ChatRecord& record) {
    const Int64 partner = getReceiverPlayerId(record);
    // An own message must not do this, or the player's data would be filed under the partner's id.
    if (!isOwn(record.senderInfo)) _state.partners[partner] = record.senderInfo;
    if (record.toRoleName.empty()) {
        // For a message from the partner this finds the entry just written, so the sender's name
        // is used.
        auto* known = getPlayerInfo(partner);
        record.toRoleName = (known ? *known : record.senderInfo).name;
    }
    append(_state.talks[partner], record);
    // Spares a write for each message as it comes. Until the delay is over the talks exist only in
    // memory, which is why tearDown() looks for this timer.
    after(SAVE_TIMER, loop().random(1, 10), [this] { dumpSiliao(); });
}

void ChatManager::dumpSiliao() {
    if (_state.historyKey.empty()) return;
    // Works on a copy, so that a partner dropped from storage stays visible until the session
    // ends.
    auto talks = _state.talks;
    // One partner at a time, so a long list shrinks over several logins.
    if (talks.size() > STORED_PARTNERS)
        talks.erase(std::ranges::min_element(talks, {}, [](auto& talk) { return timeOf(talk.second.back()); }));
    // The serialized bytes are turned into Base64 because the storage takes text; loadSiliao()
    // undoes both steps in reverse.
    storage().setText(_state.historyKey, toBase64(sz_T2S(talks)));
    storage().flush();  // nobody else keeps them
}

void ChatManager::loadSiliao() {
    const auto& server = the<SDKManager>().CurServer;
    // Server and role are both part of the key, so characters don't see each other's talks.
    const String key = join(server ? server->server : "", the<RoleManager>().getRoleId().value_or(0), "Siliao");
    // After a reconnect, what is in memory is newer than what is stored.
    if (std::exchange(_state.historyKey, key) == key) return;
    _state.draft = storage().getText(join(key, DRAFT));

    // Removes the talks of the former character even when nothing readable is stored for the new
    // one.
    _state.talks.clear();
    auto stored = unsz_S2T<std::map<Int64, ChatRecords>>(fromBase64(storage().getText(key)));
    if (!stored) return;
    for (auto& [partner, records] : *stored) {
        for (ChatRecord& record : records) {
            // Skips stored records that are not private or don't belong to the partner they are
            // filed under, judged by the same rule that files new ones.
            if (!record.isOn(ChatChannel::Private) || getReceiverPlayerId(record) != partner) continue;
            // The stored number comes from an earlier session and could collide with one given in
            // this session.
            record.serial = ++_state.lastSerial;
            // Later records overwrite earlier ones, so each player's data ends up as in the last
            // record read.
            _state.partners[record.senderInfo.playerId] = record.senderInfo;
            append(_state.talks[partner], record);
        }
    }
}

// Voice clips

void ChatManager::reqChatVoiceData(UInt32 voiceId) {
    // Marked as loading only if the request went out; otherwise no answer would ever remove the
    // mark.
    if (send(ChatVoiceDataReq{voiceId})) _state.loadingVoices.insert(voiceId);
}

void ChatManager::rspChatVoiceData(const ChatVoiceDataRsp& reply) {
    if (reply.result == 0) the<RecorderManager>().writeDataAndPlay(reply);
    // Removed whatever the result, so a clip that failed to load can be asked for again.
    _state.loadingVoices.erase(reply.voiceId);
    setReadedVoiceId(reply.voiceId);
}

void ChatManager::playVoiceAnm(const Ref<Picture>& icon, double seconds) {
    // Only one icon is animated at a time; the former one returns to its silent picture first.
    stopPlayVoiceAnm();
    _state.speakingIcon = icon;
    playFrames(icon, "sound", {.interval = 1, .loop = true});
    // The music resumes only here, when the clip has run its time. stopPlayVoiceAnm() leaves it
    // alone, because it also runs when another clip is about to start.
    after(VOICE_TIMER, seconds, [this] {
        stopPlayVoiceAnm();
        resumeSceneMusic();
    });
}

void ChatManager::stopPlayVoiceAnm() {
    cancel(VOICE_TIMER);
    // The icon is not owned here and may have gone with its window, in which case there is nothing
    // left to reset.
    const auto icon = std::exchange(_state.speakingIcon, {}).lock();
    if (!icon) return;
    stopFrames(icon);
    // Stopping the frames can leave any of them showing, so the resting picture is set explicitly.
    icon->setPicture(SILENT_ICON);
}

MANAGER(ChatManager)

}  // namespace ovri
