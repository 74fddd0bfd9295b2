#pragma once

#include "engine/node.h"
#include "ovri/manager/WorldRecords.h"
#include "ovri/world/view/MarchCourse.h"

namespace ovri {

class SeaWarLandArmy;
class SeaWarMoveObj;

/// What moves along a march's line: a ship, or an army while it crosses the land on which it starts or ends. Out of
/// view it is not in the scene, and nothing but its place changes.
class WildFleet : public Node {
public:
    enum ShowType { UNSET, SHIP, LAND_ARMY };

    explicit WildFleet(const WorldMarch& march);

    bool hasWayOf(const WorldMarch& march) const {
        return march.startPos == _march.startPos && march.targetPos == _march.targetPos;
    }

    /// Takes the shape that fits its place. Once after it is made; move() does it from then on.
    void update();
    /// Catches up with the clock, and shows if it is in the area.
    void move(const Rect& area);
    /// Hears its place after each move in view.
    void setMoveCallBack(std::function<void(Point)> callBack) { _moved = std::move(callBack); }

    /// Empty on land, and once a battle has taken it over.
    const Ref<SeaWarMoveObj>& getShip() const { return _ship; }
    /// Gives the ship up; it is still its child.
    Ref<SeaWarMoveObj> removeShip();
    Ref<SeaWarLandArmy> getLandArmy() const { return _army.lock(); }
    void setLandArmy(Weak<SeaWarLandArmy> army) { _army = std::move(army); }

private:
    ShowType showTypeOn(int tile) const;
    void setShowType(ShowType type);
    void setFaded(bool faded);

    WorldMarch _march;
    MarchCourse _course;
    ShowType _showType = UNSET;
    bool _arrived = false;
    Ref<SeaWarMoveObj> _ship;
    Weak<SeaWarLandArmy> _army;
    std::function<void(Point)> _moved;
};

/// CREATE_LAND_ARMY
struct LandArmyOrder {
    WorldMarch info;
    double angle = 0;  // the heading
    FIELDS(info, angle)
    Weak<WildFleet> root;
};

/// XING_JUN_ARRIVED
struct MarchArrival {
    WorldMarch info;
    int showType = WildFleet::SHIP;
    FIELDS(info, showType)
};

}  // namespace ovri
