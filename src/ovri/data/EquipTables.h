#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

inline constexpr int PART_CATEGORIES = 4, PART_SLOTS = 8;
/// What is not worn lies above this position of the equipment bag.
inline constexpr int PART_STORE_BEGINS = 1000;

constexpr UInt16 wornPosition(int category, int slot) {
    return static_cast<UInt16>(category * 100 + slot);
}

constexpr bool isStored(UInt16 position) {
    return position > PART_STORE_BEGINS;
}

/// The base values of a weapon part; its name and quality are those of the item of its id.
struct PeiJianCfg {
    Int64 id = 0;
    Int32 gongji = 0, hp = 0;       // in 1/10000
    Int32 fangYu = 0, ciChuan = 0;  // protection and pierce, in points
    Int32 postfix = 0;              // the category of units that wears it
    Int32 type_1 = 0;               // its slot
    Int32 xiuzheng = 0;             // factor on the price of strengthening, in 1/10000
    IdAmounts award;                // for decomposing it
    TABLE("PeiJianCfg", id, gongji, hp, fangYu, ciChuan, postfix, type_1, xiuzheng, award)
};

/// The share of its base values that a part has from a level, in 1/10000, for each quality.
struct PartRates {
    Int32 id = 0;
    Int32 value_2 = 0, value_3 = 0, value_4 = 0, value_5 = 0, value_6 = 0;

    double rate(int quality) const;
    /// What the step up from that level adds, as a fraction.
    double stepFrom(const PartRates& below, int quality) const;
};

/// By strengthening.
struct PJqianghuaCfg : PartRates {
    Int64 gem_2 = 0, gem_3 = 0, gem_4 = 0, gem_5 = 0, gem_6 = 0;
    Int32 probability_2 = 0, probability_3 = 0, probability_4 = 0, probability_5 = 0, probability_6 = 0;
    Int32 zhihui_lv = 0;
    TABLE("PJqianghuaCfg", id, value_2, value_3, value_4, value_5, value_6, gem_2, gem_3, gem_4, gem_5, gem_6,
          probability_2, probability_3, probability_4, probability_5, probability_6, zhihui_lv)

    // Of the step to this level.
    Int64 gems(int quality) const;
    Int64 price(const PeiJianCfg& part, int quality) const;
    /// In 1/10000.
    double chance(int quality) const;
};

/// By modification.
struct PJgaizaoCfg : PartRates {
    Int32 cost = 0;        // the papers that protect the strengthening
    Int32 jiangdi_lv = 0;  // the levels of it that are lost without them
    IdAmounts cost_item_2, cost_item_3, cost_item_4, cost_item_5, cost_item_6;
    TABLE("PJgaizaoCfg", id, value_2, value_3, value_4, value_5, value_6, cost, jiangdi_lv, cost_item_2, cost_item_3,
          cost_item_4, cost_item_5, cost_item_6)

    IdAmounts materials(int quality) const;
    int levelAfterLoss(int level) const { return std::max(level - jiangdi_lv, 1); }
};

/// What a part can be advanced to.
struct PJjinjieCfg {
    enum { NEVER, POSSIBLE };  // any other type is the top of its line

    Int64 id = 0;
    Int32 jinjie_type = NEVER;
    Int64 jinjiehou_id = 0;
    Int32 lv = 0;  // the modification that it takes
    IdAmounts item_cost;
    TABLE("PJjinjieCfg", id, jinjie_type, jinjiehou_id, lv, item_cost)
};

/// A fragment of a part.
struct PJsuipianCfg {
    Int64 id = 0;
    Int64 num = 0;  // so many make one part
    Int64 peijian_id = 0;
    IdAmounts award;  // for decomposing one
    TABLE("PJsuipianCfg", id, num, peijian_id, award)

    bool composes() const { return peijian_id != 0 && num > 0; }
};

/// The settings of all parts, in one row. Shares and chances are in 1/10000.
struct PJtongyongCfg {
    Int32 id = 0;
    Int64 item_1 = 0;                     // the memory item
    Int64 item_2 = 0;                     // the modification paper
    Int64 item_3 = 0;                     // the universal fragment
    Int32 jinjiefanhuan = 0;              // the share of the materials that comes back
    Int32 qianghuafanhuan = 0;            // and that of the gems
    Int32 probability = 0;                // what a memory item adds to the chance
    Int32 max = 0;                        // the largest store
    std::array<Int64, 2> addgezi_cost{};  // gold, and the places that it buys
    TABLE("PJtongyongCfg", id, item_1, item_2, item_3, jinjiefanhuan, qianghuafanhuan, probability, max, addgezi_cost)
};

/// The power that one percent or point is worth: of attack, hit points, protection and pierce.
struct PJpingfenCfg {
    Int32 id = 0;
    Int32 value = 0;
    TABLE("PJpingfenCfg", id, value)
};

const PJtongyongCfg& partSettings();
/// The plainest part that fits a slot.
const PeiJianCfg* firstPartOf(int category, int slot);
/// 0 for an item without a row.
int qualityOf(Int64 itemId);
/// What comes back of the work that went into a part: gems first, then materials.
IdAmounts partRefund(int quality, int diy, int level);
/// For decomposing `count` of a part or a fragment.
IdAmounts salvageOf(Int64 itemId, int diy, int level, Int64 count);

}  // namespace ovri
