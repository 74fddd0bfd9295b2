/*
 * Lists legions from the manager's page cache. begin empties the cache and sends a request; list
 * and join replies then redraw the rows.
 */
#include "ovri/module/teamModule/TeamListPanel.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/teamModule/TeamSearchAlert.h"
#include "ovri/module/teamModule/legionLayout.h"

namespace ovri {
namespace {

std::vector<TeamCell::Entry> listedLegions() {
    const auto& pages = the<TeamManager>().getTeamListArray();
    std::vector<TeamCell::Entry> entries(pages.entries().begin(), pages.entries().end());
    // While more pages exist a blank entry is added, so 20 known legions give 21 rows and the last
    // stands for no legion.
    if (pages.hasMore()) entries.emplace_back();
    return entries;
}

}  // namespace

// The mode picks the slot name for the window that holds the panel, and also the columns of both
// heading and cells.
TeamListPanel::TeamListPanel(Borrowed<Node> container, TeamCell::Mode mode)
    : TabPage(container), _dialog(mode == TeamCell::Mode::Browser ? "CreateTeamMod" : "TeamMod") {
    const auto search = [this] {
        _dialog.show<TeamSearchAlert>(
            {.title = getLang("common_10007"), .outside = Outside::Closes, .dim = DialogSlot::LIGHT_DIM});
    };
    body().footer({.buttons = {blueKey("search", getLang("common_10007"), search)}});
    putHead(*body().top(HEAD_ROOM), TeamCell::columns(mode));
    _list = put<ListOf<TeamCell, TeamCell::Entry>>(body(), {.name = "legions", .empty = getLang("team_noLegions")});
    _list->makeCell = [mode] { return make<TeamCell>(mode); };
    _list->source = listedLegions;
}

void TeamListPanel::registerAll() {
    addEvents<CorpsListRsp, CorpsApplyJoinRsp>(*this, [this] { updatePanel(Keep::Place); });
}

void TeamListPanel::begin() {
    // Cleared before the redraw, so rows from an earlier visit do not stand there while the
    // request is under way.
    the<TeamManager>().cleanTeamListInfo();
    the<TeamManager>().reqCorpsListReq();
    updatePanel(Keep::Nothing);
}

void TeamListPanel::updatePanel(Keep keep) {
    // Before its first page the list is not empty, only unknown.
    _list->setVisible(the<TeamManager>().getTeamListArray().lastPage() > 0);
    // Replies keep the reader's place as pages are added; begin passes Keep::Nothing for a fresh
    // start.
    _list->reload(keep);
}

}  // namespace ovri
