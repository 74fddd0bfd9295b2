#include "ovri/util/TimeLeft.h"

#include <algorithm>
#include <cmath>

#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

// Clocks count from 1970, where a double is exact to a fraction of a microsecond, and every frame adds to the error.
constexpr double CLOCK_TOLERANCE = 1e-3;

}  // namespace

TimeLeft TimeLeft::from(double seconds, double receivedAt) {
    return TimeLeft(receivedAt + seconds, now);
}

TimeLeft TimeLeft::fromNow(double seconds) {
    return from(seconds, now());
}

double TimeLeft::seconds() const {
    const double left = _clock ? _end - _clock() : 0;
    return left > CLOCK_TOLERANCE ? left : 0;
}

Int64 TimeLeft::wholeSeconds() const {
    return static_cast<Int64>(std::ceil(std::min(seconds(), 1e15) - CLOCK_TOLERANCE));
}

Int64 TimeLeft::startedMinutes() const {
    return getMinutes(static_cast<double>(wholeSeconds()));
}

}  // namespace ovri
