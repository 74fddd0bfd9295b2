#pragma once

#include "engine/types.h"

namespace ovri {

/// A running countdown. It is worked out from a clock whenever it is asked, so a pause cannot make it lag, and it
/// never falls below 0.
class TimeLeft {
public:
    using Clock = double (*)();

    /// One that has run out.
    TimeLeft() = default;

    /// Until a time on that clock, usually the server's.
    static TimeLeft until(double endTime, Clock clock) { return TimeLeft(endTime, clock); }
    /// `seconds` were left when the device's clock stood at `receivedAt`.
    static TimeLeft from(double seconds, double receivedAt);
    static TimeLeft fromNow(double seconds);

    double seconds() const;
    /// As a clock shows them: a second counts until it has passed whole.
    Int64 wholeSeconds() const;
    /// 61 s give 2, 60 s give 1.
    Int64 startedMinutes() const;
    bool over() const { return seconds() <= 0; }

private:
    TimeLeft(double endTime, Clock clock) : _end(endTime), _clock(clock) {}

    double _end = 0;
    Clock _clock = nullptr;
};

}  // namespace ovri
