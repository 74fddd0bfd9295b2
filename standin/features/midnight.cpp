#include "ovri/util/TimeFormat.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

void awaitMidnight(World& world) {
    world.after("midnight", getZeroLeftTime(now()), [&world] {
        world.push(TimeTriggerNotify{0});
        awaitMidnight(world);
    });
}

}  // namespace

void serveMidnight(Worlds& worlds) {
    worlds.onLogin(awaitMidnight);
}

}  // namespace ovri
