/*
 * Steps the registered players from one shared clock, which stops when none is left and is started
 * by registerPlay().
 */
#include "ovri/movie/PlayManager.h"

#include "ovri/movie/SimpleMovie.h"

namespace ovri {
namespace {

constexpr std::string_view CLOCK = "updatePlay";

}  // namespace

void PlayManager::registerPlay(SimpleMovie& player) {
    _state.players[player.getGuid()] = refTo(player);
    every(CLOCK, 0, [this](const Tick& tick) { updatePlay(tick.dt); });
}

void PlayManager::unRegisterPlay(const SimpleMovie& player) {
    _state.players.erase(player.getGuid());
}

void PlayManager::updatePlay(double dt) {
    std::erase_if(_state.players, [](const auto& entry) { return entry.second.expired(); });
    if (_state.players.empty()) return cancel(CLOCK);
    // A player's hooks may start and stop others.
    for (const auto players = _state.players; const auto& [id, entry] : players) {
        const auto player = entry.lock();
        // The loop runs over a copy, so a player removed by an earlier one's hook must be skipped
        // here.
        if (!player || !_state.players.contains(id)) continue;
        // A type without an entry runs at normal speed; with 2, a dt of 0.1 becomes 0.2.
        const auto speed = _state.speeds.find(player->getMovieData().movieType);
        player->updatePlay(speed == _state.speeds.end() ? dt : dt * speed->second);
    }
}

MANAGER(PlayManager)

}  // namespace ovri
