/*
 * Lists the results of a map search: loading the window and pressing its refresh button send the
 * same request, and each MapSearchRsp makes the list reload from the WorldManager.
 */
#include "ovri/module/worldModule/WildNearModule.h"

#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/module/worldModule/view/WildNearCell.h"

namespace ovri {

void WildNearModule::registerAll() {
    addEvent<MapSearchRsp>([this] { _list->reload(); });
}

void WildNearModule::initUI() {
    setTitle(getLang("world_near_title"));
    body().footer(
        {.buttons = {goldKey("refresh", getLang("world_near_refresh"), [] { the<WorldManager>().reqSearchMap(); })}});
    const auto list = put<ListOf<WildNearCell, FriendsInfo>>(body(), {.empty = getLang("world_near_none")});
    // A function and not a fixed list, so that a reload can fetch the latest result.
    list->source = [] { return the<WorldManager>().getNearList(); };
    _list = list;
}

void WildNearModule::doLoad(const LoadData& /*data*/) {
    the<WorldManager>().reqSearchMap();
}

SCREEN(WildNearModule)

}  // namespace ovri
