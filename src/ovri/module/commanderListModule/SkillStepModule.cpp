/*
 * Raises one skill of a general by one level per request, both for activating and for raising;
 * _purpose picks the title, the button label and the message. doLoad builds the layout and leaves
 * the changing parts blank, then refresh() fills them on opening and after each reply. refresh()
 * sets the needs of the next level against the general and the bag, and showCap() then decides
 * whether the button is seen at all.
 */
#include "ovri/module/commanderListModule/SkillStepModule.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/SkillTables.h"
#include "ovri/data/generalGrowth.h"
#include "ovri/manager/BagManager.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/common/view/SkillCell.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr Size COST_CELL{120, 110};

/// The skills of generals are all rates, whatever they raise.
String effectAt(const SkillCfg& skill, int level) {
    // The second number of the first entry is the gain per level: 2 at level 3 gives 6. With no
    // entry the rate is 0.
    const double rate = skill.xiaoguo.empty() ? 0 : static_cast<double>(skill.xiaoguo[0][1]) * level;
    return format(skill.dec_1, {rateText(rate)}).value_or("");
}

// Draws one cost and tells whether the bag covers it; the wording of the text depends on the same
// test.
bool putCost(Node& costs, Int64 itemId, Int64 needed) {
    const Int64 owned = the<BagManager>().getBaseItemAmount(itemId);
    const auto cell = put<Node>(costs, {.width = COST_CELL.width, .height = COST_CELL.height});
    put<ItemCell>(cell, {.item = {itemId}, .isNum = false, .x = COST_CELL.width / 2, .fromTop = 40});
    put<Text>(cell, {.text = getLang(owned >= needed ? "commanderList_1018" : "commanderList_1019", owned, needed),
                     .align = Align::Centre,
                     .x = COST_CELL.width / 2,
                     .y = 12,
                     .width = COST_CELL.width - 6});
    return owned >= needed;
}

}  // namespace

void SkillStepModule::registerAll() {
    addEvent<GeneralUpSkillRsp>([this](GeneralUpSkillRsp& reply) {
        refresh();
        // A reply with level 0 still refreshes the window, but shows no message.
        if (reply.skillLv == 0) return;
        // The window stays open after activation, so a later step to level 2 there gets the
        // ordinary message.
        showKey(_purpose == Purpose::Activate && reply.skillLv == 1 ? "commanderList_1041" : "team_1124");
    });
}

void SkillStepModule::doLoad(const LoadData& data) {
    const auto* slot = data.as<GeneralSkill>();
    const auto* skill = slot ? row<SkillCfg>(slot->id) : nullptr;
    // refresh() dereferences the row of this skill without a test, so a slot without one must be
    // turned away here.
    if (!skill) return close();
    _slot = *slot;

    const bool activates = _purpose == Purpose::Activate;
    Column& column = popup({.title = getLang(activates ? "commanderList_1038" : "commander_10020")}).column();
    const auto head = put<ButtonRow>(put<Section>(column, {.width = column.width()}), {.gap = 16});
    put<SkillCell>(head, {.showLv = false, .tap = SkillCell::Tap::Nothing})->setItemDatas(skill->id);
    const auto facts = put<Column>(head, {.gap = 8, .align = Align::Left});
    const auto putFact = [&](const String& label, const String& value) {
        return put<Fact>(facts, {.label = label, .value = value, .valueAt = 62, .width = 400});
    };
    putFact(getLang("commanderList_1024"), skill->name);
    _level = putFact(getLang("commanderList_1025"), {});
    putFact(getLang("commanderList_1026"), skill->dec);
    _effect = putFact(getLang("commanderList_1027"), {});

    _quality = put<Text>(column, {.style = Text::NAME, .align = Align::Centre});
    _costs = put<ButtonRow>(column, {.gap = 0});
    _button = put<UIPushButton>(
        column, goldKey("raise", getLang("commanderList_1051"), [this] {
            // The request names the skill by its position in the general's slots, not by the id of
            // the skill.
            requestOnce<GeneralUpSkillRsp>(GeneralUpSkillReq{.id = static_cast<UInt32>(_slot.commanderId),
                                                             .skillId = static_cast<UInt32>(_slot.pos)});
        }));
    _cap = put<Text>(column, {.style = Text::GOLD, .align = Align::Centre});
    refresh();
}

void SkillStepModule::refresh() {
    const GeneralInfo* general = the<CommanderListManager>().getUnitData(_slot.commanderId);
    if (!general) return close();
    // The level is looked up by position, the highest level by the id of the skill.
    const int level = the<CommanderListManager>().getJunGuanSkillLv(general->id, _slot.pos);
    const int highest = the<CommanderListManager>().getMaxSkillLevel(_slot.id);
    _level->setValue(join(level, "/", highest));
    _effect->setValue(effectAt(*row<SkillCfg>(_slot.id), level));
    // An activation window keeps its first label until the skill has a level.
    if (_purpose == Purpose::Raise || level > 0) _button->setButtonLabelString(getLang("commanderList_1028"));
    // The needs are those of the level to come: at level 4, the step for 5. showNeeds() stands
    // first in the test because it also draws the costs, which must happen at the highest level
    // too.
    if (!showNeeds(skillStep(_slot.id, level + 1), general->qual) || level >= highest) _button->setGray(true);
    showCap(level, general->qual);
}

bool SkillStepModule::showNeeds(const JinengShengjiCfg* step, int quality) {
    _costs->removeChildren();
    // Without a step the old costs are already gone, and the false turns the button grey.
    if (!step) return false;
    bool isMet = quality >= step->pinzhi;
    _quality->setText(getLang(join("commanderListColor_", step->pinzhi)), isMet ? COLOR_3 : COLOR_6);
    // The &= calls putCost() even after a need has failed. With && the remaining costs would not
    // be drawn.
    for (const auto& [itemId, amount] : step->item) isMet &= putCost(*_costs, itemId, amount);
    return isMet;
}

// Swaps the button for a message once the quality allows no higher level.
void SkillStepModule::showCap(int level, int quality) {
    const auto* grade = row<ShengPinCfg>(quality);
    const auto* topGrade = row<ShengPinCfg>(highestGeneralQuality());
    // If the grade allows 10, level 9 keeps the button and level 10 hides it. Without a row for
    // the grade there is no cap.
    const bool isCapped = grade && level >= grade->skill;
    _button->setVisible(!isCapped);
    _cap->setVisible(isCapped);
    // Tells a final cap from one that a higher quality lifts: at level 10, a top grade that allows
    // 50 gives commanderList_1033, one that allows 10 gives commanderList_1034.
    _cap->setText(getLang(topGrade && level >= topGrade->skill ? "commanderList_1034" : "commanderList_1033"));
}

// Both screens run the code above and differ in the Purpose their constructors pass on.
SCREEN(SkillJiHuoModule)
SCREEN(SkillLvUpModule)

}  // namespace ovri
