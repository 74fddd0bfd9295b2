#include "ovri/module/common/alerts/AlertBox.h"

#include "ovri/module/common/alerts/Window.h"
#include "widgets/UIPushButton.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

constexpr double MESSAGE_MARGIN = 50;
constexpr Rect KEY_INSETS{26, 26, 1, 1};

}  // namespace

AlertBox::AlertBox(Size size, FinishHandler finish) : _width(size.width), _finish(std::move(finish)) {
    put<Window>(*this, {.width = size.width, .height = size.height});
}

void AlertBox::putMessage(const String& text, double y) {
    put<UIRichText>(*this, {.text = text,
                            .size = 20,
                            .align = Align::Centre,
                            .space = 1,
                            .y = y,
                            .width = _width - 2 * MESSAGE_MARGIN,
                            .anchor = CENTER});
}

Ref<UIPushButton> AlertBox::putKey(AlertMode tag, const String& label, double y) {
    const bool cancels = tag == AlertMode::NO;
    const double offset = tag == AlertMode::OK ? 0 : _width / 4;
    return put<UIPushButton>(*this, {.name = cancels ? "noBtn" : "yesBtn",
                                     .text = label,
                                     .skin = cancels ? BUTTON_RED : BUTTON_BLUE,
                                     .insets = KEY_INSETS,
                                     .labelSize = 24,
                                     .x = cancels ? -offset : offset,
                                     .y = y,
                                     .click = [this, tag] { onClick(tag); }});
}

void AlertBox::finish(AlertAnswer answer) {
    // This very box, not its type: the handler may have cleared all alerts and asked the same again.
    if (_finish(answer) == AfterAnswer::Close) dispose();
}

}  // namespace ovri
