#pragma once

#include "engine/tables.h"

namespace ovri {

/// What it costs to scout a base, city or mine, by its level from 1.
struct ZhenchaXiaohaoCfg {
    Int32 id = 0;
    Int64 baoshi = 0;  // gems
    TABLE("ZhenchaXiaohaoCfg", id, baoshi)
};

}  // namespace ovri
