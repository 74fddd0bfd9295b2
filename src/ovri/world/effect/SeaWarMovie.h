#pragma once

#include "engine/node.h"
#include "ovri/world/effect/Assault.h"
#include "ovri/world/effect/BattleSlot.h"

namespace ovri {

class BattlePlaneMovie;
class CopterMovie;
class JumpMovie;
class Label;
class SeaWarMoveObj;
class ShipMovie;

/// One attacker's battle at a tile of the map: explosions on the target and a countdown, and at sea his ships and now
/// and then his aircraft. The node's origin is the centre of the tile; a land army makes it its container.
class SeaWarMovie : public Node {
public:
    struct Options {
        Assault assault;
        BattleSlot slot;
        bool onLand = false;
        PLACE
    };

    explicit SeaWarMovie(const Options& options);

    /// Once it has a parent, into which the aircraft and the countdown go too: they lie above the battles of all tiles.
    void start();
    /// Shows the seconds until the attack is over; none left takes the countdown away.
    void updateTime(double seconds);
    /// Takes over the ship of a fleet that has reached the tile. It sails round to the slot and becomes the formation.
    void setFleet(const Ref<SeaWarMoveObj>& fleet);
    void dispose() override;

    /// The big ship and the two small ones; none before they show.
    const std::vector<Ref<Node>>& getShips() const;
    Node& getRoot() { return *this; }
    SeaWarUtil::Side getIndex() const { return _slot.side; }
    const Assault& assault() const { return _assault; }

private:
    void showRandomMovie();

    Assault _assault;
    BattleSlot _slot;
    bool _isLand;
    bool _isShowCopter = false;
    Ref<ShipMovie> _ships;
    Ref<CopterMovie> _copters;
    Ref<BattlePlaneMovie> _bombers;
    Ref<JumpMovie> _paratroops;
    Ref<Node> _countdown;
    Ref<Label> _time;
};

}  // namespace ovri
