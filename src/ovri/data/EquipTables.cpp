#include "ovri/data/EquipTables.h"

#include <map>

#include "ovri/data/GameDef.h"
#include "ovri/data/ItemTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/column.h"

namespace ovri {

Int64 PJqianghuaCfg::gems(int quality) const {
    return static_cast<Int64>(column(this, join("gem_", quality)));
}

Int64 PJqianghuaCfg::price(const PeiJianCfg& part, int quality) const {
    return gems(quality) * part.xiuzheng / FULL_RATE;
}

double PJqianghuaCfg::chance(int quality) const {
    return column(this, join("probability_", quality));
}

IdAmounts PJgaizaoCfg::materials(int quality) const {
    const IdAmounts* lists[] = {&cost_item_2, &cost_item_3, &cost_item_4, &cost_item_5, &cost_item_6};
    return quality >= 2 && quality <= 6 ? *lists[quality - 2] : IdAmounts{};
}

const PJtongyongCfg& partSettings() {
    static constexpr PJtongyongCfg NONE;
    const auto* settings = row<PJtongyongCfg>(1);
    return settings ? *settings : NONE;
}

int qualityOf(Int64 itemId) {
    const auto* item = row<DaoJbiaoCfg>(itemId);
    return item ? item->color : 0;
}

IdAmounts partRefund(int quality, int diy, int level) {
    Int64 gems = 0;
    for (const auto& step : rows<PJqianghuaCfg>()) gems += step.id <= level ? step.gems(quality) : 0;
    std::map<Int64, Int64> materials;
    for (const auto& step : rows<PJgaizaoCfg>()) {
        if (step.id > diy) continue;
        for (const auto [id, count] : step.materials(quality)) materials[id] += count;
    }

    IdAmounts refund;
    if (gems > 0) refund.push_back({GameDef::ITEM_GEM, gems * partSettings().qianghuafanhuan / FULL_RATE});
    for (const auto& [id, count] : materials) refund.push_back({id, count * partSettings().jinjiefanhuan / FULL_RATE});
    return refund;
}

IdAmounts salvageOf(Int64 itemId, int diy, int level, Int64 count) {
    const auto* part = row<PeiJianCfg>(itemId);
    const auto* fragment = row<PJsuipianCfg>(itemId);
    if (!part && !fragment) return {};
    IdAmounts salvage = partRefund(qualityOf(itemId), diy, level);
    for (const auto [id, each] : part ? part->award : fragment->award) salvage.push_back({id, each * count});
    return salvage;
}

}  // namespace ovri
