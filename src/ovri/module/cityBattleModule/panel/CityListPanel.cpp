/*
 * Lists the ids from getCenterCityIdList, with the holder of each city; head and cells are given
 * the same Shows value, so that their columns agree.
 */
#include "ovri/module/cityBattleModule/panel/CityListPanel.h"

#include "ovri/manager/CityWarManager.h"

namespace ovri {

CityListPanel::CityListPanel(Borrowed<Node> window) : TabPage(window) {
    putCityHead(*body().top(TableHead::HEIGHT + 6), CityListCell::Shows::Holder);
    _cities = put<ListOf<CityListCell, Int64>>(body(), {.name = "cities"});
    _cities->makeCell = [] { return make<CityListCell>(CityListCell::Shows::Holder); };
    _cities->source = [] { return the<CityWarManager>().getCenterCityIdList(); };
}

}  // namespace ovri
