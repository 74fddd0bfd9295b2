#pragma once

#include "ovri/world/obj/WildBuilding.h"

namespace ovri {

struct KuangDianCfg;
struct MapMineData;

/// A mine on the world map. Its plate shows its resource, and flags tell who of the player's side gathers there.
class WildResBuilding : public WildBuilding {
public:
    WildResBuilding();

    void setData(const KuangDianCfg& mine, int pos);
    void update(const MapMineData& gatherers);
    void setNameType(NameType type) override;

private:
    void toOpen() override;

    MapObjectInfo _info;
    Ref<Picture> _icon;
    Ref<Node> _flags;
};

}  // namespace ovri
