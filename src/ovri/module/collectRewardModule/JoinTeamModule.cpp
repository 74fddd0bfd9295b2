/*
 * Shows the gift for joining a legion, with a single button that either leads to the legions or
 * claims the gift. The gift's status is read afresh from the activity manager each time, not
 * stored here. Loading draws what is known and then asks the server; the reply, or a failed
 * request, redraws the button, and a successful claim closes the popup.
 */
#include "ovri/module/collectRewardModule/JoinTeamModule.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/common/manager/ModuleOpenCheckManager.h"
#include "ovri/module/common/view/NamedRewards.h"

namespace ovri {
namespace {

using namespace GameDef;

/// Empty until the server has told.
std::optional<Int64> giftStatus() {
    const ActInfoRsp* details = the<ActivityManager>().getActivityDetailInfo(ACTIVITY_JOINTEAM_ID);
    // The gift's state is taken from the first detail entry, so an empty list counts as not told
    // yet.
    if (!details || details->detailList.empty()) return {};
    return details->detailList.front().status;
}

}  // namespace

void JoinTeamModule::registerAll() {
    addEvent<ActInfoRsp>([this](ActInfoRsp& reply) {
        // Other activities send the same kinds of reply, so both handlers compare the id first.
        if (reply.id == ACTIVITY_JOINTEAM_ID) updatePanel();
    });
    addEvent<ActRewardDrawRsp>([this](ActRewardDrawRsp& reply) {
        if (reply.id == ACTIVITY_JOINTEAM_ID) close();
    });
    // A claim greys the button before its answer comes; on failure this gives it back the look its
    // status calls for.
    addEvent(REQUEST_FAILURES, [this] { updatePanel(); });
}

void JoinTeamModule::doLoad(const LoadData&) {
    Column& column = popup({.title = getLang("team_1153"), .width = 600}).column();
    put<Picture>(column, {.file = "image/common/joinTeamBg.jpg"});
    put<Text>(column, {.text = getLang("team_1154"),
                       .style = {20, LABEL_COLOR_5},
                       .align = Align::Centre,
                       .wrap = true,
                       .width = column.width()});
    put<NamedRewards>(column, {.rewards = commonSettings().juntuan_award, .pitch = 110, .width = column.width()});
    _button = put<UIPushButton>(
        column,
        {.name = "claim", .text = "", .skin = BUTTON_YELLOW, .size = BUTTON_SIZE_4, .click = [this] { onClick(); }});
    // Drawn before the request, so an already known status shows without waiting for the reply.
    updatePanel();
    the<ActivityManager>().reqActInfoReq(ACTIVITY_JOINTEAM_ID);
}

void JoinTeamModule::updatePanel() {
    constexpr const char* LABELS[] = {"team_1152", "common_10014", "common_10002"};
    const auto status = giftStatus();
    // Grey while the status is unknown, and again once the gift is claimed.
    setGray(_button, !status || *status >= ClaimStatus::CLAIMED);
    // The status is an index into LABELS, and the min lets any higher value share the last label.
    // While nothing is known the button keeps its empty text.
    if (status) _button->setButtonLabelString(getLang(LABELS[std::min<Int64>(*status, ClaimStatus::CLAIMED)]));
}

void JoinTeamModule::onClick() {
    // Not in a legion yet: the button goes to the legions and sends no claim.
    if (giftStatus() == ClaimStatus::NOT_YET) {
        the<ModuleOpenCheckManager>().checkTeamMod();
        return close();
    }
    setGray(_button, true);
    the<ActivityManager>().reqActRewardDrawReq(ACTIVITY_JOINTEAM_ID);
}

SCREEN(JoinTeamModule)

}  // namespace ovri
