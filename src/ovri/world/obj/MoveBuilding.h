#pragma once

#include "ovri/data/SceneryTables.h"
#include "ovri/world/obj/BaseBuilding.h"

namespace ovri {

class UnitFigure;

/// A group of figures that follows a route over the home base: a patrol, a vehicle, a flight or its shadow.
class MoveBuilding : public BaseBuilding {
public:
    struct Run {
        bool fromSelf = false;  // sets out from where it stands for the first point, instead of jumping there
        double lift = 0;        // above the route
        Callback done;          // at the end of a route that does not loop
    };

    /// Becomes that group and runs its route from the start.
    void setData(const ZhuChengDongTaiCfg& group);
    void runByCfg(const Run& how);

    bool checkInRect(const Rect& /*area*/) const override { return true; }
    double getLayerIndex() const override;

private:
    void createAvatars();
    Action leg(Point from, const Waypoint& to, double lift);
    void finish(const Callback& done);

    ZhuChengDongTaiCfg _group;
    std::vector<Ref<UnitFigure>> _figures;
};

}  // namespace ovri
