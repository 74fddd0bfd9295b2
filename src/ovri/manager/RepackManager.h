#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/manager/ProductionQueue.h"

namespace ovri {

struct RepackState {
    ProductionQueue queue;
};

/// The queue of the refit factory.
class RepackManager : public Manager<RepackState> {
public:
    void reqRepackList();

    const std::vector<ProductionQueue::Entry>& getRepackList() const { return _state.queue.all(); }

private:
    void registerAll() override;
};

}  // namespace ovri
