#pragma once

#include "ovri/module/activityModule/ActivityPanel.h"

namespace ovri {

class StepRow;

/// Gifts for the recharges of a day, and of the whole activity.
class VipMobilizePanel : public ActivityPanel {
public:
    VipMobilizePanel(Borrowed<Node> window, const ActState& activity);

    void updatePanel() override;

private:
    Ref<Text> _today, _total;
    std::vector<Ref<StepRow>> _rows;  // in the order of the steps
};

}  // namespace ovri
