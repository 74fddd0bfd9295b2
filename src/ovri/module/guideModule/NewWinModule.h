#pragma once

#include "ovri/module/common/BurstModule.h"

namespace ovri {

/// Celebrates the fall of an enemy's base on the novice map, which burns down when it closes. It is opened with
/// NewWinData.
class NewWinModule : public BurstModule {
private:
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
