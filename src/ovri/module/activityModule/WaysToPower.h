#pragma once

#include "ovri/module/common/layout/Section.h"

namespace ovri {

/// What makes a player stronger, with a key for each that leads there.
class WaysToPower : public Section {
public:
    struct Options {
        String title;
        PLACE
    };

    explicit WaysToPower(const Options& options);
};

}  // namespace ovri
