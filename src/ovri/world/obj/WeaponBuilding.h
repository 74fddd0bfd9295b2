#pragma once

#include "ovri/world/obj/BaseBuilding.h"

namespace ovri {

class UnitFigure;
struct WeaponInfo;
struct WuQizuobiaoCfg;

/// A type of unit on display on the parade ground. During a drag a plate tells how many the player owns.
class WeaponBuilding : public BaseBuilding {
public:
    WeaponBuilding();

    void setData(const WeaponInfo& stock, const WuQizuobiaoCfg& spot);
    void setNameVisible(NameShowing showing) override;

private:
    void createFigure(const WuQizuobiaoCfg& spot);
    void fidget();
    void setAvatarFilter(double brightness) override;
    void toOpen() override;

    Ref<UnitFigure> _figure;
};

}  // namespace ovri
