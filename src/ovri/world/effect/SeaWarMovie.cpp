/*
 * Stages one attacker's battle: explosions on the target, and at sea a formation of ships and, at
 * a steady interval, one random kind of aircraft. Aircraft and countdown hang on the parent, so
 * the node must be placed there before start. On land, or when the assault has notAutoStart, start
 * stops after the explosions; at sea the ships then come only with setFleet.
 */
#include "ovri/world/effect/SeaWarMovie.h"

#include "engine/animation.h"
#include "engine/loop.h"
#include "engine/text.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/world/effect/BattlePlaneMovie.h"
#include "ovri/world/effect/CannonControl.h"
#include "ovri/world/effect/CopterMovie.h"
#include "ovri/world/effect/JumpMovie.h"
#include "ovri/world/effect/ShipMovie.h"
#include "ovri/world/obj/SeaWarMoveObj.h"

namespace ovri {
namespace {

constexpr double AIRCRAFT_INTERVAL = 10;
constexpr double CANNON_Z = 100, COUNTDOWN_Z = 9999999, AIRCRAFT_Z = 1;

}  // namespace

SeaWarMovie::SeaWarMovie(const Options& options)
    : _assault(options.assault),
      _slot(options.slot),
      _isLand(options.onLand),
      _ships(put<ShipMovie>(*this, {.slot = _slot, .needRun = _assault.needRun})),
      _copters(put<CopterMovie>(*this, {.slot = _slot})) {}

void SeaWarMovie::start() {
    put<CannonControl>(*this, {.z = CANNON_Z})->start();
    if (_isLand || _assault.notAutoStart) return;

    // Bombers and paratroops become children of the parent, so they are told where this node lies
    // in it; the place is read once, here.
    const AircraftMovie::Options above{.slot = _slot, .pos = _assault.pos, .x = x(), .y = y(), .z = AIRCRAFT_Z};
    _bombers = put<BattlePlaneMovie>(*parent(), above);
    _paratroops = put<JumpMovie>(*parent(), above);
    _ships->show();
    every("show_random_movie", AIRCRAFT_INTERVAL, {.delay = _assault.delayTime}, [this] { showRandomMovie(); });
}

void SeaWarMovie::showRandomMovie() {
    // Once the copters have shown, 3 is no longer drawn, so they are picked at most once per
    // battle.
    switch (loop().random(1, _isShowCopter ? 2 : 3)) {
        case 1: return _bombers->show();
        case 2: return _paratroops->show();
        default: _isShowCopter = true; return _copters->show();
    }
}

void SeaWarMovie::updateTime(double seconds) {
    if (seconds <= 0) {
        // The member is emptied as well as the node disposed, so a later positive time builds a
        // new countdown.
        if (_countdown) std::exchange(_countdown, nullptr)->dispose();
        return;
    }
    if (!_countdown) {
        _countdown = put<Node>(*parent(), {.name = "countdown", .z = COUNTDOWN_Z});
        put<Picture>(_countdown, {.file = "image/common/line5.png",
                                  .stretch = true,
                                  .x = 10,
                                  .width = 100,
                                  .height = 22,
                                  .anchor = CENTER_LEFT});
        playFrames(put<Picture>(_countdown), "wild_war_effect", {.interval = 0.125, .loop = true});
        _time = put<Label>(_countdown, {.size = 18, .x = 20, .anchor = CENTER_LEFT});
    }
    _countdown->setPosition(position() + _slot.centre() + Point{-50, 70});
    _time->setText(formatTime(seconds));
}

void SeaWarMovie::setFleet(const Ref<SeaWarMoveObj>& fleet) {
    fleet->moveKeepingPlace(*this);
    // Needs the position in this node's coordinates, so the fleet must have changed parent first.
    const auto path = SeaWarUtil::getFleetPath(SeaWarUtil::getNearestIndex(fleet->position()), _slot.side);
    fleet->runPath(path, [this, &ship = *fleet] {
        if (!_isLand) _ships->show();
        ship.dispose();
    });
}

const std::vector<Ref<Node>>& SeaWarMovie::getShips() const {
    return _ships->getShips();
}

void SeaWarMovie::dispose() {
    // These three are children of the parent, so Node::dispose would not reach them.
    if (_countdown) _countdown->dispose();
    if (_bombers) _bombers->dispose();
    if (_paratroops) _paratroops->dispose();
    Node::dispose();
}

}  // namespace ovri
