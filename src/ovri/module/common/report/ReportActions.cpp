/*
 * Stacks a touch sheet as large as the screen, a plate, and a column of button rows. The
 * constructor puts in the row for sharing; derived panels add theirs through addRow(), which fits
 * the plate to the column each time.
 */
#include "ovri/module/common/report/ReportActions.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/ChatManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/alerts/Window.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {
namespace {

constexpr double WIDTH = 470, PADDING = 20, ROW_HEIGHT = 58, HEADING_WIDTH = 110;

}  // namespace

ReportActions::ReportActions(ChatTag link) : _link(std::move(link)) {
    put<Node>(*this, {.width = display::width(), .height = display::height()})->onTouch([this](const Touch&) {
        dispose();
        return true;
    });
    _plate = putTitledPlate(*this, {WIDTH, ROW_HEIGHT}, "");
    // The plate takes the touches that fall between the buttons, which would otherwise reach the
    // sheet behind it and close the panel.
    _plate->setTouchEnabled(true);
    _rows = put<Column>(*this, {.gap = 12, .x = display::cx(), .y = Footer::HEIGHT + PADDING, .anchor = BOTTOM_CENTER});
    addRow(getLang("mail_title_share"),
           {goldKey("World", getLang("mail_btnLabel_toWorld"), [this] { share(ChatChannel::World); }),
            goldKey("Team", getLang("mail_btnLabel_toTeam"), [this] { share(ChatChannel::Legion); })});
}

ButtonRow& ReportActions::addRow(const String& heading, std::vector<UIPushButton::Options> buttons) {
    const auto row = put<Node>(_rows, {.width = WIDTH - 2 * PADDING, .height = ROW_HEIGHT});
    put<Text>(row, {.text = heading, .style = Text::NAME, .x = 6, .y = ROW_HEIGHT / 2, .width = HEADING_WIDTH});
    const auto keys = put<ButtonRow>(row, {.buttons = std::move(buttons),
                                           .gap = 16,
                                           .x = HEADING_WIDTH + 16,
                                           .y = ROW_HEIGHT / 2,
                                           .anchor = CENTER_LEFT});
    // One row makes the plate 58 + 40 = 98 high, two rows with the gap between them 58 + 12 + 58 +
    // 40 = 168. Its middle rises with half the height, so the lower edge stays on the footer.
    _plate->setSize({WIDTH, _rows->height() + 2 * PADDING});
    _plate->setPosition({display::cx(), Footer::HEIGHT + _plate->height() / 2});
    return *keys;
}

void ReportActions::share(ChatChannel channel) const {
    if (channel == ChatChannel::Legion && !the<RoleManager>().isInGroup()) return showKey("team_1148");
    // The event waits for a true from sendWordMsg(), as listeners take it for a finished share.
    if (the<ChatManager>().sendWordMsg(channel, _link.text())) dispatchEvent(EventName::EMAIL_SHARE_SUCCESS);
}

}  // namespace ovri
