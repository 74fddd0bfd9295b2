#pragma once

#include "ovri/manager/DiyManager.h"
#include "ovri/module/common/Countdown.h"
#include "ovri/module/common/layout/ListRow.h"

namespace ovri {

/// An order of the manufacturing plant, which can be sped up or cancelled.
class DiyProducingCell : public ListRow {
public:
    DiyProducingCell();
    void show(const DiyProduction& order);

private:
    void onSpeedClick() const;
    void onCancelClick() const;

    UInt32 _index = 0;
    Ref<Countdown> _progressBar;
    Ref<Text> _waiting;
    Ref<UIPushButton> _speedBtn;
};

}  // namespace ovri
