#include "ovri/module/activityModule/draw/DailyDrawPanel.h"

#include "ovri/data/DrawTables.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/activityModule/draw/DailyDrawRankData.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr Size WHEEL{500, 640};
constexpr double FACTS_HEIGHT = 34, KEYS_HEIGHT = 72;
constexpr Size SMALL_KEY{84, 48};

}  // namespace

DailyDrawPanel::DailyDrawPanel(Borrowed<Node> window, const ActState& activity) : DrawPanel(window, activity) {
    putBanner({.file = "image/activity/dailyDrawBg.jpg"});
    putNote(the<RoleManager>().getCommonTipsCfg("mrlpdesc"));
    putNote(getLang("activity_1068", periodOf(activity.time1, activity.time2 - MINUTE),
                    periodOf(activity.time2, activity.time3)));
    const auto facts =
        put<ButtonRow>(body().top(FACTS_HEIGHT), {.x = body().width() / 2, .y = FACTS_HEIGHT / 2, .width = WIDTH});
    _spent = put<Price>(facts, {.key = "activity_1049", .warns = false});
    _drawn = put<Text>(facts, {.style = Text::NAME});
    putWindowKeys();

    Node& stage = putStage(WHEEL.height);
    IdAmounts prizes;
    for (const auto& [itemId, amount, number, weight] : Act_12013Cfg::prizes()) prizes.push_back({itemId, amount});
    _wheel = put<PrizeWheel>(stage, {.prizes = prizes,
                                     .x = stage.width() / 2,
                                     .y = stage.height() / 2,
                                     .width = WHEEL.width,
                                     .height = std::min(stage.height(), WHEEL.height),
                                     .ended = [this] { updatePanel(); }});
    putHub(_wheel->hub());
}

void DailyDrawPanel::putHub(Node& hub) {
    const Point middle = hub.size().centre();
    _left = put<Text>(hub, {.style = Text::NAME, .align = Align::Centre, .x = middle.x, .y = middle.y + 34});
    const auto key = [](UIPushButton::Options options) {
        options.width = SMALL_KEY.width;
        options.height = SMALL_KEY.height;
        options.labelSize = 18;
        return options;
    };
    const auto keys = put<ButtonRow>(hub, {.gap = 12, .x = middle.x, .y = middle.y - 22});
    _one = put<UIPushButton>(keys, key(blueKey("one", getLang("activity_1033"), [this] { draw(ONE); })));
    _ten = put<UIPushButton>(keys, key(goldKey("ten", getLang("activity_1034"), [this] { draw(TEN); })));
}

void DailyDrawPanel::putWindowKeys() {
    const auto keys =
        put<ButtonRow>(body().bottom(KEYS_HEIGHT), {.x = body().width() / 2, .y = KEYS_HEIGHT / 2, .width = WIDTH});
    _giftBadge =
        putBadge(put<UIPushButton>(keys, blueKey("gift", getLang("activity_1055"), [] { open("DailyDrawGiftMod"); })));
    _rankBadge = putBadge(put<UIPushButton>(keys, blueKey("rank", getLang("activity_1056"), [this] {
                                                open("DailyDrawRankMod", DailyDrawRankData{.actId = id()});
                                            })));
}

void DailyDrawPanel::updatePanel() {
    const ActInfoRsp none, &now = details() ? *details() : none;
    _spent->show(now.param2);
    _drawn->setText(getLang("activity_1050", now.param3));
    _left->setText(getLang("activity_1054", now.param4));
    setGray(_one, _wheel->turns() || now.param4 < 1);
    setGray(_ten, _wheel->turns() || now.param4 < static_cast<int>(TEN));
    const auto isReady = [&](std::size_t step) {
        return step <= now.detailList.size() && now.detailList[step - 1].status == ActivityManager::STEP_READY;
    };
    _giftBadge->updateNum(isReady(1));
    _rankBadge->updateNum(isReady(2));
}

void DailyDrawPanel::showOne(const ActLotteryRsp& reply) {
    _wheel->turnTo(reply.index);
    updatePanel();
}

ACTIVITY_PANEL(DailyDrawPanel)

}  // namespace ovri
