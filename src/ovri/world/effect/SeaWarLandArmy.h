#pragma once

#include <span>

#include "ovri/world/obj/SeaWarMoveObj.h"

namespace ovri {

struct WeaponUnit;

/// A march as it shows on land: up to four figures for each kind of unit, in rows behind its fleet or drawn up before
/// the target. The figures are children of a container that is not its own, and stay there until it is disposed.
class SeaWarLandArmy : public Owner {
public:
    /// Comes first. Figures that exist move there and keep their places on the screen.
    void setContainer(Node& root);
    /// Marching rows that head that way, in degrees against the clock. They appear one after the other.
    void createWeapons(std::span<const WeaponUnit> units, double heading);
    /// A formation that stands at that side of the target, and fires. The container's origin is the target.
    void createWeapons(std::span<const WeaponUnit> units, SeaWarUtil::Side side);
    /// The rows break up, and each figure runs to its place in the formation.
    void startMoveToTarget(SeaWarUtil::Side side);
    /// Takes the figures out of their container, and keeps them.
    void removeAll();
    void dispose() override;

private:
    using Row = std::vector<Ref<SeaWarMoveObj>>;

    void makeRows(std::span<const WeaponUnit> units);
    void removeWeapons();
    std::vector<Ref<SeaWarMoveObj>> figures() const;

    Weak<Node> _root;
    std::vector<Row> _rows;  // one for each kind that has units
};

}  // namespace ovri
