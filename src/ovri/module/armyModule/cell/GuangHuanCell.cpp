/*
 * Shows the icon and level of one aura row and answers a touch with a text tip. updateUI keeps the
 * two ids and redraws at once. showTip looks both rows up again from those ids, so the tip follows
 * whatever was set last.
 */
#include "ovri/module/armyModule/cell/GuangHuanCell.h"

#include "ovri/data/UnitTables.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/util/Colours.h"
#include "ovri/util/NodeUtil.h"

namespace ovri {

GuangHuanCell::GuangHuanCell(const Options& options)
    : _icon(put<Picture>(*this, {.x = SIDE / 2, .y = SIDE / 2})),
      _level(put<Label>(*this, {.size = 15, .outline = Outline{}, .x = SIDE - 7, .y = 8, .z = 1})) {
    setName(options.name);
    setSize({SIDE, SIDE});
    setAnchor(CENTER);
    onTouch([this](const Touch& touch) {
        if (touch.phase == Phase::Began) showTip();
        return true;
    });
}

void GuangHuanCell::updateUI(Int64 unitId, Int32 auraKey) {
    constexpr double ICON_SIDE = 32;
    _unitId = unitId;
    _auraKey = auraKey;
    const auto* aura = row<GuangHuanCfg>(auraKey);
    // A key without a row hides the icon and clears the level, but the ids are stored all the same
    // and showTip then opens nothing.
    _icon->setVisible(aura != nullptr);
    _level->setText(aura ? std::to_string(aura->lvl) : "");
    if (!aura) return;
    _icon->setPicture(join("icon/guanghuan/", aura->id, ".png"));
    scaleToSize(_icon, {ICON_SIDE, ICON_SIDE});
}

void GuangHuanCell::showTip() const {
    const auto* aura = row<GuangHuanCfg>(_auraKey);
    if (!aura) return;
    const auto* unit = row<WuQiCfg>(_unitId);
    // A known unit gives the title its colour and name, else the aura does; the text after the
    // title is the aura's in both cases.
    const String title = unit ? getQualityRGB(unit->pinzhi) + unit->name : getQualityRGB(aura->pinzhi) + aura->name;
    the<AlertManager>().showPureTextTipsAlert(
        {.type = "GuangHuanCell:onClick", .text = join(title, " : #ffffff", aura->guanghuanmiaoshu)});
}

}  // namespace ovri
