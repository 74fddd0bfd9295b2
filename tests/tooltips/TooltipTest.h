#pragma once

#include "ovri/module/common/manager/AlertManager.h"
#include "tests/support/RoleTest.h"
#include "tests/support/nodes.h"

namespace ovri {

inline constexpr Int64 IRON = 20000003, SKILL_BOOK = 24000001, IRON_PACK = 22000002, TANK = 11010001;
inline constexpr Int64 HIT_POINTS_PART = 21110001, RESCUE = 61000001, HIT_CHIP = 62000001, NO_ROW = 4242;

/// An empty screen for cells and tooltips.
class TooltipTest : public RoleTest {
protected:
    static constexpr Point MIDDLE{320, 500}, CORNER{5, 5};

    void SetUp() override {
        RoleTest::SetUp();
        role().setRoleData({.dengJi = 9});
    }

    static Node& ground() { return layer(LAYER::MAIN_LAYER); }
    static AlertManager& alerts() { return the<AlertManager>(); }

    /// Whether the floating line says this, and lies over whatever tooltip is open.
    bool floats(std::string_view text) {
        wait(0.5);
        const Node* line = layer(alerts().showsTooltip() ? LAYER::PLOT_LAYER : LAYER::ALERT_LAYER).find("tipsNode");
        return line && sees(text) && (!alerts().showsTooltip() || line->z() > Order::ALERT);
    }
};

}  // namespace ovri
