/*
 * Shows a chapter's battle map and turns a stage's place on it into a scroll offset. Only the
 * inner map node moves and scales; this node holds still and takes the touches. Drags and focus
 * changes both pass their offset through the same clamp, so neither can pull the map's edge into
 * the screen.
 */
#include "ovri/module/chapterModule/BattleStrip.h"

#include "engine/format.h"
#include "engine/picture.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/layout/Body.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr int PIECES = 4;
constexpr double PIECE_WIDTH = 640, PIECE_HEIGHT = 1386, GLIDE_TIME = 0.5;

}  // namespace

BattleStrip::BattleStrip(const Options& options) : _scrolls(options.scrolls), _screenFocusPos(display::centre()) {
    setSize(screenSize());
    put<ColourLayer>(*this);
    _map = put<Node>(*this, {.name = "strip"});
    _map->setScale(std::max(1.0, (display::height() - Body::TITLE_HEIGHT) / PIECE_HEIGHT));  // for the longest phones
    for (int piece = 0; piece < (_scrolls ? PIECES : 1); piece++) {
        put<Picture>(_map, {.file = join("map/battle/", options.picture, "_", piece + 1, ".jpg"),
                            .x = piece * PIECE_WIDTH,
                            .anchor = BOTTOM_LEFT});
    }
    onTouch([this](const Touch& touch) {
        if (touch.phase == Phase::Moved) drag(touch.delta().x);
        return true;
    });
}

// The lower bound is screen width minus scaled map width: on a screen 640 wide at scale 1, offsets
// run from -1469 to 0.
double BattleStrip::withinMap(double offset) const {
    return std::clamp(offset, display::width() - WIDTH * _map->scaleX(), 0.0);
}

void BattleStrip::drag(double way) {
    // A running glide wins over the finger; otherwise both would set the map's x.
    if (!_scrolls || _map->hasActions() || the<WorldManager>().isLock()) return;
    _map->setX(withinMap(_map->x() + way));
}

bool BattleStrip::focusOn(Point stage, Move move) {
    if (!_scrolls && move != Move::None) return false;
    const Point place = stage * _map->scaleX();
    const Point offset{withinMap(display::cx() - place.x), 0};
    // Set before the early return, so the focus is known even when the map stays. At the right
    // edge it leaves the middle: with the numbers above, a stage at x 2000 wants -1680, gets -1469
    // and lies at 531.
    _screenFocusPos = place + offset;
    if (move == Move::None || place.x <= display::cx()) return false;

    // Ends an earlier glide, so that two never pull at the map together.
    _map->stopAll();
    if (move == Move::AtOnce) {
        _map->setPosition(offset);
    } else {
        _map->run(sequence({moveTo(GLIDE_TIME, offset), call([] { dispatchEvent(EventName::ZHANYI_MOVE_FINISH); })}));
    }
    return true;
}

}  // namespace ovri
