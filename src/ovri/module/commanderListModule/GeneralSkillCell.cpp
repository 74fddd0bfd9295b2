/*
 * Shows one skill slot with a caption for its state, and opens the window that fits that state on
 * a tap. show() keeps the slot and whether it has a level, since openSkill() needs both later.
 */
#include "ovri/module/commanderListModule/GeneralSkillCell.h"

#include "ovri/data/generalGrowth.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/SkillCell.h"
#include "ovri/module/screens.h"
#include "ovri/util/NodeUtil.h"

namespace ovri {
namespace {

constexpr Size CELL{130, 102};
constexpr double ICON = 78;

}  // namespace

GeneralSkillCell::GeneralSkillCell(const Options&) {
    setSize(CELL);
    _icon = put<SkillCell>(
        *this,
        {.showLv = false, .size = ICON, .x = CELL.width / 2, .fromTop = ICON / 2, .click = [this] { openSkill(); }});
    _caption = put<Text>(*this, {.align = Align::Centre, .x = CELL.width / 2, .y = 10});
    const auto banner =
        put<Picture>(_icon, {.file = "#common/skill_typeBg.png", .x = 4, .fromTop = 4, .anchor = TOP_LEFT});
    centreInParent(put<Label>(banner, {.text = getLang("commanderList_1022"), .size = 16}));
    _strategyMark = banner;
}

void GeneralSkillCell::show(const GeneralSkill& slot, std::optional<int> level, int quality) {
    const bool isStrategy = slot.pos == GeneralSkill::STRATEGY;
    _slot = slot;
    // A level of 0 still counts as learnt; just a missing level does not.
    _isLearnt = level.has_value();
    _icon->setName(join("skill", slot.pos));
    _icon->setItemDatas(slot.id);
    _strategyMark->setVisible(isStrategy);

    // Other slots get no step, and so go straight to the level caption at the end.
    const auto* step = isStrategy ? skillStep(slot.id, level.value_or(0)) : nullptr;
    // Quality is tested first. With a pinzhi of 3, an unlearnt strategy reads commanderList_1023
    // at quality 2 and commanderList_1037 at quality 3. Without a step, a missing level is written
    // as 0.
    if (step && quality < step->pinzhi) return _caption->setText(getLang("commanderList_1023"), Text::BAD.colour);
    if (step && !level) return _caption->setText(getLang("commanderList_1037"), Text::GOOD.colour);
    _caption->setText(getLang("common_role_level", level.value_or(0)), Text::BODY.colour);
}

void GeneralSkillCell::openSkill() const {
    open(_slot.pos == GeneralSkill::STRATEGY && !_isLearnt ? "SkillJiHuoMod" : "SkillLvUpMod", _slot);
}

}  // namespace ovri
