#pragma once

#include "ovri/data/TroopProgress.h"
#include "ovri/module/common/DigitRow.h"
#include "widgets/Bar.h"
#include "widgets/UIPushButton.h"

namespace ovri {

/// One troop in the list of marches: what it does and for how long. A tap shows its target on the map; its key calls it
/// back or speeds it up. Its anchor is the middle of its left side.
class WildTroopCell : public Node {
public:
    WildTroopCell();

    /// `progress` is that of this moment.
    void updateData(const TaskTroopInfo& troop, const TroopProgress& progress);
    void stop() { cancelAllTimers(); }

private:
    void showProgress(const TroopProgress& progress);
    void showTarget() const;

    TaskTroopInfo _troop;
    double _left = 0;  // as shown
    Ref<UIPushButton> _order;
    Ref<Picture> _icon, _kind;
    Ref<DigitRow> _time;
    Ref<Bar> _bar;
};

}  // namespace ovri
