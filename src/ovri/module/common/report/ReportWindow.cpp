/*
 * Sets up the frame of a report viewer: the page, its row of keys and a floating panel of actions.
 * newPage() disposes of the former page and its keys, so content has to be put in again after each
 * call. The makers of keys return only options, which become buttons in newPage(). The panel hangs
 * on the root and not on the page, so it is closed separately: after a share, before another one
 * opens and when the window disappears.
 */
#include "ovri/module/common/report/ReportWindow.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/MailManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/layout/ScrollColumn.h"
#include "ovri/module/mailModule/WriteMailData.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

constexpr double RIM = 6, KEY_GAP = 8, KEY_Y = 39, ACTIONS_Z = 100;

}  // namespace

void ReportWindow::registerAll() {
    addEvent(EventName::EMAIL_SHARE_SUCCESS, [this] {
        showKey("mail_1060");
        closeActions();
    });
}

Body& ReportWindow::newPage(String title, const std::vector<Key>& keys) {
    setTitle(std::move(title));
    if (_page) _page->dispose();
    _page = put<Node>(body(), {});
    Body& page = *Body::putIn(*_page, {0, 0, body().width(), body().height()});
    _keys.clear();
    if (std::ranges::none_of(keys, &Key::has_value)) return page;

    const auto footer = page.footer({});
    // Empty keys count too, which keeps the others in place. Four keys in a footer 612 wide have a
    // pitch of 150 and middles at 81, 231, 381 and 531.
    const double pitch = (footer->width() - 2 * RIM) / static_cast<double>(keys.size());
    for (double x = RIM - pitch / 2; Key key : keys) {
        x += pitch;
        if (!key) continue;
        key->width = std::min(pitch - KEY_GAP, BUTTON_SIZE_3.width);
        key->height = BUTTON_SIZE_3.height;
        key->x = x;
        key->y = KEY_Y;
        _keys.push_back(put<UIPushButton>(footer, *key));
    }
    return page;
}

Column& ReportWindow::scrollingRest(Body& page) {
    return put<ScrollColumn>(page, {.y = RIM, .width = page.width(), .height = page.height() - 2 * RIM})->column();
}

UIPushButton& ReportWindow::key(std::string_view name) const {
    // The name has to belong to a key shown on the present page; one left empty by keyIf() has no
    // button to find.
    return **std::ranges::find(_keys, name, &Node::name);
}

UIPushButton::Options ReportWindow::removeKey(const String& alertType, Callback remove) {
    return redKey("Remove", getLang("common_10005"), [alertType, remove] {
        showAlert({.type = alertType, .text = getLang("mail_remove_Onemail_tips"), .today = true}, remove);
    });
}

UIPushButton::Options ReportWindow::actionsKey(std::function<Ref<ReportActions>()> makePanel) {
    return blueKey("Operat", getLang("mail_btnLabel_operat"), [this, makePanel] {
        // Only one panel is remembered, so the former one has to go before the next is made.
        closeActions();
        _actions = makePanel();
        _root->add(_actions, ACTIONS_Z);
    });
}

UIPushButton::Options ReportWindow::writeKey(const String& receiver) {
    return blueKey("Write", getLang("mail_btnLabel_write"),
                   [receiver] { open("WriteEMailMod", WriteMailData{receiver}); });
}

UIPushButton::Options ReportWindow::replayKey(Int64 battleId) {
    return goldKey("Video", getLang("mail_btnLabel_video"),
                   [battleId] { the<MailManager>().reqFightReportReq(battleId); });
}

void ReportWindow::disappear() {
    closeActions();
    BaseWindow::disappear();
}

void ReportWindow::closeActions() {
    if (_actions) std::exchange(_actions, {})->dispose();
}

}  // namespace ovri
