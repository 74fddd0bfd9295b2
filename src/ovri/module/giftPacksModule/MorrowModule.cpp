/*
 * Offers a single gift, whose status is the first entry of the activity's details. While that is
 * NOT_YET and the activity runs, the window counts down to the time in the activity's param. The
 * end of the wait doesn't free the button: it sends one more request, and the reply redraws the
 * window.
 */
#include "ovri/module/giftPacksModule/MorrowModule.h"

#include "ovri/data/GameDef.h"
#include "ovri/data/GiftTables.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/module/common/view/NamedRewards.h"

namespace ovri {
namespace {

using namespace GameDef;

constexpr Size TEXT{230, 170};

}  // namespace

MorrowModule::MorrowModule()
    : GiftModule({.activity = ACTIVITY_MORROW_ID,
                  .title = "morrow_title",
                  .waitLabel = "morrow_1003",
                  .waitText = "morrow_1004",
                  .first = -1,
                  .outside = Outside::Closes}) {}

void MorrowModule::putContent(Column& column) {
    _hasAsked = false;
    const auto picture = put<Picture>(column, {.file = "image/common/morrowBg.png"});
    put<Text>(picture, {.text = getLang("morrow_1001"),
                        .size = 20,
                        .wrap = true,
                        .x = picture->width() - TEXT.width - 16,
                        .fromTop = 30,
                        .width = TEXT.width,
                        .height = TEXT.height});
    const auto* gift = row<CiRilibaoCfg>(1);
    put<NamedRewards>(column, {.rewards = gift ? gift->award : IdAmounts(), .pitch = 130, .width = column.width()});
}

void MorrowModule::updatePanel() {
    const ActInfoRsp* gift = details();
    const Int64 status = gift && !gift->detailList.empty() ? gift->detailList.front().status : ClaimStatus::NOT_YET;
    // Without a running activity there is no time to count down to.
    if (status != ClaimStatus::NOT_YET || !state()) return setStatus(status);
    await(TimeLeft::until(state()->param, serverTime));
}

/// Only the server knows whether the gift can be claimed.
void MorrowModule::onReady() {
    setStatus(ClaimStatus::NOT_YET);
    // The reply runs through updatePanel() and await() straight back here if the status is still
    // NOT_YET. The flag breaks that circle, which would otherwise send a request for every reply.
    if (!std::exchange(_hasAsked, true)) the<ActivityManager>().reqActInfoReq(ACTIVITY_MORROW_ID);
}

void MorrowModule::claim() {
    the<ActivityManager>().reqActRewardDrawReq(ACTIVITY_MORROW_ID);
    close();
}

SCREEN(MorrowModule)

}  // namespace ovri
