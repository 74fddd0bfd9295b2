/*
 * Keeps a menu of activities beside the panel of the chosen one. _activities is filled in initUI()
 * and afterwards only refreshed entry by entry, so the menu keeps its entries and their order.
 * choose() does the switching: it unloads the old panel, marks the new entry, asks for its details
 * and loads its panel, which panelOf() makes at the first visit and keeps. Messages come in
 * through registerAll(), which refreshes the badges and asks for the details again where they may
 * have changed.
 */
#include "ovri/module/activityModule/ActivityModule.h"

#include "ovri/manager/ActivityManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/activityModule/ActivityPanel.h"
#include "ovri/module/language.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

constexpr double BELOW_MENU = 67, ABOVE_MENU = 128;
constexpr double ARROW = 28;  // from the menu's end

}  // namespace

void ActivityModule::registerAll() {
    addEvent<ActStateNotify>([this](ActStateNotify& push) {
        const ActState* chosen = findBy(_activities, &ActState::id, _chosen);
        // As after a recharge in a window above this one: the details tell which steps have been reached.
        const bool hasMore = chosen && push.info.id == _chosen && push.info.num > chosen->num;
        // Must follow the comparison, since it overwrites the count that `chosen` points to. With
        // 1 stored and 2 pushed, the details are asked for again; with 2 stored and 1 pushed, they
        // are not.
        updateBadges();
        if (hasMore) the<ActivityManager>().reqActInfoReq(_chosen);
    });
    addEvent<ActRewardDrawRsp>([this] { updateBadges(); });
    addEvent<ActStateListRsp>([this] {  // as after midnight, when steps and sales begin anew
        updateBadges();
        if (_chosen) the<ActivityManager>().reqActInfoReq(_chosen);
    });
}

void ActivityModule::initUI() {
    setTitle(getLang("activity_1005"));
    hideBottomBg();
    _activities = the<ActivityManager>().getOpeningActInfo();
    if (_activities.empty()) {
        put<Text>(_root, {.text = "暂未开启运营活动",
                          .size = 24,
                          .align = Align::Centre,
                          .x = display::cx(),
                          .y = display::cy(),
                          .z = 2});
    }
    putMenu();
}

void ActivityModule::putMenu() {
    const double height = display::height() - BELOW_MENU - ABOVE_MENU, middle = ActivityMenuCell::WIDTH / 2;
    // One arrow stands 28 beyond each end of the menu, the lower one at y = 67 - 28 = 39.
    for (const auto& [y, turn] : {std::pair{BELOW_MENU - ARROW, 90.0}, {BELOW_MENU + height + ARROW, -90.0}}) {
        put<Picture>(_root, {.file = "image/common/btnGoing.png", .x = middle, .y = y, .z = 2})->setRotation(turn);
    }
    _menu = put<ListOf<ActivityMenuCell, ActState>>(
        _root, {.name = "menu", .viewRect = Rect{0, BELOW_MENU, ActivityMenuCell::WIDTH, height}, .z = 2});
    _menu->makeCell = [this] { return make<ActivityMenuCell>([this](UInt32 id) { choose(id); }); };
    _menu->source = [this] { return _activities; };
    _menu->fill = [this](ActivityMenuCell& cell, const ActState& activity) {
        cell.show(activity);
        // Marked at each fill, so a reload is enough to move the mark after _chosen has changed.
        cell.setMenuSelected(activity.id == _chosen);
    };
    _menu->reload();
}

/// An activity that the menu does not offer changes nothing; a window that has just been opened for it shows the first.
void ActivityModule::doLoad(const LoadData& data) {
    // Set to 0 first, because choose() ignores the id that is already chosen: a window opened
    // again on the same activity would otherwise neither ask for details nor load the panel.
    UInt32 id = std::exchange(_chosen, 0);
    const auto* wanted = data.as<TabData>();
    const auto asked = static_cast<UInt32>(wanted ? wanted->index : 0);
    if (findBy(_activities, &ActState::id, asked)) {
        id = asked;
    } else if ((!wanted || id == 0) && !_activities.empty()) {
        id = _activities.front().id;
    }
    choose(id);
    showChosen();
}

/// Brings its entry to the middle of the menu, as far as that goes.
void ActivityModule::showChosen() {
    constexpr double PITCH = ActivityMenuCell::HEIGHT + ActivityMenuCell::GAP;
    const auto chosen = std::ranges::find(_activities, _chosen, &ActState::id);
    if (chosen == _activities.end()) return;
    const double window = _menu->getViewRect().height,
                 above = PITCH * static_cast<double>(chosen - _activities.begin());
    const double longest = std::max(PITCH * static_cast<double>(_activities.size()) - window, 0.0);
    // scrollBy() is relative, so the way has to count from the start. An entry takes 120 with its
    // gap: in a menu 600 high with 10 entries, the fifth scrolls by 480 - 240 = 240, the first
    // stays at 0, and the last stops at the longest way, 600.
    _menu->scrollToStart();
    _menu->scrollBy({0, std::clamp(above - (window - PITCH) / 2, 0.0, longest)});
}

void ActivityModule::doUnLoad(const LoadData&, Unload) {
    if (const auto& panel = _panels[_chosen]) panel->unload();
}

void ActivityModule::dispose() {
    // The map is emptied before the panels are disposed of, so none can be reached through it
    // meanwhile. Some entries are empty: those of activities without a panel, and that of id 0,
    // which choose() adds when nothing was chosen before.
    for (const auto& [id, panel] : std::exchange(_panels, {})) {
        if (panel) panel->dispose();
    }
    BaseWindow::dispose();
}

void ActivityModule::updateBadges() {
    for (ActState& entry : _activities) {
        // An entry that the manager no longer knows keeps its last state and its place in the
        // menu.
        if (const ActState* state = the<ActivityManager>().getActIconInfo(entry.id)) entry = *state;
    }
    _menu->reload(Keep::Place);
}

void ActivityModule::choose(UInt32 id) {
    const ActState* activity = findBy(_activities, &ActState::id, id);
    if (!activity || id == _chosen) return;
    if (const auto& before = _panels[_chosen]) before->unload();
    _chosen = id;
    _menu->reload(Keep::Place);

    // The panel loads without waiting for the reply, and draws itself again when the details come.
    the<ActivityManager>().reqActInfoReq(id);
    if (ActivityPanel* panel = panelOf(*activity)) panel->load();
}

ActivityPanel* ActivityModule::panelOf(const ActState& activity) {
    // An activity without a panel leaves an empty entry behind, so createPanel() is not called for
    // it at every choice.
    const auto [at, isNew] = _panels.try_emplace(activity.id);
    if (isNew) at->second = createPanel(_root, activity);
    return at->second.get();
}

SCREEN(ActivityModule)

}  // namespace ovri
