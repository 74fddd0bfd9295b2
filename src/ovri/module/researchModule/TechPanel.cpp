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

}  // namespace ovri
