#pragma once

#include "ovri/module/buildModule/BuildCircleData.h"

// The rules of the ring menu: which buttons a building or a map object has, and what each of them does.

namespace ovri {

struct RingButton {
    Int32 operation = 0;  // a row of JianZhuOperateCfg
    double angle = 0;     // degrees against the clock, from the right
};

std::vector<RingButton> ringButtonsOf(const BuildCircleData& subject);

/// Questions that it asks keep their own copy of the subject: they outlive the ring.
void runRingOperation(Int32 operation, const BuildCircleData& subject);

}  // namespace ovri
