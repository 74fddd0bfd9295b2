#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/gainModule/GainBuffPanel.h"

namespace ovri {

/// The player's buffs, with what is left of each.
class GainModule : public BaseWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;

    Ref<GainBuffPanel> _buffPanel;
};

}  // namespace ovri
