#pragma once

#include "ovri/world/obj/MainBuilding.h"

namespace ovri {

/// A factory of units. Its effects lie above what drives out of it, and darken with it.
class ArmoryBuilding : public MainBuilding {
private:
    void createEffects(const std::vector<AvatarEffect>& effects, double z) override;
    void setAvatarFilter(double brightness) override;
};

}  // namespace ovri
