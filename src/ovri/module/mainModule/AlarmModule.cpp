#include "ovri/module/mainModule/AlarmModule.h"

#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/language.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/mainModule/view/AlarmCell.h"

namespace ovri {

void AlarmModule::registerAll() {
    addEvent<AtkAlarmNotify>([this] { _list->reload(Keep::Place); });
}

void AlarmModule::doLoad(const LoadData& /*data*/) {
    Popup& box = popup({.title = getLang("main_1011"), .width = 600, .height = 700});
    put<Picture>(box, {.file = "image/common/redTitleBg.png", .x = 375, .y = 530});
    put<Picture>(box, {.file = "image/common/girl.png", .x = 105, .y = 440, .anchor = BOTTOM_CENTER});
    put<UIRichText>(box, {.text = getLang("main_1007"),
                          .size = 20,
                          .align = Align::Centre,
                          .space = 8,
                          .x = 375,
                          .y = 538,
                          .width = 300,
                          .anchor = CENTER});
    put<Picture>(box, {.file = "#common/line3.png", .stretch = true, .x = 300, .y = 440, .width = AlarmCell::WIDTH});

    const auto list = put<ListOf<AlarmCell, Alarm>>(
        box, {.empty = getLang("main_noAlarms"), .x = 15, .y = 16, .width = AlarmCell::WIDTH, .height = 416});
    list->source = [] { return the<WorldManager>().getAlarmList(); };
    _list = list;
    _list->reload();
}

SCREEN(AlarmModule)

}  // namespace ovri
