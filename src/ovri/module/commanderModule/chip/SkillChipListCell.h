#pragma once

#include "ovri/module/commanderModule/chip/ChipCell.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/SkillCell.h"

namespace ovri {

/// The row of a chip with pieces: at the left what it opens, in the middle its four pieces, at the right its skill.
class SkillChipListCell : public Node, public ListContent {
public:
    static constexpr double HEIGHT = 278, GAP = 12;

    SkillChipListCell();

    void show(const XinPianSkillCfg& chip);
    void updateCell() override;

private:
    void putUnlock();
    void putSkill();

    XinPianSkillCfg _chip;
    Ref<Picture> _unlockFrame, _unlockIcon, _unlockLock, _arrow, _skillFrame, _skillLock;
    Ref<Text> _unlockName, _name, _level, _description, _bonus;
    Ref<SkillCell> _skill;
    Ref<UIPushButton> _upgrade;
    std::vector<Ref<ChipCell>> _pieces;
};

}  // namespace ovri
