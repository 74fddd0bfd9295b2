#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Research.h"

namespace ovri {

struct DiyState {
    std::vector<DiyProduction> queue;
};

/// The queue of the manufacturing plant.
class DiyManager : public Manager<DiyState> {
public:
    void DiyProductionInfoList();

    const std::vector<DiyProduction>& queue() const { return _state.queue; }

private:
    void registerAll() override;
};

}  // namespace ovri
