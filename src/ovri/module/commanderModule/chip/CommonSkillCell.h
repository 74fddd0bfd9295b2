#pragma once

#include "ovri/data/SkillTables.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/SkillCell.h"

namespace ovri {

/// The row of a common chip, which has no pieces and is raised by level alone.
class CommonSkillCell : public ListRow, public ListContent {
public:
    CommonSkillCell();

    void show(const XinPianSkillCfg& chip);
    void updateCell() override;

private:
    Int64 _skillId = 0;
    Ref<SkillCell> _icon = putIcon<SkillCell>({.showLv = false, .tap = SkillCell::Tap::Nothing});
    Ref<Text> _bonus = putUnder<Text>();
};

}  // namespace ovri
