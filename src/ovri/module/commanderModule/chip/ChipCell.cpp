/*
 * Draws one piece of a chip and turns a tap into a request or an explanation. updateCell() works
 * out the state from the active pieces in CommanderManager and the amount in the bag, and
 * onClick() acts on the state it left behind. _skillId and _state also serve as the memory of the
 * last update, so that an effect starts on a change and not at each refresh.
 */
#include "ovri/module/commanderModule/chip/ChipCell.h"

#include "engine/animation.h"
#include "engine/format.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/net/PlayerAttributes.h"
#include "widgets/onTap.h"

namespace ovri {

namespace {

constexpr double ICON_Y = 10;

// The first entry of the bonus is the attribute's id, the second its value. A value of 5 reads
// "+5%" after the attribute's text if it is a rate, and "+5" if not. Without a row the text is
// empty.
String bonusText(IdAmount bonus) {
    const auto* attribute = row<ShuXingBiaoCfg>(bonus[0]);
    if (!attribute) return {};
    const bool isRate = attribute->valueType == ShuXingBiaoCfg::ValueType::Rate;
    return join(attribute->attrDes, "+", shortest(effectValue(bonus, 1).value_or(0)), isRate ? "%" : "");
}

}  // namespace

ChipCell::ChipCell(const Options& options) : _index(options.index) {
    // Odd indexes stand at the left and 1 and 2 above, so 3 is the lower left piece. The line is
    // put on the inner side, at +62 for a left piece, and mirrored to suit.
    const bool isLeft = _index % 2 == 1, isUpper = _index <= 2;
    _line = put<Picture>(*this, {.flipX = !isLeft, .x = isLeft ? 62.0 : -62.0, .y = isUpper ? -11.0 : 11.0});
    _line->setFlipY(!isUpper);
    _frame = put<Picture>(*this, {.file = "image/skill/skillActiveBg2_0.png"});
    _frame->setName(join("piece", _index));
    _icon = put<Picture>(*this, {.scale = 0.9, .y = ICON_Y});
    _bonus = put<Text>(*this, {.size = 14, .align = Align::Centre, .y = -37, .width = 92});
    onTap(_frame, {.press = Press::Brighten}, [this] { onClick(); });
}

void ChipCell::updateCell(const XinPianSkillCfg& chip) {
    // Indexes count from 1, the lists from 0. The row needs a cost for each piece, but may have
    // fewer bonuses; the text then stays blank.
    const auto at = static_cast<std::size_t>(_index - 1);
    const auto [itemId, needed] = chip.newcost.at(at);
    const bool active = the<CommanderManager>().getActivePieces(chip.id)[at];
    const auto& bag = the<BagManager>();
    _itemId = itemId;
    _frame->setPicture(join("image/skill/skillActiveBg2_", int{active}, ".png"));
    _line->setPicture(join("image/skill/lineActive_", int{active}, ".png"));
    if (const auto* item = bag.getItemConfig(itemId)) _icon->setPicture(itemIconFile(item->icon));
    setGray(_icon, !active);
    _bonus->setText(at < chip.newshuxing.size() ? bonusText(chip.newshuxing[at]) : "", active ? COLOR_2 : COLOR_7);

    // Active is tested first, so further items in the bag don't make an active piece ready again.
    const State state = active                                    ? State::Active
                        : bag.getBaseItemAmount(itemId) >= needed ? State::Ready
                                                                  : State::Missing;
    // Rows are reused for other chips, and that is no activation.
    const bool sameChip = std::exchange(_skillId, chip.id) == chip.id;
    // The exchange stands left of the && so that the new state is stored even when the chip
    // differs.
    if (std::exchange(_state, state) == state && sameChip) return;
    cleanEffect();
    if (state == State::Ready) playRewardEffect();
    // The burst needs a change on the same chip. A new cell starts with _skillId 0, so pieces that
    // were active already show up without it.
    if (state == State::Active && sameChip) playActiveEffect();
}

void ChipCell::playRewardEffect() {
    const auto glow = put<Picture>(*this, {});
    playFrames(glow, "effect/fight_tips", {.interval = 0.1, .loop = true, .additive = true});
    _effect = glow;
}

void ChipCell::playActiveEffect() {
    const auto burst = put<Armature>(*this, {.file = "armature/shengjidonghua.ExportJson", .y = ICON_Y});
    burst->setScale(0.5);
    _effect = burst;
    // The burst is only hidden at its end; cleanEffect() disposes of it at the next change.
    // _effect is set before play() because the callback reads it.
    burst->play("shengji", Play::Once, [this] { _effect->setVisible(false); });
}

void ChipCell::cleanEffect() {
    // The member is emptied before the node goes, so a second call finds nothing to dispose of.
    if (_effect) std::exchange(_effect, nullptr)->dispose();
}

void ChipCell::onClick() const {
    if (_state == State::Ready) return the<CommanderManager>().reqChipSkillActivateReq(_skillId, _index);
    // The amount comes from a bool: 1 for an active piece, 0 for a missing one.
    the<AlertManager>().showItemTipsAlert("ChipCell:onBgClick",
                                          {.itemId = _itemId, .amount = _state == State::Active, .isChip = true});
}

}  // namespace ovri
