#pragma once

#include "ovri/module/activityModule/ActivityPanel.h"
#include "ovri/module/common/GainHold.h"
#include "ovri/module/common/Popup.h"

namespace ovri {

class Badge;
class PrizeDeal;

/// The page of an activity in which prizes are drawn, one or ten at a time. Gain tips wait from the request on, so that
/// nothing gives a prize away. A draw that is answered behind another page still shows what it has won.
class DrawPanel : public ActivityPanel {
public:
    DrawPanel(Borrowed<Node> window, const ActState& activity);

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

    void doUnLoad() override { endShow(); }

    static Offer putOffer(Borrowed<Node> parent, UIPushButton::Options key);
    /// A count in the corner of a key.
    static Ref<Badge> putBadge(Borrowed<UIPushButton> key);
    /// A plate for what is drawn from: the whole body, but on a tall phone only so much that the ship stays in sight.
    Node& putStage(double content);

    /// In gold. Empty while it is unknown; then nothing can be drawn.
    virtual std::optional<Int64> priceOf(Draws draws) const;
    virtual int freeDraws() const;

    /// A free draw is made at once, any other after a question that can be silenced for today.
    void askAndDraw(const Question& question);

    virtual void showOne(const ActLotteryRsp& reply) = 0;
    virtual void showTen(const ActLotteryRsp& reply);
    /// The player has left the page on which something still turns.
    virtual void endShow() {}

    /// Deals ten prizes into a box that the player closes. With a price it offers ten more, once he has seen these.
    void dealTen(const std::vector<ItemInfo>& prizes, std::optional<Int64> priceOfMore = {});
    /// Deals a few into a row that closes by itself.
    void dealFew(const std::vector<ItemInfo>& prizes);

    /// One draw at a time: an impatient second tap does not pay again.
    void draw(Draws draws);

private:
    void onDrawn(const ActLotteryRsp& reply);
    void endDraw();
    void putTenBox(std::optional<Int64> priceOfMore);
    void putBox(Popup::Options options);
    void closeBox();
    void dropBox();

    std::optional<GainHold> _asked;
    Ref<Popup> _box;
    Ref<PrizeDeal> _tenPrizes;
    Ref<UIPushButton> _again;
};

}  // namespace ovri
