#pragma once

#include "engine/tables.h"

namespace ovri {

/// What blessings bring. Only the server goes by it.
struct ZhuFuJiangLiCfg {
    Int32 id = 0;
    Int32 cishu = 0;      // how many count in a day
    Int32 exp = 0;        // for each that is sent
    Int32 nengliang = 0;  // the most energy that they give in a day
    TABLE("ZhuFuJiangLiCfg", id, cishu, exp, nengliang)
};

}  // namespace ovri
