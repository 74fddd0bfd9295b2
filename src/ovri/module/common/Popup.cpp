#include "ovri/module/common/Popup.h"

#include "engine/picture.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/UIManager.h"
#include "ovri/util/NodeUtil.h"
#include "widgets/UIPushButton.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr double BORDER = 3;

Ref<Popup> putCentred(Node& parent, Popup::Options options) {
    options.x += display::cx();
    options.y += display::cy();
    return put<Popup>(parent, options);
}

}  // namespace

Popup::Popup(const Options& options) : _closed(options.closed) {
    setSize({options.width, options.height});
    setAnchor(CENTER);

    ShowEffect backdrop{.dim = options.dim};
    if (options.outside != Outside::Blocks) backdrop.click = [this] { close(); };
    addUIShowEffect(*this, backdrop);
    putFrame(options);
}

void Popup::putFrame(const Options& options) {
    const auto plate = put<Picture>(*this, {.file = "image/common/bg_alert.png",
                                            .insets = COMMON_9IMAGES_1,
                                            .width = width(),
                                            .height = height(),
                                            .anchor = BOTTOM_LEFT,
                                            .z = -0.5});
    plate->setTouchEnabled(options.outside != Outside::AnyTouchCloses);

    const double middle = TITLE_HEIGHT / 2 + 1;
    if (!options.title.empty()) {
        put<Picture>(plate, {.file = "image/common/bg_alert_titleBg.png",
                             .stretch = true,
                             .x = BORDER,
                             .fromTop = BORDER,
                             .width = width() - 2 * BORDER,
                             .height = TITLE_HEIGHT - BORDER,
                             .anchor = TOP_LEFT});
        const auto title = put<Label>(
            plate,
            {.text = options.title, .size = 26, .colour = LABEL_COLOR_TITLE, .x = width() / 2, .fromTop = middle});
        shrinkToWidth(title, width() - 2 * TITLE_HEIGHT);
    }
    if (!options.closeButton) return;
    put<UIPushButton>(*this, {.name = "close",
                              .skin = "#common/btn_close3.png",
                              .x = width() - middle,
                              .fromTop = middle,
                              .z = 100,
                              .click = [this] { close(); }});
}

void Popup::close() {
    if (isDisposed()) return;
    dispose();
    if (_closed) _closed();
}

Ref<Popup> showPopup(std::string_view screen, const Popup::Options& options, LAYER onLayer) {
    const Modulable* window = the<ModuleManager>().getModule(screen);
    const LAYER windowLayer = window ? window->getModuleCfg().onLayer.value_or(onLayer) : onLayer;
    const auto box = putCentred(layer(std::max(onLayer, windowLayer)), options);
    if (!window || !window->isLoaded()) box->dispose();
    box->addEvent(Modulable::UNLOAD, [box = box.get(), screen = String(screen)](const String& closing) {
        if (closing == screen) box->dispose();
    });
    return box;
}

void PopupModule::disappear() {
    UIModule::disappear();
    if (_box) _box->dispose();
}

Popup& PopupModule::popup(Popup::Options options) {
    if (_box) _box->dispose();
    options.closed = [this, closed = options.closed] {
        close();
        if (closed) closed();
    };
    _box = putCentred(*_root, options);
    return *_box;
}

}  // namespace ovri
