#include "ovri/module/researchModule/TechPanel.h"

#include "ovri/module/common/layout/Body.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"

namespace ovri {

TechPanel::TechPanel(Borrowed<Node> container) : TabPage(container) {
    _footer = body().footer(
        {.notes = {""}, .buttons = {blueKey("add", getLang("common_upLable_text"), [] { open("VipRechargeMod"); })}});
    _techList = put<ListOf<TechCell, ResearchManager::Technology>>(body(), {});
    _techList->source = [] { return the<ResearchManager>().getTechList(); };
}

void TechPanel::refresh() {
    const auto& research = the<ResearchManager>();
    _techList->reload(Keep::Place);
    _footer->setNotes({getLang("research_list_info", research.getCurListNum(), research.getListMax())});
}

void TechPanel::turnTo(Int64 place) {
    const auto& shown = _techList->entries();
    const auto wanted = std::ranges::find(shown, place, [](const auto& technology) { return technology.cfg->id; });
    if (wanted == shown.end()) return;
    constexpr double PITCH = TechCell::HEIGHT + TechCell::GAP;
    const double above = PITCH * static_cast<double>(wanted - shown.begin());
    const double longest = PITCH * static_cast<double>(shown.size()) - _techList->getViewRect().height;
    _techList->scrollToStart();
    _techList->scrollBy({0, std::clamp(above, 0.0, std::max(longest, 0.0))});
}

}  // namespace ovri
