#pragma once

#include "ovri/module/activityModule/ActivityPanel.h"

namespace ovri {

class Badge;

/// The chests that recharges bring to the player and his friends, and the way to those that others have shared.
class ShareFortunesPanel : public ActivityPanel {
public:
    ShareFortunesPanel(Borrowed<Node> window, const ActState& activity);

    void updatePanel() override;

private:
    Ref<Badge> _waiting;
};

}  // namespace ovri
