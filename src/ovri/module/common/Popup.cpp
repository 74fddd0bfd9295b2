#include "ovri/module/common/Popup.h"

#include "ovri/module/ModuleManager.h"
#include "ovri/module/UIManager.h"
#include "widgets/UIPushButton.h"
#include "widgets/display.h"

namespace ovri {
namespace {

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
    const auto plate = putTitledPlate(*this, size(), options.title);
    plate->setPosition(size().centre());
    plate->setZ(-0.5);  // between the backdrop and the content
    plate->setTouchEnabled(options.outside != Outside::AnyTouchCloses);

    if (!options.closeButton) return;
    const double middle = TITLE_HEIGHT / 2 + 1;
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
