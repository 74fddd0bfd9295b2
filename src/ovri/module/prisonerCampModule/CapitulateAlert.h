#pragma once

#include "ovri/module/prisonerCampModule/PrisonerDialog.h"

namespace ovri {

class AmountPicker;
class CostRows;
class WorkTime;
struct ZHYquanhuaCfg;

/// Asks how many of a group to win over, and shows what that takes.
class CapitulateAlert : public PrisonerDialog {
    void build() override;
    void showCount(const ZHYquanhuaCfg& recipe);

    Ref<CostRows> _costs;
    Ref<Text> _count;
    Ref<WorkTime> _totalTime;
    Ref<AmountPicker> _picker;
};

}  // namespace ovri
