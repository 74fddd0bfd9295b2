/*
 * Shows who has hurt the world boss most, above a strip with the rewards of the first place. The
 * constructor builds the frame and puts the rewards once, since they come from a table; refresh()
 * makes all the lines anew from the list that WorldBossManager holds.
 */
#include "ovri/module/worldBossModule/BossRankPanel.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldBossManager.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/view/RewardsCell.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr double STRIP_HEIGHT = 176;

void putRewards(Node& strip) {
    put<Picture>(strip, {.file = "image/teamBattle/redBg.png", .x = display::cx(), .y = 74});
    put<Picture>(strip, {.file = "image/teamBattle/lightBg.png", .x = display::cx(), .y = 74});
    put<Picture>(strip, {.file = "image/worldBoss/bossRankTitle.png", .x = display::cx(), .y = STRIP_HEIGHT - 18});
    const auto* first = row<BossRankRewardCfg>(1);
    if (!first) return;
    // N rewards cut the width into N + 1 parts, which leaves equal gaps at both ends: on a width
    // of 640, three stand at 160, 320 and 480. With no rewards the divisor is 1 and the loop does
    // not run.
    const double pitch = display::width() / (static_cast<double>(first->reward.size()) + 1);
    for (double x = pitch; const auto [itemId, count] : first->reward) {
        put<RewardsCell>(strip, {.x = std::exchange(x, x + pitch), .y = 88})->updateCell(itemId, count);
    }
}

}  // namespace

BossRankPanel::BossRankPanel(Borrowed<Node> window) : TabPage(window) {
    const auto head = body().top(84);
    put<Section>(head, {.x = display::cx(), .fromTop = 4, .height = 76});
    put<Text>(
        head,
        {.text = the<RoleManager>().getCommonTipsCfg("bossdes"), .wrap = true, .x = 25, .fromTop = 16, .width = 520});
    put<HelpButton>(head, {.help = "bossranktips", .boxWidth = 520, .x = 590, .y = 42});
    putRewards(*body().bottom(STRIP_HEIGHT));
    _ranking = put<RankTable>(body(), {.name = "ranking",
                                       .columns = {{"排名"}, {"名字", 2}, {"战力", 1.2}, {"伤害", 1.2, Text::GOLD}},
                                       .empty = getLang("cityBattle_1070")});
}

void BossRankPanel::refresh() {
    const auto& ranking = the<WorldBossManager>().getBossRankList();
    // A list that has not come yet is not the same as an empty one: the first leaves the table as
    // it is, the second goes on and shows a table without lines.
    if (!ranking) return;
    std::vector<RankLine> lines;
    for (const RankData& place : *ranking) {
        // `value` goes under the third heading and `value1`, the damage, under the fourth.
        lines.push_back({.rank = place.rank,
                         .cells = {place.name, shortNumber(static_cast<double>(place.value)),
                                   shortNumber(static_cast<double>(place.value1))},
                         .own = place.id == the<RoleManager>().getRoleId()});
    }
    _ranking->show(std::move(lines), Keep::Place);
}

}  // namespace ovri
