/*
 * Shows the tiers of Act_12010Cfg as a list, above a footer with one key to the box of shared
 * chests and one to the recharge window. The constructor builds all of it and loads the list from
 * the table. After that updatePanel has only the badge on the collect key to renew, with the
 * number of rewards that ActivityManager counts for this activity.
 */
#include "ovri/module/activityModule/ShareFortunesPanel.h"

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/module/activityModule/ShareCollectedAlert.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "widgets/ListOf.h"

namespace ovri {
namespace {

/// A recharge, and its chest.
class ShareFortunesCell : public ListRow {
public:
    ShareFortunesCell() : ListRow({.width = ActivityPanel::WIDTH}) {}

    void show(const Act_12010Cfg& tier) {
        // Of several rewards only the first is shown. A tier without any keeps its text and gets
        // no item.
        if (!tier.propreward.empty()) showItem(tier.propreward.front()[0], tier.propreward.front()[1]);
        setDetail(tier.descr);
    }
};

}  // namespace

ShareFortunesPanel::ShareFortunesPanel(Borrowed<Node> window, const ActState& activity)
    : ActivityPanel(window, activity) {
    putBanner({.file = "image/activity/shareFortunes.jpg"});
    putNote(getLang("activity_1038", periodOf(activity.time1, activity.time3)));
    const auto foot =
        body().footer({.buttons = {goldKey("collect", getLang("activity_1039"), showSharedGifts),
                                   blueKey("recharge", getLang("activity_1007"), [] { open("VipRechargeMod"); })}});
    UIPushButton& collect = foot->button("collect");
    const Size key = collect.getButtonSize();
    // The place is worked out from the key's own size, so the badge follows a change of the key: a
    // width of 120 gives x = 54.
    _waiting = put<Badge>(collect, {.autoHide = true, .x = key.width / 2 - 6, .y = key.height / 2 - 4, .z = 1});

    const auto list = put<ListOf<ShareFortunesCell, Act_12010Cfg>>(body());
    list->source = [] {
        const auto tiers = rows<Act_12010Cfg>();
        return std::vector(tiers.begin(), tiers.end());
    };
    list->reload();
}

void ShareFortunesPanel::updatePanel() {
    _waiting->updateNum(the<ActivityManager>().rewardsWaiting(id()));
}

ACTIVITY_PANEL(ShareFortunesPanel)

}  // namespace ovri
