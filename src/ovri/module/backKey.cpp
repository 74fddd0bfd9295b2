#include "ovri/module/backKey.h"

#include <algorithm>
#include <array>
#include <span>

#include "engine/app.h"
#include "engine/hittest.h"
#include "ovri/data/Layer.h"

namespace ovri {
namespace {

constexpr std::array WINDOWS{LAYER::PLOT_LAYER, LAYER::ALERT_LAYER, LAYER::FRAME_LAYER};
constexpr std::string_view DECLINING[] = {"close", "noBtn", "later", "decline", "ok"}, AGREEING[] = {"sure", "claim"};
constexpr Point BESIDE{2, 2};  // no box reaches into the corner

void tap(Point at) {
    constexpr int NO_FINGER = 1000;
    for (const Phase phase : {Phase::Began, Phase::Ended}) engine().inject(TouchInput{phase, at, NO_FINGER});
}

const Node* takerAt(Point at) {
    const auto takers = swallowersAt(at);
    return takers.empty() ? nullptr : takers.front();
}

using Names = std::span<const std::string_view>;

/// Of the keys with these names, the front-most that a tap would reach.
std::optional<Point> findKey(Names names) {
    std::optional<Point> found;
    const auto look = [&](const Node& node) {
        if (std::ranges::count(names, node.name()) == 0 || !node.shown()) return;
        const Point at = node.worldBox().centre();
        const Node* taker = takerAt(at);
        if (isWithin(taker, &node) || (taker && isWithin(&node, taker))) found = at;
    };
    for (const LAYER id : WINDOWS) {
        if (!found) layer(id).forTree(look);
    }
    return found;
}

}  // namespace

bool goBack() {
    // Good news has no other key than the one that takes note of it.
    for (const Names names : {Names(DECLINING), Names(AGREEING)}) {
        if (const auto key = findKey(names)) return tap(*key), true;
    }
    const Node* backdrop = takerAt(BESIDE);
    const auto holds = [backdrop](LAYER id) { return isWithin(backdrop, &layer(id)); };
    if (!backdrop || std::ranges::none_of(WINDOWS, holds)) return false;
    tap(BESIDE);
    return true;
}

}  // namespace ovri
