#pragma once

#include "engine/tables.h"

namespace ovri {

/// A buff. The player has at most one of each group.
struct BuffCfg {
    Int32 id = 0;
    Int32 fugai_type = 0;  // its group
    TABLE("BuffCfg", id, fugai_type)
};

/// How a group of buffs is shown.
struct ZengYixianshiCfg {
    Int32 id = 0;
    String dec;
    TABLE("ZengYixianshiCfg", id, dec)
};

/// The groups of buffs that raise the output of a resource, by its item id.
struct CKbuffCfg {
    Int64 id = 0;
    std::vector<Int32> buff;
    TABLE("CKbuffCfg", id, buff)
};

}  // namespace ovri
