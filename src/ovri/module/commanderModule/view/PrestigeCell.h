#pragma once  // No screen uses this; the gallery shows it.

#include "ovri/module/common/layout/ListRow.h"

namespace ovri {

/// The player's prestige as it was when the cell was made, and the way to the honours.
class PrestigeCell : public ListRow {
public:
    struct Options {
        PLACE
    };

    explicit PrestigeCell(const Options& options);
};

}  // namespace ovri
