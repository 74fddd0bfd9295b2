/*
 * Builds a dialog from its options: text or a ready node, one or two buttons, and a checkbox if
 * the options yield a choice text. Whether that text is empty decides the layout, so it is fixed
 * before anything is placed. A click ends in onClick(), which stores a ticked choice and passes
 * the key and the tick to the finish handler.
 */
#include "ovri/module/common/alerts/UIAlert.h"

#include "ovri/module/common/manager/AlertShowManager.h"
#include "widgets/UICheckBoxButton.h"

namespace ovri {
namespace {

constexpr double KEYS_Y = -10, CHOICE_Y = 50;  // from the row of buttons

}  // namespace

UIAlert::UIAlert(const AlertOptions& options, FinishHandler finish)
    : AlertBox({options.width, options.height}, std::move(finish)),
      _alertType(options.type),
      _choice(options.choice()) {
    putContent(options);
    putKeys(options);
    if (!_choice.empty()) putChoice(options);
}

// With a choice the content moves up from 25 to 45, and its floor rises to stay clear of the
// checkbox. The floor applies to plain text only; a ready node is just centred at y.
void UIAlert::putContent(const AlertOptions& options) {
    const double y = _choice.empty() ? 25 : 45;
    const double floor = options.btnConY + (_choice.empty() ? KEYS_Y + KEY_ROOM : CHOICE_Y + CHOICE_ROOM);
    if (!options.content) return putMessage(options.text, y, floor);
    options.content->setAnchor(CENTER);
    options.content->setPosition({0, y});
    add(options.content);
}

void UIAlert::putKeys(const AlertOptions& options) {
    const double y = options.btnConY + KEYS_Y;
    const bool twoKeys = options.mode == AlertMode::YES_NO;
    // A single button reports OK, but takes its caption from yesLabel.
    putKey(twoKeys ? AlertMode::YES : AlertMode::OK, options.yesLabel, y);
    if (twoKeys) putKey(AlertMode::NO, options.noLabel, y, options.noKey);
}

void UIAlert::putChoice(const AlertOptions& options) {
    constexpr double LABEL_SIZE = 18, LABEL_OFFSET = 25, USUAL_ROOM = 162, MARGIN = 16;
    // A long choice moves to the left, so that it stays inside the frame.
    const double room = std::max(USUAL_ROOM, LABEL_OFFSET + textWidth(_choice, LABEL_SIZE) + MARGIN);
    // A text 200 wide needs 25 + 200 + 16 = 241, more than the usual 162, so the box starts 241
    // left of the right edge.
    _checkBox = put<UICheckBoxButton>(*this, {.name = "noShowTip",
                                              .text = _choice,
                                              .selected = options.noShowTipSelect,
                                              .labelSize = LABEL_SIZE,
                                              .labelColour = LABEL_COLOR_TITLE2,
                                              .labelOffset = Point{LABEL_OFFSET, 0},
                                              .x = options.width / 2 - room,
                                              .y = options.btnConY + CHOICE_Y});
}

// The tick counts whichever key was pressed. Without a choice there is no checkbox, and the tick
// is false.
void UIAlert::onClick(AlertMode tag) {
    const bool ticked = _checkBox && _checkBox->isButtonSelected();
    if (ticked) the<AlertShowManager>().setNoNeedShow(_alertType, _choice);
    finish({tag, ticked});
}

}  // namespace ovri
