#include "ovri/module/commanderModule/chip/WeaponMenuCell.h"

#include "engine/format.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

WeaponMenuCell::WeaponMenuCell(const Options& options) : _index(options.index) {
    _button = put<UIPushButton>(
        *this,
        {.name = join("menu", _index), .skin = "image/skill/skillTab_0.png", .audioId = TAB_SOUND, .click = options.click});
    _icon = put<Picture>(*this, {.y = 10});
    _label = put<Label>(*this, {.text = getLang(join("commander_100", 65 + _index)), .size = 18, .y = -30});
    _badge = put<Badge>(*this, {.autoHide = true, .x = 36, .y = 32});
    setMenuSelected(false);
}

void WeaponMenuCell::setMenuSelected(bool selected) {
    _button->setButtonImageAll(selected ? "image/skill/skillTab_1.png" : "image/skill/skillTab_0.png");
    _icon->setPicture(join("image/skill/menuPic_", _index, selected ? "_selected.png" : "_normal.png"));
    _label->setColour(selected ? COLOR_1 : COLOR_3);
}

}  // namespace ovri
