#include "ovri/module/common/layout/keys.h"

namespace ovri {
namespace {

UIPushButton::Options keyOf(const char* skin, String name, String text, ButtonListener click) {
    constexpr double RIM = 15;
    const double width = std::max(BUTTON_SIZE_3.width, std::ceil(textWidth(text, BUTTON_SIZE_3.labelSize)) + 2 * RIM);
    return {.name = std::move(name), .text = std::move(text), .skin = skin, .width = width, .click = std::move(click)};
}

}  // namespace

UIPushButton::Options goldKey(String name, String text, ButtonListener click) {
    return keyOf(BUTTON_YELLOW, std::move(name), std::move(text), std::move(click));
}

UIPushButton::Options blueKey(String name, String text, ButtonListener click) {
    return keyOf(BUTTON_BLUE, std::move(name), std::move(text), std::move(click));
}

UIPushButton::Options redKey(String name, String text, ButtonListener click) {
    return keyOf(BUTTON_RED, std::move(name), std::move(text), std::move(click));
}

}  // namespace ovri
