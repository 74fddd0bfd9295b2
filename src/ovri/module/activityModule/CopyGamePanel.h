#pragma once

#include "ovri/module/activityModule/ContestPanel.h"

namespace ovri {

/// The contest of the legions in their own campaign, whose stages drop two goods meanwhile.
class CopyGamePanel : public ContestPanel {
public:
    CopyGamePanel(Borrowed<Node> window, const ActState& activity);
};

}  // namespace ovri
