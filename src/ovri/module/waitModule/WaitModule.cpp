/*
 * Shows and hides a waiting layer in answer to two events. Its nodes are built at the first
 * opening and are then only hidden and shown again until dispose().
 */
#include "ovri/module/waitModule/WaitModule.h"

#include "engine/picture.h"
#include "ovri/event/EventName.h"
#include "widgets/Shield.h"
#include "widgets/display.h"

namespace ovri {

void WaitModule::registerAll() {
    addEvent(EventName::OPEN_WAITING_LAYER, [this](const WaitingLayer& request) { showLayer(request); });
    addEvent(EventName::CLOSE_WAITING_LAYER, [this] { hideLayer(); });
}

void WaitModule::build() {
    const auto [x, y] = display::centre();
    _holder = put<Shield>(layer(LAYER::PLOT_LAYER), {.dim = 150, .z = Order::WAITING});
    _holder->setName("waitingLayer");
    _ring = put<Picture>(_holder, {.file = "image/login/loading_quan.png", .x = x, .y = y});
    put<Picture>(_holder, {.file = "image/login/loading_tu.png", .x = x, .y = y});
    _reconnectCaption = put<Picture>(_holder, {.file = "image/login/login_reconnect.png", .x = x, .y = y - 60});
    _reconnectCaption->setName("reconnectSprite");
}

void WaitModule::showLayer(const WaitingLayer& request) {
    // Openings are not counted: a second one while the layer is up is dropped, its caption wish
    // included, and a single close hides the layer.
    if (_holder && _holder->visible()) return;
    if (!_holder) build();
    _reconnectCaption->setVisible(request.showReconn);
    _ring->run(forever(rotateBy(0.2, 60)));
    _holder->setVisible(true);
}

void WaitModule::hideLayer() {
    if (!_holder) return;
    // The rotation has no end of its own. Without this stop, each further showLayer() would start
    // another on the same ring.
    _ring->stopAll();
    _holder->setVisible(false);
}

void WaitModule::dispose() {
    // The holder hangs in PLOT_LAYER, so it is disposed of here by hand.
    if (_holder) _holder->dispose();
    Modulable::dispose();
}

SCREEN(WaitModule)

}  // namespace ovri
