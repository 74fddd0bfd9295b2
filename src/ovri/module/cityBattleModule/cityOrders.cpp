#include "ovri/module/cityBattleModule/cityOrders.h"

#include "engine/format.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/Rate.h"
#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/screens.h"
#include "widgets/UIRichText.h"

namespace ovri {

String legionNameOf(const CityMapInfo& city) {
    return city.corpsName.empty() ? "无" : verbatim(city.corpsName);
}

String strongholdBonus(int strongholdType, std::string_view labelColour, std::string_view valueColour) {
    const ZhanLingShiJianCfg* type = the<CityWarManager>().getCityTypeCfg(strongholdType);
    if (!type) return "";
    String lines;
    for (const auto [id, rate] : type->jiacheng) {
        const auto* attribute = the<RoleManager>().getPropertyCfgById(id);
        lines += join(labelColour, "军团", attribute ? attribute->attrDes : "", ": ", valueColour, "+",
                      shortest(rateToPercent(static_cast<double>(rate))), "%\n");
    }
    return lines + join(labelColour, "政治区读条加速：", valueColour, "+", type->jiasu, "%");
}

void attackCity(const CityData& city) {
    open("ArmyMod", ArmyData{.enemyType = EnemyType::City,
                             .type = GameDef::TROOP_CITY,
                             .targetXY = city.pos,
                             .name = city.city()->name});
}

}  // namespace ovri
