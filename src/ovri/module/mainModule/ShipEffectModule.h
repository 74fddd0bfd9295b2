#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

/// A small picture, for a few seconds, of a fleet that leaves the base or of a carrier that comes home. It gives way to
/// any window.
class ShipEffectModule : public UIModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
