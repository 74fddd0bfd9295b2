#pragma once

#include "ovri/module/common/BurstModule.h"

namespace ovri {

/// Welcomes a general with his motto. It is opened with his id as the index of a TabData.
class NewCommanderModule : public BurstModule {
private:
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
