#pragma once

#include "engine/node.h"

namespace ovri {

class QuickIconCell;

/// The column of queues at the left of the home base: building, production, research, and one more to buy.
class BuildIconsAlert : public Node {
public:
    explicit BuildIconsAlert(const Options& options);

    void updateDatas();

private:
    void updataPos();

    Ref<QuickIconCell> _build, _produce, _research, _buy;
};

}  // namespace ovri
