#pragma once

#include <deque>

#include "ovri/manager/BaseManager.h"
#include "ovri/world/manager/parade.h"

namespace ovri {

struct TrafficState {
    double lastVehicle = 0;
    double lastFlight = 0;

    std::deque<ParadeGroup> waiting;
    bool followNext = false;
    bool following = false;  // a group, with the tutorial waiting and touches blocked
};

/// The traffic of the home base: the more it prospers, the more drives along its roads and flies over it.
/// Finished units parade out of their factory, a group a second.
class MoveManager : public Manager<TrafficState> {
public:
    /// Changes the guard, and starts the wait for the next vehicle and the next flight anew.
    void setCurFanRongLv(int level);

private:
    void registerAll() override;
    void tearDown() override { endFollowing(); }
    void showRandomVehicle();
    void toShowWeapons(const ProduceUnit& batch);
    void showWeapon();
    void endFollowing();
};

}  // namespace ovri
