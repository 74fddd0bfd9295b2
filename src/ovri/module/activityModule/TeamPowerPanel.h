#pragma once

#include "ovri/module/activityModule/ContestPanel.h"

namespace ovri {

/// The contest for the most powerful legion.
class TeamPowerPanel : public ContestPanel {
public:
    TeamPowerPanel(Borrowed<Node> window, const ActState& activity);
};

}  // namespace ovri
