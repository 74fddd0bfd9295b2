#pragma once

#include <vector>

#include "engine/types.h"

namespace ovri {

/// What is broken in the foreground of the screens: a text that is cut, leaves its plate, lies on another text or on a
/// button, or shows a raw key, placeholder or colour code. The scene is not looked at.
std::vector<String> layoutFaults();

}  // namespace ovri
