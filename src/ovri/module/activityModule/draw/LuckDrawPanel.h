#pragma once

#include "ovri/module/activityModule/draw/DrawPanel.h"
#include "ovri/module/activityModule/draw/PrizeWheel.h"

namespace ovri {

/// The wheel of military supplies, at a fixed price in gold.
class LuckDrawPanel : public DrawPanel {
public:
    LuckDrawPanel(Borrowed<Node> window, const ActState& activity);
    void updatePanel() override;

private:
    void endShow() override { _wheel->stop(); }
    std::optional<Int64> priceOf(Draws draws) const override;
    int freeDraws() const override { return 0; }
    void showOne(const ActLotteryRsp& reply) override;
    void showTen(const ActLotteryRsp& reply) override;

    Ref<PrizeWheel> _wheel;
    Offer _one, _ten;
};

}  // namespace ovri
