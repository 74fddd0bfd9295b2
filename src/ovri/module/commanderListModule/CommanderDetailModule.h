#pragma once

#include "ovri/module/commanderListModule/CommanderDetailPanel.h"
#include "ovri/module/common/BaseWindow.h"

namespace ovri {

/// One recruited general: here he rises in level, quality and skills, and takes or leaves a post. It is opened with a
/// CommanderDetailData.
class CommanderDetailModule : public BaseWindow {
public:
    /// For the tutorial.
    UIPushButton& getUpgradeBtn() const { return _panel->getUpgradeBtn(); }

private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;

    Ref<CommanderDetailPanel> _panel;
};

}  // namespace ovri
