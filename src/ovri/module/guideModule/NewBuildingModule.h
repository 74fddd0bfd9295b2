#pragma once

#include "ovri/module/common/BurstModule.h"

namespace ovri {

/// Announces a building that may now be built. It is opened with the slot as the index of a TabData.
class NewBuildingModule : public BurstModule {
private:
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
