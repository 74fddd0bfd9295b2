#pragma once

#include "engine/fields.h"

namespace ovri {

inline constexpr const char* LOADED_TIPS = "已加载";

/// The data of LOGIN_UPDATE_PERCENT, the only way to move the loading bar.
struct LoadingProgress {
    std::optional<double> percent;  // absent: the bar is full and shows `tips` alone
    String tips;
    bool showPercent = true;  // the number follows `tips`
    FIELDS(percent, tips, showPercent)
};

}  // namespace ovri
