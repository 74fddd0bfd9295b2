#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// A buff. The player has at most one of each group.
struct BuffCfg {
    Int32 id = 0;
    Int32 fugai_type = 0;  // its group
    Int32 show = 0;        // 1: its group stays listed after it has ended
    String dec;
    Int64 icon = 0;
    Int32 count = 0;   // 1: ends with the next march or battle
    Int32 time = 0;    // seconds; 0 for as long as the item tells that starts it
    Int32 type = 0;    // 1 ends by the clock, 2 by its use
    IdAmounts nature;  // the attributes that it raises, and by how much
    TABLE("BuffCfg", id, fugai_type, show, dec, icon, count, time, type, nature)
};

/// How a group of buffs is shown.
struct ZengYixianshiCfg {
    Int32 id = 0;
    String dec;
    String icon;
    Int32 show = 0;         // 1: listed also without a buff
    Int32 anniu = 0;        // 1: has a button that tells how to get one
    Int32 xiaozhushou = 0;  // the entry of the help window for that
    TABLE("ZengYixianshiCfg", id, dec, icon, show, anniu, xiaozhushou)
};

/// The groups of buffs that raise the output of a resource, by its item id.
struct CKbuffCfg {
    Int64 id = 0;
    std::vector<Int32> buff;
    TABLE("CKbuffCfg", id, buff)
};

}  // namespace ovri
