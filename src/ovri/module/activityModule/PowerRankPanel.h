#pragma once

#include "ovri/module/activityModule/ContestPanel.h"

namespace ovri {

/// The contest for the greatest power.
class PowerRankPanel : public ContestPanel {
public:
    PowerRankPanel(Borrowed<Node> window, const ActState& activity);
};

}  // namespace ovri
