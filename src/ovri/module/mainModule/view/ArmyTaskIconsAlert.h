#pragma once

#include "engine/node.h"

namespace ovri {

class QuickIconCell;

/// The day's military task and the day's merit, shown on the maps.
class ArmyTaskIconsAlert : public Node {
public:
    explicit ArmyTaskIconsAlert(const Options& options);

    void updateDatas();

private:
    Ref<QuickIconCell> _task, _merit;
};

}  // namespace ovri
