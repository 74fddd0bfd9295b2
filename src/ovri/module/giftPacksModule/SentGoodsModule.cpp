/*
 * Hands out a fixed number of boxes, with a wait before each. The details tell how many are gone,
 * and the rest decides between the closing state and the next wait. A claim leaves the window
 * open, so that the server's answer can redraw it for the next box.
 */
#include "ovri/module/giftPacksModule/SentGoodsModule.h"

#include "ovri/data/GameDef.h"
#include "ovri/data/GiftTables.h"

namespace ovri {
namespace {

using namespace GameDef;

constexpr double BOX_SCALE = 0.8, PICTURE_HEIGHT = 214;

}  // namespace

SentGoodsModule::SentGoodsModule()
    : GiftModule({.activity = ACTIVITY_SENTGOODS_ID,
                  .title = "sentGoods_title",
                  .waitLabel = "online_1002",
                  .waitText = "sentGoods_1001"}) {}

void SentGoodsModule::putContent(Column& column) {
    const auto plate = put<Picture>(column, {.file = "image/common/alert_content_bg.png",
                                             .stretch = true,
                                             .width = column.width(),
                                             .height = PICTURE_HEIGHT});
    const Point middle = plate->size().centre();
    put<Picture>(plate, {.file = "image/activity/onlineBox.png", .scale = BOX_SCALE, .x = middle.x, .y = middle.y});
    _x5 = put<Picture>(plate, {.file = "image/activity/x5Box.png", .x = middle.x + 150, .y = middle.y});
    _left = put<Text>(column, {.style = Text::NAME, .align = Align::Centre, .height = 24});
}

void SentGoodsModule::updatePanel() {
    const ActInfoRsp* supply = details();
    // The clamp keeps the rest between 0 and SUPPLY_BOXES, whatever number arrives. Until the
    // details have come, all boxes count as left. With 19 of 20 gone, 1 is left, and the x5
    // picture appears.
    const Int32 left = SUPPLY_BOXES - std::clamp(supply ? supply->param1 : 0, 0, SUPPLY_BOXES);
    _left->setText(getLang("sentGoods_1003", left));
    _x5->setVisible(left == 1);
    if (left == 0) return setStatus(ClaimStatus::CLAIMED);
    state() ? await(the<ActivityManager>().timeToGift(ACTIVITY_SENTGOODS_ID)) : setStatus(ClaimStatus::NOT_YET);
}

void SentGoodsModule::claim() {
    the<ActivityManager>().reqActRewardDrawReq(ACTIVITY_SENTGOODS_ID);
}

void SentGoodsModule::onReady() {
    // Puts a line of its own where the countdown was, while the base method would hide the note.
    setStatus(ClaimStatus::READY, getLang("sentGoods_1002"));
}

SCREEN(SentGoodsModule)

}  // namespace ovri
