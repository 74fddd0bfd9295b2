#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// Where a player without a legion finds one, or founds his own.
class CreateTeamModule : public TabWindow {
private:
    void initUI() override;
    void onSelectedTabFun(int index) override;
};

}  // namespace ovri
