#pragma once

#include "ovri/module/activityModule/ActivityPanel.h"

namespace ovri {

class VipBoxCell;

/// Three chests, of which a player may buy more at each VIP level.
class VipChestPanel : public ActivityPanel {
public:
    VipChestPanel(Borrowed<Node> window, const ActState& activity);

    void updatePanel() override;

private:
    void doLoad(const LoadData& data) override;
    void putBoxes();
    void choose(Int64 box);
    void buyVipBox() const;

    Int64 _chosen = 0;
    std::vector<Ref<VipBoxCell>> _boxes;
    Ref<Node> _contents;
    Ref<Text> _left;
    Ref<Price> _price;
    Ref<UIPushButton> _buy;
};

}  // namespace ovri
