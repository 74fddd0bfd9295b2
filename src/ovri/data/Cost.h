#pragma once

#include "engine/fields.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// What an upgrade or an order asks of the player. The rows of many tables are one.
struct Cost {
    Int64 lv_zhihuiguan = 0;  // role level
    Int64 lv_shiyanshi = 0;   // prestige level
    Int64 lv_zhihui = 0;      // level of the control centre
    Int64 lv_yjs = 0;         // level of the research institute
    IdAmounts weapon_cost;
    IdAmounts skill_cost;  // levels, not amounts
    IdAmounts item_cost;
    Int64 gem = 0, iron = 0, petroleum = 0, copper = 0, silicon = 0, gold = 0;
    FIELDS(lv_zhihuiguan, lv_shiyanshi, lv_zhihui, lv_yjs, weapon_cost, skill_cost, item_cost, gem, iron, petroleum,
           copper, silicon, gold)
};

}  // namespace ovri
