/*
 * Lays out a contest page in its constructor: banner, periods, description, a foot with a second
 * key, and a scrolling column whose two sections are filled from one table. putDrop() and
 * putPrize() each draw one row of that table. Claiming and its status are left to ContestPanel.
 */
#include "ovri/module/activityModule/CopyGamePanel.h"

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/data/ItemTables.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr double ICON_SIZE = 56, LINE_HEIGHT = 62, TEXT_X = 72, REWARDS_X = 170, REWARD_PITCH = 100;

void putDrop(Section& section, Int64 itemId) {
    const auto* item = row<DaoJbiaoCfg>(itemId);
    // Leaves before the line is put, so an item without a row makes no gap in the section.
    if (!item) return;
    const auto line = put<Node>(section, {.width = section.innerWidth(), .height = LINE_HEIGHT});
    const double room = section.innerWidth() - TEXT_X;
    put<ItemCell>(line,
                  {.item = {itemId}, .isNum = false, .size = ICON_SIZE, .x = ICON_SIZE / 2, .y = LINE_HEIGHT / 2});
    put<Text>(line, {.style = Text::NAME, .x = TEXT_X, .y = 46, .width = room})
        ->setText(itemTitle(itemId), itemColour(itemId));
    put<Text>(line, {.text = item->descStr, .x = TEXT_X, .y = 17, .width = room});
}

void putPrize(Section& section, int place, const IdAmounts& rewards) {
    const auto line = put<Node>(section, {.width = section.innerWidth(), .height = LINE_HEIGHT});
    put<Picture>(line, {.file = join("image/rank/rank", place, ".png"), .x = 60, .y = LINE_HEIGHT / 2});
    // x is the middle of a cell: 170 + 28 = 198 for the first, then 298 and 398.
    for (double x = REWARDS_X + ICON_SIZE / 2; const auto [id, amount] : rewards) {
        put<ItemCell>(line, {.item = {id, amount}, .size = ICON_SIZE, .x = x, .y = LINE_HEIGHT / 2});
        x += REWARD_PITCH;
    }
}

}  // namespace

CopyGamePanel::CopyGamePanel(Borrowed<Node> window, const ActState& activity) : ContestPanel(window, activity) {
    putBanner({.file = "image/activity/copyGameTopBg.jpg", .help = "fbtips"});
    // The contest is shown as ending a minute before claiming begins: with time2 at 10:00, the
    // note says 09:59.
    putPeriods("activity_1068", activity.time2 - MINUTE);
    putNote(join("活动内容：", the<RoleManager>().getCommonTipsCfg("fbdesc")));
    // The id is copied, since the reference `activity` may be gone by the time of the click. It
    // goes as an int because ActivityCopyRankModule reads it with as<int>().
    putFoot(OwnPlace::Hidden, [id = activity.id] { open("ActivityCopyRankMod", static_cast<int>(id)); });
    put<UIPushButton>(foot().buttons(),
                      blueKey("copy", getLang("activity_1065"), [] { the<TeamManager>().openCopies(); }));

    // Comes after the foot, which must have taken its share before the column claims the rest.
    Column& column = putColumn();
    const auto drops = put<Section>(column, {.title = getLang("activity_1064"), .gap = 4, .width = WIDTH});
    const auto prizes = put<Section>(
        column, {.title = join(getLang("team_1004"), "  ", getLang("common_10015")), .gap = 4, .width = WIDTH});
    for (int place = 0; const Act_12014Cfg& each : rows<Act_12014Cfg>()) {
        // A row with an item is a drop; one with item 0 is a prize, and only prizes advance the
        // place. Items 5, 0, 0 give one drop and the places 1 and 2, so the order of the prize
        // rows in the table decides which rank picture each gets.
        each.item != 0 ? putDrop(*drops, each.item) : putPrize(*prizes, ++place, each.khdshow);
    }
}

ACTIVITY_PANEL(CopyGamePanel)

}  // namespace ovri
