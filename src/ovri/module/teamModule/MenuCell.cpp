#include "ovri/module/teamModule/MenuCell.h"

#include "ovri/module/common/Decor.h"
#include "ovri/module/common/language.h"
#include "ovri/module/common/layout/keys.h"
#include "widgets/onTap.h"

namespace ovri {

MenuCell::MenuCell() : Node({.width = 311, .height = 120}) {
    constexpr double ICON_X = 68, TEXT_X = 218;
    putPlate(*this, size());
    _icon = put<Picture>(*this, {.x = ICON_X, .y = height() / 2});
    _title = put<Text>(*this, {.style = Text::NAME, .size = 22, .align = Align::Centre, .x = TEXT_X, .y = 94, .width = 170});
    put<UIPushButton>(*this, blueKey("goto", getLang("bag_btn_goto"), [this] { _enter(); }))->setPosition({TEXT_X, 42});
    _badge = put<Badge>(*this, {.autoHide = true, .scale = 1, .x = ICON_X + 42, .y = 98});
    onTap(*this, {.press = Press::Shrink}, [this] { _enter(); });
}

void MenuCell::show(const LegionFunction& function) {
    setName(function.key);
    _enter = function.enter;
    _icon->setPicture(join("icon/team/teamMenuIcon_", function.key, ".png"));
    _title->setText(getLang(function.key));
    _badge->updateNum(function.waiting ? function.waiting() : 0);
}

}  // namespace ovri
