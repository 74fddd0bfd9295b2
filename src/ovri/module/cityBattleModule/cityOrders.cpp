/*
 * Gathers small helpers that need no state of their own: they draw a city on a chart, turn its
 * holder and bonuses into text, and open the army window against it. Configuration comes from the
 * managers at each call.
 */
#include "ovri/module/cityBattleModule/cityOrders.h"

#include "engine/format.h"
#include "engine/picture.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/Rate.h"
#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/screens.h"
#include "widgets/UIRichText.h"

namespace ovri {

Ref<Picture> putOnChart(Node& parent, std::string_view chart, const ChengShiCfg& city) {
    constexpr double MODEL_SCALE = 1.5, MARGIN = 8;
    const auto ground = put<Picture>(parent, {.file = join("image/cityBattle/", chart, ".jpg")});
    // The size is divided by the scale that setScale() applies afterwards. On a chart 300 high the
    // model gets (300 - 16) / 1.5 = 189.3, which scales back to 284 and leaves the margin of 8
    // above and below.
    const auto model = put<ModelView>(ground, {.model = city.waixing_id,
                                               .x = ground->width() / 2,
                                               .y = ground->height() / 2,
                                               .width = ground->width() / MODEL_SCALE,
                                               .height = (ground->height() - 2 * MARGIN) / MODEL_SCALE});
    model->setScale(MODEL_SCALE);
    return ground;
}

String legionNameOf(const CityMapInfo& city) {
    return city.corpsName.empty() ? "无" : verbatim(city.corpsName);
}

// An unknown type gives an empty text, while an unknown attribute keeps its line and lacks only
// the name. With colours, a rate of 5 percent reads "#ffffff军团", the name, then ": #75fb5e+5%".
// The last line has no line break, and jiasu is written as it stands, without rateToPercent.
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

// Needs a place whose city() is there, since its name goes into the order.
void attackCity(const CityData& city) {
    open("ArmyMod", ArmyData{.enemyType = EnemyType::City,
                             .type = GameDef::TROOP_CITY,
                             .targetXY = city.pos,
                             .name = city.city()->name});
}

}  // namespace ovri
