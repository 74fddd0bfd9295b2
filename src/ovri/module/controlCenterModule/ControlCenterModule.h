#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// Explains what the control centre does. Links in the tables lead here.
class ControlCenterModule : public TabWindow {
    void initUI() override;
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
