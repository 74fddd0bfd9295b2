#include "standin/hours.h"

#include <algorithm>

#include "engine/loop.h"
#include "ovri/data/ActivityTables.h"
#include "ovri/util/TimeFormat.h"
#include "standin/Refusal.h"

namespace ovri {
namespace {

/// The table has the boss on Sundays too, but no window names them.
bool isAmong(const Date& day, const std::vector<Int32>& weekdays) {
    return std::ranges::count(weekdays, day.dayOfWeek) > 0;
}

double timeAt(const Date& day, Int32 timeOfDay) {
    return Date{day.year, day.month, day.day, timeOfDay / 100, timeOfDay % 100}.toSeconds();
}

/// The first that ends after `from`.
EventRun runAfter(GreatEvent event, double from) {
    constexpr Int32 AN_HOUR = 100;  // for one that ends when it is decided
    const auto& plan = found(row<HuoDongShiJianCfg>(static_cast<Int64>(event)));
    const double end = timeOn(plan.kaifang, plan.hdjieshu != 0 ? plan.hdjieshu : plan.kaishi + AN_HOUR, from);
    const Date day = Date::at(end);
    return {timeAt(day, plan.baoming), timeAt(day, plan.bmjieshu), timeAt(day, plan.kaishi), end};
}

}  // namespace

bool EventRun::isOn() const {
    return begin <= now() && now() < end;
}

EventRun runOf(GreatEvent event) {
    return runAfter(event, now());
}

EventRun lastRunOf(GreatEvent event, double time) {
    constexpr double WEEK = 7 * DAY;
    EventRun last = runAfter(event, time - WEEK);
    for (EventRun next = last; next.begin <= time; next = runAfter(event, next.end)) last = next;
    return last;
}

double nextTimeOf(GreatEvent event, double EventRun::*time, double from) {
    const EventRun run = runAfter(event, from);
    return run.*time > from ? run.*time : runAfter(event, run.end).*time;
}

bool isToday(const std::vector<Int32>& weekdays) {
    return isAmong(Date::at(now()), weekdays);
}

double timeOn(const std::vector<Int32>& weekdays, Int32 timeOfDay, double from) {
    require(!weekdays.empty());
    Date day = Date::at(from);
    while (!isAmong(day, weekdays) || timeAt(day, timeOfDay) <= from)
        day = Date::at(Date{day.year, day.month, day.day + 1}.toSeconds());
    return timeAt(day, timeOfDay);
}

}  // namespace ovri
