#pragma once

#include "ovri/manager/DiyManager.h"
#include "ovri/module/common/view/QueueRow.h"

namespace ovri {

/// An order of the manufacturing plant, which can be sped up or cancelled.
class DiyProducingCell : public QueueRow {
public:
    void show(const DiyProduction& order);
};

}  // namespace ovri
