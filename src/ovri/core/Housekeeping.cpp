/*
 * Measures the heap with mallinfo2() and, above 28 MB, lets malloc_trim() give free memory back to
 * the system. tick() adds up the frame times and chooses the moment.
 */
#include "ovri/core/Housekeeping.h"

#include <malloc.h>

#include "config.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr double GC_TIME = 30;
constexpr double GC_MAX_TIME = 60;
constexpr double GC_CONDITION_TIME = GAME_RENDER_INTERVAL + 0.005;
constexpr double THRESHOLD_MB = 28;
constexpr double DEBUG_MEM_INTERVAL = 10;

double logMemoryInUse() {
    const double megabytes = megabytesInUse();
    logLine(join("memory in use: ", fixed(megabytes, 2), " MB"));
    return megabytes;
}

}  // namespace

double megabytesInUse() {
    const auto heap = mallinfo2();
    // Large blocks that malloc maps on their own are counted in `hblkhd`, not in `uordblks`.
    return static_cast<double>(heap.uordblks + heap.hblkhd) / MEGABYTE;
}

void collectgarbage() {
    if (logMemoryInUse() <= THRESHOLD_MB) return;
    malloc_trim(0);
    logMemoryInUse();
}

void Housekeeping::setUp() {
    _sinceLast = 0;
    every("tick", 0, [this](const Tick& frame) { tick(frame.dt); });
    if (config().DEBUG_MEM) every("report", DEBUG_MEM_INTERVAL, logMemoryInUse);
}

void Housekeeping::tick(double dt) {
    _sinceLast += dt;
    const bool keptThePace = dt < GC_CONDITION_TIME;
    // After 31 seconds a frame that kept the pace does the work, while a slow one leaves it to a
    // later frame; after 61 seconds a slow one does it too.
    if (_sinceLast <= (keptThePace ? GC_TIME : GC_MAX_TIME)) return;
    collectgarbage();
    _sinceLast = 0;
}

MANAGER(Housekeeping)

}  // namespace ovri
