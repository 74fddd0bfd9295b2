/*
 * Answers whether a war is on and when today's next one starts. Weekly wars come from one table
 * and pirates from a list of hours, which startsToday() brings to the same form. Whether a weekly
 * war is running is read from its activity, not from the clock.
 */
#include "ovri/manager/warSchedule.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

constexpr double NOTICE = 3 * HOUR;
// In ascending order, so that nearStart() meets the earliest start first.
constexpr int PIRATE_HOURS[] = {10, 12, 15, 19};

struct WeeklyWar {
    War war;
    Int64 activity;
    std::string_view weekdays;  // 0 is Sunday
    double start;               // after midnight
};

constexpr WeeklyWar WEEKLY_WARS[] = {
    {War::Legion, GameDef::ACTIVITY_TEAMWAR_ID, "135", 19.5 * HOUR},
    {War::City, GameDef::ACTIVITY_CITYWAR_ID, "246", 20 * HOUR},
    {War::Boss, GameDef::ACTIVITY_WORLDBOSS_ID, "135", 21 * HOUR},
};

const WeeklyWar* weekly(War war) {
    return findBy(WEEKLY_WARS, &WeeklyWar::war, war);
}

/// In seconds after midnight.
std::vector<double> startsToday(War war) {
    // Stays empty for a weekly war on its off days and for the arena, which has no plan.
    std::vector<double> starts;
    if (war == War::Pirates) {
        for (const int hour : PIRATE_HOURS) starts.push_back(hour * HOUR);
    } else if (const WeeklyWar* plan = weekly(war)) {
        // "%w" gives one digit, so "135" matches on Monday, Wednesday and Friday.
        if (plan->weekdays.find(localTime("%w", serverTime())) != String::npos) starts.push_back(plan->start);
    }
    return starts;
}

}  // namespace

bool isRunning(War war) {
    if (const WeeklyWar* plan = weekly(war)) return the<ActivityManager>().getActIconInfo(plan->activity) != nullptr;
    // The hour is cut to a whole number: 12:59 counts as 12, so pirates run for the full hour
    // after each start.
    const auto hour = static_cast<int>((serverTime() - getZeroTime(serverTime())) / HOUR);
    return war == War::Pirates && std::ranges::count(PIRATE_HOURS, hour) > 0;
}

std::optional<double> nearStart(War war) {
    const double present = serverTime(), midnight = getZeroTime(present);
    for (const double start : startsToday(war)) {
        const double wait = midnight + start - present;
        // At 9:30 both 10:00 and 12:00 are within the notice, and 10:00 is returned. A start
        // exactly three hours off, or right now, does not count.
        if (wait > 0 && wait < NOTICE) return midnight + start;
    }
    return std::nullopt;
}

}  // namespace ovri
