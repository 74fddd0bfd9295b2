#pragma once

#include "ovri/manager/DiyManager.h"
#include "ovri/module/common/view/QueueRow.h"

namespace ovri {

/// For lists.
inline Int64 keyOf(const DiyProduction& order) {
    return order.index;
}

/// An order of the manufacturing plant, which can be sped up or cancelled.
class DiyProducingCell : public QueueRow {
public:
    void show(const DiyProduction& order);
};

}  // namespace ovri
