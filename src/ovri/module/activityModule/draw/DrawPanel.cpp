#include "ovri/module/activityModule/draw/DrawPanel.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/ActivityTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/module/activityModule/draw/drawSounds.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/PrizeDeal.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/GameErrors.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

constexpr double GAP = 5;
constexpr Size OFFER{124, 92};
constexpr double KEY_Y = 28, PRICE_Y = 74;

constexpr Size TEN_BOX{611, 505}, FEW_BOX{630, 248};
constexpr std::size_t MOST_OF_TEN = 10, MOST_OF_FEW = 16;
constexpr int FEW_COLUMNS = 4;
constexpr double FOOTER = 103;  // for the price and the keys of ten more
constexpr Point FIRST_OF_TEN{88, 125};
constexpr double FEW_FROM_TOP = 125, FEW_ROW = 125, FEW_STAY = 2.5;
constexpr double SHADE = 100;

IdAmounts amountsOf(const std::vector<ItemInfo>& prizes, std::size_t most) {
    IdAmounts amounts;
    for (const ItemInfo& prize : prizes) amounts.push_back({prize.itemId, prize.count});
    if (amounts.size() > most) amounts.resize(most);
    return amounts;
}

void soundPrize(Node& /*cell*/, int /*index*/) {
    playAudio(DrawSound::TICK);
}

}  // namespace

DrawPanel::DrawPanel(Borrowed<Node> window, const ActState& activity) : ActivityPanel(window, activity) {
    _root->addEvent<ActLotteryRsp>([this](ActLotteryRsp& reply) {
        if (reply.id == id()) onDrawn(reply);
    });
    _root->addEvent<ErrCodeNotify>([this](const ErrCodeNotify& error) {
        if (mayRefuse(error.code, ActLotteryReq::opcode)) endDraw();
    });
    _root->addEvent({EventName::NET_CONNECT_CLOSED, EventName::NET_CONNECT_OK, REQUEST_UNANSWERED},
                    [this] { endDraw(); });
}

void DrawPanel::Offer::show(std::optional<Int64> gold, const String& text) {
    price->setVisible(gold.has_value());
    if (gold) price->show(*gold);
    key->setButtonLabelString(text);
}

DrawPanel::Offer DrawPanel::putOffer(Borrowed<Node> parent, UIPushButton::Options key) {
    const auto place = put<Node>(parent, {.width = OFFER.width, .height = OFFER.height, .anchor = CENTER});
    key.width = BUTTON_SIZE_2.width;
    key.x = OFFER.width / 2;
    key.y = KEY_Y;
    Offer offer{put<Price>(place, {.x = key.x, .y = PRICE_Y}), put<UIPushButton>(place, key)};
    offer.price->setVisible(false);
    return offer;
}

Ref<Badge> DrawPanel::putBadge(Borrowed<UIPushButton> key) {
    const Point corner = key->getButtonSize().centre();
    return put<Badge>(*key, {.autoHide = true, .x = corner.x - 4, .y = corner.y - 4});
}

Node& DrawPanel::putStage(double content) {
    constexpr double MARGIN = 16, SHIP_ROOM = 250;
    const double height = content + 2 * MARGIN;
    const bool showsShip = body().height() - height >= SHIP_ROOM;
    ship().setVisible(showsShip);
    Node& stage = showsShip ? *body().top(height) : body();
    putPlate(stage, {WIDTH, stage.height() - 2 * GAP})->setPosition({GAP, GAP});
    return stage;
}

void DrawPanel::draw(Draws draws) {
    if (!_asked && the<ActivityManager>().reqActLotteryReq(id(), draws)) _asked.emplace();
}

std::optional<Int64> DrawPanel::priceOf(Draws draws) const {
    const auto* terms = row<ActivityCommonCfg>(id());
    if (!terms || !details()) return {};
    const auto& prices = draws == TEN ? terms->tencost : terms->onecost;
    const Int32 tier = details()->param1;
    if (tier < 1 || tier > std::ssize(prices)) return {};
    return prices[tier - 1];
}

