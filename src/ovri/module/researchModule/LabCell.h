#pragma once

#include "ovri/data/ResearchTables.h"
#include "ovri/module/common/Countdown.h"
#include "ovri/module/common/layout/ListRow.h"
#include "ovri/module/common/layout/WorkTime.h"

namespace ovri {

/// An agent of the laboratory: idle, away or back. A tap on the row does what its button does.
class LabCell : public ListRow {
public:
    LabCell();
    void show(const TeGongCfg& agent);

private:
    void onBtnClick();

    TeGongCfg _cfg;
    Ref<Countdown> _progressBar;
    Ref<WorkTime> _time;
};

}  // namespace ovri
