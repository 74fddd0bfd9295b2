/*
 * Declares the panel that turns typing, emojis, mentions and speech into messages for one channel.
 * The window calls address() at a change of channel; the rest runs on taps and events.
 */
#pragma once

#include "engine/node.h"
#include "ovri/manager/ChatManager.h"
#include "ovri/module/chatModule/ChatModData.h"

namespace ovri {

class Label;
class TextEntry;
class UIPushButton;
class UIRichText;

/// Where the player writes or speaks, on whichever channel the chat window shows.
class ChatInputPanel : public Node {
public:
    static constexpr double HEIGHT = 84;

    struct Options {
        PLACE
    };

    explicit ChatInputPanel(const Options& options);

    /// The tab is a channel's.
    void address(const ChatModData& to);

private:
    void putKeyboardViews();
    void putRecordViews();
    void setInputType(ChatInputType type);

    void setDraft(String draft);
    void insert(const String& tag);
    void onEdited(const String& typed);
    void onSendMsg();
    bool mayTellTheWorld() const;
    void onHoldPressToTalk(const Touch& touch);

    // The tab's number is taken as the channel's, so the two must match.
    ChatChannel channel() const { return ChatChannel(_to.tabId); }
    // Outside private talks it is 0, whatever player id _to carries.
    Int64 partnerId() const { return channel() == ChatChannel::Private ? _to.playerId : 0; }

    ChatModData _to;
    Ref<Node> _keyboardViews, _recordViews, _talkBar;
    Ref<UIPushButton> _voiceKey;
    Ref<TextEntry> _entry;
    // The draft as it will look, hidden while _entry is being edited.
    Ref<UIRichText> _shownDraft;
    Ref<Label> _talkLabel;
};

}  // namespace ovri
