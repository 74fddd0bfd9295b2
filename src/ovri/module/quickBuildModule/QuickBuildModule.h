#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

class BuildChangeUI;
class QuickBuildPanel;
class Text;

/// All buildings in one list, to be upgraded without finding them on the base; with the queues and automatic building.
class QuickBuildModule : public TabWindow {
    void initUI() override;
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void onSelectedTabFun(int index) override;

    void putHeader();
    void begin();
    void refresh();
    void showQueues();

    int _firstTab = 1;
    Ref<Text> _queues, _offer;
    Ref<UIPushButton> _buy;
    Ref<QuickBuildPanel> _panel;
    Ref<BuildChangeUI> _autoBuild;
};

}  // namespace ovri
