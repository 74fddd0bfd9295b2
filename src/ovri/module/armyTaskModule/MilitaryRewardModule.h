#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// What a merit box holds. Any tap closes it.
class MilitaryRewardModule : public PopupModule {
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
