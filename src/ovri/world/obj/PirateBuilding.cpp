/*
 * Shows a pirate base on the world map, with a bar for the strength it has left. setData() sets up
 * model, name and tap target, and update() applies each new state to them, running the bar down by
 * the clock between two states.
 */
#include "ovri/world/obj/PirateBuilding.h"

#include "engine/loop.h"
#include "ovri/data/WorldTables.h"
#include "ovri/net/Proto/Map.h"

namespace ovri {
namespace {

constexpr int AT_PEACE = 0, DESTROYED = 3;
constexpr std::string_view COUNT_DOWN = "countDown";
constexpr double SWELL = 5, SWELL_TIME = 1.5;

}  // namespace

PirateBuilding::PirateBuilding()
    : _bar(put<Bar>(*this, {.name = "hp",
                            .image = "#common/progress2.png",
                            .padding = {2, 1},
                            .percent = 100,
                            .labelSize = 16,
                            .width = 100,
                            .height = 12,
                            .anchor = BOTTOM_LEFT,
                            .z = 1000})) {
    initUI({.nameBackground = "image/wildWorld/name_bg2.png", .levelBackground = ""});
    _bar->setVisible(false);
}

void PirateBuilding::setData(const HaiDaoCfg& pirates, int pos) {
    _info = MapObjectInfo::of(pirates);
    _pos = pos;
    // Holding the old model allows the comparison below to tell whether setAvatar() has put in
    // another one.
    const auto before = _avatar;
    setAvatar(pirates.waixing_id);
    updateName({.name = pirates.name, .level = pirates.lvl, .colour = rgb(0xff0000)});
    // The bar is 100 wide and anchored at its left, so -50 centres it.
    _bar->setPosition(platePlace() + Point{-50, 15});

    // A model that bobs already goes on: starting anew from wherever it is would lift it with every view of the map.
    if (!_avatar || _avatar == before) return;
    _avatar->run(forever(sequence({moveBy(SWELL_TIME, {0, SWELL}), moveBy(SWELL_TIME, {0, -SWELL})})));
}

void PirateBuilding::update(const PirateInfo& state) {
    const bool isDestroyed = state.status == DESTROYED;
    _bar->setVisible(state.status != AT_PEACE);
    showRuin(isDestroyed);
    if (_avatar) setGray(_avatar, isDestroyed);
    // A countdown from the previous state would go on writing its old values over the new ones.
    cancel(COUNT_DOWN);
    // hpCur counts what has been lost: with hpMax 1000 and hpCur 400, 600 are left.
    const double total = state.hpMax, left = total - state.hpCur, speed = state.hpSpeed;
    if (speed == 0) return _bar->setPercent(isDestroyed ? 0 : percent(left, total));
    if (left <= 0) return;

    // Reckoned from the clock, so a late tick catches up, and rounding evens out small delays. The
    // start lies 1 s back, so the first tick already takes off one second: 600 left at a speed of
    // 50 shows 55 percent at once, and the twelfth second reaches 0 and ends the countdown.
    every(COUNT_DOWN, 1, {.delay = 0}, [=, this, start = now() - 1] {
        const double present = left - speed * std::round(now() - start);
        _bar->setPercent(percent(present, total));
        if (present <= 0) cancel(COUNT_DOWN);
    });
}

void PirateBuilding::toOpen() {
    openRing(_info);
}

}  // namespace ovri
