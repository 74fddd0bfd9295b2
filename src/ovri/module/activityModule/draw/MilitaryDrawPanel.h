#pragma once

#include "ovri/module/activityModule/draw/DrawPanel.h"

namespace ovri {

class Reel;

/// The slot machine: three reels of four weapons. The server names the picture at which each stops.
class MilitaryDrawPanel : public DrawPanel {
public:
    MilitaryDrawPanel(Borrowed<Node> window, const ActState& activity);
    void updatePanel() override;

private:
    void putMachine();
    void putGiftBar();
    void endShow() override { stopReels(); }
    void showOne(const ActLotteryRsp& reply) override;
    void showTen(const ActLotteryRsp& reply) override { showOne(reply); }
    void light(bool on);
    void stopReels();
    void showRewards();

    std::array<Ref<Reel>, 3> _reels;
    Ref<Picture> _bulbs;
    Offer _one, _ten;
    std::optional<ActLotteryRsp> _pending;  // while the reels hide it
    std::optional<GainHold> _secret;
};

}  // namespace ovri
