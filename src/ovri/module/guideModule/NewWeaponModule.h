#pragma once

#include "ovri/module/common/BurstModule.h"

namespace ovri {

/// Presents a kind of unit that the player has activated. It is opened with its id as the index of a TabData.
class NewWeaponModule : public BurstModule {
private:
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
