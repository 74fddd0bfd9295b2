/*
 * Works out what weapon parts cost and gain at each strengthening or modification step, and what
 * decomposing them returns. Values that differ by quality are picked from their columns through
 * one shared helper. The salvage of a part joins the refund for its past steps with the award of
 * its own row.
 */
#include "ovri/data/EquipTables.h"

#include <map>

#include "ovri/data/GameDef.h"
#include "ovri/data/ItemTables.h"
#include "ovri/data/Rate.h"

namespace ovri {

TABLE_KIND(PeiJianCfg)
TABLE_KIND(PJqianghuaCfg)
TABLE_KIND(PJgaizaoCfg)
TABLE_KIND(PJjinjieCfg)
TABLE_KIND(PJsuipianCfg)
TABLE_KIND(PJtongyongCfg)
TABLE_KIND(PJpingfenCfg)

namespace {

/// One of the columns for the qualities from green to red; nothing for any other quality.
template <class Value>
Value ofQuality(int quality, const std::array<Value, 5>& columns) {
    // The first column belongs to quality 2, so quality 4 reads columns[2], while 1 or 7 yields
    // zero or an empty list.
    constexpr int GREEN = 2;
    return quality >= GREEN && quality - GREEN < std::ssize(columns) ? columns[quality - GREEN] : Value{};
}

}  // namespace

double PartRates::rate(int quality) const {
    return ofQuality<Int32>(quality, {value_2, value_3, value_4, value_5, value_6});
}

double PartRates::stepFrom(const PartRates& below, int quality) const {
    return (rate(quality) - below.rate(quality)) / FULL_RATE;
}

Int64 PJqianghuaCfg::gems(int quality) const {
    return ofQuality<Int64>(quality, {gem_2, gem_3, gem_4, gem_5, gem_6});
}

Int64 PJqianghuaCfg::price(const PeiJianCfg& part, int quality) const {
    // With 300 gems and a xiuzheng of 15000 the price is 450.
    return gems(quality) * part.xiuzheng / FULL_RATE;
}

double PJqianghuaCfg::chance(int quality) const {
    return ofQuality<Int32>(quality, {probability_2, probability_3, probability_4, probability_5, probability_6});
}

IdAmounts PJgaizaoCfg::materials(int quality) const {
    return ofQuality<IdAmounts>(quality, {cost_item_2, cost_item_3, cost_item_4, cost_item_5, cost_item_6});
}

const PJtongyongCfg& partSettings() {
    static constexpr PJtongyongCfg NONE;
    const auto* settings = row<PJtongyongCfg>(1);
    // Without row 1 all settings are zero, so callers need no null check.
    return settings ? *settings : NONE;
}

const PeiJianCfg* firstPartOf(int category, int slot) {
    for (const auto& part : rows<PeiJianCfg>()) {
        // The first match in table order wins, so the order of the rows matters.
        if (part.postfix == category && part.type_1 == slot) return &part;
    }
    return nullptr;
}

int qualityOf(Int64 itemId) {
    const auto* item = row<DaoJbiaoCfg>(itemId);
    return item ? item->color : 0;
}

IdAmounts partRefund(int quality, int diy, int level) {
    Int64 gems = 0;
    for (const auto& step : rows<PJqianghuaCfg>()) gems += step.id <= level ? step.gems(quality) : 0;
    // Sums up the same material from several steps, so that each id is listed once.
    std::map<Int64, Int64> materials;
    for (const auto& step : rows<PJgaizaoCfg>()) {
        if (step.id > diy) continue;
        for (const auto [id, count] : step.materials(quality)) materials[id] += count;
    }

    IdAmounts refund;
    // The share applies to the total: 1000 gems at 8000 give back 800.
    if (gems > 0) refund.push_back({GameDef::ITEM_GEM, gems * partSettings().qianghuafanhuan / FULL_RATE});
    for (const auto& [id, count] : materials) refund.push_back({id, count * partSettings().jinjiefanhuan / FULL_RATE});
    return refund;
}

IdAmounts salvageOf(Int64 itemId, int diy, int level, Int64 count) {
    const auto* part = row<PeiJianCfg>(itemId);
    const auto* fragment = row<PJsuipianCfg>(itemId);
    if (!part && !fragment) return {};
    IdAmounts salvage = partRefund(qualityOf(itemId), diy, level);
    // Only the award grows with the count; the refund is added once.
    for (const auto [id, each] : part ? part->award : fragment->award) salvage.push_back({id, each * count});
    return salvage;
}

}  // namespace ovri
