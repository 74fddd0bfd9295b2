#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// What the battles of the legion war have left of the player's line-up.
class TeamArmLookModule : public TabWindow {
private:
    void initUI() override;
    void onSelectedTabFun(int index) override;
};

}  // namespace ovri
