#pragma once

#include "ovri/world/obj/BaseBuilding.h"

namespace ovri {

struct ShipData;

/// A berth: with a carrier that rocks in it or is away, empty, or locked until a VIP level.
class ShipBuilding : public BaseBuilding {
public:
    /// `vipLevel` counts only without a carrier.
    void setData(const ShipData* carrier, int index, std::optional<int> vipLevel = {});

private:
    void showCarrier(const ShipData& carrier);
    void showVacancy(const char* picture, const String& text);

    Ref<Node> _look;
};

}  // namespace ovri
