/*
 * Builds a popup whose head, a girl, a red strip and a line of words, stands above a list of
 * alarms. doLoad makes the nodes and keeps the ones that change. After that an AtkAlarmNotify only
 * runs showAlarms, which reads the alarm list again from WorldManager and sets strip, words and
 * rows to match.
 */
#include "ovri/module/mainModule/AlarmModule.h"

#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/layout/reloadFitted.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/view/AlarmCell.h"

namespace ovri {

void AlarmModule::registerAll() {
    addEvent<AtkAlarmNotify>([this] { showAlarms(); });
}

void AlarmModule::doLoad(const LoadData& /*data*/) {
    constexpr double WIDTH = AlarmCell::WIDTH, HEAD_HEIGHT = 186, TEXT_X = 360, TEXT_Y = 98;
    Column& column = popup({.title = getLang("main_1011"), .width = WIDTH + 2 * Popup::PADDING}).column();
    const auto head = put<Node>(column, {.width = WIDTH, .height = HEAD_HEIGHT});
    _warning = put<Picture>(head, {.file = "image/common/redTitleBg.png", .x = TEXT_X, .y = TEXT_Y - 8});
    put<Picture>(head, {.file = "image/common/girl.png", .x = 90, .anchor = BOTTOM_CENTER});
    _words = put<UIRichText>(
        head,
        {.size = 20, .align = Align::Centre, .space = 8, .x = TEXT_X, .y = TEXT_Y, .width = 300, .anchor = CENTER});
    put<Picture>(head, {.file = "#common/line3.png", .stretch = true, .x = WIDTH / 2, .width = WIDTH});

    const auto list = put<ListOf<AlarmCell, Alarm>>(
        column, {.empty = getLang("main_noAlarms"), .width = WIDTH, .height = AlarmCell::PITCH});
    // A function rather than a stored list, so that a reload can fetch what the manager holds at
    // that moment.
    list->source = [] { return the<WorldManager>().getAlarmList(); };
    _list = list;
    // Must come last, as it uses _warning, _words and _list, which are set above.
    showAlarms();
}

/// Whoever still looks when the last enemy has come or turned back is told that it is over.
void AlarmModule::showAlarms() {
    constexpr std::size_t MOST_ROWS = 4;
    const std::size_t alarms = the<WorldManager>().getAlarmList().size();
    // With no alarms the strip goes, but the popup stays open.
    _warning->setVisible(alarms > 0);
    _words->setString(getLang(alarms > 0 ? "main_1007" : "main_allClear"));
    reloadFitted(*_list, alarms, AlarmCell::PITCH, MOST_ROWS);
}

SCREEN(AlarmModule)

}  // namespace ovri
