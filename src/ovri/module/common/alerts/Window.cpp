#include "ovri/module/common/alerts/Window.h"

#include "ovri/module/common/language.h"
#include "widgets/UIRichText.h"
#include "widgets/display.h"

namespace ovri {

Ref<Picture> putTipsBackground(Borrowed<Node> parent, Size size) {
    return put<Picture>(
        parent,
        {.file = "image/common/tips_bg.png", .insets = COMMON_9IMAGES_1, .width = size.width, .height = size.height});
}

Window::Window(const Options& options) {
    const auto plate = putTipsBackground(*this, {options.width, options.height});
    put<UIRichText>(plate,
                    {.text = getLang("common_tipsTitleText"), .size = 20, .x = 20, .fromTop = 16, .anchor = TOP_LEFT});
    setTouchEnabled(true);
}

}  // namespace ovri
