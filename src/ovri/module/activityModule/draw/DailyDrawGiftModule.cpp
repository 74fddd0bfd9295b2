#include "ovri/module/activityModule/draw/DailyDrawGiftModule.h"

#include "ovri/data/ActivityTables.h"
#include "ovri/data/DrawTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/RewardsCell.h"
#include "ovri/module/language.h"
#include "widgets/Bar.h"

namespace ovri {
namespace {

constexpr double PROGRESS_WIDTH = 390, GIFT_WIDTH = 610, GIFT_HEIGHT = 130;

/// The draws that the gift asks for.
Int32 target() {
    const auto* terms = row<ActivityCommonCfg>(GameDef::YYHD_DAILY_DRAW_ID);
    return terms ? terms->mrshuliang : 0;
}

}  // namespace

void DailyDrawGiftModule::registerAll() {
    addEvent<ActRewardDrawRsp>([this](ActRewardDrawRsp& reply) {
        if (reply.id == GameDef::YYHD_DAILY_DRAW_ID) refresh();
    });
    // A wheel may still turn behind the window, and at midnight all begins anew.
    addEvent<ActInfoRsp>([this](ActInfoRsp& reply) {
        if (reply.id == GameDef::YYHD_DAILY_DRAW_ID) refresh();
    });
}

void DailyDrawGiftModule::initUI() {
    setTitle(getLang("activity_1055"));
    hideBottomBg();
    const auto ship = put<Picture>(_root, {.file = "image/activity/homeward.png", .anchor = BOTTOM_LEFT});
    ship->setScale(display::width() / ship->width());
    Node& keys = body().footer({})->buttons();
    const auto column = put<Column>(body(), {.x = body().width() / 2, .fromTop = 6});
    const auto head = put<Section>(column, {.gap = 16});
    put<Text>(head, {.text = getLang("activity_1060"), .style = Text::NAME});
    _progress = put<Bar>(head, {.labelSize = 16, .width = PROGRESS_WIDTH, .height = 26});

    const auto gift = put<Section>(column, {.title = getLang("activity_1061")});
    const auto shelf = put<Node>(gift, {.width = GIFT_WIDTH, .height = GIFT_HEIGHT});
    const IdAmounts items = Act_12013Cfg::gift();
    const double pitch = GIFT_WIDTH / static_cast<double>(items.size() + 1);
    for (double x = pitch; const auto& [itemId, amount] : items) {
        put<RewardsCell>(shelf, {.showBg = true, .x = std::exchange(x, x + pitch), .y = 80})
            ->updateCell(itemId, amount);
    }
    put<Text>(gift, {.text = getLang("activity_1062", target())});
    put<Text>(gift, {.text = getLang("activity_1063"), .style = Text::MUTED});
    _claim =
        put<ClaimButton>(keys, {.text = getLang("common_10014"), .size = BUTTON_SIZE_4, .waits = true, .click = [] {
                                    the<ActivityManager>().reqActRewardDrawReq(GameDef::YYHD_DAILY_DRAW_ID);
                                }});
}

void DailyDrawGiftModule::doLoad(const LoadData& /*data*/) {
    refresh();
}

void DailyDrawGiftModule::refresh() {
    const ActInfoRsp* details = the<ActivityManager>().getActivityDetailInfo(GameDef::YYHD_DAILY_DRAW_ID);
    const ActDetail gift = details && !details->detailList.empty() ? details->detailList.front() : ActDetail();
    _progress->show(gift.value, target());
    _claim->setStatus(gift.status);
}

SCREEN(DailyDrawGiftModule)

}  // namespace ovri
