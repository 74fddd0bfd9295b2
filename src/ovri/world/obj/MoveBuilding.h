#pragma once

#include "ovri/data/SceneryTables.h"
#include "ovri/world/obj/BaseBuilding.h"

namespace ovri {

class UnitFigure;

/// A group of figures that follows a route over the home base: a patrol, a vehicle, a flight or its shadow,
/// or new weapons on parade.
class MoveBuilding : public BaseBuilding {
public:
    struct Run {
        bool fromSelf = false;  // sets out from where it stands for the first point, instead of jumping there
        double lift = 0;        // above the route
        Callback done;          // at the end of a route that does not loop
    };

    /// Becomes that group and runs its route from the start.
    void setData(const ZhuChengDongTaiCfg& group);
    /// Becomes that group and stands still. On parade it stands for `weaponCount` units.
    void form(const ZhuChengDongTaiCfg& group, Int64 weaponCount = 0);
    /// From now on its depth follows its place.
    void autoUpdateOrder();
    void runByCfg(const Run& how) { runTo(_group.paths, how); }
    void runTo(std::span<const Waypoint> points, const Run& how);
    /// Tells its count, fades and leaves the scene.
    void disapear();

    Callback gone;  // it has left the scene, for whatever reason

    bool checkInRect(const Rect& /*area*/) const override { return true; }
    double getLayerIndex() const override;

private:
    void onCleanup() override;
    void createAvatars();
    Action leg(Point from, const Waypoint& to, double lift);
    void finish(const Callback& done);

    ZhuChengDongTaiCfg _group;
    Int64 _weaponCount = 0;
    std::vector<Ref<UnitFigure>> _figures;
};

}  // namespace ovri
