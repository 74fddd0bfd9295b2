#include "ovri/manager/EquipManager.h"

#include "ovri/data/EquipTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/column.h"
#include "ovri/manager/BagManager.h"
#include "ovri/module/common/language.h"

namespace ovri {
namespace {

struct PartAttribute {
    std::string_view key;
    Int32 PeiJianCfg::*base;
    int weightRow;
};

constexpr PartAttribute ATTRIBUTES[] = {{"gongji", &PeiJianCfg::gongji, 1},
                                        {"hp", &PeiJianCfg::hp, 2},
                                        {"fanghu", &PeiJianCfg::fangYu, 3},
                                        {"chuanci", &PeiJianCfg::ciChuan, 4}};

/// A worn part lies in the bag at its category times 100, plus its slot.
constexpr int SLOTS = 8, PLACES_OF_A_CATEGORY = 100;

/// Nothing for an attribute that the part does not have.
std::optional<double> realValue(Int64 itemId, const PartAttribute& attribute, int level, int diy) {
    auto* part = row<PeiJianCfg>(itemId);
    auto* item = row<DaoJbiaoCfg>(itemId);
    if (!part || !item || part->*attribute.base == 0) return std::nullopt;
    const String ofQuality = join("value_", item->color);
    const double rate =
        (column(row<PJqianghuaCfg>(level), ofQuality) + column(row<PJgaizaoCfg>(diy), ofQuality)) / FULL_RATE;
    const double base = part->*attribute.base / (countsInPoints(attribute.key) ? 1.0 : 100.0);
    return parseNumber(fixed(base * rate, 2));
}

}  // namespace

double EquipManager::getPower(Int64 itemId, int level, int diy) const {
    double power = 0;
    for (const auto& attribute : ATTRIBUTES) {
        power += realValue(itemId, attribute, level, diy).value_or(0) *
                 column(row<PJpingfenCfg>(attribute.weightRow), "value");
    }
    return power;
}

String EquipManager::getEquipPropertyStr(Int64 itemId, int diy, int level) const {
    String text;
    for (const auto& attribute : ATTRIBUTES) {
        if (const auto value = realValue(itemId, attribute, level, diy)) {
            text += join(getLang(join("property_", attribute.key)), " +", shortest(*value),
                         countsInPoints(attribute.key) ? "  " : "%  ");
        }
    }
    return text;
}

Bonuses EquipManager::getAddProperty(int category) const {
    Bonuses sums;
    for (const auto& [place, part] : the<BagManager>().getEquipBagData()) {
        const int slot = place - category * PLACES_OF_A_CATEGORY;
        if (slot < 1 || slot > SLOTS) continue;
        for (const auto& attribute : ATTRIBUTES) {
            sums[String(attribute.key)] += realValue(part.itemId, attribute, part.level, part.diy).value_or(0);
        }
    }
    return sums;
}

MANAGER(EquipManager)

}  // namespace ovri
