#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

class DetailsPanel;
class UIButton;
class UIPushButton;

/// The commander's window. It is opened with a CommanderData, a TabData or nothing.
class CommanderModule : public TabWindow {
public:
    // Both are empty until the first tab has been shown.
    DetailsPanel* getDetailPanel() const;
    UIPushButton* getUpgradeBtn() const;
    /// That of the chips, for the tutorial.
    UIButton* getTabBtn() const;

private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void onSelectedTabFun(int index) override;

    std::optional<int> _menu;  // that the opening asks for; only its first tab hears of it
};

}  // namespace ovri
