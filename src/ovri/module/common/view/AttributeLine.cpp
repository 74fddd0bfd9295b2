/*
 * Lays out an attribute in two stages. The constructor creates the nodes and fixes what depends on
 * the icon size alone. Each update then fills them and places the rest from left to right, because
 * the value may start where the name ends and the button stands where the value ends.
 */
#include "ovri/module/common/view/AttributeLine.h"

#include "ovri/module/language.h"
#include "ovri/util/NodeUtil.h"
#include "widgets/UIPushButton.h"
#include "widgets/UIRichText.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double TEXT_SIZE = 20, AFTER_ICON = 5, BUTTON_OFFSET = 20, BUTTON_ROOM = 36, ARROW_SCALE = 0.6;

}  // namespace

AttributeLine::AttributeLine(const Options& options)
    : _iconSize(options.iconSize), _room(options.width), _where(options.value) {
    // Under the name, the two texts move half a line up and down from the icon's middle; side by
    // side, both stay on it.
    const double middle = _iconSize / 2, apart = _where == Value::UnderName ? lineHeight(TEXT_SIZE) / 2 : 0;
    _icon = put<Picture>(*this, {.x = middle, .y = middle});
    _name = put<Label>(*this, {.size = TEXT_SIZE,
                               .colour = COLOR_7,
                               .x = _iconSize + AFTER_ICON,
                               .y = middle + apart,
                               .anchor = CENTER_LEFT});
    _value = put<UIRichText>(
        *this, {.layout = VerticalAlign::Centre, .x = _name->x(), .y = middle - apart, .anchor = CENTER_LEFT});
    if (!options.open) return;
    // The key is read at the tap, so one handler serves each later update.
    const auto click = [this, open = options.open] { open(_key); };
    _openButton = put<UIPushButton>(*this, {.skin = "image/budui/fight_tips_bg.png", .y = _value->y(), .click = click});
    onTap(*this, click);  // the button is small, and a tap beside it would close the card
}

void AttributeLine::updateData(const String& key, const String& value, const String& gain) {
    _key = key;
    _icon->setPicture(join("icon/property/prop_", key, ".png"));
    scaleToSize(_icon, {_iconSize, _iconSize});
    _name->setText(getLang("property_" + key) + (_where == Value::AfterName ? getLang("common_10022") : ""));

    std::vector<RichElement> pieces = colourRuns(value, TEXT_SIZE);
    if (!gain.empty()) {
        pieces.emplace_back(RichImage{.file = "#common/arrow_up.png", .scale = ARROW_SCALE});
        pieces.emplace_back(RichTextRun{.text = gain, .size = TEXT_SIZE, .colour = COLOR_2});
    }
    _value->setTable(pieces);
    if (_where == Value::AfterName) _value->setX(_name->box().right());
    // The start of the value must be settled first. With an icon of 45 and a width of 200 it
    // starts at 50, which leaves 150, or 114 beside a button. A width of 0 sets no limit.
    if (_room > 0) shrinkToWidth(_value, _room - _value->x() - (_openButton ? BUTTON_ROOM : 0));

    if (!_openButton) return;
    _openButton->setName("open_" + key);
    _openButton->setX(_value->box().right() + BUTTON_OFFSET);
}

}  // namespace ovri
