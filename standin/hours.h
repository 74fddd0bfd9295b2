#pragma once

#include <vector>

#include "engine/types.h"

// The great events keep the weekly hours that the client announces. Weekdays count from 1, Monday, and a time of the
// day is written as HHMM.

namespace ovri {

/// By their ids in the table.
enum class GreatEvent : UInt8 { CityWar = 1, LegionWar, Boss };

/// All by the server's clock.
struct EventRun {
    double signUp = 0, deadline = 0;  // where one signs up
    double begin = 0, end = 0;

    bool isOn() const;
};

/// The run that is on, or else the next.
EventRun runOf(GreatEvent event);
/// The last that had begun by then.
EventRun lastRunOf(GreatEvent event, double time);
/// The first time after `from` that this comes: `nextTimeOf(GreatEvent::Boss, &EventRun::begin, now())`.
double nextTimeOf(GreatEvent event, double EventRun::*time, double from);

bool isToday(const std::vector<Int32>& weekdays);
/// The first after `from`.
double timeOn(const std::vector<Int32>& weekdays, Int32 timeOfDay, double from);

}  // namespace ovri
