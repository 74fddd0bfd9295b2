#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The task window: the main line and the day's activeness. It is opened with a TabData, or with nothing.
class TaskModule : public TabWindow {
public:
    TaskModule();

private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void showRewards(Int64 taskId);

    bool _showsRewards = false;
};

}  // namespace ovri
