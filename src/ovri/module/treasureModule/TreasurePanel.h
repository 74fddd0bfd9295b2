#pragma once

#include "ovri/module/common/GainHold.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/treasureModule/ShowTenRewardsAlert.h"
#include "ovri/module/treasureModule/TreasureBoard.h"
#include "ovri/module/treasureModule/TreasurePrize.h"
#include "ovri/net/Proto/Activity.h"

namespace ovri {

/// One board of the treasure hunt. Its chests lie under a cover that offers the ways to hunt; lifted, it lets the
/// player choose a chest.
class TreasurePanel : public TabPage {
public:
    /// Board 1 is the ordinary one, 2 the advanced one.
    TreasurePanel(Borrowed<Node> window, int board);
    /// A prize stays on show until the player has touched it away.
    void refresh() override { isPrizeShown() ? updataGold() : upDataInfo(); }

private:
    /// What the player can do next.
    enum class Offer { None, LevelReward, Free, Coins, Gold };
    enum class Bought { Nothing, Coins };

    void registerAll() override;
    void doUnLoad() override;

    void putCover();
    void updateShow();
    Offer offer() const;
    bool isPrizeShown() const { return _prize->visible(); }

    void upDataInfo(Bought bought = Bought::Nothing);
    void updataGold();
    void showOffer(Offer offer);
    void onPaid();
    void onCoins();
    void liftCover();
    void awaitPrize();

    void onBoxClick(int box);
    void RunAction(const ActTresWeaponDrawRsp& result);

    void onBtnClick();
    void onBuyBtnClick();
    void doBuyTreasure();
    void onBuyTenBtnClick();
    void doBuyTenTreasure();
    void showTenRewards(const ActTresWeaponDrawRsp& result);
    void onUpRewardBtnClick();

    UInt16 oneHunt() const { return static_cast<UInt16>(_board - 1); }
    UInt16 tenHunts() const { return static_cast<UInt16>(_board + 1); }

    int _board;
    Offer _offer = Offer::None;
    Ref<Picture> _show;
    std::vector<Int64> _shownItems;
    Ref<Price> _myxyBNum, _myGoldNum;
    Ref<TreasureBoard> _treasures;
    Ref<Node> _blackBg;  // behind a prize: a touch anywhere on the page ends the show
    Ref<TreasurePrize> _prize;
    Ref<Node> _darkbg;
    Ref<Column> _offers;
    Ref<Text> _notice;
    Ref<UIPushButton> _Btn, _upRewardBtn;
    Ref<Node> _prices;
    Ref<Price> _one, _ten;

    bool _buys = false;
    bool _awaitsCoins = false;  // they are paid for
    Ref<Popup> _tenBox;
    Ref<ShowTenRewardsAlert> _tenDrawAlert;
    std::optional<GainHold> _hold;  // from the request until the player has seen his prizes
};

}  // namespace ovri
