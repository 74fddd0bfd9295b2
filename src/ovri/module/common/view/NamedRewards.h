#pragma once

#include "engine/node.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// A few rewards side by side in the middle of its width, each with its name below.
class NamedRewards : public Node {
public:
    struct Options {
        IdAmounts rewards;   // those without a row are left out
        double pitch = 120;  // less where they would not fit
        PLACE
    };

    explicit NamedRewards(const Options& options);
};

}  // namespace ovri
