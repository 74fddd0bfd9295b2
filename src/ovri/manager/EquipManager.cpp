#include "ovri/manager/EquipManager.h"

#include "ovri/data/EquipTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/column.h"
#include "ovri/event/EventName.h"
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
constexpr int STORE_BEGINS = 1000;

/// Quality first, then the work put into it. Of two equal parts the worn one wins.
std::tuple<int, int, int> worthOf(const ItemData& part) {
    constexpr int LEVELS_IN_A_MODIFICATION = 20;
    auto* item = row<DaoJbiaoCfg>(part.itemId);
    return {item ? item->color : 0, part.diy * LEVELS_IN_A_MODIFICATION + part.level, -part.pos};
}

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

void EquipManager::checkBetterEquip() {
    std::map<std::pair<Int32, Int32>, const ItemData*> best;  // by category and slot
    for (const auto& [place, part] : the<BagManager>().getEquipBagData()) {
        auto* cfg = row<PeiJianCfg>(part.itemId);
        if (!cfg) continue;
        const ItemData*& held = best[{cfg->postfix, cfg->type_1}];
        if (!held || worthOf(part) > worthOf(*held)) held = &part;
    }
    _state.betterNum = std::ranges::count_if(best, [](const auto& slot) { return slot.second->pos > STORE_BEGINS; });
    dispatchEvent(EventName::EQUIP_MAIN_ICON_NUM_CHANGE);
}

MANAGER(EquipManager)

}  // namespace ovri
