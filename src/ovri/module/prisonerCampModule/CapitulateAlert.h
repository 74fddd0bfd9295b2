#pragma once

#include "ovri/module/prisonerCampModule/PrisonerDialog.h"

namespace ovri {

class AmountPicker;
class CostRows;
class WorkTime;
struct ZHYquanhuaCfg;

/// Asks how many of a group to win over, and shows what that takes. It follows the stock, which the player
/// can fill up from here.
class CapitulateAlert : public PrisonerDialog {
    void build() override;
    void fitToStock(const ZHYquanhuaCfg& recipe, Int64 wanted);
    void showCount(const ZHYquanhuaCfg& recipe);

    Ref<CostRows> _costs;
    Ref<Text> _count;
    Ref<WorkTime> _totalTime;
    Ref<AmountPicker> _picker;
    Ref<UIPushButton> _sure;
};

}  // namespace ovri
