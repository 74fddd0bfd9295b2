#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The war technologies in a window of their own. A link in the chat may open it.
class TeamWarTcgModule : public TabWindow {
private:
    void initUI() override;
    void registerAll() override;
    void onSelectedTabFun(int index) override;
};

}  // namespace ovri
