#pragma once

#include <deque>

#include "engine/picture.h"
#include "ovri/world/effect/BattleSlot.h"

namespace ovri {

/// One figure of a march on the world map: a unit of a land army, or the ship of a fleet. It faces its heading, runs
/// along a path, and from its place in a battle fires at the origin of its parent.
///
///     put<SeaWarMoveObj>(fleet, {.kind = SeaWarMoveObj::Kind::Ship})->setAction(heading);
class SeaWarMoveObj : public Node {
public:
    /// The first four are the categories of the unit table.
    enum class Kind { Tank = 1, Soldier, Helicopter, MissileVehicle, Ship };
    enum class Stance { Moving, Standing };

    struct Options {
        Kind kind = Kind::Tank;
        PLACE
    };

    explicit SeaWarMoveObj(const Options& options);

    Kind kind() const { return _kind; }
    /// `angle` is the heading, in degrees against the clock from pointing right.
    void setAction(double angle, Stance stance = Stance::Moving);
    /// The side of the target on which it will stand.
    void setTargetIndex(SeaWarUtil::Side side) { _slot = {side}; }
    /// Through the points, turning at each. At the end all but a ship turn to the target and open fire.
    void runPath(const std::vector<Point>& path, Callback callBack = {});
    void turnToOrigin();
    void startFire();
    /// Puts it above all else in its parent, and in front of the figures that stand higher.
    void takeDepth() { setZ(999999 - y()); }

private:
    void runOn();

    Kind _kind;
    BattleSlot _slot;
    Ref<Picture> _avatar;
    Ref<Node> _gun;
    std::optional<std::pair<SeaWarUtil::Facing, Stance>> _look;
    std::deque<Point> _path;
    ActionId _step = ActionId::None;
    Callback _callBack;
};

}  // namespace ovri
