#pragma once

#include "engine/fields.h"

namespace ovri {

/// The data of LOGIN_UPDATE_PERCENT, the only way to move the loading bar.
struct LoadProgress {
    std::optional<double> percent;  // without one the bar is full
    String tips;
    bool showPercent = true;
    FIELDS(percent, tips, showPercent)
};

}  // namespace ovri
