#pragma once

#include "engine/fields.h"

namespace ovri {

/// RESOURCE_PLAY_FILTER. Left as it is, it asks for one flash.
struct ResourceGlowData {
    bool isRemove = false;
    bool isBreath = false;
    double dValue = 0.05;    // brightness gained or lost in a frame of breathing
    double targetValue = 4;  // where the breath turns
    FIELDS(isRemove, isBreath, dValue, targetValue)
};

/// SWALLOW_ICON
struct IconSwallowData {
    String param1;   // the icon's name
    int param2 = 0;  // 0: it keeps touches from what lies behind
    FIELDS(param1, param2)
};

}  // namespace ovri
