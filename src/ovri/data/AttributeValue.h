#pragma once

#include "engine/types.h"

namespace ovri {

/// One attribute of a unit or carrier, as its bar shows it.
struct AttributeValue {
    String key;
    double value = 0;
    bool isPer = false;  // in 1/10000
};

}  // namespace ovri
