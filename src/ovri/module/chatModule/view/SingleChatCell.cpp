/*
 * Shows one private talk as a row with the partner, a shortened last record, its time and the
 * unread count. show() fills the row and keeps the talk in _talk, from which a tap opens it.
 */
#include "ovri/module/chatModule/view/SingleChatCell.h"

#include "ovri/module/common/Badge.h"
#include "ovri/util/TextUtil.h"
#include "ovri/util/TimeFormat.h"
#include "widgets/display.h"

namespace ovri {

// Copies elements until a room of 40 is used up. Twelve wide characters take 36 and an emoji 3,
// which leaves 1, so a second emoji ends the preview. A voice record is returned uncut.
RichElements chatPreview(const ChatRecord& record) {
    RichElements elements = generateContent(record, VoiceForm::Compact);
    if (record.isVoice()) return elements;

    constexpr double WIDE = 3, NARROW = 1.5;  // as cutName() weighs
    double room = 40;
    RichElements preview;
    for (RichElement& element : elements) {
        if (auto* run = std::get_if<RichTextRun>(&element)) {
            const CutText cut = cutName(run->text, room);
            run->text = cut.text;
            // Counts what was kept after the cut, so the next element gets only the room that is
            // left.
            for (const Character& each : characters(cut.text)) room -= each.code < 0x80 ? NARROW : WIDE;
            preview.push_back(std::move(element));
            if (cut.wasLonger) break;
        } else {
            if ((room -= WIDE) < 0) break;
            preview.push_back(std::move(element));
        }
    }
    preview.emplace_back(
        RichTextRun{.text = "...", .size = CHAT_TEXT_SIZE, .colour = getNomalColor(record.senderInfo.playerId)});
    return preview;
}

// The tap reads _talk when it happens, so it opens the talk shown last.
SingleChatCell::SingleChatCell()
    : ChatListRow(84, [this] { dispatchEvent(CHAT_SHOW_TAB, ChatModData(_talk)); }),
      _time(put<Label>(*this, {.size = 18, .colour = LABEL_COLOR_TITLE2, .x = 616, .y = 84, .anchor = CENTER_RIGHT})),
      _preview(put<UIRichText>(*this, {.layout = VerticalAlign::Centre, .x = TEXT_X, .y = 40, .anchor = CENTER_LEFT})),
      _unread(put<Badge>(*this, {.autoHide = true, .cap = 10, .scale = 1, .x = 596, .y = 40})) {}

void SingleChatCell::show(const PrivateTalk& talk) {
    const ChatRecord& record = talk.chatData;
    const Int64 partnerId = the<ChatManager>().getReceiverPlayerId(record);
    const ChatPlayerInfo* known = the<ChatManager>().getPlayerInfo(partnerId);
    // For a partner ChatManager does not know, the record supplies the name and the other values
    // stay at their defaults.
    const ChatPlayerInfo partner = known ? *known : ChatPlayerInfo{.name = record.toRoleName};
    _talk = {ChatTab::TALK, partnerId, partner.name};

    _head->show({.head = partner.headerId});
    setLine(*_name, {vipMark(partner.vipLevel), rankMark(partner.junxian), nameRun(shownName(record.toRoleName))}, 320);
    _time->setText(formatDateTime(record.contentInfo.sendTime));
    setLine(*_preview, chatPreview(record), 430);
    _unread->updateNum(talk.unread);
}

}  // namespace ovri
