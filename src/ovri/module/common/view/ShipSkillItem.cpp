/*
 * Draws one equipment slot by swapping the pictures of a single node, and adds lock, count and
 * frame to it as they are needed. What a tap does depends on the state left by updateData(),
 * clear() and setLock(): a callback of the owner comes first, otherwise showTip() decides.
 * Selection and effect are separate from that state, so changing the equipment leaves them as they
 * are.
 */
#include "ovri/module/common/view/ShipSkillItem.h"

#include "ovri/data/ItemTables.h"
#include "ovri/data/ShipTables.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/common/view/CountPlate.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"
#include "ovri/movie/BlendMovie.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr const char* EMPTY_SLOT = "image/ship/ship_skill_bg.png";
constexpr double MIDDLE = ShipSkillItem::SIDE / 2, FRAME_SIDE = 84, RIM = 4;

}  // namespace

ShipSkillItem::ShipSkillItem(const Options& options) : Picture({.file = EMPTY_SLOT}), _fill(options.fill) {
    setName(options.name);
    _icon = put<Picture>(*this, {.x = MIDDLE, .y = MIDDLE});
    // The callback is looked up at the tap, not here, so one set later with setCallBack() still
    // takes effect.
    onTap(*this, {.swallow = false}, [this] { _callBack ? _callBack(_skillId) : showTip(); });
}

// The id is kept even if it has no row. In that case picture, count and lock stay as they were.
void ShipSkillItem::updateData(Int64 itemId, Int64 count) {
    _skillId = itemId;
    auto* piece = row<HangMuSkillCfg>(itemId);
    if (!piece) return;
    _icon->setPicture(itemIconFile(piece->icon));
    _icon->setVisible(true);
    setPicture(qualityFrame(piece->pinzhi));
    // A count of 0 or less shows no plate. The plate is made at the first positive count, then
    // reused or hidden.
    if (count > 0) {
        if (!_count)
            _count = put<CountPlate>(*this, {.x = SIDE - RIM, .y = RIM, .width = SIDE - 2 * RIM, .height = 20});
        _count->show(join(count));
    } else if (_count) {
        _count->setVisible(false);
    }
    setLock(false);
}

void ShipSkillItem::clear() {
    _skillId = 0;
    _icon->setVisible(false);
    if (_count) _count->setVisible(false);
    setPicture(EMPTY_SLOT);
    setLock(false);
}

// Unlocking a slot that was never locked makes no picture. Since showTip() reads the lock from
// this picture's visibility, there is no second flag to keep in step.
void ShipSkillItem::setLock(bool locked) {
    if (locked && !_lock) _lock = put<Picture>(*this, {.file = "#common/img_lock.png", .x = MIDDLE, .y = MIDDLE});
    if (_lock) _lock->setVisible(locked);
}

// A tint of 1 is the normal state of both pictures. The frame is made at the first selection and
// only hidden afterwards.
void ShipSkillItem::setSelected(bool selected) {
    setTint(*this, selected ? 2 : 1);
    setTint(_icon, selected ? 1.3 : 1);
    if (selected && !_frame) {
        _frame = put<Picture>(*this, {.file = "image/common/install_select.png",
                                      .stretch = true,
                                      .x = MIDDLE,
                                      .y = MIDDLE,
                                      .width = FRAME_SIDE,
                                      .height = FRAME_SIDE});
    }
    if (_frame) _frame->setVisible(selected);
}

// The order decides: a lock wins over everything, then an empty slot asks to be filled. The
// tooltip is left for a filled slot, or for an empty one without a fill function.
void ShipSkillItem::showTip() const {
    if (_lock && _lock->visible()) return showKey("ship_lock_tip");
    if (_skillId == 0 && _fill) return _fill();
    the<AlertManager>().showShipSkillTipsAlert("ShipSkillItem:showTip", _skillId);
}

void ShipSkillItem::showEffect(int count) {
    // Removes a running effect first, so that a repeated call does not stack two movies.
    hideEffect();
    _effect = put<BlendMovie>(*this, {.frames = "skillUpgradeComplete",
                                      .count = count,
                                      .removeWhenFinished = true,
                                      .blend = Blend::Add,
                                      .x = MIDDLE,
                                      .y = MIDDLE + 28});
    _effect->play();
}

void ShipSkillItem::hideEffect() {
    if (_effect) std::exchange(_effect, nullptr)->remove();
}

}  // namespace ovri
