#pragma once

#include "config.h"
#include "engine/geometry.h"

namespace ovri {

/// Whether a frame can have this size: whole pixels, and no more than graphics cards take.
bool isFrameSize(Size size);

/// Fits the design size to the frame by the scaling mode, and leaves both in the switches.
void setUpDisplay(Config& config);

}  // namespace ovri
