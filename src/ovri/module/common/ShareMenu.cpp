/*
 * Puts a dim mask and two buttons on screen, one for each chat channel, and hands the stored
 * message to the chat manager at a click.
 */
#include "ovri/module/common/ShareMenu.h"

#include "ovri/manager/ChatManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/language.h"
#include "widgets/UIPushButton.h"

namespace ovri {

ShareMenu::ShareMenu(const Options& options)
    : _message(options.message), _mask(put<ColourLayer>(*this, {.opacity = 100})) {
    _mask->onTouch([this](const Touch& touch) {
        if (touch.phase == Phase::Ended) dispose();
        return true;
    });
    put<UIPushButton>(
        *this, {.text = getLang("mail_btnLabel_toWorld"), .y = 65, .click = [this] { share(ChatChannel::World); }});
    put<UIPushButton>(
        *this, {.text = getLang("mail_btnLabel_toTeam"), .y = 129, .click = [this] { share(ChatChannel::Legion); }});
}

void ShareMenu::onEnter() {
    // The mask is a child, so the origin is converted into this node's coordinates.
    _mask->setPosition(toLocal({0, 0}));
}

void ShareMenu::share(ChatChannel channel) {
    // This return skips dispose(), so a player outside a group can still pick the other button.
    if (channel == ChatChannel::Legion && !the<RoleManager>().isInGroup()) return showKey("team_1148");
    if (the<ChatManager>().sendWordMsg(channel, _message)) showKey("mail_1060");
    dispose();
}

}  // namespace ovri
