/*
 * Shows the garrisons in a popup list, sorted anew each time the list asks its source for them.
 * GarrisonListRsp and GarrisonStateNotify both lead to showGarrisons, which takes only the number
 * of rows from WorldManager; the rows themselves come through sortedGarrisons.
 */
#include "ovri/module/mainModule/GarrisonModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/layout/reloadFitted.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/view/GarrisonCell.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

constexpr double PITCH = 120;
constexpr std::size_t MOST_ROWS = 4;

/// The defenders, then those that have arrived by falling level, then the others as they will arrive.
std::vector<FriendGarrison> sortedGarrisons() {
    // A copy, so that sorting leaves the manager's own order alone.
    auto garrisons = the<WorldManager>().getGarrisonList();
    // The time is read once, so that each garrison is measured against the same moment while
    // sorting.
    sortBy(garrisons, [present = serverTime()](const FriendGarrison& garrison) -> std::pair<int, Int64> {
        if (garrison.state == GARRISON_DEFENDING) return {0, 0};
        // The minus turns the rising sort round: levels 30 and 12 give {1, -30} and {1, -12}, so
        // 30 comes first. An arrival at exactly the present moment still counts as on its way.
        if (garrison.arrivalTime < present) return {1, -garrison.lv};
        return {2, garrison.arrivalTime};
    });
    return garrisons;
}

}  // namespace

void GarrisonModule::registerAll() {
    addEvents<GarrisonListRsp, GarrisonStateNotify>(*this, [this] { showGarrisons(); });
}

void GarrisonModule::doLoad(const LoadData& /*data*/) {
    constexpr double WIDTH = GarrisonCell::WIDTH;
    Column& column = popup({.title = getLang("main_1012"), .width = WIDTH + 2 * Popup::PADDING}).column();
    const auto list = put<ListOf<GarrisonCell, FriendGarrison>>(
        column, {.empty = getLang("main_noGarrisons"), .width = WIDTH, .height = PITCH});
    list->source = sortedGarrisons;
    _list = list;
    put<Picture>(column, {.file = "image/common/line4.png", .stretch = true, .width = WIDTH, .height = 8});
    showGarrisons();
}

void GarrisonModule::showGarrisons() {
    reloadFitted(*_list, the<WorldManager>().getGarrisonList().size(), PITCH, MOST_ROWS);
}

SCREEN(GarrisonModule)

}  // namespace ovri
