#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The two rankings of the legion war in a window of their own. A link in the chat may open it.
class TeamBattleRankModule : public TabWindow {
private:
    void initUI() override;
    void onSelectedTabFun(int index) override;
};

}  // namespace ovri
