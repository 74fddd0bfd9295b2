#pragma once

#include "config.h"

namespace ovri {

/// Fits the design size to the frame by the scaling mode, and leaves both in the switches.
void setUpDisplay(Config& config);

}  // namespace ovri