int DrawPanel::freeDraws() const {
    return details() ? details()->param2 : 0;
}

void DrawPanel::askAndDraw(const Question& question) {
    const auto price = priceOf(question.draws);
    if (!price) return;
    if (question.draws == ONE && freeDraws() > 0) return draw(ONE);
    showAlert({.type = question.type, .text = getLang(question.key, *price, UInt32{question.draws}), .today = true},
              Callback(bind([this, draws = question.draws] { draw(draws); })));
}

void DrawPanel::onDrawn(const ActLotteryRsp& reply) {
    updatePanel();
    reply.num == TEN ? showTen(reply) : showOne(reply);
    if (!isPageShow()) endShow();
    endDraw();
}

void DrawPanel::endDraw() {
    _asked.reset();
}

void DrawPanel::showTen(const ActLotteryRsp& reply) {
    dealTen(reply.itemList);
}

void DrawPanel::dealTen(const std::vector<ItemInfo>& prizes, std::optional<Int64> priceOfMore) {
    if (!_tenPrizes) putTenBox(priceOfMore);
    if (_again) setGray(_again, true);
    _tenPrizes->deal(amountsOf(prizes, MOST_OF_TEN));
}

void DrawPanel::putTenBox(std::optional<Int64> priceOfMore) {
    putBox({.width = TEN_BOX.width,
            .height = TEN_BOX.height + (priceOfMore ? FOOTER : 0),
            .dim = priceOfMore ? OPAQUE : SHADE});
    _tenPrizes = put<PrizeDeal>(
        _box, {.x = FIRST_OF_TEN.x, .fromTop = FIRST_OF_TEN.y, .dealt = soundPrize, .done = bind([this] {
                                                                                        if (_again)
                                                                                            setGray(_again, false);
                                                                                    })});
    if (!priceOfMore) return;
    put<Price>(_box, {.amount = *priceOfMore, .x = TEN_BOX.width / 2, .y = FOOTER});
    // So far apart that no key which pays comes up under the one that has drawn these.
    const auto keys = put<ButtonRow>(_box, {.gap = 130, .x = TEN_BOX.width / 2, .y = FOOTER / 2});
    _again = put<UIPushButton>(keys, goldKey("again", getLang("activity_1042"), bind([this] { draw(TEN); })));
    put<UIPushButton>(keys, blueKey("ok", getLang("common_10040"), bind([this] { closeBox(); })));
}

void DrawPanel::dealFew(const std::vector<ItemInfo>& prizes) {
    const IdAmounts amounts = amountsOf(prizes, MOST_OF_FEW);
    const int count = static_cast<int>(amounts.size()), columns = std::clamp(count, 1, FEW_COLUMNS);
    const double pitch = FEW_BOX.width / (columns + 1), more = (count - 1) / FEW_COLUMNS * FEW_ROW;
    putBox({.closeButton = false,
            .width = FEW_BOX.width,
            .height = FEW_BOX.height + more,
            .outside = Outside::AnyTouchCloses,
            .dim = SHADE});
    put<PrizeDeal>(_box, {.columns = columns,
                          .pitch = {pitch, FEW_ROW},
                          .from = {FEW_BOX.width - pitch, FEW_FROM_TOP - FEW_BOX.height - more},
                          .x = pitch,
                          .fromTop = FEW_FROM_TOP,
                          .dealt = soundPrize,
                          .done = bind([this] { after("closeBox", FEW_STAY, [this] { closeBox(); }); })})
        ->deal(amounts);
}

/// In the place of the last one, whose timers end with it.
void DrawPanel::putBox(Popup::Options options) {
    dropBox();
    options.title = getLang("activity_1043");
    options.closed = bind([this] { dropBox(); });
    _box = showPopup("ActivityMod", options);
}

void DrawPanel::closeBox() {
    if (const auto box = _box) box->close();
}

void DrawPanel::dropBox() {
    cancel("closeBox");
    _tenPrizes.reset();
    _again.reset();
    if (const auto box = std::exchange(_box, nullptr)) box->dispose();
}

}  // namespace ovri
