/*
 * Splits durations into units and writes durations and dates as text. Durations pass through
 * sane() before they become integers, since casting a NaN or an oversized double is undefined.
 * Dates take another path, through the calendar fields of Date.
 */
#include "ovri/util/TimeFormat.h"

#include <algorithm>
#include <cmath>

#include "engine/format.h"

namespace ovri {
namespace {

constexpr double LONGEST = 1e15;  // keeps a server's nonsense within an integer

/// Negative durations, and those that are no number, count as 0.
double sane(double seconds) {
    // The comparison is false for NaN, which is how that becomes 0.
    return seconds > 0 ? std::min(seconds, LONGEST) : 0;
}

struct Duration {
    explicit Duration(double time) : total(static_cast<Int64>(sane(time))) {}

    // This is declared first because the members below are worked out from it in order: 90061
    // gives 1 day, 1 hour, 1 minute and 1 second.
    Int64 total;
    Int64 days = total / DAY;
    Int64 hours = total / HOUR % 24;
    Int64 minutes = total / MINUTE % 60;
    Int64 seconds = total % 60;
};

struct Units {
    const char *day, *hour, *minute, *second;
};

String twoLargest(Duration time, const Units& units) {
    // Two digits are a minimum, so 100 days keep all three. A smaller unit of zero is still
    // written: 3600 s are "01h00m".
    constexpr std::string_view FORM = "%02d%s%02d%s";
    if (time.days > 0) return *format(FORM, {time.days, units.day, time.hours, units.hour});
    if (time.hours > 0) return *format(FORM, {time.hours, units.hour, time.minutes, units.minute});
    return *format(FORM, {time.minutes, units.minute, time.seconds, units.second});
}

}  // namespace

Int64 getMinutes(double seconds) {
    return static_cast<Int64>(std::ceil(sane(seconds) / MINUTE));
}

double getZeroTime(double time) {
    const Date date = Date::at(time);
    return std::floor(time) - date.hour * HOUR - date.minute * MINUTE - date.second;
}

double getZeroLeftTime(double curTime) {
    const Date today = Date::at(curTime);
    // On the last day of a month `day + 1` runs past its end, and toSeconds() has to carry it into
    // the next month.
    return Date{.year = today.year, .month = today.month, .day = today.day + 1}.toSeconds() - curTime;
}

String secondChangeData(double seconds) {
    const Duration time(seconds);
    return *format("%02d:%02d:%02d", {time.hours, time.minutes, time.seconds});
}

String formatTime(double seconds) {
    return twoLargest(Duration(seconds), {"天", "时", "分", "秒"});
}

String formatColonTime(double seconds) {
    return twoLargest(Duration(seconds), {"d", "h", "m", "s"});
}

String formatDateTime(double time) {
    const Date then = Date::at(time);
    const Date today = Date::at(now());
    // Other years leave first, so the tests below need only month and day.
    if (then.year != today.year) return localTime("%Y年%m月%d日%H时%M分%S秒", time);
    if (then.month == today.month && then.day == today.day) return localTime("%H:%M", time);
    if (then.month == today.month && then.day == today.day - 1) return localTime("昨天%H:%M", time);
    return localTime("%m月%d日%H时%M分", time);
}

}  // namespace ovri
