#include "ovri/module/waitModule/WaitModule.h"

#include "engine/picture.h"
#include "ovri/core/requestOnce.h"
#include "ovri/event/EventName.h"
#include "widgets/Shield.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr double SLOW = 0.7;  // by then a player wonders whether his tap has counted

Action turning() {
    return forever(rotateBy(0.2, 60));
}

Ref<Picture> putWheel(Node& parent) {
    const auto [x, y] = display::centre();
    auto ring = put<Picture>(parent, {.file = "image/login/loading_quan.png", .x = x, .y = y});
    put<Picture>(parent, {.file = "image/login/loading_tu.png", .x = x, .y = y});
    return ring;
}

}  // namespace

void WaitModule::registerAll() {
    addEvent(EventName::OPEN_WAITING_LAYER, [this](const WaitingLayer& request) { showLayer(request); });
    addEvent(EventName::CLOSE_WAITING_LAYER, [this] { hideLayer(); });
    every("sign", 0.1, [this] { showSign(installed<PendingRequests>() && awaitsAnswer(SLOW)); });
}

void WaitModule::build() {
    const auto [x, y] = display::centre();
    _holder = put<Shield>(layer(LAYER::PLOT_LAYER), {.dim = 150, .z = Order::WAITING});
    _holder->setName("waitingLayer");
    _ring = putWheel(*_holder);
    _reconnectCaption = put<Picture>(_holder, {.file = "image/login/login_reconnect.png", .x = x, .y = y - 60});
    _reconnectCaption->setName("reconnectSprite");
}

void WaitModule::showLayer(const WaitingLayer& request) {
    if (_holder && _holder->visible()) return;
    if (!_holder) build();
    _reconnectCaption->setVisible(request.showReconn);
    _ring->run(turning());
    _holder->setVisible(true);
}

void WaitModule::hideLayer() {
    if (!_holder) return;
    _ring->stopAll();
    _holder->setVisible(false);
}

void WaitModule::showSign(bool isSlow) {
    if (isSlow == (_sign != nullptr)) return;
    if (!isSlow) return std::exchange(_sign, nullptr)->remove();
    _sign = put<Node>(layer(LAYER::PLOT_LAYER), {.name = "slow", .z = Order::WAITING});
    putWheel(*_sign)->run(turning());
}

void WaitModule::dispose() {
    if (_holder) _holder->dispose();
    showSign(false);
    Modulable::dispose();
}

SCREEN(WaitModule)

}  // namespace ovri
