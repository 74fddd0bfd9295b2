/*
 * Fills the contest panel once, in its constructor: banner, periods, and a foot whose handler
 * opens the ranking screen at the power list. Below come the prizes, one line for each rank band,
 * and then the ways to gain power.
 */
#include "ovri/module/activityModule/PowerRankPanel.h"

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/module/TabData.h"
#include "ovri/module/activityModule/WaysToPower.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"

namespace ovri {

PowerRankPanel::PowerRankPanel(Borrowed<Node> window, const ActState& activity) : ContestPanel(window, activity) {
    putBanner({.file = "image/activity/powerCompetition.jpg"});
    putPeriods("activity_1008", activity.time2);
    putFoot(OwnPlace::Shown, [] { open("RankMod", TabData{.index = GameDef::RANK_POWER}); });

    Column& column = putColumn();
    const auto prizes = put<Section>(column, {.title = getLang("activity_1009"), .gap = 4, .width = WIDTH});
    for (const RankBand& band : bandsOf<Act_12003Cfg>()) {
        String rewards;
        // All rewards of a band share one line: 5 of one item and 2 of another read "name*5 name*2
        // ", each followed by a space.
        for (const auto [id, amount] : band.rewards) rewards += join(itemTitle(id), "*", amount, " ");
        put<Fact>(prizes,
                  {.label = band.label(), .value = rewards, .style = Text::GOLD, .width = prizes->innerWidth()});
    }
    put<WaysToPower>(column, {.title = getLang("activity_1010"), .width = WIDTH});
}

ACTIVITY_PANEL(PowerRankPanel)

}  // namespace ovri
