#pragma once

#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/common/TabWindow.h"

namespace ovri {

class ArmySettingPage;

/// The army window: the formation for the target that it was opened with, or else the base defence; the troops that are
/// away; the repair of the injured; and the saved plans.
class ArmyModule : public TabWindow {
public:
    /// For the tutorial. Empty while the first tab has not been shown.
    Ref<UIPushButton> getMaxPowerBtn() const;
    Ref<UIPushButton> getJiangLingBtn() const;

private:
    void initUI() override;
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void showBadges();
    ArmySettingPage* troopPage() const;

    ArmyData _data;
    Int64 _opening = 0;
};

}  // namespace ovri
