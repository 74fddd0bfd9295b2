#pragma once

#include "ovri/module/activityModule/ActivityPanel.h"

namespace ovri {

struct Act_12019Cfg;

/// What helps with weapon parts while the activity runs, and one good at a discount.
class PartsEvolvePanel : public ActivityPanel {
public:
    PartsEvolvePanel(Borrowed<Node> window, const ActState& activity);

    void updatePanel() override;

private:
    void putSale(Column& column, const Act_12019Cfg& sale);
    void onClickOnece() const;

    Ref<Text> _left;
    Ref<UIPushButton> _buy;
};

}  // namespace ovri
