#pragma once

#include "engine/tables.h"

namespace ovri {

/// An icon or a frame of a legion's emblem.
struct TeamLogoCfg {
    enum class Kind : UInt8 { Icon = 1, Frame };

    Int32 id = 0;
    Kind leixing = Kind::Icon;
    String lujin;         // its picture
    String ditu;          // the backing under an icon
    Int32 juntuan = 0;    // legion level needed
    Int32 youxiaoqi = 0;  // seconds for which it is held; 0 for ever
    Int32 price = 0;      // in gold
    String miaosu;        // its description
    TABLE("TeamLogoCfg", id, leixing, lujin, ditu, juntuan, youxiaoqi, price, miaosu)
};

/// A level of a legion's technology.
struct KeJiCfg {
    static constexpr Int64 keyOf(Int64 technology, int level) { return technology * 1000 + level; }

    Int64 key = 0;
    Int32 id = 0;
    Int32 lvl = 0;
    String name;
    Int32 shuxing_id = 0;  // the attribute that it raises
    Int32 shuzhi = 0;      // by how much at this level, in 1/10000
    TABLE("KeJiCfg", key, id, lvl, name, shuxing_id, shuzhi)
};

}  // namespace ovri
