#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Rank.h"

namespace ovri {

/// The ids of the ways to more power.
namespace PowerWay {
enum : int { COMMAND = 1, CHIPS, RESEARCH, LEGION_RESEARCH, PART_QUALITY, PART_LEVEL, PART_MODIFICATION, BEST_UNITS };
}

struct PowerUpState {
    std::vector<PowerPromoteInfo> ways;
    Int64 rank = 0;
};

/// The ways in which the player can raise his power: how far he has gone on each, and where it leads.
class PowerUpManager : public Manager<PowerUpState> {
public:
    void PowerPromoteReqInfoList();

    /// In the server's order, without ways that this client does not know.
    const std::vector<PowerPromoteInfo>& getPowerUpInfoList() const { return _state.ways; }
    /// 0 for a player who is not in the ranking.
    Int64 getPowerRank() const { return _state.rank; }

    /// Opens the screen of a way that was recommended after a defeat.
    void goToModeleById(int way) const;
    /// The same from the list of all ways, which asks for the legion's building and leads to an idle factory.
    void goFromList(int way) const;

private:
    void registerAll() override;
};

}  // namespace ovri
