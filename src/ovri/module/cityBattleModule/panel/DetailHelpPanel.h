#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The rules of the city war.
class DetailHelpPanel : public TabPage {
public:
    explicit DetailHelpPanel(Borrowed<Node> window);
};

}  // namespace ovri
