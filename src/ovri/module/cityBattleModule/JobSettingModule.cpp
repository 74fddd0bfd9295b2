/*
 * Builds the window in which offices are given out, with a list of offices and, over it, a popup
 * of candidates for the office that was tapped. doLoad puts the list and asks the server for
 * offices and legion members, and the handlers from registerAll fill the list as the replies come.
 * A tap in a cell leads to chooseMember, and the popup closes again when the server answers that
 * an office was set. _members links the two: it is set while the popup is open and empty
 * otherwise.
 */
#include "ovri/module/cityBattleModule/JobSettingModule.h"

#include "ovri/manager/TeamManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/layout/reloadFitted.h"

namespace ovri {
namespace {

// Handed to reloadFitted for both lists, the offices and the candidates.
constexpr std::size_t MOST_ROWS = 8;

}  // namespace

void JobSettingModule::registerAll() {
    addEvent<CityTeamOfficeListRsp>([this] { showOffices(); });
    addEvent<CitySetOffcieRsp>([this] {
        showOffices();
        // The popup's closed callback empties _members, so a local reference holds the popup while
        // close() runs.
        if (const Ref<Popup> members = _members) members->close();
    });
}

void JobSettingModule::doLoad(const LoadData&) {
    Column& column = popup({.title = getLang("cityBattle_1012")}).column();
    const auto head = put<Node>(column, {.width = column.width(), .height = 44});
    put<Text>(head, {.text = getLang("cityBattle_1042"), .size = 20, .y = 22, .width = head->width() - 60});
    put<HelpButton>(head, {.help = the<CityWarManager>().getHelpCfg(BangZhuXinXiCfg::OFFICES),
                           .boxWidth = 560,
                           .x = head->width() - 26,
                           .y = 22});
    _offices = put<ListOf<JobListCell, CityWarOffice>>(column, {.name = "offices",
                                                                .empty = getLang("cityBattle_noOffices"),
                                                                .width = column.width(),
                                                                .height = JobListCell::PITCH});
    _offices->makeCell = [this] { return make<JobListCell>(bind([this](UInt32 office) { chooseMember(office); })); };
    _offices->source = [] { return the<CityWarManager>().getTeamOfficeInfoList(); };
    // showOffices() uses _offices without a check, so the list and its source must be in place
    // before a reply is handled.
    the<CityWarManager>().reqCityTeamOfficeListReq();
    the<TeamManager>().reqCorpsMemberListReq();
}

void JobSettingModule::showOffices() {
    reloadFitted(*_offices, _offices->source().size(), JobListCell::PITCH, MOST_ROWS);
}

void JobSettingModule::chooseMember(UInt32 officeId) {
    // Only one popup of candidates at a time: a further tap does nothing until the closed callback
    // has emptied _members.
    if (_members) return;
    _members = showPopup("JobSettingMod",
                         {.title = getLang("team_1024"), .dim = 150, .closed = bind([this] { _members = nullptr; })});
    Column& column = _members->column();
    put<TableHead>(column, {.columns = CandidateCell::columns()});
    const auto list = put<ListOf<CandidateCell, CorpsMember>>(
        column, {.name = "members", .width = column.width(), .height = CandidateCell::PITCH});
    list->makeCell = [officeId] { return make<CandidateCell>(officeId); };
    list->source = [] { return the<TeamManager>().getMemberList(); };
    // The handler is registered on the list itself, so it takes a plain reference; a Ref kept
    // there would make the list hold itself.
    const Callback fill = [&list = *list] {
        reloadFitted(list, list.source().size(), CandidateCell::PITCH, MOST_ROWS);
    };
    // Shows the members already known at once; the reply to the request from doLoad then fills the
    // list again.
    fill();
    list->addEvent<CorpsMemberListRsp>(fill);
}

SCREEN(JobSettingModule)

}  // namespace ovri
