/*
 * Draws the shared frames of alerts, tooltips and popups: a stretched plate, to which separate
 * functions add a divider or a close button. The plate comes first, since the others take their
 * size and position from it. Window combines the tooltip plate with a fixed title and takes
 * touches itself.
 */
#include "ovri/module/common/alerts/Window.h"

#include "ovri/module/language.h"
#include "ovri/util/NodeUtil.h"
#include "widgets/UIPushButton.h"
#include "widgets/UIRichText.h"
#include "widgets/display.h"

namespace ovri {

Ref<Picture> putTipsBackground(Borrowed<Node> parent, Size size) {
    return put<Picture>(
        parent,
        {.file = "image/common/tips_bg.png", .insets = COMMON_9IMAGES_1, .width = size.width, .height = size.height});
}

Ref<Picture> putTitledPlate(Borrowed<Node> parent, Size size, const String& title) {
    constexpr double BORDER = 3;
    const auto plate = put<Picture>(
        parent,
        {.file = "image/common/bg_alert.png", .insets = COMMON_9IMAGES_1, .width = size.width, .height = size.height});
    if (title.empty()) return plate;
    // The bar lies inside the plate's border of 3 on three sides: a plate 400 wide gets a bar of
    // 394 by 49, which ends at 52.
    put<Picture>(plate, {.file = "image/common/bg_alert_titleBg.png",
                         .stretch = true,
                         .x = BORDER,
                         .fromTop = BORDER,
                         .width = size.width - 2 * BORDER,
                         .height = TITLE_BAR_HEIGHT - BORDER,
                         .anchor = TOP_LEFT});
    const auto label = put<Label>(
        plate,
        {.text = title, .size = 26, .colour = LABEL_COLOR_TITLE, .x = size.width / 2, .fromTop = TITLE_BAR_HEIGHT / 2});
    // Takes 52 off both sides, which keeps the title centred and away from the corner where
    // putCloseButton() puts its button.
    shrinkToWidth(label, size.width - 2 * TITLE_BAR_HEIGHT);
    return plate;
}

void putDivider(Borrowed<Node> plate, double fromTop) {
    constexpr double RIM = 10;
    put<Picture>(plate, {.file = "#common/line3.png",
                         .stretch = true,
                         .x = plate->width() / 2,
                         .fromTop = fromTop,
                         .width = plate->width() - 2 * RIM,
                         .height = 1});
}

void putCloseButton(Borrowed<Node> plate, Node& box) {
    constexpr double INSET = 5;
    // The click keeps a plain reference, so `box` must live as long as the button; it does when
    // the plate is inside it.
    put<UIPushButton>(plate, {.name = "close",
                              .skin = "#common/btn_close3.png",
                              .x = plate->width() - INSET,
                              .fromTop = INSET,
                              .anchor = TOP_RIGHT,
                              .click = [&box] { box.dispose(); }});
}

Window::Window(const Options& options) {
    const auto plate = putTipsBackground(*this, {options.width, options.height});
    put<UIRichText>(plate,
                    {.text = getLang("common_tipsTitleText"), .size = 20, .x = 20, .fromTop = 16, .anchor = TOP_LEFT});
    setTouchEnabled(true);
}

}  // namespace ovri
