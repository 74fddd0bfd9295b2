// What the neighbours do on the map, from the first time that anybody looks: some gather, some raid each other.

#include "engine/format.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/worldMap.h"
#include "standin/features/features.h"
#include "standin/features/raids.h"
#include "standin/features/sea.h"

namespace ovri {
namespace {

constexpr std::size_t ONE_BUSY_IN = 3, ONE_RAIDER_IN = 3;
constexpr Int64 OUTWARD = 1, HOMEWARD = 2;  // the numbers of a neighbour's marches
constexpr int GATHERING_SECONDS = 240, RESTING_SECONDS = 45, SEARCH_RINGS = 14;

struct Traffic {
    explicit Traffic(Worlds&) {}

    bool isRunning = false;
};

/// One neighbour's round, again and again. It is timed by the account that looked first.
class Errand {
public:
    Errand(World& clock, std::size_t number) : _clock(clock), _worlds(clock.worlds), _number(number) {}

    /// `done` is the share of the way that he has behind him already.
    void setOut(double done = 0) {
        _goal = chooseGoal();
        const UInt32 home = self().position;
        const UInt32 seconds = sailingSeconds(home, _goal) + GameDef::SEA_WAR_TIME;
        const auto left = static_cast<UInt32>(seconds * (1 - done));
        sail(OUTWARD, home, _goal, objectAt(_goal).mine ? GameDef::TROOP_RES : GameDef::TROOP_PLAYER, left, seconds);
        then(left, &Errand::arrive);
    }

private:
    const Neighbour& self() const { return _worlds.neighbours[_number]; }

    /// Fixed for a round: who is whose ally may change meanwhile.
    UInt32 chooseGoal() const {
        const Neighbour& he = self();
        const auto mine = findMine(static_cast<int>(he.position), he.level / 4, he.level, SEARCH_RINGS);
        return mine && _number / ONE_BUSY_IN % ONE_RAIDER_IN != 0 ? *mine : victim();
    }

    /// The next weaker one who is neither an ally nor protected.
    UInt32 victim() const {
        for (std::size_t step = 1; step < _worlds.neighbours.size(); ++step) {
            const Neighbour& other = _worlds.neighbours[(_number + step) % _worlds.neighbours.size()];
            if (!areAllies(_worlds, self().roleId, other.roleId) && !baseOf(_worlds, other).status)
                return other.position;
        }
        return self().position;
    }

    void arrive() const {
        hideMarch(_worlds, self().roleId, OUTWARD);
        if (!objectAt(_goal).mine || !gatherersAt(_worlds, _goal).empty()) return turnHome();
        joinGatherers(_worlds, _goal, self().roleId);
        then(GATHERING_SECONDS, &Errand::turnHome);
    }

    void turnHome() const {
        const UInt32 seconds = sailingSeconds(_goal, self().position) + GameDef::SEA_WAR_TIME;
        leaveGatherers(_worlds, _goal, self().roleId);
        sail(HOMEWARD, _goal, self().position, GameDef::TROOP_RETURN, seconds, seconds);
        then(seconds, &Errand::rest);
    }

    void rest() const {
        hideMarch(_worlds, self().roleId, HOMEWARD);
        then(RESTING_SECONDS, &Errand::beginAgain);
    }

    void beginAgain() const { Errand(*this).setOut(); }

    void sail(Int64 teamId, UInt32 from, UInt32 to, UInt16 type, UInt32 left, UInt32 seconds) const {
        const Party party = partyOf(_worlds, self());
        showMarch(_worlds, {.teamId = teamId,
                            .startPos = from,
                            .targetPos = to,
                            .type = type,
                            .hangMuLv = party.army.carrier.level,
                            .remainTime = left,
                            .totalTime = seconds,
                            .playerId = party.id,
                            .fightUnitList = party.army.stacks});
    }

    void then(double seconds, void (Errand::*step)() const) const {
        _clock.after(join("errand", _number), seconds, [errand = *this, step] { (errand.*step)(); });
    }

    World& _clock;
    Worlds& _worlds;
    std::size_t _number;
    UInt32 _goal = 0;
};

}  // namespace

void serveTraffic(Worlds& worlds) {
    worlds.onDeed([](const Deed& deed, World& world) {
        if (deed.kind != Deed::Kind::ReachMap || std::exchange(world.worlds.shared<Traffic>().isRunning, true)) return;
        for (std::size_t number = 0; number < world.worlds.neighbours.size(); number += ONE_BUSY_IN)
            Errand(world, number).setOut(static_cast<double>(number % 7) / 8);
    });
}

}  // namespace ovri
