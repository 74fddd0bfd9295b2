#pragma once

#include <malloc.h>

#include <ctime>

namespace ovri {

/// Of this thread's own work, so that a busy machine does not count.
inline double milliseconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
}

inline double heapMegabytes() {
    return (mallinfo2().uordblks + mallinfo2().hblkhd) / 1e6;
}

}  // namespace ovri
