#include "ovri/module/cityBattleModule/CityDefendModule.h"

#include "ovri/manager/CityWarManager.h"
#include "ovri/module/cityBattleModule/cityOrders.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/layout/reloadFitted.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {
namespace {

constexpr double EFFECT_HEIGHT = 50, PITCH = ListRow::HEIGHT + ListRow::GAP;

/// How many troops the list shows at once: as many as the screen has room for beside the rest.
std::size_t mostTroops() {
    constexpr double REST = 680;
    return static_cast<std::size_t>(std::max(1.0, (screenSize().height - REST) / PITCH));
}

/// The place loses its strength, or a new holder gains it, until the time is up.
double strengthAfter(const CityScoutRsp& found, double secondsLeft) {
    if (found.remainTime == 0) return found.hpCur;
    const double end = found.status == CityWarManager::RECOVERING ? found.hpMax : 0;
    return end + (found.hpCur - end) * secondsLeft / found.remainTime;
}

}  // namespace

void CityDefendModule::registerAll() {
    addEvent<CityScoutRsp>([this](CityScoutRsp& reply) {
        if (std::cmp_equal(reply.pos, _place.pos)) showFindings(reply);
    });
}

void CityDefendModule::doLoad(const LoadData& data) {
    const auto* place = data.as<CityData>();
    const ChengShiCfg* city = place ? place->city() : nullptr;
    if (!city) return close();
    _place = *place;

    Column& column = popup({.title = getLang("cityBattle_1002", city->name)}).column();
    const double width = column.width();
    putOnChart(column, "scoutBg", *city);
    _time = put<Text>(column, {.size = 20, .align = Align::Centre, .width = width});
    _occupation = put<Bar>(column, {.name = "occupation", .percent = 0, .width = width, .height = 25});
    const auto effect = put<Section>(column, {.title = "占领效果", .width = width});
    _effect = put<Text>(effect, {.wrap = true, .width = effect->innerWidth(), .height = EFFECT_HEIGHT});
    put<Text>(column, {.text = "防守部队", .style = Text::NAME, .align = Align::Centre, .width = width});
    _troops = put<ListOf<DefendCell, CityScoutTroop>>(
        column, {.name = "troops", .empty = "当前无部队驻守", .width = width, .height = PITCH});
    put<UIPushButton>(column, redKey("attack", getLang("world_attack"), [this] {
                          attackCity(_place);
                          close();
                          ovri::close("CityOperationMod");
                      }));
    the<CityWarManager>().reqCityScoutReq(_place.pos);
}

void CityDefendModule::showFindings(const CityScoutRsp& found) {
    const auto showTime = [this, found, left = TimeLeft::fromNow(found.remainTime)] {
        _time->setText(left.over() ? getLang("cityBattle_1062")
                                   : getLang("cityBattle_1003", formatColonTime(left.wholeSeconds())));
        _occupation->setPercent(std::floor(percent(strengthAfter(found, left.seconds()), found.hpMax)));
    };
    _occupation->setBarImage(found.status == 0 ? "#common/progress1.png" : "#common/progress3.png");
    showTime();
    _time->cancel("clock");
    _time->every("clock", 1, showTime);
    const ChengShiCfg& city = *_place.city();
    _effect->setText(city.leix == ChengShiCfg::CENTRE ? "成功占领城市" : strongholdBonus(city.leix));
    _troops->source = [troops = found.troopList] { return troops; };
    reloadFitted(*_troops, found.troopList.size(), PITCH, mostTroops());
}

SCREEN(CityDefendModule)

}  // namespace ovri
