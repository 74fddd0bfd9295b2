#pragma once

#include "ovri/module/activityModule/draw/DrawPanel.h"
#include "ovri/module/activityModule/draw/PrizeWheel.h"

namespace ovri {

class Badge;

/// The daily wheel. It costs nothing, but the server counts how often it may still turn.
class DailyDrawPanel : public DrawPanel {
public:
    DailyDrawPanel(Borrowed<Node> window, const ActState& activity);
    void updatePanel() override;

private:
    void putHub(Node& hub);
    void putWindowKeys();
    void endShow() override { _wheel->stop(); }
    void showOne(const ActLotteryRsp& reply) override;

    Ref<Price> _spent;
    Ref<Text> _drawn, _left;
    Ref<PrizeWheel> _wheel;
    Ref<UIPushButton> _one, _ten;
    Ref<Badge> _giftBadge, _rankBadge;
};

}  // namespace ovri
