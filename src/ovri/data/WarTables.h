#pragma once

#include "engine/tables.h"

namespace ovri {

/// What the war centre shows as the rewards of a war.
struct ZhanZhengCfg {
    Int32 id = 0;                            // 1 legion war, 2 city war, 3 pirates, 4 arena, 5 world boss
    std::vector<std::vector<Int64>> reward;  // one or two groups of item ids
    TABLE("ZhanZhengCfg", id, reward)
};

}  // namespace ovri
