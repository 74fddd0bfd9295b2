#pragma once

#include "ovri/module/common/BaseWindow.h"

namespace ovri {

/// Shows what can be won in one of the wars, which its `index` names.
class WarCenterRewardModule : public BaseWindow {
private:
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
