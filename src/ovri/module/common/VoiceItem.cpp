/*
 * Lays out a voice clip as a speaker icon and its length in seconds, in one of two forms. The
 * bubble adds a mark for an unplayed clip and a tap handler that leads to play(). The compact form
 * gets neither, so `_unplayed` stays null there and play() must not be called for it.
 */
#include "ovri/module/common/VoiceItem.h"

#include "ovri/manager/AudioManager.h"
#include "ovri/manager/ChatManager.h"
#include "ovri/manager/RecorderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/language.h"
#include "widgets/display.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr UInt32 LONGEST = 30;  // seconds; the sender may claim any number

}  // namespace

VoiceItem::VoiceItem(const ChatRecord& record, VoiceForm form)
    : _voiceId(record.contentInfo.voiceId.value_or(0)),
      _seconds(std::min(record.contentInfo.duration, LONGEST)),
      _icon(put<Picture>(*this, {.file = SILENT_ICON})) {
    const bool isBubble = form == VoiceForm::Bubble;
    // Ten units for each second: a 5 second clip is 110 wide, and one that claims 500 is cut to 30
    // and is 360 wide.
    setSize({60.0 + 10 * _seconds, _icon->height() + (isBubble ? 10 : 0)});
    _icon->setPosition({_icon->width() / 2, height() / 2});
    if (!isBubble) {
        putCompact();
        return;
    }
    putBubble(record.senderInfo.playerId == the<RoleManager>().getRoleId());
}

void VoiceItem::putBubble(bool isOwn) {
    const double middle = height() / 2;
    _icon->setFlipX(isOwn);
    // The player's own bubble is laid out from the right: at 110 wide, the text stands at 65
    // instead of 45.
    if (isOwn) _icon->setX(width() - _icon->x());
    put<Label>(*this, {.text = join(_seconds, "S"),
                       .size = 14,
                       .colour = rgb(0x25180c),
                       .x = isOwn ? width() - 45 : 45,
                       .y = middle});
    _unplayed = put<Picture>(
        *this, {.file = "image/common/zhujiemian_hongdian.png", .x = isOwn ? -35 : width() + 30, .y = height() - 6});
    _unplayed->setVisible(!the<ChatManager>().isVoiceReaded(_voiceId));
    setName("voice");
    onTap(*this, {.swallow = false}, [this] { play(); });
}

void VoiceItem::putCompact() {
    _icon->setScale(0.8);
    put<Label>(*this, {.text = join(_seconds, "S"),
                       .size = 20,
                       .colour = COLOR_6,
                       .x = _icon->width() + 2,
                       .y = height() / 2,
                       .anchor = CENTER_LEFT});
}

void VoiceItem::play() {
    auto& chat = the<ChatManager>();
    // Returns before any audio is stopped, so a second tap while the clip loads does not start it
    // anew.
    if (chat.isVoiceLoading(_voiceId)) return showWord("正在播放,请等待...");
    _unplayed->setVisible(false);
    the<AudioManager>().stopAllAudio();  // first, or it would stop the clip too
    chat.playVoiceAnm(_icon, _seconds);
    the<RecorderManager>().playRecord(_voiceId);
}

}  // namespace ovri
