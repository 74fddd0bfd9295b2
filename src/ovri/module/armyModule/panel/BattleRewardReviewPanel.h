#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// The box that shows what a stage may yield. A touch beside it closes it.
struct BattleRewardReviewPanel {
    /// Over the army window, with which it goes. Nothing for a stage without a row.
    static Ref<Popup> show(Int64 battleId);
};

}  // namespace ovri
