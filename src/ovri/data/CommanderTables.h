#pragma once

#include "engine/tables.h"

namespace ovri {

/// A level of command, from 1.
struct TongShuaiCfg {
    static constexpr Int64 BOOK = 24000002;

    Int32 id = 0;
    Int32 daibing = 0;       // troops added to an army
    Int32 rate = 0;          // the chance that an attempt at it succeeds, in 1/10000
    Int32 xiaohaodaoju = 0;  // books for one attempt
    TABLE("TongShuaiCfg", id, daibing, rate, xiaohaodaoju)
};

/// The first, second ... purchase of energy in a day.
struct NengLiangCfg {
    static constexpr int REFILL_SECONDS = 1800;  // for each point that comes by itself

    Int32 id = 0;
    Int32 add_energy = 0;
    Int32 cost = 0;  // in gold
    TABLE("NengLiangCfg", id, add_energy, cost)
};

}  // namespace ovri
