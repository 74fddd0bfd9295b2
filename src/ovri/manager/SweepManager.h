#pragma once

#include "ovri/manager/BaseManager.h"

namespace ovri {

struct SweepState {
    bool sweeping = false;
};

/// Knows whether a cleared stage is being fought again and again. Others then keep their windows and tips to
/// themselves.
class SweepManager : public Manager<SweepState> {
public:
    void beginSweep() { _state.sweeping = true; }
    void stopSweep() { _state.sweeping = false; }
    bool isSweeping() const { return _state.sweeping; }
};

}  // namespace ovri
