#pragma once

#include "ovri/module/activityModule/StepPanel.h"

namespace ovri {

/// A plan that is bought once, and pays back more at role levels.
class GrowthPlanPanel : public StepPanel {
public:
    GrowthPlanPanel(Borrowed<Node> window, const ActState& activity);

    void updatePanel() override;

private:
    Int64 statusAtFirst() const override;
    void putPurchase();

    Ref<UIPushButton> _buy;
};

}  // namespace ovri
