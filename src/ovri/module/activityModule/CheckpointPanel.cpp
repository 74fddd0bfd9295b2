/*
 * Lays out a contest page in its constructor: banner, three notes, foot, and a list of prize bands
 * read from a table. Later updates are left to ContestPanel and touch only the foot.
 */
#include "ovri/module/activityModule/CheckpointPanel.h"

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/module/TabData.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "widgets/ListOf.h"

namespace ovri {

CheckpointPanel::CheckpointPanel(Borrowed<Node> window, const ActState& activity) : ContestPanel(window, activity) {
    putBanner({.file = "image/activity/Battlefield.jpg"});
    putNote(getLang("activity_1012", periodOf(activity.time1, activity.time3)));
    putNote(getLang("activity_1013"));
    putNote(getLang("activity_1014"), Text::GOLD);
    putFoot(OwnPlace::Shown, [] { open("RankMod", TabData{.index = GameDef::RANK_GUANQIA}); });

    const auto list = put<ListOf<RankBandRow, RankBand>>(body());
    list->makeCell = [] { return make<RankBandRow>(WIDTH); };
    list->source = bandsOf<Act_12006Cfg>;
    // This fills the list from the table; the bands depend on no reply, so updatePanel() need not
    // reload them.
    list->reload();
}

ACTIVITY_PANEL(CheckpointPanel)

}  // namespace ovri
