#pragma once

#include "ovri/world/obj/WildBuilding.h"
#include "widgets/Bar.h"

namespace ovri {

struct HaiDaoCfg;
struct PirateInfo;

/// Pirates on the world map. They ride on the swell, and a bar over their name runs down while they are attacked.
class PirateBuilding : public WildBuilding {
public:
    PirateBuilding();

    void setData(const HaiDaoCfg& pirates, int pos);
    void update(const PirateInfo& state);

private:
    bool needBase() const override { return false; }
    void toOpen() override;

    MapObjectInfo _info;
    Ref<Bar> _bar;
};

}  // namespace ovri
