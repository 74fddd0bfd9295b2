#pragma once

#include "ovri/module/activityModule/ContestPanel.h"

namespace ovri {

/// The contest for the furthest stage of the campaign.
class CheckpointPanel : public ContestPanel {
public:
    CheckpointPanel(Borrowed<Node> window, const ActState& activity);
};

}  // namespace ovri
