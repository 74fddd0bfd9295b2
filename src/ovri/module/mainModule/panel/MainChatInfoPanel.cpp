#include "ovri/module/mainModule/panel/MainChatInfoPanel.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/manager/chatText.h"
#include "ovri/module/chatModule/ChatModData.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/mainModule/hub.h"
#include "ovri/module/screens.h"
#include "widgets/UIRichText.h"
#include "widgets/display.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr Size LINE{540, 40};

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
    _line = put<UIRichText>(window, {.size = 20, .layout = VerticalAlign::Centre, .y = 22, .anchor = CENTER_LEFT});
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
    _line->setTable(generateSimpleChatInfo(record));
    countUnread();
}

void MainChatInfoPanel::countUnread() {
    const auto& chat = the<ChatManager>();
    _unread->updateNum(chat.getUnRead(ChatChannel::Private) + chat.getUnRead(ChatChannel::Legion));
}

void MainChatInfoPanel::openChat() const {
    if (!_record) return open("ChatMod");
    const ChatPlayerInfo& sender = _record->senderInfo;
    const bool isOwn = sender.playerId == the<RoleManager>().getRoleId();
    open("ChatMod", ChatModData{.tabId = _record->channel,
                                .playerId = isOwn ? _record->toId : sender.playerId,
                                .playerName = isOwn ? _record->toRoleName : sender.name});
}

}  // namespace ovri
