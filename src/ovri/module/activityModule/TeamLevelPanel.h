#pragma once

#include "ovri/module/activityModule/ContestPanel.h"

namespace ovri {

/// The contest for the highest legion level, with prizes for leaders and for members.
class TeamLevelPanel : public ContestPanel {
public:
    TeamLevelPanel(Borrowed<Node> window, const ActState& activity);
};

}  // namespace ovri
