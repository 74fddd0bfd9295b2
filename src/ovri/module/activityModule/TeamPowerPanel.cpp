/*
 * Builds a contest panel whose column holds one row for each prize of Act_12017Cfg and, below
 * them, the ways to gain power. All of it is made in the constructor and not changed here
 * afterwards. The foot hides the player's own place and opens the ranking window at the legions'
 * tab.
 */
#include "ovri/module/activityModule/TeamPowerPanel.h"

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/activityModule/WaysToPower.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr double ROW_HEIGHT = 68;

Ref<Node> makePrize(const Act_12017Cfg& prize) {
    auto row = make<ListRow>(ListRow::Options{.well = false, .width = ActivityPanel::WIDTH, .height = ROW_HEIGHT});
    const double y = ROW_HEIGHT / 2;
    // The picture is found by the prize's id, 1 giving image/rank/rank1.png, so a new row in the
    // table needs a picture of that name.
    put<Picture>(row, {.file = join("image/rank/rank", prize.id, ".png"), .x = 56, .y = y});
    put<Text>(row, {.text = getLang("activity_1069", prize.id), .style = Text::NAME, .x = 110, .y = y, .width = 220});
    put<Price>(row, {.amount = prize.jbreward, .warns = false, .x = row->width() - 80, .y = y});
    return row;
}

}  // namespace

TeamPowerPanel::TeamPowerPanel(Borrowed<Node> window, const ActState& activity) : ContestPanel(window, activity) {
    putBanner({.file = "image/activity/teamPowerBg.jpg", .help = "jtzltips"});
    // The time handed on lies a minute before time2, unlike in TeamLevelPanel, which passes time2
    // itself.
    putPeriods("activity_1068", activity.time2 - MINUTE);
    putNote(the<RoleManager>().getCommonTipsCfg("jtzldesc"));
    putFoot(OwnPlace::Hidden, [] { open("RankMod", TabData{.index = GameDef::RANK_TEAM}); });

    Column& column = putColumn();
    for (const Act_12017Cfg& prize : rows<Act_12017Cfg>()) column.add(makePrize(prize));
    put<WaysToPower>(column, {.title = getLang("activity_1070"), .width = WIDTH});
}

ACTIVITY_PANEL(TeamPowerPanel)

}  // namespace ovri
