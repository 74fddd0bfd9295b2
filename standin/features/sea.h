#pragma once

// The world map that all accounts share: who lives where, who marches, who gathers, and who is looking.

#include "ovri/net/Proto/Map.h"
#include "standin/Worlds.h"

namespace ovri {

/// How long a fleet sails. `bonus` is the share by which it is faster than usual.
UInt32 sailingSeconds(UInt32 from, UInt32 to, double bonus = 0);

/// The base on that tile, as this account sees the map: its own hides those of other accounts.
std::optional<Neighbour> playerAt(World& viewer, UInt32 position);
MapViewData baseOf(Worlds& worlds, const Neighbour& player);
/// To the nearest free tile beside the leader of the account's legion.
void moveToChief(World& world);
/// A neighbour comes to live as near to the account as he can.
void moveBeside(World& world, Int64 neighbourId);
/// The same player, or two of one legion.
bool areAllies(Worlds& worlds, Int64 one, Int64 other);

/// Shows a march from now on, in place of any other with its owner and number.
void showMarch(Worlds& worlds, XingJunInfo march);
void hideMarch(Worlds& worlds, Int64 playerId, Int64 teamId);

std::vector<Int64> gatherersAt(Worlds& worlds, UInt32 mine);
void setGatherers(Worlds& worlds, UInt32 mine, std::vector<Int64> roleIds);
void joinGatherers(Worlds& worlds, UInt32 mine, Int64 roleId);
void leaveGatherers(Worlds& worlds, UInt32 mine, Int64 roleId);

bool isWatching(World& world);
/// To every account that has the map open.
template <class M>
void tellWatchers(Worlds& worlds, const M& message) {
    for (World* world : worlds.all()) {
        if (isWatching(*world)) world->push(message);
    }
}

}  // namespace ovri
