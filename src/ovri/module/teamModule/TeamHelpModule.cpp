/*
 * Requests the legion's help calls on each load, then redraws the list and its footer key from the
 * team manager whenever a help reply, notice or event comes in.
 */
#include "ovri/module/teamModule/TeamHelpModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/HelpButton.h"

namespace ovri {

void TeamHelpModule::registerAll() {
    addEvent<CorpsHelpInfoRsp>([this] { refreshList(); });
    addEvent<CorpsAddHelpNotify>([this] { refreshList(); });
    addEvent(EventName::BUILD_HELP_OTHER, [this] { refreshList(); });
}

void TeamHelpModule::initUI() {
    setTitle(getLang("team_1171"));
    _footer = body().footer(
        {.buttons = {goldKey("helpAll", getLang("team_1174"), [] { the<TeamManager>().reqCorpsHelpOther(); })}});
    put<HelpButton>(_footer, {.help = "team_1175", .boxWidth = 520, .x = 590, .y = Footer::HEIGHT / 2});
    _list = put<ListOf<TeamHelpCell, TeamHelpInfo>>(body(), {.empty = getLang("team_noCalls")});
    _list->source = [] { return the<TeamManager>().getHelpList(); };
}

void TeamHelpModule::doLoad(const LoadData& /*data*/) {
    // The key starts grey because the manager's count may be older than this request. refreshList
    // settles it when an answer arrives, and greys it again at a count of 0.
    setGray(_footer->button("helpAll"), true);
    the<TeamManager>().reqCorpsHelpInfo();
}

void TeamHelpModule::refreshList() {
    setGray(_footer->button("helpAll"), the<TeamManager>().othersToHelp() == 0);
    _list->reload(Keep::Place);
}

SCREEN(TeamHelpModule)

}  // namespace ovri
