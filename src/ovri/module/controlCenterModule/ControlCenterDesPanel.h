#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The one page of the control centre's window: a framed text.
class ControlCenterDesPanel : public TabPage {
public:
    explicit ControlCenterDesPanel(Borrowed<Node> container);
};

}  // namespace ovri
