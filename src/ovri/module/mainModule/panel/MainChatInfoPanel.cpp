/*
 * Shows the latest chat message on one line, beside a badge with a count. A message arrives by the
 * ADDED events of three channels, or on load from the last one known at login; show() keeps it,
 * shortens it to the width of the line and counts anew. The kept message later decides which
 * conversation a tap opens. World messages appear on the line but do not add to the badge.
 */
#include "ovri/module/mainModule/panel/MainChatInfoPanel.h"

#include "engine/format.h"
#include "engine/typeset.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/chatModule/ChatModData.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/common/chatText.h"
#include "ovri/module/mainModule/hub.h"
#include "ovri/module/screens.h"
#include "widgets/UIRichText.h"
#include "widgets/display.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr Size LINE{540, 40};
constexpr double TEXT_SIZE = 20;

/// Shortens the last element that can be shortened by about that width; what is no text goes as a whole.
void shorten(RichElements& line, double excess) {
    // back() needs at least one element, which the loop in showFitting checks first.
    auto* run = std::get_if<RichTextRun>(&line.back());
    if (!run) return line.pop_back();
    auto letters = characters(run->text);
    // Letters go from the end until their widths cover the excess: for 25 too many and letters 10
    // wide, three go.
    while (excess > 0 && !letters.empty()) {
        excess -= characterWidth(letters.back().code, run->size.value_or(TEXT_SIZE));
        letters.pop_back();
    }
    if (letters.empty()) return line.pop_back();
    // The letters point into run->text, so the end of the last one kept, less the start of the
    // text, is the new length in bytes, and no letter is split.
    run->text.resize(letters.back().bytes.data() + letters.back().bytes.size() - run->text.data());
}

/// Ends in dots where it is too long.
void showFitting(UIRichText& text, RichElements line) {
    text.setTable(line);
    // The first cut reckons without the dots, so the result is measured again. Each pass drops at
    // least a letter or an element, so the loop ends, if need be with the dots alone.
    while (text.getRealWidth() > LINE.width && !line.empty()) {
        shorten(line, text.getRealWidth() - LINE.width);
        // The dots go on a copy, so that the next pass shortens the message and not them.
        RichElements cut = line;
        cut.emplace_back(RichTextRun{.text = "…"});
        text.setTable(cut);
    }
}

}  // namespace

MainChatInfoPanel::MainChatInfoPanel(Borrowed<Node> container) : BasePage(container, {.z = 1}) {
    const auto strip = put<Picture>(_root, {.file = "#main/main_chat_bg.png",
                                            .stretch = true,
                                            .x = display::cx(),
                                            .y = 82,
                                            .width = display::width(),
                                            .height = LINE.height,
                                            .anchor = Point{0.5, 0}});
    strip->setName("chatLine");
    onTap(strip, {.press = Press::Shrink}, [this] { openChat(); });
    put<Picture>(strip, {.file = "#main/icon_chat_information.png", .x = display::width() - 36, .y = 20});

    const auto window = put<Node>(strip, {.x = 12});
    window->setClip(Rect{0, 0, LINE.width, LINE.height});
    _line =
        put<UIRichText>(window, {.size = TEXT_SIZE, .layout = VerticalAlign::Centre, .y = 22, .anchor = CENTER_LEFT});
    _unread = put<Badge>(strip, {.autoHide = true, .x = display::width() - 20, .y = 36});
    slideIn(strip, -109);
}

void MainChatInfoPanel::registerAll() {
    for (const ChatChannel channel : {ChatChannel::Private, ChatChannel::World, ChatChannel::Legion}) {
        addEvent(ChatManager::ADDED.of(static_cast<Int64>(channel)),
                 [this](const ChatRecord& record) { show(record); });
    }
    addEvent(ChatManager::UNREAD_CHANGED, [this] { countUnread(); });
}

void MainChatInfoPanel::doLoad(const LoadData&) {
    if (const auto& last = the<ChatManager>().getLoginLastChat()) show(*last);
}

void MainChatInfoPanel::show(const ChatRecord& record) {
    _record = record;
    showFitting(*_line, generateSimpleChatInfo(record));
    countUnread();
}

void MainChatInfoPanel::countUnread() {
    const auto& chat = the<ChatManager>();
    _unread->updateNum(chat.getUnRead(ChatChannel::Private) + chat.getUnRead(ChatChannel::Legion));
}

void MainChatInfoPanel::openChat() const {
    if (!_record) return open("ChatMod");
    const ChatPlayerInfo& sender = _record->senderInfo;
    // For the player's own message the other side is its receiver, otherwise its sender.
    const bool isOwn = sender.playerId == the<RoleManager>().getRoleId();
    open("ChatMod", ChatModData{.tabId = _record->channel,
                                .playerId = isOwn ? _record->toId : sender.playerId,
                                .playerName = isOwn ? _record->toRoleName : sender.name});
}

}  // namespace ovri
