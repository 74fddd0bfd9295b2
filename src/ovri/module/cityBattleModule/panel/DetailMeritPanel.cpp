/*
 * Shows two merit rankings in tables that lie in the same place, of which one is visible.
 * refresh() asks for both, each reply is put into its own table, and choose() switches between
 * them without asking again. _isKnown records which ranking has been answered, and fill() leaves a
 * table alone until then.
 */
#include "ovri/module/cityBattleModule/panel/DetailMeritPanel.h"

#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/language.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/UICheckBoxButtonGroup.h"

namespace ovri {
namespace {

// Only the merit value is shortened; value1 is written in full. The player's own line is found by
// role id, as names need not tell players apart.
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
    // The group counts its buttons from 1, so tab 1 is ALL and the other is LEGION. The choice
    // made here must match the choose(ALL) at the end.
    const auto choice =
        put<UICheckBoxButtonGroup>(strip, {.name = "ranking",
                                           .labels = {getLang("cityBattle_1034"), getLang("cityBattle_1035")},
                                           .spacing = 8,
                                           .buttonSize = Size{200, 50},
                                           .selected = 1,
                                           .y = 8,
                                           .changed = [this](int tab) { choose(tab == 1 ? ALL : LEGION); }});
    choice->setX((strip->width() - choice->width()) / 2);
    // The tables are made in the order of the Ranking enum, ALL first, so that i picks the right
    // text for an empty one.
    for (int i = 0; auto& ranking : _rankings) {
        ranking = put<RankTable>(body(), {.columns = {{getLang("team_1004")},
                                                      {getLang("team_1055"), 2},
                                                      {getLang("team_1006"), 1.3},
                                                      {getLang("cityBattle_1032"), 1.3, Text::GOLD}},
                                          .empty = getLang(i++ == 0 ? "cityBattle_1070" : "cityBattle_1071")});
    }
    choose(ALL);
}

void DetailMeritPanel::registerAll() {
    addEvent<CityMeritListRsp>([this](CityMeritListRsp& reply) {
        // The reply may belong to the hidden table; it is filled all the same and is ready when
        // the player switches.
        const Ranking ranking = reply.type == CityWarManager::OWN_LEGION ? LEGION : ALL;
        _isKnown[ranking] = true;
        fill(ranking, Keep::Place);
    });
}

void DetailMeritPanel::refresh() {
    auto& war = the<CityWarManager>();
    // The page count is reset before the two requests go out, so that they start the rankings
    // anew.
    war.resetCurPage();
    war.reqCityMeritListReq(CityWarManager::OWN_LEGION);
    war.reqCityMeritListReq(CityWarManager::ALL_PLAYERS);
}

void DetailMeritPanel::choose(Ranking ranking) {
    for (const Ranking each : {ALL, LEGION}) _rankings[each]->setVisible(each == ranking);
    fill(ranking, Keep::Nothing);
}

// Without an answer nothing is shown, so a ranking still on its way is not taken for an empty one.
void DetailMeritPanel::fill(Ranking ranking, Keep keep) {
    const auto& war = the<CityWarManager>();
    if (_isKnown[ranking])
        _rankings[ranking]->show(linesOf(ranking == ALL ? war.getAllSeverMeritList() : war.getTeamMeritList()), keep);
}

}  // namespace ovri
