/*
 * Lets the player write a draft or hold a bar to speak, and sends the result to the channel last
 * given to address(). The draft lives in ChatManager, not here: typing, emojis and mentions all
 * end in setDraft(), which stores the text and draws it. At rest the entry is empty and
 * _shownDraft shows the draft with its tags rendered; while the player edits, the entry holds the
 * text and _shownDraft is hidden. One of the two sets of views is visible at a time, as
 * setInputType() decides.
 */
#include "ovri/module/chatModule/view/ChatInputPanel.h"

#include "config.h"
#include "ovri/module/chatModule/ChatEvents.h"
#include "ovri/module/chatModule/EmojiData.h"
#include "ovri/module/chatModule/RecordData.h"
#include "ovri/module/chatModule/chatDraft.h"
#include "ovri/module/common/chatText.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/ChatTag.h"
#include "ovri/util/TextUtil.h"
#include "widgets/TextEntry.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

constexpr double MIDDLE = 40, MODE_KEY_X = 40;
constexpr Rect FIELD{76, 14, 372, 52};
// The field leaves 372 - 20 = 352 for the drawn draft.
constexpr double FIELD_INSET = 10, DRAFT_ROOM = FIELD.width - 2 * FIELD_INSET;
constexpr double WORLD_INTERVAL = 1;

const String& draft() {
    return the<ChatManager>().getCacheWorldMsg();
}

void toggleRemoteLog() {
    int& remoteLog = config().REMOTE_LOG;
    // Any value but 0 counts as on and goes back to 0.
    remoteLog = remoteLog == 0 ? 1 : 0;
    showWord(remoteLog ? "开启日志成功" : "关闭日志成功");
}

}  // namespace

ChatInputPanel::ChatInputPanel(const Options&) {
    put<Picture>(*this, {.file = "image/chat/input_bar.png",
                         .insets = Rect{8, 40, 8, 1},
                         .width = display::width(),
                         .height = HEIGHT,
                         .anchor = BOTTOM_LEFT});
    // Both sets of views must exist before the input type and the draft are restored, as these
    // calls write to them.
    putKeyboardViews();
    putRecordViews();
    setInputType(the<ChatManager>().getInputType());
    setDraft(draft());

    // Emojis and mentions reach the draft as tags of kind e and p, whichever module sent the
    // event.
    addEvent(CHAT_SELECT_EMOJI, [this](const EmojiChoice& emoji) {
        insert(ChatTag{'e', {join(emoji.emojiId)}}.text());
    });
    addEvent(CHAT_SELECT_PLAYER, [this](const Mention& who) { insert(ChatTag{'p', {join(who.id), who.name}}.text()); });
}

void ChatInputPanel::putKeyboardViews() {
    _keyboardViews = put<Node>(*this);
    _voiceKey = put<UIPushButton>(
        _keyboardViews,
        {.name = "voiceMode", .skin = "image/chat/btn_voice.png", .x = MODE_KEY_X, .y = MIDDLE, .click = [this] {
             setInputType(ChatInputType::Voice);
         }});
    // The stored draft goes into the entry in its editable form, and the drawn one makes way for
    // it. onEdited() reverses this at the end.
    const auto beginEditing = [this] {
        _entry->setText(editorTextOf(draft()));
        _shownDraft->setVisible(false);
    };
    _entry = put<TextEntry>(_keyboardViews, {.name = "input",
                                             .size = CHAT_TEXT_SIZE,
                                             .x = FIELD.centre().x,
                                             .y = MIDDLE,
                                             .width = FIELD.width,
                                             .height = FIELD.height,
                                             .began = beginEditing,
                                             .ended = [this](const String& typed) { onEdited(typed); }});
    const auto window = put<Node>(_keyboardViews, {.x = FIELD.x + FIELD_INSET, .y = FIELD.y});
    // The clip hides what a long draft has beyond the field once setDraft() has shifted it to the
    // left.
    window->setClip(Rect{0, 0, DRAFT_ROOM, FIELD.height});
    _shownDraft =
        put<UIRichText>(window, {.layout = VerticalAlign::Centre, .y = FIELD.height / 2, .anchor = CENTER_LEFT});

    put<UIPushButton>(_keyboardViews,
                      {.name = "emoji", .skin = "image/chat/btn_emoji.png", .x = 484, .y = MIDDLE, .click = [] {
                           open("EmojiMod", EmojiData{.pos = {0, 175}});
                       }});
    put<UIPushButton>(_keyboardViews, {.name = "send",
                                       .text = getLang("chat_send"),
                                       .skin = BUTTON_YELLOW,
                                       .size = ButtonSize{110, 56},
                                       .x = 575,
                                       .y = MIDDLE,
                                       .click = [this] { onSendMsg(); }});
}

