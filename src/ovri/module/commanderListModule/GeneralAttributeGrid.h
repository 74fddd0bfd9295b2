#pragma once

#include "engine/node.h"

namespace ovri {

/// The four attributes of a general, two by two.
class GeneralAttributeGrid : public Node {
public:
    struct Options {
        PLACE  // needs a width
    };

    explicit GeneralAttributeGrid(const Options& options);

    /// With a `nextQuality`, each value is followed by the one that he would have there.
    void show(Int64 generalId, int level, int quality, std::optional<int> nextQuality = {});
};

}  // namespace ovri
