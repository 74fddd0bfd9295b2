#pragma once

#include "ovri/module/activityModule/ActivityPanel.h"
#include "ovri/module/common/GainHold.h"
#include "ovri/module/common/Popup.h"

namespace ovri {

class Badge;
class PrizeDeal;

/// The page of an activity in which prizes are drawn, one or ten at a time. Nothing gives them away before the page has
/// shown them: gain tips wait from the request to revealed().
class DrawPanel : public ActivityPanel {
public:
    using ActivityPanel::ActivityPanel;

protected:
    enum Draws : UInt32 { ONE = 1, TEN = 10 };

    /// A key that draws, and its price above it.
    struct Offer {
        Ref<Price> price;
        Ref<UIPushButton> key;

        /// Without a price the draw is free.
        void show(std::optional<Int64> gold, const String& text);
    };

    struct Question {
        String type;  // of the alert
        Draws draws = ONE;
        String key = "activity_1045";
    };

    void registerAll() override;
    void doUnLoad() override;
    void onDrawn(const ActLotteryRsp& reply) final;

    static Offer putOffer(Borrowed<Node> parent, UIPushButton::Options key);
    /// A count in the corner of a key.
    static Ref<Badge> putBadge(Borrowed<UIPushButton> key);
    /// Behind all that the body holds.
    void putStage();

    /// In gold. Empty while it is unknown; then nothing can be drawn.
    virtual std::optional<Int64> priceOf(Draws draws) const;
    virtual int freeDraws() const;

    /// A free draw is made at once, any other after a question that can be silenced for today.
    void askAndDraw(const Question& question);

    virtual void showOne(const ActLotteryRsp& reply) = 0;
    virtual void showTen(const ActLotteryRsp& reply);
    /// The show is over.
    void revealed() { _shown.reset(); }

    /// Deals ten prizes into a box that the player closes. With a price it offers ten more.
    void dealTen(const std::vector<ItemInfo>& prizes, std::optional<Int64> priceOfMore = {});
    /// Deals a few into a row that closes by itself.
    void dealFew(const std::vector<ItemInfo>& prizes);

    void draw(Draws draws);

private:
    void putTenBox(std::optional<Int64> priceOfMore);
    void putBox(Popup::Options options);
    void closeBox();
    void dropBox();

    // A second draw may be asked for while the first is being shown.
    std::optional<GainHold> _asked, _shown;
    Ref<Popup> _box;
    Ref<PrizeDeal> _tenPrizes;
};

}  // namespace ovri
