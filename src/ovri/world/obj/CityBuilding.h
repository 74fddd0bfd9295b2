#pragma once

#include "ovri/world/obj/WildBuilding.h"

namespace ovri {

struct ChengShiCfg;

/// A city on the world map, or one of its strongholds.
class CityBuilding : public WildBuilding {
public:
    CityBuilding() { initUI(); }

    void setData(const ChengShiCfg& city, int pos);

private:
    bool needBase() const override { return false; }
    void toOpen() override;

    MapObjectInfo _info;
};

}  // namespace ovri
