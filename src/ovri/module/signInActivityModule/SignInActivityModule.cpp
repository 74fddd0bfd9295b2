/*
 * Lists the sign-in days and scrolls to the first that can be claimed. The days live in
 * ActivityManager and the list reads them through days(), so the events only tell it when to read
 * again. Loading shows what is already known and requests fresh details, whose reply arrives in
 * updatePanel(). A claim reloads in place instead, so that the list does not move under the
 * player's finger.
 */
#include "ovri/module/signInActivityModule/SignInActivityModule.h"

#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/module/common/OpenEffectModule.h"
#include "ovri/module/common/layout/Body.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

using namespace GameDef;

constexpr int ALWAYS_IN_SIGHT = 4, LAST_GOAL = 27;
constexpr double ROW = SignInRewardsCell::HEIGHT + SignInRewardsCell::GAP, SCROLLED_PER_DAY = 180;

// Empty until the details have arrived, in which case the list has its own text to show.
std::vector<ActDetail> days() {
    const ActInfoRsp* details = the<ActivityManager>().getActivityDetailInfo(ACTIVITY_SIGNIN_ID);
    return details ? details->detailList : std::vector<ActDetail>();
}

}  // namespace

SignInActivityModule::SignInActivityModule() {
    openCurtain();
}

void SignInActivityModule::registerAll() {
    addEvent<ActInfoRsp>([this](ActInfoRsp& reply) {
        if (reply.id == ACTIVITY_SIGNIN_ID) updatePanel();
    });
    addEvent<ActRewardDrawRsp>([this](ActRewardDrawRsp& reply) {
        if (reply.id == ACTIVITY_SIGNIN_ID) _list->reload(Keep::Place);
    });
    // A new day begins with the list. After the thirtieth the details are those of the slot machine.
    addEvent<ActStateListRsp>([] {
        const ActState* state = the<ActivityManager>().getActIconInfo(ACTIVITY_SIGNIN_ID);
        if (state && state->status == 1) the<ActivityManager>().reqActInfoReq(ACTIVITY_SIGNIN_ID);
    });
}

void SignInActivityModule::initUI() {
    setTitle(getLang("activity_1001"));
    _list = put<ListOf<SignInRewardsCell, ActDetail>>(body(), {.empty = getLang("common_10028")});
    _list->source = days;
}

void SignInActivityModule::doLoad(const LoadData&) {
    _list->reload();
    the<ActivityManager>().reqActInfoReq(ACTIVITY_SIGNIN_ID);
}

void SignInActivityModule::updatePanel() {
    _list->reload();
    scrollToFun();
    // Sent last, when the list is filled and scrolled.
    dispatchEvent(EventName::STAR_PLAY_OPEN_EFFECT);
}

/// Brings the first day that can be claimed into sight.
void SignInActivityModule::scrollToFun() {
    const auto& shown = _list->entries();
    const auto ready = std::ranges::find(shown, ClaimStatus::READY, &ActDetail::status);
    const auto day = static_cast<int>(ready - shown.begin()) + 1;
    // With no day ready, or one among the first four, the list stays where it is.
    if (ready == shown.end() || day <= ALWAYS_IN_SIGHT) return;
    // Thirty rows of 190 make 5700, less the height of the view. The scroll uses 180 a day, so day
    // 10 moves by 1620, and days after 27 count as 27, which is 4680. The outer max() keeps the
    // upper bound from falling below 0 when the list is shorter than the view, as clamp()
    // requires.
    const double furthest = ROW * static_cast<double>(shown.size()) - _list->getViewRect().height;
    _list->scrollBy({0, std::clamp(SCROLLED_PER_DAY * (std::min(day, LAST_GOAL) - 1), 0.0, std::max(furthest, 0.0))});
}

SCREEN(SignInActivityModule)

}  // namespace ovri
