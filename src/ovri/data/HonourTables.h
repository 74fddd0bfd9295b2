#pragma once

#include "engine/tables.h"
#include "ovri/data/GameDef.h"

namespace ovri {

/// An honour, of which the player may buy one a day.
struct ShouXunCfg {
    enum Payment { GEMS = 1, GOLD };

    Int32 id = 0;
    String name;
    Int32 xiaohaoleixing = 0;  // its Payment
    Int32 num = 0;             // its price
    Int32 shengwang = 0;       // the prestige that it brings
    TABLE("ShouXunCfg", id, name, xiaohaoleixing, num, shengwang)

    Int64 currency() const { return xiaohaoleixing == GEMS ? GameDef::ITEM_GEM : GameDef::ITEM_GOLD; }
};

/// A level of prestige, from 1.
struct ShengWangLvLCfg {
    Int32 id = 0;
    Int32 shengwang = 0;  // to be gathered for the next level
    TABLE("ShengWangLvLCfg", id, shengwang)
};

}  // namespace ovri
