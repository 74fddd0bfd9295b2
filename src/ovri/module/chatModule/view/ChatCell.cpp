/*
 * Lays out one chat record as a row whose height follows from its text. The constructor sets the
 * message first, because its line count decides the height from which head, name and bubble are
 * then placed. Horizontal places are given as distances from the head's edge and go through
 * fromHead(), so one set of numbers serves both the player's own records and those of others. A
 * tap on a head asks for that player's details or, when held, sends a mention that the input panel
 * picks up.
 */
#include "ovri/module/chatModule/view/ChatCell.h"

#include "engine/loop.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/ChatManager.h"
#include "ovri/manager/FriendsManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/chatModule/ChatEvents.h"
#include "ovri/module/chatModule/view/chatRow.h"
#include "ovri/module/language.h"
#include "widgets/display.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

// A full line of 407 fits into the 430 - 2 * 10 = 410 that the widest bubble leaves between its
// paddings.
constexpr double MESSAGE_WIDTH = 407, WIDEST_BUBBLE = 430, PADDING = 10;
constexpr double HEAD_X = 50, HEAD_SCALE = 0.8, BUBBLE_X = 106, BUBBLE_FROM_TOP = 52;
constexpr double MENTION_HOLD = 2;

/// On the legion's own channel its name would say nothing, so there the leaders show their post.
String legionPart(const ChatRecord& record) {
    const ChatGroupInfo& legion = record.senderInfo.groupInfo;
    if (legion.groupId == 0) return {};
    if (!record.isOn(ChatChannel::Legion)) return shownName(legion.groupName);
    const int post = legion.groupPosition;
    // A member with neither of these two posts gets an empty text, and putName() then leaves the
    // part out.
    return post == GameDef::CORPS_POS_1 || post == GameDef::CORPS_POS_2 ? getLang(join("team_109", post)) : "";
}

// Held for less than 2 seconds, the head asks for the player's details; from 2 on it mentions him.
// A long hold on the player's own head does nothing.
void onHeadTapped(const Mention& sender, bool isOwn, double held) {
    if (held < MENTION_HOLD) return the<FriendsManager>().reqFriendsLookReq(sender.id);
    if (!isOwn) dispatchEvent(CHAT_SELECT_PLAYER, sender);
}

}  // namespace

ChatCell::ChatCell(const ChatRecord& record)
    : _serial(record.serial), _isOwn(record.senderInfo.playerId == the<RoleManager>().getRoleId()) {
    const auto follow = [](const String& piece, Point) { the<ChatManager>().chatInfoLinkto(piece); };
    // The message is added before the bubble's picture, so z = 1 is what keeps the words above it.
    const auto message =
        put<UIRichText>(*this, {.layout = VerticalAlign::Centre, .width = MESSAGE_WIDTH, .z = 1, .touched = follow});
    message->setTable(generateContent(record, VoiceForm::Bubble));
    const int lines = message->getLine();
    // Two lines make 70 + 60 = 130 and three make 160, while a single one gets 105. The size must
    // be set before the parts below, which read width() and height().
    setSize({display::width(), lines > 1 ? 70.0 + 30 * lines : 105});

    putHead(record.senderInfo);
    putName(record);
    putBubble(record, *message);
}

void ChatCell::putHead(const ChatPlayerInfo& sender) {
    const Point centre{fromHead(HEAD_X), height() - 54};
    // A sender without a head picture gets the system's, which takes no taps.
    if (sender.headerId == 0) {
        put<Picture>(*this, {.file = "image/chat/system.png", .scale = 0.88, .x = centre.x, .y = centre.y});
        return;
    }
    const auto head = putChatHead(*this, centre, HEAD_SCALE);
    head->show({.head = sender.headerId,
                .frame = sender.biankuangId,
                .cap = sender.maoziId,
                .glasses = sender.yanjingId,
                .pendant = sender.guajianId});
    // Without a player id there is nobody to look up or mention, so the head stays a mere picture.
    if (sender.playerId == 0) return;
    head->setName("head");
    onTap(head, {.press = Press::Brighten},
          [this, who = Mention{sender.playerId, shownName(sender.name)}](const Touch& touch) {
              onHeadTapped(who, _isOwn, touch.held);
          });
}

// Builds the line in the order legion, name, rank, VIP and turns it round for the player's own
// record, so that the legion is nearest the head on either side. A system record has only the name
// that getSenderName() finds in its message.
void ChatCell::putName(const ChatRecord& record) {
    const ChatPlayerInfo& sender = record.senderInfo;
    RichElements line{nameRun(record.isFromSystem() ? getSenderName(record.contentInfo.msg) : shownName(sender.name))};
    if (!record.isFromSystem()) {
        if (const String legion = legionPart(record); !legion.empty())
            line.insert(line.begin(), nameRun(_isOwn ? " " + legion : legion + " ", LEGION_CHAT_COLOUR));
        line.insert(line.end(), {rankMark(sender.junxian), vipMark(sender.vipLevel)});
    }
    // The space beside the legion was chosen for this: "legion " stands before a name, and "
    // legion" follows it once the order is turned.
    if (_isOwn) std::ranges::reverse(line);
    const auto name = put<UIRichText>(*this, {.layout = VerticalAlign::Centre,
                                              .x = fromHead(BUBBLE_X),
                                              .fromTop = 31,
                                              .anchor = _isOwn ? CENTER_RIGHT : CENTER_LEFT});
    setLine(*name, line, width() - BUBBLE_X - PADDING);
}

void ChatCell::putBubble(const ChatRecord& record, UIRichText& message) {
    const bool isHorn = record.noticeType == ChatRecord::HORN && record.senderInfo.level != 0;
    // The order decides: a horn keeps its look even if it is a voice record, and both go before
    // own and other.
    const char* kind = isHorn ? "horn" : record.isVoice() ? "voice" : _isOwn ? "own" : "other";
    // Wrapped text takes the full 410 whatever its longest line is; a single line takes only its
    // real width.
    const double used = message.getLine() > 1 ? WIDEST_BUBBLE - 2 * PADDING : message.getRealWidth();
    const Size size{used + 2 * PADDING + (isHorn ? 10 : 0), std::max(message.height(), 26.0) + 10};
    const double top = height() - BUBBLE_FROM_TOP, farEnd = BUBBLE_X + size.width;

    put<Picture>(*this, {.file = join("image/chat/bubble_", kind, ".png"),
                         .stretch = true,
                         .x = fromHead(BUBBLE_X + size.width / 2),
                         .y = top - size.height / 2,
                         .width = size.width,
                         .height = size.height});
    put<Picture>(*this, {.file = join("image/chat/pointer_", kind, ".png"),
                         .flipX = _isOwn,
                         .x = fromHead(BUBBLE_X - 4),
                         .y = top - 18});
    message.setSize({used, message.height()});
    // The position is the text's left edge, so on the right side its width comes off as well.
    message.setPosition({fromHead(BUBBLE_X + PADDING) - (_isOwn ? used : 0), top - 5 - message.height()});

    if (isHorn)
        put<Picture>(*this, {.file = "image/chat/horn.png", .flipX = _isOwn, .x = fromHead(farEnd + 6), .y = top - 10});
    // The time stands beyond the far end, near the bubble's lower edge; horn and voice records
    // push it out by 58 instead of 34.
    put<Label>(*this, {.text = localTime("%H:%M", record.contentInfo.sendTime),
                       .size = 18,
                       .colour = LABEL_COLOR_TITLE2,
                       .x = fromHead(farEnd + (isHorn || record.isVoice() ? 58 : 34)),
                       .y = top - size.height + 12});
}

}  // namespace ovri
