#pragma once

#include "engine/tables.h"

// What the information window tells about a type of building.

namespace ovri {

struct bz_jianjieCfg {
    Int32 id = 0;    // the type
    String jianjie;  // its introduction, in rich text
    TABLE("bz_jianjieCfg", id, jianjie)
};

/// A line of a type's table of levels.
struct bz_liebiaoCfg {
    Int32 id = 0;
    Int32 jianzhu = 0;                  // the type
    Int32 hangshu = 0;                  // the level; 0 is the header
    String lie_1, lie_2, lie_3, lie_4;  // a column without a header is not shown
    TABLE("bz_liebiaoCfg", id, jianzhu, hangshu, lie_1, lie_2, lie_3, lie_4)
};

}  // namespace ovri
