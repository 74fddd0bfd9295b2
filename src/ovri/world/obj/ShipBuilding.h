#pragma once

#include "ovri/net/Proto/Ship.h"
#include "ovri/world/obj/BaseBuilding.h"

namespace ovri {

struct HangMuCfg;

/// A berth: with a carrier that rocks in it or is away, empty, or locked until a VIP level. A tap opens the window that
/// upgrades, buys or tells of the VIP levels.
class ShipBuilding : public BaseBuilding {
public:
    ShipBuilding();

    /// `vipLevel` counts only without a carrier.
    void setData(const ShipData* carrier, int index, std::optional<int> vipLevel = {});
    void runIn();
    void runOut();

private:
    void writePlate(const HangMuCfg& type);
    void showCarrier();
    void showVacancy(const char* picture, const String& text);
    void doClick(const Touch& touch, Hit hit) override;
    void setAvatarFilter(double brightness) override;
    void toOpen() override;

    std::optional<ShipData> _carrier;
    std::optional<int> _neededVip;  // of a locked berth
    Ref<Node> _look;
    Ref<Picture> _typeIcon;
    Ref<Picture> _picture;  // of the carrier or the vacancy
};

}  // namespace ovri
