/*
 * Opens a box with an empty table, then asks ActivityManager for the ranking and fills the table
 * when the reply arrives. Each reply is turned into lines of rank, name, members and level, in the
 * order in which it lists the legions. Nothing is kept between two openings.
 */
#include "ovri/module/activityModule/TeamRankAlert.h"

#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/RankTable.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

constexpr std::size_t MOST = 10;
constexpr Size BOX{600, 800};

/// The limit is left out for a level without a row.
String membersOf(const RankData& legion) {
    const auto* level = the<TeamManager>().getTeamCfg(static_cast<int>(legion.level));
    return level ? join(legion.value, "/", level->renshuxianzhi) : join(legion.value);
}

void showRanking(RankTable& table, const std::vector<RankData>& legions) {
    std::vector<RankLine> lines;
    for (const RankData& legion : legions) {
        // Stops at MOST lines even if the reply brings more; a shorter reply is shown whole.
        if (lines.size() == MOST) break;
        lines.push_back({legion.rank, {legion.name, membersOf(legion), join(legion.level)}});
    }
    table.show(lines);
}

}  // namespace

void showTeamRank() {
    const auto box =
        showPopup("ActivityMod", {.title = getLang("activity_1023"), .width = BOX.width, .height = BOX.height});
    const auto table = put<RankTable>(box, {.columns = {{"排名"}, {"军团", 2}, {"人数"}, {"等级"}},
                                            .empty = getLang("cityBattle_1070"),
                                            .x = 10,
                                            .y = 10,
                                            .width = BOX.width - 20,
                                            .height = BOX.height - Popup::TITLE_HEIGHT - 20});
    // The handler is in place before the request goes out, so the reply finds it. It is added to
    // the very table that it refers to.
    table->addEvent<ActCorpLvRankRsp>(
        [&table = *table](ActCorpLvRankRsp& reply) { showRanking(table, reply.rankList); });
    the<ActivityManager>().reqActCorpLvRankReq();
}

}  // namespace ovri
