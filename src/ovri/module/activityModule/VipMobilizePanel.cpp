/*
 * Lists the gifts of Act_12016Cfg in one column, with a heading above the daily ones and another
 * above those for the total. The constructor makes the rows and numbers them through both groups;
 * updatePanel then fills in the amounts beside the headings and the status of each row. As a claim
 * sends the row's number, the table must be in the order of the server's steps.
 */
#include "ovri/module/activityModule/VipMobilizePanel.h"

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/module/activityModule/Briefing.h"
#include "ovri/module/activityModule/StepRow.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"

namespace ovri {

VipMobilizePanel::VipMobilizePanel(Borrowed<Node> window, const ActState& activity) : ActivityPanel(window, activity) {
    using enum Act_12016Cfg::Style;
    putBanner({.file = "image/activity/vipMobilizeBg.jpg", .help = "vipzdytips"});
    putNote(getLang("activity_1032", periodOf(activity.time1, activity.time2)));
    put<Briefing>(body().top(Briefing::HEIGHT), {.help = "vipzdydesc"});
    body().footer({.buttons = {blueKey("recharge", getLang("activity_1007"), [] { open("VipRechargeMod"); })}});

    Column& column = putColumn();
    // Returns the text at the right of the heading, which stays empty until updatePanel writes the
    // amount.
    const auto putHead = [&](const char* key) {
        const auto line = put<Node>(column, {.width = WIDTH, .height = 34});
        put<Text>(line, {.text = getLang(key), .style = Text::GOLD, .x = 10, .y = 17});
        return put<Text>(line, {.align = Align::Right, .x = WIDTH - 10, .y = 17});
    };
    // The count does not start again with the second group: after three daily rows the first row
    // of the total is step 4.
    for (UInt32 step = 1; const Act_12016Cfg& cfg : rows<Act_12016Cfg>()) {
        // The heading is put just before the first row of its style, so the rows of a style have
        // to stand together in the table. A style without rows gets no heading, hence the checks
        // in updatePanel.
        if (cfg.style == Daily && !_today) _today = putHead("activity_1071");
        if (cfg.style == Total && !_total) _total = putHead("activity_1072");
        const String title = getLang(cfg.style == Daily ? "activity_1077" : "activity_1074", cfg.chongzhi);
        // Daily rows take the look that tells about the first reward only; the others name all of
        // theirs.
        _rows.push_back(make<StepRow>(StepRow::Step{.title = title, .rewards = cfg.reward},
                                      cfg.style == Daily ? StepRow::Look::Item : StepRow::Look::Names, WIDTH,
                                      [this, step] { the<ActivityManager>().reqActRewardDrawReq(id(), step); }));
        column.add(_rows.back());
        ++step;
    }
}

void VipMobilizePanel::updatePanel() {
    const ActInfoRsp* info = details();
    // Until the details come, the day's amount is blank while the total reads 0.
    if (_today) _today->setText(info ? getLang("activity_1073", info->param3) : "");
    if (_total) _total->setText(getLang("activity_1075", info ? info->param4 : 0));
    const std::vector<ActDetail> states = steps();
    // Stops at the shorter of the two lists; rows without a state keep the status they had.
    for (std::size_t i = 0; i < std::min(_rows.size(), states.size()); ++i) _rows[i]->setStatus(states[i].status);
}

ACTIVITY_PANEL(VipMobilizePanel)

}  // namespace ovri
