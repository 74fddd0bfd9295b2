#include "ovri/module/treasureModule/TreasurePanel.h"

#include "engine/hittest.h"
#include "ovri/core/requestOnce.h"
#include "ovri/data/GiftTables.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/StoreManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Research.h"

namespace ovri {
namespace {

using namespace GameDef;

constexpr int ADVANCED = 2, ADVANCED_LEVEL = 15, OPEN_SOUND = 3076;
constexpr UInt16 NO_BOX = 1;  // what ten hunts send
constexpr Size SHOW{600, 196};
constexpr int SHOW_COLUMNS = 4;
constexpr double ICON_SPACE = 118, ICON_ROW = 90, TEN_BOX_WIDTH = 611;

const ActivityManager& hunt() {
    return the<ActivityManager>();
}

Int64 coinsOwned() {
    return the<BagManager>().getBaseItemAmount(ITEM_TREASURE);
}

}  // namespace

TreasurePanel::TreasurePanel(Borrowed<Node> window, int board) : TabPage(window), _board(board) {
    const auto page = put<Column>(body(), {.gap = 14, .x = body().width() / 2});
    _show = put<Picture>(page, {.file = "image/treasure/showBg.png"});
    const auto owned = put<ButtonRow>(page, {.gap = 60});
    _myxyBNum = put<Price>(owned, {.itemId = ITEM_TREASURE, .key = "treasure_1001", .warns = false});
    _myGoldNum = put<Price>(owned, {.key = "treasure_1002", .warns = false});
    const auto sea = put<Node>(page, {.width = TreasureBoard::SIZE.width, .height = TreasureBoard::SIZE.height});
    page->arrange();
    const double spare = body().height() - page->height();
    const double scale = std::clamp(1 + spare / 2 / sea->height(), 1.0, SHOW.width / sea->width());
    sea->setScale(scale);
    page->arrange();
    page->setY(body().height() - 4);
    Vista::putAbove(*page, "beach");

    const Point middle = sea->size().centre();
    _treasures = put<TreasureBoard>(
        sea,
        {.advanced = board == ADVANCED, .x = middle.x, .y = middle.y, .touched = [this](int box) { onBoxClick(box); }});
    _blackBg = put<Node>(sea, {.width = body().width() / scale, .height = body().height() / scale});
    _blackBg->setPosition(sea->toLocal(body().toWorld({})));
    _blackBg->onTouch([this](const Touch& touch) {
        if (touch.phase == Phase::Began && touch.takeTap()) {
            upDataInfo();
            _hold.reset();
        }
        return true;
    });
    _prize = put<TreasurePrize>(sea, {.x = middle.x, .y = middle.y});
    _prize->setVisible(false);
    _blackBg->setVisible(false);

    _darkbg = put<Node>(sea, {.width = sea->width(), .height = sea->height()});
    _darkbg->setTouchEnabled(true);
    putCover();
}

/// The prizes of another tier may come while the board is open.
void TreasurePanel::updateShow() {
    auto items = hunt().getRewardByDayAndIndex(_board);
    if (std::exchange(_shownItems, items) == items) return;
    _show->removeChildren();
    for (int place = 0; place < std::ssize(items); ++place) {
        const int column = place % SHOW_COLUMNS, row = place / SHOW_COLUMNS;
        put<ItemCell>(_show, {.item = {items[place]},
                              .isNum = false,
                              .x = SHOW.width / 2 + (column - (SHOW_COLUMNS - 1) / 2.0) * ICON_SPACE,
                              .y = SHOW.height / 2 + (0.5 - row) * ICON_ROW});
    }
}

void TreasurePanel::putCover() {
    put<Picture>(_darkbg, {.file = "image/treasure/darkDeep_bg.png",
                           .stretch = true,
                           .width = _darkbg->width(),
                           .height = _darkbg->height(),
                           .anchor = BOTTOM_LEFT});
    const auto column = put<Column>(_darkbg, {.gap = 18, .x = _darkbg->width() / 2});
    _notice = put<Text>(column, {.name = "notice", .style = Text::NAME, .align = Align::Centre, .width = 480});
    _Btn = put<UIPushButton>(column, blueKey("free", getLang("treasure_freeBtn"), [this] { liftCover(); }));
    _upRewardBtn = put<UIPushButton>(
        column, goldKey("levelReward", getLang("treasure_upRewardBtn"), [this] { onUpRewardBtnClick(); }));

    const auto prices = put<ButtonRow>(column, {.gap = 60});
    const auto one = put<Column>(prices, {.gap = 12});
    _one = put<Price>(one, {.name = "priceOfOne"});
    put<UIPushButton>(one, goldKey("one", getLang("treasure_buyBtn"), [this] { onBtnClick(); }));
    const auto ten = put<Column>(prices, {.gap = 12});
    _ten = put<Price>(ten, {.name = "priceOfTen"});
    put<UIPushButton>(ten, goldKey("ten", getLang("treasure_buyTenBtn"), [this] { onBuyTenBtnClick(); }));
    _prices = prices;
    _offers = column;
}

void TreasurePanel::registerAll() {
    addEvent<ActTresWeaponDrawRsp>([this](ActTresWeaponDrawRsp& result) {
        if (result.drawType == oneHunt() && (isPageShow() || _prize->isAwaited())) RunAction(result);
        if (result.drawType == tenHunts()) showTenRewards(result);
    });
    addEvent<ActTresWeaponStatusRsp>([this](ActTresWeaponStatusRsp&) {
        if (!isPageShow()) return;
        if (!hunt().getLevelUpBool()) showKey("treasure_upSuccessTip");
        refresh();
    });
    addEvent<ActStateNotify>([this](ActStateNotify& push) {
        if (push.info.id == ACTIVITY_TRES_ID && isPageShow()) refresh();
    });
    addEvent<ActStateListRsp>([this] {
        if (isPageShow()) refresh();
    });
    addEvent<MallBuyItemRsp>([this](MallBuyItemRsp& reply) {
        _awaitsCoins = std::exchange(_buys, false) && reply.result == 1 && offer() == Offer::Gold;
        if (reply.result == 1) onPaid();
    });
    addEvent<BagChangeNotify>([this] { onCoins(); });
    addEvent<PlayerAttrNotify>([this](PlayerAttrNotify& push) {
        if (std::ranges::count(push.attrList, Attribute::GOLD, &KeyInt64::key) > 0) onPaid();
    });
    addEvent(REQUEST_FAILURES, [this] {
        _buys = false;
        _hold.reset();
        if (_prize->isAwaited()) upDataInfo();
    });
}

/// The next opening begins with the cover.
void TreasurePanel::doUnLoad() {
    _buys = _awaitsCoins = false;
    _hold.reset();
    _prize->setVisible(false);
}

TreasurePanel::Offer TreasurePanel::offer() const {
    if (_board == ADVANCED && the<RoleManager>().getLevel() < ADVANCED_LEVEL) return Offer::None;
    if (hunt().getLevelUpBool()) return Offer::LevelReward;
    if (_board != ADVANCED && hunt().updataCount() > 0) return Offer::Free;
    return coinsOwned() >= hunt().getMycostByPT(_board).coins ? Offer::Coins : Offer::Gold;
}

/// Closes all chests and covers them again. Who has just bought coins may choose a chest at once.
void TreasurePanel::upDataInfo(Bought bought) {
    updateShow();
    updataGold();
    _treasures->closeAll();
    _prize->setVisible(false);
    _blackBg->setVisible(false);
    showOffer(offer());
    _darkbg->setVisible(_offer != Offer::Coins || bought == Bought::Nothing);
    if (_offer == Offer::None) showKey("treasure_upTip");
}

void TreasurePanel::updataGold() {
    _myxyBNum->show(coinsOwned());
    _myGoldNum->show(the<RoleManager>().getJinBi());
}

void TreasurePanel::showOffer(Offer offer) {
    _offer = offer;
    const bool isPriced = offer == Offer::Coins || offer == Offer::Gold;
    _notice->setVisible(!isPriced);
    _Btn->setVisible(offer == Offer::Free);
    _upRewardBtn->setVisible(offer == Offer::LevelReward);
    _prices->setVisible(isPriced);
    if (offer == Offer::None) _notice->setText(getLang("treasure_upTip"));
    if (offer == Offer::LevelReward) _notice->setText(getLang("treasure_upRewardLabel"));
    if (offer == Offer::Free) _notice->setText(getLang("treasure_haveLabel", hunt().updataCount()));

    const HuntPrice price = hunt().getMycostByPT(_board);
    offer == Offer::Coins ? _one->show(ITEM_TREASURE, price.coins) : _one->show(ITEM_GOLD, price.gold);
    _ten->show(hunt().priceOfTenHunts(_board));
    _offers->arrange();
    _offers->setY((_darkbg->height() + _offers->height()) / 2);
}

void TreasurePanel::onPaid() {
    if (!isPageShow()) return;
    isPrizeShown() ? updataGold() : upDataInfo(Bought::Coins);
}

/// Coins also come and go by other ways than the hunt.
void TreasurePanel::onCoins() {
    if (!isPageShow()) return;
    if (isPrizeShown() || offer() == _offer) return updataGold();
    upDataInfo(_buys || std::exchange(_awaitsCoins, false) ? Bought::Coins : Bought::Nothing);
}

void TreasurePanel::liftCover() {
    _treasures->closeAll();
    _darkbg->setVisible(false);
}

/// The dark in which the prize appears.
void TreasurePanel::awaitPrize() {
    if (!_hold) _hold.emplace();
    _darkbg->setVisible(false);
    _prize->await();
    _prize->setVisible(true);
    _blackBg->setVisible(true);
}

void TreasurePanel::onBoxClick(int box) {
    if (isPrizeShown()) return;
    const bool isOpening = the<ActivityManager>().reqActTresWeaponDrawReq(oneHunt(), static_cast<UInt16>(box));
    if (!isOpening && !awaitsAnswer()) return;  // it may await the prize of the chest before
    playAudio(OPEN_SOUND);
    awaitPrize();
}

void TreasurePanel::RunAction(const ActTresWeaponDrawRsp& result) {
    upDataInfo();
    awaitPrize();
    letSettle(*_blackBg);  // a touch there sends the prize away
    _treasures->reveal(result.itemList, result.index);
    if (result.index < 1 || result.index > std::min<std::size_t>(result.itemList.size(), 9)) return;
    const ItemInfo& won = result.itemList[result.index - 1];
    _prize->show(won, TreasureBoard::placeOf(result.index),
                 std::ranges::count(hunt().getShowEffectByIndex(_board), won.itemId) > 0);
}

void TreasurePanel::onBtnClick() {
    _offer == Offer::Coins ? liftCover() : onBuyBtnClick();
}

void TreasurePanel::onBuyBtnClick() {
    if (mustWaitFor<MallBuyItemReq>()) return;  // it may bring coins
    const HuntPrice price = hunt().getMycostByPT(_board);
    const Int64 missing = price.coins - coinsOwned();
    showAlert({.type = _board == ADVANCED ? "TreasurePanel2.DoBuyTreasure" : "TreasurePanel.DoBuyTreasure",
               .text = getLang("treasure_buyTip", price.gold / std::max<Int64>(price.coins, 1) * missing, missing),
               .today = true},
              Callback(bind([this] { doBuyTreasure(); })));
}

void TreasurePanel::doBuyTreasure() {
    const Int64 missing = hunt().getMycostByPT(_board).coins - coinsOwned();
    if (missing > 0 && the<StoreManager>().reqBuyItems(ITEM_TREASURE, missing)) _buys = true;
}

void TreasurePanel::onBuyTenBtnClick() {
    showAlert({.type = _board == ADVANCED ? "TreasurePanel2.doBuyTenTreasure" : "TreasurePanel.doBuyTenTreasure",
               .text = getLang("treasure_buyTenTip", hunt().priceOfTenHunts(_board)),
               .today = true},
              Callback(bind([this] { doBuyTenTreasure(); })));
}

void TreasurePanel::doBuyTenTreasure() {
    if (the<ActivityManager>().reqActTresWeaponDrawReq(tenHunts(), NO_BOX)) _hold.emplace();
}

void TreasurePanel::showTenRewards(const ActTresWeaponDrawRsp& result) {
    if (isPageShow()) _prize->isAwaited() ? upDataInfo() : refresh();
    if (!_tenBox || _tenBox->isDisposed()) {
        const Callback showGains = bind([this] { _hold.reset(); });
        _tenBox =
            showPopup("TreasureMod",
                      {.title = getLang("activity_1043"), .width = TEN_BOX_WIDTH, .dim = OPAQUE, .closed = showGains});
        _tenDrawAlert = put<ShowTenRewardsAlert>(_tenBox->column(), {.board = _board,
                                                                     .width = _tenBox->column().width(),
                                                                     .again = bind([this] { doBuyTenTreasure(); }),
                                                                     .done = bind([this] { _tenBox->close(); })});
    }
    _tenDrawAlert->updatePanel(result.itemList);
}

void TreasurePanel::onUpRewardBtnClick() {
    the<ActivityManager>().reqActTresWeaponStatusReq();
}

}  // namespace ovri
