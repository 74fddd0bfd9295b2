#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The treasure hunt: a tab for the ordinary board and one for the advanced board. It is opened with a TabData, or with
/// nothing.
class TreasureModule : public TabWindow {
private:
    void registerAll() override;
    void initUI() override;
    void onSelectedTabFun(int index) override;
};

}  // namespace ovri
