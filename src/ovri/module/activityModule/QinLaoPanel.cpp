/*
 * Offers two tabs over one list of resources: rankings and amounts. The selected tab decides which
 * list of the details feeds the cells, which prizes the preview shows, and whether a tap on a cell
 * opens the ranking screen or the popup of amounts. A change of tab runs showTab(), which rebuilds
 * the preview and then refreshes badges and list; new data runs updatePanel() alone.
 */
#include "ovri/module/activityModule/QinLaoPanel.h"

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/activityModule/QinLaoGiftAlert.h"
#include "ovri/module/activityModule/draw/DailyDrawRankData.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/common/view/NamedRewards.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/TimeFormat.h"
#include "widgets/UICheckBoxButtonGroup.h"

namespace ovri {
namespace {

constexpr double TAB_STRIP = 54, PREVIEW_HEIGHT = 200;

}  // namespace

QinLaoPanel::QinLaoPanel(Borrowed<Node> window, const ActState& activity) : ActivityPanel(window, activity) {
    putBanner({.file = "image/activity/qinlaoBg.png", .title = "image/activity/qinlaoTitle.png", .help = "qlzftips"});
    // The first period is shown to end a minute before the second begins: with time2 at 12:00 it
    // ends at 11:59.
    putNote(getLang("activity_1068", periodOf(activity.time1, activity.time2 - MINUTE),
                    periodOf(activity.time2, activity.time3)));
    putNote(the<RoleManager>().getCommonTipsCfg("qlzfdesc"));
    putTabs();
    _preview = body().bottom(PREVIEW_HEIGHT);
    ship().setY(ship().y() + PREVIEW_HEIGHT - Footer::HEIGHT);

    _list = put<ListOf<QinLaoCell, ActDetail>>(body());
    _list->makeCell = [this] { return make<QinLaoCell>(WIDTH, [this](int resource) { look(resource); }); };
    _list->source = [this] {
        if (!details()) return std::vector<ActDetail>();
        auto resources = tab() == QinLaoCell::RANKS ? details()->rankDetailList : details()->detailList;
        // The cells look up names by resource, and there are names for RESOURCES only, so a longer
        // list is cut.
        if (resources.size() > QinLaoCell::RESOURCES) resources.resize(QinLaoCell::RESOURCES);
        return resources;
    };
    // The cell's index in the list serves as the resource, which show() expects to count from 1.
    _list->fill = [this](QinLaoCell& cell, const ActDetail& detail) { cell.show(detail, tab(), _list->indexOf(cell)); };
}

QinLaoCell::Tab QinLaoPanel::tab() const {
    // The group's index is used as the Tab value directly, so the order of the labels must match
    // the enum.
    return static_cast<QinLaoCell::Tab>(_tabs->getSelectedIndex());
}

void QinLaoPanel::look(int resource) const {
    if (tab() == QinLaoCell::AMOUNTS) return showGatheringSteps(resource);
    open("DailyDrawRankMod", DailyDrawRankData{.actId = id(), .index = static_cast<UInt16>(resource)});
}

void QinLaoPanel::putTabs() {
    const auto strip = body().top(TAB_STRIP);
    _tabs = put<UICheckBoxButtonGroup>(strip, {.name = "gathering",
                                               .labels = {getLang("activity_1096"), getLang("activity_1097")},
                                               .spacing = 4,
                                               .x = 10,
                                               .changed = [this] { showTab(); }});
    const auto putBadge = [&](int tab) {
        const UICheckBoxButton& box = *_tabs->getButtonAtIndex(tab);
        const Size size = box.getButtonSize();
        // The badges hang on the strip and not on the boxes, so the group's own x is added: a box
        // 120 wide at x 60, in the group at 10, gets its badge at 120.
        return put<Badge>(
            strip, {.autoHide = true, .x = _tabs->x() + box.x() + size.width / 2 - 10, .y = size.height - 2, .z = 1});
    };
    _ranksReady = putBadge(QinLaoCell::RANKS);
    _amountsReady = putBadge(QinLaoCell::AMOUNTS);
}

/// Every look at the panel begins with the rankings.
void QinLaoPanel::doLoad(const LoadData&) {
    // Selecting the other tab reaches showTab() through the `changed` handler; when the rankings
    // are selected already, it is called directly.
    tab() == QinLaoCell::RANKS ? showTab() : _tabs->setSelectedIndex(QinLaoCell::RANKS);
}

void QinLaoPanel::showTab() {
    // Walks a copy, because disposing of a child changes the list of children.
    for (const auto& old : std::vector(_preview->children())) old->dispose();
    const bool ranks = tab() == QinLaoCell::RANKS;
    const auto* first = row<Act_12020Cfg>(ranks ? Act_12020Cfg::FIRST_PLACE : Act_12020Cfg::FIRST_AMOUNT);
    const auto section = put<Section>(
        _preview,
        {.title = getLang("activity_1061"), .gap = 0, .x = _preview->width() / 2, .fromTop = 2, .width = WIDTH});
    put<NamedRewards>(section, {.rewards = first ? first->show : IdAmounts(), .width = section->innerWidth()});
    updatePanel();
    _list->reload();
}

void QinLaoPanel::updatePanel() {
    // Comes before the check, so that the list is also emptied when there are no details.
    _list->reload(Keep::Place);
    if (!details()) return;
    _ranksReady->updateNum(
        std::ranges::count(details()->rankDetailList, UInt16{ClaimStatus::READY}, &ActDetail::status));
    Int64 ready = 0;
    // Here a resource's status is a count and not a ClaimStatus: 2, 0 and 1 add up to 3 on the
    // badge.
    for (const ActDetail& resource : details()->detailList) ready += resource.status;
    _amountsReady->updateNum(ready);
}

ACTIVITY_PANEL(QinLaoPanel)

}  // namespace ovri
