#include "ovri/world/obj/ArmoryBuilding.h"

namespace ovri {

void ArmoryBuilding::createEffects(const std::vector<AvatarEffect>& effects, double /*z*/) {
    constexpr double ABOVE_UNITS = 3;
    MainBuilding::createEffects(effects, ABOVE_UNITS);
}

void ArmoryBuilding::setAvatarFilter(double brightness) {
    MainBuilding::setAvatarFilter(brightness);
    for (const auto& effect : _effects) {
        if (!effect->gray()) setTint(effect, brightness);
    }
}

}  // namespace ovri
