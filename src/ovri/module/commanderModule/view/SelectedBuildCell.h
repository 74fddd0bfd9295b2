#pragma once

#include "engine/picture.h"

namespace ovri {

/// A building on the picture of a prosperity level: on green if it is high enough, else on red, with the way to it.
class SelectedBuildCell : public Node {
public:
    struct Options {
        Int64 slot = 0;
        Int64 level = 0;  // that it must have
        PLACE
    };

    explicit SelectedBuildCell(const Options& options);
};

}  // namespace ovri
