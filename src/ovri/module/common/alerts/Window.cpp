#include "ovri/module/common/alerts/Window.h"

#include "ovri/module/common/language.h"
#include "widgets/UIPushButton.h"
#include "widgets/UIRichText.h"
#include "widgets/display.h"

namespace ovri {

Ref<Picture> putTipsBackground(Borrowed<Node> parent, Size size) {
    return put<Picture>(
        parent,
        {.file = "image/common/tips_bg.png", .insets = COMMON_9IMAGES_1, .width = size.width, .height = size.height});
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
