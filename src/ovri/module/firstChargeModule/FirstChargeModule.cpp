/*
 * Shows the first recharge gift and drives one button from the state of a single activity step.
 * Loading asks the server for the activity's details; the reply sets _status, and showStep() turns
 * that into the button's label and colour. A tap then opens the recharge window or asks for the
 * reward, depending on the same _status. Until the details come, _status is empty and the button
 * stays grey, without a label.
 */
#include "ovri/module/firstChargeModule/FirstChargeModule.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/VipTables.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/module/UIManager.h"
#include "ovri/module/common/alerts/Window.h"
#include "ovri/module/common/view/RewardsCell.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Player.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

constexpr Size BOX{609, 580};
// The gifts stand GIFT_PITCH apart: the first at 228, the second at 373, the third at 518. A
// fourth would land at 663, beyond the box's width of 609.
constexpr double GOLD_X = 85, FIRST_GIFT_X = 228, GIFT_PITCH = 145, GIFTS_FROM_TOP = 320;

}  // namespace

FirstChargeModule::FirstChargeModule() {
    const Point middle = screenSize().centre();
    const auto box = putTitledPlate(_root, BOX, getLang("activity_1006"));
    box->setPosition(middle);
    put<Picture>(box,
                 {.file = "image/activity/firstChargeBg.jpg", .x = BOX.width / 2, .fromTop = 50, .anchor = TOP_CENTER});
    put<Picture>(
        box,
        {.file = "image/activity/firstChargeItemsBg.png", .x = BOX.width / 2, .fromTop = 254, .anchor = TOP_CENTER});
    put<Picture>(
        box, {.file = "image/activity/firstChargeTitle.png", .x = BOX.width / 2, .fromTop = 35, .anchor = TOP_CENTER});
    put<UIPushButton>(box, {.name = "close",
                            .skin = "#common/btn_close3.png",
                            .audioId = 0,
                            .x = BOX.width - 35,
                            .fromTop = 35,
                            .click = [this] { close(); }});
    putGifts(*box);
    put<Text>(
        box,
        {.text = "充值越多，领取的金币越多，越划算！", .align = Align::Centre, .x = BOX.width / 2, .fromTop = 450});
    _button = put<UIPushButton>(box, {.name = "get",
                                      .text = "",
                                      .skin = BUTTON_YELLOW,
                                      .size = BUTTON_SIZE_4,
                                      .x = BOX.width / 2,
                                      .y = 50,
                                      .click = [this] { onClick(); }});
    // Grey until showStep() has a status to show.
    setGray(_button, true);
}

void FirstChargeModule::putGifts(Node& box) {
    put<RewardsCell>(box, {.showBg = true, .showNum = false, .x = GOLD_X, .fromTop = GIFTS_FROM_TOP})
        ->updateCell(GameDef::ITEM_GOLD, 1)
        .setAmountLebel("双倍金币");
    const auto* gifts = row<Act_12001Cfg>(1);
    // Without the table row the gold cell stands alone.
    if (!gifts) return;
    // std::exchange hands the cell the current x and moves x on for the next one.
    for (double x = FIRST_GIFT_X; const auto& [itemId, amount] : gifts->propreward) {
        put<RewardsCell>(box, {.showBg = true, .x = std::exchange(x, x + GIFT_PITCH), .fromTop = GIFTS_FROM_TOP})
            ->updateCell(itemId, amount);
    }
}

void FirstChargeModule::registerAll() {
    addEvent<ActInfoRsp>([this](ActInfoRsp& reply) {
        // Replies for other activities arrive here too. An empty list leaves the last known status
        // in place.
        if (reply.id != GameDef::YYHD_FIRST_CHARGE_ID || reply.detailList.empty()) return;
        _status = reply.detailList.front().status;
        showStep();
    });
    addEvent<ActRewardDrawRsp>([this](ActRewardDrawRsp& reply) {
        if (reply.id != GameDef::YYHD_FIRST_CHARGE_ID) return;
        // The reply to a claim is taken as proof that the step is done, so the details are not
        // requested again.
        _status = ActivityManager::STEP_TAKEN;
        showStep();
    });
    // onClick() greys the button before it claims but leaves _status alone, so drawing the step
    // again gives the button its colour back after a failed request.
    addEvent(REQUEST_FAILURES, [this] { showStep(); });
}

void FirstChargeModule::doLoad(const LoadData& /*data*/) {
    addUIShowEffect(_root);
    the<ActivityManager>().reqActInfoReq(GameDef::YYHD_FIRST_CHARGE_ID);
}

void FirstChargeModule::showStep() {
    constexpr std::array LABELS{"activity_1007", "common_10014", "common_10002"};
    // The status is also the index into LABELS, so a value of 3 or more leaves the button as it
    // was.
    if (!_status || *_status >= std::ssize(LABELS)) return;
    _button->setButtonLabelString(getLang(LABELS[*_status]));
    setGray(_button, *_status == ActivityManager::STEP_TAKEN);
}

void FirstChargeModule::onClick() {
    // An empty _status equals neither step, so a tap before the details have come does nothing.
    // Neither does one after the gift is taken.
    if (_status == ActivityManager::STEP_OPEN) {
        open("VipRechargeMod");
        close();
    } else if (_status == ActivityManager::STEP_READY) {
        // Greyed at once, while the claim is on its way; the reply or a failure draws the step
        // anew.
        setGray(_button, true);
        the<ActivityManager>().reqActRewardDrawReq(GameDef::YYHD_FIRST_CHARGE_ID);
    }
}

SCREEN(FirstChargeModule)

}  // namespace ovri
