#pragma once

// Factors that the servers compute with. They ship with the content, but no rule of the client reads them.

#include "engine/table.h"

namespace ovri {

struct CsXiuZhengCfg {
    Int64 id = 0;
    Int32 xiuzheng = 0;  // in 1/10000
    TABLE("CsXiuZhengCfg", id, xiuzheng)
};

struct XiuZhengCfg {
    Int64 id = 0;
    Int32 xiuzheng = 0;  // in 1/10000
    TABLE("XiuZhengCfg", id, xiuzheng)
};

struct XiShuCfg {
    Int64 id = 0;
    Int32 xishu = 0;
    TABLE("XiShuCfg", id, xishu)
};

/// What a point of an attribute is worth in combat power.
struct ZhanDouLiCfg {
    Int64 id = 0;  // a row of ShuXingBiaoCfg
    Int32 xishu = 0;
    TABLE("ZhanDouLiCfg", id, xishu)
};

}  // namespace ovri