void ChatInputPanel::putRecordViews() {
    constexpr Size BAR{554, 56};
    _recordViews = put<Node>(*this);
    put<UIPushButton>(
        _recordViews,
        {.name = "keyboardMode", .skin = "image/chat/btn_keyboard.png", .x = MODE_KEY_X, .y = MIDDLE, .click = [this] {
             setInputType(ChatInputType::Keyboard);
         }});
    _talkBar = put<Picture>(_recordViews, {.file = "image/common/touchChat.png",
                                           .stretch = true,
                                           .x = FIELD.x + BAR.width / 2,
                                           .y = MIDDLE,
                                           .width = BAR.width,
                                           .height = BAR.height});
    _talkBar->setName("talk");
    _talkLabel = put<Label>(
        _talkBar, {.text = "按住说话", .size = 24, .colour = COLOR_TAB_ON, .x = BAR.width / 2, .y = BAR.height / 2});
    // Moves are left out, so that onHoldPressToTalk() sees just the start of a touch and its end;
    // otherwise a finger that slides would end the recording.
    _talkBar->onTouch([this](const Touch& touch) {
        if (touch.phase != Phase::Moved) onHoldPressToTalk(touch);
        return true;
    });
}

void ChatInputPanel::address(const ChatModData& to) {
    // This goes first, because channel() reads it.
    _to = to;
    const bool writingOnly = channel() == ChatChannel::World;
    _voiceKey->setGray(writingOnly);
    // The switch is stored in ChatManager as well, so the keyboard remains when the player goes on
    // to another channel.
    if (writingOnly) setInputType(ChatInputType::Keyboard);
}

void ChatInputPanel::setInputType(ChatInputType type) {
    the<ChatManager>().setInputType(type);
    _keyboardViews->setVisible(type == ChatInputType::Keyboard);
    _recordViews->setVisible(type == ChatInputType::Voice);
}

// Takes a copy, since onEdited() may pass the stored draft itself, which the last line replaces.
// The placeholder is emptied when there is a draft, or it would show through the drawn text. A
// draft 500 wide is put at 352 - 500 = -148 and shows its end; one of 200 stays at 0.
void ChatInputPanel::setDraft(String text) {
    _entry->setText({});
    _entry->setPlaceholder(text.empty() ? getLang("chat_input_hint") : "");
    _shownDraft->setTable(asParagraph(generateWordMsgToTable(text)));
    _shownDraft->setVisible(true);
    // Of a long one the end is shown, where the next emoji will appear.
    _shownDraft->setX(std::min(0.0, DRAFT_ROOM - _shownDraft->width()));
    the<ChatManager>().setCacheWorldMsg(std::move(text));
}

void ChatInputPanel::insert(const String& tag) {
    // A tag that would make the draft too long is left out whole, because half a tag could not be
    // drawn.
    if (const String longer = draft() + tag; getStringNum(longer) <= LONGEST_CHAT_MESSAGE) setDraft(longer);
}

void ChatInputPanel::onEdited(const String& typed) {
    // Empty input never counts as the toggle, even if the configured word is empty.
    const bool isToggle = !typed.empty() && typed == config().REMOTE_LOG_TOGGLE;
    if (isToggle) toggleRemoteLog();
    // After the toggle the old draft is put back, so the word itself does not end up in it.
    setDraft(isToggle ? draft() : draftFromEditor(typed, draft()));
}

// Refuses a repeated text first, then one that comes too soon, and tells the player which it was.
// With an interval of 0.4 seconds the message is refused, with 1 it may go.
bool ChatInputPanel::mayTellTheWorld() const {
    const auto& chat = the<ChatManager>();
    const double interval = chat.getLastWorldMsgInterval();
    if (chat.isSameWorldChatMsg(draft())) {
        showWord("无法发送重复消息");
    } else if (interval >= 0 && interval < WORLD_INTERVAL) {  // below 0 the clock has been set back
        showWord(join("请", WORLD_INTERVAL, "秒后在发言"));
    } else {
        return true;
    }
    return false;
}

void ChatInputPanel::onSendMsg() {
    auto& chat = the<ChatManager>();
    const bool toTheWorld = channel() == ChatChannel::World;
    // An empty draft skips this check and is left to sendWordMsg().
    if (toTheWorld && !draft().empty() && !mayTellTheWorld()) return;
    // If sending fails, the draft stays for another try and the world's interval does not start.
    if (!chat.sendWordMsg(channel(), draft(), partnerId(), _to.playerName)) return;
    if (toTheWorld) {
        chat.setLastWorldMsgTime();
        // This has to come before setDraft({}), which empties the text that draft() returns.
        chat.setLastWorldChatMsg(draft());
    }
    setDraft({});
}

// A touch that begins opens the recorder with the channel, the partner and the finger's place.
// Lifting the finger closes it with the last place; a touch that ends in another way closes it
// without one, so the two endings can be told apart.
void ChatInputPanel::onHoldPressToTalk(const Touch& touch) {
    const bool held = touch.phase == Phase::Began;
    if (held) touch.takeAlone();  // another finger on the glass must not end it
    _talkBar->setScale(held ? 0.95 : 1);
    _talkLabel->setText(held ? "松开结束" : "按住说话");

    const LoadData::Place at{touch.at.x, touch.at.y};
    if (held) return open("RecordMod", RecordData{static_cast<UInt16>(channel()), partnerId(), _to.playerName, at});
    close("RecordMod", touch.phase == Phase::Ended ? LoadData(at) : LoadData());
}

}  // namespace ovri
