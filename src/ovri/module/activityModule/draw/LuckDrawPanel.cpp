#include "ovri/module/activityModule/draw/LuckDrawPanel.h"

#include "ovri/data/DrawTables.h"
#include "ovri/module/activityModule/Briefing.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

constexpr Size MOST{500, 640};
constexpr double KEYS_HEIGHT = 190;  // of both, one below the other

Act_12005Cfg terms() {
    const auto* terms = row<Act_12005Cfg>(1);
    return terms ? *terms : Act_12005Cfg();
}

}  // namespace

LuckDrawPanel::LuckDrawPanel(Borrowed<Node> window, const ActState& activity) : DrawPanel(window, activity) {
    putBanner({.file = "image/activity/luckDrawBg.jpg"});
    put<Briefing>(body().top(Briefing::HEIGHT), {.text = getLang("activity_1031")});
    putNote(getLang("activity_1032", periodOf(activity.time1, activity.time3)));

    Node& stage = putStage(MOST.height);
    IdAmounts prizes;
    for (const auto& [itemId, amount, weight] : terms().lotteryreward) prizes.push_back({itemId, amount});
    _wheel = put<PrizeWheel>(stage, {.prizes = prizes,
                                     .x = stage.width() / 2,
                                     .y = stage.height() / 2,
                                     .width = MOST.width,
                                     .height = std::min(stage.height(), MOST.height),
                                     .ended = [this] { updatePanel(); }});
    const Point middle = _wheel->hub().size().centre();
    const auto keys = put<Column>(_wheel->hub(), {.gap = 0, .x = middle.x, .y = middle.y + KEYS_HEIGHT / 2});
    _one = putOffer(
        keys, goldKey("one", getLang("activity_1033"), [this] { askAndDraw({.type = "LuckDrawPanel:onClickOnece"}); }));
    _ten = putOffer(keys, goldKey("ten", getLang("activity_1034"),
                                  [this] { askAndDraw({.type = "LuckDrawPanel:onClickTen", .draws = TEN}); }));
    _one.show(terms().onecost, getLang("activity_1033"));
    _ten.show(terms().tencost, getLang("activity_1034"));
}

void LuckDrawPanel::updatePanel() {
    for (const auto& key : {_one.key, _ten.key}) setGray(key, !details() || _wheel->turns());
}

std::optional<Int64> LuckDrawPanel::priceOf(Draws draws) const {
    return draws == TEN ? terms().tencost : terms().onecost;
}

void LuckDrawPanel::showOne(const ActLotteryRsp& reply) {
    _wheel->turnTo(reply.index);
    updatePanel();
}

void LuckDrawPanel::showTen(const ActLotteryRsp& reply) {
    dealTen(reply.itemList, priceOf(TEN));
}

ACTIVITY_PANEL(LuckDrawPanel)

}  // namespace ovri
