#include "ovri/module/quickBuildModule/panel/QuickBuildPanel.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

constexpr const char* EMPTY_TEXTS[] = {"task_1031", "task_1032", "task_1033"};

Rect windowOf(bool panelShown) {
    const double bottom = panelShown ? 200 : 45;
    return {0, bottom, display::width(), display::height() - 240 - bottom};
}

}  // namespace

QuickBuildPanel::QuickBuildPanel(const Options& options) : Node(options) {
    _list = put<ListOf<QuickBuildCell, BuildData>>(*this, {.name = "buildings", .viewRect = windowOf(true)});
    _list->source = [this] { return the<BuildManager>().getQuickBuildInfo(_tab); };
    _empty = put<Text>(
        *this, {.style = Text::MUTED, .size = 28, .align = Align::Centre, .x = display::cx(), .y = display::cy()});
}

void QuickBuildPanel::changeSelectTab(int tab) {
    _tab = tab;
    reload(Keep::Nothing);
}

void QuickBuildPanel::refresh() {
    reload(Keep::Place);
}

void QuickBuildPanel::setScrollView(bool panelShown) {
    _list->setViewRect(windowOf(panelShown));
    reload(Keep::Place);
}

void QuickBuildPanel::reload(Keep keep) {
    if (_tab == 0) return;
    _list->reload(keep);
    _empty->setText(_list->entries().empty() ? getLang(EMPTY_TEXTS[_tab - 1]) : "");
    dispatchEvent(EventName::STAR_PLAY_OPEN_EFFECT);
}

}  // namespace ovri
