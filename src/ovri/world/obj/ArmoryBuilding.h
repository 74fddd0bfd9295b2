#pragma once

#include "ovri/world/obj/MainBuilding.h"

namespace ovri {

/// A factory of units. Its effects lie above what drives out of it, and darken with it.
class ArmoryBuilding : public MainBuilding {
public:
    /// Units drive out inside this picture. Empty for a type without a model.
    Picture* getAvatar() const { return _avatar.get(); }
    void openGate() { _gateOpen = true; }
    void closeGate() { _gateOpen = false; }
    bool isGateOpen() const { return _gateOpen; }

private:
    void createEffects(const std::vector<AvatarEffect>& effects, double z) override;
    void setAvatarFilter(double brightness) override;

    bool _gateOpen = false;
};

}  // namespace ovri
