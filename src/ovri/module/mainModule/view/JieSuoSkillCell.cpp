/*
 * Sets a skill's icon above two centred lines of text and fills them together. The chip's level is
 * looked up at each updateCellInfo(), so a change of level shows only after another call.
 */
#include "ovri/module/mainModule/view/JieSuoSkillCell.h"

#include "ovri/manager/CommanderManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/SkillCell.h"

namespace ovri {

JieSuoSkillCell::JieSuoSkillCell(const Options& options) {
    using enum SkillCell::Tap;
    // canClick only chooses between tooltip and nothing; the click handler is passed on in both
    // cases.
    _icon = put<SkillCell>(*this, {.name = options.name,
                                   .showLv = options.showLv,
                                   .tap = options.canClick ? Tooltip : Nothing,
                                   .click = options.click});
    _name = put<Text>(*this, {.align = Align::Centre, .y = -61, .width = 124});
    _description = put<Text>(*this, {.style = Text::MUTED, .align = Align::Centre, .y = -88, .width = 190});
}

// Leaving out the description clears an earlier one. The cell is returned so that calls can be
// chained.
JieSuoSkillCell& JieSuoSkillCell::updateCellInfo(Int64 skillId, String name, String description) {
    _icon->setItemDatas(skillId, the<CommanderManager>().getChipSkillLv(skillId));
    _name->setText(std::move(name));
    _description->setText(std::move(description));
    return *this;
}

void JieSuoSkillCell::setGray(bool gray) {
    _icon->setBgGray(gray);
}

}  // namespace ovri
