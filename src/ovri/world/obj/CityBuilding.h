#pragma once

#include "ovri/world/obj/WildBuilding.h"

namespace ovri {

class Bar;
struct ChengShiCfg;
struct CityMapInfo;

/// A city on the world map, or one of its strongholds. Over it stand the legion that holds it and, while it is fought
/// for, how far it is occupied.
class CityBuilding : public WildBuilding {
public:
    CityBuilding() { initUI(); }

    void setData(const ChengShiCfg& city, int pos);
    void update(const CityMapInfo& state);

private:
    bool needBase() const override { return false; }
    void showHolder() override;
    void toOpen() override;

    void updateTeamInfo(const CityMapInfo& state);
    void updateInfo(const CityMapInfo& state);
    void showOccupation(double current, double total);
    /// A little over the model.
    Point headPlace(double height) const;

    bool _isCentre = false;
    Ref<Node> _owner;
    Ref<Bar> _occupation;
};

}  // namespace ovri
