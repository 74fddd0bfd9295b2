/*
 * Fills a list row with a common chip's skill, level and effect, and opens the upgrade screen from
 * its button. show() sets the chip, and updateCell() can then run alone when only the level has
 * changed.
 */
#include "ovri/module/commanderModule/chip/CommonSkillCell.h"

#include "engine/format.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/module/commanderModule/SkillUpgradeData.h"
#include "ovri/module/screens.h"

namespace ovri {

// The handler reads _skillId at the tap, so the one button follows the row to whichever chip it
// shows.
CommonSkillCell::CommonSkillCell()
    : ListRow({.button = goldKey("upgrade", getLang("common_upgrade_text"),
                                 [this] { open("SkillUpgradeMod", SkillUpgradeData{_skillId}); })}) {
    _icon->setBgImg("#common/itemBg_1.png");
}

void CommonSkillCell::show(const XinPianSkillCfg& chip) {
    _skillId = chip.id;
    button().setName(join("upgrade", chip.id));
    updateCell();
}

void CommonSkillCell::updateCell() {
    const auto& commander = the<CommanderManager>();
    const SkillCfg* skill = commander.getSkillCfg(_skillId);
    if (!skill) return;
    const int level = commander.getChipSkillLv(_skillId);
    _icon->setItemDatas(_skillId, level);
    setTitle(join(skill->name, "  Lv.", level), COLOR_MILK_WHITE);
    setDetail(skill->dec);
    // Level 0 has no effect to tell, so the line is emptied, which also clears the text of a chip
    // shown before.
    _bonus->setText(level > 0 ? effectText(*skill, level) : "");
}

}  // namespace ovri
