/*
 * Draws one unit type of the garage and reacts to taps on it. setData fills the pictures and texts
 * from the entry but keeps only the unit's id. A tap looks the row up by that id for the sound and
 * hands the id on to the tip.
 */
#include "ovri/module/armyModule/cell/MyArmyCell.h"

#include "ovri/manager/AudioManager.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/common/view/ArmyCellUtil.h"
#include "ovri/util/Colours.h"
#include "widgets/onTap.h"

namespace ovri {

MyArmyCell::MyArmyCell(const Options&) {
    setSize({148, 168});
    setAnchor(CENTER);
    const double middle = width() / 2;
    _frame = put<Picture>(*this, {.x = middle, .y = 100});
    _icon = put<Picture>(*this, {.scale = 0.4, .x = middle, .y = 100});
    _count = put<Text>(*this, {.size = 16, .x = 10, .y = 152, .width = 128});
    _name = put<Text>(*this, {.align = Align::Centre, .x = middle, .y = 15, .width = width()});
    onTap(*this, {.press = Press::Shrink}, [this] { onTapped(); });
}

void MyArmyCell::setData(const ArmoryManager::SeriesEntry& entry) {
    const WuQiCfg& unit = *entry.unit;
    // A missing number compares as below 0 and so counts as not owned, like 0; the number is read
    // further down only when this is true.
    const bool owned = entry.hasNum > 0;
    _unitId = unit.id;
    setName(join("unit", unit.id));
    _frame->setPicture(join("image/armyList/pinzhi_", unit.pinzhi, ".png"));
    _icon->setPicture(join("icon/wuqi/max_", unit.id, ".png"));
    // Set both ways, so a cell that gets another entry loses the grey of the last one.
    setGray(_frame, !owned);
    setGray(_icon, !owned);
    _name->setText(owned ? unit.name : "", qualityColour(unit.pinzhi));
    _count->setText(owned ? join("X ", *entry.hasNum) : "");
}

void MyArmyCell::onTapped() const {
    constexpr Int64 UNIT_SOUNDS = 3076;  // plus the category
    // Category 2 plays sound 3078. An id without a row plays none, but the tip is still asked for.
    if (const auto* unit = row<WuQiCfg>(_unitId)) playAudio(UNIT_SOUNDS + unit->leixing);
    the<AlertManager>().showWeaponTipsAlert(ArmyCellUtil::UNIT_TIP, {.weaponId = _unitId});
}

}  // namespace ovri
