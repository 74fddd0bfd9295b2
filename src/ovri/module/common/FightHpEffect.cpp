/*
 * Makes the hit number as a DigitRow that carries its whole animation with it. createHollyTips
 * chooses text and digit set by the kind and starts the actions; showHollyTips then places the tip
 * and adds it to the root.
 */
#include "ovri/module/common/FightHpEffect.h"

#include <algorithm>

#include "engine/format.h"
#include "ovri/module/common/DigitRow.h"

namespace ovri::FightHpEffect {
namespace {

constexpr double FIRST_SCALE = 3.5, READING_SCALE = 2, LAST_SCALE = 1.5;

String textOf(int kind, Int64 value) {
    if (kind == MISS) return "m";
    return kind == NORMAL || kind == CRITICAL ? join(value) : "";
}

}  // namespace

Ref<Node> createHollyTips(int kind, Int64 value) {
    auto tip = placed<DigitRow>({.text = textOf(kind, value),
                                 .type = kind == CRITICAL ? NumType::Crtical : NumType::Common,
                                 .gap = {-4, 0},
                                 .y = 70,
                                 .height = 24});
    tip->setScale(FIRST_SCALE);
    // Takes 0.15 + 0.05 + 0.25 + 0.5 = 0.95 seconds and rises by 140 in all, shrinking from 3.5 to
    // 2 at once so that it can be read.
    tip->run(sequence({together({scaleTo(0.05, READING_SCALE), moveBy(0.15, {0, 60})}), moveBy(0.05, {0, 10}),
                       together({scaleTo(0.25, LAST_SCALE), moveBy(0.25, {0, 10})}),
                       together({moveBy(0.5, {0, 60}), fadeTo(0.5, OPAQUE / 6)}), leave()}));
    return tip;
}

void showHollyTips(Node& root, Point at, int kind, Int64 value) {
    const auto tip = createHollyTips(kind, value);
    const double margin = tip->width() * READING_SCALE / 2;
    // The margin is half the width at reading scale, so a tip 40 wide keeps its middle 40 from
    // either side. The check also keeps the bounds of clamp in order, which it requires.
    if (root.width() > 2 * margin) at.x = std::clamp(at.x, margin, root.width() - margin);
    tip->setPosition(at + Point{0, 60});
    root.add(tip, 50);
}

}  // namespace ovri::FightHpEffect
