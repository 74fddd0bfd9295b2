#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The three lists of the legion war's battles, in a window of their own. A link in the chat may open it.
class TeamCombateModule : public TabWindow {
private:
    void initUI() override;
    void onSelectedTabFun(int index) override;
};

}  // namespace ovri
