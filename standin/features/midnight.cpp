#include "ovri/util/TimeFormat.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

/// At midnight a new day begins; at the other two hours the legions' stores are stocked up.
void awaitNextHour(World& world) {
    constexpr UInt16 DELIVERIES[] = {18, 12};
    const double sinceMidnight = now() - getZeroTime(now());
    UInt16 next = 0;
    double left = getZeroLeftTime(now());
    for (const UInt16 hour : DELIVERIES) {
        if (sinceMidnight < hour * HOUR) next = hour, left = hour * HOUR - sinceMidnight;
    }
    world.after("hour", left, [&world, next, today = getZeroTime(now())] {
        if (next != 0) world.push(TimeTriggerNotify{next});
        // Whoever sleeps past a delivery may wake on another day.
        if (next == 0 || getZeroTime(now()) != today) world.worlds.beginDay(world);
        awaitNextHour(world);
    });
}

}  // namespace

void serveMidnight(Worlds& worlds) {
    worlds.onLogin(awaitNextHour);
}

}  // namespace ovri
