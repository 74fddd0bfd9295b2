#include "ovri/module/mainModule/WarCenterModule.h"

#include "ovri/module/common/language.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/mainModule/view/WarCenterCell.h"

namespace ovri {

void WarCenterModule::initUI() {
    setTitle(getLang("warCenter_1001"));
    addTab(getLang("warCenter_1001"));
    const auto list = put<ListOf<WarCenterCell, War>>(body());
    list->source = [] {
        std::vector wars{War::Legion, War::City, War::Boss, War::Pirates, War::Arena};
        if (isRunning(War::City) && !isRunning(War::Legion)) std::swap(wars[0], wars[1]);
        return wars;
    };
    list->reload();
}

SCREEN(WarCenterModule)

}  // namespace ovri
