/*
 * Shows one group of buffs, with the player's active buff as either a count of uses or a bar that
 * runs down. show() resets the cell, fills in the configured look and then, for a timed buff,
 * starts a countdown that showTime() ends.
 */
#include "ovri/module/gainModule/GainBuffCell.h"

#include "ovri/data/BuffTables.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/HelperManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/module/screens.h"
#include "ovri/util/TimeFormat.h"
#include "widgets/Bar.h"

namespace ovri {

GainBuffCell::GainBuffCell()
    : ListRow({.button = UIPushButton::Options{.name = "more",
                                               .icon = "#common/img_up.png",
                                               .width = 84,
                                               .height = 56,
                                               .click = [this] { open("HelperMod", HelperData{_helpId}); }},
               .width = 613}),
      _progressBar(putUnder<Bar>({.image = "#common/progress4.png", .labelSize = 16, .width = 220, .height = 18})) {}

void GainBuffCell::show(Int32 group) {
    // The cell may still be counting for another group. Clearing all first lets the early returns
    // below leave no trace of it.
    cancel("countdown");
    _progressBar->setVisible(false);
    setDetail({});

    const auto& commander = the<CommanderManager>();
    const ZengYixianshiCfg* look = commander.getBuffTypeCfg(group);
    setTitle(look ? look->dec : String());
    setGray(button(), !look);
    if (!look) return showWord("配置buff类型错误");
    setIcon(look->icon);
    _helpId = look->xiaozhushou;
    button().setVisible(look->anniu == 1);

    const BuffInfo* buff = commander.getBuffInfoByType(group);
    if (!buff) return;
    // A time of 0 marks a buff measured in uses, which needs no timer.
    if (buff->time == 0) return setDetail(getLang("commander_10041", buff->count));
    const auto tick = [this, left = TimeLeft::until(buff->time, serverTime), total = buff->totalTime] {
        showTime(left, total);
    };
    every("countdown", 1, tick);
    // Draws at once. It follows every(), so that if the time is already over, the cancel in
    // showTime() finds the timer.
    tick();
}

void GainBuffCell::showTime(TimeLeft left, double total) {
    _progressBar->setVisible(!left.over());
    // The bar is hidden by now, and no further beat is needed.
    if (left.over()) return cancel("countdown");
    _progressBar->setPercent(percent(left.seconds(), total));
    _progressBar->setLabel(formatTime(static_cast<double>(left.wholeSeconds())));
}

}  // namespace ovri
