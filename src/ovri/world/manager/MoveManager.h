#pragma once

#include "ovri/manager/BaseManager.h"

namespace ovri {

struct TrafficState {
    int level = 0;  // of prosperity
    double lastVehicle = 0;
    double lastFlight = 0;
};

/// The traffic of the home base: the more it prospers, the more drives along its roads and flies over it.
class MoveManager : public Manager<TrafficState> {
public:
    /// Changes the guard, and starts the wait for the next vehicle and the next flight anew.
    void setCurFanRongLv(int level);

private:
    void registerAll() override;
    void showRandomVehicle();
};

}  // namespace ovri
