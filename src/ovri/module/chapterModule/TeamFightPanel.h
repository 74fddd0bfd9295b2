#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The wars that a legion can enter: one banner, which leads to the sign-up for the legion war.
class TeamFightPanel : public TabPage {
public:
    explicit TeamFightPanel(Borrowed<Node> window);
};

}  // namespace ovri
