#pragma once

#include "engine/tables.h"

namespace ovri {

/// The base values of a weapon part; its name and quality are those of the item of its id.
struct PeiJianCfg {
    Int64 id = 0;
    Int32 gongji = 0, hp = 0;       // in 1/10000
    Int32 fangYu = 0, ciChuan = 0;  // protection and pierce, in points
    Int32 postfix = 0;              // the category of units that wears it
    Int32 type_1 = 0;               // its slot
    TABLE("PeiJianCfg", id, gongji, hp, fangYu, ciChuan, postfix, type_1)
};

/// The share of its base values that a part has from a level, in 1/10000, for each quality.
struct PartRates {
    Int32 id = 0;
    Int32 value_2 = 0, value_3 = 0, value_4 = 0, value_5 = 0, value_6 = 0;
};

/// By strengthening.
struct PJqianghuaCfg : PartRates {
    TABLE("PJqianghuaCfg", id, value_2, value_3, value_4, value_5, value_6)
};

/// By modification.
struct PJgaizaoCfg : PartRates {
    TABLE("PJgaizaoCfg", id, value_2, value_3, value_4, value_5, value_6)
};

/// The power that one percent or point is worth: of attack, hit points, protection and pierce.
struct PJpingfenCfg {
    Int32 id = 0;
    Int32 value = 0;
    TABLE("PJpingfenCfg", id, value)
};

}  // namespace ovri
