#pragma once

#include "engine/types.h"

namespace ovri {

// When the recurring wars are fought. Hours and weekdays are those of the device's time zone, on the server's clock.

enum class War { Legion, City, Boss, Pirates, Arena };

/// The arena, which is always open, never is.
bool isRunning(War war);
/// The server time of today's next start, once that is less than three hours away.
std::optional<double> nearStart(War war);

}  // namespace ovri
