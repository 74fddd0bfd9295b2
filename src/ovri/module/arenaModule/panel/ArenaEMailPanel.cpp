/*
 * Fills a tab page with the personal or the top ten reports, as the given type decides. The list
 * asks the manager through a function, so a reload shows what the manager holds by then.
 */
#include "ovri/module/arenaModule/panel/ArenaEMailPanel.h"

#include "ovri/manager/ArenaManager.h"
#include "ovri/module/arenaModule/view/ArenaEMailCell.h"

namespace ovri {

ArenaEMailPanel::ArenaEMailPanel(Borrowed<Node> window, int openType) : TabPage(window) {
    const auto list = put<ListOf<ArenaEMailCell, ArenaReportBrief>>(body(), {.empty = getLang("arena_noReports")});
    list->makeCell = [openType] { return make<ArenaEMailCell>(openType); };
    list->source = [openType] {
        const auto& arena = the<ArenaManager>();
        return openType == GameDef::ARENA_REPORT_TYPE_1 ? arena.getPersonalReportList() : arena.getTopTenReportList();
    };
    _listView = list;
}

}  // namespace ovri
