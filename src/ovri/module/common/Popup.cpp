/*
 * Builds a framed box and ties its life to that of a screen. The backdrop, spotlight and plate lie
 * at low z values, so content can be added in any order. showPopup() hangs the box on a layer and
 * ends it when the named screen unloads, while PopupModule holds its box in its own root. In both,
 * close() is the way that calls `closed`; dispose() alone ends a box without it.
 */
#include "ovri/module/common/Popup.h"

#include "ovri/module/ModuleManager.h"
#include "ovri/module/UIManager.h"
#include "ovri/module/common/layout/Column.h"
#include "widgets/UIPushButton.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr double BACKDROP_Z = -1002, SPOTLIGHT_Z = -1001, PLATE_Z = -1000;  // behind all content
constexpr const char* SPOTLIGHT = "spotlight";

Ref<Popup> putCentred(Node& parent, Popup::Options options) {
    options.x += display::cx();
    options.y += display::cy();
    return put<Popup>(parent, options);
}

/// In place of the screen that such a box hides.
void putSpotlight(Node& box) {
    const Point middle = box.size().centre();
    put<Picture>(box, {.file = "image/common/spotlight.jpg", .x = middle.x, .y = middle.y, .z = SPOTLIGHT_Z})
        ->setName(SPOTLIGHT);
}

}  // namespace

Popup::Popup(const Options& options) : _options(options) {
    // Without a height the box starts at twice the title's, until column() fits it to its content.
    setSize({options.width > 0 ? options.width : WIDTH, options.height > 0 ? options.height : 2 * TITLE_HEIGHT});
    setAnchor(CENTER);

    ShowEffect backdrop{.dim = options.dim};
    if (options.outside != Outside::Blocks) backdrop.click = [this] { close(); };
    addUIShowEffect(*this, backdrop);
    // This takes the first child for the backdrop, so nothing may be added to the box before it.
    children().front()->setZ(BACKDROP_Z);
    if (options.dim == OPAQUE) putSpotlight(*this);
    putFrame(options);
}

void Popup::putFrame(const Options& options) {
    _plate = putTitledPlate(*this, size(), options.title);
    _plate->setPosition(size().centre());
    _plate->setZ(PLATE_Z);
    // A plate that takes no touches leaves them to the backdrop, whose click closes the box.
    _plate->setTouchEnabled(options.outside != Outside::AnyTouchCloses);

    if (!options.closeButton) return;
    const double middle = TITLE_HEIGHT / 2 + 1;
    _closeButton = put<UIPushButton>(*this, {.name = "close",
                                             .skin = "image/common/btn_close3.png",  // no sheet is loaded at the login
                                             .x = width() - middle,
                                             .fromTop = middle,
                                             .z = 100,
                                             .click = [this] { close(); }});
}

Column& Popup::column() {
    if (!_column) {
        _column = put<Column>(
            *this, {.gap = 16, .x = width() / 2, .width = width() - 2 * PADDING, .resized = [this] { fitColumn(); }});
        // The first fit waits until _column is set, because fitColumn() reads it. Later ones come
        // through `resized`.
        fitColumn();
    }
    return *_column;
}

void Popup::fitColumn() {
    const double above = (_options.title.empty() ? 0 : TITLE_HEIGHT) + PADDING;
    if (_options.height <= 0) {
        // The change from the present height, which may be negative: a box without a title, 300
        // high with a column of 200, needs 20 + 200 + 20 = 240 and so grows by -60.
        const double growth = above + _column->height() + PADDING - height();
        setSize({width(), height() + growth});
        _plate->setSize(size());
        _plate->setPosition(size().centre());
        if (Node* spotlight = find(SPOTLIGHT)) spotlight->setPosition(size().centre());
        // Positions count from the lower edge, so what belongs at the top must move by the same
        // amount.
        for (const auto& title : _plate->children()) title->setY(title->y() + growth);
        if (_closeButton) _closeButton->setY(_closeButton->y() + growth);
    }
    // A box of fixed height needs this too; there the column alone is placed.
    _column->setY(height() - above);
}

void Popup::close() {
    // `closed` may lead back here, as it does through PopupModule. The box is disposed before the
    // call, so the second round ends at once.
    if (isDisposed()) return;
    dispose();
    if (_options.closed) _options.closed();
}

Ref<Popup> showPopup(std::string_view screen, const Popup::Options& options, LAYER onLayer) {
    const Modulable* window = the<ModuleManager>().getModule(screen);
    // The higher of the two layers, so that the box does not land beneath its own screen.
    const LAYER windowLayer = window ? window->getModuleCfg().onLayer.value_or(onLayer) : onLayer;
    const auto box = putCentred(layer(std::max(onLayer, windowLayer)), options);
    box->setName(String(screen));  // by which the tutorial finds its controls
    // A screen that is not loaded will not unload later to end the box. The caller still gets the
    // box, already disposed.
    if (!window || !window->isLoaded()) box->dispose();
    // The handler holds a plain pointer, since a Ref kept by the box's own handler would make the
    // box own itself.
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
    // Disposed rather than closed: the old box's `closed` would close the screen that is just
    // loading.
    if (_box) _box->dispose();
    // The capture takes the caller's callback before the assignment replaces it.
    options.closed = [this, closed = options.closed] {
        close();
        if (closed) closed();
    };
    _box = putCentred(*_root, options);
    return *_box;
}

}  // namespace ovri
