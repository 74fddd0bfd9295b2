#pragma once

#include "ovri/core/Service.h"

namespace ovri {

/// Hands freed memory back to the system about twice a minute, in a frame that has time for it.
class Housekeeping : public Service {
private:
    void setUp() override;
    void tick(double dt);

    double _sinceLast = 0;
};

/// Of the heap.
double megabytesInUse();

/// Logs the memory in use and, where that is much, returns what has been freed to the system.
void collectgarbage();

}  // namespace ovri
