/*
 * Computes the attributes of a weapon part and its power. Each base value is multiplied by the sum
 * of two rates, one for the level and one for diy, both chosen by quality. The rounded result,
 * times a weight from a table, is the attribute's power, and partPower adds these up.
 */
#include "ovri/data/partValues.h"

#include "engine/format.h"
#include "ovri/data/Bonuses.h"
#include "ovri/data/EquipTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/column.h"

namespace ovri {
namespace {

struct PartAttribute {
    std::string_view key;
    Int32 PeiJianCfg::*base;
    // The row of PJpingfenCfg whose "value" turns the attribute into power.
    int weightRow;
};

constexpr PartAttribute ATTRIBUTES[] = {{"gongji", &PeiJianCfg::gongji, 1},
                                        {"hp", &PeiJianCfg::hp, 2},
                                        {"fanghu", &PeiJianCfg::fangYu, 3},
                                        {"chuanci", &PeiJianCfg::ciChuan, 4}};

template <class Levels>
double rateAt(int level, int quality) {
    const auto all = rows<Levels>();
    // Relies on the last row having the highest id. A level below the table or in a gap finds no
    // row and has a rate of 0.
    const Levels* reached = !all.empty() && level > all.back().id ? &all.back() : row<Levels>(level);
    return reached ? reached->rate(quality) : 0;
}

}  // namespace

double roundedPartValue(double value) {
    // Formatting and parsing back keeps the number equal to the text that the same format shows.
    return parseNumber(fixed(value, 2)).value_or(0);
}

double realPartValue(int level, int diy, double value, int quality, bool isPer) {
    // Rates of 1.2 and 0.3 times FULL_RATE together turn 200 points into 300.
    const double rate = (rateAt<PJqianghuaCfg>(level, quality) + rateAt<PJgaizaoCfg>(diy, quality)) / FULL_RATE;
    return roundedPartValue((isPer ? rateToPercent(value) : value) * rate);
}

std::vector<PartValue> partValues(Int64 itemId, int diy, int level) {
    std::vector<PartValue> values;
    const auto* part = row<PeiJianCfg>(itemId);
    for (const PartAttribute& attribute : ATTRIBUTES) {
        const double base = part ? part->*attribute.base : 0;
        // Leaves out attributes that the part lacks; for an unknown part that is all of them.
        if (base == 0) continue;
        const bool isPer = !countsInPoints(attribute.key);
        const double real = realPartValue(level, diy, base, qualityOf(itemId), isPer);
        values.push_back({attribute.key, isPer ? rateToPercent(base) : base, real,
                          real * column(row<PJpingfenCfg>(attribute.weightRow), "value")});
    }
    return values;
}

double partPower(Int64 itemId, int diy, int level) {
    double power = 0;
    for (const PartValue& value : partValues(itemId, diy, level)) power += value.power;
    return power;
}

}  // namespace ovri
