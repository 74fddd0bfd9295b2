#pragma once

#include "engine/types.h"

namespace ovri::DrawSound {

inline constexpr Int64 TICK = 3201, REELS = 3202, REEL_STOPPED = 3203, WON = 3204;

}  // namespace ovri::DrawSound
