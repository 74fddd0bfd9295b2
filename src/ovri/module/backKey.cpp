#include "ovri/module/backKey.h"

#include <algorithm>
#include <array>

#include "engine/app.h"
#include "engine/hittest.h"
#include "ovri/data/Layer.h"
#include "ovri/module/ModuleManager.h"

namespace ovri {
namespace {

constexpr std::array WINDOWS{LAYER::PLOT_LAYER, LAYER::ALERT_LAYER, LAYER::FRAME_LAYER};
constexpr std::string_view WAYS_OUT[] = {"close", "noBtn", "later", "ok"};  // none of them costs anything
constexpr Point BESIDE{2, 2};                                               // no box reaches into the corner

void tap(Point at) {
    constexpr int NO_FINGER = 1000;
    for (const Phase phase : {Phase::Began, Phase::Ended}) engine().inject(TouchInput{phase, at, NO_FINGER});
}

/// Of the keys that lead out of something, the front-most that a tap would reach.
std::optional<Point> findWayOut() {
    std::optional<Point> found;
    const auto look = [&](const Node& node) {
        if (std::ranges::count(WAYS_OUT, node.name()) == 0 || !node.shown()) return;
        const Point at = node.worldBox().centre();
        const Node* taker = frontAt(at);
        if (isWithin(taker, &node) || (taker && isWithin(&node, taker))) found = at;
    };
    for (const LAYER id : WINDOWS) {
        if (!found) layer(id).forTree(look);
    }
    return found;
}

}  // namespace

bool goBack() {
    if (const auto key = findWayOut()) return tap(*key), true;
    const Node* backdrop = frontAt(BESIDE);
    const auto holds = [backdrop](LAYER id) { return isWithin(backdrop, &layer(id)); };
    if (backdrop && std::ranges::any_of(WINDOWS, holds)) return tap(BESIDE), true;
    if (!isOpen("BuildCircleMod")) return false;  // the ring of keys lies in the scene
    close("BuildCircleMod");
    return true;
}

}  // namespace ovri
