#include "ovri/module/cityBattleModule/CityWarGarrisonModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/layout/reloadFitted.h"
#include "ovri/module/language.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

constexpr double PITCH = 120;
constexpr std::size_t MOST_ROWS = 4;

/// Those that have arrived, then the others as they will.
std::vector<FriendGarrison> sortedGarrisons(int cityPos) {
    auto garrisons = the<WorldManager>().getCityWarGarList(cityPos);
    sortBy(garrisons, [present = serverTime()](const FriendGarrison& each) -> Int64 {
        return each.arrivalTime < present ? 0 : each.arrivalTime;
    });
    return garrisons;
}

}  // namespace

void CityWarGarrisonModule::registerAll() {
    addEvents<GarrisonListRsp, GarrisonStateNotify>(*this, [this] { showGarrisons(); });
}

void CityWarGarrisonModule::doLoad(const LoadData& data) {
    const auto* place = data.as<CityData>();
    if (!place || !place->city()) return close();
    _place = *place;

    Column& column = popup({.title = getLang("main_1012")}).column();
    _list = put<ListOf<CityWarGarrisonCell, FriendGarrison>>(
        column, {.name = "garrisons", .empty = getLang("cityBattle_1074"), .width = column.width(), .height = PITCH});
    _list->makeCell = [this] { return make<CityWarGarrisonCell>(_place.pos); };
    _list->source = [pos = _place.pos] { return sortedGarrisons(pos); };
    _list->fill = [this](CityWarGarrisonCell& cell, const FriendGarrison& garrison) {
        cell.show(garrison, _list->indexOf(cell) == 1);
    };
    if (!_list->source().empty()) showGarrisons();  // the server may not have told yet
    put<Text>(column, {.text = getLang("cityBattle_1073"),
                       .style = Text::MUTED,
                       .align = Align::Centre,
                       .wrap = true,
                       .width = column.width()});
    the<WorldManager>().reqGarrisonInfo(GARRISON_IN_CITY, _place.pos);
}

void CityWarGarrisonModule::showGarrisons() {
    reloadFitted(*_list, the<WorldManager>().getCityWarGarList(_place.pos).size(), PITCH, MOST_ROWS);
}

SCREEN(CityWarGarrisonModule)

}  // namespace ovri
