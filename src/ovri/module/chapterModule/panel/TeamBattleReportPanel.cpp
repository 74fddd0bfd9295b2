/*
 * Lists the battle reports that TeamBattleManager collects, for one of three lists named by
 * _reports. begin or the menu leads to select, which restarts the list in the manager; the answer
 * and the news of a fought battle both end in refresh, which reloads the rows. Filling the last
 * row asks for more reports, and a row's share key opens a menu outside the panel, which the panel
 * must close itself.
 */
#include "ovri/module/chapterModule/panel/TeamBattleReportPanel.h"

#include "ovri/core/addEvents.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/ShareMenu.h"
#include "widgets/reloadBelowNews.h"

namespace ovri {
namespace {

constexpr double MENU_HEIGHT = 58, GAP = 4, MARGIN = 8, HELP_WIDTH = 600;
// In the order of the menu's labels. The menu counts from 1, so entry 2 takes MENU[1], the
// legion's reports.
constexpr WarReports MENU[] = {WarReports::All, WarReports::Legion, WarReports::Own};

}  // namespace

TeamBattleReportPanel::TeamBattleReportPanel(Borrowed<Node> window, std::optional<WarReports> only)
    : TabPage(window), _reports(only.value_or(WarReports::All)) {
    if (!only) putMenu();
    const auto head = body().top(TableHead::HEIGHT + 2 * GAP);
    put<TableHead>(head, {.columns = TeamCombateCell::columns(), .x = head->width() / 2, .y = head->height() / 2});
    putList();
}

void TeamBattleReportPanel::putMenu() {
    const auto strip = body().top(MENU_HEIGHT);
    _menu = put<UICheckBoxButtonGroup>(
        strip, {.name = "list",
                .labels = {getLang("teamBattle_1065"), getLang("teamBattle_1066"), getLang("teamBattle_1067")},
                .spacing = GAP,
                .buttonSize = Size{144, 46},
                .selected = 1,
                .labelSize = 20,
                .x = MARGIN,
                .y = MARGIN / 2,
                .changed = [this](int entry) { select(MENU[entry - 1]); }});
    put<HelpButton>(
        strip, {.help = "teamBattle_tip2", .boxWidth = HELP_WIDTH, .x = strip->width() - 40, .y = MENU_HEIGHT / 2});
}

void TeamBattleReportPanel::putList() {
    _list = put<ListOf<TeamCombateCell, CorpsWarBattlePair>>(
        body(), {.name = "reports", .gap = TableRow::GAP, .empty = getLang("teamBattle_1084")});
    // Reads _reports when the list loads, so select can change the list without setting a new
    // source.
    _list->source = [this] { return the<TeamBattleManager>().getTeamReportArray(_reports); };
    _list->makeCell = [this] {
        return make<TeamCombateCell>([this](const String& link, Point at) { share(link, at); });
    };
    // indexOf is compared as a count from 1: of 20 entries the cell with index 20 is the last, and
    // filling it asks for more.
    _list->fill = [this](TeamCombateCell& cell, const CorpsWarBattlePair& report) {
        cell.show(report, _reports == WarReports::All);
        // Not from inside the list's own loading: the answer reloads it.
        if (_list->indexOf(cell) == std::ssize(_list->entries()))
            nextFrame("end", [this] { the<TeamBattleManager>().reqMoreReports(_reports); });
    };
}

void TeamBattleReportPanel::registerAll() {
    addEvents<corpsReportRsp, CorpsWarBattleResultNotify>(*this, [this] { refresh(); });
}

void TeamBattleReportPanel::doUnLoad() {
    // The member is emptied before the menu is disposed of, so a second call finds nothing to do.
    // share relies on this to replace an open menu.
    if (_shareMenu) std::exchange(_shareMenu, nullptr)->dispose();
}

/// Above the window, since the list would clip it, and apart from the row, which the next battle moves on.
void TeamBattleReportPanel::share(const String& link, Point at) {
    constexpr double HALF_A_KEY = 80;
    doUnLoad();
    // Held back from the right edge: on a display 640 wide, a press at 600 puts the menu at 560.
    _shareMenu = put<ShareMenu>(layer(LAYER::ALERT_LAYER),
                                {.message = link, .x = std::min(at.x, display::width() - HALF_A_KEY), .y = at.y});
}

void TeamBattleReportPanel::begin() {
    if (_menu && _menu->getSelectedIndex() != 1) return _menu->setSelectedIndex(1);
    select(_reports);
}

/// The old rows stay until the answer comes.
void TeamBattleReportPanel::select(WarReports reports) {
    _reports = reports;
    // Must be set before the request, since the refresh that follows uses it up.
    _fromTop = true;
    the<TeamBattleManager>().restartReports(reports);
}

void TeamBattleReportPanel::refresh() {
    // The first refresh after select starts at the top; later ones go through reloadBelowNews,
    // which tells the reports apart by identityOf.
    if (std::exchange(_fromTop, false)) {
        _list->reload();
    } else {
        reloadBelowNews(*_list, TeamBattleManager::identityOf);
    }
}

}  // namespace ovri
