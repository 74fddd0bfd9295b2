/*
 * Describes a skill at a given level through the shared icon layout, with a cell that shows no
 * level and does not react to taps.
 */
#include "ovri/module/common/alerts/SkillTipsAlert.h"

#include "ovri/data/SkillTables.h"
#include "ovri/module/common/view/SkillCell.h"
#include "widgets/display.h"

namespace ovri {

SkillTipsAlert::SkillTipsAlert(Int64 skillId, int level) {
    auto* skill = row<SkillCfg>(skillId);
    if (!skill) return;
    const auto icon = placed<SkillCell>({.showLv = false, .tap = SkillCell::Tap::Nothing});
    icon->setItemDatas(skillId, level);
    // Below level 1 there is no effect text, so the note is empty and takes no height.
    layOut({.icon = icon,
            .iconRoom = SkillCell::ITEM_SIZE,
            .lines = {{join(skill->name, " Lv. ", level), COLOR_MILK_WHITE}},
            .description = skill->dec,
            .note = level > 0 ? effectText(*skill, level) : String()});
}

}  // namespace ovri
