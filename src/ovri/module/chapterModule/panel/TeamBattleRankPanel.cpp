/*
 * Shows one ranking at a time, legions or members, in a shared table whose heads and rows follow
 * _ranking. The legions arrive in a push and are kept here, sorted by rank; the members are
 * gathered in TeamBattleManager and read from it when shown. begin starts the cycle: select notes
 * the ranking, shows what is already held and asks the server, and the event of the answer calls
 * refresh.
 */
#include "ovri/module/chapterModule/panel/TeamBattleRankPanel.h"

#include "ovri/core/request.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamBattleManager.h"
#include "ovri/module/screens.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

RankLine lineOf(const CorpsWarRank& legion) {
    return {legion.rank,
            {legion.corpsName, join(legion.memberAmount), shortNumber(legion.power)},
            legion.corpsId == the<RoleManager>().getGroupId()};
}

RankLine lineOf(const CorpsWarMemberRank& member) {
    return {member.rank,
            {member.name, join(member.score), shortNumber(member.power)},
            member.roleId == the<RoleManager>().getRoleId()};
}

std::vector<RankLine> linesOf(const auto& ranks) {
    std::vector<RankLine> lines;
    // The element type picks the overload of lineOf, so this serves both rankings. The lines keep
    // the order of the list.
    for (const auto& each : ranks) lines.push_back(lineOf(each));
    return lines;
}

}  // namespace

TeamBattleRankPanel::TeamBattleRankPanel(Borrowed<Node> window, std::optional<Ranking> only)
    : TabPage(window), _ranking(only.value_or(Ranking::Legions)) {
    body().footer({.buttons = {blueKey("legionRewards", getLang("teamBattle_1035"), [] { open("TeamRewardMod"); }),
                               blueKey("ownRewards", getLang("teamBattle_1036"), [] { open("MyRewardMod"); })}});
    // With a fixed ranking _menu stays null, which begin tests before using it.
    if (!only) putMenu();
    // The heads of columns 1 to 3 carry no text here because show writes them for the chosen
    // ranking.
    _table =
        put<RankTable>(body(), {.columns = {{getLang("teamBattle_1031"), 0.8}, {"", 2}, {""}, {"", 1.2, Text::GOLD}},
                                .empty = getLang("teamBattle_1083"),
                                .reachedEnd = [this] {
                                    if (_ranking == Ranking::Members) the<TeamBattleManager>().reqMoreMemberRanks();
                                }});
}

void TeamBattleRankPanel::putMenu() {
    constexpr double HEIGHT = 58, MARGIN = 8;
    // Entries count from 1 as the values of Ranking do, so entry 2 converts straight to Members.
    // The labels must keep that order.
    _menu = put<UICheckBoxButtonGroup>(body().top(HEIGHT),
                                       {.name = "ranking",
                                        .labels = {getLang("teamBattle_1068"), getLang("teamBattle_1069")},
                                        .spacing = MARGIN / 2,
                                        .buttonSize = Size{144, 46},
                                        .selected = 1,
                                        .labelSize = 20,
                                        .x = MARGIN,
                                        .y = MARGIN / 2,
                                        .changed = [this](int entry) { select(Ranking(entry)); }});
}

void TeamBattleRankPanel::registerAll() {
    addEvent<CorpsRankNotify>([this](const CorpsRankNotify& push) {
        // Stored even while the members are on show, so that the legions are at hand when the
        // player switches.
        _legions = push.rankList;
        sortBy(_legions, &CorpsWarRank::rank);
        refresh();
    });
    addEvent<CorpsWarMemberRankRsp>([this] { refresh(); });
}

void TeamBattleRankPanel::begin() {
    // Moving the menu to entry 1 reaches select through its changed handler. If it stands there
    // already, or there is no menu, select is called directly so that the request still goes out.
    if (_menu && _menu->getSelectedIndex() != 1) return _menu->setSelectedIndex(1);
    select(_ranking);
}

void TeamBattleRankPanel::select(Ranking ranking) {
    _ranking = ranking;
    show(Keep::Nothing);
    if (ranking == Ranking::Legions) {
        request(CorpsWarRankReq{});
    } else {
        the<TeamBattleManager>().restartMemberRanks();
    }
}

void TeamBattleRankPanel::refresh() {
    // Keeps the place, so that a further portion of members does not throw the reader back to the
    // top.
    show(Keep::Place);
}

void TeamBattleRankPanel::show(Keep keep) {
    const bool ofLegions = _ranking == Ranking::Legions;
    _table->setHead(1, getLang(ofLegions ? "teamBattle_1032" : "teamBattle_1037"));
    _table->setHead(2, getLang(ofLegions ? "teamBattle_1033" : "teamBattle_1038"));
    _table->setHead(3, getLang(ofLegions ? "teamBattle_1034" : "teamBattle_1039"));
    _table->show(ofLegions ? linesOf(_legions) : linesOf(the<TeamBattleManager>().getMemberRanks()), keep);
}

}  // namespace ovri
