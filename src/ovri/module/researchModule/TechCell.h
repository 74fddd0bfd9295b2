#pragma once

#include "ovri/manager/ResearchManager.h"
#include "ovri/module/common/Countdown.h"
#include "ovri/module/common/layout/ListRow.h"
#include "ovri/module/common/layout/WorkTime.h"
#include "ovri/module/common/view/SkillCell.h"

namespace ovri {

/// For lists.
inline Int64 keyOf(const ResearchManager::Technology& technology) {
    return technology.cfg->id;
}

/// A technology in the list: what its next level takes, or how far its research has come.
class TechCell : public ListRow {
public:
    TechCell();
    void show(const ResearchManager::Technology& technology);

private:
    void showIdle(const ResearchManager::Technology& technology);
    void setAction(const char* icon, bool isEnabled);
    void onSpeedClick();
    void onCancelClick();

    UInt32 _skillId = 0;
    Ref<SkillCell> _skillItem;
    Ref<WorkTime> _time;
    Ref<Countdown> _progressBar;
    Ref<UIPushButton> _speedBtn, _cancelBtn;
};

}  // namespace ovri
