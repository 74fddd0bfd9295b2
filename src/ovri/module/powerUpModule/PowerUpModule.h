/*
 * Declares a window around a PowerUpPanel, held as an optional because initUI can build it only
 * from the window's body.
 */
#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/powerUpModule/view/PowerUpPanel.h"

namespace ovri {

/// The ways to more power.
class PowerUpModule : public BaseWindow {
public:
    PowerUpModule();

private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;

    std::optional<PowerUpPanel> _panel;
};

}  // namespace ovri
