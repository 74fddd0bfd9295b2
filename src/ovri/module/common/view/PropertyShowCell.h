#pragma once  // No screen uses this; the gallery shows it.

#include "engine/node.h"

namespace ovri {

/// A resource's icon, its amount, and a thin bar of the amount over the most there can be.
class PropertyShowCell : public Node {
public:
    struct Options {
        Int64 itemId = 0;
        double value = 0;
        double most = 0;
        PLACE
    };

    explicit PropertyShowCell(const Options& options);
};

}  // namespace ovri
