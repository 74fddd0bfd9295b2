/*
 * Draws one legion function as a plate with icon, title, badge and key. The constructor fixes the
 * layout from the height alone, and show() fills it and can be called again with another function.
 */
#include "ovri/module/teamModule/MenuCell.h"

#include "ovri/module/common/Decor.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/language.h"
#include "widgets/onTap.h"

namespace ovri {

MenuCell::MenuCell(double height) : Node({.width = 311, .height = height}) {
    constexpr double TEXT_X = 226, LARGEST_ICON = 1.3;
    // The icon grows with the cell up to 1.3 times: height 120 gives scale 1 and iconX 68, while
    // height 180 would give 1.5, is held at 1.3 and puts the icon at 80.
    const double middle = height / 2, scale = std::min(height / LEAST_HEIGHT, LARGEST_ICON),
                 iconX = 68 + 40 * (scale - 1);
    putPlate(*this, size());
    _icon = put<Picture>(*this, {.scale = scale, .x = iconX, .y = middle});
    _title = put<Text>(
        *this, {.style = Text::NAME, .size = 22, .align = Align::Centre, .x = TEXT_X, .y = middle + 34, .width = 150});
    // The key and the tap on the whole cell both read _enter at the moment of the tap, so they
    // follow the latest show(). Until the first one it is null.
    put<UIPushButton>(*this, blueKey("goto", getLang("bag_btn_goto"), [this] {
        _enter();
    }))->setPosition({TEXT_X, middle - 18});
    _badge = put<Badge>(*this, {.autoHide = true, .scale = 1, .x = iconX + 42 * scale, .y = middle + 38 * scale});
    onTap(*this, {.press = Press::Shrink}, [this] { _enter(); });
}

void MenuCell::show(const LegionFunction& function) {
    setName(function.key);
    _enter = function.enter;
    _icon->setPicture(join("icon/team/teamMenuIcon_", function.key, ".png"));
    _title->setText(getLang(function.key));
    // A function without a counter passes 0 to the badge.
    _badge->updateNum(function.waiting ? function.waiting() : 0);
}

}  // namespace ovri
