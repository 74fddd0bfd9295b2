#pragma once

#include "ovri/module/common/BaseWindow.h"

namespace ovri {

class Bar;
class ClaimButton;

/// The gift for those who turn the daily wheel often enough.
class DailyDrawGiftModule : public BaseWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void refresh();

    Ref<Bar> _progress;
    Ref<ClaimButton> _claim;
};

}  // namespace ovri
