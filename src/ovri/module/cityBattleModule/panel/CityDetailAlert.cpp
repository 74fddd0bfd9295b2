/*
 * Opens a popup about one place on the map and chooses its content by what is known of it. Without
 * a state from WorldManager only the model is shown. With one, an entry from getCityShuXingCfg
 * marks a city, which gets its rich resources and a table of hourly yields; a place without such
 * an entry is treated as a stronghold and gets the text of strongholdBonus instead.
 */
#include "ovri/module/cityBattleModule/panel/CityDetailAlert.h"

#include "ovri/manager/BagManager.h"
#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/cityBattleModule/cityOrders.h"
#include "ovri/module/cityBattleModule/view/BonusCell.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

constexpr double HEAD_HEIGHT = 130, MODEL_WIDTH = 170, TEXT_X = MODEL_WIDTH + 14;
constexpr double RICH_WIDTH = 110;

/// The model, what it is, and the resources of which a city has plenty.
void putHead(Column& column, const ChengShiCfg& city, const String& description, std::span<const Int64> riches) {
    const auto head = put<Node>(column, {.width = column.width(), .height = HEAD_HEIGHT});
    put<ModelView>(head, {.model = city.waixing_id,
                          .x = MODEL_WIDTH / 2,
                          .y = HEAD_HEIGHT / 2,
                          .width = MODEL_WIDTH,
                          .height = HEAD_HEIGHT});
    // The text box starts 6 below the top and ends BonusCell::HEIGHT + 4 above the bottom, which
    // leaves room for the row of resources beneath it.
    put<Text>(head, {.text = description,
                     .size = 20,
                     .wrap = true,
                     .x = TEXT_X,
                     .fromTop = 6,
                     .width = head->width() - TEXT_X,
                     .height = HEAD_HEIGHT - BonusCell::HEIGHT - 10});
    // The cells run from left to right beside the model: with TEXT_X = 170 + 14 they stand at x =
    // 184, 294, 404 and so on. An empty span puts none.
    for (double x = TEXT_X; const Int64 id : riches) {
        put<BonusCell>(head, {.x = x, .y = BonusCell::HEIGHT / 2, .width = RICH_WIDTH})
            ->setLabel(the<BagManager>().getItemName(id, BagManager::Name::Plain), id);
        x += RICH_WIDTH;
    }
}

}  // namespace

// Needs a place whose city() is there, as it is used without a check.
void showCityDetail(const CityData& place) {
    const ChengShiCfg& city = *place.city();
    const auto box =
        showPopup("CityOperationMod", {.title = getLang("cityBattle_1066"), .outside = Outside::Closes, .dim = 150},
                  LAYER::ALERT_LAYER);
    Column& column = box->column();
    const CityMapInfo* state = the<WorldManager>().getCityInfoByPos(place.pos);
    // The holder's name is read from the state, so without it there is no description; the popup
    // still opens with the model.
    if (!state) return putHead(column, city, "", {});

    // Both texts take the same three values in the same order: name, level and holder. The lambda
    // holds references to locals, so it must not outlive this call.
    const auto describe = [&](const char* key) { return getLang(key, city.name, city.lvl, legionNameOf(*state)); };
    if (const auto* yields = the<CityWarManager>().getCityShuXingCfg(city.id)) {
        putHead(column, city, describe("cityBattle_1038"), yields->fuzu);
        const auto section = put<Section>(column, {.title = getLang("cityBattle_1039"), .width = column.width()});
        put<BonusTable>(section, {.per = BonusTable::Per::Hour, .width = section->innerWidth()})->show(yields->goods());
    } else {
        putHead(column, city, describe("cityBattle_1077"), {});
        const auto section = put<Section>(column, {.title = getLang("cityBattle_1067"), .width = column.width()});
        put<Text>(section, {.text = strongholdBonus(city.leix, "#ffffff", "#75fb5e"),
                            .size = 20,
                            .wrap = true,
                            .width = section->innerWidth()});
    }
}

}  // namespace ovri
