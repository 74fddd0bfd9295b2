/*
 * Runs several activities from one table of settings, chosen by the activity's id. The constructor
 * puts the banner, notes, counters and footer, while the rows of the steps wait for the first
 * doLoad. From then on updatePanel carries the details of the activity into the rows, the counters
 * and the bar or rail. Rows, goals and states are matched by position, so the order of the reward
 * table must agree with the order of the states, and a claim sends that position counted from 1.
 */
#include "ovri/module/activityModule/StepPanel.h"

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/findBy.h"
#include "widgets/Bar.h"

namespace ovri {

struct StepPanel::Settings {
    using Steps = std::vector<StepRow::Step>;

    /// A number of the details, in a text of its own.
    struct Counter {
        const char* key;
        // A pointer to a member, so that a row of the settings can name the field to be read long
        // before there is a reply; updatePanel applies it to the details.
        Int32 ActInfoRsp::*value;
        const char* icon = "";
    };

    /// How the player's recharges are shown: as a bar above the steps, or as one that climbs beside them.
    enum class Progress { None, Bar, Rail };

    Int64 id;
    Banner banner;
    const char* period = "activity_1032";  // the text around it, or one in place of it; may be empty
    const char* help = "";                 // a help text that stands over the steps
    std::vector<Counter> counters;
    StepRow::Look look = StepRow::Look::Names;
    // A function and not a finished list, so that the reward table is read when the rows are put
    // and not when the settings are built.
    Steps (*steps)();
    Progress progress = Progress::None;
    // Empty means no footer. Where it is set, go must be set too, as the click calls it without a
    // check.
    const char* key = "";  // leads to where the steps are made
    void (*go)() = nullptr;
};

namespace {

using namespace GameDef;

constexpr const char* BACKDROP = "image/activity/qinlaoBg.png";
constexpr double COUNTER_HEIGHT = 50, ICON_HEIGHT = 44, BAR_HEIGHT = 42;
constexpr double RAIL_X = 4, RAIL_WIDTH = 9;
constexpr Int64 BARELY_ANYTHING = 6;  // does not show on the rail yet

// Serves the tables whose rows have one condition and one list of rewards; the two member pointers
// say which columns those are. With an empty title the step gets none, and StepRow writes the goal
// as a price instead. The order of the table is kept, since it decides the number of each step.
template <class Row>
std::vector<StepRow::Step> stepsOf(const char* title, Int64 Row::*condition, IdAmounts Row::*rewards) {
    std::vector<StepRow::Step> steps;
    for (const Row& step : rows<Row>()) {
        steps.push_back({.title = *title ? getLang(title, step.*condition) : "",
                         .goal = step.*condition,
                         .rewards = step.*rewards});
    }
    return steps;
}

// These steps leave their goal at 0, for the count stands in the title alone. They therefore suit
// neither bar nor rail, both of which measure by the goals.
std::vector<StepRow::Step> treasureHunts() {
    std::vector<StepRow::Step> steps;
    for (const Act_12022Cfg& step : rows<Act_12022Cfg>()) {
        const bool isOrdinary = step.style == Act_12022Cfg::Style::Ordinary;
        steps.push_back(
            {.title = getLang(isOrdinary ? "activity_1114" : "activity_1115", step.cishu), .rewards = step.reward});
    }
    return steps;
}

// Closes the activity window as well, unlike the key that leads to TreasureMod.
void recharge() {
    open("VipRechargeMod");
    close("ActivityMod");
}

}  // namespace

const StepPanel::Settings& StepPanel::settingsOf(UInt32 id) {
    using enum StepRow::Look;
    using enum Settings::Progress;
    // Static, so the table is built once, at the first call, and outlives the panels, which keep a
    // reference to their row in _settings.
    static const Settings ALL[] = {
        {.id = YYHD_ROLE_LEVEL_ID,
         .banner = {.file = "image/activity/newPlayerUpLevel.jpg"},
         .period = "activity_1015",
         .look = Icons,
         .steps = [] { return stepsOf("common_role_level", &Act_12002Cfg::condition, &Act_12002Cfg::cumreward); }},

        {.id = YYHD_GROWUP_ID,
         .banner = {.file = "image/activity/growUp.jpg"},
         .period = "",
         .look = Icons,
         .steps = [] { return stepsOf("activity_1017", &Act_12007Cfg::condition, &Act_12007Cfg::cumreward); }},

        {.id = YYHD_FIGHTING_ID,
         .banner = {.file = "image/activity/roadOfWar.jpg"},
         .period = "activity_1025",
         .counters = {{"activity_1026", &ActInfoRsp::param1, "icon/wuqi/14030001.png"}},
         .look = Icons,
         .steps = [] { return stepsOf("activity_1027", &Act_12009Cfg::condition, &Act_12009Cfg::cumreward); }},

        {.id = YYHD_CHONGZHI_GIFT_ID,
         .banner = {.file = BACKDROP, .title = "image/activity/chongzhiKuizeng.png", .help = "czkztips"},
         .help = "czkzdesc",
         .counters = {{"activity_1106", &ActInfoRsp::param2, "#common/gold.png"}},
         .steps = [] { return stepsOf("", &Act_12021Cfg::value, &Act_12021Cfg::reward); },
         .progress = Rail,
         .key = "activity_1007",
         .go = recharge},

        {.id = YYHD_TANBAO_ID,
         .banner = {.file = BACKDROP, .title = "image/activity/jiQingTanBao.png"},
         .help = "jqtbdesc",
         .counters = {{"activity_1122", &ActInfoRsp::param2}, {"activity_1123", &ActInfoRsp::param3}},
         .steps = treasureHunts,
         .key = "common_10056",
         .go = [] { open("TreasureMod"); }},

        {.id = YYHD_KAIFU_CHARGE_ID,
         .banner = {.file = BACKDROP, .title = "image/activity/kaiFuChongZhi.png"},
         .help = "kfczdesc",
         .steps = [] { return stepsOf("activity_1116", &Act_12023Cfg::value, &Act_12023Cfg::reward); },
         .progress = Bar},

        {.id = YYHD_HONGBAO_CHARGE,
         .banner = {.file = BACKDROP, .title = "image/activity/chongZhiHongBao.png"},
         .period = "#ffffff活动时间：#75fb5e永久",
         .help = "czhbdesc",
         .steps = [] { return stepsOf("activity_1116", &Act_12024Cfg::value, &Act_12024Cfg::reward); },
         .progress = Bar},
    };
    // The result is dereferenced as it comes, so an activity shown by this panel needs a row
    // above.
    return *findBy(ALL, &Settings::id, id);
}

StepPanel::StepPanel(Borrowed<Node> window, const ActState& activity)
    : ActivityPanel(window, activity), _settings(settingsOf(activity.id)) {
    putBanner(_settings.banner);
    // An empty period, as for YYHD_GROWUP_ID, leaves the note out altogether.
    if (*_settings.period) putNote(getLang(_settings.period, periodOf(activity.time1, activity.time3)));
    if (*_settings.help) putNote(the<RoleManager>().getCommonTipsCfg(_settings.help));
    putCounters();
    if (*_settings.key) {
        body().footer({.buttons = {blueKey("go", getLang(_settings.key), [this] { _settings.go(); })}});
    }
}

// Bar and counters are independent of each other, and each takes its own strip off the top of the
// body. The texts are added to _counters in the order of the settings, because updatePanel finds
// the counter of a text by its index.
void StepPanel::putCounters() {
    if (_settings.progress == Settings::Progress::Bar) {
        const auto strip = body().top(BAR_HEIGHT);
        _bar = put<Bar>(strip, {.labelSize = 16, .x = strip->width() / 2, .y = BAR_HEIGHT / 2, .width = WIDTH - 40});
    }
    if (_settings.counters.empty()) return;
    const auto strip = body().top(COUNTER_HEIGHT);
    const auto line = put<ButtonRow>(strip, {.x = strip->width() / 2, .y = COUNTER_HEIGHT / 2});
    for (const auto& counter : _settings.counters) {
        if (*counter.icon) {
            const auto icon = put<Picture>(line, {.file = counter.icon});
            // Icons are only ever made smaller: one 88 high is scaled by 0.5, one 40 high stays as
            // it is. The inner max keeps a picture without height from causing a division by zero.
            icon->setScale(std::min(1.0, ICON_HEIGHT / std::max(icon->height(), 1.0)));
        }
        _counters.push_back(put<Text>(line, {.style = Text::GOLD}));
    }
}

/// A derived panel may have taken more of the body by then.
void StepPanel::doLoad(const LoadData& data) {
    // The panel can be loaded again, and rows that are already there must not be put a second
    // time.
    if (_rows.empty()) putSteps();
    ActivityPanel::doLoad(data);
}

void StepPanel::putSteps() {
    Column& column = putColumn();
    const auto steps = _settings.steps();
    // The number is captured by value, so each row claims its own step: the row at index 0 asks
    // for 1, the next for 2.
    for (UInt32 number = 1; const auto& step : steps) {
        _goals.push_back(step.goal);
        _rows.push_back(make<StepRow>(step, _settings.look, WIDTH,
                                      [this, number] { the<ActivityManager>().reqActRewardDrawReq(id(), number); }));
        ++number;
    }
    const bool climbs = _settings.progress == Settings::Progress::Rail;
    // Only this copy is turned round. With a rail, steps 1, 2, 3 are added as 3, 2, 1, which puts
    // the first at the bottom, where the rail begins. _rows keeps the order of the steps, on which
    // updatePanel relies.
    std::vector<Ref<StepRow>> fromTheTop = _rows;
    if (climbs) std::ranges::reverse(fromTheTop);
    for (const auto& row : fromTheTop) column.add(row);
    if (climbs) putRail(column);
}

void StepPanel::putRail(Column& column) {
    // The rail is as high as the column, so the rows have to be laid out before the height is
    // read.
    column.arrange();
    const double x = (column.width() - WIDTH) / 2 + RAIL_X;
    const auto putPart = [&](const char* file) {
        return put<Picture>(column, {.file = file,
                                     .insets = Rect{3, 3, 3, 3},
                                     .x = x,
                                     .width = RAIL_WIDTH,
                                     .height = column.height(),
                                     .anchor = BOTTOM_LEFT,
                                     .z = 1});
    };
    putPart("image/activity/rail.png");
    // Both parts start out alike, anchored at the bottom. Only the fill is kept, as raiseRail
    // changes nothing but its size and visibility.
    _rail = putPart("image/activity/railFill.png");
}

/// Each step has the same part of the rail, however far apart their goals are.
void StepPanel::raiseRail(Int64 value) {
    // Sums up how much of each step is done, measured from the goal before it, and divides by the
    // number of steps. With goals of 100 and 300, a value of 100 gives 1 for the first step and 0
    // / 200 for the second, so the fill reaches half the height, although 100 is only a third of
    // 300.
    double share = 0;
    for (Int64 reached = 0; const Int64 goal : _goals) {
        share += percent(static_cast<double>(value - reached), static_cast<double>(goal - reached)) / 100;
        reached = goal;
    }
    // At least 1, so that a panel without goals does not divide by zero.
    const double steps = static_cast<double>(std::max<std::size_t>(_goals.size(), 1));
    _rail->setVisible(value > BARELY_ANYTHING);
    _rail->setSize({RAIL_WIDTH, _rail->parent()->height() * share / steps});
}

// Asked by updatePanel only while there are no details; a derived panel may answer differently.
Int64 StepPanel::statusAtFirst() const {
    return ClaimStatus::NOT_YET;
}

void StepPanel::updatePanel() {
    const ActInfoRsp* info = details();
    const std::vector<ActDetail> states = steps();
    for (std::size_t i = 0; i < _rows.size(); ++i) {
        // A state that has come for the step decides. If there are details but fewer states than
        // rows, the remaining rows count as not yet reached: with two states, the third row gets
        // NOT_YET. Without details the answer is left to statusAtFirst.
        _rows[i]->setStatus(i < states.size() ? states[i].status : info ? ClaimStatus::NOT_YET : statusAtFirst());
    }
    for (std::size_t i = 0; i < _counters.size(); ++i) {
        const auto& counter = _settings.counters[i];
        _counters[i]->setText(info ? getLang(counter.key, info->*counter.value) : "");
    }
    // Bar and rail both read param2, and stand at 0 until the details come.
    const Int64 recharged = info ? info->param2 : 0;
    // The last goal is the full length of the bar, which needs a table that rises towards its end.
    if (_bar) _bar->show(recharged, _goals.empty() ? 0 : _goals.back());
    if (_rail) raiseRail(recharged);
}

ACTIVITY_PANEL(StepPanel)

}  // namespace ovri
