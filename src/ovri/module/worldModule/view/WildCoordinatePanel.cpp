/*
 * Lets the player type a map tile on a keypad and sends the map there. show() opens a box and
 * fills it with the panel, whose constructor puts in the last viewed tile, the keys and the go
 * button. Digits pass through enter(), which writes to the field that select() made current. The
 * go button reads both fields, jumps, and closes the box through the done callback.
 */
#include "ovri/module/worldModule/view/WildCoordinatePanel.h"

#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/language.h"
#include "widgets/UIPushButton.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr Size BOX{582, 600};
constexpr double MIDDLE = BOX.width / 2, FIELDS_Y = 505, FIRST_KEYS_Y = 420;
constexpr Size KEY{90, 90};
constexpr double KEY_PITCH = 120;

}  // namespace

void WildCoordinatePanel::show() {
    const auto box =
        showPopup("WildWorldMod", {.title = getLang("world_wild_title"), .width = BOX.width, .height = BOX.height},
                  LAYER::ALERT_LAYER);
    put<WildCoordinatePanel>(box, {.done = [&box = *box] { box.close(); }});
}

WildCoordinatePanel::WildCoordinatePanel(const Options& options) {
    const Tile last = WorldUtil::numToTile(the<WorldManager>().getLastPos());
    putField(X, last.x);
    putField(Y, last.y);
    select(X);
    putKeys();
    put<UIPushButton>(*this, {.name = "go",
                              .text = getLang("bag_btn_goto"),
                              .skin = BUTTON_YELLOW,
                              .labelSize = 26,
                              .labelColour = rgb(0x0f0f0f),
                              .x = MIDDLE,
                              .y = 55,
                              .width = 280,
                              .height = 56,
                              .click = [this, done = options.done] {
                                  // The jump comes before done(), which closes the box that holds
                                  // this panel and its fields.
                                  the<WorldManager>().jumpToTile({_fields[X].value, _fields[Y].value});
                                  done();
                              }});
}

void WildCoordinatePanel::putField(Axis axis, int value) {
    const double left = axis == X ? 28 : MIDDLE + 10;
    put<Label>(*this, {.text = axis == X ? "X：" : "Y：", .size = 30, .x = left, .y = FIELDS_Y, .anchor = CENTER_LEFT});
    const auto box = put<Picture>(
        *this,
        {.file = "#common/input_bg.png", .stretch = true, .x = left + 152, .y = FIELDS_Y, .width = 200, .height = 35});
    box->setName(axis == X ? "fieldX" : "fieldY");
    onTap(box, [this, axis] { select(axis); });
    // Brings the start value into the range that enter() keeps, 0 to WORLD_MAX_TILE - 1.
    value = std::clamp(value, 0, GameDef::WORLD_MAX_TILE - 1);
    _fields[axis] = {value, put<Label>(box, {.text = std::to_string(value), .size = 30, .x = 100, .y = 17.5})};
}

void WildCoordinatePanel::putKeys() {
    // Counts the keys, three to a row from the top left. Key "5" has place 4, so it stands in the
    // middle column at x 291, one row down at y 330; "0" has place 9, at x 171 and y 150.
    int place = 0;
    const auto putKey = [&](const String& text, Callback press) {
        put<UIPushButton>(*this, {.name = "key" + text,
                                  .text = text,
                                  .skin = "#common/button_blue.png",
                                  .stretch = true,
                                  .labelSize = 26,
                                  .labelColour = WHITE,
                                  .x = MIDDLE + (place % 3 - 1) * KEY_PITCH,
                                  .y = FIRST_KEYS_Y - place / 3 * KEY.height,
                                  .width = KEY.width,
                                  .height = KEY.height,
                                  .click = std::move(press)});
        ++place;
    };
    for (const int digit : {1, 2, 3, 4, 5, 6, 7, 8, 9, 0}) {
        putKey(std::to_string(digit), [this, digit] { enter(_typed * 10 + digit); });
    }
    // Empties the whole number, not just its last digit.
    putKey("Del", [this] { enter(0); });
    // From X it moves on to Y; on Y it does nothing, and only the go button jumps.
    putKey("Enter", [this] {
        if (_selected == X) select(Y);
    });
}

void WildCoordinatePanel::select(Axis axis) {
    _selected = axis;
    // The next digit thus replaces the number shown instead of extending it; until then the field
    // keeps its value.
    _typed = 0;
    for (const Axis each : {X, Y}) _fields[each].label->setColour(each == axis ? COLOR_2 : COLOR_1);
}

void WildCoordinatePanel::enter(int number) {
    // The capped number is also what the next digit extends, so the product in the digit keys
    // stays small.
    _typed = std::min(number, GameDef::WORLD_MAX_TILE - 1);
    _fields[_selected].value = _typed;
    _fields[_selected].label->setText(std::to_string(_typed));
}

}  // namespace ovri
