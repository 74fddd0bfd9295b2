/*
 * Adds a foot with a ranking key and a claim button to an activity page, and keeps it up to date.
 * A derived constructor must call putFoot(), because updatePanel() uses foot and button without
 * checking that they exist.
 */
#include "ovri/module/activityModule/ContestPanel.h"

#include "ovri/manager/ActivityManager.h"
#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/language.h"

namespace ovri {

void ContestPanel::putFoot(OwnPlace ownPlace, Callback showRanking) {
    _ownPlace = ownPlace;
    _foot = body().footer({.buttons = {blueKey("ranking", getLang("rank_title"), std::move(showRanking))}});
    _claim = put<ClaimButton>(_foot->buttons(), {.text = getLang("common_10014"), .waits = true, .click = [this] {
                                                     the<ActivityManager>().reqActRewardDrawReq(id());
                                                 }});
}

void ContestPanel::putPeriods(const char* key, UInt32 contestEnd) {
    const ActState& times = activity();
    putNote(getLang(key, periodOf(times.time1, contestEnd), periodOf(times.time2, times.time3)));
}

void ContestPanel::updatePanel() {
    if (!details()) return;
    if (_ownPlace == OwnPlace::Shown) {
        // A param1 of 3 is shown as "3", and 0 or less as the text for no rank.
        const auto rank = details()->param1;
        _foot->setNotes({getLang("activity_1011", rank > 0 ? join(rank) : getLang("rank_none"))});
    }
    // The first step alone sets the button; without steps it keeps the status it had.
    if (const auto prizes = steps(); !prizes.empty()) _claim->setStatus(prizes.front().status);
}

}  // namespace ovri
