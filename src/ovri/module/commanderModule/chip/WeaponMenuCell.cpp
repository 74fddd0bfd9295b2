/*
 * Draws a category's button with icon, label and count, and swaps its pictures and colour when it
 * is selected.
 */
#include "ovri/module/commanderModule/chip/WeaponMenuCell.h"

#include "engine/format.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

WeaponMenuCell::WeaponMenuCell(const Options& options) : _index(options.index) {
    _button = put<UIPushButton>(*this, {.name = join("menu", _index),
                                        .skin = "image/skill/skillTab_0.png",
                                        .audioId = TAB_SOUND,
                                        .click = options.click});
    // The children are placed from the button's centre, as their coordinates start at its corner.
    const auto [x, y] = _button->size().centre();
    _icon = put<Picture>(_button, {.x = x, .y = y + 10, .z = 1});
    // The text's key is built from the index: 65 + 1 makes "commander_10066" for menu 1.
    _label = put<Label>(_button,
                        {.text = getLang(join("commander_100", 65 + _index)), .size = 18, .x = x, .y = y - 30, .z = 1});
    _badge = put<Badge>(_button, {.autoHide = true, .x = x + 36, .y = y + 32, .z = 1});
    // Gives the icon its first picture, so it has to come after the nodes are made.
    setMenuSelected(false);
}

void WeaponMenuCell::setMenuSelected(bool selected) {
    _button->setButtonImageAll(selected ? "image/skill/skillTab_1.png" : "image/skill/skillTab_0.png");
    _icon->setPicture(join("image/skill/menuPic_", _index, selected ? "_selected.png" : "_normal.png"));
    _label->setColour(selected ? COLOR_1 : COLOR_3);
}

}  // namespace ovri
