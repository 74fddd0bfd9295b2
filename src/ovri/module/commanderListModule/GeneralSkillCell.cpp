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

Text::Options captionOf(const GeneralSkillCell::Options& skill) {
    if (skill.slot.pos == GeneralSkill::STRATEGY) {
        const auto* step = skillStep(skill.slot.id, skill.level.value_or(0));
        if (step && skill.quality < step->pinzhi) return {.text = getLang("commanderList_1023"), .style = Text::BAD};
        if (step && !skill.level) return {.text = getLang("commanderList_1037"), .style = Text::GOOD};
    }
    return {.text = getLang("common_role_level", skill.level.value_or(0))};
}

}  // namespace

GeneralSkillCell::GeneralSkillCell(const Options& options) {
    setSize(CELL);
    const GeneralSkill slot = options.slot;
    const char* screen = slot.pos == GeneralSkill::STRATEGY && !options.level ? "SkillJiHuoMod" : "SkillLvUpMod";
    const auto icon = put<SkillCell>(*this, {.name = join("skill", slot.pos),
                                             .showLv = false,
                                             .size = ICON,
                                             .x = CELL.width / 2,
                                             .fromTop = ICON / 2,
                                             .click = [screen, slot] { open(screen, slot); }});
    icon->setItemDatas(slot.id);

    Text::Options caption = captionOf(options);
    caption.align = Align::Centre;
    caption.x = CELL.width / 2;
    caption.y = 10;
    put<Text>(*this, caption);

    if (slot.pos != GeneralSkill::STRATEGY) return;
    const auto banner =
        put<Picture>(icon, {.file = "#common/skill_typeBg.png", .x = 4, .fromTop = 4, .anchor = TOP_LEFT});
    centreInParent(put<Label>(banner, {.text = getLang("commanderList_1022"), .size = 16}));
}

}  // namespace ovri
