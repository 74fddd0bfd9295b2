#include "ovri/module/arenaModule/ArenaEMailModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/ArenaManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/alert.h"
#include "ovri/module/arenaModule/panel/ArenaEMailPanel.h"

namespace ovri {
namespace {

// The tabs are numbered as their reports are opened.
constexpr int OWN = GameDef::ARENA_REPORT_TYPE_1, TOP_TEN = GameDef::ARENA_REPORT_TYPE_2;

void doIgnore() {
    showAlert({.type = "ArenaEMailModule:doIgnore", .text = getLang("mail_huLueAll_mail_tips"), .today = true},
              [] { the<ArenaManager>().reqArenaReadReportReq(ArenaManager::ALL_REPORTS); });
}

/// The player's own, on either tab.
void removeAllEMail() {
    showAlert({.type = "ArenaEMailModule:removeAllEMail", .text = getLang("arena_removeAll"), .today = true},
              [] { the<ArenaManager>().reqArenaDelReportReq(ArenaManager::ALL_REPORTS); });
}

}  // namespace

void ArenaEMailModule::registerAll() {
    addEvents<ArenaReadReportRsp, ArenaReportRsp, ArenaDelReportRsp>(*this, [this] { openTab(selectedIndex()); });
}

void ArenaEMailModule::initUI() {
    setTitle(getLang("arena_1004"));
    _footer = body().footer({.buttons = {redKey("Remove", getLang("mail_btnLabel_remove"), removeAllEMail),
                                         blueKey("Ignore", getLang("mail_btnLabel_ignore"), doIgnore)}});
    const auto counts = body().bottom(38);
    put<ColourLayer>(counts, {.opacity = 150, .width = counts->width(), .height = counts->height()});
    _totalLabel = put<Text>(counts, {.x = 22, .y = 19, .width = 120});
    _unreadLabel = put<Text>(counts, {.x = 150, .y = 19, .width = 120});
    put<Text>(
        counts,
        {.text = getLang("arena_1030"), .style = Text::BAD, .align = Align::Right, .x = 618, .y = 19, .width = 340});

    addTab(getLang("arena_1005"), [this] { return makePage<ArenaEMailPanel>(OWN); });
    addTab(getLang("arena_1006"), [this] { return makePage<ArenaEMailPanel>(TOP_TEN); });
}

void ArenaEMailModule::doLoad(const LoadData&) {
    openTab(OWN);
}

void ArenaEMailModule::showCounts() {
    const bool own = selectedIndex() == OWN;
    const auto [total, unread] = the<ArenaManager>().getPersonalReportNum();
    _totalLabel->setText(getLang("mail_totalMail_count", own ? total : the<ArenaManager>().getTopTenReportNum()));
    _unreadLabel->setText(own ? getLang("mail_unreadMail_count", unread) : "");
    _footer->button("Ignore").setVisible(own);
    _footer->buttons().arrange();
    if (!own) return;
    for (const char* name : {"Remove", "Ignore"}) setGray(_footer->button(name), total == 0);
}

SCREEN(ArenaEMailModule)

}  // namespace ovri
