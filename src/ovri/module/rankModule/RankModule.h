#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/rankModule/RankPanel.h"

namespace ovri {

/// The six rankings, with their tabs down the left side. It is opened with a TabData, or with nothing.
class RankModule : public BaseWindow {
private:
    struct Tab {
        Ref<Picture> chosen;
        Ref<Text> label;
    };

    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;
    void putTab(RankType type);
    void toSelect(RankType type);

    std::map<RankType, Tab> _tabs;
    Ref<RankPanel> _panel;
};

}  // namespace ovri
