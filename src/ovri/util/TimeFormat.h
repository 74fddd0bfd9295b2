#pragma once

#include "engine/loop.h"

// Durations and dates as the player reads them. The frame's time is now(), and localTime() writes any other form.

namespace ovri {

inline constexpr int MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR;

/// Started minutes, as gold prices count them: 61 s are 2. Never below 0.
Int64 getMinutes(double seconds);

/// The local midnight that began the day of `time`.
double getZeroTime(double time);
/// From `curTime`, usually the server's time, to the local midnight that follows it.
double getZeroLeftTime(double curTime);

/// "01:02:03"; whole days are dropped.
String secondChangeData(double seconds);
/// The two largest units: "01天02时", "02时03分", "03分04秒".
String formatTime(double seconds);
/// The same as "01d02h", "02h03m", "03m04s".
String formatColonTime(double seconds);
/// The stamp of a chat message: the shorter, the nearer it is to today.
String formatDateTime(double time);

}  // namespace ovri
