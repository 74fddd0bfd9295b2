#pragma once

#include <array>
#include <span>

#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// The enemy's six slots as circles round its position, the front row below. Those that a unit hits are lit.
class AttackDiagram : public Node {
public:
    struct Options {
        PLACE
    };

    explicit AttackDiagram(const Options& options);
    /// They count from 1.
    void show(std::span<const Int32> slotsHit);

private:
    std::array<Ref<Text>, 6> _slots;
};

}  // namespace ovri
