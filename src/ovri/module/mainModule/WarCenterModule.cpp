/*
 * Fills one tab with a list of five wars, ordered by what is running, and refreshes it when
 * activity states arrive.
 */
#include "ovri/module/mainModule/WarCenterModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/view/WarCenterCell.h"
#include "ovri/net/Proto/Activity.h"

namespace ovri {

void WarCenterModule::initUI() {
    setTitle(getLang("warCenter_1001"));
    addTab(getLang("warCenter_1001"));
    const auto list = put<ListOf<WarCenterCell, War>>(body());
    list->source = [] {
        std::vector wars{War::Legion, War::City, War::Boss, War::Pirates, War::Arena};
        // The city war moves to the top only while it runs and the legion war does not; with both
        // or neither running, the legion war stays first.
        if (isRunning(War::City) && !isRunning(War::Legion)) std::swap(wars[0], wars[1]);
        return wars;
    };
    _list = list;
    _list->reload();
}

void WarCenterModule::registerAll() {
    addEvents<ActStateListRsp, ActStateNotify>(*this, [this] { _list->reload(Keep::Place); });
}

SCREEN(WarCenterModule)

}  // namespace ovri
