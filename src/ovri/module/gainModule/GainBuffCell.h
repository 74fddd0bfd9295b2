#pragma once

#include "ovri/module/common/layout/kit.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

class Bar;

/// A group of buffs, and the time or the uses that are left of the player's.
class GainBuffCell : public ListRow {
public:
    static constexpr double GAP = 10;

    GainBuffCell();

    void show(Int32 group);

private:
    void showTime(TimeLeft left, double total);

    Ref<Bar> _progressBar;
    Int32 _helpId = 0;
};

}  // namespace ovri
