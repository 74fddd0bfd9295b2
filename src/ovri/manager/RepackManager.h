#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Production.h"

namespace ovri {

struct RepackState {
    std::vector<ProduceUnit> queue;
};

/// The queue of the refit factory.
class RepackManager : public Manager<RepackState> {
public:
    void reqRepackList();

    const std::vector<ProduceUnit>& queue() const { return _state.queue; }

private:
    void registerAll() override;
};

}  // namespace ovri
