#pragma once

#include "ovri/module/activityModule/ActivityPanel.h"

namespace ovri {

class LimitBuyCell;

/// Goods at a discount, of which a player may buy so many.
class LimitBuyPanel : public ActivityPanel {
public:
    LimitBuyPanel(Borrowed<Node> window, const ActState& activity);

    void updatePanel() override;

private:
    std::vector<Ref<LimitBuyCell>> _cells;
};

}  // namespace ovri
