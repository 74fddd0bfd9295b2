#pragma once

#include "ovri/manager/BaseManager.h"

namespace ovri {

struct FightState {
    bool fighting = false;
    int holds = 0;
};

/// Knows whether a fight is under way. Until it is over, nothing may give its outcome away.
class FightManager : public Manager<FightState> {
public:
    /// From a fight request until the fight screen has closed, and while a GainHold lives.
    bool isFighting() const { return _state.fighting || _state.holds > 0; }
    void setFighting(bool fighting) { _state.fighting = fighting; }

private:
    friend class GainHold;

    /// Returns what ends the hold.
    Callback beginHold();
};

}  // namespace ovri
