#include "ovri/module/cityBattleModule/panel/DetailMeritPanel.h"

#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/language.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/UICheckBoxButtonGroup.h"

namespace ovri {
namespace {

std::vector<RankLine> linesOf(const std::vector<RankData>& ranking) {
    std::vector<RankLine> lines;
    for (const RankData& each : ranking) {
        lines.push_back({.rank = each.rank,
                         .cells = {each.name, shortNumber(static_cast<double>(each.value)), join(each.value1)},
                         .own = each.id == the<RoleManager>().getRoleId()});
    }
    return lines;
}

}  // namespace

DetailMeritPanel::DetailMeritPanel(Borrowed<Node> window) : TabPage(window) {
    const auto footer = body().footer({.notes = {getLang("cityBattle_1036")}});
    put<HelpButton>(footer->buttons(), {.help = "cityBattle_1046", .boxWidth = 520});
    const auto strip = body().top(66);
    const auto choice =
        put<UICheckBoxButtonGroup>(strip, {.name = "ranking",
                                           .labels = {getLang("cityBattle_1034"), getLang("cityBattle_1035")},
                                           .spacing = 8,
                                           .buttonSize = Size{200, 50},
                                           .selected = 1,
                                           .y = 8,
                                           .changed = [this](int ranking) { choose(ranking); }});
    choice->setX((strip->width() - choice->width()) / 2);
    for (int i = 0; auto& ranking : _rankings) {
        ranking = put<RankTable>(body(), {.columns = {{getLang("team_1004")},
                                                      {getLang("team_1055"), 2},
                                                      {getLang("team_1006"), 1.3},
                                                      {getLang("cityBattle_1032"), 1.3, Text::GOLD}},
                                          .empty = getLang(i++ == 0 ? "cityBattle_1070" : "cityBattle_1071")});
    }
    choose(1);
}

void DetailMeritPanel::registerAll() {
    addEvent<CityMeritListRsp>([this] {
        _hasNews = true;
        fill(Keep::Place);
    });
}

void DetailMeritPanel::refresh() {
    auto& war = the<CityWarManager>();
    war.resetCurPage();
    war.reqCityMeritListReq(CityWarManager::OWN_LEGION);
    war.reqCityMeritListReq(CityWarManager::ALL_PLAYERS);
}

void DetailMeritPanel::choose(int ranking) {
    for (int i = 1; const auto& each : _rankings) each->setVisible(i++ == ranking);
    fill(Keep::Nothing);
}

void DetailMeritPanel::fill(Keep keep) {
    if (!_hasNews) return;
    _rankings[0]->show(linesOf(the<CityWarManager>().getAllSeverMeritList()), keep);
    _rankings[1]->show(linesOf(the<CityWarManager>().getTeamMeritList()), keep);
}

}  // namespace ovri
