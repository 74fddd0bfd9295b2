#include "ovri/module/mainModule/GarrisonModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/language.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/mainModule/view/GarrisonCell.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

/// The defenders, then those that have arrived by falling level, then the others as they will arrive.
std::vector<FriendGarrison> sortedGarrisons() {
    auto garrisons = the<WorldManager>().getGarrisonList();
    sortBy(garrisons, [present = serverTime()](const FriendGarrison& garrison) -> std::pair<int, Int64> {
        if (garrison.state == GARRISON_DEFENDING) return {0, 0};
        if (garrison.arrivalTime < present) return {1, -garrison.lv};
        return {2, garrison.arrivalTime};
    });
    return garrisons;
}

}  // namespace

void GarrisonModule::registerAll() {
    addEvents<GarrisonListRsp, GarrisonStateNotify>(*this, [this] { _list->reload(Keep::Place); });
}

void GarrisonModule::doLoad(const LoadData& /*data*/) {
    Popup& box = popup({.title = getLang("main_1012"), .width = 600, .height = 600});
    put<Picture>(
        box,
        {.file = "image/common/scroll_bottom.png", .stretch = true, .x = 300, .y = 28, .width = GarrisonCell::WIDTH});
    const auto list = put<ListOf<GarrisonCell, FriendGarrison>>(
        box, {.empty = getLang("main_noGarrisons"), .x = 15, .y = 42, .width = GarrisonCell::WIDTH, .height = 490});
    list->source = sortedGarrisons;
    _list = list;
    _list->reload();
}

SCREEN(GarrisonModule)

}  // namespace ovri
