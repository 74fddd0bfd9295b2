/*
 * Shows a given list of goods in a popup. One flag decides both title and unit, so they cannot
 * disagree: a city's goods count per hour, the legion's are a plain amount. The goods are shown as
 * passed in, and nothing is requested or refreshed here.
 */
#include "ovri/module/cityBattleModule/panel/FinancialDetailsAlert.h"

#include "ovri/module/cityBattleModule/view/BonusCell.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"

namespace ovri {

void showFinances(Finances of, const IdAmounts& goods) {
    const bool isCity = of == Finances::City;
    const auto box = showPopup("TeamCityMod",
                               {.title = getLang(isCity ? "cityBattle_1001" : "cityBattle_1048"),
                                .outside = Outside::AnyTouchCloses,
                                .dim = 150},
                               LAYER::ALERT_LAYER);
    const auto section = put<Section>(box->column(), {.width = box->column().width()});
    const auto per = isCity ? BonusTable::Per::Hour : BonusTable::Per::Once;
    put<BonusTable>(section, {.per = per, .width = section->innerWidth()})->show(goods);
}

}  // namespace ovri
