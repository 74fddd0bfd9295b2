#pragma once

#include "ovri/manager/ProductionQueue.h"
#include "ovri/module/common/view/QueueRow.h"

namespace ovri {

/// An entry of a factory's queue.
class ArmoryProducingCell : public QueueRow {
public:
    void show(const ProductionQueue::Entry& entry);
};

/// An entry of the refit queue.
class RepackProducingCell : public QueueRow {
public:
    void show(const ProductionQueue::Entry& entry);
};

}  // namespace ovri
