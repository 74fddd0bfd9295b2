#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// An office that comes with a city.
struct ChengShiGuanZhiCfg {
    Int64 id = 0;
    String name;
    Int32 level = 0;     // from 1, the president, to 5; 0 a secretary
    Int32 jiacheng = 0;  // added to the holder's dividend, in 1/10000
    IdAmounts gongji;    // the attributes that it raises, and by how much
    TABLE("ChengShiGuanZhiCfg", id, name, level, jiacheng, gongji)
};

}  // namespace ovri
